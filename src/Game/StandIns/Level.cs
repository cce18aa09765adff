/*
 * Game mode that carries its tier, its fixed list of roads and its start point; startPoint can't
 * change after construction.
 */
namespace Sorvik.Game;

public class Level : GameMode
{
    public static string balanceString = "";

    public readonly float startPoint;

    public Level(eTier tier, List<Road.eID> fixRoadList, TurretModeData? turretModeData, bool isNight, float startPoint, string name)
    {
        this.tier = tier;
        this.startPoint = startPoint;
        FixRoadList = fixRoadList;
    }

    public static void RerfeshBalanceStrings() { }
}
