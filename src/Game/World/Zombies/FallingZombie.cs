using System.Numerics;
using Sorvik.Engine;

namespace Sorvik.Game;

/// <summary>
/// What normal zombies, grabbers and crushers have in common: clips move them while they are on their feet, and when something hits them
/// they fall like ragdolls.
/// </summary>
public abstract partial class FallingZombie : RoadObject, IFixedStep
{
    // ---- set by the template ----

    /// <summary>Plays the clips; switched off while physics moves the body.</summary>
    public AnimationPlayer actor = null!;
    public FigureRagdoll ragdoll = null!;
    public ZombieRandomizer randomizer = null!;
    public SoftShadow_Zombie? shadow;
    public LmUpdater? lmUpdater;

    // ---- runtime state ----

    /// <summary>Nodes that follow the pelvis and the head, animated or ragdoll.</summary>
    public Node bip0 = null!, bipHead = null!;

    /// <summary>True while the zombie is a ragdoll: physics moves it in place of clips.</summary>
    public bool ragdollMode;

    /// <summary>True before the first activation, so that the first switch to animation is not skipped.</summary>
    public bool hasRagDollMode = true;

    /// <summary>True once an explosion has thrown the zombie.</summary>
    public bool isExploded;

    /// <summary>True while the saw holds the zombie; other hits are ignored.</summary>
    public bool die_animation;

    /// <summary>True once the kill was counted. The body can still be hit, and a zombie that was only pushed still stands.</summary>
    protected bool isDead;

    /// <summary>Returns true only for the first hit that kills: each zombie counts once.</summary>
    protected bool DiesNow() => !isDead && (isDead = true);

    private readonly ReusableRoutine sawing;
    private (string Clip, Action<Victim>? Report, Victim Victim) sawn;

    protected FallingZombie() => sawing = new(Sawing());

    protected static bool IsTurret => GameLogic.Instance?.gameMode?.LevelMode == GameMode.eLevelMode.turret;

    protected static bool IsDuelScene => GameLogic.Instance?.State is GameLogic.eState.pvpintro or GameLogic.eState.pvpoutro;

    public override void Init()
    {
        base.Init();
        bip0 = randomizer.Figure.Attach(FigureBone.Pelvis, "Bip001 Pelvis");
        bipHead = randomizer.Figure.Attach(FigureBone.Head, "Bip001 Head");
    }

    /// <summary>Builds the ragdoll in advance, to avoid a hitch at the first fall.</summary>
    public override void PreWarm()
    {
        base.PreWarm();
        ragdoll.Prepare();
        actor.Enabled = false;
    }

    /// <summary>Starts a clip at a random time, so that a crowd does not move in step.</summary>
    protected void PlayAnywhere(string clip, float margin, float fade = 0)
    {
        if (actor[clip] is not { } state) return;
        state.Time = Rng.Game.Range(0, MathF.Max(state.Length - margin, 0));
        actor.CrossFade(clip, fade);
    }

    /// <summary>Sets the height of the hit boxes, for a standing, kneeling or lying zombie.</summary>
    protected void SetHeight(float height)
    {
        if (collider is not BoxCollider box || box.Size.Y == height) return;
        box.Size = box.Size with { Y = height };
        box.Center = box.Center with { Y = height / 2 };
    }

    protected void PlaceShadow(bool force = true) => shadow?.CalcShadow(bip0.Position, force);

    protected void ShowShadow()
    {
        if (shadow == null) return;
        shadow.Node.SetActive(true);
        PlaceShadow();
    }

    public void DisableSoftShadow() => shadow?.Node.SetActive(false);

    /// <summary>Parents the zombie to the spawner again, after the vehicle has held it.</summary>
    protected void ReturnToRoad()
    {
        if (RoadObjectGenerator.Instance is { } road && Node.Parent != road.Node) Node.Parent = road.Node;
    }

    protected override bool IsStanding => !isHit;

    protected AudioSource? Sound(SoundManager.eSoundClip3D first, int variants) =>
        SoundManager.Instance?.PlayRandom3D(first, Node.Position, variants, 1);

    /// <summary>Plays a sound that moves with the zombie.</summary>
    protected AudioSource? Say(SoundManager.eSoundClip3D first, int variants)
    {
        var voice = Sound(first, variants);
        if (voice != null) voice.Node.Parent = Node;
        return voice;
    }

    /// <summary>Throws the zombie; later blasts are ignored. Returns false if it was dead already.</summary>
    protected bool DieOfBlast(Victim victim, Vector3 dir, float force, bool asShoot)
    {
        isExploded = true;
        Push(dir * (force * PelvisMass * 20));
        if (!DiesNow()) return false;
        Report(Mission.eType.KillZombiesWithExplosives);
        victim.ReportKill();
        if (asShoot) Report(Mission.eType.ShootXZombies);
        victim.FillInactiveBeastBar(GameDatas.GL_ADDBEASTMODE_EXPLODED_ZOMBIE_NORMAL);
        return true;
    }

    /// <summary>Scatters the zombie's limbs.</summary>
    protected void ScatterLimbs() => FlyingLimbs.Instance?.Scatter(randomizer.Figure);

    protected void Show(eParticle effect) => ParticleManager.Instance?.MakeParticle(effect, Node.Position, Quaternion.Identity);
}
