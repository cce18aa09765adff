/*
 * Keeps no achievements: loading and value changes are ignored, the completed count is 0 and Save
 * returns an empty array.
 */
using System.Text.Json.Nodes;

namespace Sorvik.Game;

public static class AchievementSystem
{
    public static void Load(JsonArray? list) { }
    public static JsonArray Save() => [];
    public static int GetCompletedAchievements(bool onlyNotClaimed) => 0;
    public static void IncreaseValue(eAchievement ach, float value) { }
    public static void SetMaxValue(eAchievement ach, float value) { }
}
