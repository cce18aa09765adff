using Sorvik.Engine;
using Sorvik.Game;
using static Sorvik.Game.Road;

namespace Sorvik.Content;

/// <summary>Makes the variants of every road.</summary>
public static class RoadMaker
{
    public static RoadModel Make(eID id, int variant)
    {
        var stretch = Lay(id, variant);
        var next = new Stretch(stretch.Ground.End, stretch.Ground.End, 0);
        Joint(next);
        var light = new LightBake(stretch.Scenery, next.Scenery, stretch.Ground, stretch.Lamps);
        light.LightScenery();
        var map = light.DrawMap();
        return new RoadModel
        {
            Scenery = RoadMesher.Scenery(stretch.Scenery, stretch.Ground),
            Ground = RoadMesher.Floor(stretch, light),
            Marks = RoadMesher.Marked(stretch.Marks),
            Light = RoadMesher.Light(light, map),
            Map = new Picture(LightBake.MapWidth, LightBake.MapHeight, map),
        };
    }

    /// <summary>Everything but the light.</summary>
    public static Stretch Lay(eID id, int variant)
    {
        var stretch = new Stretch(Land.Desert, Land.Desert, (int)id * 16 + variant);
        Joint(stretch);
        Desert.Fill(stretch, 0, Ground.Length);
        RoadMarks.Lines(stretch, 0, Ground.Length);
        RoadMarks.Wear(stretch, 0, Ground.Length);
        return stretch;
    }

    private static void Joint(Stretch stretch) => Desert.Joint(stretch);
}
