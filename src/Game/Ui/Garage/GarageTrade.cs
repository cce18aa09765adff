using Sorvik.Engine;

namespace Sorvik.Game;

/// <summary>The steps that every purchase in garage and armory shares: paying, starting the timer that delivers, and reporting.</summary>
internal static class GarageTrade
{
    /// <summary>For a button whose coroutine chooses the sound itself: a purchase, or a click when the player can't pay.</summary>
    public static void TappedSilently(this Button button, Func<IEnumerator<Wait>> steps)
    {
        button.Sound = null;
        button.Tapped(steps);
    }

    /// <summary>The same for what spends something: see <see cref="Button.Commits"/>.</summary>
    public static void CommitsSilently(this Button button, Func<IEnumerator<Wait>> steps)
    {
        button.Sound = null;
        button.Commits(steps);
    }

    /// <summary>The same for a buy button, which always spends something.</summary>
    public static void TappedSilently(this GUI_BuyButton button, Func<IEnumerator<Wait>> steps) => button.btn.CommitsSilently(steps);

    /// <summary>Pays once and grants in the same frame, or tells the player what is missing.</summary>
    /// <param name="button">Its effect plays before the payment; <paramref name="isOnSale"/> is asked again after it.</param>
    public static IEnumerator<Wait> Buy(
        ItemRequirement price, string reason, Action grant, GUI_BuyButton? button = null, Func<bool>? isOnSale = null) =>
        price.IsProgressCompleted()
            ? new Purchase(price, reason) { Grant = grant, Button = button, IsOnSale = isOnSale ?? (static () => true) }.Make()
            : Refuse(price);

    public static IEnumerator<Wait> Refuse(ItemRequirement price)
    {
        Click();
        yield return Wait.For(price.ShowWarining());
    }

    public static void StartTimer(eTimerType type, int id, float seconds, int id2 = 0, int extraParam = 0) =>
        User.AddTimer(new TimerSaveData(type, id, id2, seconds, Clock.Now.AddSeconds(seconds).Ticks, true, extraParam), needSound: true);

    /// <summary>Sends an analytics event, together with the chapter and stage that the player chose last.</summary>
    public static void Report(eEvent what, params ReadOnlySpan<(string Name, object Value)> values)
    {
        Dictionary<string, object> all =
            new() { ["Tier"] = $"{(int)User.LastSelectedTier}", ["UserLevel"] = $"{User.LastSelectedLevelId}" };
        foreach (var (name, value) in values) all[name] = value;
        PluginManager.analytics?.TrackEvent(what, all, false);
    }
}
