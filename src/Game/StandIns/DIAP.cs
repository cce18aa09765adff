/*
 * Carries a reward that starts as a default DReward, not as null.
 */
namespace Sorvik.Game;

public class DIAP
{
    public DReward Reward { get; set; } = new();
}
