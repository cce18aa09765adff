using Sorvik.Engine;
using Sorvik.Game;

namespace Sorvik.Play.WholeGame;

/// <summary>
/// How the gamer spends: first on what the stage recommends, then on a new car or weapon; with neither in sight, or when he has saved
/// for one for too long, on the cheapest improvement. Missing tokens are forged, or bought in loot boxes.
/// </summary>
internal static class Shopping
{
    /// <summary>Cash for this many magazines is spent only on what the stage recommends.</summary>
    private const int MagazinesKept = 3;

    private const int LargestBatch = 2;

    public static Errand[] All(Func<bool> isInTheMood, Func<bool> isImpatient, bool mayBuyBoxes) =>
    [
        new("garage", () => isInTheMood() && Purchase(isImpatient()) != null, screen => Purchase(isImpatient())!.Next(screen)),
        new("forge", () => isInTheMood() && ToForge != null, StartForging),
        new("boxes", () => mayBuyBoxes && isInTheMood() && BoxToBuy != null, BuyBox),
    ];

    /// <summary>False up to the second stage, where the tutorial does the shopping.</summary>
    private static bool IsTaught => User.IsLevelCompleted(eTier.tier1, 2);

    private static int SpareCash => User.Params[eItemID.coin] - MagazinesKept * (Gear.WeaponFor(Gear.Stage)?.GetAmmoPrice() ?? 0);

    private static Wish? Purchase(bool isImpatient)
    {
        if (!IsTaught) return null;
        // Don't save cash for something that also lacks tokens.
        if (Goals().FirstOrDefault(static goal => goal.MissingToken == null) is { } goal)
        {
            if (goal.CanPay) return goal;
            if (!isImpatient) return null;
        }
        return Treats().Where(static treat => treat.CanPay && treat.Cash <= SpareCash).MinBy(static treat => treat.Cash);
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

    /// <summary>For each bonus, the next better part than the best owned one, if the car is evolved far enough for it.</summary>
    private static IEnumerable<PartDatas> NextParts(VehicleDatas car) => Gear.PartsOf(car)
        .GroupBy(static part => part.ability)
        .Select(parts => parts.OrderByDescending(static part => part.abilityValue)
            .TakeWhile(part => !User.HasPart(car.vType, part.partType)))
        .Select(static better => better.LastOrDefault()).OfType<PartDatas>()
        .Where(part => part.vehicleLevelRequired <= User.GetVehicleSaveData(car.vType).evolveLevel);

    // ---- tokens ----

    /// <summary>The kinds of token that are all that a purchase lacks, the most wanted first.</summary>
    private static IEnumerable<eItemID> MissingTokens() => !IsTaught || !Chores.IsAtHome ? [] : Goals()
        .Concat(Treats().Where(static treat => treat.Cash <= SpareCash).OrderBy(static treat => treat.Cash))
        .Select(static wish => wish.MissingToken).OfType<eItemID>();

    /// <summary>The next recipe to forge, until each wish could be paid twice. Null without a need, the means or a furnace.</summary>
    private static DTokenConvert? ToForge => !IsTaught || !Chores.IsAtHome || !GameDatas.IsForgeUnlocked() || !HasFurnace ? null
        : Goals().Concat(Treats())
            .SelectMany(static wish => Gear.Tokens.Where(token => User.Params[token] < 2 * wish.Price.Get(token)))
            .Select(RecipeOf)
            .FirstOrDefault(static recipe =>
                recipe != null && User.HasEnoughResources(recipe.ConvertFrom) && recipe.PriceCoin <= SpareCash);

    private static bool HasFreeFurnace => GUI_InventoryForgeSlot.TimerTypes.Index().Any(static furnace =>
        User.IsForgeEnabled[furnace.Index] && !Chores.IsRunning(furnace.Item));

    /// <summary>The first furnace still to be unlocked with gold; -1 when all are open.</summary>
    private static int LockedFurnace => Enumerable.Range(0, GUI_InventoryForgeSlot.TimerTypes.Length)
        .FirstOrDefault(static slot => !User.IsForgeEnabled[slot], -1);

    private static bool HasFurnace => HasFreeFurnace || LockedFurnace >= 0 && GameDatas.GetForgeUnlockGoldPrice(LockedFurnace) <= SpareGold;

    /// <summary>The largest batch that tokens and cash allow.</summary>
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

    /// <summary>The box with the most of a missing token for its gold; null when the spare gold is unlikely to bring any.</summary>
    private static DMysteryBox? BoxToBuy => MissingTokens()
        .Select(static token => GameDatas.GetMysteryBoxDatasByReward([token]).Where(static box => box.IsAvailable())
            .Where(box => SpareGold / GoldFor(box) * TokensIn(box, token) >= 1).MaxBy(box => TokensIn(box, token) / GoldFor(box)))
        .FirstOrDefault(static box => box != null);

    /// <summary>The rest is kept, so that a mission can be skipped.</summary>
    private static int SpareGold => User.Params[eItemID.gold] - Gear.Stage.skipPrice;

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
