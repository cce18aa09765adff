using Sorvik.Engine;

namespace Sorvik.Game;

/// <summary>The text on a record sign. The name is a player's and is never translated.</summary>
public sealed record SignText(string Rank, string Name) : Drawing(320, 140);

/// <summary>A sign beside the road, where a rival's best run ended.</summary>
public sealed class EnduranceRecordMarker(MeshRenderer writing) : Component
{
    private Texture? texture;

    /// <summary>The two lines on the sign.</summary>
    public string lbl_rank { get; private set; } = "";
    public string lbl_name { get; private set; } = "";

    public void SetUser(string name, int rank)
    {
        (lbl_rank, lbl_name) = ("#" + rank, name);
        var picture = Image.Paint(new SignText(lbl_rank, lbl_name), pixelsPerUnit: 1);
        if (texture == null) writing.OwnMaterial.MainTexture = texture = new Texture(picture) { Repeat = false };
        else texture.Write(picture);
    }
}
