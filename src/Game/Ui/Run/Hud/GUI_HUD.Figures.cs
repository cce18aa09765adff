using Sorvik.Engine;

namespace Sorvik.Game;

// Score, distance, fuel and armor.
public sealed partial class GUI_HUD
{
    private const float ScorePause = 0.12f, DistancePause = 0.15f, FuelPause = 0.1f;

    /// <summary>Fuel and armor between two marks on their bars.</summary>
    private const float FuelMark = 33, ArmorMark = 10;

    private const int FirstLessonAt = 20;

    private int _lastScore = -1, _lastDistance = -1;
    private float _lastFuel = -1, _lastArmor = -1, markedFuel = 1, markedArmor = 1;
    private float lastScoreTime = -1, lastDistanceTime = -1, nextFuelTime = -1;
    private bool lowFuelVisible, lowArmorVisible;
    private float fuelWarnedAt = -1, armorWarnedAt = -1;

    public void SetScore(float score)
    {
        if (!IsTime(ref lastScoreTime, ScorePause) || (int)score == _lastScore) return;
        _lastScore = (int)score;
        lbl_score.SetNumber(_lastScore);
    }

    /// <summary>Takes the metres past the start zone.</summary>
    public void SetDistance(float distance)
    {
        if (!IsTime(ref lastDistanceTime, DistancePause) || (int)distance == _lastDistance) return;
        _lastDistance = (int)distance;
        lbl_distance.SetDistance(_lastDistance);
        if (_lastDistance < FirstLessonAt) return;
        StartTutorial(MenuTutorial.eID.weaponHelp, ref needWeaponTutorial);
        StartTutorial(MenuTutorial.eID.beastmodeHelp, ref needBeastModeTutorial);
    }

    /// <summary>Throttles a figure. An update that comes too early is dropped: the next call brings a newer value.</summary>
    private static bool IsTime(ref float last, float pause)
    {
        if (last >= 0 && Now - last < pause) return false;
        last = Now;
        return true;
    }

    /// <summary>Falling fuel is throttled; rising fuel is drawn at once.</summary>
    public void SetFuel(float fuel, float maxFuel)
    {
        if (fuel == _lastFuel || Now < nextFuelTime && fuel <= _lastFuel) return;
        nextFuelTime = Now + FuelPause;
        DrawFuel(fuel, maxFuel);
        if (maxFuel == markedFuel) return;
        markedFuel = maxFuel;
        DrawMarks();
    }

    private void DrawMarks()
    {
        mr_fuel_scale.Image = Image.Of(new MarksPlate(mr_fuel_scale.Size.X, mr_fuel_scale.Size.Y, markedFuel / FuelMark));
        // Marks are counted from the bar's full end, so the first segment lost is a whole one.
        mr_armor_scale.Image =
            Image.Of(new MarksPlate(mr_armor_scale.Size.X, mr_armor_scale.Size.Y, markedArmor / ArmorMark) { FromRight = true });
    }

    private void DrawFuel(float fuel, float maxFuel)
    {
        _lastFuel = fuel;
        lbl_fuel.SetNumber((int)MathF.Round(fuel));
        pb_fuel.FilledShare = fuel / maxFuel;
    }

    /// <summary>Not throttled: the run calls this only when the whole number changes.</summary>
    public void SetArmor(float armor, float maxArmor)
    {
        if (armor == _lastArmor) return;
        DrawArmor(armor, maxArmor, fullBar: maxArmor);
        if (maxArmor != markedArmor)
        {
            markedArmor = maxArmor;
            DrawMarks();
        }
        if (IsMode(GameMode.eLevelMode.challenge)) ShowStars(armor, maxArmor);
    }

    private void DrawArmor(float armor, float maxArmor, float fullBar)
    {
        _lastArmor = armor;
        if (armor > 0) avatar_pic.SetDamageLevel(armor / maxArmor);
        lbl_armor.SetNumber(armor);
        pb_armor.FilledShare = armor / fullBar;
    }

    // ---- warnings ----

    public void SetLowFuelVisible(bool visible, bool force)
    {
        if (visible && go_fuel.ActiveSelf) Warn(ref fuelWarnedAt, SoundManager.eSoundClip2D.GUI_Hud_Low_Fuel_01);
        lowFuelVisible = visible;
    }

    public void SetLowArmorVisible(bool visible, bool force)
    {
        if (visible && go_armor.ActiveSelf) Warn(ref armorWarnedAt, SoundManager.eSoundClip2D.GUI_Hud_Low_Armor_01);
        lowArmorVisible = visible;
    }

    /// <summary>Called in every frame of a warning, which is heard when it begins.</summary>
    /// <param name="last">The last frame of it. Each zombie mends a little armor, so a warning may pause for a moment.</param>
    private static void Warn(ref float last, SoundManager.eSoundClip2D sound)
    {
        const float LongestPause = 5;
        if (last < 0 || Now - last > LongestPause) SoundManager.Instance?.Play2D(sound);
        last = Now;
    }

    private void BlinkWarnings()
    {
        const float blinking = 15;
        bool isOn = Math.Sin(Clock.Time * blinking) > 0;
        lbl_low_fuel.Node.SetActive(lowFuelVisible && isOn);
        lbl_low_armor.Node.SetActive(lowArmorVisible && isOn);
    }

    // ---- pick-up animations that show the amount; the game does not use them ----

    /// <summary>The scales of the two bars in these animations.</summary>
    private const float MAX_FUEL = 1000, MAX_ARMOR = 600;

    public IEnumerator<Wait> SetFuel_IE(float fuel, int add)
    {
        lbl_fuel_pickup_value.SetNumber(add, "+");
        foreach (var wait in PlayBanner(anim_fuel_pickup)) yield return wait;
        DrawFuel(fuel, MAX_FUEL);
    }

    public IEnumerator<Wait> SetArmor_IE(float armor, float maxArmor, int add)
    {
        if (add <= 0) yield break;
        lbl_armor_pickup_value.SetNumber(add, "+");
        foreach (var wait in PlayBanner(anim_armor_pickup)) yield return wait;
        DrawArmor(armor, maxArmor, MAX_ARMOR);
    }
}
