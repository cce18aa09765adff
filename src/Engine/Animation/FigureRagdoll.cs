using System.Numerics;

namespace Sorvik.Engine;

/// <summary>Connects the figure on the same object to a ragdoll, which is created on first use and then reused.</summary>
public sealed class FigureRagdoll(int trunkLayer, int limbLayer) : Component, ILateStep
{
    private const float RagdollHeight = 1.8f;

    private readonly BonePose[] pieces = new BonePose[(int)RagdollPart.Count];
    private readonly BonePose[] before = new BonePose[(int)RagdollPart.Count];
    private Figure? figure;
    private Ragdoll? ragdoll;

    public bool IsOn => ragdoll is { IsOn: true };
    public bool IsCutInTwo { get; private set; }

    /// <summary>For applying forces; null until it has been prepared or first switched on.</summary>
    public Ragdoll? Ragdoll => ragdoll;

    private Figure Figure => figure ??= Node.Get<Figure>() ?? throw new InvalidOperationException($"'{Node.Name}' has no figure");

    /// <summary>Builds the ragdoll now, so that the first fall costs nothing in the middle of a drive.</summary>
    public void Prepare() => ragdoll ??= new Ragdoll(null, trunkLayer, limbLayer, Figure.Height / RagdollHeight);

    /// <summary>Goes limp at the speed that the figure had.</summary>
    public void SwitchOn(Vector3 velocity)
    {
        Prepare();
        Figure.WriteRagdoll(pieces);
        const float moment = 0.02f;
        for (int i = 0; i < pieces.Length; i++) before[i] = pieces[i] with { Position = pieces[i].Position - velocity * moment };
        ragdoll!.SwitchOn(pieces, before, moment);
        IsCutInTwo = false;
        Figure.FollowRagdoll(pieces);
    }

    /// <summary>Separates the trunk from the legs until the ragdoll is switched off.</summary>
    public void CutInTwo()
    {
        if (!IsOn) return;
        IsCutInTwo = true;
        ragdoll!.CutInTwo();
    }

    public void SwitchOff()
    {
        if (!IsOn) return;
        ragdoll!.SwitchOff();
        Figure.LeaveRagdoll();
        IsCutInTwo = false;
    }

    public void LateStep()
    {
        if (!IsOn || ragdoll!.IsSleeping) return;
        ragdoll.Read(pieces);
        Figure.FollowRagdoll(pieces, IsCutInTwo);
    }

    protected override void OnDestroyed() => ragdoll?.Dispose();
}
