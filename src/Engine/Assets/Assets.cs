using System.Text;

namespace Sorvik.Engine;

/// <summary>
/// Everything that is seen and heard, by name ("figures/normal", "icons/menu"), from the pack that the build made.
/// Asking for a name that does not exist is an error in the program; ask <see cref="Has"/> first where an asset is optional.
/// </summary>
public static class Assets
{
    public const string FolderName = "assets";

    private static AssetPack? pack;

    /// <summary>The open pack; the first use opens the one that lies beside the program.</summary>
    public static AssetPack Pack => pack ??= AssetPack.Open(Path.Combine(AppContext.BaseDirectory, FolderName));

    /// <summary>Opens another pack instead of the program's own. Assets read from the old pack become invalid.</summary>
    public static void Open(string path)
    {
        var opened = AssetPack.Open(path);
        pack?.Dispose();
        pack = opened;
    }

    public static bool Has(string name) => Pack.Has(name);

    public static AssetBytes Raw(string name) => Pack.Read(name, AssetKind.Raw);
    public static string Text(string name) => Encoding.UTF8.GetString(Pack.Read(name, AssetKind.Text).Span);
    public static MeshAsset Mesh(string name) => new(Pack.Read(name, AssetKind.Mesh));
    public static TextureAsset Texture(string name) => new(Pack.Read(name, AssetKind.Texture));
    public static SoundAsset Sound(string name) => new(Pack.Read(name, AssetKind.Sound));
    public static ClipAsset Clip(string name) => new(Pack.Read(name, AssetKind.Clip));
}
