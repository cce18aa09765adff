using System.Numerics;
using Sorvik.Engine;

namespace Sorvik.Game;

// The vehicle's part catalogue and its installed parts.
public sealed partial class Vehicle
{
    private const float BuyEffectDelay = 0.85f, BuyEffectLength = 2;

    /// <summary>The parts that a new vehicle comes with.</summary>
    public List<Part> stockParts = [];

    /// <summary>The installed parts, weapons included; one entry stands for all four wheels.</summary>
    public List<Part> addedParts = [];

    /// <summary>The templates of all parts, by placement.</summary>
    public List<Part> backBumpers = [], frontBumpers = [], paints = [], roof = [], sides = [], wheels = [], windows = [];

    public List<Part> GetAllPart() => [.. backBumpers, .. frontBumpers, .. paints, .. roof, .. sides, .. wheels, .. windows];

    public List<Part> GetPartsByPlacement(ePartPlacement placement) => placement switch
    {
        ePartPlacement.BackBumper => backBumpers,
        ePartPlacement.FrontBumper => frontBumpers,
        ePartPlacement.Paint => paints,
        ePartPlacement.Roof => roof,
        ePartPlacement.Side => sides,
        ePartPlacement.Wheel => wheels,
        ePartPlacement.Window => windows,
        _ => [],
    };

    public Part? GetPart(ePartType partType) => GetAllPart().Find(part => part.partType == partType);

    /// <summary>Reloads the parts' prices and bonuses from the balance table.</summary>
    public void RefreshPartDatas()
    {
        foreach (var part in GetAllPart()) part.InitDatas();
    }

    /// <summary>Plays the purchase effect at each mount point of the part.</summary>
    public void PlayPartBuyFx(Part part)
    {
        string effect = Path.GetFileNameWithoutExtension(part.model_path) + "_BuyFX";
        if (part.model_path == "" || !Templates.Has(effect))
        {
            Debug.LogError("NOT FOUND BUY FX FOR PART: " + part.partType);
            return;
        }
        Util.CallWithDelay(BuyEffectDelay, static () => SoundManager.Instance?.Play2D(SoundManager.eSoundClip2D.GUI_Buy_Parts_Fx_01));
        foreach (var dummy in vehicleModel.partDummies)
        {
            if (dummy.placement != part.partPlacement || Templates.Create(effect, dummy.Node) is not { } made) continue;
            (made.LocalPosition, made.LocalRotation, made.LocalScale) = (Vector3.Zero, Quaternion.Identity, Vector3.One);
            made.GetBelow<AnimationPlayer>()?.Play("Car_BuyParts");
            Util.CallWithDelay(BuyEffectLength, made.Destroy);
        }
    }
}
