using Sorvik.Engine;

namespace Sorvik.Game;

/// <summary>
/// A line behind the vehicle in challenges where nobody may be left behind. Each zombie that passes costs an armor point, and the one
/// that finds only one left ends the run, in slow motion.
/// </summary>
public sealed class ClearRoadDeadline : Component, IStep, ITriggers
{
    private const string SlowMotion = "missed zombie";
    private const float Slowest = 0.05f;

    public static ClearRoadDeadline? instance { get => field.OrNone(); private set; }

    /// <summary>How far behind the vehicle it stands.</summary>
    public float leftBehind = 5;

    /// <summary>Shows the player where it is.</summary>
    public Node? visual;

    /// <summary>The run ends in its slow motion: the vehicle's wreck needs none of its own.</summary>
    public bool isSlowed { get; private set; }

    protected override void OnCreated() => instance = this;

    /// <summary>The run has begun.</summary>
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
        Run(SlowDown(run));
        MissionSystem.OnEvent(Mission.eType.MissZombie, 1);
    }

    /// <summary>
    /// Nearly stops the game and lets it come back. The road stands still meanwhile. However it ends, also when the player leaves, the
    /// next run finds everything as it was.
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
            if (road.OrNone() is { } streamer) streamer.Enabled = on;
            if (objects.OrNone() is not { } spawner) return;
            spawner.Enabled = on;
            spawner.GenerateDistance = distance;
        }
    }
}
