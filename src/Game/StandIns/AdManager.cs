/*
 * Opens the GUI_Sponsor screen for a rewarded video, which counts as cached at all times. End
 * raises OnVideoFinished or OnVideoCancelled, depending on its argument.
 */
namespace Sorvik.Game;

public class AdManager
{
    public static bool AdsEnabled = true;

    public event Action? OnVideoFinished;
    public event Action? OnVideoCancelled;

    public bool HasCachedRewardedVideo(bool dontCheckLogic) => true;
    public void ShowRewardedVideo(bool dontCheckLogic) => GUI_2D.Instance?.Show<GUI_Sponsor>();

    public void End(bool finished)
    {
        if (finished) OnVideoFinished?.Invoke();
        else OnVideoCancelled?.Invoke();
    }
}
