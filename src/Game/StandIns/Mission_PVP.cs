namespace Sorvik.Game;

public sealed class Mission_PVP;
