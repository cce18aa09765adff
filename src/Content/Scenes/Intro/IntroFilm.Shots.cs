using System.Numerics;
using Sorvik.Engine;
using Sorvik.Game;
using static Sorvik.Content.PathClip;

namespace Sorvik.Content;

// The storyboard. Each shot is cut to the subtitle named above it; IntroSound follows the same times.
internal sealed partial class IntroFilm
{
    private static readonly (float, float) lowSun = (-9, 8);

    private Shot[] Storyboard()
    {
        RoadSet street = Street(), ruins = Ruins(), blackout = Blackout(), woods = Woods(), desert = Desert(), town = Town(), jam = Jam();
        horde = Horde();
        var (day, night) = (RoadSet.LookOf(Road.eID.urban1), SetLooks.Moon);
        var (mist, noon) = (RoadSet.LookOf(Road.eID.forest1_Fog), RoadSet.LookOf(Road.eID.desert1));
        return
        [
            // "It began on a Tuesday." Down from the roofs to one man in an empty street.
            new(0, street, day, static (t, _) => new(Move(t, 4.5f, new(-2, 13, 18), new(0.6f, 1.5f, 38.5f)),
                Move(t, 4.5f, new(0, 9, 80), new(-0.2f, 1.45f, 44)))),

            // "By Thursday, nobody was at work."
            new(4.5f, ruins, SetLooks.Dusk, static (t, _) => new(new(2.2f - 0.8f * t, 0.8f, 30 + 1.3f * t), new(0, 2.4f, 56), 44))
                { Sun = lowSun },

            // "Then the phones died. Then the lights. Then nearly everybody else."
            new(8, blackout, night, static (t, _) => new(new(0.4f, 3.2f - 0.28f * t, 28 + 1.5f * t), new(0, 2.6f - 0.15f * t, 60), 44 - t))
                { Act = LightsFail },

            // "The dead don't sleep. They don't tire." The camera backs away from them.
            new(13.5f, woods, mist, static (t, _) =>
                new(new(1.6f - 0.55f * t, 1.45f, 56.6f - Shuffle * t), new(-0.2f, 1.45f, 62 - Shuffle * t), 36)),

            // "They walk."
            new(17.7f, woods, mist, static (t, _) => new(new(0.5f, 0.22f, 53.4f), new(-0.2f, 0.6f, 58), 46, Roll: 5)),

            // "So I learned to drive." It revs, and leaves past the lens.
            new(18.9f, desert, noon, static (t, car) => new(new(-2.9f, 0.55f, 176.4f - 0.25f * t), car + new Vector3(0, 0.85f, 0.8f), 40))
                { Car = static t => new(0, 170 + Launch(t - 1.75f, 22)), Sun = (-70, 30) },

            // "Fuel is worth more than gold now." A can on the road, and the car that takes it.
            new(22, desert, noon, static (t, _) => new(new(0.55f, 0.32f, CanAt + 2.3f), new(-1.2f, 0.75f, CanAt - 6), 34))
                { Car = static t => new(-1.05f, CanAt - 2.4f + 17 * (t - CanTaken)), Act = TakeCan, Sun = (-70, 30) },

            // "A full tank is a long life." Round the car at speed.
            new(24.4f, desert, noon, static (t, car) => new(Around(car, -38 - 19 * t, 7, 1 + 0.12f * t), car + V3.up * 0.9f, 38))
                { Car = static t => new(1 + MathF.Sin(t * 0.9f), 110 + 30 * t), Speed = 1, Sun = (-70, 30) },

            // "Mine is half empty." Beside the rear wheel.
            new(27.5f, desert, noon, static (t, car) =>
                new(car + new Vector3(-1.9f, 0.45f, -3.9f - 0.5f * t), car + new Vector3(0, 0.8f, 4), 50, -4))
                { Car = static t => new(1, 200 + 32 * t), Speed = 1.6f },

            // "They say there is a town at the end of this road." The camera lets the car go and rises.
            new(29, town, SetLooks.Dusk, static (t, car) => new(new(-1.5f, 1.6f + 9 * Glide(t, 0, 4.4f), 11 + 15 * t - 1.2f * t * t),
                Vector3.Lerp(car + new Vector3(0, 1.4f, 8), new(0, 7, Gate), Glide(t, 0, 3)), 44))
                { Car = static t => new(1, 20 + 17 * t), Sun = lowSun },

            // "Walls. Water. Real beds."
            new(32.7f, town, SetLooks.Dusk, static (t, _) =>
                new(new(3 - 0.5f * t, 1 + 0.3f * t, Gate - 36 + 2.4f * t), new(0, 6.5f, Gate), 46))
                { Sun = lowSun },

            // "I've met people who were going there. I never met one who came back to complain."
            new(36.6f, jam, RoadLook.Mix(SetLooks.Embers, SetLooks.Dusk, 0.45f), static (t, _) =>
                new(new(-1.6f + 0.5f * t, 0.75f + 0.06f * t, 25.5f + 0.75f * t), new(1.2f, 1.1f, 37), 42))
                { Sun = lowSun },

            // "Between me and that town lie six hundred kilometers of asphalt," up from behind the car, over all who stand on it.
            new(41.5f, horde, SetLooks.Dusk, static (t, _) => new(Move(t, 4.6f, new(1.5f, 0.6f, Start - 6.5f), new(-1, 7.5f, Start + 2)),
                Move(t, 4.6f, new(0, 0.9f, Start + 4), new(0, 1.5f, Front + 18)), 42))
                { Car = static _ => new(0, Start), Sun = lowSun },

            // "and everybody I ever knew is standing on it."
            new(46, horde, SetLooks.Dusk, static (t, _) =>
                new(new(-2.2f + 1.5f * t, 1.35f, Front - 4.2f), new(-1.4f + 1.3f * t, 1.45f, Front + 2), 34))
                { Sun = lowSun },
            new(48.2f, horde, SetLooks.Dusk, static (t, car) =>
                new(car + new Vector3(-1.5f + 0.2f * t, 0.6f, 6.2f - 0.6f * t), car + V3.up * 0.95f, 36, 3))
                { Car = static _ => new(0, Start), Sun = lowSun },

            // "I should have learned to brake." After the car into the crowd, then from among them in slow motion.
            new(49.8f, horde, SetLooks.Dusk, static (t, car) =>
                new(new(1.6f, 1.5f, Start - 6.5f + 0.86f * (car.Z - Start)), car + new Vector3(0, 1.2f, 8), 48))
                { Car = static t => new(0, Start + Launch(t, 2 * (Front - 3 - Start) / (RunUp * RunUp))), Speed = 1.5f, Sun = lowSun },
            new(IntroSound.Impact, horde, SetLooks.Dusk, static (t, car) =>
                new(car + new Vector3(-6.4f - 0.3f * t, 0.9f, 3.4f + 0.7f * t), car + new Vector3(0, 1.8f, 1.8f), 48, -5))
                { Car = static t => new(0, Front - 3 + SlowMotion * t), Act = Plough, Speed = 0.6f, Sun = lowSun },
        ];
    }

    private static Vector3 Move(float time, float seconds, Vector3 from, Vector3 to) =>
        Vector3.Lerp(from, to, Glide(time, -0.6f, seconds + 0.4f));

    /// <summary>The distance covered from a standing start.</summary>
    private static float Launch(float time, float acceleration) => time <= 0 ? 0 : acceleration * time * time / 2;

    /// <summary>The lamps flicker and die; then the fires show who is left.</summary>
    private void LightsFail(float time, Lighting light)
    {
        const float Fails = IntroSound.Blackout - 8, Fire = Fails + 1.1f;
        bool isLit = time < Fails - 0.6f || time < Fails && MathF.Sin(time * 47) * MathF.Sin(time * 19) > -0.1f;
        var look = isLit ? SetLooks.Moon
            : RoadLook.Mix(RoadLook.Mix(SetLooks.Moon, default, 0.8f) with { FogDistance = 150 }, SetLooks.Embers,
            Glide(time, Fire, Fire + 1));
        (light.Sun, light.Sky, light.Ground) = (look.Sun, look.Sky, look.Ground);
        (light.Fog, light.FogTowardSun, light.Zenith) = (look.Fog, look.FogTowardSun, look.Zenith);
        (light.Lamps, light.Headlights) = isLit ? (look.Lamps, 0f) : (0f, Glide(time, Fire, Fire + 1));
        risen.SetActive(time >= Fails);
    }

    private void TakeCan(float time, Lighting light)
    {
        float flown = MathF.Max(0, time - CanTaken);
        can.Position = new Vector3(-0.25f, 0.27f + 7 * flown, CanAt + 3 * flown);
        can.Euler = new Vector3(500 * flown, 25 + 20 * time, 0);
        can.SetActive(time < CanTaken + 0.25f);
    }

    /// <summary>Throws the zombies that the car has reached, each on its own parabola, in the shot's slow motion.</summary>
    private void Plough(float time, Lighting light)
    {
        const float Nose = 2.7f;
        inTheWay.SetActive(false);
        foreach (var victim in victims)
        {
            float flown = time - (victim.Place.Z - Nose - (Front - 3)) / SlowMotion;
            if (flown < 0) continue;
            if (!victim.IsHit) Hit(victim);
            var middle = victim.Place + V3.up + victim.Flight * flown + V3.up * (-0.7f * flown * flown);
            var turn = Angles.ToRotation(-victim.Spin * flown, 180, victim.Flight.X * 35 * flown);
            victim.Node.Place(middle - Vector3.Transform(V3.up, turn), turn);
        }
        if (time > IntroSound.Blast - IntroSound.Impact && !blast.IsPlaying && !hasBlown) Blow();
    }

    private void Hit(Victim victim)
    {
        victim.IsHit = true;
        victim.Node.Child("Shadow")?.SetActive(false);
        victim.Node.Get<Walker>()?.Remove();
        victim.Node.Get<AnimationPlayer>()!.CrossFade("hanging_02", 0.15f);
        if (victims.IndexOf(victim) % 3 != 0) return;
        var spray = Templates.Create(blood, horde.Root)!;
        (spray.Position, spray.LocalScale) = (victim.Place + V3.up * 0.4f, new Vector3(0.45f));
        spray.Get<ZParticle>()?.pSystem?.Play();
    }

    private void Blow()
    {
        hasBlown = true;
        blast.Play();
    }
}
