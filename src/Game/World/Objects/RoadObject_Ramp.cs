using Sorvik.Engine;

namespace Sorvik.Game;

/// <summary>A jump ramp. The vehicle drives on its surface as on the road; this class only plays the sound.</summary>
public sealed class RoadObject_Ramp : RoadObject
{
    public LmUpdater? lmUpdater;

    /// <summary>The vehicle has several colliders, and only the first one thumps.</summary>
    private bool wasHeard;

    public override void Activate()
    {
        base.Activate();
        wasHeard = false;
        lmUpdater?.SetLM(true);
    }

    public override void OnTriggerEnter(Collider own, Collider other)
    {
        if (wasHeard || other.Node.Tag != "Vehicle") return;
        wasHeard = true;
        SoundManager.Instance?.Play3D(SoundManager.eSoundClip3D.fx_Car_Ramp_Up_01, Node.Position, 1);
    }
}
