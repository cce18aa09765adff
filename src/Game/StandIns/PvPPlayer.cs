namespace Sorvik.Game;

public sealed class PvPPlayer;
