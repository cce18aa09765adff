/*
 * Checks that a folder can be locked by only one holder at a time, also when the lock file is
 * read-only or a folder has its name. On Linux the attempt runs as user 65534, because root would
 * pass over file permissions. The finally block puts the thread's user back before Dispose deletes
 * the folder.
 */
using System.Runtime.InteropServices;

namespace Sorvik.Engine.Tests;

public sealed partial class FolderLockTests : IDisposable
{
    private readonly string folder = Directory.CreateTempSubdirectory("lock").FullName;

    public void Dispose() => Directory.Delete(folder, recursive: true);

    /// <summary>Makes this thread open files as that user. Read-only files don't stop an administrator.</summary>
    [LibraryImport("libc", EntryPoint = "setfsuid")]
    private static partial int OpenFilesAs(int user);

    [Theory]
    [InlineData("")]
    [InlineData("read-only")]
    [InlineData("a folder")]
    public void Two_instances_never_share_a_folder(string kind)
    {
        var mark = new FileInfo(Path.Combine(folder, "running.lock"));
        if (kind == "read-only")
        {
            File.WriteAllText(mark.FullName, "");
            mark.IsReadOnly = true;
        }
        if (kind == "a folder") Directory.CreateDirectory(mark.FullName);
        // 0x1FF is rwx for everyone; a new temp folder is open to its owner only, so user 65534
        // couldn't get in.
        if (OperatingSystem.IsLinux()) File.SetUnixFileMode(folder, (UnixFileMode)0x1FF);

        int user = OperatingSystem.IsLinux() ? OpenFilesAs(65534) : 0;
        try
        {
            // What can't be locked at all is refused from the start.
            using var first = kind == "a folder" ? null : FolderLock.Take(folder);
            Assert.Throws<StartFailure>(() => FolderLock.Take(folder));
        }
        finally
        {
            if (OperatingSystem.IsLinux()) _ = OpenFilesAs(user);
            // Windows won't delete a read-only file, which would make Dispose fail.
            if (mark.Exists) mark.IsReadOnly = false;
        }
    }
}
