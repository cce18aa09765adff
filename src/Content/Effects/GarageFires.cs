/*
 * Sets up the workshop's moving lights, particles and sounds in one call to Add. The welding
 * system made there is the shared state: GarageEffects receives it, while Flicker and Noises check
 * it on each step to set the arc's light and start its crackle. The drum fire and the dust start
 * by themselves and loop, but the welding does not.
 */
using System.Numerics;
using Sorvik.Engine;
using Sorvik.Game;

namespace Sorvik.Content;

/// <summary>What moves in the workshop: the welding arc with its sparks, the fire in the drum, and dust under the lamps.</summary>
internal static class GarageFires
{
    /// <summary>
    /// Shared by arc and sparks, so that both stop being emitted at the same moment.
    /// </summary>
    private const float ArcSeconds = 0.7f;

    /// <summary>
    /// One run emits about 170 × 0.7 = 119 sparks, which is under MaxCount. Sparks already in
    /// flight stay in the world and fall under the positive gravity.
    /// </summary>
    private static readonly ParticleStyle sparks = new()
    {
        Duration = ArcSeconds,
        Rate = 170,
        MaxCount = 170,
        Opening = 75,
        Radius = 0.02f,
        StaysInWorld = true,
        Speed = (1.2f, 3.6f),
        Gravity = 7,
        Life = (0.4f, 0.85f),
        Size = (0.02f, 0.04f),
        Stretch = 0.035f,
        ColorA = Color.Rgb(0xfff0c0) * 1.5f,
        ColorB = Color.Rgb(0xff9028) * 1.5f,
        Additive = 1,
    };

    /// <summary>
    /// With no speed the dots stay on the spot, and their varying size makes the flicker. One comes
    /// about every 33 ms and the shortest lives 40 ms, so they overlap and IsBurning stays true
    /// during a run.
    /// </summary>
    private static readonly ParticleStyle arc = new()
    {
        Duration = ArcSeconds,
        Rate = 30,
        Speed = 0,
        Radius = 0.01f,
        Life = (0.04f, 0.09f),
        Size = (0.4f, 1.1f),
        ColorA = Color.Rgb(0x9cc8ff) * 1.5f,
        ColorB = Color.White,
        Additive = 1,
    };

    private static readonly ParticleStyle flames = new()
    {
        Loops = true,
        Rate = 30,
        Opening = 6,
        Radius = 0.14f,
        Speed = (0.6f, 1.2f),
        Life = (0.35f, 0.7f),
        Size = (0.3f, 0.5f),
        SizeOverLife = Curve.Linear((0, 1), (1, 0.25f)),
        OpacityOverLife = Curve.Linear((0, 0), (0.15f, 0.9f), (1, 0)),
        ColorA = Color.Rgb(0xffb040),
        ColorB = Color.Rgb(0xff6a18),
        EndTint = Color.Rgb(0xff4020),
        Spin = (-90, 90),
        Additive = 1,
        Sheet = (Puffs.Cells, Puffs.Cells),
    };

    /// <summary>
    /// The speed range spans zero, so motes drift both ways. At 7 a second and a mean life of 5.5
    /// s, about 38 float at once.
    /// </summary>
    private static readonly ParticleStyle dust = new()
    {
        Loops = true,
        Rate = 7,
        Shape = ParticleShape.Box,
        Box = new Vector3(3, 1.2f, 3.5f),
        Speed = (-0.08f, 0.08f),
        Gravity = 0.01f,
        Life = (4, 7),
        Size = (0.015f, 0.03f),
        OpacityOverLife = Curve.Linear((0, 0), (0.5f, 0.55f), (1, 0)),
        ColorA = Color.Rgb(0xffe0b0),
        ColorB = Color.Rgb(0xb0d0ff),
        Additive = 1,
    };

    public static void Add(Node effects, Node sounds)
    {
        var torch = Behind(effects, GarageRoom.Back, GarageRoom.Arc);
        // The arc must be added first, because First is what the light and the sound follow. Pitch
        // -90 would be straight up; -100 tips the sparks 10 degrees beyond that.
        var welding = new EffectLayers(torch)
            .Add("Arc", EffectLayers.Dots, arc).Add("Sparks", EffectLayers.Dots, sparks, pitch: -100).First;
        effects.Add(new GarageEffects { sparksLight = welding });
        new EffectLayers(Behind(effects, GarageRoom.Left, GarageRoom.Fire)).Add("Flames", EffectLayers.Clouds, flames, pitch: -90)
            .First.PlaysAtStart = true;
        new Node("Dust", effects) { Position = new Vector3(0, 1.6f, 0) }
            .Add(new ParticleSystem(dust, EffectLayers.Dots) { PlaysAtStart = true });
        effects.Add(new Flicker(welding));
        sounds.Add(new Noises(welding, SoundAssets.AddSource(sounds, GarageAmbience.Room),
            SoundAssets.AddSource(sounds, GarageAmbience.Arc)));
    }

    /// <summary>Creates an object under a wall's furniture, so that it is hidden together with that wall.</summary>
    private static Node Behind(Node effects, GarageRoom.Wall wall, Vector3 place)
    {
        var node = new Node(wall.Name, effects) { Position = place };
        // The component sits on the effects node, not on the node that it hides.
        effects.Add(new CutawaySide { Side = node, Inside = GarageScene.InsideOf(wall) });
        return node;
    }

    private static bool IsBurning(ParticleSystem welding) => welding.IsRunning && welding.Count > 0;

    /// <summary>Makes the light of the welding arc and the fire flicker on the baked room.</summary>
    private sealed class Flicker(ParticleSystem welding) : Component, IStep
    {
        private static readonly ValueName arcLight = "_Arc", fireLight = "_Fire";

        public void Step()
        {
            // Wrapping before the cast keeps the float small enough for smooth sines, however long
            // the game runs.
            float time = (float)(Clock.Time % 1000);
            // The fourth component is the strength. It is written on each step, so the arc's light
            // drops to 0 once the welding ends.
            Material.Global.Set(arcLight, new Vector4(GarageRoom.Arc, IsBurning(welding) ? Rng.Effects.Range(1.6f, 2.6f) : 0));
            // The strength stays between 0.25 - 0.24 = 0.01 and 0.25 + 0.24 = 0.49, so it cannot
            // turn negative. Raise an amplitude only together with the base.
            Material.Global.Set(fireLight,
                new Vector4(GarageRoom.Fire, 0.25f + 0.14f * MathF.Sin(time * 11) + 0.1f * MathF.Sin(time * 27)));
        }
    }

    private sealed class Noises(ParticleSystem welding, AudioSource? room, AudioSource? crackle) : Component, IStep
    {
        public void Step()
        {
            // The pattern also fails for null, so a missing source is skipped.
            if (room is { IsPlaying: false })
            {
                room.Loop = true;
                room.Play();
            }
            // The crackle is restarted only after it has ended, not on each step. Nothing here
            // stops it, so a clip may outlast the arc.
            if (IsBurning(welding) && crackle is { IsPlaying: false }) crackle.Play();
        }
    }
}
