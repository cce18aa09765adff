namespace Sorvik.Game;

public static class SoundManager
{
    public enum eSoundClip2D
    {
        GUI_Timer_Start_01 = 15,
    }

    public static void Play2D(eSoundClip2D clip) { }
}
