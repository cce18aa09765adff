using Sorvik.Engine;

namespace Sorvik.Game;

/// <summary>Where the camera of a <see cref="Still"/> stands.</summary>
public enum StillView
{
    /// <summary>Low behind the car, which drives into the crowd.</summary>
    Chase,

    /// <summary>The car comes towards the camera, the crowd after it.</summary>
    Front,

    /// <summary>The car stands across the road.</summary>
    Side,

    /// <summary>The car fills the picture, seen from the front and a little from above.</summary>
    Portrait,

    /// <summary>Over the car's roof, along its weapon.</summary>
    Gunner,

    /// <summary>Face to face with the crowd, or with the first prop; no car is seen.</summary>
    CloseUp,

    /// <summary>From high above the road: the place is the subject.</summary>
    Landscape,

    /// <summary>From behind the car, which has come to the <see cref="Still.Landmark"/>.</summary>
    Arrival,
}

/// <summary>The light of a <see cref="Still"/>. <see cref="OfRoad"/> is day, night or fog, as the road's id says.</summary>
public enum StillLight { OfRoad, Dusk, Embers, Toxic, Moon }

/// <summary>
/// Describes a photograph of a place, taken from the game's own roads, cars and zombies, for a tile or a card. Show it with
/// <see cref="Area.Still"/>. Equal descriptions share one picture.
/// </summary>
/// <param name="Seed">Chooses the variant of the road, the spot on it, and where the zombies stand.</param>
public sealed record Still(Road.eID Road, StillView View, int Seed = 0)
{
    /// <summary>The name of a template with a camera of its own, which is photographed in place of a road.</summary>
    public string? Set { get; private init; }

    public static Still Of(string set) => new(default, default) { Set = set };

    public StillLight Light { get; init; }

    /// <summary>For a place that is driven: the light of its run, in place of <see cref="Light"/>.</summary>
    public Hour? Hour { get; init; }

    public Season Season { get; init; }

    /// <summary>The style of a stretch with a place, which becomes the subject (see <see cref="RoadStyles.PlaceOf"/>); else 0.</summary>
    public int Place { get; init; }

    /// <summary>True for a picture taken between the stands of the duel arena, at the beginning of the road.</summary>
    public bool InArena { get; init; }

    /// <summary>The model of a building at the end of the road.</summary>
    public string? Landmark { get; init; }

    /// <summary>Null for a picture without a car.</summary>
    public eVehicle? Car { get; init; }

    /// <summary>A second car, racing beside the first.</summary>
    public eVehicle? Rival { get; init; }

    /// <summary>How heavily the cars are fitted out, from 0 (stock) to 5.</summary>
    public int Parts { get; init; } = 3;

    /// <summary>Names of further parts and paints on the first car, separated by spaces: for the portrait of somebody's own.</summary>
    public string Fitted { get; init; } = "";

    public ePartType? Weapon { get; init; }

    public int Zombies { get; init; }

    /// <summary>The kind of the nearest zombie and of every third one behind it; the rest are ordinary.</summary>
    public FigureKind Kind { get; init; }

    /// <summary>Names of road objects' models, separated by spaces, such as "bus barrel crate". "charred!" burns.</summary>
    public string Props { get; init; } = "";

    /// <summary>For a set that is a shelf: the template of what is piled up on it, and how many of them.</summary>
    public (string Template, int Count)? Pile { get; init; }

    /// <summary>The same with one of the player's cars in it, painted and fitted out as he drives it.</summary>
    public Still WithOwn(eVehicle car) =>
        this with { Car = car, Parts = 0, Fitted = string.Join(' ', User.GetVehicleSaveData(car).partList) };
}
