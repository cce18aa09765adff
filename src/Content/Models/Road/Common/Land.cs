namespace Sorvik.Content;

/// <summary>The landscapes that the road leads through.</summary>
public enum Land { City, Tunnel, Desert, Forest }
