using System.Numerics;

namespace Sorvik.Engine;

/// <summary>The object's transform, relative to its parent and in world space.</summary>
public sealed partial class Node
{
    private Vector3 localPosition;
    private Quaternion localRotation = Quaternion.Identity;
    private Vector3 localScale = Vector3.One;
    private Vector3 position;
    private Quaternion rotation = Quaternion.Identity;
    private Vector3 scale = Vector3.One;
    private bool moved = true;

    /// <summary>Incremented when the world transform changes, so that drawing code can cache what has not moved.</summary>
    public int PoseVersion { get; private set; }

    public Vector3 LocalPosition
    {
        get => localPosition;
        set { localPosition = value; MarkMoved(); }
    }

    public Quaternion LocalRotation
    {
        get => localRotation;
        set { localRotation = value; MarkMoved(); }
    }

    public Vector3 LocalScale
    {
        get => localScale;
        set { localScale = value; MarkMoved(); }
    }

    /// <summary>Degrees as (pitch, yaw, roll), each read back from 0 to 360. Positive pitch looks down, positive yaw turns right.</summary>
    public Vector3 LocalEuler
    {
        get => Angles.FromRotation(localRotation);
        set => LocalRotation = Angles.ToRotation(value);
    }

    public Vector3 Position
    {
        get { Refresh(); return position; }
        set => LocalPosition = parent == null ? value : parent.ToLocal(value);
    }

    public Quaternion Rotation
    {
        get { Refresh(); return rotation; }
        set => LocalRotation = parent == null ? value : Quaternion.Normalize(Quaternion.Inverse(parent.Rotation) * value);
    }

    public Vector3 Euler
    {
        get => Angles.FromRotation(Rotation);
        set => Rotation = Angles.ToRotation(value);
    }

    /// <summary>The product of the scales up to the root. A turned child of an unevenly scaled parent is not sheared.</summary>
    public Vector3 Scale
    {
        get { Refresh(); return scale; }
    }

    public Vector3 Forward => Vector3.Transform(Vector3.UnitZ, Rotation);
    public Vector3 Right => Vector3.Transform(Vector3.UnitX, Rotation);
    public Vector3 Up => Vector3.Transform(Vector3.UnitY, Rotation);

    public Matrix4x4 Matrix
    {
        get
        {
            Refresh();
            var matrix = Matrix4x4.CreateScale(scale) * Matrix4x4.CreateFromQuaternion(rotation);
            matrix.Translation = position;
            return matrix;
        }
    }

    public Vector3 ToWorld(Vector3 local) => Position + Vector3.Transform(local * Scale, Rotation);

    /// <summary>Converts a world position to local space. An axis whose scale is 0 yields 0.</summary>
    public Vector3 ToLocal(Vector3 world)
    {
        var turned = Vector3.Transform(world - Position, Quaternion.Inverse(Rotation));
        return new Vector3(Divide(turned.X, scale.X), Divide(turned.Y, scale.Y), Divide(turned.Z, scale.Z));
    }

    /// <summary>Sets the world position and rotation in one call.</summary>
    public void Place(Vector3 worldPosition, Quaternion worldRotation)
    {
        Position = worldPosition;
        Rotation = worldRotation;
    }

    public void LookAt(Vector3 target) => Rotation = Angles.Look(target - Position);

    private void SetWorldPose(Vector3 worldPosition, Quaternion worldRotation, Vector3 worldScale)
    {
        Place(worldPosition, worldRotation);
        var above = parent?.Scale ?? Vector3.One;
        LocalScale = new Vector3(Divide(worldScale.X, above.X), Divide(worldScale.Y, above.Y), Divide(worldScale.Z, above.Z));
    }

    private void MarkMoved()
    {
        PoseVersion++;
        if (moved) return;
        moved = true;
        foreach (var child in children) child.MarkMoved();
    }

    private void Refresh()
    {
        if (!moved) return;
        moved = false;
        if (parent == null)
        {
            (position, rotation, scale) = (localPosition, localRotation, localScale);
            return;
        }
        parent.Refresh();
        rotation = Quaternion.Normalize(parent.rotation * localRotation);
        scale = parent.scale * localScale;
        position = parent.position + Vector3.Transform(localPosition * parent.scale, parent.rotation);
    }

    private static float Divide(float value, float by) => by == 0 ? 0 : value / by;
}
