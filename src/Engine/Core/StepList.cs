namespace Sorvik.Engine;

/// <summary>
/// The components that get one kind of step, sorted by order number, then by creation.
/// Components may be added and removed during a round; a new one is first stepped in the next round.
/// </summary>
internal sealed class StepList<T>(Action<T> step) where T : class
{
    private record struct Entry(Component Component, T Step);

    private readonly List<Entry> entries = [];
    private readonly List<Entry> joining = [];
    private bool gaps;

    public void Add(Component component)
    {
        if (component is T part) joining.Add(new Entry(component, part));
    }

    public void Remove(Component component) => gaps |= component is T;

    public void Run()
    {
        Tidy();
        for (int i = 0; i < entries.Count; i++)
        {
            var (component, part) = entries[i];
            if (component is not { IsRunning: true, NeedsFirstFrame: false, Node.IsBeingDestroyed: false }) continue;
            try
            {
                step(part);
            }
            catch (Exception error)
            {
                Log.Error($"{component.GetType().Name} on '{component.Node.Name}'", error);
            }
        }
    }

    /// <summary>Lets go of destroyed components, and takes in the new ones. Not during a round.</summary>
    public void Tidy()
    {
        if (gaps)
        {
            entries.RemoveAll(static entry => !entry.Component.IsAlive);
            gaps = false;
        }
        foreach (var entry in joining)
        {
            if (!entry.Component.IsAlive) continue;
            int at = entries.Count;
            while (at > 0 && entries[at - 1].Component.Order > entry.Component.Order) at--;
            entries.Insert(at, entry);
        }
        joining.Clear();
    }
}
