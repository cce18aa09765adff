/*
 * Checks what sets off barrels, landmines and exploding cars, how far their blasts reach, and what
 * state they are in when they come back from a pool. The constructor parks the car; a test then
 * places its objects at a sideways and a forward distance and either calls a hit handler directly
 * or lets the simulation run with Seconds. Handlers called directly are checked in the same
 * instant, while fuses, wrecks and thrown cars need simulated time before the assertion. The
 * results are read from the shared Car, Run and Road, so the armor is noted before the blow and
 * compared afterwards.
 */
using System.Numerics;
using Sorvik.Engine;
using static Sorvik.Game.Mission.eType;
using static Sorvik.Game.RoadObject;
using static Sorvik.Game.RoadObject.eRoadObjectType;

namespace Sorvik.Game.Tests;

/// <summary>Barrels, mines, and cars that blow up.</summary>
public sealed class ExplosiveTests : ZombieFixture
{
    public ExplosiveTests() => Park();

    [Theory]
    [InlineData(barrel, eCollisionObject.zombieNormal, false, false)]
    [InlineData(barrel, eCollisionObject.standingObject, false, false)]
    [InlineData(barrel, eCollisionObject.fatzombie, true, false)]
    [InlineData(barrel, eCollisionObject.moving_car, true, false)]
    [InlineData(barrel, eCollisionObject.vehicle, true, true)]
    [InlineData(landmine, eCollisionObject.striker, false, false)]
    [InlineData(landmine, eCollisionObject.zombieNormal, true, false)]
    [InlineData(landmine, eCollisionObject.vehicle, true, true)]
    public void Not_every_touch_sets_it_off(eRoadObjectType type, eCollisionObject touch, bool explodes, bool hurts)
    {
        var explosive = Place<RoadObject>(0, 60, type);
        float armor = Car._actualArmor;
        explosive.OnHit(touch, default);
        // Being inactive right after OnHit stands for the explosion, and a drop in armor for the
        // damage. A barrel touched by a fatzombie must give (true, false): it is gone, but the car
        // 60 m away keeps its armor.
        Assert.Equal((explodes, hurts), (!explosive.isActive, Car._actualArmor < armor));
        // An explosive that is back in its pool does no damage.
        armor = Car._actualArmor;
        // Skipped for the rows that did not explode, because a live explosive would go off at this
        // touch and cost armor.
        if (explodes) explosive.OnHit(eCollisionObject.vehicle, default);
        Assert.Equal(armor, Car._actualArmor);
    }

    /// <summary>At 112.5 m, the barrel's force of 80 has fallen to 35, the least that kills a zombie.</summary>
    [Fact]
    public void A_shot_barrel_kills_far_around_but_sets_off_no_other()
    {
        Count(ShootXExplosives, DestroySomeMarkedBarrels, KillZombiesWithExplosives);
        var (shot, next, mine) = (Place<RoadObject>(0, 110, barrel), Place<RoadObject>(3, 110, barrel),
            Place<RoadObject>(-3, 110, landmine));
        // The two zombies stand on either side of the 112.5 m limit: 221 - 110 = 111 m from the
        // barrel for the near one, about 114 m for the far one.
        var (near, far) = (PlaceZombie(0, 221), PlaceZombie(2, 224));
        shot.useZombieMarker = 2;
        shot.OnHitByBullet(1000);
        // The second shot strikes a barrel that has already gone off. The counts of 1 below prove
        // that it is not counted again.
        shot.OnHitByBullet(1000);
        Assert.Equal((false, true, true, true, false), (shot.isActive, next.isActive, mine.isActive, near.ragdollMode, far.ragdollMode));
        Assert.Equal((1, 1, 1), (Counted(ShootXExplosives), Counted(DestroySomeMarkedBarrels), Counted(KillZombiesWithExplosives)));
    }

    [Theory]
    [InlineData(6.9f, 10, true)]
    [InlineData(7.1f, 10, false)]
    [InlineData(3, 15, false)]
    public void A_mine_goes_off_by_itself_even_when_it_was_shot(float x, float ahead, bool hurts)
    {
        var mine = Place<RoadObject>(x, ahead, landmine);
        float armor = Car._actualArmor;
        mine.OnHitByBullet(1000);
        Seconds(1.5f);
        // The shot marks the mine as hit without setting it off. It is still there after 1.5 s and
        // gone after 1.8 s, so the fuse must end between the two.
        Assert.True(mine.isActive && mine.IsHit);
        Seconds(0.3f);
        Assert.Equal((false, hurts), (mine.isActive, Car._actualArmor < armor));
        // The same mine is taken from its pool again, and its Thing must be back at the origin, or
        // the next use would start with a shifted model.
        Assert.Equal(Vector3.Zero, PlaceAgain(mine, 150).Node.Child("Thing")!.LocalPosition);
    }

    [Fact]
    public void Who_drives_over_a_mine_pays_for_the_touch_and_for_the_blast()
    {
        // The armor must be large enough to absorb two losses, and maxArmor is raised with it so
        // that the armor does not exceed its limit.
        float armor = Car._actualArmor = 1000;
        Car.maxArmor = armor;
        Place<RoadObject>(0, 8, landmine).OnHit(eCollisionObject.vehicle, default);
        // The constant is added, not subtracted, so it is negative. It counts twice within a
        // single OnHit call, as no time passes before the check.
        Assert.Equal(armor + 2 * GameDatas.GL_ADDARMOR_HIT_LANDMINE, Car._actualArmor, 2);
    }

    /// <summary>Two touches in one physics step cause one explosion, whether the wreck sinks completely or is removed earlier.</summary>
    [Theory]
    [InlineData(7)]
    [InlineData(1)]
    public void The_wreck_of_a_car_goes_back_where_it_was(float seconds)
    {
        var car = Place<RoadObject_ExplodableCar>(0, 60, explodable_car);
        var place = car.wreck.LocalPosition;
        car.OnHitByBullet(1000);
        // Even a bullet of 1000 takes no health from this car, so the explosion below comes from
        // the touches.
        Assert.Equal(car.startHealth, car.health);
        car.OnHit(eCollisionObject.vehicle, default);
        car.OnHit(eCollisionObject.vehicle, default);
        Assert.Single(ParticleManager.Instance!.pools[(int)eParticle.Explosion]!.actived_objects);
        Seconds(seconds);
        Assert.Equal(seconds < 6.7f, car.isActive);
        // After 7 s the car has already left by itself, and this second removal must do no harm.
        // After 1 s it interrupts the sinking, and the wreck must still return to its parent and
        // its place.
        car.Deactivate();
        Assert.Equal((car.Node, place), (car.wreck.Parent, car.wreck.LocalPosition));
    }

    [Fact]
    public void Most_burning_cars_leap_at_the_player()
    {
        int leapt = 0;
        for (int i = 0; i < 40; i++)
        {
            var car = Place<RoadObject_CarExplosive>(4, 120, roadblock_explodingcar);
            Assert.NotNull(car.audio);
            Seconds(0.7f);
            // A leap is a car higher than 2 m that has also come more than 2 m closer than the 120
            // m at which it was placed.
            if (car.Node.Position.Y > 2 && car.Node.Position.Z < Car.Node.Position.Z + 118) leapt++;
            Road.DeactivateAllObjects();
        }
        // Chance decides who leaps, so the test accepts a band: 22 to 37 of 40 cars, or 55 to 92.5
        // percent.
        Assert.InRange(leapt, 22, 37);
    }

    [Fact]
    public void A_barrel_glows_at_night_only()
    {
        Weather.Instance!.Begin(Hour.Noon);
        Assert.Null(Place<RoadObject>(0, 60, barrel).Node.GetBelow<ParticleSystem>());
        Weather.Instance.Begin(Hour.Moon);
        Assert.True(Place<RoadObject>(-3, 60, barrel).Node.GetBelow<ParticleSystem>()!.Node.ActiveInTree);
        Weather.Instance.Begin(Hour.Noon);
        // The weather is back at noon here, so the glow can come from the game mode's flag alone.
        // Either kind of night is enough.
        Run.gameMode!.IsNight = true;
        Assert.True(Place<RoadObject>(3, 60, barrel).Node.GetBelow<ParticleSystem>()!.Node.ActiveInTree);
    }

    /// <summary>Blasts spin a car as well as throw it, and a car that spins too fast is kicked away by the road.</summary>
    [Theory]
    [InlineData(1)]
    [InlineData(5)]
    public void Cars_fly_as_far_from_many_barrels_as_from_one(int barrels)
    {
        // ToList is needed: the query is read again in each frame below, and without a list it
        // would place ten new cars each time.
        var cars = Enumerable.Range(0, 10).Select(static i =>
            Place<RoadObject>(i % 2 == 0 ? -4 : 4, 40 + 12 * i, i % 3 == 0 ? roadblock_bigcar : roadblock_car).Node.Get<Body>()!).ToList();
        var charges = Enumerable.Range(0, barrels).Select(static i => Place<RoadObject_Barrel>(0, 50 + 10 * i, barrel)).ToList();
        Seconds(1);
        // The barrels go off with no frame in between, so the cars feel the five blasts together.
        foreach (var charge in charges) charge.Explode(byBullet: true);
        float fastest = 0;
        for (int frame = 0; frame < 90; frame++)
        {
            Seconds(FrameTime);
            fastest = MathF.Max(fastest, cars.Max(static car => car.Velocity.Length()));
        }
        Assert.InRange(fastest, 20, 120);
    }
}
