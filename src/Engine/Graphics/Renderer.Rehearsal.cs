namespace Sorvik.Engine;

// The driver compiles a shader when it is first drawn with, and anew for each kind of texture: without a graphics card that
// stops the picture for several frames. So everything is drawn once, unseen, before anybody steers.
public static partial class Renderer
{
    private static bool wantsRehearsal;

    /// <summary>
    /// The next frame prepares all that the scene may show, what waits in pools included.
    /// It takes a moment: ask while the screen is still dark.
    /// </summary>
    public static void Rehearse() => wantsRehearsal = true;

    private static void RehearseIfWanted()
    {
        if (!wantsRehearsal) return;
        wantsRehearsal = false;
        Report.Begin("rehearsal");
        Mesh.PrepareLoaded();
        var all = World.Current.FindAll<Drawable>();
        foreach (var camera in cameras) Rehearse(camera, all);
        ForgetLast();
    }

    private static void Rehearse(Camera camera, List<Drawable> all)
    {
        var (width, height) = (Screen.Width, Screen.Height);
        var world = camera.Finish == null ? null : WorldTarget(width, height);
        SendFrame(FrameValues.From(camera, width, height));
        Begin(camera, world?.Id ?? 0, world?.Width ?? width, world?.Height ?? height);
        var done = new HashSet<(Material, bool)>();
        foreach (var drawable in all)
        {
            if ((camera.LayerMask & 1 << drawable.Node.Layer) == 0) continue;
            bool isPosed = drawable is Figure or IPosed;
            foreach (var material in drawable.Rehearse())
                if (material != null && done.Add((material, isPosed))) tools!.List.Compile(material, isPosed);
        }
        if (!camera.Orthographic && Quality.Level.SunShadows) WithStencil(tools!.List, static list => list.CompileShadows());
        if (world != null) tools!.Finish.Rehearse(camera.Finish!, world, width, height);
    }
}
