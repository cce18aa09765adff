using System.Text.Json.Nodes;
using Sorvik.Engine;
using static Sorvik.Game.ProfileText;

namespace Sorvik.Game;

/// <summary>One running timer of the profile. Its end is a moment of the device's clock, so it runs on while the game is closed.</summary>
public sealed class TimerSaveData
{
    public eTimerType type;

    /// <summary>In seconds: longer than any of the game's timers. A longer one can only come from a damaged profile, and would never end.</summary>
    private const float LongestTime = 366 * 24 * 3600;

    /// <summary>The timer's subject: the id of a vehicle, weapon, recipe or expedition.</summary>
    public int id;
    public int id2;

    /// <summary>The full duration in seconds. With 0 there is no start sound and no delay before the popup.</summary>
    public float maxTime = 1;
    public long endTime;

    /// <summary>Whether an expedition succeeds. For a flash sale, true during the sale and false during the pause before it.</summary>
    public bool isSuccessful = true;
    public int extraParam;

    /// <summary>True when the toast for this due timer has been queued. Not stored, so the toast appears again after a restart.</summary>
    public bool isJustCompleted;

    /// <summary>True once the completion has begun, which guards against collecting a timer twice.</summary>
    public bool isCollected;

    /// <summary>Set by a tutorial to make finishing early free. Not stored.</summary>
    public bool isFree;
    public DateTime EndDate = DateTime.MaxValue;

    public TimerSaveData()
    {
    }

    public TimerSaveData(eTimerType type, int id, int id2, float maxTime, long endTime, bool isSuccess, int extraParam)
    {
        (this.type, this.id, this.id2, this.maxTime, this.endTime) = (type, id, id2, maxTime, endTime);
        (isSuccessful, this.extraParam, EndDate) = (isSuccess, extraParam, User.FromTicks(endTime));
    }

    public static TimerSaveData FromHashTable(JsonObject data)
    {
        float maxTime = data.Float("m") ?? 1;
        if (maxTime is < 0 or > LongestTime)
        {
            JsonFields.Refuse<JsonValue>(data["m"], "at most a year");
            maxTime = 1;
        }
        return new TimerSaveData(
            // An unreadable type must not fall back to the default, which would grant a fuel upgrade.
            data["t"] == null ? eTimerType.car_fuel : data.Member<eTimerType>("t") ?? eTimerType.none,
            data.Int("i") ?? 0, data.Int("i2") ?? 0, maxTime, data.Long("e") ?? 0, data.Flag("is", true), data.Int("ep") ?? 0);
    }

    public bool IsForge => type is eTimerType.forge or eTimerType.forge2 or eTimerType.forge3;

    /// <summary>The seconds that it runs. The bounty hunter's timer is quiet, so its <see cref="maxTime"/> is 0.</summary>
    public float Duration => type == eTimerType.bounty ? GameDatas.BOUNTY_SHOP_REFRESH_TIME : maxTime;

    /// <summary>True for a timer whose effect comes only when the player collects it; until then it stays in the list.</summary>
    public bool WaitsForCollection => IsForge || type is eTimerType.explore or eTimerType.daily_reward_box;

    public JsonObject ToHashTable() => new()
    {
        ["t"] = Of((int)type),
        ["i"] = Of(id),
        ["i2"] = Of(id2),
        ["m"] = Of(maxTime),
        ["e"] = Of(endTime),
        ["is"] = Of(isSuccessful),
        ["ep"] = Of(extraParam),
    };

    /// <summary>Seconds until its end, negative once it is due.</summary>
    public double GetRechargeCountdown() => (EndDate - Clock.Now).TotalSeconds;
}
