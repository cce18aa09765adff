namespace Sorvik.Game;

/// <summary>A resource path with two ids.</summary>
public sealed class ResourceData
{
    public int ID, ID2;
    public string Path = "";
}
