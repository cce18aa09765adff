namespace Sorvik.Game;

/// <summary>The name of a resource, under the two numbers of what it shows.</summary>
public sealed class ResourceData
{
    public int ID, ID2;
    public string Path = "";
}
