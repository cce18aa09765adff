using System.Text.Json.Nodes;

namespace Sorvik.Game;

/// <summary>A game server reply without an error, as passed to the request's success callback.</summary>
public sealed record ResponseMsg(int userID, JsonNode? data, int errorCode, int stime);

public delegate void RequestFinished(ResponseMsg reply);
