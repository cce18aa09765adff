/*
 * Draws a challenge card and leads a tap on it to the car choice. Layout creates the widgets, with
 * the star and reward arrays sharing one index per column, and Refresh fills them from the
 * GMChallenge and the stars the player has earned. Refresh must have run before OnStart, which
 * reads gameMode. OnStart stores the level id in User.ActualMissionLevel, and ModePanel.Step
 * compares it to make the last chosen card glow.
 */
using Sorvik.Engine;
using static Sorvik.Game.VQSpriteData.eVQSprite;

namespace Sorvik.Game;

/// <summary>A challenge: how hard it is, which cars may drive it, the stars earned so far and what each pays.</summary>
public sealed class GUI_Challenge_Panel : ModePanel
{
    private const int StarCount = GameLogic.CHALLENGE_MAX_ARMOR;
    private const float FootHeight = 148;

    private readonly Node[] stars = new Node[StarCount];
    private readonly VQSprite[] reward_sprite = new VQSprite[StarCount];
    private readonly Label[] reward_count = new Label[StarCount];
    private Label lbl_carcount = null!, lbl_diffuculty = null!, lblGoal = null!;
    private VQSprite vq_cartier = null!;
    private StillPicture bgr_image = null!;

    public GMChallenge gameMode { get; private set; } = null!;

    protected override string UnlockClip => "GUI_Challenge_Unlock_Card";

    protected override void Layout(Area area)
    {
        var room = area.Card(out card);
        var cells = room.CutBottom(FootHeight, 0).Inset(6, 4).Columns(StarCount, 6);
        card.RaiseReason(FootHeight);
        for (int i = 0; i < StarCount; i++)
        {
            var star = cells[i].CutTop(46, 2);
            star.AsNode($"empty star {i}").Icon(star_grey);
            // Only the gold star is kept in the array: Refresh switches it on or off, while the
            // grey one in the same cell is left as it is.
            star.AsNode(out stars[i], $"star {i}").Icon(star_gold);
            PlaceReward(cells[i].AsNode($"reward {i}"), out reward_sprite[i], out reward_count[i]);
        }
        bgr_image = room.Still();
        room.Dusk(110);
        var foot = room.Inset(10, 6).CutBottom(48);
        var cars = foot.CutRight(104, 4).Well(6, 2);
        cars.CutLeft(cars.Height, 2).Icon(out vq_cartier);
        cars.Text(out lbl_carcount, TextRole.Value);
        foot.Text(out lblGoal, TextRole.SmallValue, TextAlign.Left);
        room.Inset(8).CutTop(42).CutLeft(116).Well(8, 2).Text(out lbl_diffuculty, TextRole.Name);
    }

    public void Refresh(GMChallenge gm, int idx, bool isJustUnlocked)
    {
        gameMode = gm;
        ShowDifficulty(lbl_diffuculty, gm);
        lblGoal.SetText(gm.task.Description);
        lbl_carcount.SetNumber(VehicleDatas.GetAvailableCarsForTier(gm.AvailableCarTier).Count);
        // The icon follows the first allowed chapter; with an empty list or no tier data it is
        // left as it was.
        if (gm.AvailableCarTier is [var chapter, ..] && CGame.Instance?.storage?.GetTierData(chapter) is { } cars)
            vq_cartier.Set(cars.spriteId);
        bgr_image.Still = ModePictures.Of(gm);
        for (int i = 0; i < StarCount; i++)
        {
            // With 2 stars earned, indexes 0 and 1 are lit and 2 is not. The reward below is asked
            // for by star number, which counts from 1, hence i + 1.
            stars[i].SetActive(i < User.GetChallengeActualStar(gm.levelID));
            if (gm.GetRewardAt(i + 1).GetFirstItem() is ({ } item, var amount))
                Screens.SetRewardGUI(item, amount, reward_sprite[i], reward_count[i], null, shortenFormat: false);
        }
        ShowEntry(gm, $"{idx + 1}. {gm.Name}", isJustUnlocked);
    }

    internal static void ShowDifficulty(Label label, GMChallenge gm)
    {
        // A difficulty outside the list of names yields no name, while the colour is clamped to
        // its list: with 5 colours, difficulty 7 takes index 4.
        label.SetText(GameDatas.levelNames.ElementAtOrDefault(gm.difficulty));
        if (CGame.Instance?.storage?.challengeDifficultyTextColors is { } colors)
            label.Color = colors[Math.Clamp(gm.difficulty, 0, colors.Count - 1)];
    }

    public override IEnumerator<Wait> OnStart()
    {
        if (!gameMode.IsUnlocked()) yield break;
        Click();
        User.ActualMissionLevel[eTier.gm_challenge] = gameMode.levelID;
        yield return Await(GUI_CarSelect_Popup.Open(gameMode));
    }
}
