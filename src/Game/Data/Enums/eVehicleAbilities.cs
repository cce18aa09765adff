namespace Sorvik.Game;

/// <summary>The bonus that a part or a vehicle grants.</summary>
public enum eVehicleAbilities
{
    None = 0,
    BeastmodeTime = 1,
    BeastmodeSpeed = 2,
    ExtraCash = 3,
    ExtraScore = 4,
    HighSpeed = 5,
    JumperResist = 6,
    HitResist = 7,
    BarrierResist = 8,
    ExplosiveResist = 9,
    ComboTime = 10,
    Handling = 11,
    Speed = 12,
    MAX = 13,
}
