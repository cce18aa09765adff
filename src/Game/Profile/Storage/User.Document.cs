/*
 * Builds the profile document. ToHashtable gathers the player's state into one JsonObject, and
 * GetSaveDataStr turns that into the text SaveData stores. Simple values come from the amounts and
 * fields tables, which Read walks too; lists and levels are written by hand and have their
 * counterparts in ReadOwned, ReadRest and ReadLevels, so a key changed on one side must change on
 * the other. ActualStages and MissionKey also serve ReadMissions, which keeps both directions on
 * the same stages and keys.
 */
using System.Text.Encodings.Web;
using System.Text.Json;
using System.Text.Json.Nodes;
using static Sorvik.Game.ProfileText;

namespace Sorvik.Game;

// The profile as one document: stored on this device, and sent to the game server as its copy there.
public static partial class User
{
    /// <summary>
    /// The relaxed encoder writes a letter such as é as it is, not as a six-character escape, which
    /// keeps the text short.
    /// </summary>
    private static readonly JsonSerializerOptions compact = new() { Encoder = JavaScriptEncoder.UnsafeRelaxedJsonEscaping };

    /// <summary>The document as text.</summary>
    public static string GetSaveDataStr() => ToHashtable().ToJsonString(compact);

    /// <summary>Writes the document. Its reader is <see cref="LoadData"/>.</summary>
    public static JsonObject ToHashtable()
    {
        var data = new JsonObject();
        foreach (var (key, item, _) in amounts) data[key] = Of(Params[item]);
        foreach (var token in Token.All) data[token.SumKey] = Of(TokensGained(token.Item));
        foreach (var field in fields) data[field.Key] = field.Write();

        // A JsonNode can have one parent only: adding Quests itself would tie it to this document,
        // and the next call would throw.
        data["QWST"] = Quests.DeepClone();
        data["ach"] = AchievementSystem.Save();
        data["PSD"] = List(_pvpSaveDatas, entry => Record(entry.Key, entry.Value.ToHashtable()));
        data["VSD"] = List(_vehicles, entry => Record((int)entry.Key, entry.Value.ToHashtable()));
        data["WSD"] = List(_weapons, entry => Record((int)entry.Key, entry.Value.ToHashtable()));
        data["AMM"] = List(_ammos, entry => new JsonObject { ["C"] = Of((int)entry.Key), ["A"] = Of(entry.Value) });
        // A count of 0 gives null and so no entry; ReadOwned likewise accepts only counts above 0.
        data["MBS"] = List(_mysteryBoxes, entry =>
            entry.Value > 0 ? new JsonObject { ["I"] = Of(entry.Key), ["C"] = Of(entry.Value) } : null);
        data["CHCP"] = List(_challengeActualStars, entry => new JsonObject { ["ID"] = Of(entry.Key), ["ALS"] = Of(entry.Value) });
        data["LLV"] = List(LastValidSelectedVehicle, entry => new JsonObject { ["T"] = Of((int)entry.Key), ["V"] = Of((int)entry.Value) });
        data["AVA"] = List(OwnedAvatars, avatar => Of(avatar));
        data["TSDS"] = List(TimerSaveDatas, timer => timer.ToHashTable());
        data["TSDN"] = List(Unannounced, timer => timer.ToHashTable());
        data["QRW"] = List(KeptReward?.Items ?? [], entry =>
            new JsonObject { ["I"] = Of((int)entry.Key.ItemID), ["S"] = Of(entry.Key.SpecialID), ["A"] = Of(entry.Value) });
        data["CMTT"] = List(CompletedTutorials, tutorial => Of((int)tutorial));

        foreach (var tier in tierTypes) data[LevelKey(tier)] = Of(ActualMissionLevel[tier]);
        foreach (var stage in ActualStages())
            for (int mission = 0; mission < 3; mission++) data[MissionKey(stage.tier, mission)] = Of(stage.missionParams[mission]);

        // Kept out of fields because Read must restore it after the owned weapons.
        data["SWE"] = Of((int)SelectedWeapon);
        data["soID"] = Of(GameDatas.CurrentSpecialOfferID);
        data["sost"] = Of(GameDatas.SpecialOfferStartTimeTicks);
        return data;

        static JsonObject Record(int id, JsonObject record) => new() { ["ID"] = Of(id), ["D"] = record };
    }

    /// <summary>The next stage of each chapter and mode. Only these stages can have partly completed missions.</summary>
    private static IEnumerable<GameMode> ActualStages()
    {
        // Runs while it is enumerated, so ActualMissionLevel must be set before. A level number
        // for which there is no stage yields nothing.
        foreach (var tier in tierTypes)
            if (MissionSystem.GetLevel(tier, ActualMissionLevel[tier]) is { } stage) yield return stage;
    }

    // The first chapter's keys are older than the others.
    internal static string LevelKey(eTier tier) => tier == eTier.tier1 ? "missionLevel" : $"ml{(int)tier}";
    /// <summary>
    /// Mission 1 of a tier with number 2 gives "mP12"; mission 1 of tier1 gives "missionParam1".
    /// </summary>
    private static string MissionKey(eTier tier, int mission) => tier == eTier.tier1 ? $"missionParam{mission}" : $"mP{mission}{(int)tier}";
}
