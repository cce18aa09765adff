/*
 * Adds a start point per object and one balance text shared by all turret modes.
 */
namespace Sorvik.Game;

public class GMTurret : GameMode
{
    public static string balanceString = "";

    public float startPoint;
}
