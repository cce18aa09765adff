/*
 * Shows one token's count and, on a tap, leads to the dialog that forges it. Set has to come
 * before Show, because Show enables the button only if a recipe is there. The tap then needs an
 * unlocked forge, an internet connection, the inventory with its forge and a free slot, and goes
 * no further than the first that is missing.
 */
using Sorvik.Engine;

namespace Sorvik.Game;

/// <summary>A token on the forge's shelf. A tap on a silver or gold one offers to forge it; it is green while the player can.</summary>
public sealed class GUI_InventoryForgeToken : Widget
{
    /// <summary>The recipe that makes this token; <see cref="DTokenConvert.eType.none"/> for bronze.</summary>
    public DTokenConvert.eType id;

    public DTokenConvert? tokenConvert;

    private Button btn = null!;
    private Node goReady = null!, goDisabled = null!;
    private VQSprite icon = null!;
    private Label lblCount = null!;

    protected override void Wire()
    {
        btn.Sound = null;
        btn.Tapped(OnBgr);
    }

    public void Set(DTokenConvert tokenConvert) => this.tokenConvert = tokenConvert;

    public void Show(eItemID item, int count, bool isDisabled)
    {
        icon.ShowItem(item);
        lblCount.SetText("x" + Util.FormatCash(count));
        // Chooses between two plates that fill the same cell; a token shown as disabled still
        // takes taps if it has a recipe.
        goDisabled.SetActive(isDisabled);
        goReady.SetActive(!isDisabled);
        btn.IsEnabled = tokenConvert != null;
    }

    public IEnumerator<Wait> OnBgr()
    {
        if (!GameDatas.IsForgeUnlocked() || tokenConvert is not { } recipe) yield break;
        Click();
        if (!Screens.CheckInternet(showPopup: true) || Screens.Get<GUI_Inventory>()?.guiForge is not { } forge) yield break;
        int slot = forge.GetFreeSlotIdx();
        if (slot < 0)
        {
            yield return Await(forge.ShowNoSlot());
            yield break;
        }
        // The highlight is closed to the end before the dialog opens with the recipe and slot
        // found above.
        yield return Await(Screens.CloseIE<GUI_MenuHighlight>());
        Launch(GUI_ForgeStart.Open(recipe, slot));
    }

    protected override void Layout(Area area)
    {
        var cell = area.Touchable(out btn, Node.Name);
        cell.AsNode(out goDisabled).Well();
        cell.AsNode(out goReady).Plate(static (width, height) => new NamePlate(width, height, PlateColor.Green));
        cell.At(0, 8, 62, 62).Icon(out icon);
        cell.Inset(6, 1).CutBottom(26).Text(out lblCount, TextRole.SmallValue);
    }
}
