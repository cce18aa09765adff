/*
 * Tests the sound manager on silent clips: how long copies live, when a request is refused with
 * null, and how stopping and menu music behave. The constructor switches sound on, provides a
 * camera through a CameraLogic and gives the manager templates in which sounds are looked up by
 * name. The tests start sounds, move time on with Pass where it matters and then look at the
 * returned sources. Dispose removes both nodes before the base fixture is taken down.
 */
using System.Numerics;
using Sorvik.Engine;
using static Sorvik.Game.SoundManager.eSoundClip2D;
using static Sorvik.Game.SoundManager.eSoundClip3D;

namespace Sorvik.Game.Tests;

public sealed class SoundManagerTests : GameFixture
{
    private readonly SoundManager sounds;
    private readonly Camera camera = new Node("camera").Add(new Camera());

    public SoundManagerTests()
    {
        User.IsSoundEnabled = true;
        camera.Node.Add(new CameraLogic { mainCamera = camera });
        // The 9 second fx_Coin is a duplicate: the tests expect copies of 0.5 seconds, so the
        // first template of a name has to win. The null entry must not upset the lookup.
        sounds = new Node("sounds").Add(new SoundManager
        {
            l_sounds2D = [Template("GUI_Button_01", 0.5f), null],
            l_sounds3D = [Template("fx_Coin", 0.5f), Template("fx_Game_Hit_Barrier_01", 1), Template("fx_Coin", 9)],
            menuMusic = Template("menu", 10),
        });
    }

    public override void Dispose()
    {
        camera.Node.DestroyNow();
        sounds.Node.DestroyNow();
        base.Dispose();
    }

    /// <summary>
    /// The samples are zeros, so only their number matters: 0.5 seconds make 22050 samples at 44100
    /// a second.
    /// </summary>
    private static AudioSource Template(string name, float seconds) =>
        new Node(name).Add(new AudioSource { Clip = new SoundClip(name, new short[(int)(seconds * 44100)]), Volume = 0.3f });

    private static void Pass(float seconds)
    {
        for (float t = 0; t < seconds; t += 0.05f) GameLoop.Frame(0.05f);
    }

    [Fact]
    public void A_copy_goes_when_its_repeats_are_over_unless_the_caller_keeps_it()
    {
        // A count of 1 plays once, 3 needs a loop that ends after 1.5 seconds, and 0 repeats
        // without end.
        var once = sounds.Play3D(fx_Coin, new Vector3(1, 2, 3), 1)!;
        var thrice = sounds.Play3D(fx_Coin, default, 3)!;
        var endless = sounds.Play3D(fx_Coin, default, 0)!;
        var kept = sounds.Play3D(fx_Coin, default, dontDestroy: true)!;
        Assert.Equal(new Vector3(1, 2, 3), once.Node.Position);
        Assert.Equal((false, true, true, false, 0.3f), (once.Loop, thrice.Loop, endless.Loop, kept.Loop, once.Volume));
        Pass(0.8f);
        Assert.Equal((false, true, true, true), (once.IsPlaying, thrice.IsAlive, endless.IsAlive, kept.IsAlive));
        // A one-shot copy is reused for the next sound.
        Assert.Same(once, sounds.Play3D(fx_Game_Hit_Barrier_01, default, 1));
        Assert.Equal((true, Vector3.Zero), (once.IsPlaying, once.Node.Position));
        // By now 1.8 seconds have passed, more than the 1.5 that three rounds of the coin take.
        Pass(1);
        Assert.Equal((false, true, true), (thrice.IsAlive, endless.IsPlaying, kept.IsAlive));
        // Right after the call the source is silent, but it still exists.
        sounds.StopAll3D();
        Assert.Equal((true, false), (endless.IsAlive, endless.IsPlaying));
    }

    [Fact]
    public void The_road_is_silent_without_its_camera_and_everything_with_the_switch_off()
    {
        Assert.Null(sounds.Play3D(fx_PowerUp, default, 1)); // no template
        // 3D sounds need an enabled camera and 2D ones don't; the sound switch, further down,
        // silences both.
        camera.Enabled = false;
        Assert.Null(sounds.Play3D(fx_Coin, default, 1));
        Assert.NotNull(sounds.Play2DLoop(GUI_Button_01));
        camera.Enabled = true;
        User.IsSoundEnabled = false;
        Assert.Null(sounds.Play3D(fx_Coin, default, 1));
        Assert.Null(sounds.Play2DLoop(GUI_Button_01));
    }

    [Fact]
    public void One_kind_is_stopped_and_the_others_play_on()
    {
        var (coin, barrier) = (sounds.Play3D(fx_Coin, default, 0)!, sounds.Play3D(fx_Game_Hit_Barrier_01, default, 0)!);
        sounds.Stop3D(fx_Coin);
        Assert.Equal((false, true), (coin.IsPlaying, barrier.IsPlaying));
    }

    [Fact]
    public void Menu_music_follows_its_switch()
    {
        User.IsMusicEnabled = true;
        sounds.PlayMenuMusic(true);
        Pass(1);
        // Asking again for music that is already playing must not start it over, or the playback
        // time would fall back to 0.
        sounds.PlayMenuMusic(true);
        Assert.True(sounds.menuMusic!.PlaybackTime > 0.9f);
        User.IsMusicEnabled = false;
        // With the switch off the same request leaves the music stopped, even though it asks for
        // it to play.
        sounds.PlayMenuMusic(true);
        Assert.False(sounds.menuMusic.IsPlaying);
    }
}
