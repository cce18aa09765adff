using Sorvik.Engine;

namespace Sorvik.Game;

/// <summary>Base of the cards of a challenge, a turret ride and a place to scavenge.</summary>
public abstract class ModePanel : Widget, IStep
{
    /// <summary>A list that slides to a card starts no farther from it than this.</summary>
    public const float LongestSlide = 900;

    protected Card card = null!;
    private GameMode? entry;

    public int LevelID => entry?.levelID ?? -1;

    protected abstract string UnlockClip { get; }

    /// <summary>Called when the card was tapped. It does nothing while the level is locked.</summary>
    public abstract IEnumerator<Wait> OnStart();

    protected override void Wire()
    {
        card.Touch.Sound = null;
        card.Touch.Tapped(OnStart);
    }

    /// <summary>Call it after filling the card: locking greys out only what the card shows by then.</summary>
    protected void ShowEntry(GameMode shown, string name, bool isJustUnlocked)
    {
        entry = shown;
        card.lblName.SetText(name);
        card.SetLocked(isJustUnlocked || !shown.IsUnlocked(), StageName.Of(shown.RequiredTier, shown.RequiredLevel));
    }

    public IEnumerator<Wait> PlayUnlockAnim() => card.PlayUnlock(UnlockClip);

    /// <summary>The card that was chosen last glows, and Enter takes it again.</summary>
    public void Step()
    {
        bool isUsual = entry != null && !card.IsLocked && User.ActualMissionLevel.GetValueOrDefault(entry.tier) == entry.levelID;
        if (isUsual == card.IsSelected) return;
        card.IsSelected = isUsual;
        card.Touch.Shortcut = isUsual ? Key.Enter : Key.None;
    }

    /// <summary>An icon over its amount, in a well.</summary>
    protected static void PlaceReward(Area cell, out VQSprite icon, out Label count)
    {
        cell = cell.Well(4, 4);
        cell.CutBottom(28, 0).Text(out count, TextRole.SmallValue);
        cell.Icon(out icon);
    }
}
