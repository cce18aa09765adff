using Sorvik.Engine;

namespace Sorvik.Game;

/// <summary>The challenges that are on offer, a card each.</summary>
public sealed class GUI_Challenge : ModeList<GUI_Challenge_Panel>
{
    /// <summary>The coroutine ends when the list has come to rest.</summary>
    public static IEnumerator<Wait> Open() => Screens.ShowIE<GUI_Challenge>();

    protected override Kind Mode { get; } = new("LBL_challenge", eTier.gm_challenge, eItemID.gameMode_challenge,
        MenuTutorial.eID.showGameModeChallenge, GUI_NewMenuTutorial.eType.challenge);

    /// <summary>With all stars earned only the pay is left to drive for.</summary>
    protected override int FirstShownLevelID
    {
        get
        {
            var open = scrollList.Views.Select(static panel => panel.gameMode).Where(static entry => entry.IsUnlocked()).ToList();
            bool isStarLeft = open.Exists(static entry => User.GetChallengeActualStar(entry.levelID) < GameLogic.CHALLENGE_MAX_ARMOR);
            return isStarLeft || open.MaxBy(Cash) is not { } best ? CurrentLevelID : best.levelID;

            static int Cash(GMChallenge entry) => entry.GetReward(GameLogic.CHALLENGE_MAX_ARMOR).GetItem(eItemID.coin).Amount;
        }
    }

    public override void InitLevels() => scrollList.Show(
        MissionSystem.MissionLevels.OfType<GMChallenge>().Where(static entry => entry.IsAvailable())
            .OrderBy(static entry => entry.displayOrder),
        (panel, entry, index) => panel.Refresh(entry, index, entry.levelID == justUnlockedLevelID));

    /// <summary>Without a level id, the card of the current challenge.</summary>
    public GUI_Challenge_Panel? GetChallengePanel(int? levelID = null) => GetPanel(levelID ?? CurrentLevelID);
}
