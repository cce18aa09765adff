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

    /// <summary>Has nothing to do: the table is read at the start of the program.</summary>
    public void Init() { }

    /// <summary>Takes the built-in table: its points count from the first moment, before any server has answered.</summary>
    internal static void Setup()
    {
        balanceString = GameDatas.DEFAULT_METASCORE_BALANCE;
        if (!LoadMetascoreDatas()) Debug.LogError("1. ERROR IN METASCORE BALANCE!!");
    }

    /// <summary>Reads the table. One piece that is no number, an empty one at the end included, and the points stay as they were.</summary>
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
