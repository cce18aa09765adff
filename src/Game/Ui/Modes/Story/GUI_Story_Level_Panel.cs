using System.Numerics;
using Sorvik.Engine;

namespace Sorvik.Game;

/// <summary>
/// The card of a stage on a chapter's map: locked, current, completed, or completed by the last run and about to show it.
/// </summary>
public sealed partial class GUI_Story_Level_Panel : Widget
{
    private const float RestingScale = 0.8f, BadgeScatter = 10;

    public bool IsActual;
    public GUI_Story_Level_Badge? mapBadge;

    public GameMode GameMode { get; private set; } = null!;

    public int ShownRewardCount { get; private set; }

    /// <summary>Moves the marks a little, as if they were stuck on by hand.</summary>
    public void Scatter(Rng random)
    {
        var offset = new Vector3(random.Range(-BadgeScatter, BadgeScatter), random.Range(-BadgeScatter, BadgeScatter), 0);
        foreach (var badge in (Node[])[badge_normal, badge_active, badge_completed]) badge.LocalPosition += offset;
    }

    public void Refresh(GameMode gm)
    {
        int reached = User.ActualMissionLevel.GetValueOrDefault(gm.tier), id = gm.levelID;
        (GameMode, IsActual) = (gm, reached == id);
        foreach (var label in (Label[])[lbl_levelId_completed, lbl_levelId_normal, lbl_levelId_locked]) label.SetNumber(id);
        ShowLock(reached < id ? 1 : 0);
        goActual.SetActive(IsActual);
        goCompleted.SetActive(id < reached && !gm.IsJustCompleted);
        goRewards.SetActive(reached <= id || gm.IsJustCompleted);
        Node.LocalScale = new Vector3(new Vector2(gm.IsJustCompleted ? 1 : RestingScale), 1);
        btnBgr.IsEnabled = IsActual;
        btnBgr.Shortcut = IsActual ? Key.Enter : Key.None;
        RefreshRewards(gm.GetReward());
        lblOpenRoad.Node.SetActive(gm.IsLastLevel() && ShownRewardCount == 0);
        for (int i = 0; i < doneMissions.Length; i++)
        {
            doneMissions[i].Node.SetActive(i < gm.missions.Count);
            if (i < gm.missions.Count) doneMissions[i].Set(MissionPictures.Of(gm.missions[i]));
        }
        pb_progress.FilledShare = IsActual ? gm.GetProgress() : 0;
        goProgress.SetActive(pb_progress.FilledShare > 0);
        mapBadge?.Number = id;
        mapBadge?.Refresh(IsActual, id < reached, false);
        stageBG.Still = StagePictures.Of(gm);
    }

    private void RefreshRewards(DReward? reward)
    {
        foreach (var cell in goRewardObjects) cell.SetActive(false);
        int i = 0;
        foreach (var (item, amount) in reward?.Items ?? [])
        {
            if (amount < 1 && item.ItemID != eItemID.vehicle || (int)item.ItemID == -1 || i >= reward_name.Count) continue;
            goRewardObjects[i].SetActive(true);
            reward_name[i].SetText(NameOf(item.ItemID));
            Screens.SetRewardGUI(item, amount, reward_sprite[i], reward_count[i], null, shortenFormat: false);
            // A reward without an amount, such as a new location, has a long name and gets the amount's room too.
            reward_name[i].Node.Get<GUI_TextMesh>()!.width = rewardTextWidth - (reward_count[i].Text == "" ? 0 : CountWidth + 2);
            i++;
        }
        ShownRewardCount = i;
    }

    /// <summary>Cars and weapons are no prizes: the stage only brings them into the shop.</summary>
    private static string NameOf(eItemID item)
    {
        if (item is eItemID.vehicle or eItemID.weapon) return Localization.Localize("MAP_for_sale");
        string category = GameDatas.GetItemCategoryName(GameDatas.GetItemCategoryByItemID(item));
        return category != "" ? category : Localization.Translate("Items");
    }

    /// <summary>Fades between locked and gray (1) and open (0).</summary>
    public void ShowLock(float share)
    {
        goLocked.SetActive(share > 0);
        goLocked.Get<Group>()!.Opacity = stageBG.Grey = share;
    }

    /// <summary>Plays one of the card's clips, and ends with it.</summary>
    public IEnumerator<Wait> Play(string clip)
    {
        anim.Play(clip);
        yield return Wait.Seconds(anim.LengthOf(clip));
    }

    public IEnumerator<Wait> OnStart()
    {
        if (!IsActual) yield break;
        Click();
        yield return Await(GUI_CarSelect_Popup.Open(GameMode));
    }
}
