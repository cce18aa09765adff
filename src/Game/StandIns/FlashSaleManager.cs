/*
 * Stands for a flash sale that has no running timer: there is no save data and completing the
 * timer does nothing.
 */
using Sorvik.Engine;

namespace Sorvik.Game;

public sealed class FlashSaleManager
{
    public static readonly FlashSaleManager Instance = new();

    public DBundleTimeLimited? CurrentFlashSaleBundle;

    public IEnumerator<Wait> TimerCompleted(bool delayed)
    {
        yield break;
    }

    public TimerSaveData? TimerSaveData => null;

    /// <summary>
    /// The negative value is fixed, so it can't be taken for time left.
    /// </summary>
    public double GetRechargeCountdown() => -1;
    public void CompleteTimer() { }

    /// <summary>
    /// Ends on its first advance, so a caller waiting for the offer goes straight on.
    /// </summary>
    public IEnumerator<Wait> ShowCurrentOffer()
    {
        yield break;
    }
}
