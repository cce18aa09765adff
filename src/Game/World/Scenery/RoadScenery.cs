using System.Numerics;
using Sorvik.Engine;

namespace Sorvik.Game;

/// <summary>
/// Draws a stretch of road with all that stands beside it: only the slices that lie ahead, and small things only near by.
/// </summary>
public sealed class RoadScenery : Drawable
{
    /// <summary>Beyond this distance small objects are thinner than a pixel.</summary>
    private const float DetailDistance = 110;

    private const float SliceLength = RoadItem.StretchLength / RoadModel.Slices;

    /// <summary>All variants of this stretch; copies of a road share them.</summary>
    public RoadModels? Variants { get; set; }

    /// <summary>The variant that is drawn now.</summary>
    public RoadModel? Model { get; set; }

    public Season Season { get; set; }

    /// <summary>The prop that falls as the vehicle passes. Each variant places or hides it.</summary>
    public Node? Falling { get; set; }

    /// <summary>Shows the next variant, so that a stretch looks different each time it is placed.</summary>
    public void ShowNext(int style)
    {
        Model = Variants?.Next(style) ?? Model;
        if (Falling == null) return;
        Falling.LocalPosition = RoadPool.HIDE_POS;
        foreach (var spot in Model?.Spots ?? [])
            if (spot.What == RoadSpot.Kind.Fall) (Falling.LocalPosition, Falling.LocalEuler) = (spot.Place, new Vector3(0, spot.Size, 0));
    }

    /// <summary>How many levels of detail are drawn besides the base.</summary>
    public int DetailLevels { get; set; }

    public override Vector3 Center => Node.Position + new Vector3(0, 10, RoadItem.StretchLength / 2);
    public override float Radius => 220;
    public override bool IsMirrored => true;

    protected override void Draw(DrawList list)
    {
        if (Model is not { } model) return;
        var place = Node.Matrix;
        float z = list.Camera.Node.Position.Z - Node.Position.Z;
        // Cameras that look ahead skip the slices behind them.
        bool looksAhead = !list.Camera.ShowsBehind;
        int first = looksAhead ? SliceAt(z - 1) : 0, last = looksAhead ? SliceAt(z + list.Camera.Far) : RoadModel.Slices - 1;
        int lastNear = looksAhead ? Math.Min(last, SliceAt(z + DetailDistance)) : last;

        var scenery = RoadMaterials.SceneryIn(Season);
        list.Parts(scenery, model.Scenery, first, last - first + 1, place);
        // A wet road mirrors houses and trees. Small things would be lost in its blur.
        if (list.IsMirror) return;
        if (lastNear >= first && z + DetailDistance > 0)
            for (int level = 1; level <= DetailLevels; level++)
                list.Parts(scenery, model.Scenery, level * RoadModel.Slices + first, lastNear - first + 1, place);
        list.Parts(RoadMaterials.InSeason(model.GroundMaterial, Season), model.Ground, first, last - first + 1, place);
        list.Parts(RoadMaterials.Marks, model.Marks, first, last - first + 1, place);
    }

    private static int SliceAt(float z) => Math.Clamp((int)(z / SliceLength), 0, RoadModel.Slices - 1);
}
