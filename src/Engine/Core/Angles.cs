using System.Numerics;

namespace Sorvik.Engine;

/// <summary>
/// Converts between Euler angles in degrees (pitch, yaw, roll) and quaternions. Roll is applied first, then pitch, then yaw.
/// </summary>
public static class Angles
{
    public const float ToRadians = MathF.PI / 180;
    public const float ToDegrees = 180 / MathF.PI;

    public static Quaternion ToRotation(Vector3 euler) =>
        Quaternion.CreateFromYawPitchRoll(euler.Y * ToRadians, euler.X * ToRadians, euler.Z * ToRadians);

    public static Quaternion ToRotation(float pitch, float yaw, float roll) => ToRotation(new Vector3(pitch, yaw, roll));

    public static Vector3 FromRotation(Quaternion q)
    {
        float sinPitch = 2 * (q.W * q.X - q.Y * q.Z);
        float pitch, yaw, roll;
        if (MathF.Abs(sinPitch) > 0.99999f)
        {
            // Gimbal lock: looking straight up or down, yaw and roll share an axis, so the whole angle goes to yaw.
            pitch = MathF.CopySign(MathF.PI / 2, sinPitch);
            yaw = 2 * MathF.Atan2(q.Y, q.W);
            roll = 0;
        }
        else
        {
            pitch = MathF.Asin(sinPitch);
            yaw = MathF.Atan2(2 * (q.W * q.Y + q.X * q.Z), 1 - 2 * (q.X * q.X + q.Y * q.Y));
            roll = MathF.Atan2(2 * (q.W * q.Z + q.X * q.Y), 1 - 2 * (q.X * q.X + q.Z * q.Z));
        }
        return new Vector3(Wrap(pitch * ToDegrees), Wrap(yaw * ToDegrees), Wrap(roll * ToDegrees));
    }

    /// <summary>The upright rotation that looks along a direction; the identity for a zero vector.</summary>
    public static Quaternion Look(Vector3 direction)
    {
        if (direction.LengthSquared() < 1e-12f) return Quaternion.Identity;
        float flat = MathF.Sqrt(direction.X * direction.X + direction.Z * direction.Z);
        return Quaternion.CreateFromYawPitchRoll(MathF.Atan2(direction.X, direction.Z), -MathF.Atan2(direction.Y, flat), 0);
    }

    /// <summary>Wraps an angle in degrees into the range 0 (inclusive) to 360 (exclusive).</summary>
    public static float Wrap(float degrees)
    {
        degrees %= 360;
        if (degrees < 0) degrees += 360;
        return degrees >= 360 ? 0 : degrees;
    }

    /// <summary>The shortest signed difference between two angles, -180 to 180.</summary>
    public static float Between(float from, float to)
    {
        float way = Wrap(to - from);
        return way > 180 ? way - 360 : way;
    }

    public static float Lerp(float from, float to, float t) => from + Between(from, to) * Math.Clamp(t, 0, 1);
}
