/*
 * Builds the screen on which one of three opponents is picked, and the card that shows each of
 * them. Layout creates the nodes that Wire then hooks up; SetOpponents later fills the cards
 * through Refresh and marks the chosen one through SetSelected.
 */
using Sorvik.Engine;

namespace Sorvik.Game;

public sealed partial class GUI_PVP_ChooseOpponent
{
    /// <summary>
    /// SetOpponents indexes its players and its three point values by this array's length, so all
    /// three must grow together.
    /// </summary>
    private readonly GUI_PVP_Opponent[] pvpOpponents = new GUI_PVP_Opponent[3];
    private ServerWait go_Loading = null!;
    private Node go_Opponents = null!;
    private Button btnStart = null!;

    protected override void Layout(Area screen)
    {
        screen.Scenery(ArenaParts.Pit, 0.35f);
        var menu = FullScreen(screen);
        gmTier = eTier.gm_pvp;
        Header(menu, "", out var btnClose);
        menu.Put(out go_Loading);
        var room = menu.Middle(1280, menu.Height).AsNode(out go_Opponents);
        // Cut from the opponents' node, so the button stays hidden with the cards until
        // SetOpponents shows them.
        room.CutBottom(92).Middle(400, 92).Button(out btnStart, "ARENA_start", PlateColor.Yellow, Key.Enter);
        foreach (var (i, place) in room.Columns(pvpOpponents.Length).Index()) place.Put(out pvpOpponents[i], $"pvpOpponent{i + 1}");
    }
}

/// <summary>One opponent to choose: his car, his face, his rank, and what beating him brings.</summary>
public sealed class GUI_PVP_Opponent : Widget
{
    private Card card = null!;
    private VQSprite r_carPic = null!;
    private Face r_avatarPic = null!;
    private RankBadge spr_rank = null!;
    private Label lbl_Point = null!;

    public Button btnBgr => card.Touch;

    protected override void Layout(Area area)
    {
        var room = area.Card(out card).Inset(12);
        // A player's name is shown literally, not read as markup.
        card.lblName.Markup = false;
        room.CutBottom(48, 4).Text(out lbl_Point, TextRole.LargeValue.Gold);
        var top = room.CutTop(120, 0).Columns(2);
        top[0].Put(out r_avatarPic);
        top[1].Put(out spr_rank);
        // The side follows the width alone, whatever height the cuts have left.
        room.At(0, 0, room.Width, room.Width).Icon(out r_carPic);
    }

    public void Refresh(PvPPlayer player, int reward)
    {
        card.lblName.SetText(player.Name);
        lbl_Point.SetText($"WIN {reward} PTS");
        RewardPicture.Show(r_carPic, CGame.Instance?.storage?.GetVehicleSprite(player.VehicleType, false));
        r_avatarPic.Show(player.AvatarID);
        // This overload prints the sub-rank as given; the one for a range would look up its name.
        spr_rank.Show(player.Rank, player.SubRank.ToString());
    }

    public void SetSelected(bool isSelected) => card.IsSelected = isSelected;
}
