using Sorvik.Engine;

namespace Sorvik.Game;

/// <summary>A tile of the hub: its lock, its keys, a text badge, timer rows and two animations. The hub tells it what to show.</summary>
public sealed partial class GUI_MainMenu_Button : Component
{
    private const string UnlockClip = "GUI_GameModeUnlock";

    /// <summary>The whole seconds that each row shows.</summary>
    private int[] lastTimeLeft = [];

    /// <summary>The id of the place whose picture stands in for the tile's own.</summary>
    private int? shownPlace;

    public bool isInfoActive => go_info_gold.ActiveSelf;

    /// <summary>Locks it until that stage of that chapter is completed.</summary>
    public void SetLocked(eTier t, int levelId)
    {
        if (!User.ActualMissionLevel.TryGetValue(t, out int stage)) return;
        bool isUnlocked = levelId < stage;
        ShowLock(!isUnlocked);
        if (CGame.Instance?.storage?.GetTierData(t) != null) lbl_lockinfo.SetText(StageName.Of(t, levelId));
        SetEnergyVisible(isUnlocked);
    }

    /// <summary>Locks it for good.</summary>
    public void SetLocked()
    {
        ShowLock(true);
        lbl_lockinfo.SetText(Localization.Translate("COMING SOON"));
        SetEnergyVisible(false);
    }

    private void ShowLock(bool isLocked)
    {
        go_locked.SetActive(isLocked);
        btn.Node.Get<TapBox>()!.Enabled = !isLocked;
        Fade(isLocked ? 1 : 0);
    }

    /// <summary>Null hides the badge.</summary>
    public void SetCompleted(string? text)
    {
        go_info_gold.SetActive(text != null);
        if (text != null) lbl_info_gold.SetText(text);
    }

    public void SetProgress(int idx, int timeLeft, int duration)
    {
        go_info_progress[idx].SetActive(timeLeft >= 1);
        if (timeLeft < 1 || timeLeft == lastTimeLeft[idx]) return;
        lbl_info_duration[idx].SetText(Util.GetFormattedTime3(timeLeft, false));
        pb_info[idx].SetProgress(1 - Math.Clamp(timeLeft / (float)duration, 0, 1));
        lastTimeLeft[idx] = timeLeft;
    }

    public void SetProgressVisible(int idx, bool visible) => go_info_progress[idx].SetActive(visible);

    /// <summary>Shows the place that an expedition has gone to; null shows the tile's own picture again.</summary>
    public void SetProgressIcon(TimerSaveData? expedition)
    {
        if (expedition?.id == shownPlace) return;
        shownPlace = expedition?.id;
        var place = expedition == null ? null : MissionSystem.GetLevel(eTier.gm_explore, expedition.id);
        picture.Still = place == null ? look.Picture : ModePictures.Of(place);
    }

    public void SetEnergy(eTier t, int val)
    {
        lbl_energy.SetText($"{val}");
        SetEnergyVisible(t);
    }

    public void SetEnergyVisible(bool visible) => go_energy?.SetActive(visible);

    /// <summary>Keys are not counted on a locked tile, nor for a player who has unlimited ones.</summary>
    public void SetEnergyVisible(eTier t) => SetEnergyVisible(!go_locked.ActiveSelf && !(t switch
    {
        >= eTier.tier1 and <= eTier.tier4 => User.HasIAP_UnlimitedStoryEnergy,
        eTier.gm_endurance => User.HasIAP_UnlimitedEnduranceEnergy,
        eTier.gm_challenge => User.HasIAP_UnlimitedChallengeEnergy,
        eTier.gm_pvp => User.HasIAP_UnlimitedPVPEnergy,
        eTier.gm_turret => User.HasIAP_UnlimitedTurretEnergy,
        _ => false,
    }));

    public void SetAttetionVisible(bool visible) => go_attention.Show(visible);

    public void ResetComponents()
    {
        SetAttetionVisible(false);
        PlayNewContentAvailable(false);
        lastTimeLeft = [.. lbl_info_duration.Select(static _ => -1)];
    }

    public void PlayNewContentAvailable(bool play) => go_main_animation.SetActive(play);

    /// <summary>A padlock rattles and flies off, then the tile shines until it is visited.</summary>
    public IEnumerator<Wait> PlayJustUnlockedAnimation()
    {
        if (!animation.IsPlaying(UnlockClip))
        {
            animation.Play(UnlockClip);
            Click(SoundManager.eSoundClip2D.GUI_GameMode_Unlock_01);
            yield return Wait.Seconds(animation.LengthOf(UnlockClip));
        }
        if (IsAlive) PlayNewContentAvailable(true);
    }
}
