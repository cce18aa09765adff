using Sorvik.Engine;

namespace Sorvik.Game;

/// <summary>Something in the scene that adapts to the quality level the player has chosen.</summary>
public abstract class QualitySetting : Component
{
    /// <summary>All in the loaded scenes, in the order in which they came.</summary>
    public static readonly List<QualitySetting> objects = [];

    public abstract void SetQuality(eQuality quality);

    protected override void OnCreated() => objects.Add(this);

    protected override void OnFirstFrame()
    {
        SetQuality(Chosen);
        Quality.Index = (int)Chosen;
    }

    protected override void OnDestroyed() => objects.Remove(this);

    /// <summary>Until the player or a measurement has decided, a machine without a graphics card gets what it can draw.</summary>
    private static eQuality Chosen =>
        Settings.Has("Qual") ? User.Quality : Renderer.UsesProcessor ? eQuality.medium : eQuality.high;

    /// <summary>Applies a level to everything that is loaded.</summary>
    public static void Set(eQuality quality)
    {
        Log.Info($"SetQuality:{quality}");
        for (int i = 0; i < objects.Count; i++) objects[i].SetQuality(quality);
        Quality.Index = (int)quality;
    }

    public static eQuality Get() => (eQuality)Quality.Index;
}
