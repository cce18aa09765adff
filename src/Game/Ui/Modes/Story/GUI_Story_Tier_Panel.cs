/*
 * Shows one chapter as a card with its picture, name, progress, number of cars and, while it is
 * closed, the stage that opens it. Layout builds the parts, and Refresh fills them from the
 * chapter's data and the player's progress. The owner sets tier first and calls Refresh after a
 * change, as the field alone redraws nothing. Refresh also enables the button by the chapter's
 * lock state, so GUI_Story_Tier disables it only afterwards.
 */
using Sorvik.Engine;
using static Sorvik.Game.VQSpriteData.eVQSprite;

namespace Sorvik.Game;

/// <summary>The card of a chapter: in the list of chapters, and at the beginning of the road on its map.</summary>
public sealed class GUI_Story_Tier_Panel : Widget
{
    internal static readonly WidgetTemplate<GUI_Story_Tier_Panel> Template = new(308, 540);

    public eTier tier;
    public Button btnBgr = null!;

    private Label lbl_title = null!, lbl_carcount = null!, lbl_progress = null!, lbl_lockinfo = null!, lblCategory = null!;
    private VQSprite vq_cartier = null!;
    private Node go_locked = null!;
    private Quad bgTexture = null!;
    private StillPicture photo = null!;
    private Gauge pbProgress = null!;

    /// <summary>Makes this the default card: it glows, and Enter presses it.</summary>
    public bool IsUsual
    {
        set => (btnBgr.IsHighlighted, btnBgr.Shortcut) = (value, value ? Key.Enter : Key.None);
    }

    /// <summary>
    /// Without data for tier this returns early and leaves the card as it was.
    /// </summary>
    public void Refresh()
    {
        var storage = CGame.Instance?.storage;
        if (storage?.GetTierData(tier) is not { } chapter) return;
        bool isOpen = User.IsTierAvalilable(tier);
        lbl_title.SetText(StageName.Of(tier));
        lblCategory.SetText(chapter.GetName());
        go_locked.SetActive(!isOpen);
        btnBgr.IsEnabled = isOpen;
        var unlock = User.GetUnlockTier(tier);
        // The old text stays if the chapter that holds the unlocking stage has no data.
        if (storage.GetTierData(unlock.tier) != null)
            lbl_lockinfo.SetText(Localization.Translate("Chapter-{0}\nStage-{1}", (int)unlock.tier, unlock.levelID));
        vq_cartier.Set(chapter.spriteId);
        int all = MissionSystem.GetLevelCountInTier(tier);
        // The open road behind the last stage can't be completed, and does not count.
        if (MissionSystem.GetLevel(tier, all)?.IsLastLevel() == true) all--;
        // The stage reached is not yet completed, hence the minus one: stage 4 of 10 gives 3/10
        // and a bar at 0.3. A chapter without an entry gives 0 - 1, which the clamp raises to 0.
        int done = Math.Clamp(User.ActualMissionLevel.GetValueOrDefault(tier) - 1, 0, all);
        lbl_progress.SetText($"{done}/{all}");
        // With no stages to count, the divisor 1 gives an empty bar instead of 0/0.
        pbProgress.FilledShare = done / (float)Math.Max(1, all);
        lbl_carcount.SetText($"{VehicleDatas.GetAvailableCarsForTier([tier]).Count}");
        if (!Stills.CanBeTaken && chapter.GetTexture() is { } scenery) bgTexture.Material = Sprite.Masked(scenery, scenery);
        photo.Still = chapter.Photo;
        // Stills.CanBeTaken decides which of the two is the picture in view, so both turn grey.
        bgTexture.Grey = photo.Grey = isOpen ? 0 : 1;
    }

    public IEnumerator<Wait> OnBgr()
    {
        MenuTutorial.Complete(MenuTutorial.eID.tierUnlock, true);
        yield return Await(GUI_CrossFader.Show());
        yield return Await(GUI_Story_Tier.Open(tier));
    }

    protected override void Layout(Area area)
    {
        var card = area.Solid().Touchable(out btnBgr);
        btnBgr.Sound = null;
        var room = card.Tile().Inset(-5);
        var picture = room.CutTop(372, 10);
        // Clear when stills can be taken, as the photo then supplies the picture; otherwise
        // Refresh puts the chapter's texture here.
        bgTexture = picture.Color(Stills.CanBeTaken ? Color.Clear : Color.White, nameof(bgTexture));
        photo = picture.Still();
        picture.Dusk(130);
        var title = picture.Inset(12, 8).CutBottom(76);
        title.CutLeft(72, 8).Icon(out vq_cartier);
        title.CutBottom(28, 0).Text(out lblCategory, TextRole.SmallValue.Gold.Leaning, TextAlign.Left);
        title.Text(out lbl_title, TextRole.LargeValue.Leaning, TextAlign.Left);

        var facts = room.Inset(10, 6);
        var stages = facts.CutTop(76, 6).Well(10, 8);
        stages.CutBottom(20, 4).Bar(out pbProgress, PlateColor.Yellow);
        lbl_progress = Fact(stages, icon_map, "CHAPTERS_stages");
        lbl_carcount = Fact(facts.Well(10, 8), icon_garage, "CHAPTERS_cars");
        // Everything of the lock hangs on go_locked, so Refresh shows or hides shade, icon and
        // reason with one switch.
        PlaceLock(card.AsNode(out go_locked).Inset(9));
    }

    /// <summary>
    /// The caption comes last because it takes the width left between icon and value. Returns the
    /// value's label for Refresh to fill.
    /// </summary>
    private static Label Fact(Area row, VQSpriteData.eVQSprite icon, string key)
    {
        row.CutLeft(34, 8).Icon(icon);
        row.CutRight(90, 4).Text(out var value, TextRole.Value, TextAlign.Right);
        row.Text(key, TextRole.Body, TextAlign.Left);
        return value;
    }

    private void PlaceLock(Area inside)
    {
        inside.Color(Color.Black.WithAlpha(0.42f));
        inside.CutTop(170, 0).Middle(100, 100, y: -25).Icon(icon_lock);
        var reason = inside.CutTop(108);
        reason.Plate(static (width, height) => new HazardPlate(width, height));
        reason = reason.Inset(30, 8).Well(8, 4);
        reason.CutTop(22, 0).Text("CHAPTERS_opens_after", TextRole.Note);
        reason.Text(out lbl_lockinfo, TextRole.SmallValue);
    }
}
