using System.Text.Json.Nodes;
using Sorvik.Engine;
using Sorvik.Game;

namespace Sorvik.Play;

/// <summary>
/// Compares each run with what the screens before it have promised: the stage, the car and the weapon, owned, allowed there, and as good
/// as garage and armory say. A replay must begin with the same picture as a first run.
/// </summary>
internal sealed class Witness(Action<string> fault)
{
    /// <summary>What the start screen has shown last.</summary>
    private (GameMode? Entry, eVehicle? Car, ePartType Weapon) promised;

    private GameLogic? seen;
    private readonly Dictionary<string, string> firstPictures = [];
    private readonly Dictionary<string, float> progress = [];
    private int frames;

    /// <summary>Called after each frame.</summary>
    public void Check()
    {
        if (GUI_2D.Instance?.GetActualGUI() is { } front && Entry(front) is { } entry)
            promised = (entry, PictureOf(front)?.Car, User.SelectedWeapon);
        if (GameLogic.Instance is { State: GameLogic.eState.inprogress, IsPlayingIntro: false, vehicle: { } car, gameMode: { } mode } run &&
            run != seen)
        {
            seen = run;
            CheckRun(run, mode, car);
            CheckPicture(run, mode);
        }
        if (frames++ % 60 == 0 && User.Energy_Story != null) CheckProgress();
    }

    private static GameMode? Entry(GUI_Base screen) => screen switch
    {
        GUI_StartGame_Story start => start.GetGameMode(),
        GUI_StartGame_Challenge start => start.GetGameMode(),
        GUI_StartGame_Turret start => start.GetGameMode(),
        _ => null,
    };

    /// <summary>Only the story's start screen shows the player's own car.</summary>
    private static Still? PictureOf(GUI_Base screen) => screen is GUI_StartGame_Story
        ? screen.Node.AllBelow<StillPicture>().Find(static picture => picture.Still is { Car: not null })?.Still
        : null;

    private void CheckRun(GameLogic run, GameMode mode, Vehicle car)
    {
        string place = $"{mode.tier} {mode.levelID}";
        if (promised.Entry is { } entry && entry != mode && mode is not (GMPvP or GMEndurance))
            fault($"the start screen showed {entry.tier} {entry.levelID}, and the run is {place}");
        if (mode is not GMTurret && mode.MissionVehicle == null)
        {
            if (!User.HasVehicle(car.vType)) fault($"he drives {car.vType}, which he does not own");
            if (!mode.AvailableCarTier.Contains(car.Datas!.tier)) fault($"he drives {car.vType}, which is not allowed in {place}");
            if (promised.Entry == mode && promised.Car is { } shown && shown != car.vType)
                fault($"the start screen showed {shown}, and he drives {car.vType}");
            var own = User.GetVehicleSaveData(car.vType);
            float fuel = car.GetVehicleParameterOnLevel(eVehicleParameters.fuel, own.fuelLevel);
            if (car.upgradedParameters.fuel != fuel)
                fault($"the garage promises {fuel} fuel, and the run has {car.upgradedParameters.fuel}");
        }
        if (car.GetEquipedWeapon() is not { } weapon || mode is GMTurret) return;
        var type = weapon.saveData.partType;
        if (!User.HasWeapon(type)) fault($"he fires {type}, which he does not own");
        else if (User.GetWeaponSaveData(type) is { } record && (record.damageLevel, record.cooldownLevel, record.evolveLevel) !=
            (weapon.saveData.damageLevel, weapon.saveData.cooldownLevel, weapon.saveData.evolveLevel))
            fault($"{type} is not as the armory shows it");
        if (promised.Entry == mode && promised.Weapon != type) fault($"he has chosen {promised.Weapon}, and fires {type}");
    }

    /// <summary>Whatever an earlier screen or run may have left behind, in the first frame that the player drives.</summary>
    private void CheckPicture(GameLogic run, GameMode mode)
    {
        // An explosion beside the opening shot changes the colours for a moment, and begins with the share alone.
        if (VQPostEffect.instance is not { ColorCorrection_Blend_Factor: 0, ColorCorrection_Contribution: 1 } effect) return;
        string picture = $"time {Clock.Scale}, " +
            $"grading {effect.ColorCorrection_LUT != null}, blur {effect.Blur_Intensity * (effect.Enable_Blur ? 1 : 0)}, " +
            $"rage {effect.Beast_Blend}, overlay {effect.SimpleOverlay_Intensity * (effect.Enable_SimpleOverlay ? 1 : 0)}, " +
            $"frame {effect.ScreenOverlay != null}, score {run.Kills} {run.ZombieKillCombo}, " +
            $"full {run.vehicle!._actualArmor >= run.vehicle.MaxArmor}";
        string kind = $"{mode.LevelMode} at {User.Quality}";
        if (!firstPictures.TryAdd(kind, picture) && firstPictures[kind] != picture)
            fault($"a run of {kind} begins with «{picture}», the first one began with «{firstPictures[kind]}»");
    }

    /// <summary>After a crash the last moments may be missing.</summary>
    public void Forget() => progress.Clear();

    private void CheckProgress()
    {
        foreach (var (tier, stage) in User.ActualMissionLevel)
            if (tier <= eTier.tier4) Rises($"the stage of {tier}", stage);
        foreach (var (id, achievement) in AchievementSystem.achievements) Rises($"achievement {id}", achievement.isRewardClaimed ? 1 : 0);
        foreach (var quest in QuestSystem.GetAllQuests())
            if (quest.Type == Quest.eType.tutorial) Rises($"quest {quest.ID}", quest.IsClaimed() ? 1 : MathF.Min(quest.Progress, 1));
        Rises("kilometres", User.TotalDistance);
        Rises("kills", User.TotalKills);
        Rises("the best distance", User.BestDistance);
        Rises("VIP points", (float)User.VIPPoints);
    }

    /// <summary>Called between a quit and the next login: the game is found as it was left.</summary>
    public void CheckStart(JsonObject left)
    {
        var found = User.ToHashtable();
        // Whoever has bought a weapon and chosen none yet finds it chosen.
        if (User.SelectedWeapon != ePartType.none && $"{left["SWE"]}" == "0") left["SWE"] = found["SWE"]!.DeepClone();
        foreach (string key in left.Select(static entry => entry.Key).Union(found.Select(static entry => entry.Key)))
            if (!JsonNode.DeepEquals(left[key] ?? "0", found[key] ?? "0"))
                fault($"a quit changed «{key}» of the profile from {Short(left[key])} to {Short(found[key])}");

        static string Short(JsonNode? value) => value?.ToJsonString() is { } text ? text[..Math.Min(text.Length, 300)] : "nothing";
    }

    /// <summary>Stored figures are rounded to seven digits.</summary>
    private void Rises(string what, float now)
    {
        if (progress.TryGetValue(what, out float before) && now < before - MathF.Max(0.01f, before / 1_000_000))
            fault($"{what} falls from {before} to {now}");
        progress[what] = now;
    }
}
