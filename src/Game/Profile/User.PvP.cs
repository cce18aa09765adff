namespace Sorvik.Game;

public static partial class User
{
    /// <summary>The player's record of a tournament, created on first use.</summary>
    public static PVPSaveData GetPVPSaveData(int pvpID)
    {
        if (!_pvpSaveDatas.TryGetValue(pvpID, out var record)) _pvpSaveDatas[pvpID] = record = new PVPSaveData(pvpID);
        // A new record starts in the lowest rank, which is known only once the tournament is loaded.
        if ((record.MaxRank == 0 || record.MaxSubRank == 0) && PvPManager.GetTournamentData(pvpID)?.GetTournamentRange(0) is { } lowest)
            (record.MaxRank, record.MaxSubRank) = (lowest.Rank, lowest.SubRank);
        return record;
    }

    public static void SetPVPSaveData(int pvpID, PVPSaveData psd) => (_pvpSaveDatas[pvpID], needToSaveUserData) = (psd, true);

    /// <summary>
    /// Ids of the tournaments whose prize was paid, joined by ';'. The server keeps sending a played tournament until it is listed here.
    /// </summary>
    public static string PaidTournaments =>
        string.Join(';', _pvpSaveDatas.Where(entry => entry.Value.IsRewarded).Select(entry => entry.Key));

    /// <summary>
    /// Drops the records of ended tournaments that have no prize left to pay, so that the profile does not grow every week.
    /// </summary>
    public static void ForgetSettledTournaments(Func<int, bool> isGone)
    {
        foreach (var (id, record) in _pvpSaveDatas.ToList())
            if (isGone(id) && (record.IsRewarded || !record.IsPlayed)) _pvpSaveDatas.Remove(id);
    }
}
