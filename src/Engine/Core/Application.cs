namespace Sorvik.Engine;

/// <summary>The running program as a whole.</summary>
public static class Application
{
    /// <summary>The release's number, such as "1.0.0": the project's Version property.</summary>
    public static string Version { get; } = typeof(Application).Assembly.GetName().Version!.ToString(3);

    /// <summary>When set, the program ends after this frame. Tests reset it.</summary>
    public static bool IsQuitting { get; set; }

    /// <summary>Quits as if the window had been closed: every component is notified first.</summary>
    public static void Quit()
    {
        if (IsQuitting) return;
        IsQuitting = true;
        World.Current.AppQuit();
    }
}
