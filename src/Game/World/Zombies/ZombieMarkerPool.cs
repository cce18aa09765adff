/*
 * Creates markers from a template and lends them out: Get switches one on and Put switches it off,
 * while both leave it in the list.
 */
using Sorvik.Engine;

namespace Sorvik.Game;

/// <summary>The pool of markers that float over mission targets. It grows when all are in use.</summary>
public sealed class ZombieMarkerPool : Component
{
    private const string Sample = "ZombieMarker";

    public static ZombieMarkerPool? instance { get => field.OrNull(); private set; }

    /// <summary>All markers; an inactive one is free.</summary>
    public readonly List<AlwaysLookAt> zombieMarkers = [];

    protected override void OnCreated() => instance = this;

    /// <summary>
    /// Adds to the markers already there, so a second call enlarges the pool; a count of zero or
    /// less adds none.
    /// </summary>
    public void Fill(int count)
    {
        for (int i = 0; i < count; i++)
        {
            var marker = Templates.Create(Sample, Node)?.Get<AlwaysLookAt>()
                ?? throw new InvalidOperationException($"There is no template '{Sample}'");
            // Without this, Get would take the new marker for one in use and pass it over.
            marker.Node.SetActive(false);
            zombieMarkers.Add(marker);
        }
    }

    public AlwaysLookAt Get()
    {
        AlwaysLookAt? free = null;
        foreach (var marker in zombieMarkers)
        {
            if (marker.Node.ActiveSelf) continue;
            free = marker;
            break;
        }
        if (free == null)
        {
            Fill(1);
            // Fill appends, so the marker just made is the last.
            free = zombieMarkers[^1];
        }
        free.Node.SetActive(true);
        return free;
    }

    public void Put(AlwaysLookAt marker)
    {
        // Detaches the marker from whatever node it was following.
        marker.Node.Parent = Node;
        marker.Node.SetActive(false);
    }
}
