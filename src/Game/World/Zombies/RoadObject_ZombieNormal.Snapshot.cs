using System.Numerics;
using Sorvik.Engine;

namespace Sorvik.Game;

// How it stood when it was first put on the road.
public partial class RoadObject_ZombieNormal
{
    private static readonly FigureBone[] allBones = Enum.GetValues<FigureBone>();

    /// <summary>
    /// Of each bone, seen from the zombie's feet. There is room from the start: the first activation comes in the middle of a drive.
    /// </summary>
    public readonly Vector3[] snapshotPos = new Vector3[allBones.Length];
    public readonly Quaternion[] snapshotRot = new Quaternion[allBones.Length];

    private bool hasSnapshot;

    public void SetSnapshot()
    {
        hasSnapshot = true;
        var back = Quaternion.Inverse(Node.Rotation);
        foreach (var bone in allBones)
        {
            var pose = randomizer.Figure.BoneInWorld(bone);
            (snapshotPos[(int)bone], snapshotRot[(int)bone]) = (Node.ToLocal(pose.Position), back * pose.Rotation);
        }
    }

    /// <summary>Nothing has to be put back: the first clip after a fall poses every bone anew.</summary>
    public void GetSnapshot() { }
}
