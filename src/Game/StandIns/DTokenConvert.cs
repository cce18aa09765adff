/*
 * Describes one exchange of tokens as two rewards, the price and the yield, both built once at
 * construction.
 */
namespace Sorvik.Game;

public sealed class DTokenConvert(DTokenConvert.eType type, eItemID from, eItemID to)
{
    public enum eType
    {
        vehicle_bronze_to_silver = 1,
    }

    public eType Type => type;
    /// <summary>
    /// FORGE_TOKEN_BRONZE_TO_SILVER tokens of the from item are the price of a single to item.
    /// </summary>
    public DReward ConvertFrom { get; } = new([KeyValuePair.Create(new DItem(from, 0), GameDatas.FORGE_TOKEN_BRONZE_TO_SILVER)]);
    public DReward ConvertTo { get; } = new([KeyValuePair.Create(new DItem(to, 0), 1)]);
}
