using System.Numerics;
using System.Security.Cryptography;
using System.Text;
using Sorvik.Engine;

namespace Sorvik.Game;

/// <summary>
/// Caches the pictures of <see cref="Still"/> descriptions. Taking one needs the renderer and a tenth of a second, so it happens on the
/// player's machine, once: the picture is then kept in the data folder until the game is updated.
/// </summary>
public static class Stills
{
    private const int MostInMemory = 48, FileQuality = 92;

    /// <summary>Sizes are rounded up to powers of this, so that dragging the window's border does not take a picture per frame.</summary>
    private const float SizeStep = 1.2f;

    private static readonly OrderedDictionary<(Still, int, int), Material> loaded = [];

    /// <summary>Files are encoded and written one after the other on a worker thread. One that a quit cuts off is taken again.</summary>
    private static Task writing = Task.CompletedTask;

    /// <summary>Set by the content: builds the scene and photographs it at that width and height.</summary>
    public static Func<Still, int, int, Picture?>? Photographer { get; set; }

    /// <summary>A picture of at least that size in interface units. Null without a window.</summary>
    public static Material? Get(Still still, Vector2 size)
    {
        if (Photographer == null || Renderer.DeviceName == "" || size.X < 1 || size.Y < 1) return null;
        var key = (still, Width: InPixels(size.X), Height: InPixels(size.Y));
        if (!loaded.Remove(key, out var material))
        {
            string? path = PathOf($"{key}");
            if ((Read(path) ?? Take(still, key.Width, key.Height, path)) is not { } picture) return null;
            material = new Material("Interface", "still") { MainTexture = new Texture(picture) { Repeat = false, Mipmaps = false } };
        }
        loaded.Add(key, material);
        if (loaded.Count > MostInMemory) loaded.RemoveAt(0);
        return material;
    }

    private static int InPixels(float units) =>
        (int)MathF.Pow(SizeStep, MathF.Ceiling(MathF.Log(MathF.Max(units * InterfaceSpace.PixelsPerUnit, 8), SizeStep)));

    /// <summary>Each build of the content has a folder of its own. Null when nothing of the player is stored.</summary>
    private static string? PathOf(string key) => Settings.Folder == "" ? null : Path.Combine(Settings.Folder, "pictures",
        Photographer!.Method.Module.ModuleVersionId.ToString("N"), Convert.ToHexStringLower(MD5.HashData(Encoding.UTF8.GetBytes(key))));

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

    private static Picture? Take(Still still, int width, int height, string? path)
    {
        var picture = Photographer!(still, width, height);
        if (picture != null && path != null) writing = writing.ContinueWith(_ => Write(picture, path), TaskScheduler.Default);
        return picture;
    }

    private static void Write(Picture picture, string path)
    {
        try
        {
            var folder = Directory.GetParent(path)!;
            // The first picture of a new build: those of older ones are never read again.
            if (!folder.Exists && folder.Parent is { Exists: true } all) all.Delete(recursive: true);
            folder.Create();
            using (var file = File.Create(path + ".new")) picture.Save(file, FileQuality);
            File.Move(path + ".new", path, overwrite: true);
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            Log.Warn($"The picture '{path}' can't be kept: {error.Message}");
        }
    }
}
