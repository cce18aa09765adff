/*
 * Two rows that send the player off to drive for the missing item. In both, the inherited step
 * closes the popup first, and only then does the destination open. The game mode row also needs
 * its Init, which stores the stage that OnGoThere later reads.
 */
using Sorvik.Engine;

namespace Sorvik.Game;

/// <summary>A row that leads to the story, where driving earns cash.</summary>
public sealed class GUI_NotEnoughStory : GUI_NotEnoughPopupItem
{
    protected override void Layout(Area room) => room.Text("NOTENOUGH_story_pays", TextRole.Body, TextAlign.Left);

    public override IEnumerator<Wait> OnGoThere()
    {
        yield return Wait.For(base.OnGoThere());
        // With only the first tier open there is nothing to choose, so its story opens directly.
        // Any one of tiers 2 to 4 is enough to bring up the choice.
        bool hasChoice = User.IsTierAvalilable(eTier.tier2) || User.IsTierAvalilable(eTier.tier3) || User.IsTierAvalilable(eTier.tier4);
        yield return Wait.For(hasChoice ? Screens.OnStory() : Screens.OnStoryTier(eTier.tier1));
    }
}

/// <summary>A row for a challenge, a turret stage or a place to scavenge that pays the item.</summary>
public sealed class GUI_NotEnoughGameMode : GUI_NotEnoughPopupItem
{
    private Label lblName = null!;
    private StillPicture photo = null!;

    public GameMode gameMode = null!;

    protected override void PlaceIcon(Area cell, VQSpriteData.eVQSprite icon)
    {
        base.PlaceIcon(cell, icon);
        photo = cell.At(-3, 0, cell.Width + 6, cell.Height).Still();
    }

    protected override void Layout(Area room) => room.Text(out lblName, TextRole.Body, TextAlign.Left);

    public void Init(eItemID item, GameMode level)
    {
        Init(item);
        if (level is GMExplore)
        {
            // A place to scavenge shows its picture in place of the icon. For other modes the icon
            // stays and the picture is left unset.
            vqIcon.Node.SetActive(false);
            photo.Still = ModePictures.Of(level);
        }
        gameMode = level;
        lblName.SetText(level.Name);
    }

    public override IEnumerator<Wait> OnGoThere()
    {
        yield return Wait.For(base.OnGoThere());
        if (gameMode is GMExplore place)
        {
            yield return Wait.For(Screens.OnScavenge(place));
            yield break;
        }
        bool isChallenge = gameMode.LevelMode == GameMode.eLevelMode.challenge;
        GUI_NotEnoughPopup.ForceShowGameMode = true;
        // The screens below take no argument, so the stage is handed over here and must be stored
        // before they open. Any mode that is not a challenge counts as a turret stage.
        User.ActualMissionLevel[isChallenge ? eTier.gm_challenge : eTier.gm_turret] = gameMode.levelID;
        yield return Wait.For(isChallenge ? Screens.OnChallenge() : Screens.OnTurret());
    }
}
