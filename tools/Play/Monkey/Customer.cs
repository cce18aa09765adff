using System.Text.RegularExpressions;
using Sorvik.Engine;
using Sorvik.Game;

namespace Sorvik.Play;

/// <summary>
/// Compares what the player reads with what he pays and gets: a price was on the screen when he pressed, and a reward that is shown has
/// been credited.
/// </summary>
internal sealed class Customer(Action<string> fault)
{
    private const int Second = 60;

    /// <summary>The most frames between a press and its payment: some buttons play their effect first.</summary>
    private const int LongestPurchase = 8 * Second;

    private readonly Dictionary<eItemID, long> gained = [], amounts = [];
    private readonly HashSet<object> seen = new(ReferenceEqualityComparer.Instance);
    private List<string> read = [];
    private int sincePress;

    /// <summary>Called before each press of a key or button.</summary>
    public void Press()
    {
        sincePress = 0;
        read = Figures();
    }

    private static List<string> Figures() =>
    [
        .. (GUI_2D.Instance?.Node.AllBelow<Label>(inactiveToo: false) ?? []).Select(static label => Plain(label.Text))
            .Where(static text => text.Any(char.IsDigit)),
    ];

    /// <summary>Called when amounts fall for something else than a shot.</summary>
    public void Pay(IEnumerable<(Holding What, long By)> paid)
    {
        if (sincePress > LongestPurchase) return;
        // What ends by itself gets cheaper by the minute, also while he presses.
        read.AddRange(Figures());
        foreach (var (what, by) in paid)
            if (what.Of is eItemID item && !IsWritten(-by))
                fault($"he paid {-by} {item}, and read only: {string.Join(" | ", read.Take(30))}");
    }

    private bool IsWritten(long price)
    {
        string[] forms = [Plain(Util.FormatCash((int)price)), Plain(Util.FormatCash((int)price, shorten: true))];
        return read.Exists(text => forms.Any(form => Regex.IsMatch(text, $@"(^|[^\d.,]){Regex.Escape(form)}($|[^\d.,])")));
    }

    /// <summary>Called after each frame.</summary>
    public void Check()
    {
        sincePress++;
        foreach (var (item, amount) in User.Params)
        {
            if (amounts.TryGetValue(item, out long before) && amount > before)
                gained[item] = gained.GetValueOrDefault(item) + amount - before;
            amounts[item] = amount;
        }
        if (GUI_2D.Instance?.GetActualGUI() is not { isShown: true } front || !seen.Add(front)) return;
        if (front is GUI_GetReward_2D { Reward: { } reward }) Expect(reward, front);
        else if (front is not GUI_Results) return;
        gained.Clear();
    }

    /// <summary>Called after a restart.</summary>
    public void Forget()
    {
        gained.Clear();
        amounts.Clear();
        seen.Clear();
    }

    /// <summary>Magazines, keys and VIP points are counted elsewhere.</summary>
    private static bool IsMoney(eItemID item) =>
        GameDatas.GetItemCategoryByItemID(item) is eItemCategory.cash or eItemCategory.gold or eItemCategory.token;

    private void Expect(DReward reward, GUI_Base screen)
    {
        foreach (var (item, amount) in reward.Items)
            if (item.SpecialID == 0 && IsMoney(item.ItemID) && gained.GetValueOrDefault(item.ItemID) < amount)
                fault($"{screen.GetType().Name} shows {amount} {item.ItemID}, and he got {gained.GetValueOrDefault(item.ItemID)}");
    }

    private static string Plain(string text) => Util.RemoveColorString(text);
}
