namespace Sorvik.Content;

/// <summary>The kinds of country that the road leads through.</summary>
public enum Land { City, Tunnel, Desert, Forest }
