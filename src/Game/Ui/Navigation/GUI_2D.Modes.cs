using Sorvik.Engine;

namespace Sorvik.Game;

// Navigation to the game modes, and to the screens that open over others: store, forge, expeditions.
public sealed partial class GUI_2D
{
    public IEnumerator<Wait> OnStory() => ToMode(GUI_Story.Open);
    public IEnumerator<Wait> OnStoryTier(eTier tier) => ToMode(() => GUI_Story_Tier.Open(tier));
    public IEnumerator<Wait> OnChallenge() => ToMode(GUI_Challenge.Open);
    public IEnumerator<Wait> OnPVP() => ToMode(GUI_PVP.Open);
    public IEnumerator<Wait> OnEndurance() => ToMode(GUI_Endurance.Open);
    public IEnumerator<Wait> OnTurret() => ToMode(GUI_Turret.Open);
    public IEnumerator<Wait> OnBounty() => ToMode(GUI_Bounty.Open);
    public IEnumerator<Wait> OnScavenge(GMExplore? gmExplore) => ToMode(() => Screens.ShowExplore(gmExplore));

    /// <summary>Fades to black, closes every screen and opens a mode's own.</summary>
    private IEnumerator<Wait> ToMode(Func<IEnumerator<Wait>> open)
    {
        yield return Await(GUI_CrossFader.Show());
        try
        {
            ToMapMode();
            CloseAllImmediate();
            yield return Await(IsInRunScene ? LeaveRun(open) : open());
        }
        finally
        {
            GUI_CrossFader.Hide();
        }
        // Everything else is closed: a mode that has not come up must not leave the player without a screen.
        if (GetGUICount() == 0) yield return Await(OnMap());
    }

    private void ToMapMode()
    {
        IsMapShowed = false;
        ShowMap(fullMap: true);
    }

    /// <summary>Tab 0 opens over the current screens; any other tab replaces them.</summary>
    public IEnumerator<Wait> OnInventory(int idx)
    {
        if (Get<GUI_Inventory>() != null) yield break;
        yield return Await(GUI_CrossFader.Show());
        try
        {
            guiNotification?.CloseNotification();
            if (idx != 0)
            {
                yield return Await(CloseAll());
                IsMapShowed = false;
                ShowMap(fullMap: false);
            }
            yield return Await(GUI_Inventory.Open(idx));
        }
        finally
        {
            GUI_CrossFader.Hide();
        }
    }

    /// <summary>An open store only changes its tab. The list filters the loot boxes by what they can hold; null shows all.</summary>
    public IEnumerator<Wait> ShowStore(GUI_Store.eOpenType idx, List<eItemID>? itemIDs)
    {
        // A store that is covered by another menu would change its tab unseen, so it is reopened.
        if (Get<GUI_Store>() is { Node.ActiveSelf: false }) CloseImmediate<GUI_Store>();
        if (Get<GUI_Store>() is { } store)
        {
            store.ShowSubMenu(idx, itemIDs);
            yield break;
        }
        yield return Await(GUI_CrossFader.Show());
        try
        {
            yield return Await(GUI_Store.Open(idx, itemIDs));
        }
        finally
        {
            GUI_CrossFader.Hide();
        }
    }

    /// <summary>The running expedition, or the places to go to, with the given one open.</summary>
    public IEnumerator<Wait> ShowExplore(GMExplore? gmExplore)
    {
        var running = User.GetTimerSaveData(eTimerType.explore);
        CloseImmediate<GUI_ScavengeStart_Popup>();
        if (running != null)
        {
            // Opened first: else the hub would be in front for a moment, and end the introduction before its last step.
            var opening = Run(GUI_Scavenge_Progress.Open(running));
            CloseImmediate<GUI_Scavenge>();
            yield return Wait.For(opening);
        }
        else
        {
            CloseImmediate<GUI_Scavenge_Progress>();
            yield return Await(GUI_Scavenge.Open());
            if (gmExplore != null) yield return Await(GUI_ScavengeStart_Popup.Open(gmExplore));
        }
        yield return Wait.Frame;
    }
}
