using System.Net.Http.Headers;
using Sorvik.Engine;

namespace Sorvik.Game;

/// <summary>
/// Sends a request's bytes to the game server and returns its answer: over HTTP if an address is configured, otherwise to the server in
/// this process. Both use exactly the same bytes.
/// </summary>
public static class ServerLink
{
    /// <summary>The setting by which a player or a test overrides the server's address.</summary>
    public const string AddressSetting = "server_address";

    private const string Path = "QRX_LIVE_1/game.php";

    /// <summary>Created on first use: it would cost a tenth of the start-up time, and most players never need it.</summary>
    private static HttpClient? http;

    /// <summary>The server in this process: takes a posted form and returns the reply's body.</summary>
    public static Func<byte[], byte[]>? LocalServer { get; set; }

    /// <summary>The same for the back office in this process.</summary>
    public static Func<byte[], byte[]>? LocalBackOffice { get; set; }

    /// <summary>The base address of a remote server; empty for the local one.</summary>
    public static string Address => Settings.GetText(AddressSetting, PlatformData.ServerAddress);

    /// <summary>The address of all requests to a remote server.</summary>
    public static string URL_game => $"{Address.TrimEnd('/')}/{Path}";

    public static Task<byte[]> Post(byte[] form) => Address == "" ? PostHere(LocalServer, form) : PostOver(URL_game, form);

    internal static Task<byte[]> PostToBackOffice(string? url, byte[] form) =>
        url == null ? PostHere(LocalBackOffice, form) : PostOver(url, form);

    private static Task<byte[]> PostHere(Func<byte[], byte[]>? server, byte[] form)
    {
        if (server == null) return Task.FromException<byte[]>(new InvalidOperationException("there is no game server"));
        try
        {
            // Answered synchronously, so that a replayed recording gets each reply in the same frame.
            return Task.FromResult(server(form));
        }
        catch (Exception error)
        {
            return Task.FromException<byte[]>(error);
        }
    }

    private static async Task<byte[]> PostOver(string url, byte[] form)
    {
        http ??= new HttpClient { Timeout = TimeSpan.FromSeconds(20), MaxResponseContentBufferSize = 16 << 20 };
        using var content = new ByteArrayContent(form);
        content.Headers.ContentType = new MediaTypeHeaderValue("application/x-www-form-urlencoded");
        using var reply = await http.PostAsync(url, content).ConfigureAwait(false);
        reply.EnsureSuccessStatusCode();
        return await reply.Content.ReadAsByteArrayAsync().ConfigureAwait(false);
    }
}
