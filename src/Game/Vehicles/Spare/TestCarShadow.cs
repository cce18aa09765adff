using Sorvik.Engine;

namespace Sorvik.Game;

/// <summary>For developers: hands an angle to all shaders, to try out how a vehicle's shadow is lit.</summary>
public sealed class TestCarShadow : Component, IStep
{
    private static readonly ValueName angle = "_CarShadowLightAngle";

    public float CarShadowLightAngle;

    public void Step() => Material.Global.Set(angle, CarShadowLightAngle);
}
