using System.Numerics;
using Sorvik.Engine;

namespace Sorvik.Game;

// The panel of a duel: its objective, both scores, and who leads.
public sealed partial class GUI_HUD
{
    private const float DuelTitleTime = 2.5f, DuelSlide = 200;

    private static readonly Color leading = Color.Rgb(0xA0C060), trailing = Color.Rgb(0xD08080);

    private Mission_PVP? _pvpMission;
    private DuelOpponent? _opponent;
    private bool _isFirstPlay;

    /// <summary>The values that the two score labels show.</summary>
    private float _lastPlayerScore = -1, _lastOpponentScore = -1;

    /// <summary>Who led when it was last heard, and when that was.</summary>
    private bool hasHeardLead = true;
    private float leadHeardAt;

    /// <summary>Whether the combo decides this duel; it is then shown beside the scores.</summary>
    private bool HasDuelCombo => _pvpMission?.type is Mission_PVP.eType.Combo or Mission_PVP.eType.Score;

    private void SetupPVPHUD()
    {
        go_pvp.SetActive(IsMode(GameMode.eLevelMode.pvp));
        if (_gm is not GMPvP { mission: { } mission } duel || PvPManager.selectedOpponent is not { } rival ||
            GameLogic.Instance is not { vehicle: { } mine } run) return;
        (_pvpMission, _isFirstPlay) = (mission, duel.tournamentData.IsFirstPlay);
        _opponent = new DuelOpponent(mission, rival.MissionScore, run.p2vehicle, GameLogic.SecondsOf(mine.maxFuel));
        pvpPlayer.Show(User.ShownName, User.SelectedAvatar, mission);
        pvpOpponent.Show(rival.Name, rival.AvatarID, mission);
        if (HasDuelCombo) MakeLayout();
    }

    /// <summary>Shows the duel's objective, then brings both drivers in. Runs on the screen manager.</summary>
    public IEnumerator<Wait> ShowPVPMission()
    {
        go_pvpRanking.SetActive(false);
        go_hide_during_gameover_general.SetActive(false);
        tr_pvpMissionTitleBG.SetActive(true);
        lbl_pvpMissionTitle.SetText(PvPManager.gameMode?.mission?.GetName(isLong: true));
        yield return Wait.Seconds(DuelTitleTime);
        if (!IsAlive) yield break;

        var title = tr_pvpMissionTitleBG;
        Run(GUIAnimation.PlayAnim(title, title.Position, new Vector3(0, InterfaceSpace.Height / 2f + 200, title.Position.Z), 10, 0));
        yield return Wait.For(GUIAnimation.PlayScale(title, Vector3.One, new Vector3(0.75f, 0.75f, 1), 10));
        if (!IsAlive) yield break;

        // The title has left the window; hide it so that a resize does not bring it back.
        title.SetActive(false);
        go_hide_during_gameover_general.SetActive(true);
        go_pvpRanking.SetActive(true);
        SoundManager.Instance?.Play2D(SoundManager.eSoundClip2D.GUI_StartPanel_Slide_01);
        Run(SlideIn(pvpPlayer.go, -DuelSlide));
        yield return Wait.For(SlideIn(pvpOpponent.go, DuelSlide));
    }

    private static IEnumerator<Wait> SlideIn(Node panel, float from)
    {
        yield return Wait.For(GUIAnimation.PlayAnim(panel, panel.Position + new Vector3(from, 0, 0), panel.Position, 5, 0));
        yield return Wait.For(GUIAnimation.PlayShake(panel, 5, 10));
    }

    private void RefreshPVPHUD()
    {
        if (_pvpMission is not { } mission || _opponent is not { } opponent || GameLogic.Instance is not { } run) return;
        // Once the duel is reported, both scores stand as they were reported.
        if (mission.IsClosed) ShowDuel(mission, PvPManager.selectedOpponent?.MissionScore ?? opponent.Score);
        else
        {
            if (_isFirstPlay) opponent.FakeOpponentProgress(run.ElapsedTime(), mission.current);
            else if (run.State is GameLogic.eState.endedFuel or GameLogic.eState.endedArmor or GameLogic.eState.pvpended)
                opponent.FinishAlone();
            else opponent.CalculateOpponentProgress(run.ElapsedTime());
            ShowDuel(mission, opponent.Score);
        }
    }

    private void ShowDuel(Mission_PVP mission, float theirs)
    {
        if (mission.current != _lastPlayerScore) SetFormattedScore(pvpPlayer.lbl_score, _lastPlayerScore = mission.current);
        if (theirs != _lastOpponentScore) SetFormattedScore(pvpOpponent.lbl_score, _lastOpponentScore = theirs);
        bool leads = _lastPlayerScore >= _lastOpponentScore;
        pvpPlayer.SetLeading(leads);
        pvpOpponent.SetLeading(!leads);
        if (!mission.IsClosed) RingLead(leads);
    }

    /// <summary>Two who are level take the lead from each other all the time.</summary>
    private void RingLead(bool leads)
    {
        const float LeastPause = 2;
        if (leads == hasHeardLead || Now - leadHeardAt < LeastPause) return;
        (hasHeardLead, leadHeardAt) = (leads, Now);
        SoundManager.Instance?.Play2D(leads
            ? SoundManager.eSoundClip2D.GUI_Hud_Lead_Taken_01
            : SoundManager.eSoundClip2D.GUI_Hud_Lead_Lost_01);
    }

    /// <summary>As <see cref="Mission_PVP.Format"/>, but without allocating.</summary>
    private void SetFormattedScore(Label label, float score)
    {
        if (_pvpMission!.CountsSeconds)
        {
            Span<char> text = stackalloc char[16];
            score.TryFormat(text, out int length, "F1", Localization.Numbers);
            label.SetText(text[..length]);
        }
        else if (_pvpMission.type == Mission_PVP.eType.Distance) label.SetDistance((int)score);
        else label.SetNumber((int)score);
    }

    /// <summary>A tournament's first duel is decided against this.</summary>
    public float GetOpponentFakeScore() => _opponent?.Score ?? 0;
}
