/*
 * Adds a balance text to GameMode; being static, it is shared by all challenge objects.
 */
namespace Sorvik.Game;

public class GMChallenge : GameMode
{
    public static string balanceString = "";
}
