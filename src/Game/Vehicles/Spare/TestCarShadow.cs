using Sorvik.Engine;

namespace Sorvik.Game;

/// <summary>A developer's tool: passes an angle to all shaders, to try out the light of a vehicle's shadow.</summary>
public sealed class TestCarShadow : Component, IStep
{
    private static readonly ValueName angle = "_CarShadowLightAngle";

    public float CarShadowLightAngle;

    public void Step() => Material.Global.Set(angle, CarShadowLightAngle);
}
