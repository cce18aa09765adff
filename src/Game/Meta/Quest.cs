using System.Text.Json.Nodes;
using Sorvik.Engine;

namespace Sorvik.Game;

/// <summary>
/// A goal that is counted across runs and menus. It stops counting when it reaches its target; then the player claims its reward.
/// <see cref="QuestSystem"/> holds all of them and feeds them events.
/// </summary>
public abstract partial class Quest(int ID, Quest.eType type, Mission.eType mission, int param, DReward reward)
{
    public enum eType { none = 0, tutorial = 1, daily = 2, limited = 3 }

    protected float currentValue;
    protected bool _isClaimed;

    public int ID { get; } = ID;
    public eType Type { get; } = type;
    public Mission.eType MissionType { get; } = mission;
    public float Param { get; } = param;
    public virtual DReward Reward { get; } = reward;
    public float CurrentValue => currentValue;

    /// <summary>Progress as a fraction, 1 or more when complete. A quest with a target of 0 is complete.</summary>
    public float Progress => Param == 0 ? 1 : currentValue / Param;

    public bool IsCompleted() => currentValue >= Param;

    public bool IsClaimed() => _isClaimed;

    /// <summary>Whether the quest counts events now.</summary>
    public virtual bool IsActive() => !_isClaimed;

    public virtual bool IsInTime() => true;

    /// <summary>Claims a completed quest whose time is over. Null if there is nothing to claim.</summary>
    internal DReward? TakeLeftover()
    {
        if (_isClaimed || currentValue == 0 || !IsCompleted()) return null;
        _isClaimed = true;
        return Reward;
    }

    public void Reset()
    {
        _isClaimed = false;
        currentValue = 0;
    }

    public void OnEvent(Mission.eType mission, float value, bool additive)
    {
        if (IsCompleted() || mission != MissionType) return;
        currentValue = additive ? currentValue + value : value;
        if (IsCompleted()) Complete();
    }

    /// <summary>Completion is a quest event too, so it can complete other quests within this call.</summary>
    private void Complete()
    {
        QuestSystem.OnQuestCompleted?.Invoke(this);
        Track(eEvent.CompleteQuest);

        if (MissionType != Mission.eType.CompleteQuest) QuestSystem.OnEvent(Mission.eType.CompleteQuest, 1, true);
        if (MissionType != Mission.eType.CompleteEveryOtherDailyQuest) QuestSystem.CheckDoneForToday();

        if (GUI_2D.Instance is not { } screens) return;
        screens.Get<GUI_MainMenu>()?.RefreshAttentions();
        screens.RefreshStartGame();
        if (screens.guiNotification is { } toasts && IsActive() && IsInTime())
        {
            Log.Info($"ADDNOTI - {GetName()} - {Type}");
            toasts.AddNotification(this);
            toasts.ShowNotifications();
        }
    }

    /// <summary>The progress record that the profile stores.</summary>
    public JsonObject ToHastable() => new()
    {
        ["id"] = ID.ToString(),
        ["ic"] = _isClaimed ? "True" : "False",
        ["c"] = StoredText.Of(currentValue),
    };

    /// <summary>Restores the progress from a stored record, if the record is this quest's.</summary>
    public void FromHashtable(JsonObject ht)
    {
        if (StoredText.Int(ht["id"]?.ToString()) != ID) return;
        if (StoredText.Float(ht["c"]?.ToString()) is not { } value)
        {
            Log.Warn($"The progress of quest {ID} can't be read: '{ht["c"]}'");
            return;
        }
        currentValue = value;
        _isClaimed = bool.TryParse(ht["ic"]?.ToString(), out bool claimed) && claimed;
    }

    /// <summary>Developer tool.</summary>
    public void DEBUG_COMPLETE() => currentValue = Param;

    private void Track(eEvent happened) => PluginManager.analytics?.TrackEvent(happened, new Dictionary<string, object>
    {
        ["Quest"] = MissionType.ToString(),
        ["QuestType"] = Type.ToString(),
        ["TierID"] = ((int)User.LastSelectedTier).ToString(),
        ["LevelID"] = User.LastSelectedLevelId.ToString(),
    }, false);
}
