/*
 * Accepts a list of ranks, or null, and places no markers for it.
 */
using Sorvik.Engine;

namespace Sorvik.Game;

public class EnduranceRecordMarkerManager : Component
{
    public void SetRecords(List<RankData>? ranks) { }
}
