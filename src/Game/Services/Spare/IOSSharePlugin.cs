using Sorvik.Engine;

namespace Sorvik.Game;

/// <summary>The object that a phone's share sheet would report to. It outlives scenes, and does nothing on a desktop.</summary>
public sealed class IOSSharePlugin : Component
{
    public static IOSSharePlugin? instance { get => field.OrNone(); private set; }

    protected override void OnCreated()
    {
        instance = this;
        World.Current.KeepAcrossScenes(Node);
    }
}
