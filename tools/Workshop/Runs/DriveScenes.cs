/*
 * Builds scenes in which a camera flies down a streamed road by itself, in the place of a car.
 * Each entry of the table pairs a name with a list of road pieces, and becomes a build action that
 * runs only when it is invoked. Building starts the game's data, then the road generator with
 * those pieces, then a camera whose driver component moves it in each step. The driver also tells
 * the generator how far the trip has come, so the road keeps pace with the view.
 */
using System.Numerics;
using Sorvik.Content;
using Sorvik.Engine;
using Sorvik.Game;
using static Sorvik.Game.Road.eID;

namespace Sorvik.Workshop;

/// <summary>The streamed road, seen from behind a car at 80 m/s. Look for objects that pop up, for seams and for flicker.</summary>
internal static class DriveScenes
{
    private const float Speed = 80;

    /// <summary>
    /// The order within a list matters where surroundings change, because a connecting piece has to
    /// stand between them: desert1, desertToTunnel, tunnelToForest, forest1.
    /// </summary>
    private static readonly (string Name, Road.eID[] Roads)[] drives =
    [
        ("desert", [desert1]),
        ("city", [urban1, urban3, urban2, urban4]),
        ("alley", [urban1, urban_alley_in, urban_alley_loop, urban_alley_loop]),
        ("forest", [forest1, forest3, forest2, forest1]),
        ("tunnel", [tunnel1]),
        ("joints", [desert1, desertToTunnel, tunnelToForest, forest1, forestToTunnel, tunnelToUrban, urban1, urbanToTunnel, tunnelToDesert,
            desertToUrban, urban2, urbanToTunnel, tunnel1, tunnelToDesert]),
        ("night", [urban1_Night, urban2_Night, urban3_Night, urban4_Night]),
        ("night-desert", [desert1_Night, desertToTunnel_Night, tunnel1_night, tunnelToDesert_Night]),
        ("night-forest", [forest1_Night, forest2_Night, forest3_Night]),
        ("fog", [urban1_Fog, urban2_Fog, urban3_Fog, urban4_Fog]),
        ("fog-forest", [forest1_Fog, forest2_Fog, forest3_Fog]),
    ];

    public static IEnumerable<(string Name, Action Build)> All =>
        drives.Select(drive => ("drive-" + drive.Name, (Action)(() => Build(drive.Roads))));

    private static void Build(Road.eID[] roads)
    {
        GameDatas.SetDefaultTexts(type => BalanceTexts.Read(type.ToString()));
        Boot.Start();
        // Carries the level that --quality has set in Quality.Index over to the user's setting.
        User.Quality = (eQuality)Quality.Index;
        User.CompletedTutorials.Add(MenuTutorial.eID.controls);
        RoadTemplates.Register();
        new Node("CGame").Add<RoadControll>();
        var generator = RunScene.AddRoad();
        generator.Init(roads, 0);
        generator.SetDistanceTaken(0);

        var camera = new Node("Camera") { Tag = "MainCamera", Position = new Vector3(0, 5.3f, 1), LocalEuler = new Vector3(15.5f, 0, 0) };
        camera.Add(new Camera
        {
            FieldOfView = 45,
            Far = Quality.Level.Far,
            PostEffects = PostEffectsScene.WhileDriving(),
        });
        camera.Add(new Driver { Generator = generator });
    }

    private sealed class Driver : Component, IStep
    {
        public required RoadGenerator Generator { get; init; }

        public void Step()
        {
            // Slow swings from lane to lane, as a player makes them.
            float z = Node.Position.Z + Speed * Clock.Delta;
            // One full swing takes 2π × 160, about 1005 m, or 12.6 seconds at 80 m/s, and X stays
            // between -3 and 3.
            Node.Position = new Vector3(3 * MathF.Sin(z / 160), 5.3f, z);
            Generator.SetDistanceTaken(z + 9);
            // The light sits 0.7 m above the road (5.3 - 4.6), 11 m ahead of the camera.
            Lighting.Current.HeadlightPosition = Node.Position + new Vector3(0, -4.6f, 11);
        }
    }
}
