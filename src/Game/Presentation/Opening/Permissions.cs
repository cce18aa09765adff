namespace Sorvik.Game;

/// <summary>
/// The platform's permission and alert service, as the splash uses it. A desktop program may read and write its own folder, so this one
/// grants everything and never has to show an alert; a platform that asks derives from it.
/// </summary>
public class Permissions
{
    public static Permissions Current { get; set; } = new();

    /// <summary>With the text of the button that was pressed.</summary>
    public event Action<string>? AlertButtonClicked;
    public event Action? AlertCancelled;

    /// <summary>With one answer for each permission, in the order of the request.</summary>
    public event Action<IReadOnlyList<bool>>? RequestAnswered;

    /// <summary>The Android API level. Others report the first level that asks for permissions while the program runs.</summary>
    public virtual int ApiLevel => 23;

    public virtual bool IsGranted(string permission) => true;

    public virtual void Request(string[] permissions, int requestCode) => Answer(Array.ConvertAll(permissions, static _ => true));

    public virtual void ShowAlert(string title, string message, string positive, string negative) => Press(positive);

    protected void Answer(IReadOnlyList<bool> granted) => RequestAnswered?.Invoke(granted);

    /// <param name="button">Null when the alert was dismissed.</param>
    protected void Press(string? button)
    {
        if (button == null) AlertCancelled?.Invoke();
        else AlertButtonClicked?.Invoke(button);
    }
}
