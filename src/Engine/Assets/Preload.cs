namespace Sorvik.Engine;

/// <summary>
/// Gets meshes and textures of the pack ready before they are drawn, so that their first frame does not have to. They stay loaded for as
/// long as this object is kept.
/// </summary>
/// <param name="more">Textures of the pack that were not made by <see cref="Texture.Find"/>.</param>
public sealed class Preload(IEnumerable<string> names, params Texture?[] more)
{
    private readonly List<Mesh> meshes = [];
    private readonly List<Texture> textures = [.. more.OfType<Texture>()];

    /// <summary>
    /// On for a person: slow preparations are spread over frames and threads. Off, each frame waits for all that it shows, because the
    /// screenshots of a play must not depend on the machine's speed.
    /// </summary>
    public static bool InBackground { get; set; }

    /// <summary>Runs on a thread of its own: the pool's threads are needed for the plates, which the main thread waits for.</summary>
    public static Task<T> Start<T>(Func<T> work) => Task.Factory.StartNew(work, TaskCreationOptions.LongRunning);

    /// <inheritdoc cref="Sheets.Reserve"/>
    public static void ReserveSheets() => Sheets.Reserve();

    /// <summary>
    /// Unpacks everything on another thread, then uploads one texture in each step. A step returns the task that the next must wait for.
    /// Names that the pack does not have are skipped.
    /// </summary>
    public IEnumerable<Task> Steps()
    {
        if (!Device.IsReady) yield break;
        string[] all = [.. names.Where(Assets.Has)];
        yield return Task.Factory.StartNew(() =>
        {
            foreach (string name in all) Load(name);
            foreach (var mesh in meshes) mesh.Prepare();
            foreach (var texture in textures) texture.Unpack();
        }, TaskCreationOptions.LongRunning);
        foreach (var texture in textures.Where(static texture => texture.DeviceId == 0))
        {
            texture.Prepare();
            yield return Task.CompletedTask;
        }
    }

    /// <summary>The same as a coroutine.</summary>
    public IEnumerator<Wait> Run()
    {
        foreach (var step in Steps())
        {
            do yield return Wait.Frame;
            while (!step.IsCompleted);
            step.GetAwaiter().GetResult();
        }
    }

    private void Load(string name)
    {
        if (Assets.Pack.KindOf(name) == AssetKind.Mesh) meshes.Add(Mesh.Load(name));
        else textures.Add(Texture.Find(name)!);
    }
}
