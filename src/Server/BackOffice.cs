using System.Text;
using System.Text.Json.Nodes;

namespace Sorvik.Server;

/// <summary>The back office that answers when no other is configured. It passes each report to a log, and grants no rewards.</summary>
/// <param name="tag">The tag that every request of this game's clients carries.</param>
/// <param name="record">Receives the command's number and fields.</param>
public sealed class BackOffice(string tag, Action<int, Dictionary<string, object>> record)
{
    private const int NotOurs = 1;

    public byte[] Answer(byte[] form)
    {
        var request = Request.Read(form);
        bool isOurs = request.HasTag(tag);
        if (isOurs)
            record(request.Int("cmd"), request.Fields.Where(field => field.Key is not ("cmd" or "p1" or "p2" or "p3"))
                .ToDictionary(field => field.Key, object (field) => field.Value));
        return Encoding.ASCII.GetBytes(Convert.ToBase64String(GameServer.Pack(new JsonObject { ["errorCode"] = isOurs ? 0 : NotOurs })));
    }
}
