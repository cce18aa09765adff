using System.Numerics;
using Sorvik.Engine;

namespace Sorvik.Game;

/// <summary>
/// Opens loot boxes. It draws and pays the contents in its first frame, then bursts the crate, deals a card for each item and offers
/// another opening. The caller takes the price in that same frame.
/// </summary>
public sealed partial class GUI_GetReward : GUI_Base, ILateStep
{
    private const float FirstCardAfter = 1.2f, ButtonsAfter = 0.5f;

    private static readonly Vector3 topbarBackPosition = GUI_2D.hidePos;

    /// <summary>VIP points of the paid openings since the last OK. They are already in the profile; OK only announces them.</summary>
    public static float CollectedVipPoints;

    private DMysteryBox _mysteryBox = null!;
    private DReward _reward = new();
    private int openCount = 1, goldPrice;
    private bool openForFree, openForReward, wasMapShowed;

    /// <summary>The button that led from the last opening to this one.</summary>
    private static string? usedButton;

    /// <summary>True while the next opening takes this screen's place.</summary>
    private bool isOpeningAgain;
    private Vector3 topbarStartPos;
    private CrateStage? stage;

    /// <summary>The coroutine ends when the screen is closed, or replaced by the next opening.</summary>
    /// <param name="openForFree">The boxes were the player's own.</param>
    /// <param name="openForReward">The contents are paid elsewhere, and no further opening is offered.</param>
    public static IEnumerator<Wait> Open(DMysteryBox box, int openCount, bool openForFree, bool openForReward) =>
        Screens.ShowIE<GUI_GetReward>(box, openCount, openForFree, openForReward);

    protected override void Wire()
    {
        OnCloseAction = OnOk;
        btn_ok.Tapped(OnOk);
        btn_openForFree.Commits(OnFree);
        btn_openForGold.Commits(OnGold);
        btn_ok.Sound = btn_openForFree.Sound = btn_openForGold.Sound = null;
        // Before the screen is stacked: the screen manager looks for the stage's camera then.
        stage = Templates.Create(CrateStage.Template)?.Get<CrateStage>();
    }

    public override IEnumerator<Wait> Show(object?[] values)
    {
        (_mysteryBox, openCount) = (Value<DMysteryBox>(values, 0), Value<int>(values, 1));
        (openForFree, openForReward) = (Value<bool>(values, 2), Value<bool>(values, 3));
        goldPrice = (_mysteryBox.Price?.GetItem(eItemID.gold).Amount ?? 0) * openCount;
        DrawAndPay();

        using (HoldInput())
        {
            BeforeShow();
            foreach (var button in (Button[])[btn_openForFree, btn_openForGold])
                button.Node.Get<SafetyCatch>()!.IsExpected = button.Node.Name == usedButton;
            usedButton = null;
            foreach (var button in (Button[])[btn_ok, btn_openForFree, btn_openForGold]) button.Node.SetActive(false);
            lblName.SetText(_mysteryBox.Name);
            lblCrateCount.SetText($"x{openCount}");
            if (openCount > 1) lbl_openAgain.SetText(Localization.Localize("CRATE_again_many", openCount));
            InstantiateCrate(_mysteryBox.Type);
            yield return Wait.For(base.Show([]));
            if (!IsAlive) yield break;

            OpenCrate(_mysteryBox.Type);
            yield return Wait.Seconds(FirstCardAfter);
            yield return Wait.For(DealCards());
            yield return Wait.Seconds(ButtonsAfter);
            if (IsAlive) OfferWaysOn();
        }
        yield return Wait.For(UntilClosed());
    }

    private void DrawAndPay()
    {
        _reward = new DReward();
        for (int i = 0; i < openCount; i++) _reward += _mysteryBox.GetRandomReward(perItemID: true);
        var wanted = MenuTutorial.MysteryBoxTutorialReward;
        if (wanted != null) _reward = _mysteryBox.GetMinimumRewardByReward(wanted);
        MenuTutorial.MysteryBoxTutorialReward = null;

        if (!openForFree && !openForReward && wanted == null)
        {
            float points = VIPSystem.VIP_POINTS_PER_GOLD * goldPrice;
            CollectedVipPoints += points;
            VIPSystem.Instance.SetPoints(User.VIPPoints + points);
        }
        if (!openForReward) User.AddReward(_reward, true);
        if (!openForFree && wanted == null) QuestSystem.OnEvent(Mission.eType.OpenMysteryBoxForGold, goldPrice, additive: true);
        QuestSystem.OnEvent(Mission.eType.OpenMysteryBox, openCount, additive: true);
    }

    public void InstantiateCrate(DMysteryBox.eType type)
    {
        string name = CrateStage.KindOf(type).Crate;
        if (stage != null && Templates.Create(CrateStage.Crates + name, stage.crateParent) is { } crate) crate.Name = name;
    }

    public void OpenCrate(DMysteryBox.eType type)
    {
        stage?.show_anim.Play(CrateStage.KindOf(type).Clip);
        Click(SoundManager.eSoundClip2D.GUI_Mystery_Box_Open_01);
        After(CrateStage.BurstTime, sparks.Play);
    }

    private void OfferWaysOn()
    {
        bool isFree = openForFree && User.GetMysteryBox(_mysteryBox.SpecialID) > 0;
        // A box that the store does not sell has no price: it must not be opened again for nothing.
        bool isSold = !isFree && !openForReward && _mysteryBox.IsAvailable();
        btn_ok.Node.SetActive(true);
        btn_openForFree.Node.SetActive(isFree);
        btn_openForGold.Node.SetActive(isSold);
        lbl_price.SetText(Util.FormatCash(goldPrice));
        if (!isFree && !isSold) btn_ok.Node.LocalPosition = btn_ok.Node.LocalPosition with { X = 0 };
        if (openForReward && !isFree) return;
        PluginManager.analytics?.TrackEvent(eEvent.MysteryBoxOpen, new Dictionary<string, object>
        {
            ["Name"] = _mysteryBox.Name,
            ["LevelID"] = User.LastSelectedLevelId,
            ["Tier"] = User.LastSelectedTier,
            ["Gold"] = goldPrice,
            ["IsFree"] = isFree,
        }, false);
    }

    public IEnumerator<Wait> OnOk()
    {
        if (!inputEnabled) yield break;
        Click();
        int points = (int)CollectedVipPoints;
        CollectedVipPoints = 0;
        yield return Await(Close());
        if (points > 0)
        {
            VIPSystem.Announce(points);
            yield return Await(Screens.ShowReward(GameDatas.Bag(eItemID.vipPoint, points)));
        }
        MenuTutorial.Show(MenuTutorial.eID.mysterybox, 2);
    }

    /// <summary>Opens the same number again from the player's own boxes, or as many as are left.</summary>
    public IEnumerator<Wait> OnFree()
    {
        int count = Math.Min(openCount, User.GetMysteryBox(_mysteryBox.SpecialID));
        if (count < 1 || GUI_2D.isShowing) yield break;
        Click();
        User.AddMysteryBox(_mysteryBox.SpecialID, -count);
        yield return Wait.For(OpenAgain(btn_openForFree, count, openForFree));
    }

    public IEnumerator<Wait> OnGold()
    {
        if (GUI_2D.isShowing) yield break;
        if (User.Params[eItemID.gold] < goldPrice) BeforeOnClose();
        yield return Await(new Purchase(goldPrice, $"Open another loot box. {_mysteryBox.Type}")
        {
            Grant = () => OpenAgain(btn_openForGold, openCount, isFree: false),
        }.Make());
    }

    private Routine OpenAgain(Button used, int count, bool isFree)
    {
        usedButton = used.Node.Name;
        isOpeningAgain = true;
        Screens.CloseImmediate<GUI_GetReward>();
        return Screens.Run(Screens.ShowReward3D(_mysteryBox, count, isFree, openForReward: false));
    }

    // ---- the 3-D stage is drawn behind the interface, so the top bar and the backdrops must be out of the way ----

    public void BeforeShow()
    {
        if (Screens.IsMapShowed)
        {
            wasMapShowed = true;
            Screens.HideMap();
        }
        if (Screens.guiTopBar?.Node is { } bar && bar.LocalPosition != topbarBackPosition)
            (topbarStartPos, bar.LocalPosition) = (bar.LocalPosition, topbarBackPosition);
        Screens.HideFullScreenBG(true);
    }

    public void BeforeOnClose()
    {
        if (wasMapShowed) Screens.ShowMap(true);
        if (topbarStartPos != Vector3.Zero && Screens.guiTopBar?.Node is { } bar) bar.LocalPosition = topbarStartPos;
    }

    /// <summary>Every change of the stack restores the top bar and the backdrop, even after <see cref="OnReactivate"/>.</summary>
    public void LateStep()
    {
        if (IsUp && Screens.GetActualGUI() == this) BeforeShow();
    }

    public override void OnReactivate()
    {
        base.OnReactivate();
        BeforeShow();
    }

    public override IEnumerator<Wait> Hide()
    {
        BeforeOnClose();
        yield return Wait.For(base.Hide());
        RemoveStage();
    }

    public override void HideImmediate()
    {
        // What the screen was opened from has gone, and closes it unasked.
        if (!isOpeningAgain) CollectedVipPoints = 0;
        BeforeOnClose();
        RemoveStage();
        base.HideImmediate();
    }

    private void RemoveStage()
    {
        stage.OrNull()?.Node.DestroyNow();
        stage = null;
    }

    protected override void OnDestroyed()
    {
        base.OnDestroyed();
        stage.OrNull()?.Node.Destroy();
    }
}
