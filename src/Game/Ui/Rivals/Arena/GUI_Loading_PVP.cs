using Sorvik.Engine;

namespace Sorvik.Game;

/// <summary>
/// The versus card, shown twice for a duel: while the run's scene loads, and in that scene, where it opens onto the two cars and starts
/// their intro. The run closes it.
/// </summary>
public sealed partial class GUI_Loading_PVP : GUI_Base
{
    /// <summary>
    /// Seconds: the card's time before the scene loads, its total time before it opens, and from the opening until "GO!".
    /// </summary>
    private const float FirstHold = 0.5f, WholeHold = 3, UntilGo = 5;

    /// <summary>The crowd's volume while the card still hides the arena.</summary>
    private const float BehindDoors = 0.4f;

    /// <summary>When it was shown before the change of scene.</summary>
    private static double lastLoadingStart = double.MinValue;

    /// <param name="isStartGame">True before the scene is loaded; it ends then after a short hold.</param>
    public static IEnumerator<Wait> Open(bool isStartGame) => Screens.ShowIE<GUI_Loading_PVP>(isStartGame);

    internal override bool IsForRuns => true;

    public override IEnumerator<Wait> Show(object?[] values)
    {
        bool isStartGame = Value<bool>(values, 0);
        if (isStartGame) lastLoadingStart = Clock.Time;
        float hold = isStartGame ? FirstHold : (float)Math.Clamp(WholeHold - (Clock.Time - lastLoadingStart), 0, WholeHold);
        Screens.MoveTopBarToBack();
        Fill();
        yield return Wait.For(base.Show([]));
        Screens.HideBackgrounds(isForce: true);
        Screens.HideTopBar();
        if (isStartGame) Click(SoundManager.eSoundClip2D.GUI_PopUp_Hit_01);
        else StartCrowd(BehindDoors);
        yield return Wait.Seconds(hold);
        if (isStartGame || !IsAlive) yield break;

        goLoading.SetActive(false);
        aniTitle.Play();
        if (GameLogic.Instance is not { } run) yield break;
        run.startPVPAnim = true;
        if (!User.IsSoundEnabled) yield break;
        StartCrowd(1);
        run.vehicle?.Node.Get<VehicleAnimation>()?.StartPVPEngineP1();
        run.p2vehicle?.Node.Get<VehicleAnimation>()?.StartPVPEngine2();
        yield return Wait.Seconds(UntilGo);
        if (!IsAlive) yield break;
        animVFX.SetActive(true);
        Click(SoundManager.eSoundClip2D.GUI_PopUp_Hit_02);
    }

    /// <summary>The stands are heard as soon as the arena is there, and louder when the card opens onto it.</summary>
    private static void StartCrowd(float volume)
    {
        if (!User.IsSoundEnabled || ArenaSound.Source is not { } crowd) return;
        crowd.Volume = volume;
        if (!crowd.IsPlaying) crowd.Play();
    }

    private void Fill()
    {
        if (PvPManager.gameMode is not { tournamentData: var tournament } duel || PvPManager.selectedOpponent is not { } rival) return;
        lblPVPName.SetText(tournament.Name);
        lblMission.SetText(duel.mission?.GetName(isLong: true));
        player1.Show(tournament, User.ShownName, User.SelectedAvatar, tournament.Points(), User.SelectedVehicle,
            WeaponDatas.GetDatas(User.SelectedWeapon)?.Name ?? "No weapon selected");
        player2.Show(tournament, rival.Name, rival.AvatarID, rival.Score, rival.VehicleType,
            rival.WeaponType == ePartType.none ? "No weapon" : WeaponDatas.GetDatas(rival.WeaponType)?.Name ?? "Unknown weapon");
        var hour = RunHours.Of(duel);
        picture1.Still =
            Portrait(hour, User.SelectedVehicle, User.GetVehicleSaveData(User.SelectedVehicle).partList, User.SelectedWeapon);
        picture2.Still = Portrait(hour, rival.VehicleType, rival.Parts, rival.WeaponType);
    }

    /// <summary>Null for a car that the catalogue does not know.</summary>
    private static Still? Portrait(Hour hour, eVehicle car, List<ePartType> parts, ePartType weapon) =>
        VehicleDatas.GetVehicleDatas(car) == null ? null : new Still(Road.eID.desert1, StillView.Front)
        {
            InArena = true,
            Hour = hour,
            Car = car,
            Fitted = string.Join(' ', parts),
            Parts = 0,
            Weapon = WeaponDatas.GetDatas(weapon)?.partType,
        };
}
