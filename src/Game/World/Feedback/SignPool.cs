using Sorvik.Engine;

namespace Sorvik.Game;

/// <summary>A pool of short-lived labels in the world. It grows when all are in use.</summary>
public abstract class SignPool<T> : Component where T : Component
{
    /// <summary>All signs in order of creation. A sign is free while its object is inactive.</summary>
    public List<T> indicators = [];

    /// <summary>The template to copy; empty for <see cref="StandardSample"/>.</summary>
    public string sample = "";

    protected abstract string StandardSample { get; }

    public void Fill(int count)
    {
        if (sample == "") sample = StandardSample;
        for (int i = 0; i < count; i++)
        {
            if (Templates.Create(sample)?.Get<T>() is not { } made) throw new InvalidOperationException($"There is no template '{sample}'");
            Put(made);
            indicators.Add(made);
        }
    }

    /// <summary>Activates and returns a free sign.</summary>
    public T Get()
    {
        var free = indicators.Find(static sign => !sign.Node.ActiveInTree);
        if (free == null)
        {
            Fill(1);
            free = indicators[^1];
        }
        // The sign may be inactive only because the zombie that it is parented to was deactivated.
        Put(free);
        free.Node.SetActive(true);
        return free;
    }

    public void Put(T indicator)
    {
        indicator.Node.SetActive(false);
        // With keepWorldPose the sign would take on the scale of its last zombie, and shrink with every use.
        indicator.Node.SetParent(Node, keepWorldPose: false);
    }
}
