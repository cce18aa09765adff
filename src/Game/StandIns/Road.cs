namespace Sorvik.Game;

public class Road
{
    public enum eID
    {
        urban1 = 1,
        desert1 = 201,
    }
}
