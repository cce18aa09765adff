/*
 * Starts the game, then directs it through a duel by a routine that yields once per frame while it
 * waits. The node that carries the routine is kept across scenes, since the routine goes on after
 * the mission level is requested.
 */
using Sorvik.Engine;
using Sorvik.Game;

namespace Sorvik.Workshop;

/// <summary>The game itself in a duel that ends soon after it has begun: what is shown before and after it.</summary>
internal sealed class DuelScene : Component
{
    public static void Build(bool isWon)
    {
        QuickStart.StartGameInRun();
        var director = new Node("Director");
        World.Current.KeepAcrossScenes(director);
        director.Add<DuelScene>().Run(Direct(isWon));
    }

    private static IEnumerator<Wait> Direct(bool isWon)
    {
        while (GameLogic.Instance == null) yield return Wait.Frame;
        var duel = PvPManager.gameMode = new GMPvP(PvPManager.tournaments![4], 0);
        duel.SetPattern(eTier.tier1, 3);
        // Only the score depends on isWon: 0 or 99999 for the opponent.
        PvPManager.selectedOpponent = new PvPPlayer("Rook", 1, 0, 0)
        {
            VehicleType = eVehicle.hotrod,
            WeaponType = ePartType.weapon_minigun,
            MissionScore = isWon ? 0 : 99999,
        };
        (CGame.ActualTier, CGame.ActualLevelId) = (eTier.gm_pvp, duel.levelID);
        CGame.SetLevel(CGame.eLevel.Mission);
        // The pattern also fails while there is no GameLogic, so the wait covers loading, the
        // intro and the first 400 m.
        while (GameLogic.Instance is not { State: GameLogic.eState.inprogress, IsPlayingIntro: false, DistanceReal: > 400 })
            yield return Wait.Frame;
        GameLogic.Instance.ChangeState(GameLogic.eState.pvpended);
    }
}
