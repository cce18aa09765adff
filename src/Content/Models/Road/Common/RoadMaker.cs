using Sorvik.Engine;
using Sorvik.Game;
using static Sorvik.Game.Road;

namespace Sorvik.Content;

/// <summary>Builds the variants of every road.</summary>
public static class RoadMaker
{
    public static RoadModel Make(eID id, int variant, int style = 0) => Light(Lay(id, variant, style));

    /// <summary>Bakes the light of a finished stretch, and makes its meshes.</summary>
    internal static RoadModel Light(Stretch stretch)
    {
        var next = new Stretch(stretch.Ground.End, stretch.Ground.End, 0, stretch.Style);
        Joint(next, stretch.Ground.End);
        if (stretch.Ground.End == Land.Tunnel) Tunnel.Fill(next, 0, 25);
        var light = new LightBake(stretch.Scenery, next.Scenery, stretch.Ground, stretch.Lamps);
        light.LightScenery();
        var map = light.DrawMap();
        return new RoadModel
        {
            Scenery = RoadMesher.Scenery(stretch.Scenery, stretch.Ground),
            Ground = RoadMesher.Floor(stretch, light),
            Marks = RoadMesher.Marked(stretch.Marks),
            Light = RoadMesher.Light(light, map),
            Spots = [.. stretch.Scenery.Spots.OrderByDescending(static spot => spot.Place.Z)],
            Map = new Picture(LightBake.MapWidth, LightBake.MapHeight, map),
        };
    }

    /// <summary>Builds a stretch without baking its light.</summary>
    public static Stretch Lay(eID id, int variant, int style = 0)
    {
        var plan = RoadPlan.Looks[id];
        bool isPlace = plan.HasPlaces && style >= RoadStyles.FirstPlace;
        // The seed decides about a gantry and a falling mast, which must not stand in front of a place.
        var stretch = new Stretch(plan.Start, plan.End, (int)id * 16 + variant + style * 1024 + (isPlace ? 2 : 0), style);
        // The landmark comes first, so that nothing takes its place. Each road of a landscape gets a different one.
        if (isPlace) Places.Add(stretch, style - RoadStyles.FirstPlace);
        else if (plan.Start == plan.End && id != eID.urban_alley_in && id != eID.urban_alley_loop)
            AddLandmark(stretch, plan.Start, variant + (int)id * 3 + style * 5);
        if (id == eID.desert1) DesertDistricts.Add(stretch);
        if (plan.HasGate) Quarantine.Wall(stretch);
        if (plan.Start == plan.End) Fill(stretch, plan.Start, 0, Ground.Length, id);
        else
        {
            Fill(stretch, plan.Start, 0, plan.ChangeAt, id);
            Fill(stretch, plan.End, plan.ChangeAt, Ground.Length, id);
            if (plan.End == Land.Tunnel) Portal.Entrance(stretch, plan.ChangeAt, plan.Start);
            if (plan.Start == Land.Tunnel) Portal.Exit(stretch, plan.ChangeAt);
        }
        if (id != eID.urban_alley_loop) RoadMarks.Lines(stretch, 0, id == eID.urban_alley_in ? Alley.Mouth : Ground.Length);
        RoadMarks.Wear(stretch, 0, Ground.Length);
        return stretch;
    }

    private static void AddLandmark(Stretch stretch, Land land, int number)
    {
        switch (land)
        {
            case Land.Desert: DesertLandmarks.Add(stretch, number); break;
            case Land.City: CityLandmarks.Add(stretch, number); break;
            case Land.Forest: ForestLandmarks.Add(stretch, number); break;
        }
    }

    internal static void Fill(Stretch stretch, Land land, float from, float to, eID id)
    {
        // An alley's houses stand where the street's would be.
        if (from == 0 && id != eID.urban_alley_loop) Joint(stretch, land);
        switch (land)
        {
            case Land.Desert: Desert.Fill(stretch, from, to); break;
            case Land.City: City.Fill(stretch, from, to, id); break;
            case Land.Forest: Forest.Fill(stretch, from, to, id); break;
            case Land.Tunnel: Tunnel.Fill(stretch, from, to); break;
        }
    }

    /// <summary>Builds the scenery near the start of a stretch, which is identical for all stretches of a landscape.</summary>
    private static void Joint(Stretch stretch, Land land)
    {
        switch (land)
        {
            case Land.Desert: Desert.Joint(stretch); break;
            case Land.City: City.Joint(stretch); break;
            case Land.Forest: Forest.Joint(stretch); break;
        }
    }
}
