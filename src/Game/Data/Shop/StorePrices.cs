namespace Sorvik.Game;

/// <summary>A made-up price for each pack of cash or gold and for the offers. They are only shown: nothing takes money.</summary>
public static class StorePrices
{
    /// <summary>Null for a product without a price.</summary>
    public static string? TextOf(eIAP product) => product switch
    {
        eIAP.gold_pack_1 or eIAP.coin_pack_1 => "$0.99",
        eIAP.gold_pack_2 or eIAP.coin_pack_2 => "$4.99",
        eIAP.gold_pack_3 or eIAP.coin_pack_3 => "$14.99",
        eIAP.gold_pack_4 or eIAP.coin_pack_4 => "$29.99",
        >= eIAP.offer_mix_pack_1 and <= eIAP.offer_vehicle_pack_pickup_early => "$2.99",
        _ => GradeOf(product) is { } grade ? $"${grade - 1}.99" : null,
    };

    /// <summary>A bundle's product is named after its price.</summary>
    private static int? GradeOf(eIAP product) => product.ToString().Split('_') is ["bundle", "tier", var grade] ? int.Parse(grade) : null;
}
