using Sorvik.Engine;

namespace Sorvik.Content;

/// <summary>The mix settings of a family of sounds.</summary>
/// <param name="Priority">When voices run out, the lowest priority is dropped first.</param>
/// <param name="Near">
/// The distance from the camera within which it plays at full volume. It must be large: a source is soon far behind, and a warning must be
/// heard while there is time to steer.
/// </param>
/// <param name="Words">A sound belongs to the family if its name contains one of these.</param>
public sealed record SoundFamily(string Name, SoundGroup Group, float Volume, int Priority, float Near, params string[] Words)
{
    /// <summary>How many semitones each play may be higher or lower. Sounds with a melody keep their pitch.</summary>
    public float PitchVariation { get; init; }

    /// <summary>A sound belongs to the first family whose words match its name.</summary>
    public static readonly SoundFamily[] All =
    [
        new("music", SoundGroup.Music, 1, 5, 0, "/music/"),
        new("land", SoundGroup.Ambience, 1, 2, 0, "/land/"),
        new("car", SoundGroup.Vehicle, 1, 4, 20, "/engines/", "fx_vehicle", "fx_Car_"),
        new("rage", SoundGroup.Vehicle, 1, 4, 20, "_Beast_"),
        new("warnings", SoundGroup.Effects, 1, 3, 140, "strikershouts", "Crusher_Voice", "Jumper_Attack", "Jumper_Voice_Crazy", "/mine")
        {
            PitchVariation = 1
        },
        // A barrel hisses only for who stands beside it: a turret ride passes nine at once.
        new("leaks", SoundGroup.Effects, 0.5f, 0, 5, "/barrel") { PitchVariation = 3 },
        new("hazards", SoundGroup.Effects, 0.6f, 1, 28, "/striker", "fx_Game_Fire") { PitchVariation = 1 },
        new("horde", SoundGroup.Effects, 0.75f, 1, 130, "/horde"),
        new("crowd", SoundGroup.Effects, 0.5f, 0, 60, "fx_zombie") { PitchVariation = 2 },
        new("weapons", SoundGroup.Effects, 0.55f, 2, 20, "fx_Game_Weapon") { PitchVariation = 1.5f },
        // The player sits in it: it fills both ears, and no snapshot lowers it.
        new("wreck", SoundGroup.Interface, 1, 5, 0, "_Explosion_Wreck"),
        new("blasts", SoundGroup.Effects, 0.8f, 2, 80, "_Explosion_") { PitchVariation = 2 },
        new("hits", SoundGroup.Effects, 0.62f, 1, 45, "fx_Game_Hit_", "_Crash_", "_Slice_", "HeadShot", "Sawing", "/grinder", "Voice_Hit")
        {
            PitchVariation = 1.5f
        },
        new("pick-ups", SoundGroup.Effects, 0.9f, 2, 60, "fx_Coin", "fx_PowerUp", "fx_Game_"),
        new("screens", SoundGroup.Interface, 0.8f, 3, 0, ""),
    ];

    /// <param name="asset">A sound's name in the pack.</param>
    public static SoundFamily Of(string asset) => All.First(family => family.Words.Any(asset.Contains));

    /// <summary>
    /// The mixer's three snapshots. A popup lowers and muffles the road's sounds. Rage is the loudest part of a run: everything
    /// rises, the music most, and only the land makes room.
    /// </summary>
    public static void DefineSnapshots()
    {
        Define("Snapshot_Base", effects: new(0.72f, 1), vehicle: new(0.88f, 1), music: new(0.45f, 1), land: new(0.6f, 1));
        Define("Snapshot_PopUp", effects: new(0.34f, 0.25f), vehicle: new(0.3f, 0.25f), music: new(0.34f, 0.4f), land: new(0.34f, 0.4f));
        Define("Snapshot_Beast", effects: new(0.66f, 1), vehicle: new(0.86f, 1), music: new(0.85f, 1), land: new(0.3f, 0.3f));
    }

    private static void Define(string name, MixerLevel effects, MixerLevel vehicle, MixerLevel music, MixerLevel land) =>
        AudioMixer.DefineSnapshot(name, (SoundGroup.Effects, effects), (SoundGroup.Vehicle, vehicle),
            (SoundGroup.Music, music), (SoundGroup.Ambience, land));
}
