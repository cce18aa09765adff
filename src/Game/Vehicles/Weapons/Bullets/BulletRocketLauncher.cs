using System.Numerics;
using Sorvik.Engine;
using static Sorvik.Game.RoadObject.eRoadObjectType;

namespace Sorvik.Game;

/// <summary>
/// A rocket flies low over the road, passes through light zombies and explodes on everything else. Its blast hurts no zombie.
/// </summary>
public sealed class BulletRocketLauncher : Bullet, IStep
{
    /// <summary>The rocket bobs between these heights.</summary>
    private const float Low = 0.5f, High = 1;
    private const float SweepRadius = 1, SweepBeyond = 0.5f;

    public float flySpeed = 50, explRadius = 100;
    public int collisionLayer;

    /// <summary>Reused for each flight, because the smoke fades before a reload ends.</summary>
    public ParticleSystem? trail;
    public float damage = 100;

    /// <summary>The vertical speed in metres a second.</summary>
    public float dy;

    private Vector3 previous;
    private float life;

    private static readonly List<RoadObject> explosives = new(64);

    public void Init(Vector3 position, Quaternion rotation, string trailTemplate, WeaponRocketLauncher weapon)
    {
        Launch(position, rotation);
        trail ??= Templates.Create(trailTemplate, Node)?.Get<ParticleSystem>();
        trail?.Node.Parent = Node;
        trail?.Node.Place(position, rotation);
        trail?.Play();
        (damage, previous, life) = (weapon.Damage, position, lifeTime);
        Flight();
    }

    public void Step() => Flight();

    private void Flight()
    {
        life -= Clock.Delta;
        float height = Node.Position.Y;
        if (height < Low) dy = 2;
        else if (height > High) dy = (High - height) * 3 - 1;
        Node.Position += Vector3.Transform(new Vector3(0, dy, flySpeed) * Clock.Delta, Node.Rotation);

        bool isHit = Sweep(out var hit);
        previous = Node.Position;
        if (isHit || life <= 0) Meet(isHit ? (hit.Collider.Body?.Node ?? hit.Node).Get<RoadObject>() : null, hit.Point with { Y = -1 });
    }

    private bool Sweep(out RayHit hit)
    {
        hit = default;
        var way = Node.Position - previous;
        // While the game is paused the rocket does not move, and a cast needs a direction.
        return way with { Y = 0 } != default && PhysicsWorld.Current.SphereCast(
            previous with { Y = Low }, SweepRadius, way with { Y = 0 }, way.Length() + SweepBeyond, collisionLayer, out hit);
    }

    private void Meet(RoadObject? met, Vector3 ground)
    {
        switch (met?.type)
        {
            case zombie_normal or zombie_jumper:
                met.OnHitByBullet(damage);
                break;
            case zombie_striker or zombie_striker_idle:
                met.OnHitByBullet(damage);
                Explode(ground);
                break;
            case powerup_coin:
                break;
            default:
                Explode(met == null ? Node.Position : ground);
                // Detaches the smoke, so that it fades in place.
                trail?.Node.Parent = Node.Parent;
                trail?.Stop();
                Finish();
                break;
        }
    }

    /// <param name="position">Places only the visual effect; distances are measured from the rocket.</param>
    public void Explode(Vector3 position)
    {
        ParticleManager.Instance?.MakeParticle(eParticle.ExplosionRocketLauncher, position + V3.back, Quaternion.Identity);
        RoadObject_Barrel.Blast(Node.Position, radius: 0, force: 0);
        if (RoadObjectGenerator.Instance is not { } road) return;
        var placed = road.GetActiveRoadObjects();
        for (int i = 0; i < placed.Count; i++)
        {
            if (!IsReached(placed[i])) continue;
            if (placed[i].type is roadblock_car or roadblock_bigcar or roadblock_explodingcar) Throw(placed[i].Node);
            else if (placed[i].type == roadblock_brick) placed[i].OnHitByBullet(damage);
        }
        foreach (var explosive in road.GetActiveExplosives(explosives))
            if (IsReached(explosive)) explosive.Deactivate();
    }

    private bool IsReached(RoadObject thing) => Vector3.Distance(thing.Node.Position, Node.Position) <= explRadius;

    /// <summary>Throws a car up, ahead and away from the rocket, regardless of its mass.</summary>
    private void Throw(Node car)
    {
        if (car.Get<Body>() is not { } body) return;
        var chance = Rng.Game;
        float side = car.Position.X >= Node.Position.X ? 1 : -1;
        body.AddForce(new Vector3(side * chance.Range(500f, 1000f), chance.Range(1500f, 2000f), chance.Range(1000f, 1500f)) * body.Mass);
        float tumble = (chance.Chance(0.5f) ? 1 : -1) * chance.Range(300f, 700f);
        body.AddTorque(new Vector3(tumble, chance.Range(-500f, 500f), chance.Range(400f, 700f)) * body.Mass * 3);
    }

    protected override void OnDestroyed() => trail.OrNull()?.Node.Destroy();
}
