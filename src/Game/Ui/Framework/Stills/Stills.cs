using System.Numerics;
using System.Security.Cryptography;
using System.Text;
using Sorvik.Engine;

namespace Sorvik.Game;

/// <summary>
/// Photographs a still a step at a time, so that no frame takes long. Each step returns the task that the next one has to wait for.
/// The last task is a <c>Task&lt;Picture&gt;</c>, unless no picture can be taken.
/// </summary>
public delegate IEnumerable<Task> StillSteps(Still still, int width, int height);

/// <summary>
/// Caches the pictures of <see cref="Still"/> descriptions. Taking one needs the renderer and a tenth of a second, so it happens on the
/// player's machine, once: the picture is then kept in the data folder until the game is updated. Files and models are read on worker
/// threads, and the main thread does one step of one picture in a frame.
/// </summary>
public static class Stills
{
    private const int FileQuality = 92;

    /// <summary>How many windows the loaded pictures together may fill. A start screen's fills more than one.</summary>
    private const int MostWindows = 8;

    /// <summary>
    /// The cache has names that no file of the player's has, because he may keep his own things in the data folder too.
    /// </summary>
    private const string CacheFolder = "picture-cache", Ending = ".still";

    /// <summary>Each picture that is being taken holds its roads in memory.</summary>
    private const int MostAtOnce = 2;

    /// <summary>
    /// Each picture leaves two roads in memory, whose textures the garbage collector does not count, so a collection is started by hand.
    /// </summary>
    private const int PicturesPerCollection = 3;

    /// <summary>Sizes are rounded up to powers of this, so that dragging the window's border does not take a picture per frame.</summary>
    private const float SizeStep = 1.2f;

    /// <summary>A picture that was asked for and is not there yet.</summary>
    private sealed class Order(string? path)
    {
        public readonly string? Path = path;

        /// <summary>At first the reading of the kept file, then what the photographer's last step returned.</summary>
        public Task Pending = Task.Run(() => Read(path));

        /// <summary>Null until the photographer starts.</summary>
        public IEnumerator<Task>? Steps;

        public int AskedInFrame;
    }

    private static readonly OrderedDictionary<(Still, int, int), Material> loaded = [];
    private static readonly Dictionary<(Still, int, int), Order> orders = [];
    private static int steppedInFrame, missedInFrame, taken;

    /// <summary>Files are encoded and written one after the other on a worker thread. One that a quit cuts off is taken again.</summary>
    private static Task writing = Task.CompletedTask;

    static Stills() => GameLoop.FrameEnded += DropUnwanted;

    /// <summary>Set by the content: builds the scene and photographs it at that width and height.</summary>
    public static StillSteps? Photographer { get; set; }

    public static bool CanBeTaken => Photographer != null && Renderer.DeviceName != "";

    /// <summary>Gets a picture of at least that size in interface units. Ask again in every frame until it returns true.</summary>
    /// <param name="isInView">False for one that may soon be scrolled to. It is only worked on when nothing in view is missing.</param>
    /// <param name="material">Null without a window.</param>
    public static bool TryGet(Still still, Vector2 size, bool isInView, out Material? material)
    {
        material = null;
        if (!CanBeTaken || size.X < 1 || size.Y < 1) return true;
        var (width, height) = (InPixels(size.X), InPixels(size.Y));
        var key = (still, width, height);
        if (!loaded.Remove(key, out material))
        {
            if (!isInView && !Preload.InBackground || !TryFinish(key, isInView, out var picture)) return false;
            if (picture == null) return true;
            material = new Material("Interface", "still") { MainTexture = new Texture(picture) { Repeat = false, Mipmaps = false } };
            DropOldest(width * height);
        }
        loaded.Add(key, material);
        return true;
    }

    /// <summary>Makes room for so many pixels. Screens that still show a dropped picture go on holding it.</summary>
    private static void DropOldest(long pixels)
    {
        foreach (var (_, width, height) in loaded.Keys) pixels += width * height;
        long most = MostWindows * Screen.Pixels;
        for (; pixels > most && loaded.Count > 0; loaded.RemoveAt(0))
        {
            var (_, width, height) = loaded.GetAt(0).Key;
            pixels -= width * height;
        }
    }

    private static bool TryFinish((Still Still, int Width, int Height) key, bool isInView, out Picture? picture)
    {
        picture = null;
        if (!orders.TryGetValue(key, out var order)) orders[key] = order = new Order(PathOf($"{key}"));
        order.AskedInFrame = Clock.Frame;
        if (isInView) missedInFrame = Clock.Frame;
        while (order.Pending.IsCompleted || !Preload.InBackground)
        {
            // Out of the list meanwhile: an order that throws is not continued.
            orders.Remove(key);
            order.Pending.GetAwaiter().GetResult();
            if (order.Pending is Task<Picture?> { Result: { } result })
            {
                picture = result;
                if (order.Steps != null) AfterTaking(result, order.Path);
                order.Steps?.Dispose();
                return true;
            }
            bool mayStep = !Preload.InBackground || MayStep(order, isInView);
            if (mayStep)
            {
                steppedInFrame = Clock.Frame;
                order.Steps ??= Photographer!(key.Still, key.Width, key.Height).GetEnumerator();
                if (!order.Steps.MoveNext()) return true;
                order.Pending = order.Steps.Current;
            }
            orders[key] = order;
            if (!mayStep) break;
        }
        return false;
    }

    private static void AfterTaking(Picture picture, string? path)
    {
        if (path != null) writing = writing.ContinueWith(_ => Write(picture, path), TaskScheduler.Default);
        if (++taken % PicturesPerCollection == 0) GC.Collect(GC.MaxGeneration, GCCollectionMode.Forced, blocking: false);
    }

    private static bool MayStep(Order order, bool isInView)
    {
        if (steppedInFrame == Clock.Frame) return false;
        if (order.Steps != null) return true;
        if (!isInView && missedInFrame >= Clock.Frame - 1) return false;
        return orders.Values.Count(static other => other.Steps != null) < MostAtOnce;
    }

    /// <summary>Gives up the pictures whose screen was closed or that were scrolled far away.</summary>
    private static void DropUnwanted()
    {
        foreach (var (key, order) in orders)
        {
            if (order.AskedInFrame == Clock.Frame) continue;
            order.Steps?.Dispose();
            orders.Remove(key);
        }
    }

    private static int InPixels(float units) =>
        (int)MathF.Pow(SizeStep, MathF.Ceiling(MathF.Log(MathF.Max(units * InterfaceSpace.PixelsPerUnit, 8), SizeStep)));

    /// <summary>
    /// The cached file of a picture. Its name begins with the id of this build, because another build may draw the picture differently.
    /// Null when the game runs without a folder for the player's files.
    /// </summary>
    private static string? PathOf(string key)
    {
        if (Settings.Folder == "") return null;
        string hash = Convert.ToHexStringLower(MD5.HashData(Encoding.UTF8.GetBytes(key)));
        return Path.Combine(Settings.Folder, CacheFolder, $"{Build}-{hash}{Ending}");
    }

    private static string Build => Photographer!.Method.Module.ModuleVersionId.ToString("N");

    private static Picture? Read(string? path)
    {
        try
        {
            return File.Exists(path) ? Picture.Load(path) : null;
        }
        catch (Exception error) when (error is IOException or InvalidDataException or UnauthorizedAccessException or ArgumentException)
        {
            Log.Warn($"The kept picture '{path}' is taken anew: {error.Message}");
            return null;
        }
    }

    private static void Write(Picture picture, string path)
    {
        try
        {
            string folder = Path.GetDirectoryName(path)!;
            Directory.CreateDirectory(folder);
            foreach (string kept in Directory.GetFiles(folder, $"*{Ending}*"))
                if (!Path.GetFileName(kept).StartsWith(Build, StringComparison.Ordinal)) File.Delete(kept);
            picture.Save(path, FileQuality);
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            Log.Warn($"The picture '{path}' can't be kept: {error.Message}");
        }
    }
}
