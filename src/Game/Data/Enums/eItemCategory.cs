namespace Sorvik.Game;

/// <summary>The display category of an item: it picks the name and the picture of its kind.</summary>
public enum eItemCategory
{
    none = 0,
    cash = 1,
    gold = 2,
    token = 3,
    bundle = 4,
    mysteryBox = 5,
    forge = 6,
    weapon = 7,
    gameMode_challenge = 8,
    gameMode_endurance = 9,
    gameMode_explore = 10,
    gameMode_turret = 11,
    gameMode_pvp = 12,
    tier = 13,
    iap = 14,
    tokenConvert = 15,
    energy = 16,
    energyRefill = 17,
    energyUnlimited = 18,
    video = 19,
    vehicle = 20,
    ammo = 21,
    ticket = 22,
    doubleCoin = 23,
    bountySystem = 24,
    bountyReward = 25,
    skull = 26,
    vipPoint = 27,
}
