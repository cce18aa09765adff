using Sorvik.Engine;

namespace Sorvik.Game;

/// <summary>
/// The variants of one road, made at build time. So many of them are loaded that no stretch comes back within a kilometre of driving.
/// </summary>
public sealed class RoadModels
{
    private const float FreshFor = 1000;

    private static readonly Dictionary<string, RoadModels> loaded = [];

    private readonly List<RoadModel> variants = [];
    private int shown = -1;

    /// <summary>The next one in turn; none where the pack has no picture of this road.</summary>
    public RoadModel? Next() => variants.Count == 0 ? null : variants[shown = (shown + 1) % variants.Count];

    public static string NameOf(string look, int variant) => $"roads/{look}.{variant}";

    /// <summary>
    /// The variants of a road, as far as they are loaded. A road by night or in fog has the looks of the same road by day.
    /// </summary>
    public static RoadModels Of(Road.eID id)
    {
        string look = RoadItem.LookOf(id);
        if (!loaded.TryGetValue(look, out var models)) loaded[look] = models = new RoadModels();
        return models;
    }

    /// <summary>One that is no part of any road, read at once; none without a window.</summary>
    public static RoadModel? LoadSingle(string name)
    {
        if (Renderer.DeviceName == "" || !Assets.Has(name)) return null;
        RoadMaterials.Load();
        var model = RoadModel.From(Assets.Raw(name).Span);
        model.SendMap();
        return model;
    }

    /// <summary>
    /// Loads what a stage's road needs, on all cores, and forgets what only others needed. Without a window nobody sees it.
    /// </summary>
    public static void Load(IReadOnlyList<Road.eID> list)
    {
        if (Renderer.DeviceName == "") return;
        var needed = Needed(list);
        foreach (string look in loaded.Keys)
            if (!needed.ContainsKey(look)) loaded.Remove(look);
        RoadMaterials.Load();
        var missing = new List<(RoadModels Models, string Name)>();
        foreach (var (look, count) in needed)
        {
            if (!loaded.TryGetValue(look, out var models)) loaded[look] = models = new RoadModels();
            for (int i = models.variants.Count; i < count && Assets.Has(NameOf(look, i)); i++) missing.Add((models, NameOf(look, i)));
        }
        var read = new RoadModel[missing.Count];
        Workers.Run(read.Length, i => read[i] = RoadModel.From(Assets.Raw(missing[i].Name).Span));
        for (int i = 0; i < read.Length; i++)
        {
            read[i].SendMap();
            missing[i].Models.variants.Add(read[i]);
        }
    }

    /// <summary>How often each look comes within the distance for which none may come back.</summary>
    private static Dictionary<string, int> Needed(IReadOnlyList<Road.eID> list)
    {
        var needed = new Dictionary<string, int>();
        var window = new Dictionary<string, int>();
        for (int start = 0; start < list.Count; start++)
        {
            window.Clear();
            for (int i = 0; i * RoadItem.StretchLength < FreshFor; i++)
            {
                string look = RoadItem.LookOf(list[(start + i) % list.Count]);
                window[look] = window.GetValueOrDefault(look) + 1;
            }
            foreach (var (look, count) in window) needed[look] = Math.Max(count, needed.GetValueOrDefault(look));
        }
        return needed;
    }
}
