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

    /// <summary>The length of the rise before the card opens.</summary>
    private const float RiseTime = 0.8f;

    /// <summary>When it was shown before the change of scene.</summary>
    private static double lastLoadingStart = double.MinValue;

    /// <param name="isStartGame">True before the scene is loaded; it ends then after a short hold.</param>
    public static IEnumerator<Wait> Open(bool isStartGame) => Screens.ShowIE<GUI_Loading_PVP>(isStartGame);

    internal override bool IsForRuns => true;

    internal override bool HasStartedRun => true;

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
        if (isStartGame)
        {
            Click(SoundManager.eSoundClip2D.GUI_PopUp_Hit_01);
            yield return Wait.Seconds(hold);
            yield break;
        }
        yield return Wait.For(WaitBehindDoors(hold));
        if (!IsAlive) yield break;

        goLoading.SetActive(false);
        aniTitle.Play();
        if (GameLogic.Instance is not { } run) yield break;
        run.startPVPAnim = true;
        if (!User.IsSoundEnabled) yield break;
        StartCrowd();
        run.vehicle?.Node.Get<VehicleAnimation>()?.StartPVPEngineP1();
        run.p2vehicle?.Node.Get<VehicleAnimation>()?.StartPVPEngine2();
        yield return Wait.Seconds(UntilGo);
        if (!IsAlive) yield break;
        animVFX.SetActive(true);
        Click(SoundManager.eSoundClip2D.GUI_PopUp_Hit_02);
    }

    /// <summary>What waits behind the card is heard: the stands, an engine, and a rise that ends when the card opens.</summary>
    private static IEnumerator<Wait> WaitBehindDoors(float seconds)
    {
        float rise = Math.Min(seconds, RiseTime);
        // The run builds the arena right after it has opened this card.
        yield return Wait.Frame;
        StartCrowd();
        if (seconds > rise) Click(SoundManager.eSoundClip2D.GUI_Story_Card_Rev_01);
        yield return Wait.Seconds(seconds - rise);
        Click(SoundManager.eSoundClip2D.GUI_PopUp_Rise_01);
        yield return Wait.Seconds(rise);
    }

    private static void StartCrowd()
    {
        if (!User.IsSoundEnabled || ArenaSound.Source is not { } crowd) return;
        crowd.Volume = 1;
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
