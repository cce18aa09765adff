using Sorvik.Engine;

namespace Sorvik.Game;

/// <summary>The model of a car, bus or container on the road. Some models can break into pieces.</summary>
public sealed class CarModel : Component
{
    public SoftShadow? shadow;
    public LmUpdater? lmUpdater;

    /// <summary>Parts that get another colour each time the car is used.</summary>
    public ColorRandom[] renderers = [];

    /// <summary>The fires of a burning car, of which one is shown.</summary>
    public Node[] fires = [];

    /// <summary>The intact body; null for a model that never breaks.</summary>
    public Drawable? mainRenderer;
    public Node[] pieces = [];

    private Debris? debris;

    /// <summary>True while the model is broken into its pieces.</summary>
    public bool hit { get; private set; }

    internal Debris Debris => debris ??= new Debris(pieces);

    protected override void OnCreated() => Debris.PutBack();

    public void EnableFire()
    {
        int shown = Rng.Effects.Range(0, fires.Length);
        for (int i = 0; i < fires.Length; i++) fires[i].SetActive(i == shown);
    }

    public void SetColor()
    {
        foreach (var part in renderers) part.SetColor();
    }

    /// <summary>Breaks the model into its pieces. Returns false if it has none.</summary>
    public bool SetHit()
    {
        if (mainRenderer == null) return false;
        hit = true;
        Debris.Release();
        mainRenderer.Enabled = false;
        RoadObject.AddAchievement(eAchievement.DestroyBuses_Level1);
        return true;
    }

    /// <summary>Reassembles a broken model.</summary>
    public void Reset()
    {
        if (mainRenderer == null || !hit) return;
        hit = false;
        Debris.PutBack();
        mainRenderer.Enabled = true;
    }

    /// <summary>The largest z of the car and its pieces.</summary>
    public float GetZ() => hit ? MathF.Max(Node.Position.Z, Debris.FrontZ) : Node.Position.Z;
}
