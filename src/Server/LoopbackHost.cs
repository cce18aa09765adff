using System.Net;
using System.Net.Sockets;

namespace Sorvik.Server;

/// <summary>Serves a game server over HTTP on the loopback address only, because accounts have no password.</summary>
public sealed class LoopbackHost : IDisposable
{
    private const string Path = "/QRX_LIVE_1/game.php";
    private const int LongestRequest = 8 << 20;

    private readonly GameServer server;
    private readonly HttpListener listener = new();

    /// <param name="port">0 for any free port.</param>
    public LoopbackHost(GameServer server, int port = 0)
    {
        this.server = server;
        Address = $"http://127.0.0.1:{(port != 0 ? port : FreePort())}/";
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
        if (request.ContentLength64 is < 0 or > LongestRequest)
        {
            response.StatusCode = 413;
            return;
        }
        try
        {
            byte[] form = new byte[request.ContentLength64];
            request.InputStream.ReadExactly(form);
            byte[] body = server.Answer(form);
            response.ContentLength64 = body.Length;
            response.OutputStream.Write(body);
        }
        catch (Exception error)
        {
            server.Log($"A request failed: {error}");
            response.StatusCode = 500;
        }
    }

    private static int FreePort()
    {
        using var probe = new TcpListener(IPAddress.Loopback, 0);
        probe.Start();
        return ((IPEndPoint)probe.LocalEndpoint).Port;
    }
}
