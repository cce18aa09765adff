using Sorvik.Engine;

namespace Sorvik.Game;

// Measures the time with and without grabbers on the stage where developers test them. The HUD shows it.
public sealed partial class Vehicle
{
    private const int GrabberTestStage = 20004;

    /// <summary>A second without grabbers counts as much as this many with one.</summary>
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
