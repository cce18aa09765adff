using Microsoft.Win32.SafeHandles;

namespace Sorvik.Engine;

/// <summary>
/// Keeps a second instance of the program out of the player's folder: whichever saved last would erase the other's progress.
/// The system releases the lock when the process ends, also after a crash.
/// </summary>
public static class FolderLock
{
    /// <summary>
    /// Creates the folder and locks it until the result is disposed. Null for a read-only folder, where nothing can be overwritten.
    /// </summary>
    /// <exception cref="StartFailure">The folder can't be created or locked, or another instance has locked it.</exception>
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
        string mark = Path.Combine(folder, "running.lock");
        try
        {
            // A virus scanner may hold the file for a moment.
            SafeFileHandle? held = null;
            SafeFile.Retry(TimeSpan.FromSeconds(1), () => held = Open(mark));
            return held;
        }
        catch (IOException error) when (SafeFile.IsInUse(error))
        {
            throw new StartFailure($"The game is already running with the saved game in {folder}.");
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            if (Path.Exists(mark))
                throw new StartFailure($"{mark} can't be opened ({error.Message.TrimEnd('.')}). Delete it and try again.");
            return null;
        }
    }

    private static SafeFileHandle Open(string mark)
    {
        try
        {
            return File.OpenHandle(mark, FileMode.OpenOrCreate, FileAccess.ReadWrite, FileShare.None);
        }
        catch (Exception error) when (error is UnauthorizedAccessException || error is IOException other && !SafeFile.IsInUse(other))
        {
            // A folder that was copied from a backup may hold a read-only file, which can be locked all the same.
            return File.OpenHandle(mark, FileMode.Open, FileAccess.Read, FileShare.None);
        }
    }
}
