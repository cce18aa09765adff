using Sorvik.Engine;
using static Sorvik.Game.GUI_Upgrade_Component;

namespace Sorvik.Game;

/// <summary>
/// What a start screen could recommend for a stage: a tile each for another car and another weapon, and the five upgrade widgets.
/// It makes them under one parent and says which apply; the screen decides whether and where they are shown.
/// </summary>
internal sealed class StageAdvice
{
    private static readonly WidgetTemplate<GUI_Recommendation_Component> pRecommendationComponent = new(196, 250);

    public readonly GUI_Recommendation_Component vehicleRecommendationComponent, weaponRecommendationComponent;
    public readonly GUI_Upgrade_Component upgrFuel, upgrArmor, upgrReload, upgrDamage, upgrAmmo;

    public StageAdvice(Node parent, Action onUpgraded)
    {
        vehicleRecommendationComponent = pRecommendationComponent.Make(parent, nameof(vehicleRecommendationComponent));
        weaponRecommendationComponent = pRecommendationComponent.Make(parent, nameof(weaponRecommendationComponent));
        upgrFuel = Instantiate(eUpgradeType.car_fuel, parent);
        upgrArmor = Instantiate(eUpgradeType.car_armor, parent);
        upgrReload = Instantiate(eUpgradeType.weapon_reload, parent);
        upgrDamage = Instantiate(eUpgradeType.weapon_damage, parent);
        upgrAmmo = Instantiate(eUpgradeType.ammo, parent);
        foreach (var widget in Widgets) widget.OnUpgraded = onUpgraded;
        HideAll();
    }

    public GUI_Upgrade_Component[] Widgets => [upgrFuel, upgrArmor, upgrDamage, upgrReload, upgrAmmo];

    /// <summary>After <see cref="Refresh"/>: the stage wants another car, another weapon or an upgrade.</summary>
    public bool IsWarning { get; private set; }

    /// <summary>Refreshes what applies to the stage and returns it: for car and weapon each either the tile or its widgets.</summary>
    /// <param name="unknownWeaponCounts">A required weapon that is in no catalogue still takes the place of the weapon's widgets.</param>
    public List<Node> Refresh(GameMode stage, bool unknownWeaponCounts = false)
    {
        var applicable = new List<Node>();
        var (vehicle, weapon) = (OtherVehicle(stage), OtherWeapon(stage));
        if (vehicle != null) applicable.Add(Recommend(vehicle.Value));
        else Add(upgrFuel, upgrArmor);
        if (User.SelectedWeapon != ePartType.none)
        {
            if (weapon != null && (unknownWeaponCounts || WeaponDatas.GetDatas(weapon.Value) != null))
                applicable.Add(Recommend(weapon.Value));
            else Add(upgrDamage, upgrReload, upgrAmmo);
        }
        IsWarning = stage.LevelMode is not (GameMode.eLevelMode.challenge or GameMode.eLevelMode.endurance or GameMode.eLevelMode.turret) &&
            (vehicle != null || weapon != null || Widgets.Any(static widget => widget.HasRecommendation()));
        return applicable;

        void Add(params GUI_Upgrade_Component[] widgets)
        {
            foreach (var widget in widgets)
            {
                widget.Refresh();
                applicable.Add(widget.Node);
            }
        }
    }

    /// <summary>The car that the stage requires, or null when it requires none or the selected one.</summary>
    public static eVehicle? OtherVehicle(GameMode stage) =>
        stage.GetRequirement(RequirementType.vehicle) is { } need && (eVehicle)need.param != User.SelectedVehicle
            ? (eVehicle)need.param
            : null;

    public static ePartType? OtherWeapon(GameMode stage) =>
        stage.GetRequirement(RequirementType.weapon) is { } need && (ePartType)need.param != User.SelectedWeapon
            ? (ePartType)need.param
            : null;

    public Node Recommend(eVehicle vehicle)
    {
        vehicleRecommendationComponent.Init(VehicleDatas.GetVehicleDatas(vehicle), null);
        return vehicleRecommendationComponent.Node;
    }

    public Node Recommend(ePartType weapon)
    {
        weaponRecommendationComponent.Init(null, WeaponDatas.GetDatas(weapon));
        return weaponRecommendationComponent.Node;
    }

    public void HideAll() => ShowOnly([]);

    public void ShowOnly(List<Node> shown)
    {
        foreach (var part in (Component[])[vehicleRecommendationComponent, weaponRecommendationComponent, .. Widgets])
            part.Node.SetActive(shown.Contains(part.Node));
    }

    /// <summary>Clears the callbacks, so that an upgrade that ends later does not call the closed screen.</summary>
    public void Release()
    {
        foreach (var widget in Widgets) widget.OnUpgraded = null;
    }
}
