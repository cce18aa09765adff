namespace Sorvik.Game;

/// <summary>The slot that a part takes on a vehicle; 3 was never given.</summary>
public enum ePartPlacement
{
    Paint = 0,
    Vinyl = 1,
    Wheel = 2,
    FrontBumper = 4,
    BackBumper = 5,
    Roof = 6,
    Top = 7,
    Side = 8,
    Window = 9,
    Weapon = 10,
}
