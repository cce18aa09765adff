using Sorvik.Engine;

namespace Sorvik.Game;

/// <summary>Something in the scene that adapts to the quality level the player has chosen.</summary>
public abstract partial class QualitySetting : Component
{
    /// <summary>Every live instance, in the order of creation.</summary>
    public static readonly List<QualitySetting> objects = [];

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
        // The vehicle's body may have a new material now, which needs its paint applied again.
        if (World.Current.Find<Vehicle>() is { } vehicle)
            vehicle.Node.AllBelow<Part>().Find(static part => part.partPlacement == ePartPlacement.Paint)?.Init(vehicle, 0, false);
    }

    public static eQuality Get() => (eQuality)Quality.Index;
}
