using Sorvik.Engine;

namespace Sorvik.Game;

/// <summary>Called by animation clips, to play interface sounds and to muffle the game behind a popup.</summary>
public sealed class AnimEvents : Component
{
    public void PlaySound(SoundManager.eSoundClip2D clip) => SoundManager.Instance?.Play2D(clip);
    public void PopupSnapshotOn() => SoundManager.Instance?.TransitionSnapShot(SoundManager.Instance.audioSnapshot_popup, 1);
    public void PopupSnapshotOff() => SoundManager.Instance?.LeavePopup();
}
