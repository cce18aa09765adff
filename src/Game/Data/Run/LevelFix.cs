namespace Sorvik.Game;

/// <summary>Puts a placement pattern at a fixed position of a stage's run, counted from its start.</summary>
public sealed record LevelFix(int levelID = -1, int fixedID = -1);
