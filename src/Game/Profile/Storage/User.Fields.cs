/*
 * Describes the simple values of the profile document in two tables, so that writing and reading
 * can't drift apart. ToHashtable calls Write on each entry of fields and Read calls its Read,
 * while amounts holds the key, item and default of each stored balance. The helper methods build
 * an entry from a key, a reference to the storage and a default, and differ in how they format and
 * parse. To store another simple value, add one entry with a key that no other part of the
 * document uses.
 */
using System.Text.Json.Nodes;
using static Sorvik.Game.eItemID;

namespace Sorvik.Game;

// The scalar values of the profile document: each key with its field and its default.
public static partial class User
{
    /// <summary>
    /// Returns a reference to the storage, so one lambda serves both to read the value and to
    /// assign it. It is evaluated at each use and thus reaches the present array element or field.
    /// </summary>
    private delegate ref T Place<T>();

    /// <summary>
    /// Read gets the whole document instead of one value, so that it can apply its default when the
    /// key is missing. Entries made with new directly supply their own two lambdas in place of a
    /// Place.
    /// </summary>
    private sealed record Field(string Key, Func<string> Write, Action<JsonObject> Read);

    /// <summary>The entries of <see cref="Params"/> that are stored: every currency. All others start at 0 after a load.</summary>
    private static readonly (string Key, eItemID Item, int Otherwise)[] amounts =
    [
        ("C", coin, GameDatas.USER_STARTER_COIN),
        ("G", gold, GameDatas.USER_STARTER_GOLD),
        ("T", challengeTicket, 0),
        ("EnT", enduranceTicket, 0),
        ("tt0", timerTicket0, 0),
        ("tt1", timerTicket1, 0),
        ("tt2", timerTicket2, 0),
        ("tt3", timerTicket3, 0),
        .. Token.All.Select(token => (token.Key, token.Item, 0)),
        ("bsk1", bounty_skull_1, 0),
        ("bsk2", bounty_skull_2, 0),
    ];

    /// <summary>
    /// Built at first use and then kept, so defaults taken from GameDatas are fixed at that moment;
    /// the lambdas still work on current values. Entries are read in this order, before the lists
    /// and levels.
    /// </summary>
    private static Field[] fields => field ??=
    [
        Int("AE", () => ref Age, -1),
        Member("SV", () => ref _selectedVehicle, GameDatas.USER_STARTERVEHICLE),
        Flag("iAS", () => ref IsAvatarSet),
        Int("SAV", () => ref SelectedAvatar),

        Int("BCASH", () => ref BestCash),
        Int("BS", () => ref BestScore),
        Float("BD", () => ref BestDistance),
        Float("BDWR", () => ref CrateGenerateMaxDistance),
        Int("BK", () => ref BestKills),
        Int("BC", () => ref BestCombo),
        Int("TKI", () => ref TotalKills),
        Float("TDI", () => ref TotalDistance),
        Float("PTI", () => ref PlayTime),
        Float("IPTI", () => ref IngameTime),

        Entitlement("HDC", () => ref HasIAP_DoubleCoins),
        Entitlement("HNA", () => ref HasIAP_NoAds),
        Entitlement("HIAP", () => ref HasIAP_Any),
        Entitlement("USE", () => ref HasIAP_UnlimitedStoryEnergy),
        Entitlement("UTE", () => ref HasIAP_UnlimitedTurretEnergy),
        Entitlement("UCE", () => ref HasIAP_UnlimitedChallengeEnergy),
        Entitlement("UEE", () => ref HasIAP_UnlimitedEnduranceEnergy),
        Entitlement("UPE", () => ref HasIAP_UnlimitedPVPEnergy),
        Entitlement("HHPC", () => ref HasIAP_HalfPriceCars),

        Int("PC", () => ref PlayCount),
        Int("RMYC", () => ref RoadMysteryBoxCount),
        Int("LPER", () => ref LastPaidEnduranceReward),
        Flag("Rate", () => ref IsRated),
        new("LMI", () => ProfileText.Of(LastSelectedLevelId), data => LastSelectedLevelId = data.Int("LMI") ?? 1),
        new("LST", () => ProfileText.Of((int)LastSelectedTier), data => LastSelectedTier = data.Member<eTier>("LST") ?? eTier.tier1),

        new("Name", () => Name, data => Name = data.Text("Name") ?? GameDatas.USER_DEFAULT_NAME),
        Member("Ctr", () => ref Control, eControl.touch),
        Float("tsnsy", () => ref TiltSensitivity, 0.5f),
        Int("LVer", () => ref LastVersion, ServerCommunication.CLIENT_VERSION),
        Float("VIPP", () => ref VIPPoints),
        Float("MSP", () => ref MetascorePoints),
        Int("ADBD", () => ref ActualDailyBonusDay),
        Flag("IABC", () => ref IsActualBonusClaimed),
        new("LDBS", () => ProfileText.Of(LastDailyBonusSavedTimeTicks), data => LastDailyBonusSavedTimeTicks = data.Long("LDBS") ?? 0),

        new("UPM", () => ProfileText.Of(MissionSystem.UnpaidStoryMissions),
            data => MissionSystem.UnpaidStoryMissions = data.Int("UPM") ?? 0),

        Flag("IFE0", () => ref IsForgeEnabled[0], true),
        Flag("IFE1", () => ref IsForgeEnabled[1]),
        Flag("IFE2", () => ref IsForgeEnabled[2]),
    ];

    /// <summary>
    /// The default applies when data.Int finds no number: without "AE" the age becomes -1, without
    /// "BK" the best kills become 0.
    /// </summary>
    private static Field Int(string key, Place<int> place, int otherwise = 0) =>
        new(key, () => ProfileText.Of(place()), data => place() = data.Int(key) ?? otherwise);

    /// <summary>
    /// Seven digits can round the value: 1234567.75 is stored as "1234568" and comes back as
    /// 1234568.
    /// </summary>
    private static Field Float(string key, Place<float> place, float otherwise = 0) =>
        new(key, () => ProfileText.Of(place()), data => place() = data.Float(key) ?? otherwise);

    /// <summary>
    /// The default covers only a value that yields no number. "IFE0" defaults to true, yet a stored
    /// "0" gives false, and so does a "2".
    /// </summary>
    private static Field Flag(string key, Place<bool> place, bool otherwise = false) =>
        new(key, () => ProfileText.Of(place()), data => place() = data.Flag(key, otherwise));

    /// <summary>A purchase flag is set only by the exact text "1", so that a damaged value unlocks nothing.</summary>
    private static Field Entitlement(string key, Place<bool> place) =>
        new(key, () => ProfileText.Of(place()), data => place() = data.Text(key) == "1");

    /// <summary>
    /// Stores the member's number, so renumbering an enum changes what existing profiles mean.
    /// Convert is needed because a generic T can't be cast to int.
    /// </summary>
    private static Field Member<T>(string key, Place<T> place, T otherwise) where T : struct, Enum =>
        new(key, () => ProfileText.Of(Convert.ToInt32(place())), data => place() = data.Member<T>(key) ?? otherwise);
}
