/*
 * Draws the card of a turret ride and leads a tap on it to the weapon choice. Layout creates a
 * fixed number of reward cells; Refresh fills them in the order of the ride's rewards and then
 * hands the entry to ShowEntry. OnStart reads the gameMode that Refresh stored, so a card must be
 * refreshed before it can be started.
 */
using Sorvik.Engine;

namespace Sorvik.Game;

/// <summary>A turret ride: where it leads, and what its missions pay.</summary>
public sealed class GUI_Turret_Panel : ModePanel
{
    private const int Cells = 3;
    private const float RewardHeight = 108;

    private readonly VQSprite[] reward_sprite = new VQSprite[Cells];
    private readonly Label[] reward_count = new Label[Cells];
    private StillPicture bgr_image = null!;

    public GMTurret gameMode { get; private set; } = null!;

    protected override string UnlockClip => "GUI_Turret_Unlock_Card";

    protected override void Layout(Area area)
    {
        var room = area.Card(out card);
        var cells = room.CutBottom(RewardHeight, 0).Inset(6).Columns(Cells, 6);
        card.RaiseReason(RewardHeight);
        for (int i = 0; i < Cells; i++) PlaceReward(cells[i].AsNode($"reward {i}"), out reward_sprite[i], out reward_count[i]);
        bgr_image = room.Still();
    }

    public void Refresh(GMTurret gm, bool isJustUnlocked)
    {
        gameMode = gm;
        bgr_image.Still = ModePictures.Of(gm);
        // Filtering comes before Take, so an entry of amount 0 uses up no cell: amounts 5, 0, 2,
        // 1, 4 fill the cells with 5, 2 and 1. The limit also keeps i within the arrays below.
        var items = gm.GetRewards().SelectMany(static reward => reward.Items)
            .Where(static entry => entry.Value >= 1 && entry.Key.ItemID != eItemID.none).Take(Cells);
        foreach (var (i, (item, amount)) in items.Index())
            Screens.SetRewardGUI(item, amount, reward_sprite[i], reward_count[i], null, shortenFormat: false);
        ShowEntry(gm, gm.Name, isJustUnlocked);
    }

    public override IEnumerator<Wait> OnStart()
    {
        if (!gameMode.IsUnlocked()) yield break;
        Click();
        User.ActualMissionLevel[eTier.gm_turret] = gameMode.levelID;
        yield return Await(Screens.CloseIE<GUI_MenuHighlight>());
        yield return Await(GUI_WeaponSelect_Popup.Open(gameMode, showTurretOnly: true));
    }
}
