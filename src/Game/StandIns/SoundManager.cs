/*
 * Names the sound clips and takes the requests to play them. OnCreated publishes the component as
 * Instance, which callers must treat as possibly null. Play2D and TransitionSnapShot return at
 * once, and Play3D gives null, so a caller that wants to stop or move a source later has to check
 * for one.
 */
using System.Numerics;
using Sorvik.Engine;

namespace Sorvik.Game;

public class SoundManager : Component
{
    /// <summary>
    /// The numbers are written out, so entries can be moved or removed without changing the others.
    /// They run from 0 to 49, and a new clip needs a number that isn't taken, such as 50, since two
    /// names with one number couldn't be told apart.
    /// </summary>
    public enum eSoundClip2D
    {
        GUI_Button_01 = 0,
        GUI_Button_Buy_01 = 1,
        GUI_Buy_Parts_Fx_01 = 2,
        GUI_Hud_Ingame_Message_01 = 3,
        GUI_Hud_Mission_Complete_01 = 4,
        GUI_Hud_Score_01 = 5,
        GUI_PopUp_Base_01 = 6,
        GUI_PopUp_Hit_01 = 7,
        GUI_PopUp_Reward_Item_01 = 8,
        GUI_PopUp_Riff_Level_Up_01 = 9,
        GUI_PopUp_Riff_Unlock_01 = 10,
        GUI_PopUp_Star_01 = 11,
        GUI_StartPanel_Slide_01 = 12,
        GUI_PopUp_Riff_New_Car_01 = 13,
        GUI_PopUp_Progress_01 = 14,
        GUI_Timer_Start_01 = 15,
        GUI_Part_Select_01 = 16,
        GUI_MapBadge_Special_01 = 17,
        GUI_PopUp_Small_Base_01 = 18,
        GUI_PopUp_Reward_Item_02 = 19,
        GUI_Empty_Bullet_Shells_01 = 20,
        GUI_GunShot_01 = 21,
        GUI_GameMode_Unlock_01 = 22,
        GUI_TimerTicket_Use_01 = 23,
        GUI_Cash_Add_01 = 24,
        GUI_Element_01 = 25,
        GUI_Element_02 = 26,
        GUI_ScoreCalc_01 = 27,
        fx_Turret_Rifle_Reload = 28,
        GUI_Button_Close_01 = 29,
        GUI_Button_Forge_01 = 30,
        GUI_Forge_01 = 31,
        GUI_Mystery_Box_Open_01 = 32,
        GUI_Results_Crate_01 = 33,
        GUI_Reward_Item_01 = 34,
        GUI_MapBadge_Complete_01 = 35,
        GUI_MapBadge_Unlock_01 = 36,
        Game_Weapon_Reload_part_01 = 37,
        Game_Weapon_Reload_part_02 = 38,
        Game_Weapon_Reload_part_03 = 39,
        Game_Weapon_Reload_part_04 = 40,
        Game_Weapon_Reload_part_05 = 41,
        GUI_Story_Card_Flash_Hit_01 = 42,
        GUI_Story_Card_Move_01 = 43,
        GUI_Story_Card_Tick_01 = 44,
        GUI_Story_Card_Rev_01 = 45,
        Game_Challenge_Star_Lost_01 = 46,
        GUI_Evolve_Weapon_01 = 47,
        GUI_PopUp_Hit_02 = 48,
        GUI_PopUp_Rise_01 = 49,
    }

    /// <summary>
    /// These count up from 0 by position: start 0, loop 1, heartbeat 2. An entry put in between
    /// would shift those after it, so add new ones at the end.
    /// </summary>
    public enum eSoundClip3D
    {
        fx_Game_Beast_Start,
        fx_Game_Beast_Loop,
        fx_Game_Beast_Heartbeat_01,
    }

    private static SoundManager? instance;
    /// <summary>
    /// Each read goes through OrNone, so use this rather than the field.
    /// </summary>
    public static SoundManager? Instance => instance.OrNone();

    public string audioSnapshot_base = "Snapshot_Base";
    public string audioSnapshot_beast = "Snapshot_Beast";

    /// <summary>
    /// The component created last becomes the instance.
    /// </summary>
    protected override void OnCreated() => instance = this;

    public void Play2D(eSoundClip2D clip) { }
    public AudioSource? Play3D(eSoundClip3D clip, Vector3 pos, bool dontDestroy) => null;
    public void TransitionSnapShot(string snapshot, float time) { }
}
