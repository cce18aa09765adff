using Sorvik.Engine;

namespace Sorvik.Game;

public partial class CGame : Component
{
    private static CGame? instance;
    public static CGame? Instance => instance.OrNone();

    /// <summary>Set by whoever changed something that must be stored: the profile is written once, at the end of the frame.</summary>
    public static bool needToSaveUserData;

    public bool HasApplicationPause;
    public bool _started = true;
    public Component? MainCamera;
    public Storage? storage;

    protected override void OnCreated() => instance = this;

    public Vehicle? GetVehicle() => null;
    public void SetupWeapon(ePartType partType) { }
}
