using Sorvik.Content;
using Sorvik.Game;

namespace Sorvik.Balance;

/// <summary>
/// What a stage recommends: the fuel and armor of its chapter's first car after some upgrades. They rise with the stages in turn, and
/// never beyond what this car can reach.
/// </summary>
internal sealed class Needs
{
    private const int Upgrades = 15;

    /// <summary>
    /// The hits that every gun lands on a crusher from when it is in range until it leaps, and on a grabber until it is passed. A crusher
    /// catches four times as much of a shotgun's blast. Only two blasts reach a grabber, but chance adds half as much again to each.
    /// </summary>
    private const int ShotsAtCrusher = 10, ShotsAtGrabber = 3;

    private readonly VehicleTable.Car car;
    private readonly int chapter;
    private readonly double damageUpgrades;

    /// <summary>0 when the car needs no upgrade.</summary>
    public int Fuel { get; }
    public int Armor { get; }

    public double FuelOfCar => Fuel > 0 ? Fuel : car.Fuel.From;
    public double ArmorOfCar => Armor > 0 ? Armor : car.Armor.From;

    private Needs(int chapter, double fuelUpgrades, double armorUpgrades)
    {
        this.chapter = chapter;
        car = VehicleTable.Cars.First(car => car.Chapter == chapter);
        Fuel = After(car.Fuel, (int)Math.Ceiling(fuelUpgrades));
        Armor = After(car.Armor, (int)Math.Ceiling(armorUpgrades));
        damageUpgrades = armorUpgrades;
    }

    public static Needs Of(int chapter, int stage, int lastUpgrade)
    {
        if (stage == 1) return new(chapter, 0, 0);
        // The second stage asks for one upgrade of each, because the garage is explained there.
        int stages = Chapters.All[chapter - 1].Length;
        double steps = (stage - 2.0) / (stages - 2) * (lastUpgrade - 1);
        return new(chapter, 1 + Math.Floor(steps), 1 + Math.Max(0, Math.Floor(steps - 0.5)));
    }

    private static int After(Span value, int upgrades) =>
        upgrades == 0 ? 0 : (int)Math.Round(Nice.Mix(value.From, value.To, upgrades / (double)Upgrades));

    public Ride ParRide(bool withRage) =>
        Ride.Take(Driver.Par, VehicleDatas.GetVehicleDatas(car.Id)!.stockParameters, FuelOfCar, ArmorOfCar, withRage);

    /// <summary>
    /// The recommended damage if a mission needs shooting: that of the rifle, upgraded half as far as the car, but always enough for what has
    /// to be shot.
    /// </summary>
    /// <param name="toughness">How much tougher the stage's zombies are, in percent.</param>
    public int DamageFor(Goal[] goals, double toughness)
    {
        if (!goals.Any(goal => goal.Type.NeedsWeapon)) return 0;
        var rifle = WeaponTable.Guns.Last(gun => gun.Id is ePartType.weapon_rifle or ePartType.weapon_rifle_02 && gun.Chapter <= chapter
            && (gun.Id == ePartType.weapon_rifle || chapter > 1));
        int usual = After(rifle.Damage, (int)(damageUpgrades / 2));
        return Math.Max(usual, (int)Math.Round(goals.Max(static goal => DamageToFell(goal.Type)) * (1 + toughness / 100)));
    }

    /// <summary>0 where the usual damage is enough.</summary>
    private static double DamageToFell(Mission.eType goal) => goal switch
    {
        Mission.eType.ShootXFatZombies => ZombieTemplates.CrusherHealth / ShotsAtCrusher,
        Mission.eType.ShootXJumpers => ZombieTemplates.GrabberHealth / ShotsAtGrabber,
        _ => 0,
    };
}
