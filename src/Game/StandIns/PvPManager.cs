namespace Sorvik.Game;

public static partial class PvPManager
{
    public static GMPvP? gameMode;
    public static PvPPlayer? selectedOpponent;
}
