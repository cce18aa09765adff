namespace Sorvik.Engine;

/// <summary>Advances all animation players once per frame, then solves the bones of all figures.</summary>
public static class Animations
{
    /// <summary>The number of figures that makes waking another thread worthwhile.</summary>
    private const int Batch = 24;

    // Sized for a crowd, because a list that grows during a drive allocates.
    private static readonly List<AnimationPlayer> players = new(256);
    private static readonly List<AnimationPlayer> snapshot = new(256);
    private static readonly List<Figure> figures = new(256);
    private static readonly Action<int> solve = SolveBatch;

    private static World? world;

    internal static void Add(AnimationPlayer player)
    {
        ForgetOldWorld();
        players.Add(player);
    }

    internal static void Add(Figure figure)
    {
        ForgetOldWorld();
        figures.Add(figure);
    }

    internal static void Remove(AnimationPlayer player) => players.Remove(player);
    internal static void Remove(Figure figure) => figures.Remove(figure);

    /// <summary>World.Reset runs no hooks, so the old world's components never unregister themselves.</summary>
    private static void ForgetOldWorld()
    {
        if (world == World.Current) return;
        world = World.Current;
        players.Clear();
        figures.Clear();
    }

    /// <summary>Immediately poses every animation under an object, for a picture that is taken before the next frame.</summary>
    public static void PoseNow(Node root)
    {
        foreach (var player in root.AllBelow<AnimationPlayer>(inactiveToo: false)) player.Advance(0);
        foreach (var figure in root.AllBelow<Figure>(inactiveToo: false))
        {
            figure.SolveBones();
            figure.MoveAttached();
        }
    }

    internal static void Pose()
    {
        // Clip events may enable or disable players, so iterate over a copy.
        snapshot.Clear();
        snapshot.AddRange(players);
        foreach (var player in snapshot)
        {
            if (!player.IsRunning) continue;
            try
            {
                player.Advance(Clock.Delta);
            }
            catch (Exception error)
            {
                Log.Error($"A clip on '{player.Node.Name}'", error);
            }
        }
        Workers.Run((figures.Count + Batch - 1) / Batch, solve);
        foreach (var figure in figures) figure.MoveAttached();
    }

    private static void SolveBatch(int batch)
    {
        for (int i = batch * Batch; i < Math.Min(figures.Count, (batch + 1) * Batch); i++) figures[i].SolveBones();
    }
}
