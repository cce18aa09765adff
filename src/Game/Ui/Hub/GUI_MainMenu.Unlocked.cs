using System.Text.Json;
using System.Text.Json.Nodes;
using Sorvik.Engine;

namespace Sorvik.Game;

// New content that the player has not visited yet, and how the tiles point to it.
public sealed partial class GUI_MainMenu
{
    private const string JustUnlockedSetting = "vq_juf";

    /// <summary>Filled by <see cref="GUI_Unlock_New_Content"/>. It lives only as long as the program runs.</summary>
    public static DReward justUnlockedItem = new();

    /// <summary>
    /// The entries that a hub has announced already. They only shine from then on, and leave the player's choice of stage alone.
    /// </summary>
    private static readonly HashSet<DItem> announced = [];

    /// <summary>True while the tiles are animated; they accept no taps then.</summary>
    public bool isRefreshingButtonAnimations;

    public static void AddJustUnlockedItem(DItem item, int amount) => justUnlockedItem.AddItem(item, amount);

    public static DItem? GetJustUnlockedItem(eItemID itemId) => justUnlockedItem.GetItem(itemId).Item;

    public static void RemoveJustUnlockedItem(eItemID itemId)
    {
        foreach (var item in justUnlockedItem.Items.Keys.Where(item => item.ItemID == itemId)) justUnlockedItem.SetItemAmount(item, 0);
    }

    /// <summary>The stored form has room for one entry, so it keeps the last.</summary>
    public static void SaveJustUnlockedItems()
    {
        var stored = new JsonObject();
        foreach (var (item, amount) in justUnlockedItem.Items)
            (stored["item"], stored["a"]) = (new JsonObject { ["id"] = (int)item.ItemID, ["sp"] = item.SpecialID }, amount);
        Settings.Set(JustUnlockedSetting, stored.ToJsonString());
    }

    public static void LoadJustUnlockedItems()
    {
        justUnlockedItem.Clear();
        if (Settings.GetText(JustUnlockedSetting) is not { Length: > 0 } text) return;
        try
        {
            if (JsonNode.Parse(text) is JsonObject stored && stored["item"] is JsonObject item)
                AddJustUnlockedItem(new DItem((eItemID)(item.Int("id") ?? 0), item.Int("sp") ?? 0), stored.Int("a") ?? 0);
        }
        catch (JsonException error)
        {
            Log.Warn($"The setting {JustUnlockedSetting} can't be read: {error.Message}");
        }
    }

    /// <summary>Plays the unlock of each new mode in turn. While nothing is new, the store's tile draws the eye.</summary>
    public IEnumerator<Wait> RefreshButtonAnimations()
    {
        if (isRefreshingButtonAnimations) yield break;
        isRefreshingButtonAnimations = true;
        try
        {
            StopNewConentAnimations();
            bool playingNewContent = false;
            // A copy: the list may change while an animation is waited for.
            foreach (var (item, amount) in justUnlockedItem.Items.ToList())
            {
                if (!IsAlive) yield break;
                bool isFirstTime = announced.Add(item);
                var (tile, isWhollyNew) = TileFor(item.ItemID, amount, isFirstTime);
                if (tile == null) continue;
                playingNewContent |= !isWhollyNew || item.ItemID == eItemID.bountySystem;
                if (isWhollyNew && isFirstTime) yield return Await(tile.PlayJustUnlockedAnimation());
                else tile.PlayNewContentAvailable(true);
            }
            if (IsAlive) btnStore.PlayNewContentAvailable(!playingNewContent);
        }
        finally
        {
            isRefreshingButtonAnimations = false;
        }
    }

    /// <summary>The tile that announces an entry, or null, and whether with the unlock animation.</summary>
    private (GUI_MainMenu_Button? Tile, bool IsWhollyNew) TileFor(eItemID kind, int stage, bool isFirstTime) => kind switch
    {
        eItemID.tier => (btnStory, true),
        eItemID.forge => (btnItems, false),
        eItemID.bountySystem => (btnBounty, true),
        eItemID.gameMode_pvp => (btnArena, true),
        eItemID.gameMode_endurance => TileOfStage(btnTournament, GameMode.eLevelMode.endurance, eTier.gm_endurance, stage, isFirstTime),
        eItemID.gameMode_challenge => TileOfStage(btnChallenge, GameMode.eLevelMode.challenge, eTier.gm_challenge, stage, isFirstTime),
        eItemID.gameMode_turret => TileOfStage(btnTurret, GameMode.eLevelMode.turret, eTier.gm_turret, stage, isFirstTime),
        eItemID.gameMode_explore => TileOfStage(btnExplore, GameMode.eLevelMode.explore, eTier.gm_explore, stage, isFirstTime),
        _ => (null, false),
    };

    /// <param name="isFirstTime">Makes the new stage the one that the mode's list opens at.</param>
    private static (GUI_MainMenu_Button?, bool) TileOfStage(
        GUI_MainMenu_Button tile, GameMode.eLevelMode mode, eTier tier, int stage, bool isFirstTime)
    {
        if (isFirstTime) User.ActualMissionLevel[tier] = stage;
        if (MissionSystem.GetFirstUnlockedGameMode(mode)?.levelID == stage) return (tile, true);
        // During an expedition no other place can be chosen.
        return (tier == eTier.gm_explore && User.GetTimerSaveData(eTimerType.explore) != null ? null : tile, false);
    }

    private void StopNewConentAnimations()
    {
        foreach (var tile in new[] { btnChallenge, btnExplore, btnItems, btnStory, btnTournament, btnTurret, btnBounty, btnArena })
            tile.PlayNewContentAvailable(false);
    }
}
