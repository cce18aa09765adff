using System.Text.Json.Nodes;
using static Sorvik.Game.ProfileText;

namespace Sorvik.Game;

/// <summary>The player's record of one PvP tournament.</summary>
public sealed class PVPSaveData(int id)
{
    public int PvpID = id;

    /// <summary>The points that the server reported last; whole numbers.</summary>
    public float Score;
    public int MaxRank;
    public int MaxSubRank;

    /// <summary>True once a duel was driven.</summary>
    public bool IsPlayed;

    /// <summary>True once the reward for the final rank was collected.</summary>
    public bool IsRewarded;
    public eVehicle LastSelectedVehicle = eVehicle.max;

    private float _winningHelper = 0.5f;

    public PVPSaveData(int id, JsonObject? data) : this(id) => Load(data);

    public void Load(JsonObject? data)
    {
        if (data?.Int("i") is not { } stored) return;
        PvpID = stored;
        Score = data.Int("s") ?? 0;
        MaxRank = data.Int("r") ?? 0;
        MaxSubRank = data.Int("sr") ?? 0;
        _winningHelper = data.Float("w") ?? 0.5f;
        IsPlayed = data.Flag("p");
        IsRewarded = data.Flag("rw");
        LastSelectedVehicle = data.Member<eVehicle>("v") ?? eVehicle.max;
    }

    public JsonObject ToHashtable() => new()
    {
        ["i"] = Of(PvpID),
        ["s"] = Of((int)Score),
        ["r"] = Of(MaxRank),
        ["sr"] = Of(MaxSubRank),
        ["w"] = Of(_winningHelper),
        ["p"] = Of(IsPlayed),
        ["rw"] = Of(IsRewarded),
        ["v"] = Of((int)LastSelectedVehicle),
    };

    /// <summary>The factor on the next opponent's score. It rises with each win and falls with each defeat.</summary>
    public float GetWinningHelper() => ClampFactor(_winningHelper);

    public void AddWinningHelper(float value) => _winningHelper = ClampFactor(_winningHelper + value);

    private static float ClampFactor(float factor) => Math.Clamp(factor, Math.Min(GameDatas.PVP_CHEATER_MINIMUM / 100f, 1), 1);
}
