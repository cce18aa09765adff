namespace Sorvik.Game;

// All that the player gains or pays goes through here.
public static partial class User
{
    /// <summary>
    /// Pays a reward into the profile. An owned vehicle or weapon gives nothing; to get tokens for it, call
    /// <see cref="DReward.ReplaceOwnedItemsWithTokenRequirement"/> first.
    /// </summary>
    public static void AddReward(DReward? reward, bool addParams)
    {
        if (reward == null || !addParams) return;
        foreach (var (item, amount) in reward.Items) Add(item, amount);
        OnParamChanged();
    }

    private static void Add(DItem item, int amount)
    {
        switch (item.ItemID)
        {
            case eItemID.none:
                break;
            case eItemID.vehicle:
                AddVehicle((eVehicle)item.SpecialID);
                break;
            case eItemID.weapon:
                AddWeapon((ePartType)item.SpecialID);
                break;
            case eItemID.mysteryBox:
                AddMysteryBox(item.SpecialID, amount);
                break;
            case eItemID.vipPoint:
                VIPSystem.Instance.AddPoints(amount);
                break;
            case eItemID.ammo_minigun:
                AddAmmo(eWeaponCollection.minigun, amount);
                break;
            case eItemID.ammo_shotgun:
                AddAmmo(eWeaponCollection.shotgun, amount);
                break;
            case eItemID.ammo_rocket:
                AddAmmo(eWeaponCollection.rocket, amount);
                break;
            case eItemID.ammo_rifle:
                AddAmmo(eWeaponCollection.rifle, amount);
                break;
            case eItemID.refillStoryEnergy or eItemID.refillTurretEnergy or eItemID.refillChallengeEnergy
                or eItemID.refillEnduranceEnergy or eItemID.refillPVPEnergy:
                RefillEnergy(item.ItemID);
                break;
            default:
                // Capped at int.MaxValue, since an overflow would make the amount negative.
                if (_params.TryGetValue(item.ItemID, out int held)) _params[item.ItemID] = (int)Math.Min((long)held + amount, int.MaxValue);
                break;
        }
    }

    private static void RefillEnergy(eItemID item)
    {
        if (EnergyRefilledBy(item) is not { } pool) return;
        pool.RefillEnergies();
        if (GUI_2D.Instance is { guiTopBar: { } topBar } screens) screens.Run(topBar.PlayEnergyRefill(pool.Type));
    }

    public static bool HasEnoughResources(DReward? reward)
    {
        if (reward == null) return true;
        foreach (var (item, amount) in reward.Items)
            if (_params.GetValueOrDefault(item.ItemID) < amount) return false;
        return true;
    }

    /// <summary>Subtracts a price, never below 0. Callers check <see cref="HasEnoughResources"/> first.</summary>
    public static void PayReward(DReward? reward)
    {
        if (reward == null) return;
        foreach (var (item, amount) in reward.Items)
            if (_params.TryGetValue(item.ItemID, out int held)) _params[item.ItemID] = Math.Max(0, held - amount);
        OnParamChanged();
    }

    // ---- the forge: lower tokens go in at once, higher ones come out when its timer ends ----

    public static bool StartConvertToken(DTokenConvert.eType type, int price, int tokenMultiplier) =>
        StartConvertToken(type, eItemID.coin, price, tokenMultiplier);

    public static bool StartConvertTokenGold(DTokenConvert.eType type, int gold, int tokenMultiplier) =>
        StartConvertToken(type, eItemID.gold, gold, tokenMultiplier);

    private static bool StartConvertToken(DTokenConvert.eType type, eItemID currency, int price, int tokenMultiplier)
    {
        if (GameDatas.GetTokenConvert(type) is not { } recipe || _params[currency] < price) return false;
        var input = recipe.ConvertFrom * tokenMultiplier;
        if (!HasEnoughResources(input)) return false;

        PayReward(input);
        _params[currency] -= price;
        OnParamChanged();
        AdminTool.Instance.AddTransactionToBulk(currency, price,
            $"Convert {recipe.ConvertFrom.GetFirstItem().Item?.ItemID} to {recipe.ConvertTo.GetFirstItem().Item?.ItemID}");
        return true;
    }

    public static void CompleteConvertToken(DTokenConvert.eType type, int tokenMultiplier)
    {
        if (GameDatas.GetTokenConvert(type) is { } recipe) AddReward(recipe.ConvertTo * tokenMultiplier, true);
    }

    public static bool HasEnoughTokenToConvert(eItemID rtFrom, int convertCount) => _params[rtFrom] >= convertCount;

    // ---- unopened loot boxes ----

    /// <summary>Adds boxes, or takes opened ones away.</summary>
    public static void AddMysteryBox(int id, int mysteryCount) => _mysteryBoxes[id] = GetMysteryBox(id) + mysteryCount;

    public static void SetMysteryBox(int id, int mysteryCount) => _mysteryBoxes[id] = mysteryCount;

    public static int GetMysteryBox(int id) => _mysteryBoxes.GetValueOrDefault(id);

    public static Dictionary<int, int> GetMysteryBoxes() => _mysteryBoxes;

    /// <summary>The number of unopened boxes, leaving out those that the current loot box table lacks.</summary>
    public static int GetMysteryBoxCount()
    {
        int sum = 0;
        foreach (var (id, count) in _mysteryBoxes)
            if (count > 0 && GameDatas.GetMysteryBoxData(id) != null) sum += count;
        return sum;
    }

    // ---- ammunition, by weapon family ----

    /// <summary>The magazines held for a weapon family. The first call grants its starter magazines.</summary>
    public static int GetAmmo(eWeaponCollection collection)
    {
        if (_ammos.TryGetValue(collection, out int ammo)) return ammo;
        if (WeaponCollection.GetCollection(collection) is not { } family) return 0;
        return _ammos[collection] = family.starterMagazine;
    }

    public static int GetAmmo(ePartType partType) => WeaponDatas.GetDatas(partType) is { } weapon ? GetAmmo(weapon.collection) : 0;

    public static void SetAmmo(ePartType partType, int ammo)
    {
        if (WeaponDatas.GetDatas(partType) is { } weapon) _ammos[weapon.collection] = ammo;
    }

    public static void AddAmmo(ePartType partType, int ammo)
    {
        if (WeaponDatas.GetDatas(partType) is { } weapon) AddAmmo(weapon.collection, ammo);
    }

    /// <summary>Also loads the car on the road: the magazines that it has left replace the profile's at the end of the run.</summary>
    public static void AddAmmo(eWeaponCollection collection, int ammo)
    {
        _ammos[collection] = GetAmmo(collection) + ammo;
        if (GameLogic.Instance?.vehicle?.GetEquipedWeapon() is { Datas: { } weapon } fitted && weapon.collection == collection)
            fitted.AddMagazine(ammo);
        CountAmmo(collection, ammo);
    }

    /// <summary>Counts gained magazines for the quests, also those found on the road.</summary>
    public static void CountAmmo(eWeaponCollection collection, int ammo)
    {
        Mission.eType? ofFamily = collection switch
        {
            eWeaponCollection.shotgun => Mission.eType.GetAmmoForShotgun,
            eWeaponCollection.minigun => Mission.eType.GetAmmoForMinigun,
            eWeaponCollection.rifle => Mission.eType.GetAmmoForRifle,
            _ => null,
        };
        if (ofFamily == null) return;
        QuestSystem.OnEvent(Mission.eType.GetAmmo, ammo, additive: true);
        QuestSystem.OnEvent(ofFamily.Value, ammo, additive: true);
    }
}
