using Sorvik.Engine;

namespace Sorvik.Game;

public partial class CGame : Component
{
    private static CGame? instance;
    public static CGame? Instance => instance.OrNone();

    /// <summary>Set by whoever changed something that must be stored: the profile is written once, at the end of the frame.</summary>
    public static bool needToSaveUserData;

    public bool HasApplicationPause;

    protected override void OnCreated() => instance = this;
}
