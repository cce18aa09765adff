/*
 * Supplies the duel side of the HUD: the opponent's score is always 0 and the mission display ends
 * at once.
 */
using Sorvik.Engine;

namespace Sorvik.Game;

/// <summary>A duel without its figures.</summary>
public sealed partial class GUI_HUD
{
    private void SetUpPvp() { }
    private void RefreshPvp() { }

    public float GetOpponentFakeScore() => 0;

    public IEnumerator<Wait> ShowPVPMission()
    {
        yield break;
    }
}
