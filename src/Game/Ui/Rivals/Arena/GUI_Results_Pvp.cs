using Sorvik.Engine;

namespace Sorvik.Game;

/// <summary>
/// The end of a duel, in front of the two cars: both results, the winner, the skulls and the crates. All has been reported and paid
/// before. Its one value is the run's <see cref="Result"/>.
/// </summary>
public sealed partial class GUI_Results_Pvp : GUI_Base
{
    /// <summary>Indices of the text colors of a winner's and a loser's result.</summary>
    private const int WinnerColor = 2, LoserColor = 6;

    private GMPvP gm = null!;
    private bool won;

    /// <summary>The coroutine ends when the player can go on.</summary>
    public static IEnumerator<Wait> Open(Result result) => Screens.ShowIE<GUI_Results_Pvp>(result);

    internal override bool IsForRuns => true;

    protected override void Wire()
    {
        OnCloseAction = OnContinue;
        GuardBackKey();
        btn_continue.Sound = null;
        btn_continue.Commits(OnContinue);
        // Without its dark band, which would cut across the cars.
        crateReward.Init(0, needFade: false);
    }

    public override IEnumerator<Wait> Show(object?[] values)
    {
        if (GameLogic.Instance?.vehicle?.vehicleSound is { } engine)
        {
            engine.Pause(true);
            engine.StopMusic();
        }
        if (ArenaSound.Source is { } crowd) Run(MArenaSoundDown(crowd));
        var result = Value<Result>(values, 0);
        gm = (GMPvP)result.GameMode!;
        won = gm.IsWon;
        Refresh();

        using var hold = HoldInput();
        yield return Wait.For(base.Show([]));
        if (GameLogic.Instance is { State: not GameLogic.eState.inprogress }) SoundManager.Instance?.StopAll3D();
        if (IsAlive) yield return Wait.For(AnimateWinner(won ? 1 : 2));
        if (IsAlive && result.CrateReward != null) yield return Wait.For(crateReward.IE_ShowReward(result.CrateReward));
        Screens.guiTopBar?.RefreshParams();
        if (!IsAlive) yield break;
        btn_continue.Node.SetActive(true);
        btn_continue.IsHighlighted = true;
    }

    public void Refresh()
    {
        var tournament = gm.tournamentData;
        lbl_title.SetText(gm.IsTooLate ? Localization.Localize("ARENA_ended") : tournament.Name);
        lbl_mission.SetText(gm.IsTooLate ? Localization.Localize("ARENA_not_counted") : gm.mission?.GetName(isLong: true));
        if (gm.mission is not { } mission || PvPManager.selectedOpponent is not { } rival) return;
        player.Show(User.ShownName, User.SelectedAvatar, tournament.RangeOrLowest(tournament.LastScore), mission, mission.current, won);
        opponent.Show(rival.Name, rival.AvatarID, tournament.RangeOrLowest(rival.Score), mission, rival.MissionScore, !won);
    }

    /// <param name="winner">1 for the player, 2 for his opponent.</param>
    private IEnumerator<Wait> AnimateWinner(int winner)
    {
        string clip = $"GUI_Results_PVP_Win{winner}";
        ani_win.Play(clip);
        Click(won ? SoundManager.eSoundClip2D.GUI_PopUp_Riff_Won_01 : SoundManager.eSoundClip2D.GUI_PopUp_Riff_Lost_01);
        yield return Wait.Seconds(ani_win.LengthOf(clip));
    }

    private static IEnumerator<Wait> MArenaSoundDown(AudioSource arena)
    {
        for (int i = 0; i <= 20 && arena.IsAlive; i++)
        {
            arena.Volume = 1 - i / 20f;
            yield return Wait.RealSeconds(0.15f);
        }
    }

    /// <summary>Back to the tournament, from where the next duel loads a fresh run.</summary>
    private IEnumerator<Wait> OnContinue()
    {
        if (!inputEnabled) yield break;
        inputEnabled = false;
        Click();
        Screens.guiNotification?.CloseNotification();
        yield return Await(GUI_CrossFader.Show());
        yield return Await(Screens.ShowRateNowPopup(force: false));
        yield return Await(Screens.CloseIE(this));
        yield return Await(GUI_PVP_ArenaInfo.Open(PvPManager.gameMode ?? gm));
    }
}
