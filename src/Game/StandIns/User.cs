namespace Sorvik.Game;

public static partial class User
{
    public static int GetMysteryBox(int id) => 0;
}
