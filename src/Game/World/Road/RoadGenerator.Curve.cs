using System.Numerics;
using Sorvik.Engine;

namespace Sorvik.Game;

// Bends the road: every block of 100 m shifts a little further towards the side of the current bend.
public sealed partial class RoadGenerator
{
    public enum eCurveState { straight = 0, left = 1, right = 2, up = 3, down = 4 }

    private const float CURVE_DISTANCE = 100;

    /// <summary>The least number of blocks in a bend; with each further block its end becomes more likely.</summary>
    private const int ShortestCurve = 5;
    private const float ChangeChancePerBlock = 0.1f;
    private const float Straightening = 0.8f;

    /// <summary>The bend at the start and at the end of the current block.</summary>
    internal Vector4 roadCurve1, roadCurve2;
    private float roadCurveStartedDistance;
    internal eCurveState curveState;
    internal float curveStateCount;

    public void UpdateRoadCurve()
    {
        if (distance - roadCurveStartedDistance > CURVE_DISTANCE)
        {
            roadCurve1 = roadCurve2;
            ChooseCurveState();
            roadCurve2 = User.IsCompletedTutorial(MenuTutorial.eID.controls) ? NextCurve(roadCurve2) : Vector4.Zero;
            roadCurveStartedDistance = distance;
        }
        if (IsTurretStage || roadControll == null) return;
        float share = Math.Clamp((distance - roadCurveStartedDistance) / CURVE_DISTANCE, 0, 1);
        roadControll.Direction = Vector4.Lerp(roadCurve1, roadCurve2, share);
    }

    private void ChooseCurveState()
    {
        curveStateCount++;
        if (curveStateCount <= ShortestCurve || Rng.Game.Value >= (curveStateCount - ShortestCurve) * ChangeChancePerBlock) return;
        curveState = curveState == eCurveState.straight
            ? (eCurveState)Rng.Game.Range((int)eCurveState.left, (int)eCurveState.down + 1)
            : eCurveState.straight;
        curveStateCount = 0;
    }

    private Vector4 NextCurve(Vector4 curve)
    {
        var rng = Rng.Game;
        return curveState switch
        {
            eCurveState.left => curve + new Vector4(rng.Range(-0.5f, -0.2f), 0, 0, 0),
            eCurveState.right => curve + new Vector4(rng.Range(0.2f, 0.5f), 0, 0, 0),
            eCurveState.up => curve + new Vector4(0, rng.Range(0f, 0.15f), 0, 0),
            eCurveState.down => curve + new Vector4(0, rng.Range(-0.4f, 0f), 0, 0),
            _ => curve * Straightening,
        };
    }
}
