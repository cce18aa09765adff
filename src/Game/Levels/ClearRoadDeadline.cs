using Sorvik.Engine;

namespace Sorvik.Game;

/// <summary>
/// A trigger behind the vehicle in challenges where no zombie may be left behind. Each live zombie that passes costs an armor point; with
/// only one point left it ends the run, in slow motion and with the camera on that zombie.
/// </summary>
public sealed class ClearRoadDeadline : Component, IStep, ITriggers
{
    private const string SlowMotion = "missed zombie";
    private const float Slowest = 0.05f;

    public static ClearRoadDeadline? instance { get => field.OrNull(); private set; }

    /// <summary>Metres behind the vehicle.</summary>
    public float leftBehind = 5;

    /// <summary>The line drawn on the road.</summary>
    public Node? visual;

    /// <summary>True once this deadline has started its slow motion; the wreck then starts none of its own.</summary>
    public bool isSlowed { get; private set; }

    protected override void OnCreated() => instance = this;

    /// <summary>Called when the run starts.</summary>
    public void EnableVisual()
    {
        isSlowed = false;
        After(2, () => visual?.SetActive(true));
    }

    public void Step() => MissionDeadline.Follow(Node, leftBehind);

    public void OnTriggerEnter(Collider own, Collider other)
    {
        if (isSlowed || DEBUG_Game.InfiniteFuel || DEBUG_Game.InfiniteArmor) return;
        if (GameLogic.Instance is not { State: GameLogic.eState.inprogress } run) return;
        if (other.Node.Get<RoadObject>() is not { health: > 0, IsHit: false } left) return;
        if (left.type is <= RoadObject.eRoadObjectType.MIN_ZOMBIE or >= RoadObject.eRoadObjectType.MAX_ZOMBIE) return;

        if (run.vehicle is { _actualArmor: > 1 } vehicle && run.gameMode?.GetMission(Mission.eType.KillAllZombies) != null)
        {
            vehicle._actualArmor--;
            return;
        }
        isSlowed = true;
        Enabled = false;
        own.Enabled = false;
        CameraLogic.Instance?.SetTarget(left.Node);
        SoundManager.Instance?.Play2D(SoundManager.eSoundClip2D.GUI_Hud_Mission_Failed_01);
        Run(SlowDown(run));
        MissionSystem.OnEvent(Mission.eType.MissZombie, 1);
    }

    /// <summary>
    /// Slows the game almost to a stop and eases it back, with road and spawner disabled meanwhile. Everything is restored even if the
    /// player leaves halfway.
    /// </summary>
    private static IEnumerator<Wait> SlowDown(GameLogic run)
    {
        var (road, objects) = (run.roadGenerator, run.roadObjectGenerator);
        float ahead = objects?.GenerateDistance ?? 0;
        Set(false, 0);
        try
        {
            float factor = Slowest;
            // Paced by the game's own speed, so that it waits while the game is paused.
            for (float t = 0; t <= 1; t += Clock.RealDelta * 0.8f * Clock.Scale)
            {
                factor += (1 - factor) * t;
                Clock.Slow(SlowMotion, factor, withPhysics: true);
                yield return Wait.Frame;
            }
        }
        finally
        {
            Clock.Release(SlowMotion);
            Set(true, ahead);
        }

        void Set(bool on, float distance)
        {
            if (road.OrNull() is { } streamer) streamer.Enabled = on;
            if (objects.OrNull() is not { } spawner) return;
            spawner.Enabled = on;
            spawner.GenerateDistance = distance;
        }
    }
}
