/*
 * TextOf gives null for each product, which means there is no price text.
 */
namespace Sorvik.Game;

public static class StorePrices
{
    public static string? TextOf(eIAP product) => null;
}
