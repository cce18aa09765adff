using System.Numerics;
using Sorvik.Engine;

namespace Sorvik.Game;

/// <summary>The health bars of the run scene. Road objects take one when they are first damaged, if there is one left.</summary>
public sealed class HealthBarPool : Component
{
    public static HealthBarPool? Instance { get => field.OrNull(); private set; }

    public Pool pool = new();

    /// <summary>The bars in use.</summary>
    public List<HealthBar> actives = [];
    private List<HealthBar> kept = [];

    protected override void OnCreated()
    {
        Instance = this;
        pool.Init(Node);
    }

    /// <summary>A bar that follows an object at some height above it.</summary>
    public HealthBar? Get(Node t, float height)
    {
        if (pool.Spawn(Vector3.Zero, Quaternion.Identity) is not HealthBar bar) return null;
        bar.Node.SetParent(t, keepWorldPose: false);
        bar.Node.LocalPosition = new Vector3(0, height, 0);
        bar.Node.LocalRotation = Quaternion.Identity;
        actives.Add(bar);
        return bar;
    }

    public void Put(HealthBar hb)
    {
        actives.Remove(hb);
        Return(hb);
    }

    /// <summary>Takes back the bars of objects that were switched off without giving theirs back.</summary>
    public void UpdatePool(float distance)
    {
        if (GameLogic.Instance?.vehicle == null) return;
        for (int i = actives.Count - 1; i >= 0; i--)
        {
            if (actives[i].Node.Parent is { ActiveInTree: true }) kept.Add(actives[i]);
            else Return(actives[i]);
        }
        (actives, kept) = (kept, actives);
        kept.Clear();
    }

    /// <summary>Returns all bars to the pool; the next <see cref="UpdatePool"/> removes them from the list.</summary>
    public void Deactivate()
    {
        foreach (var bar in actives) Return(bar);
    }

    private void Return(HealthBar bar)
    {
        bar.Node.SetParent(Node, keepWorldPose: false);
        pool.DeSpawn(bar);
    }
}
