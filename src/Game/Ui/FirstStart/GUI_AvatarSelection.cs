/*
 * Runs a new player's choice of avatar and name. Show selects a random avatar, fills the panel and
 * waits until the screen closes, while the arrows and the name field change the values held in
 * User. OnSelect marks the choice as confirmed, saves it, closes the screen and sends it to the
 * server.
 */
using Sorvik.Engine;

namespace Sorvik.Game;

/// <summary>Lets a new player choose an avatar and a name. It opens at every start until both were confirmed once.</summary>
public sealed partial class GUI_AvatarSelection : GUI_Base
{
    /// <summary>
    /// Created by the first refresh and reused; later refreshes call Init again with the new
    /// avatar.
    /// </summary>
    private GUI_Avatar? avatar_pic;

    /// <summary>The coroutine ends when the player has confirmed.</summary>
    public static IEnumerator<Wait> Open() => Screens.ShowIE<GUI_AvatarSelection>();

    protected override void Wire()
    {
        OnCloseAction = OnSelect;
        btn_select.Tapped(OnSelect);
        btn_select.Sound = null;
        btn_left.Tapped(OnLeft);
        btn_right.Tapped(OnRight);
        btn_change_name.Tapped(OnChangeName);
        // Makes the name itself tappable, with the same effect as the change button.
        tskb.Node.Add<Button>().Tapped(OnChangeName);
        (btn_left.Shortcut, btn_right.Shortcut) = (Key.Left, Key.Right);
    }

    public override IEnumerator<Wait> Show(object?[] values)
    {
        // Replaces any earlier selection, so each showing starts from a random avatar.
        User.SelectedAvatar = AvatarDatas.GetRandomAvatar().ID;
        ShowName();
        RefreshAvatar();
        yield return Wait.For(base.Show([]));
        yield return Wait.For(UntilClosed());
    }

    /// <summary>
    /// Upper case is for display alone; OnChangeName edits the name as User holds it.
    /// </summary>
    private void ShowName() => tskb.Show(User.ShownName.ToUpperInvariant());

    public void RefreshAvatar()
    {
        avatar_pic ??= GUI_Avatar.Create(avatar_pic_parent, PictureSize);
        avatar_pic.Init(User.SelectedAvatar);
        lbl_avatar_description.SetText(AvatarDatas.GetAvatar(User.SelectedAvatar)?.Description);
    }

    public void OnLeft() => Choose(AvatarDatas.GetPrevAvatar(User.SelectedAvatar));
    public void OnRight() => Choose(AvatarDatas.GetNextAvatar(User.SelectedAvatar));

    /// <summary>
    /// Updates the selection, the panel and the top bar, but leaves saving to OnSelect, so browsing
    /// doesn't write the save data at each step.
    /// </summary>
    private void Choose(AvatarDatas avatar)
    {
        User.SelectedAvatar = avatar.ID;
        RefreshAvatar();
        Screens.guiTopBar?.RefreshAvatar();
    }

    public IEnumerator<Wait> OnChangeName()
    {
        tskb.MaxLength = JsonFields.LongestName;
        yield return Wait.For(tskb.Edit(User.Name));
        // A cancelled edit leaves the name unsaved and sends no event.
        if (tskb.WasCancelled) yield break;
        User.Name = tskb.Text;
        User.SaveData();
        ShowName();
        PluginManager.analytics?.TrackEvent(eEvent.UniqueName, new() { ["Placement"] = "StartScreen" }, false);
    }

    public IEnumerator<Wait> OnSelect()
    {
        if (!inputEnabled) yield break;
        // Blocks a second confirmation while the fade runs.
        inputEnabled = false;
        Click();
        // Must be set before saving. GUI_ServerConnection lets a player pass without a sign-in
        // choice when this is true and User.ID is above 0.
        User.IsAvatarSet = true;
        User.SaveData();
        yield return Await(GUI_CrossFader.Show());
        Screens.Close<GUI_AvatarSelection>();
        Screens.guiTopBar?.RefreshAvatar();
        PluginManager.analytics?.TrackEvent(eEvent.SelectAvatar,
            new() { ["Placement"] = "StartScreen", ["AvatarID"] = User.SelectedAvatar }, false);
        // Comes after the local save, so the choice is already stored when the request goes out.
        User.SERVER_UpdateUser(User.Name, User.SelectedAvatar, null);
    }
}
