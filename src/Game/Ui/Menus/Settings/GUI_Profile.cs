/*
 * Shows the profile and lets the player change name and avatar. Show fills the labels and
 * remembers the current avatar; Step then renews the statistics as time passes. A new name is
 * saved and sent as soon as it is confirmed. The arrows change User.SelectedAvatar at once, but
 * OnDestroyed compares it with the remembered one and sends it just once, however many were tried.
 */
using Sorvik.Engine;

namespace Sorvik.Game;

/// <summary>The player's name, avatar and lifetime statistics. Name and avatar can be changed here.</summary>
public sealed partial class GUI_Profile : GUI_Base
{
    private const int LongestName = 16;
    private const string Placement = "ProfileScreen";

    /// <summary>
    /// Endings of the PROFILE_info_ text keys. RefreshStatistics must list its values in this
    /// order, and the length sets the number of rows in the layout.
    /// </summary>
    private static readonly string[] titles =
        ["highscore", "mostkills", "totalkills", "bestdistance", "totaldistance", "playtime", "timeonroad"];

    /// <summary>The avatar when the screen opened; a new one is saved and sent only when the screen is destroyed.</summary>
    private int lastAvatarId = -1;

    /// <summary>The coroutine ends when the screen is shown.</summary>
    public static IEnumerator<Wait> Open() => Screens.ShowIE<GUI_Profile>();

    protected override void Wire()
    {
        OnCloseAction = OnClose;
        btn_left.Sound = btn_right.Sound = btn_change_name.Sound = null;
        btn_left.Tapped(() => Choose(AvatarDatas.GetPrevAvatar(User.SelectedAvatar)));
        btn_right.Tapped(() => Choose(AvatarDatas.GetNextAvatar(User.SelectedAvatar)));
        btn_change_name.Tapped(OnChangeName);
        WireDeveloperButtons();
    }

    public override IEnumerator<Wait> Show(object?[] values)
    {
        RefreshLabels();
        // Taken before the arrows can change the choice, as OnDestroyed compares against it.
        lastAvatarId = User.SelectedAvatar;
        RefreshAvatar();
        foreach (var button in (Button[])[btn_reset, btn_completeLevel, btn_magic, btn_timeTravel]) button.Node.SetActive(false);
        yield return Wait.For(base.Show([]));
    }

    public override void Step()
    {
        base.Step();
        // The play time runs on while the screen is open, so the values are written again on each
        // step.
        RefreshStatistics();
    }

    private void RefreshLabels()
    {
        tskb.Show(User.ShownName.ToUpperInvariant());
        lbl_userID.SetText(Localization.Translate("User ID: {0}", User.ID));
        lbl_statistics_title.SetText(string.Join('\n', titles.Select(title => Localization.Localize($"PROFILE_info_{title}"))));
        var tier = User.LastSelectedTier;
        lbl_completeLevel.SetText($"Complete {tier} stage {User.ActualMissionLevel.GetValueOrDefault(tier)}");
        RefreshStatistics();
    }

    private void RefreshStatistics()
    {
        // Adds the seconds since lastPlayTime to the stored total: 3600 stored, a clock at 500 and
        // a last time of 380 give 3720.
        float playTime = User.PlayTime + (float)Clock.RealTime - CGame.lastPlayTime;
        // One label holds all the values, a line for each, so a new statistic needs a title at the
        // same position.
        lbl_statistics_value.SetText(string.Join('\n',
            Util.FormatCash(User.BestScore), Util.FormatCash(User.BestKills), Util.FormatCash(User.TotalKills),
            Util.InKilometres(User.BestDistance), Util.InKilometres(User.TotalDistance),
            Util.GetFormattedTime3(playTime, needDays: true), Util.GetFormattedTime3(User.IngameTime, needDays: true)));
    }

    private void Choose(AvatarDatas avatar)
    {
        User.SelectedAvatar = avatar.ID;
        RefreshAvatar();
        // The top bar has its own picture of the avatar, which would otherwise keep the old one.
        Screens.guiTopBar?.RefreshAvatar();
    }

    private void RefreshAvatar()
    {
        avatar_pic ??= p_avatar_pic(avatar_pic_parent);
        avatar_pic.Node.LocalScale = new(AvatarScale, AvatarScale, 1);
        avatar_pic.Init(User.SelectedAvatar);
        lbl_avatar_description.SetText(AvatarDatas.GetAvatar(User.SelectedAvatar)?.Description);
    }

    private IEnumerator<Wait> OnChangeName()
    {
        tskb.MaxLength = LongestName;
        yield return Wait.For(Run(tskb.Edit(User.Name)));
        // The screen may have been destroyed while the player was typing. Then, or after a cancel,
        // the name stays as it was.
        if (!IsAlive || tskb.WasCancelled) yield break;
        // Cuts to 16 characters. The minimum keeps the range valid for shorter names: a text of 3
        // is taken up to 3.
        User.Name = tskb.Text[..Math.Min(tskb.Text.Length, LongestName)];
        User.SaveData();
        User.SERVER_UpdateUserName(User.Name, null);
        tskb.Show(User.ShownName.ToUpperInvariant());
        Screens.guiTopBar?.RefreshParams();
        PluginManager.analytics?.TrackEvent(eEvent.UniqueName,
            new() { ["Placement"] = Placement, ["LevelID"] = User.LastSelectedLevelId, ["Tier"] = User.LastSelectedTier }, timed: false);
    }

    /// <summary>After a replayed intro no screen lies beneath, and the hub opens.</summary>
    private IEnumerator<Wait> OnClose() => BackOneScreen();

    protected override void OnDestroyed()
    {
        base.OnDestroyed();
        // -1 means that Show never ran. Going from avatar 3 to 4 and back to 3 also counts as no
        // change, and nothing is sent.
        if (lastAvatarId == -1 || lastAvatarId == User.SelectedAvatar) return;
        PluginManager.analytics?.TrackEvent(eEvent.SelectAvatar, new()
        {
            ["Placement"] = Placement,
            ["AvatarID"] = User.SelectedAvatar,
            ["LevelID"] = User.LastSelectedLevelId,
            ["Tier"] = (int)User.LastSelectedTier,
        }, timed: false);
        User.SaveData();
        User.SERVER_UpdateUserAvatarID(null);
    }
}
