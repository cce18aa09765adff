using System.Numerics;
using Sorvik.Engine;

namespace Sorvik.Game;

// Computes the camera's wanted position and the smooth way there.
public sealed partial class CameraLogic
{
    private void UpdatePosition(float time)
    {
        switch (type)
        {
            case eType.fix_gameover_fuel:
                // The goal is chosen once, fifty metres ahead.
                if (drivemore == NotChosen) drivemore = fixedPos.Z + 50;
                fixedPos = Vector3.Lerp(fixedPos, new Vector3(fixedPos.X, 1.2f, drivemore), 0.5f * time);
                posNeed = fixedPos;
                break;
            case eType.fix or eType.fix_followlook:
                posNeed = fixedPos;
                break;
            default:
                camRelativePos = vhcCamOffset;
                Follow(time);
                break;
        }
        if (type is eType.follow or eType.follow_beast) posNeed.Y = Math.Clamp(posNeed.Y, minHeight, MathF.Max(minHeight, maxHeight));
        if (type != eType.follow_gameover_fuel) posNeed.Y = MathF.Max(posNeed.Y, LowestPlace);
        MoveToPos(time);
        if (beast) pos += InBall() * (3 * time);
        if (type != eType.follow_gameover_fuel) pos.Y = MathF.Max(pos.Y, LowestPlace);
        if (type == eType.follow_gameover_armor) pos = BesideTheWreck();
        tr.Position = pos;
    }

    private void Follow(float time)
    {
        posNeed.X = 0.65f * tPos.X;
        float wide = 0.1f * (fov - 30);
        switch (type)
        {
            case eType.follow_fix:
                posNeed = fixedPos + tPos;
                return;
            case eType.follow_beast:
                posNeed.Y = tPos.Y + MathF.Max(4, 0.8f * vhcCamOffset.Y);
                posNeed.Z = tPos.Z + 1.25f * camRelativePos.Z + wide;
                return;
        }
        posNeed.Z = tPos.Z + camRelativePos.Z + wide;
        if (vehicle!.vehiclePhysics.IsGrounded)
        {
            posNeed.Y = tPos.Y + camRelativePos.Y;
            // The camera lags behind as the torque rises, and catches up at each gear change.
            posNeed.Z -= GameLogic.Instance?.vehicle?.vehicleSound?.GetTorque() ?? 0;
        }
        else
        {
            posNeed.X = 0.75f * tPos.X + 0.05f * tPos.Y * (vehicle.Node.Position.X > 0 ? -1 : 1);
            posNeed.Y = camRelativePos.Y + 0.8f * tPos.Y;
        }
        if (type != eType.follow_gameover_fuel)
        {
            fuelTime = 0;
            return;
        }
        fuelTime += 0.25f * time;
        posNeed = Slerp(posNeed, BesideTheCar(time), randomFuelCamera == 1 ? fuelTime : 1.2f * fuelTime);
    }

    /// <summary>Glides fastest along the road and slowest in height. After a fixed view the glide ramps up over two seconds.</summary>
    private void MoveToPos(float time)
    {
        float k = 0.05f * speed + 3;
        float a = 1 - MathF.Min((Now - camChangeTime) * camChangeSpeed, 1);
        timeFixedChangedToFollow += time;
        float w = Math.Clamp(0.5f * timeFixedChangedToFollow, 0, 1) * time * k;
        var way = posNeed - pos;
        pos += new Vector3(
            (2.3f - a) * w * way.X * vehicle!.vehiclePhysics.vParamsSealedModified.turnSpeed,
            (0.7f - 0.1f * a) * w * way.Y,
            (1 - 0.4f * a) * w * way.Z * 5);
    }

    private static Vector3 InBall()
    {
        Vector3 point;
        do point = new Vector3(Rng.Effects.Range(-1f, 1f), Rng.Effects.Range(-1f, 1f), Rng.Effects.Range(-1f, 1f));
        while (point.LengthSquared() > 1);
        return point;
    }

    /// <summary>Spherical interpolation of two positions: the direction rotates and the length changes linearly.</summary>
    private static Vector3 Slerp(Vector3 from, Vector3 to, float t)
    {
        t = Math.Clamp(t, 0, 1);
        float a = from.Length(), b = to.Length();
        if (a < 1e-5f || b < 1e-5f) return Vector3.Lerp(from, to, t);
        float angle = MathF.Atan2(Vector3.Cross(from, to).Length(), Vector3.Dot(from, to));
        // Far down the road the two directions are almost parallel, and the formula below would divide by nearly 0.
        if (angle < 0.01f || angle > 3.14f) return Vector3.Lerp(from, to, t);
        var way = (from / a * MathF.Sin((1 - t) * angle) + to / b * MathF.Sin(t * angle)) / MathF.Sin(angle);
        return way * float.Lerp(a, b, t);
    }
}
