using Sorvik.Engine;

namespace Sorvik.Content;

/// <summary>
/// The numbers of a body: seven curves from tail to nose, and what happens at its ends. Metres; the wheels stand on y = 0.
/// </summary>
internal sealed record CarShape
{
    /// <summary>The ends of the body along z.</summary>
    public required float Tail { get; init; }
    public required float Nose { get; init; }

    /// <summary>Half of the width, at the crease.</summary>
    public required Curve Half { get; init; }

    /// <summary>Where the side turns into the bonnet: its height, and its width relative to the crease's.</summary>
    public required Curve Shoulder { get; init; }
    public Curve ShoulderRatio { get; init; } = new(new Curve.Key(0, 0.9f));

    /// <summary>How much higher the middle of the bonnet is than the shoulder.</summary>
    public Curve Crown { get; init; } = new(new Curve.Key(0, 0.05f));
    public required Curve Crease { get; init; }
    public required Curve Sill { get; init; }

    /// <summary>How far the sill stands back under the crease.</summary>
    public float Tuck { get; init; } = 0.06f;

    /// <summary>Radii of the corners at crease and shoulder.</summary>
    public float CreaseRound { get; init; } = 0.08f;
    public float ShoulderRound { get; init; } = 0.06f;

    /// <summary>The rounding of nose and tail: its length, and how much width and height they lose.</summary>
    public float EndRound { get; init; } = 0.2f;
    public float EndNarrow { get; init; } = 0.1f;
    public float EndLower { get; init; } = 0.05f;

    /// <summary>How far the corners of nose and tail lie behind their middle, and how far they lean forward.</summary>
    public float NoseBow { get; init; } = 0.12f;
    public float NoseLean { get; init; }
    public float TailBow { get; init; } = 0.08f;
    public float TailLean { get; init; }

    /// <summary>How far the fenders stand out round the wheels.</summary>
    public float Fender { get; init; } = 0.04f;
}

/// <summary>The glass house: heights, the ends along z at its foot and at the roof, and half of the width there.</summary>
internal sealed record CabinShape(
    float Foot, float Roof, float FootFront, float FootRear, float RoofFront, float RoofRear, float FootHalf, float RoofHalf)
{
    public float Round { get; init; } = 0.11f;
    public float Crown { get; init; } = 0.04f;
    public float FrontBow { get; init; } = 0.1f;
    public float RearBow { get; init; } = 0.06f;
}

/// <summary>An axle: where it is, how large its wheels are, and where their outer faces stand.</summary>
internal sealed record Axle(float Z, float Radius, float Width, float OuterX)
{
    public float MiddleX => OuterX - Width / 2;
}
