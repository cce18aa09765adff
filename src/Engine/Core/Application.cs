namespace Sorvik.Engine;

/// <summary>The running program as a whole.</summary>
public static class Application
{
    /// <summary>The release's number, such as "1.0.0": the project's Version property.</summary>
    public static string Version { get; } = typeof(Application).Assembly.GetName().Version!.ToString(3);

    /// <summary>The program ends after this frame. Tests clear it.</summary>
    public static bool IsQuitting { get; set; }

    /// <summary>Ends the program as closing its window does: every component is told first.</summary>
    public static void Quit()
    {
        if (IsQuitting) return;
        IsQuitting = true;
        World.Current.AppQuit();
    }
}
