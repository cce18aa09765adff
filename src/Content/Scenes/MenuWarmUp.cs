using System.Runtime;
using Sorvik.Engine;
using Sorvik.Game;

namespace Sorvik.Content;

/// <summary>
/// Loads what the menus would stall on at their first opening while the player still looks at the connection screen or the hub: the
/// workshop, the icons, the maps behind the screens, and the large textures of stills. All of it stays loaded until the scene ends.
/// </summary>
internal sealed class MenuWarmUp(Node room, Camera camera) : Component
{
    private readonly Preload workshop = new(
    [
        GarageAssets.Grime, GarageAssets.Floor, GarageAssets.Floor + "/picture", GarageAssets.Loose, GarageAssets.Roof, GarageAssets.Shadow,
        .. GarageRoom.Walls.SelectMany(static wall =>
            new[] { GarageAssets.FurnitureOf(wall), GarageAssets.PlasterOf(wall), GarageAssets.PlasterOf(wall) + "/picture" }),
    ]);

    private Material[] icons = [];
    private Preload? shared;

    protected override void OnFirstFrame()
    {
        if (!Preload.InBackground || Renderer.DeviceName == "") return;
        Preload.ReserveSheets();
        Run(LoadWorkshop());
        Run(LoadShared());
        Run(PaintMaps());
        if (Localization.Instance is { } texts) Run(texts.TryLanguages());
    }

    private IEnumerator<Wait> LoadWorkshop()
    {
        yield return Wait.For(workshop.Run());
        // Shaders can only be compiled on the main thread. On the connection screen nobody minds the long frame.
        if (room.ActiveSelf || GUI_2D.Instance?.Get<GUI_ServerConnection>() is not { State: GUI_ServerConnection.eState.loading })
            yield break;
        room.SetActive(true);
        var car = VehicleTemplates.Show(User.SelectedVehicle).Node;
        Animations.PoseNow(room);
        camera.Photograph(64, 36);
        car.DestroyNow();
        room.SetActive(false);
        yield return Wait.Frame;
        CrateStage.Rehearse();
        yield return Wait.Frame;
        // All that was unpacked has left large gaps.
        GCSettings.LargeObjectHeapCompactionMode = GCLargeObjectHeapCompactionMode.CompactOnce;
        GC.Collect();
    }

    private IEnumerator<Wait> LoadShared()
    {
        icons = AtlasMaterials.All();
        shared = new Preload(StillPhotographer.SharedTextures,
            [.. icons.Select(static atlas => atlas.MainTexture), FigureMaterial.Shared.MainTexture]);
        return shared.Run();
    }

    /// <summary>One after the other, so that the plates of the screen in front are not kept waiting.</summary>
    private static IEnumerator<Wait> PaintMaps()
    {
        eTier[] tiers = [eTier.none, eTier.tier1, eTier.gm_challenge, eTier.tier2, eTier.gm_turret, eTier.tier3, eTier.tier4];
        foreach (var tier in tiers)
        {
            var map = Area.PaintRoadMap((int)tier);
            while (map.IsBeingPainted) yield return Wait.Frame;
        }
    }
}
