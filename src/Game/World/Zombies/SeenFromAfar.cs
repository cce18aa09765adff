using System.Numerics;
using Sorvik.Engine;

namespace Sorvik.Game;

/// <summary>
/// Lets a zombie be drawn larger from afar, and keeps its signs above its head meanwhile. At full speed the player has to know it a second
/// before they meet, when in life it would be twenty pixels high. Not on turret stages: there he aims at what he sees.
/// </summary>
public sealed class SeenFromAfar(RoadObject zombie, float grows) : Component, ILateStep
{
    /// <summary>Grows with the figure.</summary>
    public Node? enlarged;

    private Figure figure = null!;

    protected override void OnEnabled()
    {
        figure = Node.Get<Figure>() ?? throw new InvalidOperationException($"'{Node.Name}' has no figure");
        figure.Grows = GameLogic.Instance?.gameMode?.LevelMode == GameMode.eLevelMode.turret ? 0 : grows;
    }

    public void LateStep()
    {
        if (enlarged == null && zombie.health_bar == null && zombie.zombieMarker == null || figure.IsRagdoll ||
            Camera.Main is not { } camera)
            return;
        float growth = figure.GrowthAt(figure.Center, camera.Node.Position), height = zombie.healthBarHeight * growth;
        if (enlarged != null) enlarged.LocalScale = new Vector3(growth);
        Raise(zombie.health_bar, height);
        Raise(zombie.zombieMarker, height + 1);
    }

    private void Raise(Component? sign, float height)
    {
        if (sign?.Node.Parent == Node) sign.Node.LocalPosition = sign.Node.LocalPosition with { Y = height };
    }
}
