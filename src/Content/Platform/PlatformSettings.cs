namespace Sorvik.Content;

/// <summary>The settings of this build for outside services.</summary>
public static class PlatformSettings
{
    public static TextReader Read() =>
        Resources.Open("Platform/platform") ?? throw new InvalidOperationException("The platform settings are missing");
}
