using System.Numerics;
using Sorvik.Engine;

namespace Sorvik.Game;

// The two shots that end a run: the wreck from the side of the road, and the car that has run dry from close by.
public sealed partial class CameraLogic
{
    /// <summary>The closest that these shots come to the edge of the road. Behind it stand walls, trees and rails.</summary>
    private const float EdgeMargin = 0.5f;

    private const float WreckAside = 10, WreckHeight = 1.5f, SideChangesPerSecond = 1.2f;

    /// <summary>The side of the road on which the camera stands: -1 is left. For a wreck it is chosen once, and then kept.</summary>
    private float side;

    /// <summary>Where the camera ends up beside a car without fuel, from its left, and the Euler angles there.</summary>
    private static readonly (Vector3 Place, Vector3 Angles)[] closeUps =
        [(new(-2.2f, 0.2f, -9.3f), new(-15, 11, -12)), (new(-4, 0.67f, -3.4f), new(-6, 49, 0))];

    /// <summary>The lower edge of the car's tail, from its middle.</summary>
    private static readonly Vector3 tail = new(0, 0, -2.4f);

    /// <summary>By how many degrees the car's tail was below the middle of the picture when the fuel ran out.</summary>
    private float sunk;

    public void OnGameOverDie_NoArmor()
    {
        type = eType.follow_gameover_armor;
        reviveCamOffset = vhcCamOffset;
        side = vehicle?.Node.Position.X < 0 ? 1 : -1;
    }

    public void OnGameOverDie_NoFuel()
    {
        type = eType.follow_gameover_fuel;
        (camChangeTime, camChangeSpeed) = (Now, 0.3f);
        reviveCamOffset = vhcCamOffset;
        randomFuelCamera = Rng.Effects.Range(0, 2);
        side = HasRoomAside(-1) ? -1 : 1;
        sunk = Below(tPos + tail - tr.Position, angles.X);
    }

    /// <summary>A position on the side of the road opposite the wreck.</summary>
    private Vector3 BesideTheWreck()
    {
        var wreck = vehicle!.Node.Position;
        float x = side * MathF.Max(WreckAside, MathF.Abs(wreck.X));
        var from = new Vector3(x, wreck.Y + 2, wreck.Z);
        PhysicsWorld.Current.Raycast(from, -Vector3.UnitY, float.PositiveInfinity, 1 << GameLayers.Road, out var ground);
        return new Vector3(OnTheRoad(Math.Clamp(x, -5, 5)), ground.Point.Y + WreckHeight, wreck.Z - 6);
    }

    /// <summary>Where the camera goes once the fuel is gone. The car still steers, so the roomier side may change.</summary>
    private Vector3 BesideTheCar(float time)
    {
        float wanted = side < 0 ? -1 : 1;
        if (!HasRoomAside(wanted) && HasRoomAside(-wanted)) wanted = -wanted;
        side += Math.Clamp(wanted - side, -SideChangesPerSecond * time, SideChangesPerSecond * time);
        var place = closeUps[randomFuelCamera].Place;
        return new Vector3(OnTheRoad(tPos.X - side * place.X), place.Y, tPos.Z + place.Z);
    }

    /// <summary>
    /// Keeps the car's tail at a height in the picture that changes steadily until the close-up. With the turn alone, the lower half of the
    /// car would be cut off on the way.
    /// </summary>
    private void KeepCarInPicture(float share)
    {
        var (place, end) = closeUps[randomFuelCamera];
        float sinksTo = Below(tail - place with { Y = place.Y - tPos.Y }, end.X);
        angles.X += Below(tPos + tail - tr.Position, angles.X) - float.Lerp(sunk, sinksTo, share);
    }

    /// <summary>By how many degrees something in that direction is below the middle of a picture with that pitch.</summary>
    private static float Below(Vector3 way, float pitch) => Angles.Between(pitch, Angles.FromRotation(Angles.Look(way)).X);

    private Vector3 CloseUpAngles => closeUps[randomFuelCamera].Angles * new Vector3(1, -side, -side);

    private bool HasRoomAside(float side)
    {
        float x = tPos.X - side * closeUps[randomFuelCamera].Place.X;
        return OnTheRoad(x) == x;
    }

    private float OnTheRoad(float x) => vehicle?.vehiclePhysics is { } driven
        ? Math.Clamp(x, driven.roadLeft + EdgeMargin, driven.roadRight - EdgeMargin)
        : x;

    // ---- things between the camera and the car ----

    /// <summary>
    /// The scale at which to draw a thing on the road, from 0 to 1. In the shots that end a run, whatever comes between the camera and the
    /// car shrinks away: a thrown bus would fill the picture.
    /// </summary>
    /// <param name="low">The thing's box in its own space, from this corner to <paramref name="high"/>.</param>
    public float VisibleScale(Node thing, Vector3 low, Vector3 high)
    {
        const float AtLens = 0.5f, AtCar = 1.2f, Fades = 1.6f, Car = 2.5f;
        const int Steps = 6;
        bool isEnding = type is eType.follow_gameover_armor or eType.follow_gameover_fuel;
        // A turret's view is not about its vehicle.
        if (!isEnding || IsMounted || mainCamera.OrNull() is not { } camera) return 1;
        var from = camera.Node.Position;
        var way = tPos + Vector3.UnitY - from;
        float length = way.Length(), share = 1;
        way *= MathF.Max(length - Car, 0) / length;
        for (int i = 0; i <= Steps; i++)
        {
            float at = i / (float)Steps;
            var point = thing.ToLocal(from + way * at);
            float away = Vector3.Distance(point, Vector3.Clamp(point, low, high)), gone = float.Lerp(AtLens, AtCar, at);
            share = MathF.Min(share, Util.SmoothStep(away, gone, gone + Fades));
        }
        return share;
    }
}
