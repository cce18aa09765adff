using Sorvik.Engine;

namespace Sorvik.Game;

// Fitting parts and taking them off.
public sealed partial class VehicleModel
{
    private List<Part> AddedParts => vehicle!.addedParts;

    /// <summary>Fits every part of the record, then the selected weapon.</summary>
    public void SetUpAddedParts()
    {
        var storage = CGame.Instance?.storage;
        // Iterates over a copy, because fitting a part changes the order of the record.
        foreach (var type in vehicleSaveData.partList.ToArray())
        {
            if (vehicle!.GetPart(type) is { } part) SetUpPart(part, animate: false);
            if (type is >= ePartType.weapon_rifle and <= ePartType.weapon_rifle_turret && storage?.GetWeapon(type) is { } weapon)
                SetUpPart(weapon, animate: false);
        }
        if (weaponData != null && storage?.GetWeapon(User.GetWeaponSaveData(weaponData.partType).partType) is { } selected)
            SetUpPart(selected, animate: false);
    }

    /// <summary>Removes parts that the player tried on and did not buy.</summary>
    public void CheckOwnedParts()
    {
        foreach (var type in vehicleSaveData.partList.ToArray())
            if (!vehicleSaveData.ownedPartList.Contains(type)) RemovePart(GetAddedPart(type));
    }

    /// <summary>Puts a stock part wherever nothing is fitted. Stock parts are granted for free.</summary>
    public void CheckStockParts(bool animate)
    {
        foreach (var stock in vehicle!.stockParts)
        {
            if (GetAddedPartAtPlacement(stock.partPlacement) == null) SetUpPart(stock, animate);
            if (NeedToSaveData) User.AddPart(vehicle.vType, stock.partType);
        }
    }

    /// <summary>
    /// Installs a copy of the template (one for each wheel), replacing the part at its placement. The garage animates it.
    /// </summary>
    public void SetUpPart(Part template, bool animate)
    {
        var placement = template.partPlacement;
        int count = placement switch { ePartPlacement.Wheel => wheelCount, ePartPlacement.Weapon => weaponCount, _ => 1 };
        if (count == 0) return;
        RemovePart(GetAddedPartAtPlacement(placement));
        for (int i = 0; i < count; i++)
        {
            if (Templates.Create(template.Node.Template)?.Get<Part>() is not { } copy) return;
            // A fresh copy lacks the balance table's data, and the vehicle sums its bonuses from the copies.
            (copy.vehicleId, copy.parameters) = (template.vehicleId, template.parameters);
            if (i == 0)
            {
                AddedParts.Add(copy);
                if (placement != ePartPlacement.Weapon) Record(template.partType, isFitted: true);
            }
            copy.Init(vehicle!, i, animate);
            if (IsGarage && placement is not (ePartPlacement.Wheel or ePartPlacement.Weapon)) SwitchOffColliders(copy);
            var clips = copy.Node.Get<AnimationPlayer>();
            if (animate)
                AnimateDummy(placement, clips ?? copy.Node.Add<AnimationPlayer>(), sound: i == 0 || placement != ePartPlacement.Wheel);
            else clips?.Remove();
        }
    }

    /// <summary>Part colliders would block taps in the garage.</summary>
    private static void SwitchOffColliders(Part copy)
    {
        var boxes = copy.Node.AllBelow<BoxCollider>();
        foreach (var box in boxes) box.Enabled = false;
        Debug.Log($"{copy.Node.Name}:{boxes.Count}");
    }

    public void RemovePart(Part? part)
    {
        if (part == null) return;
        var placement = part.partPlacement;
        if (placement != ePartPlacement.Weapon) Record(part.partType, isFitted: false);
        AddedParts.Remove(part);
        if (placement is not (ePartPlacement.Wheel or ePartPlacement.Weapon))
        {
            part.Node.DestroyNow();
            return;
        }
        foreach (var copy in Node.AllBelow<Part>())
            if (copy.partPlacement == placement) copy.Node.DestroyNow();
    }

    /// <summary>Updates the saved part list. Weapons are not in it: the profile stores the selected weapon.</summary>
    private void Record(ePartType type, bool isFitted)
    {
        if (vehicleSaveData.partList.Contains(type) == isFitted) return;
        if (isFitted) vehicleSaveData.partList.Add(type);
        else vehicleSaveData.partList.Remove(type);
        // A lent vehicle has a record of its own, which must not replace that of the player's vehicle of the same type.
        if (NeedToSaveData && User.GetVehicleSaveData(vehicle!.vType) == vehicleSaveData)
            User.SetVehicleSaveData(vehicle.vType, vehicleSaveData);
    }

    public bool IsStockPart(ePartType partType) => vehicle?.stockParts.Exists(part => part.partType == partType) ?? false;

    public Part? GetAddedPart(ePartType type) => vehicle?.addedParts.Find(part => part.partType == type);

    public Part? GetAddedPartAtPlacement(ePartPlacement placement) => vehicle?.addedParts.Find(part => part.partPlacement == placement);

    /// <summary>The owned or stock part with the largest bonus; the first one wins a tie. Null when there is none.</summary>
    public Part? GetBestPartAtPlacement(ePartPlacement placement)
    {
        Part? best = null;
        if (vehicle == null) return null;
        foreach (var part in vehicle.GetPartsByPlacement(placement))
        {
            if (!User.HasPart(vehicle.vType, part.partType) && !IsStockPart(part.partType)) continue;
            if (best == null || part.GetSortValue() > best.GetSortValue()) best = part;
        }
        return best;
    }

    // ---- a part's fitting animation ----

    private const float SoundDelay = 0.2f, ShakeDelay = 0.2f;

    private static readonly Dictionary<ePartPlacement, (string Part, string? Body)> clips = new()
    {
        [ePartPlacement.Wheel] = ("cust_side", null),
        [ePartPlacement.FrontBumper] = ("cust_front", "car_shake_front"),
        [ePartPlacement.BackBumper] = ("cust_back", "car_shake_back"),
        [ePartPlacement.Roof] = ("cust_up", "car_shake_roof"),
        [ePartPlacement.Side] = ("cust_side", "car_shake"),
        [ePartPlacement.Window] = ("cust_up", "car_shake_window"),
        [ePartPlacement.Weapon] = ("cust_up", "car_shake_window"),
    };

    public void AnimateDummy(ePartPlacement placement, AnimationPlayer animation, bool sound)
    {
        if (!clips.TryGetValue(placement, out var clip)) return;
        if (sound) Util.CallWithDelay(SoundDelay, static () => SoundManager.Instance?.Play2D(SoundManager.eSoundClip2D.GUI_Part_Select_01));
        if (animation.Clips.Count == 0 && PartClips.Find(clip.Part) is { } found) animation.Add(clip.Part, found);
        animation.Play();
        if (body != null && clip.Body != null) PlayShakeAnim(body, clip.Body);
    }

    public static void PlayShakeAnim(Node body, string clip) => Util.CallWithDelay(ShakeDelay, () =>
    {
        if (body.IsAlive) body.Get<AnimationPlayer>()?.Play(clip);
    });
}
