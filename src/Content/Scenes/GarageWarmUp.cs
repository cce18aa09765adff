using Sorvik.Engine;
using Sorvik.Game;

namespace Sorvik.Content;

/// <summary>Loads the workshop while the player still looks at the connection screen or the hub, so that it opens without a stall.</summary>
internal sealed class GarageWarmUp(Node room, Camera camera) : Component
{
    private readonly Preload assets = new(
    [
        GarageAssets.Grime, GarageAssets.Floor, GarageAssets.Floor + "/picture", GarageAssets.Loose, GarageAssets.Roof, GarageAssets.Shadow,
        .. GarageRoom.Walls.SelectMany(static wall =>
            new[] { GarageAssets.FurnitureOf(wall), GarageAssets.PlasterOf(wall), GarageAssets.PlasterOf(wall) + "/picture" }),
    ]);

    protected override void OnFirstFrame()
    {
        if (Preload.InBackground) Run(WarmUp());
    }

    private IEnumerator<Wait> WarmUp()
    {
        yield return Wait.For(assets.Run());
        // Shaders can only be compiled on the main thread. On the connection screen nobody minds the long frame.
        if (!room.ActiveSelf && GUI_2D.Instance?.Get<GUI_ServerConnection>() is { State: GUI_ServerConnection.eState.loading }) DrawUnseen();
    }

    private void DrawUnseen()
    {
        room.SetActive(true);
        var car = VehicleTemplates.Show(User.SelectedVehicle).Node;
        Animations.PoseNow(room);
        camera.Photograph(64, 36);
        car.DestroyNow();
        room.SetActive(false);
    }
}
