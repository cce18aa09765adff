using Sorvik.Engine;

namespace Sorvik.Game;

/// <summary>Signs that are shown for a moment and used again. There are always enough: one that is missing is made.</summary>
public abstract class SignPool<T> : Component where T : Component
{
    /// <summary>Every sign that was made, in that order. One whose object is hidden is free.</summary>
    public List<T> indicators = [];

    /// <summary>The template that is copied; the pool's own kind when none is set.</summary>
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

    /// <summary>A free sign, shown.</summary>
    public T Get()
    {
        var free = indicators.Find(static sign => !sign.Node.ActiveInTree);
        if (free == null)
        {
            Fill(1);
            free = indicators[^1];
        }
        // It may have been hidden together with what it hung on.
        Put(free);
        free.Node.SetActive(true);
        return free;
    }

    public void Put(T indicator)
    {
        indicator.Node.SetActive(false);
        indicator.Node.Parent = Node;
    }
}
