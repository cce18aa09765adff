using Sorvik.Engine;
using Sorvik.Game;

namespace Sorvik.Play.WholeGame;

/// <summary>
/// How the gamer spends. He saves for what the stage recommends, then for a new car or weapon; with neither in sight he buys the cheapest
/// improvement that he can pay. Tokens that he lacks he forges, or buys in loot boxes.
/// </summary>
internal static class Shopping
{
    /// <summary>Kept back from loot boxes for skipping a mission.</summary>
    private const int GoldReserve = 25;

    /// <summary>The magazines of one run are kept back from all but what the stage recommends.</summary>
    private const int MagazinesKept = 3;

    private const int LargestBatch = 2;

    public static Errand[] All =>
    [
        new("garage", static () => Purchase != null, static screen => Purchase!.Next(screen)),
        new("forge", static () => ToForge != null, StartForging),
        new("boxes", static () => BoxToBuy != null, BuyBox),
    ];

    /// <summary>Up to the second stage the tutorial does the shopping.</summary>
    private static bool IsTaught => User.IsLevelCompleted(eTier.tier1, 2);

    private static int SpareCash => User.Params[eItemID.coin] - MagazinesKept * (Gear.WeaponFor(Gear.Stage)?.GetAmmoPrice() ?? 0);

    private static Wish? Purchase
    {
        get
        {
            if (!IsTaught) return null;
            // What lacks tokens is not worth saving cash for.
            if (Goals().FirstOrDefault(static goal => goal.MissingToken == null) is { } goal) return goal.CanPay ? goal : null;
            return Treats().Where(static treat => treat.CanPay && treat.Cash <= SpareCash).MinBy(static treat => treat.Cash);
        }
    }

    private static IEnumerable<Wish> Goals()
    {
        var stage = Gear.Stage;
        var (car, weapon) = (Gear.CarFor(stage), Gear.WeaponFor(stage));
        if (car != null && (Gear.LacksFuel(stage) || Gear.LacksArmor(stage)) && Wish.Improve(car, Gear.LacksFuel(stage)) is { } step)
            yield return step;
        if (weapon != null && Gear.LacksDamage(stage) && Wish.Improve(weapon, damageFirst: true) is { } damage) yield return damage;

        foreach (var other in VehicleDatas.GetSortedVehicleDatas())
            if (other.IsUnlocked() && !User.HasVehicle(other.vType) && other.GetSortValue() > (car?.GetSortValue() ?? 0))
                yield return Wish.Buy(other);
        foreach (var other in WeaponDatas.GetSortedWeaponList())
            if (!User.HasWeapon(other.partType) && !other.IsTurret() && User.IsLevelCompleted(other.requiredTier, other.requiredLevelId))
                yield return Wish.Buy(other);
    }

    private static IEnumerable<Wish> Treats()
    {
        var stage = Gear.Stage;
        var wishes = new List<Wish?>();
        if (Gear.CarFor(stage) is { } car)
        {
            wishes.AddRange(Wish.Improve(car, fuelFirst: true), Wish.Improve(car, fuelFirst: false));
            if (!Chores.IsRunning(eTimerType.car_part)) wishes.AddRange(NextParts(car).Select(part => Wish.Fit(car, part)));
        }
        var ride = MissionSystem.MissionLevels.OfType<GMTurret>()
            .FirstOrDefault(static ride => ride.IsUnlocked() && Runs.HasPrizeLeft(ride));
        foreach (var weapon in new[] { Gear.WeaponFor(stage), ride == null ? null : Gear.WeaponFor(ride) }.OfType<WeaponDatas>())
            wishes.AddRange(Wish.Improve(weapon, damageFirst: true), Wish.Improve(weapon, damageFirst: false));
        return wishes.OfType<Wish>();
    }

    /// <summary>For each bonus the part after the best that he has, if the car is evolved far enough for it.</summary>
    private static IEnumerable<PartDatas> NextParts(VehicleDatas car) => Gear.PartsOf(car)
        .GroupBy(static part => part.ability)
        .Select(parts => parts.OrderByDescending(static part => part.abilityValue)
            .TakeWhile(part => !User.HasPart(car.vType, part.partType)))
        .Select(static better => better.LastOrDefault()).OfType<PartDatas>()
        .Where(part => part.vehicleLevelRequired <= User.GetVehicleSaveData(car.vType).evolveLevel);

    // ---- tokens ----

    /// <summary>The kinds of token that alone keep him from something, the most wanted first.</summary>
    private static IEnumerable<eItemID> MissingTokens() => !IsTaught || !Chores.IsAtHome ? [] : Goals()
        .Concat(Treats().Where(static treat => treat.Cash <= SpareCash).OrderBy(static treat => treat.Cash))
        .Select(static wish => wish.MissingToken).OfType<eItemID>();

    /// <summary>He forges ahead, until he could pay each wish twice. Null when there is nothing to forge, or no furnace for it.</summary>
    private static DTokenConvert? ToForge => !IsTaught || !Chores.IsAtHome || !GameDatas.IsForgeUnlocked() || !HasFurnace ? null
        : Goals().Concat(Treats())
            .SelectMany(static wish => Gear.Tokens.Where(token => User.Params[token] < 2 * wish.Price.Get(token)))
            .Select(RecipeOf)
            .FirstOrDefault(static recipe =>
                recipe != null && User.HasEnoughResources(recipe.ConvertFrom) && recipe.PriceCoin <= SpareCash);

    private static bool HasFreeFurnace => GUI_InventoryForgeSlot.TimerTypes.Index().Any(static furnace =>
        User.IsForgeEnabled[furnace.Index] && !Chores.IsRunning(furnace.Item));

    /// <summary>The first that gold has yet to unlock; -1 when he has them all.</summary>
    private static int LockedFurnace => Enumerable.Range(0, GUI_InventoryForgeSlot.TimerTypes.Length)
        .FirstOrDefault(static slot => !User.IsForgeEnabled[slot], -1);

    private static bool HasFurnace => HasFreeFurnace || LockedFurnace >= 0 && GameDatas.GetForgeUnlockGoldPrice(LockedFurnace) <= SpareGold;

    /// <summary>As many at once as he has tokens and cash for.</summary>
    private static int Batch => Enumerable.Range(1, LargestBatch)
        .Last(static size => User.HasEnoughResources(ToForge!.ConvertFrom * size) && ToForge.PriceCoin * size <= User.Params[eItemID.coin]);

    private static DTokenConvert? RecipeOf(eItemID token) => Enum.GetValues<DTokenConvert.eType>().Select(GameDatas.GetTokenConvert)
        .FirstOrDefault(recipe => recipe?.ConvertTo.GetFirstItem().Item?.ItemID == token);

    private static Node? StartForging(GUI_Base screen) => screen switch
    {
        GUI_MainMenu hub => hub.btnItems.Node,
        GUI_Inventory inventory when !HasFreeFurnace => inventory.guiForge.slots[LockedFurnace].Named("btnUnlockSlot"),
        GUI_Inventory => screen.Find<GUI_InventoryForgeToken>(static token => token.tokenConvert?.Type == ToForge!.Type)?.Node,
        GUI_ForgeStart =>
            screen.Find<GUI_ForgeStartButton>(static size => size.multiplier == Batch)!.btn_bgr is { Color: not PlateColor.Orange } unchosen
                ? unchosen.Node
                : screen.Named("btn_forge_start"),
        _ => null,
    };

    /// <summary>The box that gives the most of a missing token for its gold; null when his gold is unlikely to bring any.</summary>
    private static DMysteryBox? BoxToBuy => MissingTokens()
        .Select(static token => GameDatas.GetMysteryBoxDatasByReward([token]).Where(static box => box.IsAvailable())
            .Where(box => SpareGold / GoldFor(box) * TokensIn(box, token) >= 1).MaxBy(box => TokensIn(box, token) / GoldFor(box)))
        .FirstOrDefault(static box => box != null);

    private static int SpareGold => User.Params[eItemID.gold] - GoldReserve;

    private static int GoldFor(DMysteryBox box) => box.Price!.GetItem(eItemID.gold).Amount;

    private static float TokensIn(DMysteryBox box, eItemID token) =>
        box.Items.Where(entry => entry.Item.ItemID == token).Sum(static entry => entry.Amount * entry.Probability) /
        box.Items.Sum(static entry => entry.Probability);

    private static Node? BuyBox(GUI_Base screen) => screen switch
    {
        GUI_MainMenu hub => hub.btnStore.Node,
        GUI_Store => screen.Find<GUI_Store_MysteryBox_Pack>(static tile => tile.SpecialID == BoxToBuy!.SpecialID)?.Named("btnOpen"),
        _ => null,
    };
}
