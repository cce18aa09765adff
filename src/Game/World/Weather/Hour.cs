namespace Sorvik.Game;

/// <summary>
/// The time of day and the weather of a run. <see cref="RoadLook"/> has the light of each, and <see cref="RunHours"/> says when.
/// </summary>
public enum Hour
{
    Noon, Dawn, Haze, Sunset, Dusk, Storm, Smog, Moon,

    /// <summary>The hours of roads that are named after them, which only the turret's rides have.</summary>
    RainyNight, Fog,
}
