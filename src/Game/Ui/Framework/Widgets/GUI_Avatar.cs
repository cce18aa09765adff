using Sorvik.Engine;

namespace Sorvik.Game;

/// <summary>The picture of a player, with blood over it when the armor is nearly gone.</summary>
public sealed class GUI_Avatar : Component
{
    public const float Size = 54;

    private Quad renderer = null!;
    private Node blood_go = null!;
    private int avatarID = -1;

    public static GUI_Avatar Create(Node parent, float size = Size)
    {
        GUI_Avatar avatar = null!;
        Templates.Build("avatar", parent, node =>
        {
            avatar = node.Add(new GUI_Avatar());
            avatar.renderer = node.Add(new Quad { Size = new(size, size) });
            avatar.blood_go = new Node("blood", node);
            avatar.blood_go.Add(new Quad(Image.Of(new BloodPlate(size))));
            avatar.blood_go.SetActive(false);
        });
        return avatar;
    }

    /// <summary>Shows an avatar; an unknown id shows a silhouette.</summary>
    public void Init(int avatarID)
    {
        if (this.avatarID == avatarID) return;
        this.avatarID = avatarID;
        renderer.Image = Image.Of(new AvatarPlate(renderer.Size.X, AvatarDatas.GetAvatar(avatarID)?.ID ?? -1));
        blood_go.SetActive(false);
    }

    /// <summary>Takes the share of the armor that is left.</summary>
    public void SetDamageLevel(float d) => blood_go.SetActive(!(d >= 0.5f));
}
