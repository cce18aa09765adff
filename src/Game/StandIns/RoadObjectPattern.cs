/*
 * Provides the two kinds of pattern, General and Alley, with fixed numbers.
 */
using Sorvik.Engine;

namespace Sorvik.Game;

public class RoadObjectPattern : Component
{
    public enum ePattern { General = 0, Alley = 1 }
}
