using Sorvik.Engine;

namespace Sorvik.Game;

// What is played around a duel: both cars drive in before the race, and one of them wins after it.
public sealed partial class GameLogic
{
    /// <summary>Puts the rival's car on the road. It never drives by itself.</summary>
    private void LoadP2Vehicle()
    {
    }

    private IEnumerator<Wait> StartPVPIntro()
    {
        yield break;
    }

    private IEnumerator<Wait> StartPVPOutro()
    {
        yield break;
    }
}
