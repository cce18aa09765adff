using Sorvik.Engine;

namespace Sorvik.Content;

/// <summary>A spray's direction: the pitch and yaw of a cone, and half its opening, in degrees.</summary>
internal readonly record struct Aim(float Pitch, float Yaw, float Opening)
{
    public static readonly Aim Around = new(0, 0, 180);
}

/// <summary>
/// The building blocks of a blood spray. Sizes, speeds and lifetimes are upper limits, below which particles vary at random.
/// </summary>
internal sealed class Spray(EffectLayers layers, Color tint, bool clings)
{
    public static readonly Color Red = Color.Rgb(0x800a08), Green = Color.Rgb(0x74b81c);

    private static readonly Curve endsLate = Curve.Linear((0, 1), (0.8f, 1), (1, 0));

    /// <summary>Drops that a flying piece leaves behind.</summary>
    public static ParticleStyle Trail => Drop(0, 0.22f) with
    {
        Rate = 250,
        Opening = 0.6f,
        Radius = 0.08f,
        Gravity = 5,
        Drag = 0,
        Size = (0.05f, 0.11f),
        Stretch = 0,
        ColorA = Red,
        ColorB = Red * 0.6f,
        StaysInWorld = true,
        Lit = 0.7f,
    };

    private float delay, seconds;

    /// <summary>Delays the layers that are added after this call.</summary>
    public Spray Later(float after)
    {
        delay = after;
        return this;
    }

    /// <summary>Spreads the emission of the following layers over this time.</summary>
    public Spray For(float time)
    {
        seconds = time;
        return this;
    }

    public Spray Mist(float size, int count, float life) => Add("Mist", EffectLayers.Clouds, count, Aim.Around, new()
    {
        Radius = size / 4,
        Speed = (0.5f, 1.5f * size),
        Drag = 3,
        Life = (0.55f * life, life),
        Size = (size / 2, size),
        SizeOverLife = Curve.Linear((0, 0.5f), (0.3f, 1), (1, 1.5f)),
        OpacityOverLife = Curve.Linear((0, 0.7f), (0.4f, 0.45f), (1, 0)),
        Sheet = (Puffs.Cells, Puffs.Cells),
    });

    public Spray Sheets(float size, int count, Aim aim, float speed, float life = 0.55f) =>
        Add("Sheets", EffectLayers.Shreds, count, aim, new()
        {
            Radius = size / 4,
            Speed = (0.3f * speed, speed),
            Gravity = 7,
            Drag = 4.5f,
            Life = (life / 2, life),
            Size = (0.45f * size, size),
            SizeOverLife = Curve.Linear((0, 0.55f), (0.25f, 1), (1, 1.25f)),
            OpacityOverLife = Curve.Linear((0, 1), (0.5f, 0.85f), (1, 0)),
            Spin = (-200, 200),
            Sheet = (Splats.Cells, Splats.Cells),
        });

    public Spray Drops(int count, Aim aim, float speed, float life = 0.8f) =>
        Add("Drops", EffectLayers.Shreds, count, aim, Drop(speed, life));

    /// <summary>
    /// Thin, and gone before they slow down and hang in the air as specks. Their speeds differ widely: equal ones open like a flower.
    /// </summary>
    public Spray Streaks(int count, Aim aim, float speed) => Add("Streaks", EffectLayers.Shreds, count, aim, Drop(speed, 0.42f) with
    {
        Radius = 0.4f,
        Speed = (0.08f * speed, speed),
        Drag = 1.5f,
        Size = (0.05f, 0.17f),
        SizeOverLife = Curve.Linear((0, 1), (1, 0.3f)),
        Stretch = 0.045f,
    });

    /// <summary>Torn clothes, which flutter over the roof and to the sides.</summary>
    public Spray Rags(int count)
    {
        layers.Add("Rags", EffectLayers.Debris, Piece(0.26f, 9) with
        {
            Duration = 0.05f,
            Bursts = [(0, count)],
            Opening = 70,
            Gravity = 6,
            Drag = 1.6f,
            Life = (0.55f, 0.85f),
            ColorA = Color.Rgb(0x4a6898),
            ColorB = Color.Rgb(0x8c7458),
            StaysInWorld = !clings,
            Lit = 0.9f,
        }, pitch: -90);
        return this;
    }

    /// <summary>Drops that follow each other on one arc, which makes them look like a liquid.</summary>
    public Spray Jets(int count, Aim aim, float speed)
    {
        for (int i = 0; i < count; i++)
        {
            // Upward jets lean in any direction; others stay within their cone.
            float lean = Rng.Effects.Range(0.3f, 1) * aim.Opening, turn = (i + Rng.Effects.Value) / count * MathF.Tau;
            var way = aim.Pitch == -90 ? new Aim(lean - 90, turn * Angles.ToDegrees, 2.5f)
                : new Aim(aim.Pitch + lean * MathF.Sin(turn) / 2, aim.Yaw + lean * MathF.Cos(turn), 2.5f);
            Add("Jet", EffectLayers.Shreds, 12, way, Drop(speed, 0.8f) with { Radius = 0.05f, Size = (0.11f, 0.24f) });
        }
        return this;
    }

    /// <param name="pitch">The pitch of the ring's axis: 0 faces along the road, -90 lies flat.</param>
    public Spray Ring(int count, float pitch, float speed, float life) =>
        Add("Ring", EffectLayers.Shreds, count, new Aim(pitch, 0, 90),
            Drop(speed, life) with { Speed = (0.85f * speed, speed), Gravity = 4, Drag = 3, Size = (0.14f, 0.26f) });

    /// <summary>A fountain that pulses like a heartbeat, weaker each time.</summary>
    public Spray Pulses(int beats, float gap)
    {
        for (int beat = 0; beat < beats; beat++)
            Later(beat * gap).Add("Pulse", EffectLayers.Shreds, 18, new Aim(-90, 0, 9), Drop(7.5f - 1.5f * beat, 0.6f));
        return this;
    }

    public Spray Lumps(int count, float size, float speed) =>
        Add("Lumps", EffectLayers.Shreds, count, new Aim(-90, 0, 70), Piece(size, speed), tint * 0.55f);

    public Spray Bone(int count) => Add("Bone", EffectLayers.Debris, count, new Aim(-60, 0, 70), Piece(0.18f, 8), Color.Rgb(0xf0e4c8));

    /// <summary>Ragged, with a hard edge: soft dots look like dust on the lens.</summary>
    private static ParticleStyle Drop(float speed, float life) => new()
    {
        Radius = 0.2f,
        Speed = (0.25f * speed, speed),
        Gravity = 14,
        Drag = 2.4f,
        Life = (0.55f * life, life),
        Size = (0.07f, 0.16f),
        SizeOverLife = Curve.Linear((0, 1), (1, 0.35f)),
        Stretch = 0.07f,
        Sheet = (Splats.Cells, Splats.Cells),
        OpacityOverLife = endsLate,
    };

    private static ParticleStyle Piece(float size, float speed) => new()
    {
        Radius = size,
        Speed = (0.4f * speed, speed),
        Gravity = 15,
        Drag = 0.4f,
        Life = (0.7f, 1.2f),
        Size = (size / 2, size),
        Spin = (-600, 600),
        OpacityOverLife = endsLate,
        Sheet = (Scraps.Cells, Scraps.Cells),
    };

    private Spray Add(string name, Material material, int count, Aim aim, ParticleStyle style, Color? color = null)
    {
        style = seconds > 0
            ? style with { Duration = seconds, Rate = count / seconds }
            : style with { Duration = delay + 0.05f, Bursts = [(delay, count)] };
        layers.Add(name, material, style with
        {
            Shape = aim == Aim.Around ? ParticleShape.Ball : ParticleShape.Cone,
            Opening = aim.Opening,
            ColorA = color ?? tint,
            ColorB = (color ?? tint) * 0.62f,
            StaysInWorld = !clings,
            Lit = 0.7f,
        }, aim.Pitch, aim.Yaw);
        return this;
    }
}
