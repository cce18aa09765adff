/*
 * Builds the popup for a running timer and the tickets that shorten it. Layout cuts the panel from
 * the outside in, so the order of the cuts decides where each row lands, and the ticket row exists
 * only if the player had a ticket when the popup was created. ShowSubject then fills the window
 * with a picture of what the timer is for, or with an icon if there is none. Each GUI_TimerTicket
 * reads its count from User.Params in Refresh and keeps no copy, so Refresh must be called again
 * after the count changes.
 */
using System.Numerics;
using Sorvik.Engine;
using static Sorvik.Game.VQSpriteData.eVQSprite;

namespace Sorvik.Game;

public sealed partial class GUI_TimerInProgress
{
    /// <summary>
    /// Used both to enlarge the popup and to cut the row. Changing it in one place only would
    /// squeeze or stretch everything above the tickets.
    /// </summary>
    private const float TicketsHeight = 84;

    /// <summary>The bar flashes when a video has cut it.</summary>
    private static readonly TrackClip cut = new TrackClip(0.8f)
        .Color<Gauge>("", static (light, color) => light.Color = Color.White.WithAlpha(color.W), Ease.Smooth,
            (0, Vector4.Zero), (0.1f, Vector4.One), (0.8f, Vector4.Zero));

    public Button btn_close = null!, btn_video = null!, btn_finish = null!, btn_free = null!;
    private Label lbl_time = null!, lbl_gold = null!, lbl_subtitle = null!, lbl_video_time = null!;
    private Label lbl_title_car = null!, lbl_title_weapon = null!, lbl_title_parts = null!, lbl_title_speedup = null!;
    private Gauge pb = null!, pb_renderer_fx = null!;
    private Burst ps_timer = null!;
    private AnimationPlayer anim_pb_timer = null!;
    private VQSprite subject = null!;
    /// <summary>
    /// Stays empty when the ticket row is left out, so loops over it need no check.
    /// </summary>
    private GUI_TimerTicket[] tickets = [];

    /// <summary>Read once, so that the row doesn't vanish when the last ticket is spent.</summary>
    private readonly bool hasTickets = GameDatas.TimerTicket_Datas.Keys.Any(static id => User.Params[id] > 0);

    protected override void Layout(Area screen)
    {
        // With tickets the height grows by 84 plus one gap, which leaves the other rows the same
        // room as in a popup of 440.
        var panel = Popup(screen, 760, 440 + (hasTickets ? TicketsHeight + Area.Gap : 0), "TIMER_title", PlateColor.Red);
        CloseButton(out btn_close);
        // Zip stops at the shorter side: with three kinds of ticket the fourth column stays empty,
        // and a fifth kind would not be shown.
        if (hasTickets)
            tickets = [.. panel.CutBottom(TicketsHeight).Columns(4, 10).Zip(GameDatas.TimerTicket_Datas.Keys, GUI_TimerTicket.Put)];
        // Cut from the bottom after the tickets, so the buttons sit above them.
        PlaceButtons(panel.CutBottom(96).Columns(2));
        var window = panel.CutLeft(230).Well(10, 10);
        window.Backlight(0.4f);
        window.Icon(out subject);

        var title = panel.CutTop(40, 2);
        // The four titles lie in the same area, so just one of them should be active at a time.
        lbl_title_car = title.Text("TIMER_busy_car", TextRole.Name.Gold, TextAlign.Left);
        lbl_title_weapon = title.Text("TIMER_busy_weapon", TextRole.Name.Gold, TextAlign.Left);
        lbl_title_parts = title.Text("TIMER_busy_parts", TextRole.Name.Gold, TextAlign.Left);
        title.Text(out lbl_title_speedup, TextRole.Name.Gold, TextAlign.Left);
        panel.CutTop(54, 0).Text(out lbl_subtitle, TextRole.Body, TextAlign.Left);
        var bar = panel.CutBottom(30, 4);
        bar.Bar(out pb, PlateColor.Yellow);
        // A second filling over the same bar serves as the flash. It adds its colour to what is
        // below and starts clear, so it can't be seen until the clip turns it white at 0.1 seconds
        // and clear again by 0.8.
        bar.Filling(out pb_renderer_fx, PlateColor.Yellow);
        (pb_renderer_fx.Adds, pb_renderer_fx.Color) = (true, Color.Clear);
        // The clip's track has an empty path and animates a Gauge, so it has to be played on the
        // node that holds the flashing gauge itself.
        anim_pb_timer = Clips.On(pb_renderer_fx.Node, cut);
        ps_timer = bar.AsNode(nameof(ps_timer)).Burst(icon_timer);
        lbl_time = panel.IconText(icon_timer, "", TextRole.Score, TextAlign.Left, iconSize: 56);
    }

    private void PlaceButtons(Area[] places)
    {
        lbl_video_time = places[0].CaptionedButton(out btn_video, "TIMER_watch", PlateColor.Violet, icon_video);
        lbl_gold = places[1].CaptionedButton(out btn_finish, "TIMER_finish", PlateColor.Green, gold_small);
        // Laid over the finish button in the same place, so only one of the two should be active.
        places[1].Button(out btn_free, "TIMER_finish_free", PlateColor.Yellow);
    }

    /// <summary>What the player is waiting for.</summary>
    private void ShowSubject(TimerSaveData timer)
    {
        // Without storage, vehicles and weapons get no picture and end up with the timer or forge
        // icon below. Part pictures don't need it.
        var storage = CGame.Instance?.storage;
        // The meaning of id depends on the type: a vehicle for the car timers, a part type for the
        // weapon timers. A car part needs both numbers, the vehicle in id and the part in id2.
        var picture = timer.type switch
        {
            eTimerType.car or eTimerType.car_fuel or eTimerType.car_armor => storage?.GetVehicleSprite((eVehicle)timer.id, false),
            eTimerType.weapon or eTimerType.weapon_damage or eTimerType.weapon_reload =>
                storage?.GetWeaponSprite((ePartType)timer.id, false),
            eTimerType.car_part => GUI_CarCustomizationPart.PictureOf((eVehicle)timer.id, (ePartType)timer.id2),
            _ => null,
        };
        // Types without a picture of their own come here too: explore and the daily box have fixed
        // icons, and the rest are told apart by IsForge.
        if (picture != null) RewardPicture.Show(subject, picture);
        else
            RewardPicture.Show(subject, timer.type switch
            {
                eTimerType.explore => icon_Scavenge_badge,
                eTimerType.daily_reward_box => mysterybox_free_loot_large,
                _ => timer.IsForge ? icon_forge : icon_timer,
            });
    }
}

/// <summary>A ticket that takes some minutes off a timer, with the number that the player has.</summary>
public sealed class GUI_TimerTicket : Widget
{
    public eItemID id = eItemID.timerTicket0;
    public Button btn_use = null!;
    private Label lbl_title = null!, lbl_count = null!;
    private Node go_have = null!, go_donthave = null!;
    private Burst ps_use = null!;

    internal static GUI_TimerTicket Put(Area area, eItemID id)
    {
        // The id must be set before Refresh, which looks up both the count and the title by it;
        // until then the ticket holds the default kind.
        area.Put(out GUI_TimerTicket ticket, $"{id}").id = id;
        ticket.Refresh();
        return ticket;
    }

    protected override void Layout(Area area)
    {
        // The two backgrounds share the area and Refresh shows one of them. Only the first is
        // touchable, so a ticket with a count of zero can't be tapped.
        area.AsNode(out go_have).Touchable(out btn_use).Plate(static (width, height) => new ButtonPlate(width, height, PlateColor.Blue));
        area.AsNode(out go_donthave).Well();
        // Title and count are placed in the area itself and not in either background, so they stay
        // visible when the count is zero.
        var room = area.Inset(10, 8);
        room.CutTop(26, 0).Text(out lbl_title, TextRole.Caption);
        lbl_count = room.IconText(icon_ticket, "", TextRole.Value);
        ps_use = area.Burst(icon_timer);
    }

    public void Refresh()
    {
        int count = User.Params[id];
        lbl_title.SetText(GameDatas.TimerTicket_Datas[id].GetTitle());
        lbl_count.SetText(Util.FormatCash(count));
        go_have.SetActive(count > 0);
        go_donthave.SetActive(count == 0);
    }

    /// <summary>
    /// Plays the burst only. Taking the ticket away and cutting the timer are up to the caller, who
    /// also has to call Refresh for the new count.
    /// </summary>
    public void Use() => ps_use.Play();
}
