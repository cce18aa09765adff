using Sorvik.Engine;

namespace Sorvik.Game;

/// <summary>A jump ramp. The vehicle drives on its surface as on the road; this class only plays the sound.</summary>
public sealed class RoadObject_Ramp : RoadObject
{
    public LmUpdater? lmUpdater;

    public override void Activate()
    {
        base.Activate();
        lmUpdater?.SetLM(true);
    }

    public override void OnTriggerEnter(Collider own, Collider other)
    {
        if (other.Node.Tag == "Vehicle") SoundManager.Instance?.Play3D(SoundManager.eSoundClip3D.fx_Car_Ramp_Up_01, Node.Position, 1);
    }
}
