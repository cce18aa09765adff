/*
 * Adds to GameMode the endurance rewards, lists kept under an integer key, and a static balance
 * text.
 */
namespace Sorvik.Game;

public class GMEndurance : GameMode
{
    public static string balanceString = "";

    public Dictionary<int, List<DReward>> Rewards = [];
    public string Metric = "";
    public bool isRecordMarkerEnabled;
}
