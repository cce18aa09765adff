namespace Sorvik.Game;

public static partial class User
{
    /// <summary>The player's record of a tournament; the first question makes one.</summary>
    public static PVPSaveData GetPVPSaveData(int pvpID)
    {
        if (!_pvpSaveDatas.TryGetValue(pvpID, out var record)) _pvpSaveDatas[pvpID] = record = new PVPSaveData(pvpID);
        // He starts in the tournament's lowest rank, once the tournament is known.
        if ((record.MaxRank == 0 || record.MaxSubRank == 0) && PvPManager.GetTournamentData(pvpID)?.GetTournamentRange(0) is { } lowest)
            (record.MaxRank, record.MaxSubRank) = (lowest.Rank, lowest.SubRank);
        return record;
    }

    public static void SetPVPSaveData(int pvpID, PVPSaveData psd) => _pvpSaveDatas[pvpID] = psd;

    /// <summary>Ids joined by ';'. The server lists a played tournament until it has seen it here.</summary>
    public static string PaidTournaments =>
        string.Join(';', _pvpSaveDatas.Where(entry => entry.Value.IsRewarded).Select(entry => entry.Key));

    /// <summary>Drops the records of tournaments that are gone and owe nothing, or the profile would grow with every week.</summary>
    public static void ForgetSettledTournaments(Func<int, bool> isGone)
    {
        foreach (var (id, record) in _pvpSaveDatas.ToList())
            if (isGone(id) && (record.IsRewarded || !record.IsPlayed)) _pvpSaveDatas.Remove(id);
    }
}
