/*
 * Collects positions in a list and turns them into text and back, each point as "x,y,z#". Init
 * empties the list, AddPoint extends it and Save writes it under the key in name; Load replaces
 * whatever is in memory.
 */
using System.Numerics;
using System.Text;
using Sorvik.Engine;

namespace Sorvik.Game;

/// <summary>A developer's tool: records a path, at most two points a second, and stores it in the settings.</summary>
public sealed class TrailRecorder : Component
{
    private static TrailRecorder? instance;
    public static TrailRecorder? Instance => instance.OrNull();

    public List<Vector3> trail = [];
    public float minDelay = 0.5f;

    /// <summary>The settings key.</summary>
    public string name = "trail";

    private double lastAddTime;

    protected override void OnCreated() => instance = this;

    public void Init() => trail = [];

    public void AddPoint(Vector3 pos)
    {
        // Measured in real time from the last stored point: at 0.5, a point at 10.0 s is kept, one
        // at 10.3 s dropped, one at 10.5 s kept.
        if (Clock.RealTime - lastAddTime < minDelay) return;
        trail.Add(pos);
        lastAddTime = Clock.RealTime;
    }

    public void Save()
    {
        var text = new StringBuilder();
        foreach (var point in trail) text.Append($"{point.X},{point.Y},{point.Z}#");
        Settings.Set(name, text.ToString());
    }

    public void Load()
    {
        trail = [];
        // Save ends every point with '#', so the last piece is always empty and is cut off.
        foreach (string piece in Settings.GetText(name).Split('#')[..^1])
        {
            string[] fields = piece.Split(',');
            if (fields is [var x, var y, var z, ..] && float.TryParse(x, out float px) && float.TryParse(y, out float py) &&
                float.TryParse(z, out float pz))
                trail.Add(new Vector3(px, py, pz));
            else Debug.LogWarning($"The trail '{name}' has the unreadable point '{piece}'");
        }
    }
}
