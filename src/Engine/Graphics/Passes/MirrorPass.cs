/*
 * Renders selected drawables into a low buffer, blurs that picture through a second one and back,
 * and hands it to the shaders through Material.Global. Run leaves early, with the WET switch off,
 * when the road is too dry or the camera is orthographic. The draw list, both buffers and the blur
 * material are kept between runs.
 */
using System.Numerics;

namespace Sorvik.Engine;

/// <summary>The reflection in a wet road: large nearby objects, drawn small and upside down, and blurred vertically.</summary>
internal sealed class MirrorPass
{
    private const int Height = 180;
    private const float Reach = 130, Smallest = 0.6f;

    /// <summary>The reflection fades in over this much wetness, so that it never appears at once.</summary>
    private const float FadeIn = 0.2f;

    private readonly ScreenPass screen;
    private readonly DrawList list = new();
    private readonly Material spread = new("Spread");
    private RenderTarget? sharp, soft;

    public MirrorPass(ScreenPass screen)
    {
        this.screen = screen;
        list.Prepare();
    }

    /// <summary>Draws the reflection and gives it to the ground's shader, or removes it when the road is dry.</summary>
    public void Run(Camera camera, List<Drawable> drawables, float aspect)
    {
        float wetness = camera.LightNow.Wetness, above = wetness - Quality.Level.MirrorAbove;
        bool wet = above > 0 && !camera.Orthographic;
        Material.Global.Switch("WET", wet);
        if (!wet) return;
        Renderer.Report.Begin("mirror");
        int width = (int)(Height * aspect);
        if (sharp == null || sharp.Width != width)
        {
            sharp?.Delete();
            soft?.Delete();
            (sharp, soft) = (new RenderTarget(width, Height, withDepth: true), new RenderTarget(width, Height, withDepth: false));
        }
        var frame = FrameValues.From(camera, width, Height, mirrored: true);
        list.Begin(camera, frame);
        // A mesh must be solid or sky, larger than Smallest, and within Reach by its near side:
        // with radius 20 and its centre 145 away it counts as 125 and is drawn. Particle systems
        // and drawables with IsMirrored skip these tests.
        foreach (var drawable in drawables)
            if (drawable is MeshRenderer { Material.Shader.Queue: Queue.Solid or Queue.Sky } mesh && mesh.Radius > Smallest &&
                Vector3.Distance(mesh.Center, camera.Node.Position) - mesh.Radius < Reach
                || drawable is ParticleSystem or { IsMirrored: true }) list.Add(drawable);
        Renderer.SendFrame(frame);
        list.SendSolid();
        Renderer.Begin(camera, sharp.Id, width, Height);
        list.DrawMirrored();
        list.DrawSolid(Queue.Sky);
        if (camera.Clear == ClearMode.Sky && Renderer.Sky != null) screen.Draw(Renderer.Sky);
        list.DrawSorted();
        Blur(sharp, soft!, 1.5f);
        // This wider round ends in sharp again, which then holds the finished picture. Two buffers
        // are needed because a pass can't read the texture it draws into.
        Blur(soft!, sharp, 3);
        Material.Global.Set("_Mirror", sharp.Color);
        // With MirrorAbove 0.65 and wetness 0.75, above is 0.1, half of FadeIn, so 0.375 is sent.
        Material.Global.Set("_Wetness", wetness * MathF.Min(above / FadeIn, 1));
    }

    public void ForgetLast() => list.ForgetLast();

    private void Blur(RenderTarget from, RenderTarget to, float texels)
    {
        spread.MainTexture = from.Color;
        spread.Set("_Step", new Vector4(0, texels / Height, 0, 0));
        Renderer.Into(to.Id, to.Width, to.Height);
        screen.Draw(spread);
    }
}
