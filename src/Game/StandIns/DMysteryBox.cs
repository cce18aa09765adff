/*
 * Lists items with their amounts, while the drawn reward is a new default DReward whatever the
 * list holds.
 */
namespace Sorvik.Game;

public sealed record DMysteryItem(DItem Item, int Amount);

public class DMysteryBox
{
    public List<DMysteryItem> Items { get; } = [];
    public DReward GetRandomReward(bool perItemID = true) => new();
}
