namespace Sorvik.Game;

/// <summary>
/// The hub of the game's numbers: tuning constants, balance texts and the catalogues that fill from them. Readers take a constant
/// at the moment they use it, so a table that the game server sends takes effect at once.
/// </summary>
public static partial class GameDatas
{
    /// <summary>The first step of the boot: everything here as it is before any table was read. It needs no other hub.</summary>
    public static void Setup()
    {
        RestoreConstants();
        SetupTexts();
        partdatas = [];
        bundles.Clear();
        mysteryBoxes.Clear();
        SetupStore();
        SetupSpecialOffers();
    }
}
