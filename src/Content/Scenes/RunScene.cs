using System.Numerics;
using Sorvik.Engine;
using Sorvik.Game;

namespace Sorvik.Content;

/// <summary>The road. The run itself, with vehicle and HUD, is made by the application root.</summary>
internal static class RunScene
{
    public static void Build()
    {
        GameScenes.AddCommon();
        var rig = new Node("Run camera") { Position = new Vector3(0, 5.3f, 20), LocalEuler = new Vector3(18, 0, 0) };
        rig.Add<CameraLogic>();
        new Node("Camera", rig) { Tag = "MainCamera" }.Add(new Camera { FieldOfView = 45, Far = 300 });
        new Node("Start cinematic").Add<StartCinematic>();
        new Node("Road").Add<RoadGenerator>();
        new Node("Road objects").Add<RoadObjectGenerator>();
        GameScenes.AddRoot();
    }
}
