namespace Sorvik.Engine;

/// <summary>
/// Keeps a second instance of the program out of the player's folder: whichever saved last would erase the other's progress.
/// The system releases the lock when the process ends, also after a crash.
/// </summary>
public static class FolderLock
{
    /// <summary>"In use by another process", as Windows, Linux and macOS report it.</summary>
    private static readonly int[] inUse = [unchecked((int)0x80070020), 11, 35];

    /// <summary>
    /// Creates the folder and locks it until the result is disposed. Null for a read-only folder, where nothing can be overwritten.
    /// </summary>
    /// <exception cref="StartFailure">The folder can't be created, or another instance has locked it.</exception>
    public static IDisposable? Take(string folder)
    {
        try
        {
            Directory.CreateDirectory(folder);
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException or ArgumentException)
        {
            throw new StartFailure($"The folder for the saved game, {folder}, can't be made ({error.Message.TrimEnd('.')}).");
        }
        try
        {
            return File.OpenHandle(Path.Combine(folder, "running.lock"), FileMode.OpenOrCreate, FileAccess.ReadWrite, FileShare.None);
        }
        catch (IOException error) when (inUse.Contains(error.HResult))
        {
            throw new StartFailure($"The game is already running with the saved game in {folder}.");
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            return null;
        }
    }
}
