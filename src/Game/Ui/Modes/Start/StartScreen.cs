using Sorvik.Engine;

namespace Sorvik.Game;

/// <summary>
/// The last screen before a run. Its start button runs the checks, spends the keys and starts the run. Each mode's subclass names its key
/// pool, fills the page and adds its own steps. It opens in the menus, and over a run that was rebuilt for a replay.
/// </summary>
public abstract partial class StartScreen<TMode> : GUI_Base where TMode : GameMode
{
    protected eTier _tier;
    protected int _gmId;

    /// <summary>Null before the first <see cref="Show"/>.</summary>
    protected TMode? _gm;

    /// <summary>True once the start is accepted; further taps do nothing.</summary>
    protected bool isStarted;

    /// <summary>True once this screen has reacted to a completed stage.</summary>
    private bool needToHandleLevelUp;

    public TMode? GetGameMode() => _gm;

    // ---- what each mode decides ----

    protected abstract EnergySystem? Keys { get; }

    /// <summary>The tier whose keys the top bar shows; it also colors the key cost.</summary>
    protected virtual eTier TierOfKeys(TMode entry) => entry.tier;

    /// <summary>Fills the page, before the screen comes up.</summary>
    protected abstract void Fill(TMode entry);

    /// <summary>Redraws what depends on the player's profile.</summary>
    protected abstract void RefreshPage(TMode entry);

    /// <summary>Called once the screen is up, to request the mode's tutorial step.</summary>
    protected abstract void ShowTutorial();

    /// <summary>Opens the mode's level list. Called when going back has left no screen open.</summary>
    protected abstract IEnumerator<Wait> ShowList(TMode entry);

    /// <summary>A coroutine that shows a warning instead of starting; null to start.</summary>
    protected virtual IEnumerator<Wait>? WarningBeforeStart() => null;

    /// <summary>Called when all checks have passed, before the keys are spent.</summary>
    protected virtual void OnAccepted(TMode entry) { }

    /// <summary>The last step before the run is started.</summary>
    protected virtual void OnHandOver() { }

    // ---- shared by all modes ----

    internal override bool IsForRuns => true;

    internal override GameMode? NextRun => _gm;

    internal override bool HasStartedRun => isStarted;

    protected override void Wire()
    {
        OnCloseAction = OnBack;
        btn_start.Sound = null;
        btn_start.Commits(OnStart);
    }

    /// <summary>Takes the tier and the level id of an entry of the catalogue.</summary>
    public override IEnumerator<Wait> Show(object?[] values)
    {
        (_tier, _gmId) = (Value<eTier>(values, 0), Value<int>(values, 1));
        var entry = _gm = MissionSystem.GetLevel(_tier, _gmId) as TMode
            ?? throw new ArgumentException($"{GetType().Name}: {_tier} {_gmId} is no {typeof(TMode).Name}");
        gmTier = TierOfKeys(entry);
        goEnergyParticle.SetActive(false);
        if (Keys != null) vqKey.Set(Keys.Sprite);
        Fill(entry);
        Refresh();
        yield return Wait.For(base.Show([]));
        if (!IsUp) yield break;
        using var hold = HoldInput();
        ShowInterstitialIfDue();
        ShowTutorial();
    }

    internal static void ShowInterstitialIfDue()
    {
        if (PluginManager.ads is { } ads && ads.NeedToShowVideoInterstitial()) ads.ShowVideoInterstitial();
    }

    public void Refresh()
    {
        if (_gm == null) return;
        RefreshPage(_gm);
        if (MissionSystem.needToHandleLevelUp && !needToHandleLevelUp)
        {
            // The hub pays the stage's reward first.
            needToHandleLevelUp = true;
            Launch(Screens.OnMap());
        }
        RefreshEnergy();
    }

    public override void OnParamsChanged() => Refresh();

    /// <summary>Also applies the upgrades to the car of a replay that is loaded behind this screen.</summary>
    public void RefreshAfterUpgrade()
    {
        Refresh();
        GameLogic.Instance?.RefreshVehicle();
    }

    public void RefreshEnergy()
    {
        if (_gm != null) lblEnergy.SetText(EnergySystem.Colorize("x" + Util.FormatCash(_gm.Energy), TierOfKeys(_gm)));
    }

    public override void OnReactivate()
    {
        base.OnReactivate();
        // What lay over this screen may have led to another entry.
        if (_gm != null) GUI_2D.Prepare(_gm);
        RefreshAfterUpgrade();
    }

    private bool MayStart => IsUp && inputEnabled && !isStarted;

    public IEnumerator<Wait> OnStart()
    {
        if (!MayStart || _gm is not { } entry || Keys is not { } keys) yield break;
        if (WarningBeforeStart() is { } warning)
        {
            yield return Await(warning);
            yield break;
        }
        Click(SoundManager.eSoundClip2D.GUI_TimerTicket_Use_01);
        if (User.completeTimerCount != 0) yield break;
        if (Screens.NeedToCheckConnection())
        {
            yield return Await(Screens.CheckConnection());
            if (!MayStart) yield break;
        }
        if (!keys.IsInfinty() && keys.GetEnergies() < entry.Energy)
        {
            yield return Await(GUI_OutOfEnergy_Popup.Open(entry, keys));
            yield break;
        }

        (inputEnabled, isStarted) = (false, true);
        OnAccepted(entry);
        if (!keys.IsInfinty()) yield return Wait.For(SpendKeys(keys, entry.Energy));
        OnHandOver();
        if (MissionSystem.eventEnabled) MissionSystem.OnEvent(Mission.eType.Play, 1, isAddition: true, checkDistanceReach: false);
        else QuestSystem.OnEvent(Mission.eType.Play, 1, additive: true);
        yield return Await(Screens.StartGame(entry));
    }

    private IEnumerator<Wait> SpendKeys(EnergySystem keys, int count)
    {
        goEnergyParticle.SetActive(true);
        keySparks.Icon = keys.Sprite;
        keySparks.Play();
        keys.ConsumeEnergy(count);
        if (Screens.guiTopBar is not { } bar) yield break;
        bar.RefreshEnergy();
        yield return Await(bar.PlayEnergyConsuming(keys.Type));
    }

    public IEnumerator<Wait> OnBack()
    {
        if (!inputEnabled || _gm is not { } entry) yield break;
        inputEnabled = false;
        Click();
        MissionSystem.OnMatchCanceled();
        yield return Await(GUI_CrossFader.Show());
        yield return Await(Screens.CloseIE(this));
        if (Screens.GetGUICount() == 0) yield return Await(ShowList(entry));
    }
}
