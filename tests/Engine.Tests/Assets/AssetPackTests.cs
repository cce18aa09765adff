/*
 * Checks how asset packs are built, cached, opened and read back. Each test writes small sources
 * into a temporary folder, runs jobs over them with an AssetBuilder and opens the pack that
 * results. Finished results are kept in "keep" and the pack goes to "out", so a test can damage or
 * rebuild the one without losing the other. The list of jobs that really ran tells cached results
 * from new ones.
 */
using System.Numerics;

namespace Sorvik.Engine.Tests;

public sealed class AssetPackTests : IDisposable
{
    /// <summary>
    /// xUnit creates the class anew for each test, so no test sees the files or the cache of
    /// another.
    /// </summary>
    private readonly string folder = Directory.CreateTempSubdirectory("roadrot-pack").FullName;
    private readonly List<string> made = [];

    private string PackPath => Path.Combine(folder, "out");

    public void Dispose() => Directory.Delete(folder, recursive: true);

    /// <summary>
    /// Runs one text job per name. Each job depends on its own source and on all of Shared, and the
    /// result is the builder's count, which the tests compare with the number of jobs that had to
    /// run.
    /// </summary>
    private int Build(params string[] jobs)
    {
        made.Clear();
        var plan = new AssetPlan();
        foreach (string job in jobs)
        {
            plan.Add(job, [$"{job}.cs", "Shared"], output =>
            {
                // Jobs may run on several threads at once, and a List does not stand parallel
                // adds.
                lock (made) made.Add(job);
                output.Text($"text/{job}", File.ReadAllText(Path.Combine(folder, $"{job}.cs")));
            });
        }
        return new AssetBuilder(folder, Path.Combine(folder, "keep"), _ => { }).Build(plan, PackPath);
    }

    /// <summary>
    /// The name may contain folders, as in "Shared/kit.cs"; CreateDirectory does nothing when they
    /// exist.
    /// </summary>
    private void Source(string name, string text)
    {
        string path = Path.Combine(folder, name);
        Directory.CreateDirectory(Path.GetDirectoryName(path)!);
        File.WriteAllText(path, text);
    }

    [Fact]
    public void Only_what_depends_on_a_changed_source_is_made_again()
    {
        Source("Shared/kit.cs", "kit");
        Source("a.cs", "a1");
        Source("b.cs", "b1");
        Assert.Equal(2, Build("a", "b"));
        Assert.Equal(0, Build("a", "b"));

        // The time shows more than the list of jobs could: b.part is not even written again while
        // its neighbour changes.
        var written = File.GetLastWriteTimeUtc(Path.Combine(PackPath, "b.part"));
        Source("a.cs", "a2");
        Build("a", "b");
        Assert.Equal(written, File.GetLastWriteTimeUtc(Path.Combine(PackPath, "b.part")));
        Assert.Equal(["a"], made);
        using (var pack = AssetPack.Open(PackPath))
            Assert.Equal("a2", System.Text.Encoding.UTF8.GetString(pack.Read("text/a", AssetKind.Text).Span));

        // Both jobs name Shared as a source, so one change there makes both again.
        Source("Shared/kit.cs", "better kit");
        Assert.Equal(2, Build("a", "b"));

        // Leaving a job out of the plan runs nothing, but its part must vanish from the pack.
        Build("b");
        Assert.Empty(made);
        using (var pack = AssetPack.Open(PackPath)) Assert.Equal(["text/b"], pack.Names);
    }

    [Fact]
    public void From_the_shared_folder_only_results_go_that_nobody_has_used_for_a_week()
    {
        string keep = Directory.CreateDirectory(Path.Combine(folder, "keep")).FullName;
        Source("Shared/kit.cs", "kit");
        Source("a.cs", "a1");
        Build("a");
        // Taken before the other files arrive in the folder, while the result of "a" is the only
        // part there.
        string old = Assert.Single(Directory.GetFiles(keep, "*.part"));
        Source("keep/film.part", "not made by a build");
        Source("b.cs", "b");

        // Another build drops old files while this one makes something.
        string[] before = [];
        var plan = new AssetPlan();
        plan.Add("slow", ["Shared"], _ =>
        {
            // Runs in the middle of the outer build, while slow.lock exists. All files are dated
            // back 8 days, past the week, and the inner build of "b" then clears up in the same
            // folder.
            before = Directory.GetFiles(keep);
            foreach (string file in before) File.SetLastWriteTimeUtc(file, DateTime.UtcNow.AddDays(-8));
            Build("b");
        });
        new AssetBuilder(folder, keep, _ => { }).Build(plan, Path.Combine(folder, "other"));
        Assert.Contains(before, file => Path.GetFileName(file) == "slow.lock");
        // Only the result of "a" may go. film.part is just as old but no build made it, and
        // slow.lock belongs to the build under way.
        Assert.Equal([old], before.Except(Directory.GetFiles(keep)));
    }

    [Fact]
    public void A_failed_job_keeps_the_old_pack_and_what_others_finished()
    {
        Source("good.cs", "g");
        Source("bad.cs", "b");
        var plan = new AssetPlan();
        plan.Add("good", ["good.cs"], output => output.Text("good", "g"));
        var builder = new AssetBuilder(folder, Path.Combine(folder, "keep"), _ => { });
        // Makes a good pack first, so that the failing build has something to spoil.
        builder.Build(plan, PackPath);
        plan.Add("bad", ["bad.cs"], _ => throw new InvalidOperationException("no such noise"));

        var error = Assert.Throws<InvalidOperationException>(() => builder.Build(plan, PackPath));
        // The job's own message does not say which job it was, so the builder has to add the name.
        Assert.Contains("'bad'", error.Message);
        using var pack = AssetPack.Open(PackPath);
        Assert.True(pack.Has("good"));
        // A failed build must not leave half-written files beside the pack.
        Assert.Empty(Directory.GetFiles(PackPath, "*.new"));
    }

    [Fact]
    public void A_missing_or_damaged_pack_is_one_clear_sentence()
    {
        Assert.Contains("missing", Assert.Throws<PackException>(() => AssetPack.Open(PackPath)).Message);

        Source("a.cs", new string('x', 5000));
        Source("Shared/kit.cs", "kit");
        Build("a");
        string part = Path.Combine(PackPath, "a.part");
        byte[] whole = File.ReadAllBytes(part);
        // Flips one bit in each byte in turn, always from a fresh copy, so no place in the file
        // may go unchecked. The error has to come from Open, not from a later read.
        for (int place = 0; place < whole.Length; place++)
        {
            byte[] damaged = (byte[])whole.Clone();
            damaged[place] ^= 0x10;
            File.WriteAllBytes(part, damaged);
            string message = Assert.Throws<PackException>(() => AssetPack.Open(PackPath)).Message;
            Assert.DoesNotContain('\n', message);
        }
        File.WriteAllBytes(part, whole);
        string list = Path.Combine(PackPath, AssetPack.ListName);
        string names = File.ReadAllText(list);
        // Tries every shorter beginning of the list, from empty to one character short.
        for (int length = 0; length < names.Length; length++)
        {
            File.WriteAllText(list, names[..length]);
            Assert.Throws<PackException>(() => AssetPack.Open(PackPath));
        }
        File.WriteAllText(list, names);
        File.Delete(part);
        Assert.Throws<PackException>(() => AssetPack.Open(PackPath));
        // The list is whole again here, so only the part's missing last 10 bytes can give the
        // damage away.
        File.WriteAllBytes(part, whole[..^10]);
        Assert.Throws<PackException>(() => AssetPack.Open(PackPath));
        Assert.Equal(0, Build("a")); // the jobs' results are still cached, so the repair runs no job
        AssetPack.Open(PackPath).Dispose();
    }

    [Fact]
    public void Typed_assets_come_back_as_they_went_in()
    {
        Source("a.cs", "");
        var plan = new AssetPlan();
        Vector3[] corners = [new(-1, 0, 0), new(0, 2, 0), new(1, 0, 3)];
        // 9000 plus at most 6 stays within a short, so the cast cuts nothing off.
        short[] song = [.. Enumerable.Range(0, 700_001).Select(i => (short)(9000 * Math.Sin(i * 0.013) + i % 7))];
        plan.Add("all", ["a.cs"], output =>
        {
            output.Mesh<Vector3>("triangle", corners, [0, 1, 2, 2, 1, 0], v => v, new MeshPart(0, 3), new MeshPart(3, 3));
            // Two layers. A white pixel beside three transparent ones stays white in the mipmap.
            output.Texture("leaf", 2, 2, PixelFormat.Rgba8,
                [255, 255, 255, 255, .. new byte[12], .. Enumerable.Repeat((byte)9, 16)], alphaIsOpacity: true);
            output.Sound("beep", 100, 2, [1, -2, 3, -4]);
            output.Sound("song", 44100, 1, song);
            output.Clip("wave", 1.5f, true, 2, [1, 2, 3, 4, 5, 6]);
        });
        new AssetBuilder(folder, Path.Combine(folder, "keep"), _ => { }).Build(plan, PackPath);
        Engine.Assets.Open(PackPath);

        var mesh = Engine.Assets.Mesh("triangle");
        Assert.Equal(corners, mesh.Vertices<Vector3>().ToArray());
        // The largest value of each axis by itself: x and z come from the third corner, y from the
        // second.
        Assert.Equal(new Vector3(1, 2, 3), mesh.Max);
        Assert.Equal(new MeshPart(3, 3), mesh.Parts[1]);
        Assert.Equal([0u, 1, 2, 2, 1, 0], mesh.Indices.ToArray());
        // The vertices were stored as Vector3, and reading them as another type must fail, not
        // give garbled numbers.
        Assert.Throws<InvalidOperationException>(() => Engine.Assets.Mesh("triangle").Vertices<Vector4>());

        var leaf = Engine.Assets.Texture("leaf");
        Assert.Equal((2, 2), (leaf.Layers, leaf.Levels));
        // Level 1 holds one pixel per layer. In the first, alpha is 255 / 4, rounded to 64, while
        // the colour stays 255 because transparent pixels do not count towards it. The second
        // layer is 9 throughout.
        Assert.Equal([255, 255, 255, 64, 9, 9, 9, 9], leaf.Level(1).ToArray());

        Assert.Equal([1, -2, 3, -4], Engine.Assets.Sound("beep").Samples.ToArray());
        Assert.True(Engine.Assets.Sound("song").Samples.SequenceEqual(song));
        // Four samples on two channels are two moments, and at 100 a second they last 0.02 s.
        Assert.Equal(0.02f, Engine.Assets.Sound("beep").Length);
        // Six values at two per frame make 3 frames.
        Assert.Equal((3, true, 6f),
            (Engine.Assets.Clip("wave").Frames, Engine.Assets.Clip("wave").Loops, Engine.Assets.Clip("wave").Values[5]));
        // A name of the wrong kind and a name that does not exist are different errors.
        Assert.Throws<InvalidOperationException>(() => Engine.Assets.Sound("leaf"));
        Assert.Throws<KeyNotFoundException>(() => Engine.Assets.Raw("nothing"));
    }
}
