using System.Text.Json.Nodes;
using Sorvik.Engine;

namespace Sorvik.Game;

/// <summary>
/// The bounty hunter's shop: six offers, one per slot, drawn by weight from the table. They stay until the shop asks for new ones, even
/// after a restart.
/// </summary>
public static class BountySystem
{
    public const int BOUNTY_COUNT = 6;

    private const string OffersSetting = "vq_abou";
    private const int CellCount = 9;

    private static readonly List<DBounty> bounties = [];
    /// <summary>The current offers by slot; null where the table has no row for a slot.</summary>
    private static readonly List<DBounty?> actualBounties = [];

    /// <summary>Resets the state to that at program start: no offers until a table is loaded.</summary>
    public static void Setup()
    {
        bounties.Clear();
        actualBounties.Clear();
    }

    /// <summary>Cells: id, slot, weight, price in skulls of either kind, reward item, its special id, amount, available.</summary>
    public static bool LoadBountyBalances()
    {
        bounties.Clear();
        foreach (var row in new BalanceTable("bbData", GameDatas.bountyBalanceString).Rows())
        {
            if (!row.HasCells(CellCount)) return false;
            var price = new DReward();
            if (row.Int(3) > 0) price.AddItem(new DItem(eItemID.bounty_skull_1, 0), row.Int(3));
            else if (row.Int(4) > 0) price.AddItem(new DItem(eItemID.bounty_skull_2, 0), row.Int(4));
            var reward = new DReward();
            reward.AddItem(new DItem((eItemID)row.Int(5), row.Int(6)), row.Int(7));
            bounties.Add(new DBounty(row.Int(0), row.Int(1), row.Int(2), price, reward, row.Int(8) == 1));
        }
        LoadActualBounties();
        return true;
    }

    public static void LoadActualBounties()
    {
        if (JsonFields.Parse(Settings.GetText(OffersSetting)) is not JsonArray stored)
        {
            RandomizeNewActualBounties();
            return;
        }
        actualBounties.Clear();
        for (int i = 0; i < BOUNTY_COUNT; i++)
        {
            int id = i < stored.Count ? StoredText.Int(stored[i]?.ToString()) ?? 0 : 0;
            actualBounties.Add(GetBounty(id) ?? RandomizeNewBounty(i + 1));
        }
    }

    public static void RandomizeNewActualBounties()
    {
        actualBounties.Clear();
        for (int slot = 1; slot <= BOUNTY_COUNT; slot++) actualBounties.Add(RandomizeNewBounty(slot));
        SaveActualBounties();
    }

    public static DBounty? RandomizeNewBounty(int index)
    {
        var rows = bounties.FindAll(bounty => bounty.DisplayOrder == index);
        int sum = rows.Sum(bounty => bounty.Weight);
        int drawn = Rng.Game.Range(0, sum);
        int reached = 0;
        var selected = rows.Find(bounty => drawn < (reached += bounty.Weight));
        if (selected != null) Debug.Log($"Weight max: {sum} r: {drawn} selected Bounty: {selected.Name}");
        return selected;
    }

    public static void SaveActualBounties()
    {
        if (actualBounties.Count == 0)
        {
            RandomizeNewActualBounties();
            return;
        }
        // An empty slot is stored as 0, which no row has as id, so the next start draws an offer for it.
        var ids = actualBounties.Select(bounty => (JsonNode)(bounty?.ID ?? 0).ToString());
        Settings.Set(OffersSetting, new JsonArray([.. ids]).ToJsonString());
    }

    public static DBounty? GetBounty(int id) => bounties.Find(bounty => bounty.ID == id);

    /// <summary>The current offer of a slot, 1 to 6.</summary>
    public static DBounty? GetBountyByIndex(int index)
    {
        if (actualBounties.Count < BOUNTY_COUNT) RandomizeNewActualBounties();
        return actualBounties[index - 1];
    }

    /// <summary>The current offers that the player can pay and that give one of these items.</summary>
    public static List<DBounty> GetBountiesByReward(List<eItemID> itemIDs) =>
    [
        .. actualBounties.OfType<DBounty>().Where(bounty => bounty.IsAvailable() && User.HasEnoughResources(bounty.Price)
            && bounty.Reward.Items.Keys.Any(item => itemIDs.Contains(item.ItemID))),
    ];

    public static bool HasFirstBounty() => GetBountyByIndex(1) is { } first && User.HasEnoughResources(first.Price);

    /// <summary>Whether the player could pay any offer that the shop may ever show.</summary>
    public static bool HasAvailableBounty() => bounties.Exists(bounty => User.HasEnoughResources(bounty.Price));
}
