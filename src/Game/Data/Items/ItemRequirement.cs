using Sorvik.Engine;

namespace Sorvik.Game;

/// <summary>
/// A price: one amount for each kind that the player can hold. Catalogue entries share theirs, so changing one changes the price for
/// everybody. To sell something, test <see cref="IsProgressCompleted"/>, show the warning when it fails, else pay.
/// </summary>
public sealed class ItemRequirement
{
    /// <summary>In the order of <see cref="RewardTypes.All"/>; 0 where nothing is asked.</summary>
    public readonly int[] intParams = new int[RewardTypes.All.Length];

    public static ItemRequirement Init(int coins, int gold)
    {
        var price = new ItemRequirement();
        price.Set(eItemID.coin, coins);
        price.Set(eItemID.gold, gold);
        return price;
    }

    /// <summary>
    /// Reads a price from four cells: cash (ignored unless <paramref name="withCash"/>), then a token family's three grades.
    /// </summary>
    public static ItemRequirement Read(BalanceRow row, int cell, bool withCash, eItemID bronze)
    {
        var price = new ItemRequirement();
        price.Set(eItemID.coin, withCash ? row.Int(cell) : 0);
        for (int grade = 0; grade < 3; grade++) price.Set(bronze + grade, row.Int(cell + 1 + grade));
        return price;
    }

    /// <summary>Sets the amount of a kind. A kind outside <see cref="RewardTypes.All"/> is ignored.</summary>
    public void Set(eItemID kind, int count)
    {
        int slot = RewardTypes.IndexOf(kind);
        if (slot >= 0) intParams[slot] = count;
    }

    public int Get(eItemID kind)
    {
        int slot = RewardTypes.IndexOf(kind);
        return slot < 0 ? 0 : intParams[slot];
    }

    /// <summary>The amount of the kind at that place of <see cref="RewardTypes.All"/>.</summary>
    public int GetByIndex(int index) => intParams[index];

    /// <summary>Copies the amounts of a bag. Special ids are ignored: of two entries of one kind, the last wins.</summary>
    public void Convert(DReward? reward)
    {
        if (reward == null) return;
        foreach (var (item, amount) in reward.Items) Set(item.ItemID, amount);
    }

    /// <summary>How much of the price the player holds, from 0 to 1, averaged over the required kinds.</summary>
    public float GetProgress()
    {
        float sum = 0;
        int asked = 0;
        for (int slot = 0; slot < intParams.Length; slot++)
        {
            if (intParams[slot] < 1) continue;
            sum += Math.Clamp(Owned(slot) / (float)intParams[slot], 0, 1);
            asked++;
        }
        return asked == 0 ? 0 : sum / asked;
    }

    public bool IsProgressCompleted() => FirstMissing() == null;

    /// <summary>Charges the player without checking the amounts. The reason is recorded with the back office's transaction.</summary>
    public void PayRequirement(string reason)
    {
        for (int slot = 0; slot < intParams.Length; slot++)
        {
            if (intParams[slot] == 0) continue;
            User.Params[RewardTypes.All[slot]] -= intParams[slot];
            if (intParams[slot] > 0) AdminTool.Instance.AddTransactionToBulk(RewardTypes.All[slot], intParams[slot], reason);
        }
        User.OnParamChanged();
    }

    /// <summary>Opens the not-enough popup for the first missing item, if any.</summary>
    public IEnumerator<Wait> ShowWarining()
    {
        if (FirstMissing() is var (kind, amount) && GUI_2D.Instance is { } screens)
            yield return Wait.For(GUI_NotEnoughPopup.Open(kind, amount));
    }

    /// <summary>The first missing kind and its shortfall, or null. Items are checked first, then cash and gold (slots 0 and 1).</summary>
    internal (eItemID Kind, int Amount)? FirstMissing()
    {
        for (int i = 0; i < intParams.Length; i++)
        {
            int slot = (i + 2) % intParams.Length;
            if (intParams[slot] > 0 && intParams[slot] > Owned(slot)) return (RewardTypes.All[slot], intParams[slot] - Owned(slot));
        }
        return null;
    }

    private static int Owned(int slot) => User.Params[RewardTypes.All[slot]];
}
