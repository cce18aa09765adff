namespace Sorvik.Game;

/// <summary>
/// The hub of the game's numbers: tuning constants, balance texts and the catalogues that fill from them. Readers take a constant
/// at the moment they use it, so a table that the game server sends takes effect at once.
/// </summary>
public static partial class GameDatas
{
    /// <summary>Resets everything to its state before any table was read. Depends on no other boot step.</summary>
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
