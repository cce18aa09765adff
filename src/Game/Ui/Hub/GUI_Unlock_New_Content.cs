/*
 * Runs the popup that announces one unlocked item. Open passes the item and its value to Show,
 * which hides the old content, lets Fill choose pictures and texts by the item's ID, plays the
 * animations and then waits until the popup is closed. Vehicles and weapons get a plain picture
 * through ShowPicture. The other kinds pass through ShowIcon, which also registers the item with
 * the hub and repeats the layout with a second button. Both buttons and the close action end in
 * OnOk.
 */
using System.Numerics;
using Sorvik.Engine;
using static Sorvik.Game.VQSpriteData.eVQSprite;

namespace Sorvik.Game;

/// <summary>Announces one thing that a completed stage has unlocked, and tells the hub to point the player to it.</summary>
public sealed partial class GUI_Unlock_New_Content : GUI_Base
{
    private const string ShowClip = "GUI_NewFeture_PopUp_Show", UnlockClip = "GUI_NewFeture_Unlocked";
    private const float Pause = 0.33f;

    private DItem item = null!;
    /// <summary>
    /// Its meaning depends on item.ItemID: Fill casts it to a vehicle, part or chapter, and
    /// ShowStage uses it as a level ID.
    /// </summary>
    private int value;

    /// <summary>The coroutine ends when the player has closed the screen.</summary>
    /// <param name="value">Says which: the vehicle, the weapon, the chapter, or the stage of a mode.</param>
    public static IEnumerator<Wait> Open(DItem item, int value) => Screens.ShowIE<GUI_Unlock_New_Content>(item, value);

    protected override void Wire()
    {
        OnCloseAction = OnOk;
        btn_ok.Tapped(OnOk);
        btn_show_me.Tapped(OnShowMe);
        // OnOk makes the click itself, so a sound on the buttons would be heard as well.
        btn_ok.Sound = btn_show_me.Sound = null;
    }

    /// <summary>
    /// The node is off and input is blocked while the content is exchanged, so nothing half filled
    /// is seen and OnOk ignores a tap.
    /// </summary>
    public override IEnumerator<Wait> Show(object?[] values)
    {
        Node.SetActive(false);
        inputEnabled = false;
        (item, value) = (Value<DItem>(values, 0), Value<int>(values, 1));
        // Fill switches on what the item needs. An ID that its switch does not list leaves these
        // four parts hidden.
        foreach (var part in new[] { lbl_title.Node, lbl_desc.Node, icon, goPlace }) part.SetActive(false);
        // Comes before the base shows the popup, because it can trigger a new layout.
        Fill();
        yield return Wait.Seconds(Pause);
        // The values have been read into the fields by now, so the base gets an empty list.
        yield return Wait.For(base.Show([]));
        // The popup may have gone during the waits; then there is nothing left to animate.
        if (!IsUp) yield break;
        animUnlock.Play(UnlockClip);
        // Keeps this coroutine alive until the popup closes, which is what lets the caller of Open
        // show announcements one after another.
        yield return Wait.For(UntilClosed());
    }

    /// <summary>
    /// Lasts as long as the clip, so whoever awaits it goes on once the popup has fully appeared.
    /// </summary>
    protected override IEnumerator<Wait> PlayShowAnim()
    {
        Click(SoundManager.eSoundClip2D.GUI_PopUp_Riff_Unlock_01);
        animShow.Play(ShowClip);
        yield return Wait.Seconds(animShow.LengthOf(ShowClip));
    }

    private void Fill()
    {
        var storage = CGame.Instance?.storage;
        switch (item.ItemID)
        {
            case eItemID.vehicle:
                ShowPicture(storage?.GetVehicleSprite((eVehicle)value, false), "vehicle",
                    VehicleDatas.GetVehicleDatas((eVehicle)value)?.vehicleName);
                break;
            case eItemID.weapon:
                ShowPicture(storage?.GetWeaponSprite((ePartType)value, false), "weapon", WeaponDatas.GetDatas((ePartType)value)?.Name);
                break;
            case eItemID.tier:
                var chapter = storage?.GetTierData((eTier)value);
                // Without chapter data the icon keeps its sprite, the photograph falls back to the
                // hub's picture for this item, and the texts stay hidden.
                ShowIcon(chapter?.spriteId, chapter?.Photo);
                if (chapter != null) SetTexts(Localization.Translate("NEW CHAPTER AVAILABLE!"), StageName.Of((eTier)value));
                break;
            case eItemID.forge:
                ShowIcon(icon_forge);
                SetTexts(Localization.Localize("NEWCONTENT_forge_title"), Localization.Localize("NEWCONTENT_forge_desc"));
                break;
            case eItemID.bountySystem:
                ShowIcon(icon_skull_6);
                // The empty description still goes through SetTexts, which clears whatever the
                // label held before.
                SetTexts(Localization.Translate("BOUNTY UNLOCKED!"), "");
                break;
            case eItemID.gameMode_endurance:
                ShowStage(icon_Tournament_badge, GameMode.eLevelMode.endurance, eTier.gm_endurance, Localization.Localize("LBL_endurance"));
                break;
            case eItemID.gameMode_challenge:
                ShowStage(icon_Challenge_badge, GameMode.eLevelMode.challenge, eTier.gm_challenge, Localization.Localize("LBL_challenge"));
                break;
            case eItemID.gameMode_explore:
                ShowStage(icon_Scavenge_badge, GameMode.eLevelMode.explore, eTier.gm_explore, Localization.Localize("LBL_explore"));
                break;
            case eItemID.gameMode_turret:
                ShowStage(icon_turret_badge, GameMode.eLevelMode.turret, eTier.gm_turret, Localization.Translate("TURRET"));
                break;
            case eItemID.gameMode_pvp:
                ShowIcon(icon_pvp_badge);
                SetTexts(NewMode(Localization.Translate("PVP")), "");
                break;
        }
    }

    private static string NewMode(string name) => Localization.Localize("NEWCONTENT_newmode_title", "  " + name);

    /// <summary>
    /// Does not register the item with the hub or set waitsInHub, so these kinds bring no SHOW ME
    /// button. A missing picture leaves the quad as it is, and a missing name keeps the title's
    /// present text.
    /// </summary>
    private void ShowPicture(Sprite? picture, string kind, string? name)
    {
        icon.SetActive(true);
        if (picture != null)
        {
            // The sprite's offset covers x and y; z is kept so that the picture's depth does not
            // change.
            icon.LocalPosition = new Vector3(picture.offset, icon.LocalPosition.Z);
            icon.LocalScale = new Vector3(picture.scale, 1);
            icon.Get<Quad>()!.Material = picture.GetMaterial();
        }
        // The kind becomes part of the text keys: "weapon" leads to NEWCONTENT_weapon_title and
        // NEWCONTENT_weapon_desc.
        SetTexts(name == null ? lbl_title.Text : Localization.Localize($"NEWCONTENT_{kind}_title", "  " + name),
            Localization.Localize($"NEWCONTENT_{kind}_desc"));
    }

    /// <summary>Content with an icon is highlighted in the hub afterwards, so only it gets the SHOW ME button.</summary>
    /// <param name="place">Null for what has a tile in the hub, which has the photograph.</param>
    private void ShowIcon(VQSpriteData.eVQSprite? sprite, Still? place = null)
    {
        GUI_MainMenu.AddJustUnlockedItem(item, value);
        goPlace.SetActive(true);
        photo.Still = place ?? GUI_MainMenu.PictureOf(item.ItemID);
        if (sprite is { } id) vqIcon.Set(id);
        // Must be set before MakeLayout, since Layout reads it to place the buttons and hand out
        // the Enter key.
        waitsInHub = true;
        MakeLayout();
    }

    /// <summary>
    /// Announces a stage of a mode. A stage that is not found still gets the badge, with the hub's
    /// picture and an empty description.
    /// </summary>
    private void ShowStage(VQSpriteData.eVQSprite badge, GameMode.eLevelMode mode, eTier tier, string modeName)
    {
        var stage = MissionSystem.GetLevel(tier, value);
        ShowIcon(badge, stage is GMEndurance league ? LeaguePictures.Of(league) : stage == null ? null : ModePictures.Of(stage));
        var first = MissionSystem.GetFirstUnlockedGameMode(mode);
        if (first == null) Log.Error($"A stage of {mode} was unlocked, but the catalogue has none");
        // The mode counts as new when this stage is its first one: if first has levelID 3, a value
        // of 3 gives the new-mode title and 4 gives NEWCONTENT_challenge_title for a challenge.
        // With no first stage the comparison is false, and the second title is used.
        SetTexts(first?.levelID == value ? NewMode(modeName) : Localization.Localize($"NEWCONTENT_{mode}_title"),
            stage?.Name ?? "");
    }

    /// <summary>
    /// Switches both labels on again, because Show has hidden them.
    /// </summary>
    private void SetTexts(string title, string description)
    {
        lbl_title.Node.SetActive(true);
        lbl_desc.Node.SetActive(true);
        lbl_title.SetText(title);
        lbl_desc.SetText(description);
    }

    public IEnumerator<Wait> OnOk()
    {
        // Drops taps that come while input is disabled, as it is from the start of Show.
        if (!inputEnabled) yield break;
        Click();
        yield return Await(Close());
        // Follows the awaited Close, so the top bar is dealt with after the popup has gone.
        Screens.ShowTopBar(null, force: false);
    }

    /// <summary>Whoever opened the popup goes to the hub after the last announcement.</summary>
    public IEnumerator<Wait> OnShowMe() => OnOk();
}
