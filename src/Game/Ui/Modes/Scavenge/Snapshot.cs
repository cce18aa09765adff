using System.Numerics;
using Sorvik.Engine;

namespace Sorvik.Game;

/// <summary>Stained paper: the border of a snapshot, or with rules the page of the diary.</summary>
public sealed record StainedPlate(float Width, float Height, bool IsDiary = false) : Drawing(Width, Height)
{
    public override float Margin => 10;
}

/// <summary>A taped photograph of a place to scavenge, with the two items that the place is known for.</summary>
public sealed class Snapshot : Widget
{
    private StillPicture vqBuilding = null!;
    private VQSprite vqReward1 = null!, vqReward2 = null!;
    private Node goLoot = null!, goSuccess = null!, goFailure = null!;

    protected override void Layout(Area area)
    {
        area.Plate(static (width, height) => new StainedPlate(width, height));
        var photo = area.Inset(9);
        float size = Math.Clamp(area.Width * 0.27f, 56, 84);
        photo.CutBottom(size * 0.45f, 0);
        vqBuilding = photo.Still();
        var tape = area.At(0, area.Height / 2 - 4, 84, 22).AsNode("tape");
        tape.Plate(static (width, height) => new TapePlate(width, height));
        tape.Node.LocalEuler = new Vector3(0, 0, -3);
        PlaceVerdict(photo, PlateColor.Yellow, "EXPEDITION_success", out goSuccess, nameof(goSuccess));
        PlaceVerdict(photo, PlateColor.Red, "EXPEDITION_failure", out goFailure, nameof(goFailure));
        var loot = area.Inset(14, 4).CutBottom(size).CutRight(2 * size + 6).AsNode(out goLoot).Columns(2, 6);
        loot[0].Well(4, 4).Icon(out vqReward1);
        loot[1].Well(4, 4).Icon(out vqReward2);
    }

    private static void PlaceVerdict(Area photo, PlateColor color, string key, out Node verdict, string name)
    {
        var tape = photo.Middle(photo.Width * 0.86f, 62).AsNode(name);
        verdict = tape.Node;
        verdict.SetActive(false);
        tape.Node.LocalEuler = new Vector3(0, 0, 4);
        tape.Plate((width, height) => new TapePlate(width, height, color));
        tape.Inset(16, 8).Text(key, color == PlateColor.Red ? TextRole.LargeValue : TextRole.LargeValue.OnYellow);
    }

    /// <summary>How the expedition ended; null while it is out. A failed one has no loot, and leaves a grey picture.</summary>
    public void ShowEnd(bool? isSuccess)
    {
        goSuccess.SetActive(isSuccess == true);
        goFailure.SetActive(isSuccess == false);
        goLoot.SetActive(isSuccess != false);
        vqBuilding.Grey = isSuccess == false ? 0.85f : 0;
    }

    public void Show(GMExplore place)
    {
        vqBuilding.Still = ModePictures.Of(place);
        var box = GameDatas.GetMysteryBoxData(place.RewardMysteryID);
        foreach (var (number, icon) in (ReadOnlySpan<(int, VQSprite)>)[(1, vqReward1), (2, vqReward2)])
            if (box?.GetShowCase(number)?.Item is { ItemID: not eItemID.none } item) Screens.SetRewardGUI(item, 0, icon, null, null, false);
    }
}
