using System.Numerics;
using Sorvik.Engine;

namespace Sorvik.Game;

// The two ways to revive: bought on the revive screen, or by a pick-up that the coasting car reaches.
public sealed partial class GameLogic
{
    private bool isReviving;

    /// <summary>
    /// Whether the run can still be revived. The revive screen checks this before it charges, so that a double tap or a tap after the end
    /// costs nothing.
    /// </summary>
    public bool CanRevive => State is eState.endedFuel or eState.endedArmor && !isReviving && !HasEnded;

    /// <summary>The revive that the player has bought with gold or a video. Runs on the screen manager.</summary>
    public IEnumerator<Wait> Revive(eState state, int fuel, int armor)
    {
        if (!CanRevive) yield break;
        isReviving = true;
        ending++;
        try
        {
            Count(Mission.eType.Revive, 1);
            if (GUI_2D.Instance is { } screens) yield return Wait.For(screens.CloseIE<GUI_Revive>());
            if (!IsAlive) yield break;
            PlayReviveEffect();
            reviveCount++;
            ShowHudAgain();
            roadObjectGenerator?.OnRevive();
            vehicle?.Revive(state, fuel, armor);
            lastZombieKilledTime = Now;
            ChangeState(eState.inprogress);
        }
        finally
        {
            isReviving = false;
        }
    }

    private void PlayReviveEffect()
    {
        if (vehicle is not { } revived || Templates.Create("VFX_Revive", revived.Node) is not { } effect) return;
        effect.LocalPosition = Vector3.Zero;
        if (effect.Get<ParticleSystem>() is not { } particles) return;
        particles.Play();
        Util.CallWithDelay(particles.Duration, effect.Destroy);
    }

    /// <summary>Revives for free when the coasting car has picked up fuel or a nitro. Called after every change of fuel.</summary>
    public void ReviveAfterDie()
    {
        if (!CanRevive || vehicle is not { _actualFuel: > 0, _actualArmor: > 0 } rolling) return;
        ending++;
        ChangeState(eState.inprogress);
        ShowHudAgain();
        rolling.Revive(eState.inprogress, 0, 0);
        lastZombieKilledTime = Now;
        // Without this, the offer's countdown would end the revived run.
        if (GUI_2D.Instance is { } screens && screens.Get<GUI_Revive>() != null) screens.Run(screens.CloseIE<GUI_Revive>());
    }

    private void ShowHudAgain()
    {
        hud?.Node.SetActive(true);
        hud?.HideEndOfGameComponents(false, (int)Banner.None);
        RefreshWeaponAndBeastMode();
    }
}
