using System.Numerics;
using Sorvik.Engine;

namespace Sorvik.Game;

/// <summary>
/// Tells what the player lacks for a purchase and lists ways to get it. Its values are the item, how many are missing and, optionally,
/// that the revive offer has opened it. Once videos have covered the amount it closes and runs the opener's
/// <see cref="GUI_Base.OnCustomAction"/>; every other way leads to another screen.
/// </summary>
public sealed partial class GUI_NotEnoughPopup : GUI_Base
{
    private const int MostRows = 5, ForgeTutorialStep = 3;
    private const float RowDistance = 55;

    /// <summary>A row has chosen a challenge or a turret stage: the mode's list opens it at once, and clears this.</summary>
    public static bool ForceShowGameMode;

    public eItemID itemID;

    /// <summary>Videos lower it, also below 0.</summary>
    public int needCount;

    /// <summary>A loot box is offered of which the player has none.</summary>
    public bool hasMysterybox;

    private readonly List<GUI_NotEnoughPopupItem> goObjects = [];
    private bool fromRevive;

    /// <summary>From top to bottom.</summary>
    public IReadOnlyList<GUI_NotEnoughPopupItem> Rows => goObjects;

    public override IEnumerator<Wait> Show(object?[] values)
    {
        inputEnabled = false;
        OnCloseAction = OnClose;
        btnClose.Tapped(OnClose);
        btnClose.Sound = null;
        (itemID, needCount) = ((eItemID)values[0]!, (int)values[1]!);
        fromRevive = values is [_, _, true, ..];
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
        GUI_2D.Instance?.Get<GUI_Store>() is not { ActualSubMenuIdx: (int)GUI_Store.eOpenType.chests };

    public override void Step()
    {
        base.Step();
        // The offer's time runs on underneath. When it is over there is nothing left to buy, and the results need the screen.
        if (fromRevive && GUI_2D.Instance?.Get<GUI_Revive>() is not { isHided: false }) Answer(OnClose);
    }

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
        if (!inputEnabled || GUI_2D.Instance is not { } screens) yield break;
        inputEnabled = false;
        SoundManager.Instance?.Play2D(SoundManager.eSoundClip2D.GUI_Button_Close_01);
        yield return Wait.For(screens.CloseIE<GUI_MenuHighlight>());
        yield return Wait.For(screens.CloseIE(this));
        if (needCount < 1 && OnCustomAction is { } retry) screens.Run(retry());
    }
}
