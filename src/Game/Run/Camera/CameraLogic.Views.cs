using System.Numerics;
using Sorvik.Engine;

namespace Sorvik.Game;

// The views that cinematics and the vehicle request.
public sealed partial class CameraLogic
{
    private List<string> animNames = [];

    /// <summary>
    /// Switches to a fixed view with position <paramref name="p"/>, Euler angles <paramref name="a"/> and field of view <paramref
    /// name="f"/>.
    /// </summary>
    public void SetFixed(eType t, Vector3 p, Vector3 a, float f, bool instant)
    {
        (type, fixedFov, fixedPos, fixedAngle) = (t, f, p, a);
        if (instant) Cut(p, a, f);
        postEffect?.SetRadialBlurIntensity(0);
    }

    private void Cut(Vector3 place, Vector3 euler, float fieldOfView)
    {
        (pos, angles, fov) = (place, euler, fieldOfView);
        tr.Place(pos, Angles.ToRotation(angles));
        if (mainCamera.OrNull() is { } camera) camera.FieldOfView = fov;
    }

    /// <summary>Does at once what the rig would do within that time while the vehicle stands still.</summary>
    public void Settle(float time)
    {
        for (; time > 0; time -= Clock.FixedStep) Glide(Clock.FixedStep);
    }

    public void ResetFixed() => (type, timeFixedChangedToFollow) = (eType.follow, 0);

    /// <summary>Whether any part of the followed vehicle is in the picture, and large enough to be noticed.</summary>
    public bool SeesTarget
    {
        get
        {
            const float HalfLength = 2.4f, Noticed = 0.085f;
            if (mainCamera.OrNull() is not { } camera || target is not { } seen) return true;
            var place = camera.WorldToViewport(seen.Position + new Vector3(0, 0.7f, 0));
            float reach = HalfLength * camera.Projection.M22 / 2 / MathF.Max(place.Z, HalfLength);
            return place.Z > 0 && reach > Noticed && place.X > -reach && place.X < 1 + reach && place.Y > -reach && place.Y < 1 + reach;
        }
    }

    /// <summary>Cuts to the view from behind the vehicle, which the camera still approaches for a moment.</summary>
    public void CutToFollow()
    {
        const float Behind = 5, Settled = 2, FieldOfView = 45;
        ResetFixed();
        if (target is not { } seen) return;
        timeFixedChangedToFollow = Settled;
        Cut(seen.Position * new Vector3(0.65f, 1, 1) + vhcCamOffset - new Vector3(0, 0, Behind), vhcCamAngle, FieldOfView);
    }

    public void ResetAfterStory()
    {
        ResetFixed();
        if (postEffect != null) postEffect.Enable_SimpleOverlay = false;
        tr.Position = origiPos;
        tr.LocalRotation = origiRot;
    }

    public void OnGameOverDie_NoFuel_DriveTrough() => SetFixed(eType.fix_gameover_fuel, tr.Position, tr.Euler, 45, instant: true);

    public void OnClearTheRoadFailed() => SetFixed(eType.fix_followlook, tr.Position, new Vector3(27, -35, 10), 15, instant: false);

    public void OnRevive()
    {
        type = eType.follow;
        Run(Revive_Co());
    }

    private IEnumerator<Wait> Revive_Co()
    {
        var from = vhcCamOffset;
        var to = reviveCamOffset;
        for (float t = 0; t < 1; t += 0.5f * Clock.Delta)
        {
            vhcCamOffset = Vector3.Lerp(from, to, t);
            yield return Wait.Frame;
        }
        vhcCamOffset = to;
    }

    /// <summary>Plays the rig's clip with that index, or the first clip if the index is out of range.</summary>
    public void PlayTutorialMonologue(int animIdx, float animTime)
    {
        if (animComp == null) return;
        if (animNames.Count == 0) animNames = [.. animComp.Clips.Select(static clip => clip.Name)];
        if (animNames.Count == 0) return;
        animComp.Enabled = true;
        animComp.Play(animNames[animIdx >= 0 && animIdx < animNames.Count ? animIdx : 0]);
    }

    public void StopMissionMonologue()
    {
        if (animComp == null) return;
        animComp.Stop();
        animComp.Enabled = false;
    }
}
