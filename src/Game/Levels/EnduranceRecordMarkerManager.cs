using System.Numerics;
using Sorvik.Engine;

namespace Sorvik.Game;

/// <summary>Puts signs where the next rivals' best league runs ended. A sign that has been passed is reused for a later rival.</summary>
public sealed class EnduranceRecordMarkerManager : Component, IStep
{
    /// <summary>The metre at which the counted distance begins.</summary>
    private const float StartZone = 220;

    /// <summary>The minimum gap between two signs, and how far behind the vehicle a sign is recycled, in metres.</summary>
    private const float Apart = 10, Behind = 30;

    public int poolSize = 5;

    private readonly List<EnduranceRecordMarker> markers = [];

    private float lastZ;

    /// <summary>The rivals who wait for a sign, the nearest one last.</summary>
    private readonly List<RankData> records = [];

    protected override void OnFirstFrame()
    {
        for (int i = 0; i < poolSize; i++)
            if (Templates.Create("EnduranceRecordMarker", Node)?.Get<EnduranceRecordMarker>() is { } marker)
            {
                marker.Node.SetActive(false);
                markers.Add(marker);
            }
    }

    /// <summary>
    /// Takes a league's ranking. Rivals whom the player has beaten get no sign, nor does one whose run ended next to another's.
    /// </summary>
    public void SetRecords(List<RankData>? _records)
    {
        records.Clear();
        float beaten = GetMyRank(_records)?.score ?? 0;
        foreach (var row in _records ?? [])
            if (row.score > Math.Max(beaten, 0) && !HasNearRecord(row)) records.Add(row);
        records.Sort((a, b) => b.score.CompareTo(a.score));
    }

    public static RankData? GetMyRank(List<RankData>? _records) => _records?.Find(row => row.isMe);

    private bool HasNearRecord(RankData rankdata) => records.Exists(row => MathF.Abs(row.score - rankdata.score) < Apart);

    public void Step()
    {
        if (GameLogic.Instance?.vehicle is not { } vehicle) return;
        (float before, lastZ) = (lastZ, vehicle.Node.Position.Z);
        foreach (var marker in markers)
        {
            float sign = marker.Node.Position.Z;
            if (marker.Node.ActiveSelf && sign > before && sign <= lastZ)
                SoundManager.Instance?.Play2D(SoundManager.eSoundClip2D.GUI_MapBadge_Special_01);
            if (marker.Node.ActiveSelf && sign < lastZ - Behind) marker.Node.SetActive(false);
            if (records.Count == 0 || marker.Node.ActiveSelf) continue;
            var next = records[^1];
            records.RemoveAt(records.Count - 1);
            marker.Node.SetActive(true);
            marker.Node.LocalPosition = new Vector3(0, 0, next.score + StartZone);
            marker.SetUser(next.name, next.rank);
        }
    }
}
