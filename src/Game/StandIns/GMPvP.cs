/*
 * Adds a duel's mission, null until assigned, and a start point to GameMode.
 */
namespace Sorvik.Game;

public class GMPvP : GameMode
{
    public Mission_PVP? mission;
    public float startPoint;
}
