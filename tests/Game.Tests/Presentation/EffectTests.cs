/*
 * Checks the particle effects that a ParticleManager hands out from pools, and those that
 * VehicleEffects switches on a car. The pool tests register small templates with AddEffect, build
 * a manager over them with Manager, and then play effects and let simulated time pass. As a pooled
 * effect is used again, several tests deactivate one and play it anew to see that nothing of its
 * earlier use remains. The vehicle tests work on a parked car from the run, or on a bare node with
 * VehicleEffects where no car is needed.
 */
using System.Numerics;
using Sorvik.Engine;

namespace Sorvik.Game.Tests.Presentation;

/// <summary>Pooled particle effects, and the effects attached to a vehicle.</summary>
public sealed class EffectTests : RunFixture
{
    private static readonly Material dots = new("Sprite");

    /// <summary>
    /// Each template gives off one burst of three particles at time 0. With needDestroy the effect
    /// ends by its emission time, and without it, once its particles are gone as well.
    /// </summary>
    private static void AddEffect(string name, float emits, float life, bool needDestroy) =>
        Templates.Register(name, node => node.Add(new ZParticle
        {
            pSystem = node.Add(new ParticleSystem(new ParticleStyle { Duration = emits, Bursts = [(0, 3)], Life = life }, dots)),
            needDestroy = needDestroy,
        }));

    /// <summary>
    /// The array has a slot for every kind, indexed by the enum value, and kinds that are not
    /// listed stay null. With max = 1 a pool holds a single effect, so a second request while it is
    /// in use gets null, and a request after its release gets the same object.
    /// </summary>
    private static ParticleManager Manager(params (eParticle Kind, string Template)[] kinds)
    {
        var pools = new Pool?[Enum.GetValues<eParticle>().Length];
        foreach (var (kind, template) in kinds) pools[(int)kind] = new Pool { templates = [template], max = 1, prewarm = true };
        return new Node("Effects").Add(new ParticleManager { pools = pools });
    }

    private static ZParticle? Play(ParticleManager manager, eParticle kind) =>
        manager.CreateParticle(kind, Vector3.UnitX, Quaternion.Identity);

    [Theory]
    [InlineData(true, "red")]
    [InlineData(false, "green")]
    public void Without_gore_green_blood_takes_the_place_of_red(bool gore, string expected)
    {
        User.IsGoreModeEnabled = gore;
        AddEffect("red", 1, 1, false);
        AddEffect("green", 1, 1, false);
        var manager = Manager((eParticle.ZombieHit, "red"), (eParticle.ZombieHit_Green, "green"));
        Assert.Equal(expected, Play(manager, eParticle.ZombieHit)!.Node.Name);
        // The green kind is only a substitute: asked for by its own name it gives nothing, whether
        // gore is on or off, although its pool is filled.
        Assert.Null(Play(manager, eParticle.ZombieHit_Green));
        // A kind whose pool is null gives no effect rather than an exception.
        Assert.Null(Play(manager, eParticle.CarHit));
    }

    [Theory]
    [InlineData(eQuality.max, true, "lean")]
    [InlineData(eQuality.low, false, "full")]
    public void Lean_effects_can_be_forced_or_dropped_whatever_the_quality(eQuality quality, bool isForced, string expected)
    {
        User.Quality = quality;
        AddEffect("full", 1, 1, false);
        AddEffect("lean", 1, 1, false);
        // The manager is built by hand and joins a node only after the choice of lean or full
        // effects, because the pools are prewarmed from their templates and a later choice would
        // come too late.
        var manager = new ParticleManager { pools = new Pool?[Enum.GetValues<eParticle>().Length] };
        manager.pools[(int)eParticle.CarHit] = new Pool { templates = ["full"], templates_lod = ["lean"], prewarm = true };
        if (isForced) manager.CopyLOD();
        else manager.DeleteLOD();
        Assert.Equal(expected, Play(new Node("Effects").Add(manager), eParticle.CarHit)!.Node.Name);
    }

    /// <summary>
    /// The timed effect emits for 1 second and the free one for 0.1 with particles that live 1
    /// second. Timed is released at 0.6 and played again. At 1.2 free has passed its 1.1 seconds
    /// and is over, but timed is only 0.6 into its second use; a clock carried over would have
    /// ended it. At 1.8 it has passed its own second and ends, although its particles could live
    /// for 5.
    /// </summary>
    [Fact]
    public void An_effect_used_again_lasts_as_long_as_the_first_time()
    {
        AddEffect("timed", 1, 5, needDestroy: true);
        AddEffect("free", 0.1f, 1, needDestroy: false);
        var manager = Manager((eParticle.CarHit, "timed"), (eParticle.CarLanding, "free"));
        var timed = Play(manager, eParticle.CarHit)!;
        var free = Play(manager, eParticle.CarLanding)!;
        Assert.Null(Play(manager, eParticle.CarHit));
        Seconds(0.6f);
        timed.Deactivate();
        Assert.Same(timed, Play(manager, eParticle.CarHit));
        Seconds(0.2f);
        Assert.True(free.isActive);
        Seconds(0.4f);
        Assert.Equal((true, false), (timed.isActive, free.isActive));
        Seconds(0.6f);
        Assert.False(timed.isActive);
    }

    [Theory]
    [InlineData(eQuality.medium, true, "ParticleManager_LOD1")]
    [InlineData(eQuality.high, false, "ParticleManager_LOD0")]
    public void Both_sets_have_every_kind_and_each_shows_something_and_goes_back(eQuality quality, bool gore, string set)
    {
        (User.Quality, User.IsGoreModeEnabled) = (quality, gore);
        new Node("Loader").Add<ParticleManagerLoader>();
        var manager = ParticleManager.Instance!;
        Assert.Equal(set, manager.Node.Name);
        // The green kinds are left out because asking for them directly gives null, which the
        // checks below could not take.
        ZParticle[] played =
            [.. Enum.GetValues<eParticle>().Where(kind => !$"{kind}".EndsWith("Green")).Select(kind => Play(manager, kind)!)];
        Seconds(0.15f);
        Assert.Equal(28, played.Count(effect => effect.Node.AllBelow<ParticleSystem>().Any(system => system.Count > 0)));
        // On medium each effect must come from a template whose name ends in "_Low", and on high
        // none may.
        Assert.All(played, effect => Assert.Equal(quality == eQuality.medium, effect.Node.Name.EndsWith("_Low")));
        // Long enough for the slowest effect of either set to end and return to its pool.
        Seconds(11);
        Assert.DoesNotContain(played, effect => effect.isActive);
        Assert.Empty(Errors);
    }

    [Fact]
    public void What_one_use_asked_for_does_not_reach_into_the_next()
    {
        AddEffect("long", 5, 5, needDestroy: true);
        var manager = Manager((eParticle.CarHit, "long"));
        var (effect, car) = (manager.Node.GetBelow<ZParticle>()!, new Node("Car") { Position = Vector3.UnitZ });
        // Only this use asks for a speed. The next one passes none, so StartSpeed must be null
        // again rather than 9.
        manager.MakeParticle(eParticle.CarHit, default, Quaternion.Identity, speed: 9);
        Assert.Equal(9, effect.pSystem.StartSpeed);
        effect.Deactivate();
        manager.MakeParticle(eParticle.CarHit, Vector3.UnitX, Quaternion.Identity, car, 0.5f);
        // With a parent, the position is given relative to it: (1, 0, 0) on a car at (0, 0, 1)
        // comes out at (1, 0, 1).
        Assert.Equal((new Vector3(1, 0, 1), null), (effect.Node.Position, effect.pSystem.StartSpeed));
        effect.Deactivate();
        // The last argument is how many seconds the effect stays on the car. With 1, it still
        // hangs there at 0.8 and is back under the manager at 1.2, keeping its place in the world.
        // The effect itself runs for 5 seconds, so its end cannot be what moved it.
        manager.MakeParticle(eParticle.CarHit, Vector3.UnitX, Quaternion.Identity, car, 1);
        Seconds(0.8f);
        Assert.Same(car, effect.Node.Parent);
        Seconds(0.4f);
        Assert.Equal((manager.Node, new Vector3(1, 0, 1)), (effect.Node.Parent, effect.Node.Position));
    }

    [Fact]
    public void An_effect_moved_by_physics_lasts_until_it_is_ended()
    {
        Templates.Register("stepped", static node => node.Add(new ZParticle
        {
            pSystem = node.Add(new ParticleSystem(new ParticleStyle { Duration = 0.2f, Bursts = [(0, 3)], Life = 0.3f }, dots)),
            px = node.Add<ParticleFix>(),
            needDestroy = false,
        }));
        var effect = Play(Manager((eParticle.CarHit, "stepped")), eParticle.CarHit)!;
        Seconds(0.11f);
        // After 0.11 seconds of frames the system stands at 0.1, because ParticleFix advances it
        // in physics steps and not by the frame.
        Assert.Equal((3, 0.1f), (effect.pSystem.Count, MathF.Round(effect.pSystem.Time, 3)));
        Seconds(1);
        // The particles live 0.3 seconds and are long gone, yet the effect stays active until
        // Deactivate is called, which must also stop the stepping.
        Assert.Equal((true, 0), (effect.isActive, effect.pSystem.Count));
        effect.Deactivate();
        Assert.False(effect.px!.playing);
    }

    [Fact]
    public void An_effect_that_stays_with_the_camera_is_put_ten_metres_before_it()
    {
        AddEffect("cloud", 1, 1, needDestroy: true);
        new Node("Camera") { Tag = "MainCamera", Position = new Vector3(0, 0, -5) }.Add(new Camera());
        var cloud = Play(Manager((eParticle.CarHit, "cloud")), eParticle.CarHit)!;
        cloud.stayWithCamera = true;
        Seconds(FrameTime);
        // The camera stands at z = -5, so ten metres before it is z = 5. The effect was created at
        // z = 0 and must have been moved there within one frame.
        Assert.Equal(5, cloud.Node.Position.Z, 0.01f);
    }

    [Fact]
    public void A_vehicle_burns_until_it_is_revived_and_flashes_only_for_what_has_a_colour()
    {
        StartParked();
        var effects = Car.vehicleEffects!;
        effects.SetOnFire(true);
        // A repeated call must not light a second fire; Single below fails if there are two.
        effects.SetOnFire(true);
        effects.PlayPowerupEffect(RoadObject.eRoadObjectType.powerup_coin);
        Seconds(0.2f);
        Assert.True(effects.carFireParent!.Children.Single().GetBelow<ParticleSystem>()!.Count > 0);
        // No flash runs for the coin, whereas the fuel further down has a material of its own and
        // does flash.
        Assert.False(effects.powerupEffects!.renderer.IsRunning);
        effects.SetOnFire(false);
        effects.PlayPowerupEffect(RoadObject.eRoadObjectType.powerup_fuel);
        Seconds(0.2f);
        Assert.Empty(effects.carFireParent.Children);
        Assert.Equal((true, effects.fuelEffectMaterial),
            (effects.powerupEffects.renderer.IsRunning, effects.powerupEffects.renderer.Material));
        // The flash is now 0.8 seconds old and must have ended by itself.
        Seconds(0.6f);
        Assert.False(effects.powerupEffects.renderer.IsRunning);
    }

    [Fact]
    public void A_pipe_that_a_part_covers_stays_dark()
    {
        StartParked();
        var pipes = Car.Node.AllBelow<ParticleDummy>().FindAll(dummy => dummy.type == ParticleDummy.eParticleType.NitroFX);
        // The pipe is denied by the type of a part that the car already carries, which is what
        // makes it covered.
        var covered = new Node("Pipe", Car.Node)
            .Add(new ParticleDummy { type = ParticleDummy.eParticleType.ShiftFX, denyingParts = [Car.addedParts[0].partType] });
        var flame = covered.Node.Add(new ParticleSystem(new ParticleStyle { Rate = 50 }, dots));
        // Init is run once the new pipe and its flame are in place, so that it takes them into
        // account.
        Car.vehicleEffects!.Init(Car, false);
        Car.vehicleEffects.Play(eVehicleEffect.Shift);
        Car.vehicleEffects.Play(eVehicleEffect.Nitro);
        Seconds(0.6f);
        Assert.Equal((false, true), (flame.IsPlaying, pipes[0].Node.GetBelow<ParticleSystem>()!.IsPlaying));
        Car.vehicleEffects.Stop(eVehicleEffect.Nitro);
        Seconds(0.6f);
        Assert.False(pipes[0].Node.GetBelow<ParticleSystem>()!.IsPlaying);
    }

    [Fact]
    public void The_vehicle_and_all_that_stands_on_the_road_take_its_light()
    {
        StartParked();
        // Red lamps and no sun, everywhere.
        byte[] night = [.. Enumerable.Repeat<byte[]>([255, 0, 0, 0], 16 * 75).SelectMany(pixel => pixel)];
        // The light belongs to the scenery of each road, so all active roads get the same one and
        // the result does not depend on which road a thing stands on.
        foreach (var road in Run.roadGenerator!.pool.GetActiveRoads())
            road.scenery = new RoadScenery
            {
                Model = new RoadModel { Scenery = Meshes.Flat, Ground = Meshes.Flat, Marks = Meshes.Flat, Light = night }
            };
        Car.Node.Position += Vector3.UnitX;
        RoadObject.eRoadObjectType[] kinds =
        [
            RoadObject.eRoadObjectType.barrel, RoadObject.eRoadObjectType.roadblock_brick, RoadObject.eRoadObjectType.roadblock_car,
            RoadObject.eRoadObjectType.ramp,
            RoadObject.eRoadObjectType.landmine, RoadObject.eRoadObjectType.zombie_normal, RoadObject.eRoadObjectType.zombie_jumper,
            RoadObject.eRoadObjectType.zombie_fat, RoadObject.eRoadObjectType.zombie_striker,
        ];
        // The things stand ten metres apart, from 60 to 140 metres ahead of the car, so that they
        // do not overlap.
        var things = kinds.Select((kind, i) =>
            Run.roadObjectGenerator!.SpawnRoadObject(kind, Car.Node.Position + new Vector3(0, 0, 60 + 10 * i),
                Quaternion.Identity, false, false)!).ToList();
        Seconds(0.1f);
        Assert.All(Car.Node.AllBelow<CarMesh>(), mesh => Assert.Equal((2, 0), (mesh.Light.Lamps.X, mesh.Light.Sun)));
        // Zombies are drawn by a Figure and the other things by a PropMesh, so the lamp light is
        // read from whichever the object has. Full red has to arrive as 2 in both.
        Assert.All(things, thing =>
            Assert.Equal(2, thing.Node.GetBelow<Figure>()?.Lamps.X ?? thing.Node.GetBelow<PropMesh>()!.Look.Lamps.X));
    }

    [Fact]
    public void A_hit_engine_smokes_after_a_moment_unless_it_is_mended()
    {
        var effects = new Node("Vehicle").Add<VehicleEffects>();
        var smoke = effects.engineSmoke = new Node("Smoke").Add(new ParticleSystem(new ParticleStyle { Loops = true, Rate = 10 }, dots));
        effects.SetEngineSmoke(true);
        Seconds(0.3f);
        // Switching off within the delay must also cancel the pending start, or the smoke would
        // appear during the next 0.6 seconds.
        effects.SetEngineSmoke(false);
        Seconds(0.6f);
        Assert.False(smoke.IsPlaying);
        effects.SetEngineSmoke(true);
        Seconds(0.3f);
        // Every further hit switches the smoke on again.
        effects.SetEngineSmoke(true);
        Seconds(0.3f);
        // This is 0.6 seconds after the first hit but only 0.3 after the second. A hit that began
        // the delay anew could keep the smoke of a battered engine from ever showing.
        Assert.True(smoke.IsPlaying);
    }

    [Fact]
    public void Wheels_throw_up_the_dust_of_the_country_and_none_in_a_tunnel()
    {
        var node = new Node("Vehicle");
        var (effects, wheel) = (node.Add<VehicleEffects>(), new Node("Wheel", node));
        // Clears the old dust, adds that of the given country and returns the systems still active
        // after a moment, so dust left from an earlier call would be counted too.
        ParticleSystem[] Smokes(Road.eType country)
        {
            effects.ClearWheelSmokes();
            effects.AddWheelSmoke(wheel, -1, country);
            Seconds(0.1f);
            return [.. node.AllBelow<ParticleSystem>(inactiveToo: false)];
        }

        Assert.False(Smokes(Road.eType.desert).Single().IsPlaying);
        effects.EnableWheelSmokes(true);
        // The new dust plays although no code has switched it on.
        Assert.True(Smokes(Road.eType.forest).Single().IsPlaying);
        // The smokes are still enabled here, so the empty result comes from the tunnel alone.
        Assert.Empty(Smokes(Road.eType.tunnel));
    }
}
