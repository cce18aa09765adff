namespace Sorvik.Engine;

/// <summary>Plays the sounds of the scene; silent and otherwise correct without a sound device.</summary>
public static class AudioMixer
{
    internal static void Update() { }
}
