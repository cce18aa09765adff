namespace Sorvik.Game;

public static partial class User
{
    public static void AddReward(DReward? reward, bool addParams) { }
    public static void UpdateQuests() { }
    public static bool HasEnoughResources(DReward? reward) => true;
    public static int GetMysteryBox(int id) => 0;
}
