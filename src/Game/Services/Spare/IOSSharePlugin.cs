using Sorvik.Engine;

namespace Sorvik.Game;

/// <summary>Receives the results of a phone's share sheet. It outlives scenes, and does nothing on a desktop.</summary>
public sealed class IOSSharePlugin : Component
{
    public static IOSSharePlugin? instance { get => field.OrNull(); private set; }

    protected override void OnCreated()
    {
        instance = this;
        World.Current.KeepAcrossScenes(Node);
    }
}
