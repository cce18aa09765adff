using System.Numerics;
using Sorvik.Engine;

namespace Sorvik.Game;

/// <summary>
/// Tells what the player lacks for a purchase, and lists ways to get it. Once videos have covered the amount, it closes and repeats the
/// opener's purchase; every other way leads to another screen.
/// </summary>
public sealed partial class GUI_NotEnoughPopup : GUI_Base
{
    private const int MostRows = 5, ForgeTutorialStep = 3;
    private const float RowDistance = 55;

    /// <summary>Set by a row for a challenge or a turret stage: the mode's list then opens that entry at once, and resets this.</summary>
    public static bool ForceShowGameMode;

    public eItemID itemID;

    /// <summary>The amount that is still missing. Videos lower it, possibly below 0.</summary>
    public int needCount;

    /// <summary>Whether the popup offers a loot box of a kind that the player does not own.</summary>
    public bool hasMysterybox;

    private readonly List<GUI_NotEnoughPopupItem> goObjects = [];

    /// <summary>From top to bottom.</summary>
    public IReadOnlyList<GUI_NotEnoughPopupItem> Rows => goObjects;

    /// <summary>The coroutine ends when the screen is closed.</summary>
    /// <param name="retry">Run once videos have covered the amount.</param>
    public static IEnumerator<Wait> Open(eItemID item, int missing, dOnIEnumerator? retry = null) =>
        Screens.ShowIE<GUI_NotEnoughPopup>(retry, [item, missing]);

    protected override void Wire() => OnCloseAction = OnClose;

    public override IEnumerator<Wait> Show(object?[] values)
    {
        inputEnabled = false;
        (itemID, needCount) = (Value<eItemID>(values, 0), Value<int>(values, 1));
        InitObjects();
        // The panel is as high as its rows.
        MakeLayout();
        Refresh();
        yield return Wait.For(base.Show([]));
        yield return Wait.For(MenuTutorial.ShowIE(MenuTutorial.eID.forge, ForgeTutorialStep));
        if (isShown && ShouldTeachLootBoxes()) MenuTutorial.Start(MenuTutorial.eID.mysterybox);
        yield return Wait.For(UntilClosed());
    }

    private bool ShouldTeachLootBoxes() =>
        hasMysterybox && GameDatas.IsMysteryboxTutorialEnabled(itemID) &&
        User.ActualTutorialId == MenuTutorial.eID.none && !User.IsCompletedTutorial(MenuTutorial.eID.mysterybox) &&
        Screens.Get<GUI_Store>() is not { ActualSubMenuIdx: GUI_Store.eOpenType.chests };

    public void Refresh()
    {
        lblNeedCount.SetText(needCount >= 1 ? "+" + Util.FormatCash(needCount) : "0");
        lblNeedName.SetText(GameDatas.GetItemName(itemID, needFullName: true));
        if (CGame.Instance?.storage is { } storage) vqNeededIcon.Set(storage.GetRewardIcon(itemID, isBig: false));
        background.Material = RewardLook.OrPlain(itemID).Material;
    }

    public void AddNeedCount(int value)
    {
        needCount += value;
        Refresh();
    }

    public GUI_NotEnoughForge? GetForge() => goObjects.OfType<GUI_NotEnoughForge>().FirstOrDefault();

    public GUI_NotEnoughChest? GetMysteryBox() => goObjects.OfType<GUI_NotEnoughChest>().FirstOrDefault();

    public bool HasSpace() => goObjects.Count < MostRows;

    public void AddObject(GUI_NotEnoughPopupItem row, int index)
    {
        row.Node.SetParent(goParent, keepWorldPose: false);
        row.Node.LocalPosition = new Vector3(0, -RowDistance * index, -1);
        row.Node.SetActive(true);
        goObjects.Add(row);
    }

    public IEnumerator<Wait> OnClose()
    {
        if (!inputEnabled) yield break;
        inputEnabled = false;
        Click(SoundManager.eSoundClip2D.GUI_Button_Close_01);
        yield return Await(Screens.CloseIE<GUI_MenuHighlight>());
        yield return Await(Screens.CloseIE(this));
        if (needCount < 1 && OnCustomAction is { } retry) Launch(retry());
    }
}
