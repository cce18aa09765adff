namespace Sorvik.Engine;

// Shader warm-up. The driver compiles a shader on first use and again for each kind of texture, which stalls software rendering for several
// frames. So everything is drawn once, invisibly, before the run starts.
public static partial class Renderer
{
    private static bool wantsRehearsal;

    /// <summary>
    /// Makes the next frame warm up everything that the scene may show, including pooled objects.
    /// That takes a moment, so call it while the screen is still dark.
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
        var world = camera.PostEffects == null ? null : WorldTarget(camera, 0, width, height);
        SendFrame(FrameValues.From(camera, width, height));
        Begin(camera, world?.Id ?? 0, world?.Width ?? width, world?.Height ?? height);
        var done = new HashSet<(Material, bool)>();
        foreach (var drawable in all)
        {
            if ((camera.LayerMask & 1 << drawable.Node.Layer) == 0) continue;
            bool isPosed = drawable is Figure or IPosed;
            foreach (var material in drawable.Rehearse())
                if (material != null && done.Add((material, isPosed)))
                    tools!.List.Compile(material, isPosed, asCopies: !isPosed && (camera.Orthographic || !Device.IsSoftware));
        }
        if (!camera.Orthographic && Quality.Level.SunShadows) WithStencil(tools!.List, static list => list.CompileShadows());
        if (world == null) return;
        tools!.PostEffects.Rehearse(camera.PostEffects!, world, width, height);
        // The first tunnel is wet, however dry the road before it.
        var light = camera.LightNow;
        (float wetness, light.Wetness) = (light.Wetness, 1);
        DrawWorld(camera, world);
        light.Wetness = wetness;
    }
}
