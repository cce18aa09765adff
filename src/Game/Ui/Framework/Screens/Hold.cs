namespace Sorvik.Game;

/// <summary>
/// Keeps something switched off until it is disposed. Taken with <c>using</c> in a routine, it is released however the routine ends:
/// early, by an exception, or because its scene goes.
/// </summary>
public sealed class Hold(Action release) : IDisposable
{
    private bool isReleased;

    public void Dispose()
    {
        if (isReleased) return;
        isReleased = true;
        release();
    }
}
