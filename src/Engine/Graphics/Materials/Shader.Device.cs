namespace Sorvik.Engine;

/// <summary>The shader's compiled variants, one for each set of keywords that is drawn with.</summary>
public sealed partial class Shader
{
    private readonly Dictionary<ulong, ShaderProgram> programs = [];
    private int session;
    private ulong? ownKeywords;

    internal bool DepthTest => source.DepthTest;
    internal bool DepthWrite => source.DepthWrite;
    internal bool BothSides => source.BothSides;

    internal Texture TextureOf(int id) => source.Textures.GetValueOrDefault(id, Texture.White);

    /// <summary>2 for sprites where the driver can't blend two colours at once: first what covers the background, then the glow.</summary>
    internal int Passes => Blend == Blend.Sprite && !Device.BlendsTwoColors ? 2 : 1;

    /// <summary>Binds the material's variant and uploads its values.</summary>
    internal void Use(Material material, int pass)
    {
        if (session != Device.Session)
        {
            programs.Clear();
            session = Device.Session;
        }
        ulong wanted = (material.Keywords | Material.Global.Keywords) & OwnKeywords;
        if (Passes > 1) wanted |= KeywordBit(pass == 0 ? "ONLY_COVER" : "ONLY_GLOW");
        if (!programs.TryGetValue(wanted, out var program)) programs[wanted] = program = Compile(wanted);
        program.Use(material, this);
    }

    private ShaderProgram Compile(ulong wanted)
    {
        string[] keywords = [.. source.Keywords.Where(keyword => (KeywordBit(keyword) & wanted) != 0)];
        Renderer.Report.Compiled = string.Join(' ', [Name, .. keywords]);
        return new ShaderProgram(Name, source.Code, keywords);
    }

    private ulong OwnKeywords => ownKeywords ??= source.Keywords.Aggregate(0ul, static (bits, keyword) => bits | KeywordBit(keyword));
}
