namespace Sorvik.Game;

// The numbers of the drive itself. Fuel and armor are in the units of the vehicle's gauges; the beast-mode bar is full at 100.
// Change them in src/Content/Balance/general.txt: its rows replace the values below, which apply only to a key that it lacks.
public static partial class GameDatas
{
    public static float FUEL_CONSUMPTION_PER_SEC = 5; // outside beast mode, before the vehicle's own factor
    public const float GL_HEAD_SHOT_CHANCE = 0.1f;
    public static float HIT_DAMAGE_SCATTER = 0; // no rule reads it

    // Revive: gold for the first and the second of a run; what comes back for a rewarded video (1) or for gold (2)
    public static int REVIVE_GOLD_1 = 3;
    public static int REVIVE_GOLD_2 = 5;
    public static int REVIVE_FUEL_1 = 10;
    public static int REVIVE_ARMOR_1 = 2;
    public static int REVIVE_FUEL_2 = 20;
    public static int REVIVE_ARMOR_2 = 5;

    // Armor that a hit costs; the vehicle's barrier resistance softens what a roadblock does
    public static float GL_ADDARMOR_HIT_NORMAL_ZOMBIE = 0;
    public static float GL_ADDARMOR_HIT_FAT_ZOMBIE = -2;
    public static float GL_ADDARMOR_HIT_STRIKER = -3;
    public static float GL_ADDARMOR_HIT_CAR = -1;
    public static float GL_ADDARMOR_HIT_BIG_CAR = -2;
    public static float GL_ADDARMOR_HIT_EXPLODING_CAR = -2;
    public static float GL_ADDARMOR_HIT_EXPLODABLE_CAR = -10;
    public static float GL_ADDARMOR_HIT_BRICK = -1; // containers too
    public static float GL_ADDARMOR_HIT_BRICK_HARD = -3;
    public const float GL_ADDARMOR_HIT_BIG_ROCK = 0;
    public static float GL_ADDARMOR_HIT_BARREL = -3;
    public static float GL_ADDARMOR_HIT_LANDMINE = -3;

    // What fills the beast-mode bar
    public const float GL_ADDBEASTMODE_FULL = 100;
    public static float GL_ADDBEASTMODE_HIT_ZOMBI_NORMAL = 2;
    public static float GL_ADDBEASTMODE_HIT_ZOMBI_FAT = 3;
    public static float GL_ADDBEASTMODE_HIT_ZOMBI_JUMPER = 3;
    public static float GL_ADDBEASTMODE_HIT_ZOMBI_STRIKER = 7.5f;
    public static float GL_ADDBEASTMODE_SHOT_ZOMBI_NORMAL = 4;
    public static float GL_ADDBEASTMODE_SHOT_ZOMBI_JUMPER = 4; // no rule reads it: a shot grabber fills as much as any zombie
    public static float GL_ADDBEASTMODE_SHOT_ZOMBI_STRIKER = 15;
    public static float GL_ADDBEASTMODE_EXPLODED_ZOMBIE_NORMAL = 2;
    public const float GL_ADDBEASTMODE_EXPLODED_ZOMBIE_JUMPER = 2;
    public static float GL_ADDBEASTMODE_AFTERJUMP = 10;
    public static float GL_ADDBEASTMODE_COMBO = 0; // for each kill of a combo

    // Power-ups on the road; general.txt sets what counts
    public static float GL_ADDFUEL_POWERUP = 10;
    public static float GL_ADDBEASTMODE_POWERUP = 50;
    public static int GL_ADDARMOR_POWERUP = 2;
    public const int GL_ADDAMMO_POWERUP = 1;

    /// <summary>The road of a stage that has none of its own.</summary>
    public static readonly IReadOnlyList<Road.eID> FixRoadList =
        [Road.eID.desert1, Road.eID.desert1, Road.eID.desert1, Road.eID.urban1, Road.eID.urban1];
}
