namespace Sorvik.Game;

public class GameMode
{
    public enum eLevelMode
    {
        level = 0,
        endurance = 2,
        explore = 3,
    }

    public eTier tier;
    public int levelID;
    public eTier RequiredTier;
    public int RequiredLevel;
    public string Name = "";
    public eLevelMode LevelMode;
    public List<eTier> AvailableCarTier = [];
    public float[] missionParams = new float[3];
    public bool[] checkedNegativeMissions = new bool[3];
    public int BestScore;

    public virtual bool LoadLevelBalance() => true;
    public void RefreshActualLevel() { }
}
