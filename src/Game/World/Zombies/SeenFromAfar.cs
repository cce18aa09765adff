using System.Numerics;
using Sorvik.Engine;

namespace Sorvik.Game;

/// <summary>
/// Draws a zombie larger from afar, and keeps its health bar and marker above its head. At full speed the player must recognize it a second
/// ahead, where it would be twenty pixels high. Off on turret stages, where the player aims at it.
/// </summary>
public sealed class SeenFromAfar(RoadObject zombie, float grows) : Component, ILateStep
{
    /// <summary>The distance at which the marker is twice as large.</summary>
    private const float MarkerGrowth = 40;

    /// <summary>The node that is scaled together with the figure.</summary>
    public Node? enlarged;

    private Figure figure = null!;

    protected override void OnEnabled()
    {
        figure = Node.Get<Figure>() ?? throw new InvalidOperationException($"'{Node.Name}' has no figure");
        figure.FarGrowth = GameLogic.Instance?.gameMode?.LevelMode == GameMode.eLevelMode.turret ? 0 : grows;
    }

    public void LateStep()
    {
        if (enlarged == null && zombie.health_bar == null && zombie.zombieMarker == null || figure.IsRagdoll ||
            Camera.Main is not { } camera)
            return;
        float growth = figure.GrowthAt(figure.Center, camera.Node.Position), height = zombie.healthBarHeight * growth;
        if (enlarged != null) enlarged.LocalScale = new Vector3(growth);
        Raise(zombie.health_bar, height);
        // The marker grows too, so that the player tells a mission's target early enough to steer towards it.
        float size = Vector3.Distance(figure.Center, camera.Node.Position) / MarkerGrowth + 1;
        zombie.zombieMarker?.Node.LocalScale = new Vector3(size);
        Raise(zombie.zombieMarker, height + size);
    }

    private void Raise(Component? sign, float height)
    {
        if (sign?.Node.Parent == Node) sign.Node.LocalPosition = sign.Node.LocalPosition with { Y = height };
    }
}
