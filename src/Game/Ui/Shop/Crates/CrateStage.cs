using Sorvik.Engine;

namespace Sorvik.Game;

/// <summary>
/// The 3-D set on which loot boxes are opened, with its own camera and light. The content builds it; <see cref="GUI_GetReward"/> puts a
/// crate on it and plays its clips.
/// </summary>
public sealed class CrateStage : Component
{
    public const string Template = "CrateStage";

    /// <summary>Before the names of the crates' templates.</summary>
    public const string Crates = "RewardCrates/";

    /// <summary>The same room seen as a whole, behind the store.</summary>
    public const string Container = "TraderContainer";

    /// <summary>Seconds from the start of an opening clip until the lid flies open.</summary>
    public const float BurstTime = 1.05f;

    /// <summary>Played over the opening clip as a card leaves the crate; the second for a rare one.</summary>
    public const string CardClip = "Card", RareCardClip = "RareCard";

    /// <summary>The template and the opening clip of each kind of box, from kind 1 on.</summary>
    public static readonly IReadOnlyList<(string Crate, string Clip)> Kinds =
    [
        Opens("Bronze"), Opens("Tier3"), Opens("Tier4"), Opens("Silver"), Opens("Gold"), Opens("CarToken"), Opens("CarTokenUpgrade"),
        Opens("CarTokenPart"), Opens("WeaponToken"), Opens("WeaponTokenUpgrade"), Opens("WeaponAmmo"),
        Opens("GiantLoot", ""), Opens("EpicLoot", ""), Opens("LegendaryLoot", ""), Opens("RandomLoot", ""),
    ];

    private static bool isRehearsed;

    public required Node crateParent;
    public required AnimationPlayer show_anim, cardAnim;

    /// <summary>Draws the stage once, unseen, so that its meshes and shaders are ready when the first crate drops.</summary>
    public static void Rehearse()
    {
        if (isRehearsed || Renderer.DeviceName == "" || Templates.Create(Template) is not { } stage) return;
        isRehearsed = true;
        stage.GetBelow<Camera>()!.Photograph(64, 36);
        stage.DestroyNow();
    }

    /// <summary>Kinds that are not in the table (road crates, daily boxes) use the first row.</summary>
    public static (string Crate, string Clip) KindOf(DMysteryBox.eType type) =>
        Kinds[(int)type >= 1 && (int)type <= Kinds.Count ? (int)type - 1 : 0];

    private static (string, string) Opens(string name, string ending = "_Open") =>
        ("Special_Reward_" + name, "Reward_Crate_" + name + ending);
}
