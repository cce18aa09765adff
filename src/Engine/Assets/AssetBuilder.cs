using System.Collections.Concurrent;
using System.Diagnostics;
using System.Security.Cryptography;
using System.Text;
using System.Text.RegularExpressions;

namespace Sorvik.Engine;

/// <summary>
/// Builds the pack from a plan. Each job's result is cached in a file named after everything it depends on, so that a change reruns only
/// the jobs it affects and an interrupted build resumes.
/// </summary>
public sealed partial class AssetBuilder(string sourceFolder, string keepFolder, Action<string> report)
{
    /// <summary>Change this to rebuild all assets when the code in this folder starts to write different bytes.</summary>
    private const string FormatVersion = "2";

    private readonly ConcurrentDictionary<string, byte[]> sourceHashes = new();

    /// <summary>A job, the key of its inputs, and its files in the pack and in the cache.</summary>
    private sealed record Part(AssetPlan.Job Job, string Key, string Packed, string Kept);

    /// <summary>Brings the pack in that folder up to date. Returns the number of jobs that had to run.</summary>
    public int Build(AssetPlan plan, string packFolder)
    {
        Directory.CreateDirectory(keepFolder);
        Directory.CreateDirectory(packFolder);
        using var turn = WaitForTurn($"pack-{Hash(Path.GetFullPath(packFolder))}");
        var parts = plan.Jobs.ConvertAll(job =>
        {
            var (name, key) = (job.Name.Replace('/', '.'), KeyOf(job));
            return new Part(job, key, Path.Combine(packFolder, $"{name}.part"), Path.Combine(keepFolder, $"{name}-{key}.part"));
        });
        var changed = parts.AsParallel().AsOrdered().Where(part => KeyOfFile(part.Packed) != part.Key).ToList();
        if (changed.Count > 0) MarkAsUsed(parts);
        int made = Make(changed.FindAll(part => KeyOfFile(part.Kept) != part.Key));
        // Several at once, because each waits for the disk.
        Parallel.ForEach(changed, static part => SafeFile.WriteWhole(part.Packed, File.ReadAllBytes(part.Kept)));

        string list = Path.Combine(packFolder, AssetPack.ListName);
        SafeFile.WriteWhole(list, Encoding.UTF8.GetBytes(AssetPack.ListOf(parts.Select(part => Path.GetFileName(part.Packed)))));
        foreach (string unused in Directory.GetFiles(packFolder, "*.part").Except(parts.Select(part => part.Packed))) File.Delete(unused);
        if (changed.Count == 0) return 0;
        AssetPack.Open(packFolder).Dispose(); // throws if two assets have the same name
        DropOldResults();
        return made;
    }

    private int Make(List<Part> missing)
    {
        int done = 0;
        var total = Stopwatch.StartNew();
        var errors = new ConcurrentQueue<Exception>();
        // One job for each core. Jobs run loops of their own, and without a limit the thread pool would begin further jobs whenever one
        // waits for its loop: dozens at once, with the memory of all.
        var oneForEachCore = new ParallelOptions { MaxDegreeOfParallelism = Environment.ProcessorCount };
        // Each free core takes the next job in plan order; fixed partitions would leave cores idle behind one long job.
        Parallel.ForEach(Partitioner.Create(missing, EnumerablePartitionerOptions.NoBuffering), oneForEachCore, (part, loop) =>
        {
            try
            {
                using var turn = WaitForTurn(Path.GetFileNameWithoutExtension(part.Packed));
                if (KeyOfFile(part.Kept) == part.Key) return;
                var time = Stopwatch.StartNew();
                var output = new AssetOutput();
                part.Job.Make(output);
                SafeFile.WriteWhole(part.Kept, PackFile.Pack(part.Key, output.Assets));
                report($"[{Interlocked.Increment(ref done)}/{missing.Count}] {part.Job.Name} ({time.Elapsed.TotalSeconds:0.0} s)");
            }
            catch (Exception error)
            {
                errors.Enqueue(new InvalidOperationException($"Asset '{part.Job.Name}' can't be made: {error.Message}", error));
                loop.Stop();
            }
        });
        if (errors.TryDequeue(out var first)) throw first;
        if (done > 0) report($"{done} assets made in {total.Elapsed.TotalSeconds:0.0} s");
        return done;
    }

    /// <summary>Null when the file is missing or damaged.</summary>
    private static string? KeyOfFile(string path)
    {
        if (!File.Exists(path)) return null;
        try
        {
            using var file = PackFile.Open(path);
            return file.Key;
        }
        catch (IOException)
        {
            return null;
        }
    }

    /// <summary>Done before the results are read, because another build may be dropping old ones.</summary>
    private static void MarkAsUsed(List<Part> parts)
    {
        foreach (var part in parts)
            if (File.Exists(part.Kept)) File.SetLastWriteTimeUtc(part.Kept, DateTime.UtcNow);
    }

    /// <summary>
    /// Unused results stay cached for a week, so that switching between branches does not rebuild them. The folder may hold other things,
    /// and lock files stay, because another build may hold them.
    /// </summary>
    private void DropOldResults()
    {
        foreach (string file in Directory.GetFiles(keepFolder))
            if (ResultName().IsMatch(file) && File.GetLastWriteTimeUtc(file) < DateTime.UtcNow.AddDays(-7)) File.Delete(file);
    }

    [GeneratedRegex(@"-[0-9a-f]{16}\.part(\.new)?$")]
    private static partial Regex ResultName();

    private string KeyOf(AssetPlan.Job job)
    {
        var text = new StringBuilder($"{FormatVersion}\n{job.Input}\n");
        foreach (string source in job.Sources)
        {
            string path = Path.Combine(sourceFolder, source);
            string[] files = Directory.Exists(path) ? Directory.GetFiles(path, "*", SearchOption.AllDirectories) : [path];
            if (files.Length == 0 || !File.Exists(files[0]))
                throw new FileNotFoundException($"Asset '{job.Name}' names the source '{source}', which does not exist");
            Array.Sort(files, StringComparer.Ordinal);
            foreach (string file in files)
                text.Append(Path.GetFileName(file)).Append(' ')
                    .Append(Convert.ToHexString(sourceHashes.GetOrAdd(file,
                        static name => SHA256.HashData(File.ReadAllBytes(name))))).Append('\n');
        }
        return Hash(text.ToString());
    }

    private static string Hash(string text) => Convert.ToHexStringLower(SHA256.HashData(Encoding.UTF8.GetBytes(text)))[..16];

    /// <summary>
    /// A file lock: two builds that want the same pack or the same job's result take turns, and the second finds the work done.
    /// </summary>
    private FileStream WaitForTurn(string name)
    {
        string mark = Path.Combine(keepFolder, $"{name}.lock");
        for (bool told = false; ; Thread.Sleep(100))
        {
            try
            {
                return new FileStream(mark, FileMode.OpenOrCreate, FileAccess.ReadWrite, FileShare.None);
            }
            catch (IOException) when (File.Exists(mark))
            {
                if (!told) report($"another build is making {name}; waiting for it");
                told = true;
            }
        }
    }
}
