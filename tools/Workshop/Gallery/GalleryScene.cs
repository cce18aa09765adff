using System.Text.Json.Nodes;
using Sorvik.Content;
using Sorvik.Engine;
using Sorvik.Game;

namespace Sorvik.Workshop;

/// <summary>The interface's widgets in every state, and stacked screens. Everything works: click through it, or let a play do so.</summary>
public static class GalleryScene
{
    private const string Texts = """

        GALLERY_title	THE WORKSHOP
        GALLERY_popup	POPUP
        GALLERY_list	200 ROWS
        GALLERY_toasts	TOASTS
        GALLERY_spot	SPOTLIGHT
        GALLERY_count	COUNT UP
        GALLERY_cards	CARDS
        GALLERY_icons	ICONS
        GALLERY_parts	PARTS
        GALLERY_record	NEW BEST!
        GALLERY_go	DRIVE
        GALLERY_pay	UPGRADE
        GALLERY_back	BACK
        GALLERY_quit	QUIT
        GALLERY_video	VIDEO
        GALLERY_sure	SELL IT?
        GALLERY_crate	LOOT CRATE
        GALLERY_fuel	Fuel
        GALLERY_speed	Top speed
        GALLERY_grip	Handling
        GALLERY_rows	SCOREBOARD
        GALLERY_another	ASK AGAIN
        GALLERY_all	ALL
        GALLERY_owned	OWNED
        GALLERY_none	NONE
        GALLERY_sounds	Sounds
        GALLERY_opens	Opens in chapter {0}
        """;

    /// <summary>The game's texts, and those of the gallery.</summary>
    public static TextReader? ReadTexts(string language) =>
        Languages.Read(language) is { } texts ? new StringReader(texts.ReadToEnd() + Texts) : null;

    public static void Build() => StartGame().Show<GUI_Gallery>();

    /// <summary>As if the server had answered with the built-in tables.</summary>
    public static void LogIn()
    {
        var tables = ServerBalances.BuiltIn().Select(static table => KeyValuePair.Create<string, JsonNode?>(table.Key, table.Value));
        User.OnLoggedIn(new ResponseMsg(1, new JsonObject { ["bal"] = new JsonObject(tables) }, 0, 0));
    }

    /// <summary>The rules and a player with some money, but no garage and no road.</summary>
    public static GUI_2D StartGame()
    {
        GameDatas.SetDefaultTexts(type => BalanceTexts.Read(type.ToString()));
        Localization.OpenTexts = ReadTexts;
        ContentPainters.Register();
        Boot.Start();
        LogIn();
        CGame.Level = CGame.eLevel.Garage;
        User.Params[eItemID.coin] = 48250;
        User.Params[eItemID.gold] = 312;
        User.Params[eItemID.token_vehicle_bronze] = 7;
        User.Name = "ROADKILL";

        new Node("Localization").Add<Localization>();
        var screens = GUI_2D.Create();
        new Node("Game").Add(new CGame { storage = new Node("Storage").Add<Storage>() });
        return screens;
    }
}
