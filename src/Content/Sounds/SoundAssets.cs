using Sorvik.Engine;
using Sorvik.Game;

namespace Sorvik.Content;

/// <summary>All sounds of the game: the build jobs that make them, and the templates from which a scene plays them.</summary>
public static class SoundAssets
{
    private const string Crowd = "sounds/land/arena";

    private static readonly string[] sources = ["Content/Sounds"];
    private static readonly Dictionary<string, SoundClip> clips = [];

    public static IEnumerable<Recipe> Recipes =>
    [
        .. Impacts.All, .. Voices.All, .. Weapons.All, .. Signals.All, .. Fanfares.All, .. Hazards.All,
        new("fx_vehicle_idle_4_turret", -24, () => Engines.Truck.Idling(2), Loops: true),
    ];

    public static void Plan(AssetPlan plan)
    {
        foreach (var recipe in Recipes)
            plan.Add($"sounds/{recipe.Name}", sources, output => Put(output, $"sounds/{recipe.Name}", recipe.Finish()));
        foreach (var song in Songs.All)
            plan.Add($"sounds/music/{song.Name}", sources, output => PutMusic(output, $"sounds/music/{song.Name}", song.Play()));
        foreach (var land in Enum.GetValues<Road.eAmbientSound>())
            plan.Add($"sounds/land/{land}", sources, output => Put(output, $"sounds/land/{land}", Ambiences.Make(land)));
        plan.Add(Crowd, sources, output => Put(output, Crowd, Ambiences.Arena()));
        foreach (var voice in Engines.All)
            plan.Add(voice.Name, sources, output =>
            {
                var (full, loop) = voice.Accelerate();
                Put(output, $"{voice.Name}/full", full);
                Put(output, $"{voice.Name}/loop", loop);
                Put(output, $"{voice.Name}/stop", voice.Stop());
                Put(output, $"{voice.Name}/rev", voice.Rev(4));
                Put(output, $"{voice.Name}/challenge", voice.Challenge(4));
            });
    }

    private static void Put(AssetOutput output, string name, params ReadOnlySpan<Tape> channels) =>
        Put(output, name, Tape.Rate, noise: -45, channels);

    /// <summary>Tracks last minutes, so they also go without what lies above 16 kHz.</summary>
    public static void PutMusic(AssetOutput output, string name, params ReadOnlySpan<Tape> ears)
    {
        const int Rate = 32000;
        // Nothing masks the noise in the menus.
        Put(output, name, Rate, name.EndsWith("menu") ? -51 : -45, ears[0].Resample(Rate), ears[1].Resample(Rate));
    }

    /// <summary>
    /// Rounds the samples as far as nobody hears it, which halves a sound's size in the pack. The noise of it lies so many decibels below
    /// the sound's loudest moment.
    /// </summary>
    private static void Put(AssetOutput output, string name, int rate, float noise, params ReadOnlySpan<Tape> channels)
    {
        float level = MathF.Pow(10, (Loudness.Measure(channels) + noise) / 20) * MathF.Sqrt(12) * short.MaxValue;
        float step = MathF.Pow(2, MathF.Round(MathF.Log2(MathF.Max(1, level)))) / short.MaxValue;
        foreach (var channel in channels)
            foreach (ref float sample in channel.Samples.AsSpan()) sample = MathF.Round(sample / step) * step;
        output.Sound(name, rate, channels.Length, Recipe.ToSamples(channels));
    }

    /// <summary>Loaded once for all scenes. Null if the pack doesn't have the sound, which then stays silent.</summary>
    private static SoundClip? Find(string name)
    {
        if (clips.TryGetValue(name, out var clip)) return clip;
        if (!Assets.Has(name)) return null;
        var sound = Assets.Sound(name);
        return clips[name] = new SoundClip(name, sound);
    }

    /// <summary>The sound manager of a scene with its templates.</summary>
    public static void AddManager()
    {
        SoundFamily.DefineSnapshots();
        // The scene before may have ended in the middle of a beast mode.
        AudioMixer.BlendTo("Snapshot_Base", 0);

        var node = new Node("Sounds");
        var looping = Recipes.Where(recipe => recipe.Loops).Select(recipe => recipe.Name).ToHashSet();
        var manager = new SoundManager
        {
            l_sounds2D = [.. Enum.GetNames<SoundManager.eSoundClip2D>().Select(name => Add(node, name, $"sounds/{name}"))],
            l_sounds3D =
            [
                .. Enum.GetNames<SoundManager.eSoundClip3D>().Select(name => Add(node, name, $"sounds/{name}", looping.Contains(name)))
            ],
            menuMusic = AddMusic(node, "menu"),
        };
        manager.menuMusic?.Clip?.Prepare();
        foreach (string track in (ReadOnlySpan<string>)["run_1", "run_2", "turret_1", "turret_2"])
            if (AddMusic(node, track) is { } music) manager.InGameMusics.Add(music);
        node.Add(manager);
    }

    /// <summary>Adds groans to a display-only crowd, which has no game rules to play them.</summary>
    public static void AddGroans(Node[] places)
    {
        var node = new Node("Groans");
        AudioSource[] voices = [.. Enum.GetNames<SoundManager.eSoundClip3D>().Where(static name => name.StartsWith("fx_zombievoices"))
            .Select(name => Add(node, name, $"sounds/{name}")).OfType<AudioSource>()];
        if (voices.Length > 0) node.Add(new RandomSound { minRange = 0.3f, maxRange = 0.9f, positions = places, audioSources = voices });
    }

    /// <summary>The land's own sounds, for a scene with a road.</summary>
    public static void AddAmbience()
    {
        var node = new Node("Ambience");
        node.Add(new AmbientSoundManager
        {
            ambients = [.. Enum.GetValues<Road.eAmbientSound>().Select(land => Add(node, $"{land}", $"sounds/land/{land}", loop: true))],
        });
        node.Add(new HordeSound { murmur = Add(node, "Horde", $"sounds/{Voices.Horde}", loop: true) });
    }

    /// <summary>The noise of the arena's stands. The screens around a duel find it by its name.</summary>
    public static void AddCrowd(Node arena) => Add(arena, ArenaSound.Name, Crowd, loop: true);

    /// <summary>Gives a driven vehicle its engine.</summary>
    public static void AddEngine(Vehicle vehicle)
    {
        if (vehicle.vehicleSound is not { } sound) return;
        var voice = Engines.Of(vehicle.vType);
        sound.mute = false;
        sound.GearTime = voice.GearTime;
        sound.Engine_Full = Template("Engine_Full", "full");
        sound.Engine_Max_Loop = Template("Engine_Max_Loop", "loop", loop: true);
        sound.Engine_Stop = Template("Engine_Stop", "stop");
        sound.PVP_Engine1 = Template("PVP_Engine1", "rev");
        sound.PVP_Engine2 = Template("PVP_Engine2", "challenge");

        AudioSource? Template(string name, string part, bool loop = false) => Add(vehicle.Node, name, $"{voice.Name}/{part}", loop);
    }

    /// <summary>A sound that belongs to one road object, whose rules start and stop it.</summary>
    public static AudioSource? AddSource(Node owner, string name) => Add(owner, name, $"sounds/{name}", loop: Hazards.Loops(name));

    private static AudioSource? AddMusic(Node parent, string name) => Add(parent, name, $"sounds/music/{name}", loop: true);

    private static AudioSource? Add(Node parent, string name, string asset, bool loop = false)
    {
        if (Find(asset) is not { } clip) return null;
        var family = SoundFamily.Of(asset);
        return new Node(name, parent).Add(new AudioSource
        {
            Clip = clip,
            Group = family.Group,
            Volume = family.Volume,
            Priority = family.Priority,
            InWorld = family.Near > 0,
            Loop = loop,
            NearDistance = family.Near,
            PitchVariation = family.PitchVariation,
            Takes = [clip, .. Enumerable.Range(2, Recipe.MostTakes - 1)
                .Select(take => Find(Recipe.TakeOf(asset, take))).OfType<SoundClip>()],
        });
    }
}
