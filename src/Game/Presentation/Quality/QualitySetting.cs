using Sorvik.Engine;

namespace Sorvik.Game;

/// <summary>Something in the scene that adapts to the quality level the player has chosen.</summary>
public abstract class QualitySetting : Component
{
    /// <summary>All in the loaded scenes, in the order in which they came.</summary>
    public static readonly List<QualitySetting> objects = [];

    /// <summary>Dark spots lie under what moves; at the highest levels the sun's own shadows do without them.</summary>
    public static bool HasBlobs => User.Quality < eQuality.ultra;

    public abstract void SetQuality(eQuality quality);

    protected override void OnCreated() => objects.Add(this);
    protected override void OnFirstFrame() => SetQuality(User.Quality);
    protected override void OnDestroyed() => objects.Remove(this);

    /// <summary>Applies a level to everything that is loaded.</summary>
    public static void Set(eQuality quality)
    {
        Logger.Log($"SetQuality:{quality}");
        for (int i = 0; i < objects.Count; i++) objects[i].SetQuality(quality);
        Quality.Index = (int)quality;
        // The body may wear another material now, which has no paint yet.
        if (World.Current.Find<Vehicle>() is { } vehicle)
            vehicle.Node.AllBelow<Part>().Find(static part => part.partPlacement == ePartPlacement.Paint)?.Init(vehicle, 0, false);
    }

    public static eQuality Get() => (eQuality)Quality.Index;

    /// <summary>The level for this machine by what others of its model have scored, without measuring it.</summary>
    /// <param name="devices">The table to look in, such as <see cref="Devices.devices"/>.</param>
    public static eQuality GetAutomaticQuality(List<Device>? devices) =>
        devices?.Find(static device => device.modelName == Renderer.DeviceName)?.avgPoint switch
        {
            null => eQuality.high,
            > 150 => eQuality.ultra,
            > 100 => eQuality.high,
            > 70 => eQuality.medium,
            _ => eQuality.low,
        };
}
