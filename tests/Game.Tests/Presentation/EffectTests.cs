using System.Numerics;
using Sorvik.Engine;

namespace Sorvik.Game.Tests.Presentation;

/// <summary>Effects out of pools, and those that a vehicle carries.</summary>
public sealed class EffectTests : RunFixture
{
    private static readonly Material dots = new("Sprite");

    private static void AddEffect(string name, float emits, float life, bool needDestroy) => Templates.Register(name, node => node.Add(new ZParticle
    {
        pSystem = node.Add(new ParticleSystem(new ParticleStyle { Duration = emits, Bursts = [(0, 3)], Life = life }, dots)),
        needDestroy = needDestroy,
    }));

    private static ParticleManager Manager(params (eParticle Kind, string Template)[] kinds)
    {
        var pools = new Pool?[Enum.GetValues<eParticle>().Length];
        foreach (var (kind, template) in kinds) pools[(int)kind] = new Pool { templates = [template], max = 1, prewarm = true };
        return new Node("Effects").Add(new ParticleManager { pools = pools });
    }

    private static ZParticle? Play(ParticleManager manager, eParticle kind) => manager.CreateParticle(kind, Vector3.UnitX, Quaternion.Identity);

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
        Assert.Null(Play(manager, eParticle.ZombieHit_Green));
        Assert.Null(Play(manager, eParticle.CarHit));
    }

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

    [Fact]
    public void A_hit_engine_smokes_after_a_moment_unless_it_is_mended()
    {
        var effects = new Node("Vehicle").Add<VehicleEffects>();
        var smoke = effects.engineSmoke = new Node("Smoke").Add(new ParticleSystem(new ParticleStyle { Loops = true, Rate = 10 }, dots));
        effects.SetEngineSmoke(true);
        Seconds(0.3f);
        effects.SetEngineSmoke(false);
        Seconds(0.6f);
        Assert.False(smoke.IsPlaying);
        effects.SetEngineSmoke(true);
        Seconds(0.3f);
        // Every further hit asks again.
        effects.SetEngineSmoke(true);
        Seconds(0.3f);
        Assert.True(smoke.IsPlaying);
    }

    [Fact]
    public void Wheels_throw_up_the_dust_of_the_country_and_none_in_a_tunnel()
    {
        var node = new Node("Vehicle");
        var (effects, wheel) = (node.Add<VehicleEffects>(), new Node("Wheel", node));
        ParticleSystem[] Smokes(Road.eType country)
        {
            effects.ClearWheelSmokes();
            effects.AddWheelSmoke(wheel, -1, country);
            Seconds(0.1f);
            return [.. node.AllBelow<ParticleSystem>()];
        }

        Assert.False(Smokes(Road.eType.desert).Single().IsPlaying);
        effects.EnableWheelSmokes(true);
        // The new dust comes although nobody has switched it on.
        Assert.True(Smokes(Road.eType.forest).Single().IsPlaying);
        Assert.Empty(Smokes(Road.eType.tunnel));
    }
}
