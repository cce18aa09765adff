using Sorvik.Engine;

namespace Sorvik.Game;

/// <summary>One running timer of the profile. Its end is a moment of the device's clock, so it runs on while the game is closed.</summary>
public sealed partial class TimerSaveData
{
    public eTimerType type;

    /// <summary>What it is about: a vehicle, a weapon, a recipe, an expedition.</summary>
    public int id;
    public int id2;

    /// <summary>The whole duration in seconds, 0 for timers that nobody waits for.</summary>
    public float maxTime = 1;
    public long endTime;

    /// <summary>How an expedition ends; whether a flash sale was delayed.</summary>
    public bool isSuccessful = true;
    public int extraParam;

    /// <summary>The player has been told that it is due and can collect it. Not stored: he is told again after a restart.</summary>
    public bool isJustCompleted;
    public DateTime EndDate = DateTime.MaxValue;

    public TimerSaveData()
    {
    }

    public TimerSaveData(eTimerType type, int id, int id2, float maxTime, long endTime, bool isSuccess, int extraParam)
    {
        (this.type, this.id, this.id2, this.maxTime, this.endTime) = (type, id, id2, maxTime, endTime);
        (isSuccessful, this.extraParam, EndDate) = (isSuccess, extraParam, User.FromTicks(endTime));
    }

    /// <summary>Seconds until its end, negative once it is due.</summary>
    public double GetRechargeCountdown() => (EndDate - Clock.Now).TotalSeconds;
}
