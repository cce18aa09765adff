using Sorvik.Engine;

namespace Sorvik.Game;

// The panel of a turret ride: ammunition, kills, reloading, and the hints of a first ride.
public sealed partial class GUI_HUD
{
    private const float FirstHintAt = 0.5f, SlowArena = 1.5f;

    public void SetTurretVisible(bool visible) => go_turret.SetActive(visible);

    public void SetTurretAmmo(int numAmmo) => txt_turret_ammo.SetNumber(numAmmo);

    public void SetKillcount(int count) => lbl_killcount.SetNumber(count);

    public void SetTurretProgress(float progress) => mesh_turret.FilledShare = progress;

    public void StartReloadingAnim()
    {
        anim_turret_reload.Node.SetActive(true);
        anim_turret_reload.Play();
        pb_reload.Node.SetActive(true);
        pb_reload.FilledShare = 0;
    }

    /// <summary>Takes the remaining share of the reload, from 1 to 0.</summary>
    public void SetReloadCooldown(float coolDown) => pb_reload.FilledShare = 1 - coolDown;

    public void StopReloadingAnim()
    {
        anim_turret_reload.Node.SetActive(false);
        pb_reload.Node.SetActive(false);
    }

    private void StartTurretTutorial()
    {
        if (!needTurretTutorial || GameLogic.Instance is not { } run || run.ElapsedTime() < FirstHintAt) return;
        StartTutorial(MenuTutorial.eID.turretMode, ref needTurretTutorial);
    }

    /// <summary>
    /// Shows three hints in turn while the ride is slowed. Run it on <see cref="GameLogic"/>: a pause deactivates the HUD, which would end
    /// it early.
    /// </summary>
    public IEnumerator<Wait> TurretTutorial()
    {
        var arena = TurretArena.instance.OrNull();
        float speed = arena?.GetSpeed() ?? 0;
        arena?.SetSpeed(SlowArena);
        try
        {
            foreach (var (hint, shown, rest) in ((Node, float, float)[])[(go_tt_swipe, 6, 1), (go_tt_shoot, 3, 5), (go_tt_reload, 6, 0)])
            {
                hint.SetActive(true);
                yield return Wait.Seconds(shown);
                hint.SetActive(false);
                if (rest > 0) yield return Wait.Seconds(rest);
            }
        }
        finally
        {
            arena.OrNull()?.SetSpeed(speed);
        }
        MenuTutorial.Complete(MenuTutorial.eID.turretMode, true);
    }
}
