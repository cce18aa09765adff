using Sorvik.Engine;

namespace Sorvik.Game;

/// <summary>
/// Throws the vehicle into the air. That is done by its surface, on which the vehicle drives as on a piece of road; the ramp itself only
/// hears it come.
/// </summary>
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
