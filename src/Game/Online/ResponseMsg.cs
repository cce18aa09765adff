using System.Text.Json.Nodes;

namespace Sorvik.Game;

/// <summary>What a request's success handler gets: a reply of the game server that carried no error.</summary>
public sealed record ResponseMsg(int userID, JsonNode? data, int errorCode, int stime);

public delegate void RequestFinished(ResponseMsg reply);
