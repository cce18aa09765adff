namespace Sorvik.Game;

/// <summary>Covers everything while the profile is exchanged with the game server.</summary>
public sealed partial class GUI_SyncInProgress : GUI_Base
{
    protected override void Layout(Area screen)
    {
        FullScreen(screen, topBar: false);
        screen.Inset(-2.5f).Plate(static (width, height) => new BackdropPlate(width, height));
        screen.Middle(96, 96, 0, 40).Icon(VQSpriteData.eVQSprite.icon_cloudsync);
        screen.Middle(760, 60, 0, -60).Text("SYNC_title", TextRole.LargeValue);
    }
}
