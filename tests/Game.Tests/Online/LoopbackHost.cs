using System.Net;
using System.Net.Sockets;
using Sorvik.Server;

namespace Sorvik.Game.Tests;

/// <summary>Serves a game server over HTTP, as one on the internet would be.</summary>
internal sealed class LoopbackHost : IDisposable
{
    private const string Path = "/QRX_LIVE_1/game.php";

    private readonly GameServer server;
    private readonly HttpListener listener = new();

    public LoopbackHost(GameServer server)
    {
        this.server = server;
        // Windows lets an ordinary user listen under this name only.
        string name = OperatingSystem.IsWindows() ? "localhost" : "127.0.0.1";
        Address = $"http://{name}:{FreePort()}/";
        listener.Prefixes.Add(Address);
        listener.Start();
        _ = Serve();
    }

    /// <summary>The address to enter in a client's server setting.</summary>
    public string Address { get; }

    public void Dispose() => listener.Close();

    private async Task Serve()
    {
        while (listener.IsListening)
        {
            try
            {
                var call = await listener.GetContextAsync();
                _ = Task.Run(() => Answer(call));
            }
            catch (Exception) when (!listener.IsListening)
            {
                return;
            }
        }
    }

    private void Answer(HttpListenerContext call)
    {
        using var response = call.Response;
        // Under load the listener closes kept connections while the next request is already on its way.
        response.KeepAlive = false;
        var request = call.Request;
        if (request.HttpMethod != "POST" || request.Url?.AbsolutePath != Path)
        {
            response.StatusCode = 404;
            return;
        }
        byte[] form = new byte[request.ContentLength64];
        request.InputStream.ReadExactly(form);
        byte[] body = server.Answer(form);
        response.ContentLength64 = body.Length;
        response.OutputStream.Write(body);
    }

    private static int FreePort()
    {
        using var probe = new TcpListener(IPAddress.Loopback, 0);
        probe.Start();
        return ((IPEndPoint)probe.LocalEndpoint).Port;
    }
}
