/*
 * Lets the player choose between the local profile and a server copy. Open passes the copy to
 * Show, which writes a summary of both into the labels and then waits until the popup is closed.
 * Either answer ends in User.SettleServerCopy, with holdMyData telling which side wins.
 */
using System.Text.Json.Nodes;
using Sorvik.Engine;

namespace Sorvik.Game;

/// <summary>Asks which profile to keep, after a sign-in has found another one on the server.</summary>
public sealed partial class GUI_FBLoggedIn : GUI_Base
{
    private JsonObject? newData;

    /// <summary>The coroutine ends when the popup is closed.</summary>
    public static IEnumerator<Wait> Open(JsonObject serverCopy) => Screens.ShowIE<GUI_FBLoggedIn>(serverCopy);

    protected override void Wire()
    {
        // Closing the popup without an answer counts as keeping the local profile.
        OnCloseAction = OnLocalData;
        btn_local_data.Sound = btn_server_data.Sound = null;
        btn_local_data.Commits(OnLocalData);
        btn_server_data.Commits(OnServerData);
    }

    public override IEnumerator<Wait> Show(object?[] values)
    {
        inputEnabled = false;
        newData = values.FirstOrDefault() as JsonObject;
        // Amounts that the copy lacks are null, and Summary leaves out their lines.
        lbl_server_data.SetText(newData == null ? "" : Summary(ReachedIn(newData), newData.Int("C"), newData.Int("G")));
        lbl_local_data.SetText(Summary(User.GetMaxLevel(), User.Params[eItemID.coin], User.Params[eItemID.gold]));
        yield return Wait.For(base.Show([]));
        yield return Wait.For(UntilClosed());
    }

    private static string Summary(sUnlockTier reached, int? cash, int? gold) =>
        Localization.Translate("Actual tier: {0}", (int)reached.tier) + "\n" +
        Localization.Translate("Actual level: {0}", reached.levelID) + "\n" +
        (cash == null ? "" : Localization.Translate("Cash: {0}", cash) + "\n") +
        (gold == null ? "" : Localization.Translate("Golds: {0}", gold) + "\n");

    /// <summary>The last chapter that the copy has both unlocked and begun.</summary>
    private static sUnlockTier ReachedIn(JsonObject copy)
    {
        // Goes from the highest chapter down, so the first match is the furthest. If tier3 opened
        // at level 10 of tier2, a copy with tier2 at 12 and tier3 at 4 would give tier3, level 4;
        // with tier3 at 0 the search would go on to tier2. Without a match the result is tier1,
        // level 1.
        for (var chapter = eTier.tier4; chapter >= eTier.tier1; chapter--)
        {
            var opens = User.GetUnlockTier(chapter);
            if (StageOf(opens.tier) >= opens.levelID && StageOf(chapter) > 0) return new sUnlockTier(chapter, StageOf(chapter));
        }
        return new sUnlockTier(eTier.tier1, 1);

        // A chapter missing from the copy counts as 0, not begun.
        int StageOf(eTier chapter) => copy.Int(User.LevelKey(chapter)) ?? 0;
    }

    public IEnumerator<Wait> OnLocalData()
    {
        if (!inputEnabled) yield break;
        Click();
        yield return Wait.For(Close());
        User.SettleServerCopy(holdMyData: true);
    }

    public IEnumerator<Wait> OnServerData()
    {
        if (!inputEnabled) yield break;
        Click();
        // Blocks both answers while the update is awaited; the popup stays open until then.
        inputEnabled = false;
        User.SettleServerCopy(holdMyData: false);
        while (User.IsWaitingForUpdateUserSaveData) yield return Wait.Frame;
        yield return Await(Screens.CloseIE(this));
    }
}
