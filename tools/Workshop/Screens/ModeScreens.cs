using Sorvik.Engine;
using Sorvik.Game;

namespace Sorvik.Workshop;

/// <summary>Sets up challenges, rides and expeditions, so that their screens can be opened directly.</summary>
public static class ModeScreens
{
    public static T Entry<T>(int index = 0) where T : GameMode
    {
        RewardScreens.OpenEverything();
        return MissionSystem.MissionLevels.OfType<T>().ElementAt(index);
    }

    /// <summary>An expedition that has so many seconds left.</summary>
    public static TimerSaveData Expedition(GMExplore place, float secondsLeft, bool succeeds = true)
    {
        var timer = new TimerSaveData(
            eTimerType.explore, place.levelID, 0, place.ExploreTime, Clock.Now.AddSeconds(secondsLeft).Ticks, succeeds, 0);
        User.AddTimer(timer, false);
        return timer;
    }
}
