using System.Numerics;
using Sorvik.Engine;

namespace Sorvik.Game;

/// <summary>Adds a detail to the opening shot, from some quality level up.</summary>
public sealed class CinematicLoad : Component
{
    public eQuality quality;
    public string detailName = "";

    protected override void OnCreated()
    {
        if (User.Quality >= quality && Templates.Create("Details/" + detailName, Node) is { } detail) detail.LocalPosition = Vector3.Zero;
    }
}

/// <summary>Plays a clip whenever it is enabled, and optionally queues a second one.</summary>
public sealed class CinematicAnimation : Component
{
    public required AnimationPlayer actor;
    public string anim2play = "", anim2fallback = "";

    protected override void OnEnabled()
    {
        actor.Play(anim2play);
        if (anim2fallback != "") actor.Queue(anim2fallback, 1);
    }
}

/// <summary>Turns a figure into a ragdoll and pushes it, whenever it is enabled.</summary>
public sealed class CinematicRagdoll : Component
{
    public Vector3 forceDirection;
    public float force = 100;
    public required AnimationPlayer actor;
    public required FigureRagdoll bip0;

    protected override void OnEnabled()
    {
        actor.Enabled = false;
        bip0.SwitchOn(Vector3.Zero);
        if (forceDirection != Vector3.Zero) bip0.Ragdoll!.Push(Vector3.Normalize(forceDirection) * force);
    }
}
