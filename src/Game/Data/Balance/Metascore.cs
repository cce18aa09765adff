using System.Globalization;

namespace Sorvik.Game;

/// <summary>The running total of what the player has done in all modes: a balance table gives the points of each kind of event.</summary>
public sealed class Metascore
{
    /// <summary>One number for each <see cref="eMetascore"/>, in their order, parted by ';'.</summary>
    public static string balanceString = "";

    private static Dictionary<eMetascore, float> metascoreRewards = [];

    public static Metascore Instance { get; } = new();

    private Metascore() { }

    /// <summary>Loads the built-in table, so that points count before the server has answered.</summary>
    internal static void Setup()
    {
        balanceString = GameDatas.DEFAULT_METASCORE_BALANCE;
        if (!LoadMetascoreDatas()) Debug.LogError("1. ERROR IN METASCORE BALANCE!!");
    }

    /// <summary>
    /// Reads the table. Returns false and keeps the old points if any entry is not a number, including an empty last one.
    /// </summary>
    public static bool LoadMetascoreDatas()
    {
        var read = new Dictionary<eMetascore, float>();
        foreach (string piece in balanceString.Trim().Split(';'))
        {
            if (!float.TryParse(piece, NumberStyles.Float, CultureInfo.InvariantCulture, out float points)) return false;
            read[(eMetascore)read.Count] = points;
        }
        metascoreRewards = read;
        return true;
    }

    /// <summary>Adds the points of an event to the profile; the caller asks for the save.</summary>
    public void AddPoints(eMetascore type, float multiplier) =>
        User.MetascorePoints += metascoreRewards.GetValueOrDefault(type) * multiplier;
}
