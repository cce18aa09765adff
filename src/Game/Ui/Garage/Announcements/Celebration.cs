using System.Numerics;
using Sorvik.Engine;

namespace Sorvik.Game;

/// <summary>
/// Base of the popups that celebrate something new: a title, the thing in front of turning rays, and the buttons. It changes nothing in the
/// profile, and the opener's coroutine waits until it is closed.
/// </summary>
public abstract class Celebration : GUI_Base
{
    private protected const float PictureWidth = 600, PictureHeight = 400;

    /// <summary>The title is stamped on, then the buttons come.</summary>
    private static readonly TrackClip entrance = new TrackClip(0.7f)
        .Scale("title", Ease.Smooth, (0, Size(2.4f)), (0.14f, Size(0.92f)), (0.22f, Size(1.05f)), (0.3f, Size(1)))
        .Scale("light", Ease.Smooth, (0, Size(0.1f)), (0.45f, Size(1)))
        .Scale("buttons", Ease.Smooth, (0, Size(0.01f)), (0.35f, Size(0.01f)), (0.55f, Size(1.06f)), (0.68f, Size(1)))
        .Call<AnimEvents>(0, "", static events => events.PopupSnapshotOn())
        .Call<Burst>(0.25f, "sparks", static sparks => sparks.Play());

    /// <summary>The thing comes in from the right at speed, brakes and rocks on its springs.</summary>
    private protected static readonly TrackClip Arrival = new TrackClip(0.8f)
        .Position("body", Ease.Smooth, (0, new(900, 40, 0)), (0.28f, new(-26, 0, 0)), (0.45f, new(8, 0, 0)), (0.6f, Vector3.Zero))
        .Turn("body", Ease.Smooth, (0.2f, new(0, 0, -3)), (0.32f, new(0, 0, 4)), (0.5f, new(0, 0, -1.5f)), (0.8f, Vector3.Zero));

    private protected AnimationPlayer animShow = null!;
    private AnimEvents? sounds;

    private protected static Vector3 Size(float size) => new(size, size, 1);

    /// <summary>Returns the room for the thing, and the strip for the buttons.</summary>
    private protected (Area Stage, Area Buttons) PlaceCelebration(Area screen, string title, string clip, Color light)
    {
        (isPopup, isHideBackgroundGUI, NeedPopupBG) = (true, false, true);
        var whole = screen.Solid().AsNode("celebration");
        animShow = Clips.On(whole.Node, clip, entrance);
        sounds = whole.Node.Get<AnimEvents>() ?? whole.Node.Add<AnimEvents>();
        whole.At(0, 30, 0, 0).AsNode("light").TurningRays(1000).Color = light.WithAlpha(0.55f);
        whole.At(0, 40, 1000, 620).Backlight(0.4f);
        var stage = whole.At(0, 10, 900, 470).AsNode("stage");
        var sparks = whole.At(0, 20, 0, 0).AsNode("sparks").Burst(VQSpriteData.eVQSprite.star_gold);
        (sparks.Count, sparks.Size, sparks.Speed, sparks.Seconds, sparks.Spread) = (26, 44, 900, 1.1f, 300);
        whole.At(0, 296, 900, 90).AsNode("title").Text(title, TextRole.Banner);
        return (stage, whole.At(0, -288, 640, 80).AsNode("buttons"));
    }

    /// <summary>The thing's picture with its echoes, and a line under it. Returns what moves the picture.</summary>
    private protected static Node PlacePicture(Area stage, out Quad picture, out List<PictureEcho> echoes, out Label name)
    {
        stage.CutBottom(56, 0).Text(out name, TextRole.LargeHeading);
        var moving = stage.Middle(PictureWidth, PictureHeight).AsNode("picture");
        var body = moving.Body();
        body.CutOut(out picture);
        echoes = [.. Enumerable.Range(0, 2).Select(i => PictureEcho.Put(body, delay: 0.3f + 0.25f * i))];
        return moving.Node;
    }

    private protected static void ShowPicture(Quad picture, List<PictureEcho> echoes, Sprite? sprite)
    {
        picture.Show(sprite);
        foreach (var echo in echoes) echo.Quad.Material = picture.Material;
        if (sprite == null) return;
        foreach (var node in echoes.Select(static echo => echo.Node).Append(picture.Node))
            node.LocalPosition = new Vector3(sprite.offset, node.LocalPosition.Z);
        picture.Node.LocalScale = new Vector3(sprite.scale, 1);
    }

    /// <summary>Small icons that spring out whenever the returned object is switched on.</summary>
    private protected static Node PlaceShower(Area area, VQSpriteData.eVQSprite icon)
    {
        Clips.WhenShown(area.Node, "shower", Clips.Glint);
        var shower = area.AsNode("sparks").Burst(icon);
        (shower.Size, shower.Speed, shower.Seconds) = (56, 700, 1);
        return area.Node;
    }

    /// <summary>The last step of every <c>Show</c>: plays the fanfare, shows the popup and waits until it is closed.</summary>
    private protected IEnumerator<Wait> Celebrate(SoundManager.eSoundClip2D fanfare)
    {
        Click(fanfare);
        yield return Wait.For(base.Show([]));
        yield return Wait.For(UntilClosed());
    }

    protected override IEnumerator<Wait> PlayShowAnim()
    {
        animShow.Play();
        yield return Wait.Seconds(animShow.LengthOf(animShow.Default));
    }

    /// <summary>Hide restores the mixer too, but a popup that is closed at once never runs it.</summary>
    protected override void OnDisabled()
    {
        base.OnDisabled();
        sounds?.PopupSnapshotOff();
    }

    /// <summary>Closes the popup, brings the top bar back, and then does what the button was for.</summary>
    private protected IEnumerator<Wait> Leave(Action? then = null)
    {
        if (!inputEnabled) yield break;
        Click();
        yield return Wait.For(Close());
        Screens.ShowTopBar(null, force: false);
        then?.Invoke();
    }

    private protected static void PlaceButtons(Area strip, out Button btn_ok, out Button btn_show_me)
    {
        var places = strip.Columns(2, 24);
        places[0].Button(out btn_show_me, "GARAGE_show_me", PlateColor.Steel);
        places[1].Button(out btn_ok, "LBL_ok", PlateColor.Yellow, Key.Enter);
    }
}

/// <summary>A bright copy of a picture that swells and fades, once.</summary>
public sealed class PictureEcho : Component, IStep
{
    private const float Seconds = 0.7f, Growth = 0.45f;

    private float age;

    public Quad Quad => Node.Get<Quad>()!;

    internal static PictureEcho Put(Area area, float delay)
    {
        area.CutOut(out var quad, "echo");
        (quad.Adds, quad.Color) = (true, Color.Clear);
        return quad.Node.Get<PictureEcho>() ?? quad.Node.Add(new PictureEcho { age = -delay });
    }

    public void Step()
    {
        if (age > Seconds) return;
        age += Clock.Delta;
        float share = Math.Clamp(age / Seconds, 0, 1);
        Node.LocalScale = new Vector3(new Vector2(1 + Growth * MathF.Sqrt(share)), 1);
        Quad.Color = Color.White.WithAlpha(age < 0 ? 0 : 0.6f * (1 - share));
    }
}
