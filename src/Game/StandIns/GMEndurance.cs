namespace Sorvik.Game;

public class GMEndurance : GameMode
{
    public static string balanceString = "";
}
