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

    /// <summary>The price in four cells of a table: cash, then the three grades of a token family. Cash counts only if wanted.</summary>
    public static ItemRequirement Read(BalanceRow row, int cell, bool withCash, eItemID bronze)
    {
        var price = new ItemRequirement();
        price.Set(eItemID.coin, withCash ? row.Int(cell) : 0);
        for (int grade = 0; grade < 3; grade++) price.Set(bronze + grade, row.Int(cell + 1 + grade));
        return price;
    }

    /// <summary>Replaces the amount of a kind; one that nobody can hold has no price either.</summary>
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

    /// <summary>Takes the amounts of a bag. A price knows only kinds: of two vehicles, say, the last one counts.</summary>
    public void Convert(DReward? reward)
    {
        if (reward == null) return;
        foreach (var (item, amount) in reward.Items) Set(item.ItemID, amount);
    }

    /// <summary>How far the player is, from 0 to 1: the mean over everything that the price asks for.</summary>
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

    /// <summary>Charges the player without asking whether he can pay; the reason goes into the back office's books.</summary>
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

    /// <summary>Tells the player one thing that he lacks, and where to get it.</summary>
    public IEnumerator<Wait> ShowWarining()
    {
        if (FirstMissing() is var (kind, amount) && GUI_2D.Instance is { } screens)
            yield return Wait.For(GUI_NotEnoughPopup.Open(kind, amount));
    }

    /// <summary>What the player lacks, and how much of it. Items come before cash, and cash before gold: these two lead the list.</summary>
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
