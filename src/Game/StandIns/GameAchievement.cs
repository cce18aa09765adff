/*
 * Carries an achievement's title, empty rather than null until set.
 */
namespace Sorvik.Game;

public class GameAchievement
{
    public string Title = "";
}
