using Sorvik.Engine;

namespace Sorvik.Game;

/// <summary>
/// The baked variants of one road. Enough of them are loaded that no stretch repeats within a kilometre of driving.
/// </summary>
public sealed class RoadModels
{
    private const float FreshFor = 1000;

    private static readonly Dictionary<string, RoadModels> loaded = [];

    /// <summary>By style (see <see cref="RoadStyles"/>).</summary>
    private readonly List<RoadModel>[] variants = [.. Enumerable.Range(0, RoadStyles.Count).Select(static _ => new List<RoadModel>())];
    private int shown = -1;

    /// <summary>The next variant in turn; null if the pack has none for this road.</summary>
    public RoadModel? Next(int style) => variants[style] is { Count: > 0 } all ? all[shown = (shown + 1) % all.Count] : null;

    public static string NameOf(string look, int variant, int style = 0) =>
        style == 0 ? $"roads/{look}.{variant}" : $"roads/{look}.style{style}.{variant}";

    /// <summary>
    /// The variants of a road, as far as they are loaded. A road by night or in fog has the looks of the same road by day.
    /// </summary>
    public static RoadModels Of(Road.eID id)
    {
        string look = RoadItem.LookOf(id);
        if (!loaded.TryGetValue(look, out var models)) loaded[look] = models = new RoadModels();
        return models;
    }

    /// <summary>Loads a model that belongs to no road, synchronously. Null without a window.</summary>
    public static RoadModel? LoadSingle(string name) => Send(Unpack(name));

    /// <summary>The slow half of <see cref="LoadSingle"/>, which may run on any thread.</summary>
    public static RoadModel? Unpack(string name) =>
        Renderer.DeviceName == "" || !Assets.Has(name) ? null : RoadModel.From(Assets.Raw(name).Span);

    /// <summary>Uploads an unpacked model's map, on the main thread, unless that was done before.</summary>
    public static RoadModel? Send(RoadModel? model)
    {
        if (model?.Map == null) return model;
        RoadMaterials.Load();
        model.SendMap();
        return model;
    }

    /// <summary>Loads the models that a stage needs, on all cores, and releases the others. Does nothing without a window.</summary>
    public static void Load(IReadOnlyList<Road.eID> list, RoadStyles styles)
    {
        if (Renderer.DeviceName == "") return;
        var needed = Needed(list, styles);
        foreach (var (look, models) in loaded)
            for (int style = 0; style < RoadStyles.Count; style++)
                if (!needed.ContainsKey((look, style))) models.variants[style].Clear();
        RoadMaterials.Load();
        var missing = new List<(List<RoadModel> Variants, string Name)>();
        foreach (var ((look, style), count) in needed)
        {
            if (!loaded.TryGetValue(look, out var models)) loaded[look] = models = new RoadModels();
            for (int i = models.variants[style].Count; i < count && Assets.Has(NameOf(look, i, style)); i++)
                missing.Add((models.variants[style], NameOf(look, i, style)));
        }
        var read = new RoadModel[missing.Count];
        Workers.Run(read.Length, i => read[i] = RoadModel.From(Assets.Raw(missing[i].Name).Span));
        for (int i = 0; i < read.Length; i++)
        {
            read[i].SendMap();
            missing[i].Variants.Add(read[i]);
        }
    }

    /// <summary>How many variants of each look and style are needed so that none repeats within <see cref="FreshFor"/> metres.</summary>
    private static Dictionary<(string Look, int Style), int> Needed(IReadOnlyList<Road.eID> list, RoadStyles styles)
    {
        var needed = new Dictionary<(string, int), int>();
        var window = new Dictionary<(string, int), int>();
        for (int start = 0; start < styles.Period; start++)
        {
            window.Clear();
            for (int i = 0; i * RoadItem.StretchLength < FreshFor; i++)
            {
                var look = (RoadItem.LookOf(list[(start + i) % list.Count]), styles.At(start + i));
                window[look] = window.GetValueOrDefault(look) + 1;
            }
            foreach (var (look, count) in window) needed[look] = Math.Max(count, needed.GetValueOrDefault(look));
        }
        return needed;
    }
}
