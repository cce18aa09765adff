using Sorvik.Engine;

namespace Sorvik.Game;

/// <summary>
/// VIP points determine the player's VIP level, whose row in the table has bonuses that vehicle, run, scavenging and key pools read here.
/// </summary>
public sealed partial class VIPSystem
{
    private static VIPSystem? instance;

    public static VIPSystem Instance
    {
        get
        {
            if (instance == null)
            {
                instance = new VIPSystem();
                instance.Init();
            }
            return instance;
        }
    }

    /// <summary>The current row; null until a table has been loaded.</summary>
    public VIPLevel? level { get; private set; }

    /// <summary>Callback with the new level whenever the level rises.</summary>
    public static Action<int>? OnLevelUp { get; set; }

    private VIPSystem() { }

    public bool IsAtTop => level != null && level == levels?[^1];

    // Without a table every bonus is 1. That includes those that are added: one more armor point, one more key in each pool.
    public int Level => level?.level ?? 1;
    public float PointRequirement => level?.pointRequirement ?? 1;
    public int ArmorBonus => level?.armorBonus ?? 1;
    public float FuelBonus => level?.fuelBonus ?? 1;
    public float CashBonus => level?.cashBonus ?? 1;
    public float CollisionReductionBonus => level?.collisionReductionBonus ?? 1;
    public float BeastModeTimeBonus => level?.beastModeTimeBonus ?? 1;
    public float BeastModeFillBonus => level?.beastModeFillBonus ?? 1;
    public float ComboTimeBonus => level?.comboTimeBonus ?? 1;
    public float MaxSpeedBonus => level?.maxSpeedBonus ?? 1;
    public float ExplorerMissionTimeBonus => level?.explorerMissionTimeBonus ?? 1;
    public float ExplorerSuccessChance => level?.explorerSuccessChanceBonus ?? 1;
    public int ExtraMaxEnergyStory => level?.extraMaxEnergyStory ?? 1;
    public int ExtraMaxEnergyChallenge => level?.extraMaxEnergyChallenge ?? 1;
    public int ExtraMaxEnergyEndurance => level?.extraMaxEnergyEndurance ?? 1;
    public int ExtraMaxEnergyPVP => level?.extraMaxEnergyPVP ?? 1;
    public int ExtraMaxEnergyTurret => level?.extraMaxEnergyTurret ?? 1;

    public void Init() => UpdateLevel();

    public void AddPoints(float points)
    {
        User.VIPPoints += points;
        Announce((int)points);
        UpdateLevel();
    }

    /// <summary>Shows a toast for new points, while there is a level that they lead to.</summary>
    public static void Announce(int points)
    {
        if (Instance.IsAtTop || GUI_2D.Instance?.guiNotification is not { } toasts) return;
        toasts.AddNotificationVIP(points);
        toasts.ShowNotifications();
    }

    public void SetPoints(float points)
    {
        User.VIPPoints = points;
        UpdateLevel();
    }

    /// <summary>Recomputes the level without a level-up callback. Used when another profile is loaded.</summary>
    public void ResetLevel()
    {
        level = null;
        UpdateLevel();
    }

    public void UpdateLevel()
    {
        if (levels == null || levels.Count == 0) return;
        int before = level?.level ?? -1;
        level = levels[0];
        for (int i = 1; i < levels.Count && levels[i].pointRequirement <= User.VIPPoints; i++) level = levels[i];

        // The first computation after start-up is not a level-up.
        if (before == -1 || before >= level.level) return;
        Log.Info($"VIP System level up {level.level}");
        OnLevelUp?.Invoke(level.level);
    }

    public static VIPLevel? GetVIPLevelInfo(int level) => levels?.Find(row => row.level == level);
}
