using Sorvik.Engine;
using Sorvik.Game;

namespace Sorvik.Play;

/// <summary>
/// Checks all payments by comparing what the player owns from frame to frame. The game promises to pay and to mark as paid in one frame.
/// So every gain needs a payment or a <see cref="Receipt"/> in the same frame, no receipt comes twice, every payment buys something,
/// what is owned never goes, a quit changes nothing, and a crash loses less than a second.
/// </summary>
/// <param name="pay">Told of every payment.</param>
internal sealed class Ledger(Action<string> fault, Action<IEnumerable<(Holding What, long By)>> pay)
{
    private const int Second = 60;

    /// <summary>The most frames between spending keys and the start of the run.</summary>
    private const int LongestStart = 20 * Second;

    /// <summary>How many states of the last time are remembered, to find the one that a crash leads back to.</summary>
    private const int StatesKept = 60;

    private readonly HashSet<Receipt> redeemed = [];
    private Estate before = new Estate().Read(), now = new();
    private readonly List<(int At, Dictionary<string, long> Wealth)> history = [];
    private int frame, presses, pressesAtPayment = -1, payments, rewards, runs, videos, keysSpentSince = -1;
    private AdManager? ads;

    /// <summary>True when something was paid or gained in the last frame.</summary>
    public bool HasJustChanged { get; private set; }

    /// <summary>Called after each frame.</summary>
    /// <param name="pressesSoFar">Each payment needs a tap or a key of its own.</param>
    public void Check(int pressesSoFar)
    {
        presses = pressesSoFar;
        frame++;
        now.Read();
        now.Receipts.Add(new Receipt("video", CountVideos(), MustPay: false));
        var changes = now.ChangesSince(before);
        var receipts = now.Receipts.Where(receipt => !before.Receipts.Contains(receipt)).ToList();
        var ended = before.Timers.FindAll(timer => !now.Timers.Exists(other => other.Type == timer.Type && other.Id == timer.Id));
        HasJustChanged = changes.Count > 0;
        if (HasJustChanged || receipts.Count > 0) Remember(now);
        foreach (var (what, by) in changes)
            if (by < 0 && what.IsForGood) fault($"he loses {what} {by}");
        if (HasJustChanged || receipts.Count > 0 || ended.Count > 0) Balance(changes, receipts, ended);
        CheckKeys();
        (before, now) = (now, before);
    }

    /// <summary>Called after a quit, which may still pay out a run.</summary>
    public void CheckQuit()
    {
        Check(presses);
        keysSpentSince = -1;
    }

    /// <summary>Called after a restart, when the profile has been read again.</summary>
    /// <param name="wasStored">False after a quit before the login: corrections for a clock that had gone back are made anew.</param>
    public void CheckStart(bool wasStored)
    {
        now.Read();
        if (now.ChangesSince(before) is { Count: > 0 } changes) fault($"a quit changed what he owns: {Tell(changes)}");
        // An end may have come nearer, if the clock has gone back.
        if (now.Timers.Count != before.Timers.Count ||
            !before.Timers.TrueForAll(old => now.Timers.Exists(
                timer => (timer.End <= old.End || !wasStored) && timer with { End = old.End } == old)))
            fault($"a quit changed his timers from {string.Join(", ", before.Timers)} to {string.Join(", ", now.Timers)}");
        (before, now) = (now, before);
    }

    private void Remember(Estate estate)
    {
        history.Add((frame, estate.Wealth()));
        if (history.Count > StatesKept) history.RemoveAt(0);
    }

    /// <summary>Called after a restart without a quit: he has all that he had at one moment of the last second.</summary>
    public void CheckCrash()
    {
        now.Read();
        keysSpentSince = -1;
        var found = now.Wealth();
        int back = history.FindLastIndex(state => Differences(state.Wealth, found).Count == 0);
        if (back < 0 && history.Count > 0)
            fault($"a crash leads to a state that never was: {string.Join(", ", Differences(history[^1].Wealth, found))}");
        else if (back >= 0 && back < history.Count - 1 && frame - history[back + 1].At > Second)
            fault($"a crash has lost {(frame - history[back + 1].At) / Second} s: " +
                string.Join(", ", Differences(history[^1].Wealth, found)));
        // What is open again may be paid again.
        redeemed.RemoveWhere(receipt => before.Receipts.Contains(receipt) && !now.Receipts.Contains(receipt));
        history.Clear();
        Remember(now);
        (before, now) = (now, before);
    }

    private static List<string> Differences(Dictionary<string, long> old, Dictionary<string, long> now) =>
    [
        .. old.Keys.Union(now.Keys).Where(what => old.GetValueOrDefault(what) != now.GetValueOrDefault(what))
            .Select(what => $"{what} {old.GetValueOrDefault(what)} -> {now.GetValueOrDefault(what)}"),
    ];

    private void Balance(List<(Holding What, long By)> changes, List<Receipt> receipts, List<RunningTimer> ended)
    {
        foreach (var (what, _) in changes)
            if (now.Holdings.GetValueOrDefault(what) < 0) fault($"he has less than nothing of {what}");
        var gains = changes.FindAll(static change => change.By > 0);
        // Magazines also go down by firing, which is no payment.
        var paid = changes.FindAll(static change => change.By < 0 && change.What.Kind != Holding.Ammo);

        foreach (var receipt in receipts)
        {
            // Daily rewards may be paid once each day.
            if (!redeemed.Add(receipt.IsDaily ? receipt with { Number = (receipt.Number, Clock.Now.Date) } : receipt) && gains.Count > 0)
                fault($"{receipt} was paid twice: {Tell(gains)}");
            if (receipt.MustPay && gains.Count == 0) fault($"{receipt} counts as paid, but brought nothing");
        }
        foreach (var timer in ended)
            if (timer.Delivers is { } goods && !gains.Contains((goods, 1)) || timer.MustPay && gains.Count == 0)
                fault($"{timer} ended, but brought {(gains.Count == 0 ? "nothing" : Tell(gains))}");
            else if (timer.Type == eTimerType.car_part && User.GetVehicleSaveData((eVehicle)timer.Id) is var car &&
                !car.partList.Contains(car.ownedPartList[^1]))
                fault($"{car.ownedPartList[^1]} is paid for and not on the car");

        if (paid.Count > 0)
        {
            payments++;
            pay(paid);
            if (gains.Count == 0 && !now.HasServiceSince(before)) fault($"he paid and got nothing: {Tell(paid)}");
            if (presses == pressesAtPayment) fault($"he paid again without another tap: {Tell(paid)}");
            pressesAtPayment = presses;
        }
        else if (gains.Count > 0)
        {
            rewards++;
            if (now.HasPaidQuestSince(before)) return;
            // A run's missions pay skulls without a receipt.
            if (receipts.Count > 0 || ended.Count > 0 || gains.TrueForAll(static gain => gain.What == Holding.Skulls)) return;
            // Each tutorial may give one present.
            if (before.Tutorial == MenuTutorial.eID.none || !redeemed.Add(new Receipt("present", before.Tutorial)))
                fault($"he gained without a cause: {Tell(gains)}");
        }
    }

    /// <summary>Subscribes again after each restart of the game, which creates a new manager.</summary>
    private int CountVideos()
    {
        if (PluginManager.ads is { } present && present != ads) (ads = present).OnVideoFinished += () => videos++;
        return videos;
    }

    private void CheckKeys()
    {
        if (now.Keys < before.Keys)
        {
            if (keysSpentSince >= 0) fault("keys were taken twice for one run");
            keysSpentSince = 0;
        }
        if (keysSpentSince < 0) return;
        if (GameLogic.Instance is { IsPlayingIntro: true } or { State: GameLogic.eState.inprogress })
            (keysSpentSince, runs) = (-1, runs + 1);
        else if (++keysSpentSince > LongestStart)
        {
            keysSpentSince = -1;
            fault("keys were taken, and no run began");
        }
    }

    private static string Tell(List<(Holding What, long By)> changes) =>
        string.Join(", ", changes.Select(static change => $"{change.What} {change.By:+0;-0}"));

    public override string ToString() => $"{runs} runs paid with keys, {payments} payments, {rewards} rewards";
}
