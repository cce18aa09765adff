/*
 * Ties one place to a card and leads from it to the popup that starts the expedition. Layout
 * creates the labels and the snapshot, Init then stores the place and fills them, and Refresh
 * rewrites the chance and the video strip for the same place. Refresh, OnStart and OnBgr read
 * gmExplore, so Init has to come first.
 */
using Sorvik.Engine;
using static Sorvik.Game.VQSpriteData.eVQSprite;

namespace Sorvik.Game;

/// <summary>A place to scavenge: its snapshot, how long it takes and how likely it pays.</summary>
public sealed class GUI_Scavenge_Panel : ModePanel
{
    private Node goVideo = null!;
    private Snapshot snapshot = null!;
    private Label lbl_chance = null!, lbl_chance_detail = null!, lbl_duration = null!, lbl_video_extra_chance = null!;

    public GMExplore gmExplore { get; private set; } = null!;

    protected override string UnlockClip => "GUI_Scavenge_Location_Unlock";

    protected override void Layout(Area area)
    {
        var room = area.Card(out card).Inset(6, 6);
        // As high as the hazard stripes, which cover it while the card is locked.
        lbl_video_extra_chance = room.CutBottom(50, 2).AsNode(out goVideo).IconText(icon_video_big, "", TextRole.Caption, iconSize: 32);
        var chance = room.CutBottom(50, 6).Well(10, 2);
        chance.CutRight(72, 2).Text(out lbl_chance, TextRole.Value.Gold, TextAlign.Right);
        chance.Text(out lbl_chance_detail, TextRole.Note, TextAlign.Left);
        room.CutBottom(46, 12).Fact("EXPEDITION_time").Text(out lbl_duration, TextRole.SmallValue, TextAlign.Right);
        room.CutTop(6, 0);
        room.Put(out snapshot);
    }

    public void Init(GMExplore place)
    {
        gmExplore = place;
        lbl_duration.SetText(ScavengeTexts.Length(place));
        snapshot.Show(place);
        Refresh();
    }

    public void Refresh(bool isJustUnlocked = false)
    {
        lbl_chance.SetText($"{gmExplore.GetChance()}{Localization.Percent}");
        // Detail is empty when the base chance is the only part; TrimEnd then drops the line
        // break, and the caption stays on one line.
        lbl_chance_detail.SetText($"{Localization.Localize("EXPEDITION_chance")}\n{ScavengeTexts.Detail(gmExplore)}".TrimEnd());
        lbl_video_extra_chance.SetText(ScavengeTexts.VideoText(gmExplore));
        // At a chance of 90 a video still adds 10 and the strip shows; at 100 it adds 0 and the
        // strip is hidden.
        goVideo.SetActive(ScavengeTexts.OfVideo(gmExplore) > 0);
        ShowEntry(gmExplore, gmExplore.Name, isJustUnlocked);
    }

    public override IEnumerator<Wait> OnStart()
    {
        // Runs as soon as OnStart is called, even for a locked place, because only OnBgr is an
        // iterator and checks the lock once it is stepped.
        Click();
        return OnBgr();
    }

    public IEnumerator<Wait> OnBgr()
    {
        if (!gmExplore.IsUnlocked()) yield break;
        User.ActualMissionLevel[eTier.gm_explore] = LevelID;
        yield return Await(GUI_ScavengeStart_Popup.Open(gmExplore));
    }
}
