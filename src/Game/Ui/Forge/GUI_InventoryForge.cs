using Sorvik.Engine;

namespace Sorvik.Game;

/// <summary>
/// The contents of the forge screen: every token with its count, the three slots, and the notice that all slots are busy.
/// </summary>
public sealed partial class GUI_InventoryForge : Widget
{
    private const int Grades = 3;

    /// <summary>Each family's bronze token and first recipe. Its higher grades have the next values in both enums.</summary>
    private static readonly (string Name, eItemID Bronze, DTokenConvert.eType Recipe)[] families =
    [
        ("FORGE_vehicle", eItemID.token_vehicle_bronze, DTokenConvert.eType.vehicle_bronze_to_silver),
        ("FORGE_vehicle_upgrade", eItemID.token_vehicle_upgrade_bronze, DTokenConvert.eType.vehicle_upgrade_bronze_to_silver),
        ("FORGE_vehicle_parts", eItemID.token_vehicle_parts_bronze, DTokenConvert.eType.vehicle_part_bronze_to_silver),
        ("FORGE_weapon", eItemID.token_weapon_bronze, DTokenConvert.eType.weapon_bronze_to_silver),
        ("FORGE_weapon_upgrade", eItemID.token_weapon_upgrade_bronze, DTokenConvert.eType.weapon_upgrade_bronze_to_silver),
    ];

    protected override void Wire()
    {
        goPopupNoSlot.SetActive(false);
        btnCloseNoSlot.Sound = SoundManager.eSoundClip2D.GUI_Button_Close_01;
        btnCloseNoSlot.Tapped(() => Screens.HidePopupAnim(goPopupNoSlot, goPopupNoSlotAnim, goPopupNoSlotBG));
    }

    public void Refresh()
    {
        foreach (var token in tokens)
            if (GameDatas.GetTokenConvert(token.id) is { } recipe) token.Set(recipe);
        SetTokens();
        foreach (var slot in slots) slot.Refresh();
    }

    /// <summary>Writes the counts, and marks what can't be forged: bronze never, the others while the grade below is short.</summary>
    public void SetTokens()
    {
        for (int i = 0; i < tokens.Length; i++)
        {
            int grade = i % Grades;
            var item = families[i / Grades].Bronze + grade;
            int needed = grade == 1 ? GameDatas.FORGE_TOKEN_BRONZE_TO_SILVER : GameDatas.FORGE_TOKEN_SILVER_TO_GOLD;
            tokens[i].Show(item, User.Params[item], isDisabled: grade == 0 || User.Params[item - 1] < needed);
        }
    }

    /// <summary>The token whose recipe makes that item; null when none does.</summary>
    public GUI_InventoryForgeToken? GetForgeToken(eItemID rt) =>
        Array.Find(tokens, token => token.tokenConvert?.ConvertTo.GetFirstItem().Item?.ItemID == rt);

    /// <summary>-1 when every slot is busy or locked.</summary>
    public int GetFreeSlotIdx() => Array.FindIndex(slots, static slot => slot.IsAvailable());

    public void OnUpdate(bool inputEnabled)
    {
        if (!inputEnabled) return;
        // Enter claims the first finished forge, unless the notice is open: then it closes that.
        bool isEnterTaken = goPopupNoSlot.ActiveSelf;
        foreach (var slot in slots)
        {
            slot.OnUpdate();
            slot.TakesEnter = !isEnterTaken;
            isEnterTaken |= slot.IsDone;
        }
    }

    public IEnumerator<Wait> ShowNoSlot()
    {
        bool canUnlock = User.IsForgeEnabled.Take(slots.Length).Contains(false);
        lblNoSlot.SetText(Localization.Localize(canUnlock ? "FORGE_busy" : "FORGE_busy_all"));
        return Screens.ShowPopupAnim(goPopupNoSlot, goPopupNoSlotAnim, goPopupNoSlotBG);
    }
}
