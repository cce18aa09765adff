using System.Collections.Concurrent;
using System.Diagnostics;
using System.Security.Cryptography;
using System.Text;

namespace Sorvik.Engine;

/// <summary>
/// Turns a plan into a pack. The result of each job is kept in a file of its own, named after everything it depends on,
/// so that a change costs only the jobs that it touches, and a stopped build goes on where it was.
/// </summary>
public sealed class AssetBuilder(string sourceFolder, string keepFolder, Action<string> report)
{
    /// <summary>Changing it makes everything again. It belongs to the code in this folder that turns assets into bytes.</summary>
    private const string FormatVersion = "1";

    private readonly ConcurrentDictionary<string, byte[]> sourceHashes = new();

    /// <summary>Makes what is missing and writes the pack if anything in it changed. Returns the number of jobs that had to run.</summary>
    public int Build(AssetPlan plan, string packPath)
    {
        Directory.CreateDirectory(keepFolder);
        using var turn = WaitForTurn();
        var parts = plan.Jobs.ConvertAll(job =>
            (Job: job, File: Path.Combine(keepFolder, $"{job.Name.Replace('/', '.')}-{KeyOf(job)}.part")));
        string packKey = Hash(string.Join('\n', parts.ConvertAll(part => Path.GetFileName(part.File))));
        if (KeyOfPack(packPath) == packKey) return 0;

        var missing = parts.FindAll(part => !IsWhole(part.File));
        Make(missing);
        using (var writer = new PackWriter(packPath))
        {
            foreach (var part in parts) Copy(part.File, writer);
            writer.Finish(packKey);
        }
        DropOldParts(parts.ConvertAll(part => part.File));
        return missing.Count;
    }

    private void Make(List<(AssetPlan.Job Job, string File)> missing)
    {
        int done = 0;
        var total = Stopwatch.StartNew();
        var errors = new ConcurrentQueue<Exception>();
        // One job at a time for each free core, in the order of the plan: a fixed split would leave cores idle behind one long job.
        Parallel.ForEach(Partitioner.Create(missing, EnumerablePartitionerOptions.NoBuffering), (part, loop) =>
        {
            try
            {
                var time = Stopwatch.StartNew();
                var output = new AssetOutput();
                part.Job.Make(output);
                using (var writer = new PackWriter(part.File))
                {
                    foreach (var (name, made) in output.Assets) writer.Add(name, made.Kind, made.Data);
                    writer.Finish("");
                }
                report($"[{Interlocked.Increment(ref done)}/{missing.Count}] {part.Job.Name} ({time.Elapsed.TotalSeconds:0.0} s)");
            }
            catch (Exception error)
            {
                errors.Enqueue(new InvalidOperationException($"Asset '{part.Job.Name}' can't be made: {error.Message}", error));
                loop.Stop();
            }
        });
        if (errors.TryDequeue(out var first)) throw first;
        if (missing.Count > 0) report($"{missing.Count} assets made in {total.Elapsed.TotalSeconds:0.0} s");
    }

    private static void Copy(string partFile, PackWriter writer)
    {
        using var part = AssetPack.Open(partFile);
        foreach (string name in part.Names) writer.Add(name, part.KindOf(name), part.Read(name, part.KindOf(name)).Span);
    }

    private static bool IsWhole(string file)
    {
        try
        {
            AssetPack.Open(file).Dispose();
            return true;
        }
        catch (PackException)
        {
            return false;
        }
    }

    private static string KeyOfPack(string path)
    {
        try
        {
            using var pack = AssetPack.Open(path);
            return pack.Key;
        }
        catch (PackException)
        {
            return "";
        }
    }

    /// <summary>
    /// Results of older sources are kept for a week, because switching between two branches should not make them again and again.
    /// </summary>
    private void DropOldParts(List<string> used)
    {
        foreach (string file in used) File.SetLastWriteTimeUtc(file, DateTime.UtcNow);
        foreach (string file in Directory.GetFiles(keepFolder, "*.part"))
            if (!used.Contains(file) && File.GetLastWriteTimeUtc(file) < DateTime.UtcNow.AddDays(-7)) File.Delete(file);
    }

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
                text.Append(Path.GetRelativePath(sourceFolder, file)).Append(' ')
                    .Append(Convert.ToHexString(sourceHashes.GetOrAdd(file,
                        static name => SHA256.HashData(File.ReadAllBytes(name))))).Append('\n');
        }
        return Hash(text.ToString());
    }

    private static string Hash(string text) => Convert.ToHexStringLower(SHA256.HashData(Encoding.UTF8.GetBytes(text)))[..16];

    /// <summary>Two builds at the same time (an editor's and a person's) take turns; the second finds the work done.</summary>
    private FileStream WaitForTurn()
    {
        string path = Path.Combine(keepFolder, "lock");
        for (bool told = false; ; Thread.Sleep(100))
        {
            try
            {
                return new FileStream(path, FileMode.OpenOrCreate, FileAccess.ReadWrite, FileShare.None);
            }
            catch (IOException) when (File.Exists(path))
            {
                if (!told) report("another build is making the assets; waiting for it");
                told = true;
            }
        }
    }
}
