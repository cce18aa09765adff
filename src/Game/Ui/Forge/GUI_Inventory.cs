using Sorvik.Engine;

namespace Sorvik.Game;

/// <summary>
/// The forge: the player's tokens, and three furnaces that melt them into better ones. <see cref="GUI_2D.OnInventory"/> opens it over
/// the screens that are open.
/// </summary>
public sealed partial class GUI_Inventory : GUI_Base
{
    /// <summary>The token that the player lacks. The screen opens its recipe and resets this field.</summary>
    public static eItemID forgeType = eItemID.none;

    public bool IsOnlyCurrencyVisible;

    private static bool IsTutorial => User.ActualTutorialId == MenuTutorial.eID.forge;

    /// <summary>The coroutine ends when the screen is shown. <see cref="forgeType"/> only counts for tab 0.</summary>
    public static IEnumerator<Wait> Open(int tab) => Screens.ShowIE<GUI_Inventory>(tab);

    protected override void Wire() => OnCloseAction = OnBack;

    public override IEnumerator<Wait> Show(object?[] values)
    {
        int tab = Value(values, 0, whenAbsent: 1);
        GUI_MainMenu.RemoveJustUnlockedItem(eItemID.forge);
        RoadControll.Instance?.ResetDirection();
        if (IsTutorial && User.Params[eItemID.token_vehicle_bronze] < GameDatas.FORGE_TOKEN_BRONZE_TO_SILVER)
        {
            User.Params[eItemID.token_vehicle_bronze] = GameDatas.FORGE_TOKEN_BRONZE_TO_SILVER;
            User.OnParamChanged();
        }
        Refresh();
        yield return Wait.For(base.Show([]));

        // Taken now: the explainer's closing brings this screen back to the front, which would open the recipe too early.
        var wanted = TakeForgeType();
        using (HoldInput())
        {
            yield return Await(GUI_NewMenuTutorial.Check(GUI_NewMenuTutorial.eType.forge));
        }
        if (IsTutorial) MenuTutorial.Show(MenuTutorial.eID.forge, 4);
        else if (tab == 0) OpenRecipeFor(wanted);
    }

    public override void OnReactivate()
    {
        base.OnReactivate();
        var wanted = TakeForgeType();
        if (IsTutorial) MenuTutorial.Show(MenuTutorial.eID.forge, 6);
        else OpenRecipeFor(wanted);
    }

    private static eItemID TakeForgeType()
    {
        (var wanted, forgeType) = (forgeType, eItemID.none);
        return wanted;
    }

    private void OpenRecipeFor(eItemID wanted)
    {
        if (IsAlive && guiForge.GetForgeToken(wanted) is { } token) Launch(token.OnBgr());
    }

    public void Refresh() => guiForge.Refresh();

    public override void OnParamsChanged() => Refresh();

    public override void Step()
    {
        base.Step();
        guiForge.OnUpdate(inputEnabled);
    }

    public IEnumerator<Wait> OnBack()
    {
        if (!inputEnabled) yield break;
        inputEnabled = false;
        Click();
        if (Screens.GetGUICount() > 1) yield return Await(GUI_CrossFader.Show());
        yield return Await(Screens.CloseIE<GUI_MenuHighlight>());
        Screens.CloseImmediate<GUI_Inventory>();
        if (Screens.GetGUICount() == 0) Launch(Screens.OnMap());
        Screens.Get<GUI_WeaponSelect_Popup>()?.Refresh();
    }
}
