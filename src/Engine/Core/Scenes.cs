using System.Runtime;

namespace Sorvik.Engine;

/// <summary>The scenes of the program, built by code. Only objects kept across scenes survive a switch.</summary>
public static class Scenes
{
    private record Scene(int Index, string Name, Action Build);

    private static readonly List<Scene> scenes = [];
    private static Scene? current;
    private static Scene? wanted;
    private static int wantedInFrame;

    public static int CurrentIndex => current?.Index ?? -1;
    public static string CurrentName => current?.Name ?? "";

    public static void Register(int index, string name, Action build)
    {
        scenes.RemoveAll(scene => scene.Index == index);
        scenes.Add(new Scene(index, name, build));
    }

    /// <summary>
    /// Requests a scene change. The current scene and the calling coroutine run for one more full frame;
    /// then the old objects are destroyed and the new scene is built.
    /// </summary>
    public static void Load(string name) => Want(scenes.Find(scene => scene.Name == name), name);

    public static void Load(int index) => Want(scenes.Find(scene => scene.Index == index), index.ToString());

    /// <summary>Forgets every scene, for tests.</summary>
    public static void Reset()
    {
        scenes.Clear();
        (current, wanted) = (null, null);
    }

    private static void Want(Scene? scene, string name)
    {
        if (scene == null) Log.Error($"There is no scene '{name}'");
        (wanted, wantedInFrame) = (scene ?? wanted, Clock.Frame);
    }

    internal static void SwitchIfAsked()
    {
        if (wanted == null || current != null && Clock.Frame <= wantedInFrame) return;
        (current, wanted) = (wanted, null);
        World.Current.Clear();
        Clock.ReleaseAll();
        current.Build();
        Renderer.ForgetLast();
        // Collect while the screen is dark, and after the build, so that the assets that both scenes use stay loaded.
        // Pictures and sounds come and go in large pieces, whose gaps would otherwise stay with the program.
        GCSettings.LargeObjectHeapCompactionMode = GCLargeObjectHeapCompactionMode.CompactOnce;
        if (Window.Current == null) GC.Collect();
        // What was drawn has left gaps outside .NET's heap too: they added up to a quarter of a gigabyte over two dozen stages.
        else NativeHeap.Release();
    }
}
