namespace Sorvik.Game;

public class Road
{
    public enum eID
    {
        desert1,
    }
}
