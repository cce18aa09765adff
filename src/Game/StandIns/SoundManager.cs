using System.Numerics;
using Sorvik.Engine;

namespace Sorvik.Game;

public class SoundManager : Component
{
    public enum eSoundClip2D
    {
        GUI_Timer_Start_01 = 15,
    }

    public enum eSoundClip3D
    {
        fx_Game_Beast_Start,
        fx_Game_Beast_Loop,
        fx_Game_Beast_Heartbeat_01,
    }

    private static SoundManager? instance;
    public static SoundManager? Instance => instance.OrNone();

    public string audioSnapshot_base = "Snapshot_Base";
    public string audioSnapshot_beast = "Snapshot_Beast";

    protected override void OnCreated() => instance = this;

    public void Play2D(eSoundClip2D clip) { }
    public AudioSource? Play3D(eSoundClip3D clip, Vector3 pos, bool dontDestroy) => null;
    public void TransitionSnapShot(string snapshot, float time) { }
}
