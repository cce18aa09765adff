/*
 * Shows one endurance stage as a card and opens the car choice for it. Refresh reads the stage,
 * its unlock state and the player's league and rank anew from their owners, so it has to be called
 * after any of them changes. The card serves as a button through btnBgr, but whoever places it
 * must wire that button.
 */
using Sorvik.Engine;

namespace Sorvik.Game;

/// <summary>The card of a league stage: its picture, the cars that may drive it, and the player's league and place.</summary>
public sealed class GUI_Endurance_Panel : Widget
{
    private Card card = null!;
    private StillPicture bgr_image = null!;
    private VQSprite vq_cartier = null!;
    private RankBadge vqLeagueIcon = null!;
    private Label lbl_carcount = null!, lblLeague = null!, lblMyRank = null!;
    private Node goLeague = null!, goNotPlayed = null!, goHasPlayed = null!;

    public GMEndurance? gameMode;

    /// <summary>Draws an unlocked stage as locked, so that the unlock clip can take the lock off.</summary>
    public bool isJustUnlocked;

    /// <summary>
    /// Gives -1 as long as no stage has been set.
    /// </summary>
    public int LevelID => gameMode?.levelID ?? -1;

    public Button btnBgr => card.Touch;

    protected override void Layout(Area area)
    {
        var room = area.Card(out card);
        bgr_image = room.Still();
        var cars = room.Inset(8).CutTop(46).CutLeft(104).Well(6, 2);
        cars.CutLeft(50, 4).Icon(out vq_cartier);
        cars.Text(out lbl_carcount, TextRole.Value);

        // The strip takes 32% of the card's height, at most 104: a room 250 high gives 80, one 400
        // high gives 104.
        var league = room.CutBottom(Math.Min(104, room.Height * 0.32f)).AsNode(out goLeague);
        league.Color(Color.Rgb(0x0A070C).WithAlpha(0.78f));
        // The medal may be taller than its strip, and the offset keeps its foot on the strip's
        // lower edge. In a strip of 300 by 104 it measures 126 and is raised by 11, so it stands
        // out 22 at the top.
        float medal = Math.Min(league.Width * 0.42f, league.Height * 1.35f);
        league.CutLeft(medal, 2).At(2, (medal - league.Height) / 2, medal, medal).Put(out vqLeagueIcon);
        league = league.Inset(4, 8);
        league.CutTop(league.Height * 0.38f, 0).Text(out lblLeague, TextRole.SmallValue);
        league.AsNode(out goHasPlayed).Text(out lblMyRank, TextRole.Shout.Gold);
        league.AsNode(out goNotPlayed).Text("LEAGUE_not_played", TextRole.Note);
    }

    public void Refresh(GMEndurance gm, bool isJustUnlocked)
    {
        (gameMode, this.isJustUnlocked) = (gm, isJustUnlocked);
        Refresh();
    }

    public void Refresh()
    {
        if (gameMode is not { } stage) return;
        card.lblName.SetText(stage.Name);
        bgr_image.Still = LeaguePictures.Of(stage);
        lbl_carcount.SetText(VehicleDatas.GetAvailableCarsForTier(stage.AvailableCarTier).Count.ToString());
        // Only the first available tier gives the icon; if no data is found for it, the icon stays
        // as it was.
        if (CGame.Instance?.storage?.GetTierData(stage.AvailableCarTier.FirstOrDefault()) is { } tier) vq_cartier.Set(tier.spriteId);
        vqLeagueIcon.Show(EnduranceManager.Instance.GetLeagueID(stage.levelID), lblLeague);
        var mine = EnduranceManager.Instance.GetMyRank(stage.levelID);
        goNotPlayed.SetActive(mine == null);
        goHasPlayed.SetActive(mine != null);
        if (mine != null) lblMyRank.SetText("#" + mine.rank);

        bool isLocked = !stage.IsUnlocked() || isJustUnlocked;
        // Follows the real state alone, so a stage that was just unlocked shows its league strip
        // while the lock is still drawn.
        goLeague.SetActive(stage.IsUnlocked());
        card.SetLocked(isLocked, StageName.Of(stage.RequiredTier, stage.RequiredLevel));
    }

    /// <summary>Opens the choice of a car for the stage; a locked one does nothing.</summary>
    public IEnumerator<Wait> OnStart()
    {
        // Comparing with true also stops a card that has no stage.
        if (gameMode?.IsUnlocked() != true) yield break;
        Click();
        User.ActualMissionLevel[eTier.gm_endurance] = gameMode.levelID;
        yield return Await(GUI_CarSelect_Popup.Open(gameMode));
    }

    public IEnumerator<Wait> PlayUnlockAnim() => card.PlayUnlock("GUI_Endurance_Unlock_Card");
}
