using Sorvik.Engine;

namespace Sorvik.Game;

// Eyes that glow in the dark.
public partial class RoadObject_ZombieNormal
{
    /// <summary>The head's node, which the eyes follow.</summary>
    public Node eyeParent = null!;

    /// <summary>The eyes, while they glow.</summary>
    public KeepAttached? eye;

    public void EnableGreenEyes()
    {
        if (eye.IsGone())
        {
            eye = Templates.Create("GreenEye", Node)?.Get<KeepAttached>();
            eye?.target = eyeParent;
        }
        eye?.Node.SetActive(true);
    }

    public void DisableGreenEyes()
    {
        eye.OrNull()?.Node.Destroy();
        eye = null;
    }
}
