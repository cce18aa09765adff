namespace Sorvik.Engine;

/// <summary>
/// A photograph in four steps, for a game that can't wait for all of them in one frame: make the object, then <see cref="Draw"/>,
/// <see cref="Finish"/> and <see cref="Read"/>. Each step leaves the driver's threads a frame to do their share.
/// </summary>
public sealed class Exposure(int width, int height) : IDisposable
{
    private readonly RenderTarget world = new(width, height, withDepth: true);
    private RenderTarget? finished;
    private PostEffects? post;

    /// <summary>Draws the scene as the camera sees it now. Scene and camera may be destroyed afterwards.</summary>
    public void Draw(Camera camera)
    {
        post = camera.PostEffects;
        camera.WithShape(width, height, () => Renderer.DrawWorld(camera, world));
    }

    /// <summary>Applies the camera's post-processing.</summary>
    public void Finish()
    {
        if (post == null) return;
        finished = new RenderTarget(width, height, withDepth: false);
        Renderer.Apply(post, world, finished);
    }

    /// <summary>Reads the pixels now, and converts them to a picture on another thread.</summary>
    public Task<Picture> Read()
    {
        byte[] pixels = Device.ReadRaw((finished ?? world).Id, width, height);
        return Task.Run(() => Device.ToPicture(pixels, width, height));
    }

    public void Dispose()
    {
        world.Delete();
        finished?.Delete();
    }
}
