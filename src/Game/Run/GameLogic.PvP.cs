using Sorvik.Engine;

namespace Sorvik.Game;

// A duel's cutscenes: both cars drive in before the race, and the winner is shown after it.
public sealed partial class GameLogic
{
    private const float LoadingScreenTime = 6, OutroFieldOfView = 60;
    private const int RivalFuelLevel = 20, RivalArmorLevel = 5;

    /// <summary>Clips that play together: on the camera's rig, on the player's vehicle and on the rival's.</summary>
    private sealed record DuelClips(string Camera, string Mine, string Rival)
    {
        public static readonly DuelClips Intro = new("pvpanim", "vehicleanimp1", "vehicleanimp2");
        public static readonly DuelClips Won = new("pvpanimW", "vehicleanimpW1", "vehicleanimpW2");
        public static readonly DuelClips Lost = new("pvpanimE", "vehicleanimpE1", "vehicleanimpE2");
    }

    /// <summary>Puts the rival's car on the road. It never drives by itself: only the clips move it.</summary>
    public void LoadP2Vehicle()
    {
        p2vehicle?.Node.Destroy();
        p2vehicle = null;
        if (PvPManager.selectedOpponent is not { } opponent || SpawnVehicle(opponent.VehicleType) is not { } rival) return;
        p2vehicle = rival;
        var state = new VehicleSaveData(opponent.VehicleType, RivalFuelLevel, RivalArmorLevel, 0, opponent.Parts);
        rival.Init(isGarage: false, state, isOpponent: true, opponent.WeaponType);
        SwitchVehicle(rival, false);
        if (rival.vehicleEffects != null) rival.vehicleEffects.DontClearWheelSmokes = true;
        rival.Node.Get<Body>()?.Remove();
        // The rival is only for show: the player must not collide with it.
        foreach (var collider in rival.Node.AllBelow<Collider>()) collider.Enabled = false;
        if (rival.Node.GetBelow<Weapon>() is { } weapon) weapon.Enabled = false;
    }

    /// <summary>Waits behind the loading screen, then shows how both cars reach the start. After it the player drives.</summary>
    private IEnumerator<Wait> StartPVPIntro()
    {
        // Hold the clips' first frame until the loading screen gives the go-ahead.
        Play(DuelClips.Intro);
        LeaveRoadLight(vehicle);
        LeaveRoadLight(p2vehicle);
        yield return Wait.PhysicsStep;
        yield return Wait.PhysicsStep;
        StopClips();
        while (!startPVPAnim) yield return Wait.PhysicsStep;

        float length = Play(DuelClips.Intro);
        ClearScreen();
        yield return Wait.Seconds(LoadingScreenTime);
        GUI_2D.Instance?.CloseImmediate<GUI_Loading_PVP>();
        yield return Wait.Seconds(length - LoadingScreenTime);

        if (vehicle is { } mine) SwitchVehicle(mine, true);
        ReleaseCamera();
        CameraLogic.Instance?.CutToFollow();
        ChangeState(eState.inprogress);
        if (vehicle?.vehicleModel.lmUpdater is not { } light) yield break;
        light.Enabled = true;
        light.SetLM(force: true);
    }

    /// <summary>Switches to neutral lighting: the cutscene's arena has no road below it to sample light from.</summary>
    private static void LeaveRoadLight(Vehicle? vehicle)
    {
        if (vehicle?.vehicleModel.lmUpdater is not { } light) return;
        light.Enabled = false;
        light.SetNullLM();
    }

    /// <summary>Plays the outro for a win or a loss. The player wins a tie.</summary>
    private IEnumerator<Wait> StartPVPOutro()
    {
        roadObjectGenerator?.DeactivateAllObjects();
        bool won = ((GMPvP)gameMode!).IsWon;
        ClearScreen();
        float length = Play(won ? DuelClips.Won : DuelClips.Lost);
        if (vehicle is { } mine)
        {
            // Nobody drives into the arena in a burnt-out wreck.
            mine.vehicleModel.FixBrokenWheels();
            mine.vehicleModel.CleanOffSoot();
            mine.vehicleEffects?.carFireParent?.SetActive(false);
        }
        if (CGame.Instance?.MainCamera is { } camera) camera.FieldOfView = OutroFieldOfView;
        yield return Wait.PhysicsStep;
        yield return Wait.PhysicsStep;
        vehicle?.vehicleEffects?.softShadow?.Set(0, 0, 0, resetAll: true);
        yield return Wait.Seconds(length);

        ReleaseCamera();
        ChangeState(eState.pvpoutroended);
    }

    private static void ClearScreen()
    {
        GUI_2D.Instance?.HideBackgrounds(isForce: false);
        GUI_2D.Instance?.HideTopBar();
    }

    private static AnimationPlayer? CameraClips => CameraLogic.Instance?.Node.Get<AnimationPlayer>();
    private AnimationPlayer? MyClips => vehicle?.Node.Get<AnimationPlayer>();
    private AnimationPlayer? RivalsClips => p2vehicle?.Node.Get<AnimationPlayer>();

    /// <summary>Starts the camera's and both cars' clips, and returns the length of the camera's.</summary>
    private float Play(DuelClips clips)
    {
        if (CameraLogic.Instance is { } follower) follower.Enabled = false;
        // The camera logic, disabled above, would normally clear the speed blur when the car stops.
        VQPostEffect.instance?.SetRadialBlurIntensity(0);
        Start(CameraClips, clips.Camera);
        Start(MyClips, clips.Mine);
        Start(RivalsClips, clips.Rival);
        return CameraClips?.LengthOf(clips.Camera) ?? 0;

        static void Start(AnimationPlayer? player, string clip)
        {
            if (player == null) return;
            player.Enabled = true;
            player.Stop();
            player.Play(clip);
        }
    }

    private void StopClips()
    {
        CameraClips?.Stop();
        MyClips?.Stop();
        RivalsClips?.Stop();
    }

    /// <summary>Stops the clips from moving camera and vehicle, and enables the camera logic again.</summary>
    private void ReleaseCamera()
    {
        if (CameraClips is { } camera) camera.Enabled = false;
        if (MyClips is { } mine) mine.Enabled = false;
        if (CameraLogic.Instance is { } follower) follower.Enabled = true;
        if (vehicle?.vehicleEffects is { } effects) effects.DontClearWheelSmokes = false;
    }
}
