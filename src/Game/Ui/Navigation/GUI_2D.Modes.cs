using Sorvik.Engine;

namespace Sorvik.Game;

// The ways to the game modes, and the screens that open over others: store, tokens, expeditions.
public sealed partial class GUI_2D
{
    public IEnumerator<Wait> OnStory() => ToMode(GUI_Story.Open);
    public IEnumerator<Wait> OnStoryTier(eTier tier) => ToMode(() => GUI_Story_Tier.Open(tier));
    public IEnumerator<Wait> OnChallenge() => ToMode(() => ShowIE<GUI_Challenge>());
    public IEnumerator<Wait> OnPVP() => ToMode(() => ShowIE<GUI_PVP>());
    public IEnumerator<Wait> OnEndurance() => ToMode(() => ShowIE<GUI_Endurance>());
    public IEnumerator<Wait> OnTurret() => ToMode(() => ShowIE<GUI_Turret>());
    public IEnumerator<Wait> OnBounty() => ToMode(() => GUI_Bounty.Open());
    public IEnumerator<Wait> OnScavenge(GMExplore? gmExplore) => ToMode(() => ShowExplore(gmExplore));

    /// <summary>Closes everything behind the black and opens a mode's own screen.</summary>
    private IEnumerator<Wait> ToMode(Func<IEnumerator<Wait>> open)
    {
        yield return Wait.For(Run(GUI_CrossFader.Show()));
        try
        {
            ToMapMode();
            CloseAllImmediate();
            yield return Wait.For(Run(open()));
        }
        finally
        {
            GUI_CrossFader.Hide();
        }
        // Everything else is closed: a mode that has not come up must not leave the player without a screen.
        if (GetGUICount() == 0) yield return Wait.For(Run(OnMap()));
    }

    private void ToMapMode()
    {
        IsMapShowed = false;
        ShowMap(fullMap: true);
    }

    /// <summary>The tokens lie over the screens that are open; the other tabs take their place.</summary>
    public IEnumerator<Wait> OnInventory(int idx)
    {
        if (Get<GUI_Inventory>() != null) yield break;
        yield return Wait.For(Run(GUI_CrossFader.Show()));
        try
        {
            guiNotification?.CloseNotification();
            if (idx != 0)
            {
                yield return Wait.For(Run(CloseAll()));
                IsMapShowed = false;
                ShowMap(fullMap: false);
            }
            yield return Wait.For(Run(ShowIE<GUI_Inventory>(idx)));
        }
        finally
        {
            GUI_CrossFader.Hide();
        }
    }

    /// <summary>An open store only changes its tab. The list names what the player looks for.</summary>
    public IEnumerator<Wait> ShowStore(GUI_Store.eOpenType idx, List<eItemID>? itemIDs)
    {
        // One that another menu covers would change its tab unseen.
        if (Get<GUI_Store>() is { Node.ActiveSelf: false }) CloseImmediate<GUI_Store>();
        if (Get<GUI_Store>() is { } store)
        {
            store.ShowSubMenu(idx, itemIDs);
            yield break;
        }
        yield return Wait.For(Run(GUI_CrossFader.Show()));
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
            var opening = Run(ShowIE<GUI_Scavenge_Progress>(running));
            CloseImmediate<GUI_Scavenge>();
            yield return Wait.For(opening);
        }
        else
        {
            CloseImmediate<GUI_Scavenge_Progress>();
            yield return Wait.For(Run(ShowIE<GUI_Scavenge>()));
            if (gmExplore != null) yield return Wait.For(Run(ShowIE<GUI_ScavengeStart_Popup>(gmExplore)));
        }
        yield return Wait.Frame;
    }
}
