namespace Sorvik.Game;

/// <summary>An unlock point: what it guards opens once stage <see cref="levelID"/> of chapter <see cref="tier"/> is completed.</summary>
public struct sUnlockTier(eTier tier, int levelID)
{
    public eTier tier = tier;
    public int levelID = levelID;
}
