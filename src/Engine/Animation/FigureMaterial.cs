namespace Sorvik.Engine;

/// <summary>The one material of all figures.</summary>
public static class FigureMaterial
{
    private static readonly Texture?[] pictures = new Texture?[2];
    private static Material? shared;

    public static Material Shared => shared ??= new Material("Figure", "figures") { MainTexture = Picture(green: false) };

    /// <summary>Blood becomes green slime for players who want no gore.</summary>
    public static void SetGore(bool on) => Shared.MainTexture = Picture(green: !on);

    private static Texture Picture(bool green) =>
        pictures[green ? 1 : 0] ??=
            new Texture(Assets.Texture(green ? "figures/skin-green" : "figures/skin")) { Name = "figures", Repeat = false };
}
