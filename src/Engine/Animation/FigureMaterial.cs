namespace Sorvik.Engine;

/// <summary>The one material of all figures.</summary>
public static class FigureMaterial
{
    /// <summary>Without and with gore. Only the one that is shown stays loaded: each takes 24 MB.</summary>
    private static readonly WeakReference<Texture?>[] pictures = [new(null), new(null)];

    public static Material Shared => field ??= new Material("Figure", "figures") { MainTexture = Picture(ShowsGore) };

    /// <summary>Blood becomes green slime for players who want no gore.</summary>
    public static bool ShowsGore
    {
        get;
        set
        {
            if (field == value) return;
            field = value;
            Shared.MainTexture = Picture(value);
        }
    } = true;

    public static Texture Picture(bool gore)
    {
        var known = pictures[gore ? 1 : 0];
        if (!known.TryGetTarget(out var picture))
            known.SetTarget(picture = new Texture(Assets.Texture(gore ? "figures/skin" : "figures/skin-green"))
            {
                Name = "figures",
                Repeat = false,
            });
        return picture;
    }
}
