using Sorvik.Engine;

namespace Sorvik.Game;

// On the stage where developers try out grabbers, the time with and without them is measured. The HUD shows it.
public sealed partial class Vehicle
{
    private const int GrabberTestStage = 20004;

    /// <summary>One second without grabbers outweighs this many with one.</summary>
    private const float WorthOfFreeTime = 10;

    public float timeWithGrabbers, timeWithoutGrabbers;

    public static bool MeasuresGrabbers => GameLogic.Instance?.gameMode?.levelID == GrabberTestStage;

    /// <summary>1 until a grabber holds on; 0 once grabbers have held on ten times as long as the vehicle was free.</summary>
    public float FreedomFromGrabbers
    {
        get
        {
            float free = WorthOfFreeTime * timeWithoutGrabbers;
            return timeWithGrabbers == 0 ? 1 : MathF.Max((free - timeWithGrabbers) / (free + timeWithGrabbers), 0);
        }
    }

    private void MeasureGrabbers()
    {
        if (!MeasuresGrabbers || GameLogic.Instance?.State != GameLogic.eState.inprogress) return;
        if (vehicleModel.GetLeftZombieCount() + vehicleModel.GetRightZombieCount() > 0) timeWithGrabbers += Clock.Delta;
        else timeWithoutGrabbers += Clock.Delta;
    }
}
