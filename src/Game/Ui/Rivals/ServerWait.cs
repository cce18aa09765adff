using Sorvik.Engine;
using static Sorvik.Game.VQSpriteData.eVQSprite;

namespace Sorvik.Game;

/// <summary>
/// The loading view of a screen that waits for the game server. When the request fails or takes too long, it says so and offers
/// to ask again, so that no screen loads for ever.
/// </summary>
public sealed class ServerWait : Widget, IStep
{
    private const float Patience = 8;

    private Node goWaiting = null!, goFailed = null!;
    private Button btn_retry = null!;
    private float waited;

    /// <summary>Asks the server again.</summary>
    public Action? Retry;

    /// <summary>Called when the wait has taken too long.</summary>
    public Action? TimedOut;

    private bool HasFailed => Node.ActiveSelf && goFailed.ActiveSelf;

    protected override void Layout(Area area)
    {
        var room = area.Middle(440, 250).Tile();
        var waiting = room.AsNode(out goWaiting);
        waiting.CutBottom(60).Text("RIVALS_loading", TextRole.Message);
        var tire = waiting.Middle(110, 110).AsNode("tire");
        tire.Body().Icon(icon_loading);
        Clips.WhenShown(tire.Node, "spin", Clips.Spin);
        var failed = room.AsNode(out goFailed);
        failed.CutBottom(70).Middle(260, 70).Button(out btn_retry, "RIVALS_retry", PlateColor.Yellow);
        failed.Text("RIVALS_no_answer", TextRole.Message);
    }

    protected override void Wire()
    {
        Begin();
        btn_retry.Tapped(() =>
        {
            Begin();
            if (!ServerCommunication.Instance.IsLoggedIn) User.SERVER_CheckConnection();
            Retry?.Invoke();
        });
    }

    public void Begin()
    {
        waited = 0;
        Switch(hasFailed: false);
    }

    public void Fail() => Switch(hasFailed: true);

    public void End() => Node.SetActive(false);

    private void Switch(bool hasFailed)
    {
        Node.SetActive(true);
        goWaiting.SetActive(!hasFailed);
        goFailed.SetActive(hasFailed);
    }

    public void Step()
    {
        if (HasFailed || (waited += Clock.RealDelta) < Patience) return;
        Fail();
        TimedOut?.Invoke();
    }
}
