using System.Numerics;
using Sorvik.Engine;

namespace Sorvik.Game;

/// <summary>
/// A saw on the vehicle. Now and then it grabs a zombie that touches it, cuts it in two and throws it away.
/// </summary>
public sealed class Slicer : Component, IStep
{
    /// <summary>The places where the saw holds a zombie: left and right.</summary>
    public Node[] ZombieDummies = [];

    /// <summary>The blades; neighbours turn in opposite directions.</summary>
    public Node[] wheels = [];

    /// <summary>Degrees a second.</summary>
    public float wheelSpeed = 1000;

    /// <summary>Seconds until the saw can grab the next zombie.</summary>
    public float timer = 2;

    /// <summary>Selects one of the two saw sounds.</summary>
    public int type;

    private ZParticle? lastSpray;

    /// <summary>Returns the pooled spray, which would otherwise be destroyed with the vehicle.</summary>
    protected override void OnDisabled()
    {
        if (lastSpray.OrNull() is { } spray && Array.IndexOf(ZombieDummies, spray.Node.Parent) >= 0) spray.Deactivate();
    }

    protected override void OnFirstFrame()
    {
        if (CGame.Level == CGame.eLevel.Garage) Remove();
        else if (GameLogic.Instance?.vehicle is { } vehicle) vehicle.anim_slicer = this;
    }

    public void Step()
    {
        timer -= Clock.Delta;
        float turn = wheelSpeed * Clock.Delta;
        for (int i = 0; i < wheels.Length; i++) wheels[i].LocalEuler = new Vector3(0, wheels[i].Euler.Y + (i % 2 == 0 ? -turn : turn), 0);
    }

    /// <summary>Grabs a zombie; false during the cooldown. The zombie handles its own death.</summary>
    public bool AttachZombie(RoadObject zombie)
    {
        if (timer > 0) return false;
        timer = Rng.Game.Range(4f, 10f);
        bool isLeft = Distance(zombie, 0) < Distance(zombie, 1);
        var holder = ZombieDummies[isLeft ? 0 : 1];
        Spray(isLeft ? eParticle.ZombieSawing_left : eParticle.ZombieSawing_right, holder);
        Scream();
        (zombie as RoadObject_ZombieNormal)?.ThrowWhenSawn();
        zombie.Node.Parent = holder;
        (zombie.Node.LocalPosition, zombie.Node.LocalEuler) = (Vector3.Zero, new Vector3(0, 180, 0));
        return true;
    }

    private float Distance(RoadObject zombie, int side) => Vector3.Distance(zombie.Node.Position, ZombieDummies[side].Position);

    private void Spray(eParticle effect, Node holder)
    {
        if (ParticleManager.Instance?.CreateParticle(effect, holder.Position, Quaternion.Identity) is not { } spray) return;
        (spray.Node.Parent, lastSpray) = (holder, spray);
        spray.pSystem?.Stop();
        spray.pSystem?.Play();
    }

    private void Scream()
    {
        var sound = type == 0 ? SoundManager.eSoundClip3D.fx_Game_ZombieSawing : SoundManager.eSoundClip3D.fx_Game_ZombieSawing_2;
        if (SoundManager.Instance?.Play3D(sound, Node.Position, 1) is { } saw && GameLogic.Instance?.vehicle is { } vehicle)
            saw.Node.Parent = vehicle.Node;
    }
}
