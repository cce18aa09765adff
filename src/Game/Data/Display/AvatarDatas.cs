using Sorvik.Engine;

namespace Sorvik.Game;

/// <summary>A face that the player can choose for his profile.</summary>
public sealed record AvatarDatas(int ID)
{
    /// <summary>In the order in which the chooser steps through them.</summary>
    public static readonly IReadOnlyList<AvatarDatas> datas =
        [new(0), new(1), new(3), new(8), new(6), new(5), new(2), new(7), new(4), new(9), new(10), new(11)];

    /// <summary>The key of its text.</summary>
    public string description => $"AVATAR_desc_{ID}";
    public string Description => Localization.Localize(description);

    public static AvatarDatas? GetAvatar(int id) => datas.FirstOrDefault(avatar => avatar.ID == id);

    public static AvatarDatas GetNextAvatar(int id) => datas[(IndexOf(id) + 1) % datas.Count];

    public static AvatarDatas GetPrevAvatar(int id) => datas[IndexOf(id) is var at and > 0 ? at - 1 : datas.Count - 1];

    public static AvatarDatas GetRandomAvatar() => Rng.Effects.Pick(datas);

    /// <summary>-1 for an unknown id, which makes the next avatar the first and the previous one the last.</summary>
    private static int IndexOf(int id)
    {
        for (int i = 0; i < datas.Count; i++)
            if (datas[i].ID == id) return i;
        return -1;
    }
}
