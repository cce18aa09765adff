/*
 * Gathers the builders of screens and effects under names, together with two popups made for the
 * purpose. Each entry first gets a game, a prepared player, a hub or a garage from a helper class,
 * then opens its screen on it. The private methods serve the entries that need more than one call,
 * such as changed requirements, opponents set on opening, or figures with routes. The popups at
 * the end create their widgets in Layout and, for the leaderboard, fill them in Show.
 */
using System.Numerics;
using Sorvik.Engine;
using Sorvik.Game;
using static Sorvik.Game.VQSpriteData.eVQSprite;

namespace Sorvik.Workshop;

/// <summary>The finished screens, widgets and effects that the game doesn't use at present.</summary>
public static class SpareScreens
{
    /// <summary>
    /// The entries only hold functions, so reading the table builds nothing. WorkshopScenes adds
    /// them to its own table, so a name used there must not be used again here.
    /// </summary>
    public static readonly (string Name, Action Build)[] All =
    [
        ("animators", AnimatorScene.Build),
        ("monologues", MonologueShow.Build),
        ("options", static () => GalleryScene.StartGame().Run(GUI_Options.Open())),
        ("best-moments", static () => GalleryScene.StartGame().Run(GUI_BestMoments.Open(new Vector3(-400, -250, 0), Moment))),
        ("ranking-list", static () => GalleryScene.StartGame().Show<GUI_GalleryRanking>()),
        ("widgets", static () => GalleryScene.StartGame().Show<GUI_GalleryWidgets>()),
        ("belongings", GUI_Belongings.Build),
        ("start-all-modes", static () => StartScreens.Prepare().Run(GUI_StartGame.Open(User.LastSelectedTier, User.LastSelectedLevelId))),
        ("skip-mission", static () => StartScreens.Prepare().Run(GUI_SkipMission.Open(0, null, new Vector3(0, 100, 0)))),
        ("recommendations", Recommendations),
        ("mode-popups", Popups),
        ("choose-opponent", ChooseOpponent),
        ("no-adverts", static () => StoreScreens.Start(GUI_SpecialOffer_NoAds.Open)),
        ("credits", static () => HubScreens.Begin(static _ => GUI_2D.Instance!.ShowIE<GUI_Credits>())),
        ("tutorial-overlay", static () => HubScreens.Begin(static hub =>
            GUI_MenuTutorial.Open("ARENA", "The lock is off. Race another driver for his rank.", Padlock(hub.btnArena.Node),
                hub.btnArena.Node))),
        ("survivors", static () => GarageScenes.InGarage(Survivors)),
        ("weapon-evolve", static () => GarageScenes.InGarage(WeaponEvolve)),
    ];

    public static Texture Moment => Texture.Find("chapters/1")!;

    private static void Recommendations()
    {
        var screens = StartScreens.Prepare();
        // Prepare has already reached this stage; reaching it again hands it back, so that its
        // requirements can be replaced. This has to come before Show, which reads them. The enum
        // values are stored as floats.
        StartScreens.Reach(eTier.tier2, 9).requirements =
            [new(RequirementType.vehicle, (float)eVehicle.pickup), new(RequirementType.weapon, (float)ePartType.weapon_minigun)];
        screens.Show<GUI_Recommendations>();
    }

    /// <summary>The three popups about a challenge and an expedition, each when the one before is closed.</summary>
    private static void Popups()
    {
        var screens = GalleryScene.StartGame();
        screens.Run(Steps());

        static IEnumerator<Wait> Steps()
        {
            yield return Wait.For(GUI_ChallengeCompleted.Open(ModeScreens.Entry<GMChallenge>(4)));
            yield return Wait.For(GUI_ExploreFinished.Open(ModeScreens.Entry<GMExplore>(4), RewardScreens.Haul(), 20));
            yield return Wait.For(GUI_ExploreFailed.Open(ModeScreens.Entry<GMExplore>(8), 0));
        }
    }

    private static void ChooseOpponent()
    {
        // The game must be running before Choice is evaluated, because Choice prepares the screen
        // that is about to open.
        GalleryScene.StartGame();
        GUI_2D.Instance!.Show<GUI_PVP_ChooseOpponent>(Choice());
    }

    /// <summary>
    /// Registers the opponents for the moment the screen opens, and only then returns the values to
    /// open it with. The callback and the values use the same duel, so the opponents match the
    /// tournament shown.
    /// </summary>
    public static object?[] Choice()
    {
        var duel = RivalScreens.Duel();
        RivalScreens.WhenOpen<GUI_PVP_ChooseOpponent>(screen => screen.SetOpponents(RivalScreens.Opponents(duel)));
        return [duel.tournamentData, duel];
    }

    /// <summary>
    /// Init has to run before the quad is fetched, since nothing else here puts one on the node.
    /// </summary>
    private static Drawable Padlock(Node tile)
    {
        var node = new Node("Padlock", tile) { LocalScale = new(110, 110, 1) };
        node.Add(new VQSprite(VQSpriteData.eVQSprite.icon_lock)).Init();
        return node.Get<Quad>()!;
    }

    /// <summary>Two walk their routes, and two stand by the car and talk.</summary>
    private static void Survivors(GUI_Garage garage)
    {
        garage.Run(garage.OnViewCar(true));
        var talk = new Story3D([new(eCharacterId.me, "Will it hold?"), new(eCharacterId.character2, "No."), new(eCharacterId.me, "Good.")]);
        foreach (var (index, id) in talk.CharacterIds.Index())
        {
            var speaker = Person(id);
            // The first speaker stands at (1.9, -1.6) turned by 60 degrees, the second at (2.9,
            // -0.6) turned by 230, so they look in nearly opposite directions.
            speaker.Node.Place(new Vector3(1.9f + index, 0, -1.6f + index), Angles.ToRotation(0, 60 + 170 * index, 0));
            speaker.Init(eCharacter3DType.missionDialog);
        }
        var (first, second) = (Person(eCharacterId.character1), Person(eCharacterId.character3));
        // Routes are set before Init, and each in the field that goes with its type:
        // missionWayPoints for mission1, missionWayPoints2 for mission2.
        first.missionWayPoints = Route(new(-4, 0, -3.6f), new(0.5f, 0, -3.9f), new(3.4f, 0, 1));
        second.missionWayPoints2 = Route(new(2.2f, 0, 3.6f), new(-2, 0, 3.6f), new(-2.2f, 0, -2));
        first.Init(eCharacter3DType.mission1);
        second.Init(eCharacter3DType.mission2);

        // Finds the figure in the game's storage and creates one from its template. CGame.Instance
        // must exist by then, so this works only once the garage is up.
        static Character3D Person(eCharacterId id) =>
            Templates.Create(CGame.Instance!.storage!.GetCharacter3D(id)!.Node.Template)!.Get<Character3D>()!;

        // The nodes have no parent, so the places count as world positions and not as offsets from
        // the walker.
        static WayPoint[] Route(params Vector3[] places) =>
            [.. places.Select(static place => new Node("Way point") { Position = place }.Add(new WayPoint { waitingTime = 2 }))];
    }

    private static void WeaponEvolve(GUI_Garage garage)
    {
        // The panel gets an area of 800 by 600 on a node of its own under the garage, and needs
        // the data of the selected weapon before it is shown.
        Area.Around(new Node("evolve", garage.Node), 800, 600).Put(out GUI_WeaponEvolve panel);
        panel.Init(WeaponDatas.GetDatas(User.SelectedWeapon)!);
        garage.Run(panel.Show());
    }
}

/// <summary>A slider, and particles that show a small picture.</summary>
public sealed class GUI_GalleryWidgets : GUI_Base
{
    protected override void Layout(Area screen)
    {
        var panel = Popup(screen, 760, 600, "SETTINGS_title");
        panel.CutTop(76).Put(out Slider slider);
        slider.Value = 0.4f;
        var fountain = panel.AsNode("fountain").Node;
        // If Layout runs again and gets the same node back, the particles are already there, and a
        // second system would double them.
        if (fountain.Get<ParticleSystem>() != null) return;
        var style = new ParticleStyle { Loops = true, Rate = 20, Size = 36, Speed = 90, Shape = ParticleShape.Ball };
        fountain.Add(new ParticleSystem(style, AtlasMaterials.Of(star_gold)) { PlaysAtStart = true });
        fountain.Add<VQSpriteParticle>().Set(star_gold, VQSpriteData.eVQSpriteRenderMode.Additive);
    }

    protected override void Wire() => OnCloseAction = Close;
}

/// <summary>A made-up leaderboard, and the first days of the daily rewards.</summary>
public sealed class GUI_GalleryRanking : GUI_Base
{
    private readonly GUI_Profile_DailyBonus_Item[] days = new GUI_Profile_DailyBonus_Item[5];
    private GUI_RankingList list = null!;

    protected override void Layout(Area screen)
    {
        var panel = Popup(screen, 760, 600, "SETTINGS_leaderboards");
        // The strip for the days is cut off first, so the list takes what is left above it. The
        // array's length sets the number of columns.
        foreach (var (day, place) in panel.CutBottom(130).Columns(days.Length).Index()) place.Put(out days[day], $"day{day}");
        panel.Put(out list);
    }

    public override IEnumerator<Wait> Show(object?[] values)
    {
        OnCloseAction = Dismiss;
        for (int day = 0; day < Math.Min(days.Length, DailyBonus.DailyBonuses.Count); day++) days[day].Init(day);
        // The rows are added only after the popup has opened.
        yield return Wait.For(base.Show([]));
        // Without a social plugin the fourth player is null, and the list then gets a score with
        // no player. The last name looks like a colour tag, which shows how the list treats markup
        // in names.
        SocialFriend?[] players = [new("Gasket"), new("Moth"), new("Tar"), PluginManager.social?.GetMe(), new("Pike"), new("<color=#f00>")];
        // The list runs this itself, so Show ends without waiting for the rows.
        list.Run(list.Set([.. players.Select((player, i) => new Leaderboard.Score(null, player, 912_000 - 71_300 * i, 998 + i))]));
    }
}
