/*
 * Builds the nodes of the bar and fills the fields through which the rest of the class shows
 * amounts, moves the marker and recognizes taps. Create adds the component to a template node and
 * calls MakeLayout, which hands Layout the area of the screen. Layout cuts that area into pieces
 * and passes them to the Place methods, so the order of the cuts decides what lies where.
 * OnGUILayoutChanged runs the same layout again and then restores the selected tab. The node
 * fields are null until the first layout has run, so it must come before SetSelection.
 */
using System.Numerics;
using System.Runtime.CompilerServices;
using Sorvik.Engine;
using static Sorvik.Game.VQSpriteData.eVQSprite;

namespace Sorvik.Game;

public sealed partial class GUI_TopBar : IFitsScreen
{
    public const float Height = 70;

    /// <summary>Cash, gold and player need this much; the tabs share the rest. Narrow tabs show only their icon.</summary>
    private const float RightPart = 580, NarrowTab = 150;

    /// <summary>Height of the line under the keys that counts down to the next one.</summary>
    private const float RechargeHeight = 20;

    private readonly LayoutRun layout = new();

    // Targets of the tutorial's spotlight.
    public Node btnMainMenu = null!, btnGarage = null!, btnWeapons = null!, btnMore = null!;
    public Node btnShopCoins = null!, btnShopGold = null!, btn_vip = null!, btn_energy = null!, btn_profile_pic = null!, btn_tokens = null!;
    public Node goMenu = null!;

    private Node buttonSelection = null!, goMainMenuBadge = null!, goGarageBadge = null!, goWeaponBadge = null!, goMoreBadge = null!;
    /// <summary>
    /// goBasic is the usual face of the map tab alone, as goMoreBasic is for the last tab. Garage
    /// and weapons have no sign to alternate with, so PlaceTabs drops that value for them.
    /// </summary>
    private Node goBasic = null!, goAttention = null!, goScavengeFinished = null!, goForgeFinished = null!,
        goQuestCompleted = null!, goChestAvailable = null!;
    private Node goMoreBasic = null!, goMoreAttention = null!, goCarPartInstall = null!;
    private Node go_avatar = null!, goEnergyNormal = null!, goEnergyInfinite = null!, go_energy_recharge = null!,
        goTokens = null!, goTokensBig = null!;
    private StillPicture placeFinished = null!;
    private AnimationPlayer attentionAnim = null!, moreAttentionAnim = null!, animEnergy = null!;
    private VQSprite vqIcon = null!;
    private Label lblCoins = null!, lblGold = null!, lbl_vip = null!, lbl_user_name = null!, lbl_energy = null!,
        lbl_energy_recharge = null!, lbl_chestCount = null!;
    private Label[] tabNames = [];
    private Burst ps_coins = null!, ps_golds = null!, psEnergyKey = null!;
    private Gauge pbCarPartInstall = null!;
    private (VQSprite Icon, Label Count)[] strip1 = [], strip2 = [];

    public static GUI_TopBar Create(Node parent)
    {
        // Assigned inside the callback, so Create relies on Build running it before it returns.
        GUI_TopBar bar = null!;
        Templates.Build(nameof(GUI_TopBar), parent, node =>
        {
            bar = node.Add(new GUI_TopBar());
            bar.MakeLayout();
        });
        return bar;
    }

    public void OnGUILayoutChanged()
    {
        MakeLayout();
        // The layout has just placed the marker on the first tab and set up the names of the tabs,
        // so the marker's place and the colors of the names must be applied again.
        SetSelection(selected);
    }

    private void MakeLayout() => layout.FillScreen(Node, Layout);

    private void Layout(Area screen)
    {
        float rightBorder = screen.Width / 2;
        var strip = screen.CutTop(Height, 0).Solid();
        // The upper and outer borders of the steel lie beyond the window.
        strip.At(0, 8, strip.Width + 30, Height + 16).Plate(static (width, height) => new NamePlate(width, height, PlateColor.Steel));

        // Each cut shrinks the strip it is taken from. Once the tabs have their share, strip is
        // only the RightPart on the right, and the calls below divide that.
        PlaceTabs(strip.CutLeft(strip.Width - RightPart, 0).AsNode(nameof(goMenu)));
        strip = strip.Inset(8, 8);
        // Arguments are evaluated from left to right, so the picture takes the outermost 54 units
        // and the name the 84 beside it. Swapping the two would swap their places on the bar.
        PlacePlayer(strip.CutRight(54, 6), strip.CutRight(84, 6));
        PlaceKeys(strip.CutRight(104, 8));
        // The share is worked out before the cut. Cash gets 53% of what player and keys have left,
        // and gold the remainder less the gap of 4.
        var cash = Money(strip.CutLeft(strip.Width * 0.53f, 4), nameof(btnShopCoins), cash_small,
            TextStyles.DisplayCoin, out lblCoins, out ps_coins);
        var gold = Money(strip, nameof(btnShopGold), gold_small, TextStyles.DisplayGold, out lblGold, out ps_golds);
        (btnShopCoins, btnShopGold) = (cash.Node, gold.Node);
        // The bar has already been cut off the screen, so half the remaining height is the lower
        // edge of the bar, and the corner lies 24 below it. Its size is zero: it is only a point
        // from which PlaceTokens measures.
        PlaceTokens(screen.At(rightBorder - screen.Center.X, screen.Height / 2 - 24, 0, 0).AsNode("corner"));
    }

    // ---- tabs ----

    private void PlaceTabs(Area row)
    {
        goMenu = row.Node;
        var tabs = row.Columns(4, 0);
        // SetSelection later hangs this node on the chosen tab at a depth of 0.1. That must stay
        // below the 0.2 by which Tab brings its tabs forward, or the marker would no longer lie
        // behind the tab's face.
        var marker = tabs[0].Inset(3, 3).AsNode(nameof(buttonSelection));
        marker.Plate(static (width, height) => new ButtonPlate(width, height, PlateColor.Yellow));
        buttonSelection = marker.Node;
        // Starts at the second tab, so that lines stand only between tabs: three for four tabs.
        foreach (var tab in tabs[1..]) tab.Inset(0, 14).CutLeft(2, 0).Color(Color.Black.WithAlpha(0.45f));

        var map = Tab(tabs[0], nameof(btnMainMenu), "TAB_map", icon_map, out var mapName, out goBasic, out goMainMenuBadge);
        var garage = Tab(tabs[1], nameof(btnGarage), "TAB_garage", icon_garage, out var garageName, out _, out goGarageBadge);
        var weapons = Tab(tabs[2], nameof(btnWeapons), "TAB_weapons", icon_weapon, out var weaponsName, out _, out goWeaponBadge);
        var more = Tab(tabs[3], nameof(btnMore), "TAB_more", icon_settings, out var moreName, out goMoreBasic, out goMoreBadge);
        (btnMainMenu, btnGarage, btnWeapons, btnMore) = (map.Node, garage.Node, weapons.Node, more.Node);
        // The order must follow eIndex, because SetSelection compares the position in this array
        // with the number of the tab.
        tabNames = [mapName, garageName, weaponsName, moreName];

        // The four signs made from mapSign share one place and cover each other, so each has a
        // node of its own that can be switched separately.
        var mapSign = Attention(map, out goAttention, "TAB_map");
        var photo = mapSign.AsNode(out goScavengeFinished).Middle(56, 46, 0, 3);
        photo.Color(Color.Black);
        placeFinished = photo.Inset(2).Still();
        goForgeFinished = Sign(mapSign, nameof(goForgeFinished), icon_forge, out _).Node;
        goQuestCompleted = Sign(mapSign, nameof(goQuestCompleted), icon_check, out _).Node;
        var chest = Sign(mapSign, nameof(goChestAvailable), mysterybox_gold, out _);
        goChestAvailable = chest.Node;
        chest.At(14, -12, 44, 24).Text(out lbl_chestCount, TextRole.SmallValue);
        attentionAnim = SignSwapper(map.Node, nameof(goAttention));

        var moreSign = Attention(more, out goMoreAttention, "TAB_more");
        Sign(moreSign, "achievement", icon_achievement, out _);
        moreAttentionAnim = SignSwapper(more.Node, nameof(goMoreAttention));

        var install = garage.Inset(16, 5).CutBottom(12, 0).AsNode(nameof(goCarPartInstall));
        install.Bar(out pbCarPartInstall, PlateColor.Yellow);
        goCarPartInstall = install.Node;
    }

    private static Area Tab(
        Area place, string name, string key, VQSpriteData.eVQSprite icon, out Label label, out Node basic, out Node badge)
    {
        // The marker of the selected tab lies between it and the bar.
        var tab = place.InFront(name, 0.2f).Solid();
        // Four tabs share the strip's width less 580, so they turn narrow below a width of 1180:
        // at 1280 each has 175 units, at 1100 only 130.
        bool isNarrow = tab.Width < NarrowTab;
        // The clip in SignSwapper finds this face by its name, so the two strings must stay equal.
        var face = tab.Inset(12, 10).AsNode("goBasic");
        basic = face.Node;
        label = face.IconText(icon, key, TextRole.Value, iconSize: isNarrow ? 44 : 36);
        // The label is hidden but still made, so tabNames has an entry for each tab and
        // SetSelection can style it at any width.
        label.Node.SetActive(!isNarrow);
        // In wide windows it stays with the tab's name, or it would float between two tabs.
        var sign = tab.At(Math.Min(tab.Width / 2 - 18, 96), 20, 26, 26).AsNode("badge");
        sign.Icon(noti_badge);
        badge = sign.Node;
        return tab;
    }

    /// <summary>
    /// The green face that alternates with a tab's usual one. It repeats the tab's name, so that the player still sees where the tab
    /// leads. Returns the room for its icon.
    /// </summary>
    private static Area Attention(Area tab, out Node node, string key, [CallerArgumentExpression(nameof(node))] string name = "")
    {
        // The name is the text of the argument given for node, such as goAttention. SignSwapper
        // gets the same name from its caller and animates the node by it.
        var sign = tab.Inset(3, 3).AsNode(out node, name);
        sign.Plate(static (width, height) => new ButtonPlate(width, height, PlateColor.Green));
        // A narrow tab has no room for the name, so the icon gets the whole face.
        if (tab.Width < NarrowTab) return sign;
        sign = sign.Inset(14, 0);
        var icon = sign.CutLeft(50, 8);
        sign.Middle(sign.Width, 40, 0, 3).Text(key, TextRole.Value);
        return icon;
    }

    private static Area Sign(Area attention, string name, VQSpriteData.eVQSprite icon, out VQSprite sprite)
    {
        var sign = attention.AsNode(name);
        sign.Middle(50, 50, 0, 3).Icon(out sprite, icon);
        return sign;
    }

    /// <summary>Turns the tab over to its sign and back, and rests in between.</summary>
    private static AnimationPlayer SignSwapper(Node tab, string sign)
    {
        // A repeated layout can meet a tab that already has its player; that one is kept instead
        // of adding a second.
        if (tab.Get<AnimationPlayer>() is { } known) return known;
        Vector3 open = Vector3.One, edge = new(1, 0, 1);
        // One round lasts 5 seconds. The usual face stands until 2 and is flat at 2.12, when the
        // sign begins to open; the sign stands from 2.24 to 4.8 and is flat at 4.92, when the
        // usual face returns. Each face opens only once the other has no height, and the values at
        // 5 equal those at 0, so the loop doesn't jump.
        var clip = new TrackClip(5, loops: true)
            .Scale("goBasic", Ease.Smooth, (0, open), (2, open), (2.12f, edge), (4.8f, edge), (4.92f, edge), (5, open))
            .Scale(sign, Ease.Smooth, (0, edge), (2.12f, edge), (2.24f, open), (4.8f, open), (4.92f, edge));
        return tab.Add(new AnimationPlayer().Add("attention", clip));
    }

    // ---- money, player, keys, tokens ----

    private static Area Money(
        Area place, string name, VQSpriteData.eVQSprite icon, TextStyle style, out Label amount, out Burst burst)
    {
        var group = place.AsNode(name).Solid();
        // The well ties an amount to its icon.
        group.Inset(20, 9).Plate(static (width, height) => new WellPlate(width, height));
        // The cuts below would shrink group itself; taking them from this inset of zero leaves it
        // whole for the caller.
        var room = group.Inset(0);
        room.CutRight(38, 4).Icon(icon_plus);
        var picture = room.CutLeft(46, 0);
        picture.Icon(icon);
        room.Inset(0, 6).Text(out amount, TextRole.Value.As(style), TextAlign.Right).EvenDigits = true;
        burst = picture.Burst(icon);
        return group;
    }

    private void PlacePlayer(Area picture, Area name)
    {
        var face = picture.Tappable(out btn_profile_pic);
        go_avatar = face.AsNode(nameof(go_avatar)).Node;
        // With markup off, characters in a player's name that would read as formatting are shown
        // as they are.
        name.Text(out lbl_user_name, TextRole.SmallValue, TextAlign.Right).Markup = false;
    }

    private void PlaceKeys(Area place)
    {
        // The VIP button and the keys lie on the same place. RefreshEnergy shows exactly one of
        // them, depending on whether gmTier is none.
        lbl_vip = place.Tappable(out btn_vip).IconText(icon_vip_badge, "", TextRole.Value.Gold, TextAlign.Right, 46);

        var keys = place.Tappable(out btn_energy);
        animEnergy = btn_energy.Get<AnimationPlayer>() ?? btn_energy.Add(KeyMoves());
        var key = keys.CutLeft(44, 4).AsNode("key");
        key.Icon(out vqIcon, icon_energy_story);
        psEnergyKey = key.Burst(icon_energy_story);
        // Cutting 20 units off the bottom lifts the middle of the rest by 10. RefreshEnergy lowers
        // the number by the same half when all keys are there and this line is hidden.
        var recharge = keys.CutBottom(RechargeHeight, 0).AsNode(nameof(go_energy_recharge));
        recharge.Text(out lbl_energy_recharge, TextRole.Small, TextAlign.Left).EvenDigits = true;
        go_energy_recharge = recharge.Node;
        var normal = keys.AsNode(nameof(goEnergyNormal));
        normal.Text(out lbl_energy, TextRole.SmallValue, TextAlign.Left);
        goEnergyNormal = normal.Node;
        var infinite = keys.AsNode(nameof(goEnergyInfinite));
        infinite.Text("TOPBAR_unlimited", TextRole.SmallValue.Gold, TextAlign.Left);
        goEnergyInfinite = infinite.Node;
    }

    /// <summary>
    /// PlayEnergyRefill appends the position of the mode in refillOrder, counted from 1, so the
    /// names run from 01 to 05. KeyMoves must add a clip for each of them.
    /// </summary>
    private const string EnergyConsuming = "GUI_TopBar_Energy_Consuming", EnergyRefill = "GUI_TopBar_Key_Refill_0";

    private static AnimationPlayer KeyMoves()
    {
        static Vector3 Size(float size) => new(size, size, 1);
        // Short, because the start of every run waits for it.
        var player = new AnimationPlayer().Add(EnergyConsuming, new TrackClip(0.3f)
            .Scale("key", Ease.Smooth, (0, Size(1)), (0.07f, Size(1.35f)), (0.16f, Size(0.6f)), (0.3f, Size(1)))
            .Call<Burst>(0.08f, "key", static burst => burst.Play()));
        // One for each mode, from the first to the last.
        for (int i = 1; i <= 5; i++)
            player.Add(EnergyRefill + i, new TrackClip(0.7f)
                .Scale("key", Ease.Smooth, (0, Size(0.2f)), (0.25f, Size(1.4f)), (0.45f, Size(0.92f)), (0.6f, Size(1.05f)), (0.7f, Size(1)))
                .Turn("key", Ease.Smooth, (0, new Vector3(0, 0, 180)), (0.3f, Vector3.Zero)));
        return player;
    }

    private void PlaceTokens(Area corner)
    {
        var tokens = corner.At(TokensHidden, 0, 216, 42).Tappable(out goTokens);
        btn_tokens = goTokens;
        strip1 = Strip(tokens);
        // A child of the first strip, so it moves and disappears with it. The step of 44 is the
        // height of 42 and a gap of 2.
        var second = tokens.At(0, -44, 216, 42).AsNode(nameof(goTokensBig));
        strip2 = Strip(second);
        goTokensBig = second.Node;

        static (VQSprite, Label)[] Strip(Area strip)
        {
            strip.Plate(static (width, height) => new WellPlate(width, height));
            // In each of the three cells the icon is cut off first and the label fills what is
            // left. The spread runs the query at once, so the nodes exist when Strip returns.
            return [.. strip.Inset(4, 4).Columns(3, 2).Select(static cell =>
                (cell.CutLeft(28, 1).Icon(icon_token), cell.Text(out _, TextRole.SmallValue, TextAlign.Left)))];
        }
    }
}
