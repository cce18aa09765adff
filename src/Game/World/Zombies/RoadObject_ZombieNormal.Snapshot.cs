using System.Numerics;
using Sorvik.Engine;

namespace Sorvik.Game;

// The pose of the bones at the first activation.
public partial class RoadObject_ZombieNormal
{
    private static readonly FigureBone[] allBones = Enum.GetValues<FigureBone>();

    /// <summary>Per bone, relative to the zombie. Allocated up front, because the first activation happens while driving.</summary>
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

    /// <summary>Does nothing: the first clip after a fall poses every bone anew.</summary>
    public void GetSnapshot() { }
}
