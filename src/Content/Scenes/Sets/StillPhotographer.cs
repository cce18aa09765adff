using System.Numerics;
using Sorvik.Engine;
using Sorvik.Game;

namespace Sorvik.Content;

/// <summary>
/// Takes the picture that a <see cref="Still"/> describes. Its models are unpacked on worker threads first. The set is then built on a
/// layer that no other camera sees, switched off between its frames, and taken down as soon as it is drawn. The present scene keeps its own
/// light and quality.
/// </summary>
internal static class StillPhotographer
{
    private const float PlaceAhead = 46;
    private const int Layer = 30, BestQuality = (int)eQuality.max;

    /// <summary>Smaller pictures are taken at twice the size and reduced, which smooths their edges.</summary>
    private const int LargestDoubled = 700 * 700;

    /// <summary>Positions are relative to the car: across, up and down the road.</summary>
    /// <param name="FieldOfView">Ignored for a portrait, which is as wide as its car.</param>
    /// <param name="Crowd">The range down the road in which the zombies stand.</param>
    private sealed record Framing(Vector3 Eye, Vector3 Target, float FieldOfView, float CarYaw, (float From, float To) Crowd,
        float PropsAt);

    private static readonly Dictionary<StillView, Framing> framings = new()
    {
        [StillView.Chase] = new(new(2.7f, 2.1f, -7), new(0.2f, 1.5f, 2), 48, -6, (2.5f, 22), 13),
        [StillView.Front] = new(new(-2.5f, 0.85f, -7), new(0.05f, 1.45f, 0), 46, 177, (1.5f, 20), 11),
        [StillView.Side] = new(new(-0.6f, 1.1f, -8.2f), new(0, 1.5f, 0), 44, 243, (3.5f, 20), 10),
        [StillView.Portrait] = new(new(-2.2f, 1.7f, -5.4f), new(0.05f, 0.66f, 0), 0, 168, (5, 20), 12),
        [StillView.Gunner] = new(new(1.5f, 2.7f, -3.9f), new(-0.4f, 1.3f, 9), 46, 0, (5.5f, 24), 17),
        [StillView.CloseUp] = new(new(0.3f, 1.05f, -3.6f), new(0, 1.35f, 0), 46, 0, (0, 14), 8),
        [StillView.Arrival] = new(new(3.6f, 2, -10), new(0, 6.2f, 22), 46, -8, (6, 16), 8),
        [StillView.Landscape] = new(new(3.5f, 6, -15), new(-1, 4, 14), 50, 0, (6, 40), 14),
    };

    private static readonly string[] lunges = ["hyperAttack_1", "chase_1", "hyperAttack_2", "chase_2", "hyperAttack_3", "walking_2",
        "chase_4"];

    /// <summary>The large textures that nearly every picture needs.</summary>
    public static readonly string[] SharedTextures =
        ["world/covers", "world/soil", "world/marks", SkyNoise.Name, Surroundings.World, "vehicles/wear", "vehicles/grunge"];

    /// <inheritdoc cref="StillSteps"/>
    public static IEnumerable<Task> Take(Still still, int width, int height)
    {
        var roads = Array.ConvertAll(RoadsOf(still), static name => Preload.Start(() => RoadSet.Unpack(name)));
        var assets = new Preload([.. SharedTextures, .. BodyOf(still.Car), .. BodyOf(still.Rival)], FigureMaterial.Picture(gore: false));
        foreach (var step in assets.Steps()) yield return step;
        yield return Task.WhenAll(roads);
        foreach (var road in roads)
        {
            if (road.Result is not { Map: not null } model) continue;
            RoadModels.Send(model);
            yield return Task.CompletedTask;
        }
        int times = width * height <= LargestDoubled ? 2 : 1;
        (width, height) = (width * times, height * times);
        var set = BuildSet(still, width / (float)height);
        using var exposure = new Exposure(width, height);
        try
        {
            yield return Task.CompletedTask;
            // A change of scene has destroyed the set.
            if (set.Root.IsGone()) set = BuildSet(still, width / (float)height);
            Draw(set, exposure);
        }
        finally
        {
            set.Root.DestroyNow();
        }
        // Loaded assets are only held by weak references.
        GC.KeepAlive((roads, assets));
        yield return Task.CompletedTask;
        exposure.Finish();
        yield return Task.CompletedTask;
        yield return exposure.Read().ContinueWith(picture => Reduce(picture.Result, times), TaskScheduler.Default);
    }

    private static IEnumerable<string> BodyOf(eVehicle? type) => VehicleAssets.Cars.Where(car => car.Type == type)
        .SelectMany(static car => new[] { car.Name + "/body", car.Name + "/body.far", car.Name + "/seams" });

    /// <summary>The names of the road models that the picture stands on; none for a set.</summary>
    private static string[] RoadsOf(Still still)
    {
        if (still.Set != null) return [];
        string first = still.InArena ? RoadAssets.ArenaName : RoadSet.NameOf(still.Road, still.Seed, still.Place);
        return [first, RoadSet.NameOf(RoadAfter(still.Road), still.Seed + 1)];
    }

    private static Road.eID RoadAfter(Road.eID road) => RoadPlan.Of(road) switch
    {
        var plan when plan.End == plan.Start => road,
        { End: Land.City } => Road.eID.urban1,
        { End: Land.Forest } => Road.eID.forest1,
        { End: Land.Tunnel } => Road.eID.tunnel1,
        _ => Road.eID.desert1,
    };

    private sealed record Set(Node Root, Camera Camera, Mood Mood);

    /// <summary>
    /// The scene-wide settings that the renderer uses. A set has its own, which replace the game's while it is built and drawn.
    /// </summary>
    private sealed record Mood(Lighting Light, Material? Sky, Vector2 Bend, int Quality, float ShadowDistance, Texture? Mirrored,
        bool HasLamps, bool IsStudio, bool HasSpot, bool ShowsGore)
    {
        /// <summary>Keeps it loaded while a still uses the other one.</summary>
        public Texture? Skin { get; } = FigureMaterial.Shared.MainTexture;

        public static Mood Current
        {
            get => new(Lighting.Current, Renderer.Sky, Engine.Bend.Amount, Engine.Quality.Index, Engine.Quality.ShadowDistance,
                Material.Global.GetTexture("_Cube"), RoadMaterials.HasLamps, Material.Global.IsOn("STUDIO"),
                Material.Global.IsOn("SPOT"), FigureMaterial.ShowsGore);
            set
            {
                (Lighting.Current, Renderer.Sky, Engine.Bend.Amount) = (value.Light, value.Sky, value.Bend);
                (Engine.Quality.Index, Engine.Quality.ShadowDistance) = (value.Quality, value.ShadowDistance);
                Material.Global.Set("_Cube", value.Mirrored);
                Material.Global.Switch("STUDIO", value.IsStudio);
                Material.Global.Switch("SPOT", value.HasSpot);
                RoadMaterials.HasLamps = value.HasLamps;
                FigureMaterial.ShowsGore = value.ShowsGore;
                RoadMaterials.SetGore(value.ShowsGore);
            }
        }
    }

    private static Set BuildSet(Still still, float aspect)
    {
        var (before, root) = (Mood.Current, new Node("Still"));
        try
        {
            // No gore: the picture is cached, and the player may change the setting later.
            Mood.Current = before with
            {
                Bend = default,
                Quality = BestQuality,
                ShadowDistance = 130,
                Mirrored = Texture.Find(Surroundings.World),
                IsStudio = false,
                HasSpot = false,
                ShowsGore = false,
            };
            var camera = still.Set != null ? BuildTemplate(still, root, aspect) : Build(still, root, aspect);
            root.SetLayerBelow(Layer);
            var set = new Set(root, camera, Mood.Current with { ShowsGore = false });
            root.SetActive(false);
            return set;
        }
        catch
        {
            root.DestroyNow();
            throw;
        }
        finally
        {
            Mood.Current = before;
        }
    }

    private static void Draw(Set set, Exposure exposure)
    {
        var before = Mood.Current;
        try
        {
            Mood.Current = set.Mood;
            set.Root.SetActive(true);
            Animations.PoseNow(set.Root);
            exposure.Draw(set.Camera);
        }
        finally
        {
            Mood.Current = before;
        }
    }

    private static Camera BuildTemplate(Still still, Node root, float aspect)
    {
        var set = Templates.Create(still.Set!, root)!;
        if (still.Pile is var (template, count)) LootShelf.Pile(set, template, count, aspect);
        var camera = set.GetBelow<Camera>()!;
        (camera.LayerMask, camera.Enabled) = (1 << Layer, false);
        return camera;
    }

    private static Camera Build(Still still, Node root, float aspect)
    {
        var set = new RoadSet(root, new Rng(still.Seed * 31 + (int)still.Road)) { Season = still.Season };
        var plan = RoadPlan.Of(still.Road);
        (still.InArena ? set.AddArena() : set.AddStretch(still.Road, still.Seed, still.Place))
            .AddStretch(RoadAfter(still.Road), still.Seed + 1);
        var view = framings[still.View];
        // On a stretch between two landscapes, frame the transition.
        var middle = new Vector3(0, 0, plan.End != plan.Start ? MathF.Max(plan.ChangeAt - 45, 16) : set.Random.Range(20f, 60f));
        if (still.InArena) middle.Z = Arena.GateZ - 14;
        if (still.Place > 0)
        {
            var place = Places.MiddleOf(still.Place);
            middle.Z = place.Z - PlaceAhead;
            // The camera goes round the car until the place is behind it, or just looks there from the road.
            var way = Quaternion.CreateFromAxisAngle(V3.up, MathF.Atan2(place.X, PlaceAhead));
            view = still.View == StillView.Landscape
                ? view with
                {
                    Eye = new Vector3(-MathF.Sign(place.X) * 3, 3.4f, -14),
                    Target = new Vector3(place.X * 0.8f, 7.5f, PlaceAhead),
                    FieldOfView = 43
                }
                : view with { Eye = Vector3.Transform(view.Eye, way) };
        }
        var look = still.Light switch
        {
            _ when still.Hour is { } hour => RoadSet.LookOf(still.Road, hour, still.Season),
            StillLight.Dusk => SetLooks.Dusk,
            StillLight.Embers => SetLooks.Embers,
            StillLight.Toxic => SetLooks.Toxic,
            StillLight.Moon => SetLooks.Moon,
            _ => RoadSet.LookOf(still.Road),
        };
        var light = set.Light(look);
        if (still.Hour == null && still.Light is StillLight.Dusk or StillLight.Embers || plan.Hour == Hour.Fog) light.AimSun(-14, 11);
        // Headlights behind the camera act as a fill light against the backlight.
        (light.Headlights, light.HeadlightPosition) = (MathF.Max(1.1f, look.Headlights), middle + view.Eye + new Vector3(0, 0, -7));

        AddCars(set, still, view, middle.Z);
        AddCrowd(set, still, view, middle.Z);
        AddProps(set, still, view, middle.Z);
        if (still.Landmark is { } building) set.AddProp(building, 0, middle.Z + view.Target.Z, yaw: 6);

        var eye = new Node("Camera", root) { Position = middle + view.Eye * (still.Rival == null ? 1 : 1.2f) };
        eye.LookAt(middle + view.Target);
        // A portrait picture keeps the horizontal view of a square one, and a wide one zooms in a little.
        float half = still.View == StillView.Portrait ? FrameCar(eye, root, aspect)
            : MathF.Tan(view.FieldOfView / 2 * Angles.ToRadians) / (aspect < 1 ? aspect : MathF.Pow(MathF.Min(aspect, 2), 0.35f));
        return eye.Add(new Camera
        {
            FieldOfView = 2 * MathF.Atan(half) / Angles.ToRadians,
            Far = 235,
            LayerMask = 1 << Layer,
            PostEffects = new PostEffects { Vignette = 0.55f },
            Enabled = false,
        });
    }

    /// <summary>Turns the camera to the middle of the car, and returns how much it must see above it for all of the car to fit.</summary>
    private static float FrameCar(Node eye, Node root, float aspect)
    {
        const float Margin = 1.12f;
        List<Vector3> outline = [];
        foreach (var mesh in root.AllBelow<CarMesh>()) mesh.AddOutline(outline);
        // The middle of what the camera sees is not that of the car, whose near end looks larger.
        for (int i = 0; i < 3; i++)
        {
            var seen = outline.ConvertAll(point => Seen(eye, point));
            eye.LookAt(eye.ToWorld(new Vector3((seen.Min(Across) + seen.Max(Across)) / 2, (seen.Min(Up) + seen.Max(Up)) / 2, 1)));
        }
        return Margin * outline.ConvertAll(point => Seen(eye, point)).Max(seen => MathF.Max(MathF.Abs(seen.X) / aspect, MathF.Abs(seen.Y)));

        static Vector2 Seen(Node eye, Vector3 point) => eye.ToLocal(point) is var local ? new Vector2(local.X, local.Y) / local.Z : default;
        static float Across(Vector2 seen) => seen.X;
        static float Up(Vector2 seen) => seen.Y;
    }

    private static void AddCars(RoadSet set, Still still, Framing view, float z)
    {
        if (still.View == StillView.CloseUp) return;
        float apart = still.Rival == null ? 0 : 1.5f;
        if (still.Car is { } car)
        {
            var look = set.AddCar(car, -apart, z, view.CarYaw, still.Parts, still.Weapon);
            look.Beams = 1;
            VehicleTemplates.Fit(look, car,
                [.. still.Fitted.Split(' ', StringSplitOptions.RemoveEmptyEntries).Select(Enum.Parse<ePartType>)]);
        }
        if (still.Rival is { } rival) set.AddCar(rival, apart, z + 0.8f, view.CarYaw + 5, still.Parts, still.Weapon).Beams = 1;
    }

    private static void AddCrowd(RoadSet set, Still still, Framing view, float z)
    {
        bool hasCar = still.Car != null && still.View != StillView.CloseUp;
        for (int i = 0; i < still.Zombies; i++)
        {
            float away = float.Lerp(view.Crowd.From, view.Crowd.To, MathF.Pow(i / MathF.Max(still.Zombies, 8), 1.15f));
            // The camera looks across the road: the crowd follows its line of sight, to the left and the right in turn.
            float line = float.Lerp(view.Eye.X, view.Target.X, (away - view.Eye.Z) / (view.Target.Z - view.Eye.Z));
            float least = hasCar && away < 7 ? 2.1f : 0.7f;
            float aside = i == 0 && !hasCar ? 0
                : (i % 2 * 2 - 1) * set.Random.Range(least, least + 0.6f + 0.28f * (away - view.Crowd.From));
            var kind = i % 3 == 0 ? still.Kind : FigureKind.Normal;
            string clip = kind switch
            {
                FigureKind.Crusher => "Idle",
                FigureKind.Normal => lunges[(i + still.Seed) % lunges.Length],
                _ => "run",
            };
            set.AddZombie(Math.Clamp(line + aside, -8, 8), z + away, 180 + aside * 6 + set.Random.Range(-12f, 12f), clip, kind);
        }
    }

    private static void AddProps(RoadSet set, Still still, Framing view, float z)
    {
        bool isSubject = still is { View: StillView.CloseUp, Zombies: 0 };
        foreach (var (i, word) in still.Props.Split(' ', StringSplitOptions.RemoveEmptyEntries).Index())
        {
            float side = i % 2 * 2 - 1, yaw = set.Random.Range(20f, 60f) * side + 180;
            var (x, away) = !isSubject ? (side * set.Random.Range(3.4f, 5.4f), view.PropsAt + 3.5f * i)
                : (i == 0 ? 0 : side * (1 + 0.35f * i), 1 + 1.4f * i);
            set.AddProp(word.TrimEnd('!'), x, z + away, yaw, burns: word.EndsWith('!'));
        }
    }

    /// <summary>Also makes it opaque: the renderer leaves glow in the fourth channel.</summary>
    private static Picture Reduce(Picture large, int times)
    {
        var small = new Picture(large.Width / times, large.Height / times);
        for (int i = 0; i < small.Width * small.Height; i++)
        {
            var (x, y) = (i % small.Width * times, i / small.Width * times);
            int first = (y * large.Width + x) * 4, right = (times - 1) * 4, down = right * large.Width;
            for (int channel = 0; channel < 3; channel++)
            {
                int at = first + channel;
                small.Pixels[i * 4 + channel] =
                    (byte)((large.Pixels[at] + large.Pixels[at + right] + large.Pixels[at + down] + large.Pixels[at + down + right]) / 4);
            }
            small.Pixels[i * 4 + 3] = 255;
        }
        return small;
    }
}
