namespace Sorvik.Game;

public class Level : GameMode
{
    public static string balanceString = "";

    public Level(eTier tier, List<Road.eID> fixRoadList, TurretModeData? turretModeData, bool isNight, float startPoint, string name) => this.tier = tier;

    public static void RerfeshBalanceStrings() { }
}
