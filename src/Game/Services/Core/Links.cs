using Sorvik.Engine;

namespace Sorvik.Game;

/// <summary>Opens web pages and mails in the system's default programs.</summary>
public static class Links
{
    /// <summary>Anything but a web or mail address is refused: the system's opener would also run a file.</summary>
    public static void Open(string address)
    {
        if (!Uri.TryCreate(address, UriKind.Absolute, out var uri) || uri.Scheme is not ("http" or "https" or "mailto"))
        {
            Log.Warn($"'{address}' is no web or mail address, and is not opened");
            return;
        }
        ServiceLog.Write("links", nameof(Open), new() { ["address"] = address });
        Window.Current?.OpenAddress(address);
    }

    public static void Mail(string to, string subject, string body) =>
        Open($"mailto:{to}?subject={Uri.EscapeDataString(subject)}&body={Uri.EscapeDataString(body)}");
}
