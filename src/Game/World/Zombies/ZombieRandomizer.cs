using Sorvik.Engine;

namespace Sorvik.Game;

/// <summary>Picks a zombie's looks once, at creation, and its wounds each time it falls. With gore off the body stays whole.</summary>
public sealed class ZombieRandomizer(FigureKind kind) : Component
{
    private static readonly FigurePart[] parts = Enum.GetValues<FigurePart>();

    public ZombieCutter? zc;

    public Figure Figure { get; private set; } = null!;

    protected override void OnCreated() => Randomize();

    /// <summary>Picks one of several heads, torsos and legs.</summary>
    public void Randomize()
    {
        zc = Node.Get<ZombieCutter>();
        // Not the effects' random numbers: the figure's size affects the ragdoll, which knocks other zombies over.
        Figure = Node.Add(new Figure(FigureLook.Random(kind, Rng.Game)));
        Node.Get<LmUpdater>()?.mRenderers.Add(Figure);
    }

    public void SliceHorizontal() => zc?.Cut();

    /// <summary>Tears off the head, all above the legs, the legs, or nothing.</summary>
    public void RandomHit()
    {
        int torn = Rng.Game.Range(0, 4);
        if (!User.IsGoreModeEnabled) return;
        if (torn is 1 or 2) Tear(FigurePart.Head, FigureLimb.Head);
        if (torn == 2) Tear(FigurePart.Torso, FigureLimb.Trunk, FigureLimb.RightArm, FigureLimb.LeftArm);
        if (torn == 3) Tear(FigurePart.Legs, FigureLimb.RightLeg, FigureLimb.LeftLeg);
    }

    private void Tear(FigurePart part, params ReadOnlySpan<FigureLimb> limbs)
    {
        foreach (var limb in limbs) FlyingLimbs.Instance?.Tear(Figure, limb);
        Figure.Show(part, false);
        // Helmet and shield disappear with the part that carries them.
        if (part == FigurePart.Head) Figure.Show(FigurePart.Helmet, false);
        if (part == FigurePart.Torso) Figure.Show(FigurePart.Shield, false);
    }

    /// <summary>Makes the body whole again.</summary>
    public void ReInit()
    {
        zc?.Revert();
        foreach (var part in parts) Figure.Show(part, true);
    }
}

/// <summary>Cuts a fallen zombie in two at the belly.</summary>
public sealed class ZombieCutter : Component
{
    public bool isCut { get; private set; }

    public void Cut()
    {
        if (isCut || !User.IsGoreModeEnabled || Node.Get<FigureRagdoll>() is not { IsOn: true } fallen) return;
        isCut = true;
        fallen.CutInTwo();
    }

    /// <summary>Called when the ragdoll is switched off, which joins the halves again.</summary>
    public void Revert() => isCut = false;
}
