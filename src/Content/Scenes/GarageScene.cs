using System.Numerics;
using Sorvik.Engine;
using Sorvik.Game;

namespace Sorvik.Content;

/// <summary>Where the player's vehicle stands, behind all menus.</summary>
internal static class GarageScene
{
    public static void Build()
    {
        GameScenes.AddCommon();
        var camera = new Node("Garage camera") { Position = new Vector3(0, 2, -8) };
        camera.Add<PinchZoom>();
        camera.Add<GarageCamera>();
        new Node("Camera", camera) { Tag = "MainCamera" }.Add(new Camera { FieldOfView = 45 });
        new Node("Garage").Add<GarageLogic>();
        GameScenes.AddRoot();
    }
}
