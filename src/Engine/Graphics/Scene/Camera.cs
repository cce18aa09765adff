using System.Numerics;

namespace Sorvik.Engine;

/// <summary>What a camera clears before it draws.</summary>
public enum ClearMode { Sky, Color, DepthOnly }

/// <summary>
/// Looks along its object's forward axis. Cameras draw one after the other by <see cref="DrawOrder"/>, each only what is on its layers.
/// </summary>
public sealed class Camera : Component
{
    private const string MainTag = "MainCamera";

    /// <summary>The first running camera whose object has the tag "MainCamera"; null if there is no such camera.</summary>
    public static Camera? Main
    {
        get
        {
            for (int i = 0; i < Renderer.Cameras.Count; i++)
                if (Renderer.Cameras[i].Node.Tag == MainTag) return Renderer.Cameras[i];
            return null;
        }
    }

    /// <summary>One bit for each layer it sees.</summary>
    public int LayerMask { get; set; } = ~0;

    /// <summary>Cameras with higher numbers draw over those with lower ones.</summary>
    public int DrawOrder
    {
        get => drawOrder;
        set
        {
            drawOrder = value;
            if (!IsRunning) return;
            Renderer.Remove(this);
            Renderer.Add(this);
        }
    }

    private int drawOrder;

    public ClearMode Clear { get; set; } = ClearMode.Sky;
    public Color Background { get; set; } = Color.Black;

    /// <summary>Without perspective; then everything is drawn from far to near, as the interface needs it.</summary>
    public bool Orthographic { get; set; }

    /// <summary>Half the height of an orthographic camera's view.</summary>
    public float HalfHeight { get; set; } = 384;

    /// <summary>The vertical field of view, in degrees.</summary>
    public float FieldOfView { get; set; } = 60;

    public float Near { get; set; } = 0.3f;
    public float Far { get; set; } = 1000;

    /// <summary>Post-processing. With it the camera renders at the quality level's resolution; when null, at the window's.</summary>
    public PostEffects? PostEffects { get; set; }

    /// <summary>
    /// For close views in which nothing moves fast: coarse edges and models show there, and a frame may take longer than in a drive.
    /// </summary>
    public bool IsCalm { get; set; }

    /// <summary>
    /// Overrides the scene's lighting.
    /// An orthographic camera defaults to even studio light without fog, so that a crate on a night screen looks as it does by day.
    /// </summary>
    public Lighting? Light { get; set; }

    internal Lighting LightNow => Light ?? (Orthographic ? Lighting.Studio : Lighting.Current);

    /// <summary>Width divided by height: the window's, except while rendering a picture of another shape.</summary>
    public float Aspect => pictureAspect ?? Screen.Aspect;

    private float? pictureAspect;

    public Matrix4x4 View
    {
        get
        {
            var turn = Matrix4x4.CreateFromQuaternion(Quaternion.Conjugate(Node.Rotation));
            turn.Translation = Vector3.Transform(-Node.Position, turn);
            return turn;
        }
    }

    /// <summary>
    /// OpenGL's clip space has x right, y up and z away from the viewer, like our axes, so no conversion is needed anywhere.
    /// </summary>
    public Matrix4x4 Projection
    {
        get
        {
            float depth = Far - Near;
            if (Orthographic)
                return new Matrix4x4(
                    1 / (HalfHeight * Aspect), 0, 0, 0,
                    0, 1 / HalfHeight, 0, 0,
                    0, 0, 2 / depth, 0,
                    0, 0, -(Far + Near) / depth, 1);
            float zoom = 1 / MathF.Tan(FieldOfView * Angles.ToRadians / 2);
            return new Matrix4x4(
                zoom / Aspect, 0, 0, 0,
                0, zoom, 0, 0,
                0, 0, (Far + Near) / depth, 1,
                0, 0, -2 * Far * Near / depth, 0);
        }
    }

    /// <summary>Viewport coordinates from 0 to 1, and the distance along the camera's axis (negative behind it).</summary>
    public Vector3 WorldToViewport(Vector3 point)
    {
        var seen = Vector3.Transform(point, View);
        var projection = Projection;
        float w = Orthographic ? 1 : MathF.CopySign(Math.Max(MathF.Abs(seen.Z), 1e-6f), seen.Z);
        return new Vector3(0.5f + seen.X * projection.M11 / w / 2, 0.5f + seen.Y * projection.M22 / w / 2, seen.Z);
    }

    public Vector3 ViewportToWorld(Vector3 place)
    {
        var projection = Projection;
        float w = Orthographic ? 1 : place.Z;
        var seen = new Vector3((place.X - 0.5f) * 2 * w / projection.M11, (place.Y - 0.5f) * 2 * w / projection.M22, place.Z);
        return Node.Position + Vector3.Transform(seen, Node.Rotation);
    }

    /// <summary>Pixels from the lower left corner, and the distance along the camera's axis.</summary>
    public Vector3 WorldToScreen(Vector3 point) => WorldToViewport(point) * new Vector3(Screen.Width, Screen.Height, 1);

    public Vector3 ScreenToWorld(Vector3 place) => ViewportToWorld(place / new Vector3(Screen.Width, Screen.Height, 1));

    /// <summary>Whether a corner of the picture shows what lies behind the camera on the road.</summary>
    public bool ShowsBehind
    {
        get
        {
            var projection = Projection;
            return Node.Forward.Z < MathF.Abs(Node.Right.Z) / projection.M11 + MathF.Abs(Node.Up.Z) / projection.M22;
        }
    }

    /// <summary>The ray through a pixel of the screen.</summary>
    public (Vector3 Start, Vector3 Direction) ScreenRay(Vector2 pixel)
    {
        var near = ScreenToWorld(new Vector3(pixel, Near));
        var direction = Orthographic ? Node.Forward : Vector3.Normalize(near - Node.Position);
        return (near, direction);
    }

    /// <summary>
    /// Renders now, even if the camera is disabled, and returns the picture; null without a window.
    /// It may be called at any point in a frame.
    /// </summary>
    public Picture? Photograph(int width, int height)
    {
        Picture? picture = null;
        WithShape(width, height, () => picture = Renderer.Photograph([this], width, height));
        return picture;
    }

    /// <summary>Gives the camera the aspect ratio of a picture, instead of the window's, while it draws.</summary>
    internal void WithShape(int width, int height, Action draw)
    {
        pictureAspect = width / (float)height;
        try
        {
            draw();
        }
        finally
        {
            pictureAspect = null;
        }
    }

    protected override void OnEnabled() => Renderer.Add(this);
    protected override void OnDisabled() => Renderer.Remove(this);
}
