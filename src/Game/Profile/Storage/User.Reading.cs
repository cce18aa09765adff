/*
 * Rebuilds the profile in memory from a document, for LoadData at the start and after MergeData
 * has stored the server's copy. Read runs the steps in an order that matters: balances and simple
 * fields first, then owned things, then levels, which may be derived from the owned vehicles, and
 * last the mission progress of the stages those levels point to. Collections are cleared before
 * they are filled, so nothing of the previous profile mixes in. Bad list entries are skipped one
 * by one and do not stop the load.
 */
using System.Text.Json.Nodes;
using Sorvik.Engine;

namespace Sorvik.Game;

// Replaces the whole profile by a document. A missing or unreadable value takes its default.
public static partial class User
{
    private static void Read(JsonObject data)
    {
        ReadAmounts(data);
        foreach (var field in fields) field.Read(data);
        // Needs the purchase flags, which the fields have just restored.
        if (HasIAP_NoAds || HasIAP_Any) AdManager.AdsEnabled = false;

        // The copy has no parent and so does not hang on to the rest of the document.
        Quests = data["QWST"] is JsonArray quests ? (JsonArray)quests.DeepClone() : [];
        if (data["ach"] is JsonArray achievements) AchievementSystem.Load(achievements);
        ReadOwned(data);
        ReadRest(data);

        // Must follow ReadOwned and the fields: ConvertLevels looks at the owned vehicles, and
        // LastVersion must still be the stored one.
        ReadLevels(data);
        // Must follow the weapons: the setter also records an owned weapon as the last valid one.
        SelectedWeapon = data.Member<ePartType>("SWE") ?? ePartType.none;
        CheckWeapon();
        // Needs the levels just read, since ActualStages picks the stages by them.
        ReadMissions(data);
        // The starter vehicle is a valid fallback because ReadOwned adds it to each profile.
        if (!HasVehicle(_selectedVehicle)) _selectedVehicle = GameDatas.USER_STARTERVEHICLE;

        // Comes after ReadLevels, which may add gold, so that LastParams starts out equal to the
        // final balances.
        foreach (var (item, amount) in Params) LastParams[item] = amount;
        GameDatas.CurrentSpecialOfferID = data.Int("soID") ?? 1;
        GameDatas.SpecialOfferStartTimeTicks = data.Long("sost") ?? Clock.Now.Ticks;
        GameDatas.InitCurrentSpecialOfferAvailability();
        // Set only now, because ReadLevels recognises a version 1 profile by the stored number.
        LastVersion = ServerCommunication.CLIENT_VERSION;
    }

    private static void ReadAmounts(JsonObject data)
    {
        _params = NoAmounts();
        foreach (var (key, item, otherwise) in amounts) _params[item] = data.Int(key) ?? otherwise;
        foreach (var token in Token.All) tokensGained[token.Item] = data.Int(token.SumKey) ?? 0;
    }

    private static void ReadOwned(JsonObject data)
    {
        _pvpSaveDatas.Clear();
        // An entry needs a nonzero ID and a "D"; of two entries with the same ID, TryAdd keeps the
        // first.
        foreach (var entry in data.Objects("PSD"))
            if (entry.Int("ID") is { } id and not 0 && entry["D"] != null) _pvpSaveDatas.TryAdd(id, new PVPSaveData(id, entry.Object("D")));

        _vehicles.Clear();
        // An entry without an ID counts as the starter vehicle, while one with an unreadable ID is
        // skipped. The first entry for a vehicle wins.
        foreach (var entry in data.Objects("VSD"))
        {
            var vehicle = entry["ID"] == null ? GameDatas.USER_STARTERVEHICLE : entry.Member<eVehicle>("ID");
            if (vehicle != null && entry["D"] != null && !HasVehicle(vehicle.Value))
                AddVehicle(vehicle.Value, new VehicleSaveData(vehicle.Value, entry.Object("D") ?? []));
        }
        AddVehicle(GameDatas.USER_STARTERVEHICLE);

        _weapons.Clear();
        // Unlike a vehicle, a weapon without an ID is skipped. Here too the first entry wins.
        foreach (var entry in data.Objects("WSD"))
            if (entry.Member<ePartType>("ID") is { } weapon and not ePartType.none && entry["D"] != null && !HasWeapon(weapon))
                AddWeapon(weapon, new WeaponSaveData(weapon, entry.Object("D") ?? []));

        _ammos.Clear();
        // A family without a readable amount gets 1; a repeated family takes its last amount.
        foreach (var entry in data.Objects("AMM"))
            if (entry.Member<eWeaponCollection>("C") is { } family) _ammos[family] = entry.Int("A") ?? 1;

        _mysteryBoxes.Clear();
        foreach (var entry in data.Objects("MBS"))
            if (entry.Int("C") is { } count and > 0) _mysteryBoxes[entry.Int("I") ?? 0] = count;

        OwnedAvatars.Clear();
        OwnedAvatars.AddRange(data.Ints("AVA"));
    }

    private static void ReadRest(JsonObject data)
    {
        _challengeActualStars.Clear();
        foreach (var entry in data.Objects("CHCP"))
            if (entry.Int("ID") is { } level and not 0) SetChallengeActualStar(level, entry.Int("ALS") ?? 0);

        ForgetLastValidVehicles();
        foreach (var entry in data.Objects("LLV"))
            if (entry.Member<eTier>("T") is { } tier and not eTier.none)
                LastValidSelectedVehicle[tier] = entry.Member<eVehicle>("V") ?? eVehicle.max;

        TimerSaveDatas.Clear();
        // Skips a timer whose type GetTimerSaveData already finds, and a forge timer whose id is
        // outside 1 to 10: ids 0 and 11 are dropped.
        foreach (var timer in data.Objects("TSDS").Select(TimerSaveData.FromHashTable))
            if (timer.type != eTimerType.none && GetTimerSaveData(timer.type) == null && (!timer.IsForge || timer.id is >= 1 and <= 10))
                TimerSaveDatas.Add(timer);
        Unannounced.Clear();
        Unannounced.AddRange(data.Objects("TSDN").Select(TimerSaveData.FromHashTable).Where(static timer => timer.type != eTimerType.none));

        KeptReward = null;
        // KeptReward was set to null above, so KeepReward starts from nothing and receives the
        // items one at a time.
        foreach (var entry in data.Objects("QRW"))
            if (entry.Member<eItemID>("I") is { } item && entry.Int("A") is { } amount and > 0)
                KeepReward(new DReward([new(new DItem(item, entry.Int("S") ?? 0), amount)]));

        CompletedTutorials.Clear();
        CompletedTutorials.AddRange(data.Ints("CMTT").Select(id => (MenuTutorial.eID)id));
    }

    private static void ReadLevels(JsonObject data)
    {
        // ConvertLevels sets only some of the tiers; the others must already stand at 1.
        foreach (var tier in tierTypes) ActualMissionLevel[tier] = 1;
        // Without a version 1 counter each tier is read by its own key, and a stored 0 or negative
        // level becomes 1.
        if (LastVersion == 1 && data.Int("missionLevel") is { } stages) ConvertLevels(stages);
        else
            foreach (var tier in tierTypes) ActualMissionLevel[tier] = Math.Max(1, data.Int(LevelKey(tier)) ?? 1);
        if (LastSelectedTier <= eTier.tier5) return;
        // Older profiles name the last entry of any mode, not only of the story.
        LastSelectedTier = chapters.LastOrDefault(IsTierAvalilable, eTier.tier1);
        // The selection moves to the next stage of that chapter, as the stored number belonged to
        // another mode.
        LastSelectedLevelId = ActualMissionLevel[LastSelectedTier];
    }

    /// <summary>
    /// Converts a version 1 profile, which had one stage counter for the whole story. The chapter is derived from the owned vehicles; gold,
    /// given once for each device, makes up for the lost stages.
    /// </summary>
    private static void ConvertLevels(int stages)
    {
        // Tests the highest chapter first: with the pickup it is 4, whether or not the camaro and
        // hotrod are owned.
        int chapter = HasVehicle(eVehicle.pickup) ? 4 : HasVehicle(eVehicle.camaro) ? 3 : HasVehicle(eVehicle.hotrod) ? 2 : 1;
        LastSelectedTier = (eTier)chapter;
        // In chapter 1 the old counter is kept up to one past the stage that unlocks tier2: if
        // that is stage 10, a counter of 37 becomes 11. Later chapters start at 1.
        LastSelectedLevelId = chapter == 1 ? Math.Clamp(stages, 1, GetUnlockTier(eTier.tier2).levelID + 1) : 1;
        ActualMissionLevel[LastSelectedTier] = LastSelectedLevelId;
        // From chapter 4 this handles 4, 3 and 2, each time placing the tier that holds the
        // unlocking stage one past it.
        for (; chapter > 1; chapter--)
        {
            var point = GetUnlockTier((eTier)chapter);
            ActualMissionLevel[point.tier] = point.levelID + 1;
        }

        // The flag lives in the device settings, not in the document, so loading another version 1
        // profile gives no second 500.
        if (IsFilippinoRewardAdded) return;
        _params[eItemID.gold] += 500;
        IsFilippinoRewardAdded = true;
    }

    private static void ReadMissions(JsonObject data)
    {
        // The document has only the next stage of each chapter. What another profile has done in the others would win them at their start.
        foreach (var stage in MissionSystem.MissionLevels) Array.Clear(stage.missionParams);
        // A stage's values and its checked marks are replaced together; a missing value becomes 0.
        foreach (var stage in ActualStages())
            for (int mission = 0; mission < 3; mission++)
            {
                stage.missionParams[mission] = data.Float(MissionKey(stage.tier, mission)) ?? 0;
                stage.checkedNegativeMissions[mission] = false;
            }
    }
}
