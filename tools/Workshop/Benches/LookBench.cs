/*
 * Photographs visual effects from one offscreen drive and saves each as a PNG with its pictures
 * side by side. Run starts the seeded drive and then walks the subjects, pairs of a name and a
 * function that takes the pictures when called. The subjects share the drive, so each one switches
 * its effect back and drives on before it returns. EmptyRoad steps along with the game and holds
 * the run steady, at a speed that the particle subjects may change.
 */
using System.Numerics;
using Sorvik.Engine;
using Sorvik.Game;
using static Sorvik.Game.RoadObject.eRoadObjectType;

namespace Sorvik.Workshop;

/// <summary>
/// Pictures from the camera of a real run at full speed: moments of each kind of particle and of what a vehicle shows, and one frame with
/// each post effect off and on.
/// </summary>
internal static class LookBench
{
    private const int Width = 640, Height = 360;
    private const float FrameLength = 1 / 60f, Speed = 80;

    /// <summary>
    /// Seconds since the effect began, in rising order, because Moments drives only the difference
    /// from one to the next.
    /// </summary>
    private static readonly float[] moments = [0.07f, 0.2f, 0.4f, 0.7f];

    /// <summary>
    /// Looked up at each use, so it works only once the run has its vehicle.
    /// </summary>
    private static Vehicle Car => GameLogic.Instance!.vehicle!;
    private static VQPostEffect Post => VQPostEffect.instance!;

    public static int Run(string folder, string part)
    {
        Directory.CreateDirectory(folder);
        using var window = Window.Open(new WindowOptions("Roadrot workshop") { Width = Width, Height = Height, Offscreen = true });
        Rng.Game.Seed(3);
        Rng.Effects.Seed(4);
        HerdScene.StartRun(new EmptyRoad(), static () => QualitySetting.Set(User.Quality = eQuality.high));
        // Only what is photographed is drawn.
        Renderer.SkipsDrawing = true;
        Drive(window, 9);
        // The name is checked before take is called, so a subject left out costs no frames and
        // does not touch the drive. The match is case-sensitive.
        foreach (var (name, take) in Subjects(window))
            if (name.Contains(part)) SideBySide(take()).Save(Path.Combine(folder, name + ".png"));
        return 0;
    }

    private static IEnumerable<(string Name, Func<Picture[]> Take)> Subjects(Window window)
    {
        foreach (var kind in Enum.GetValues<eParticle>().Where(static kind => !$"{kind}".EndsWith("_Green")))
            yield return ($"particle-{(int)kind:00}-{kind}", () => Particle(window, kind));
        (string, Action<VehicleEffects, bool>)[] shown =
        [
            ("fuel", static (effects, on) => effects.PlayPowerupEffect(on ? powerup_fuel : powerup_coin)),
            ("barrier", static (effects, on) => effects.PlayBarrierHitParticle(Ahead(on ? 3 : -99))),
            ("wreck", static (effects, on) => effects.PlayCarHitParticle(Ahead(on ? 3 : -99))),
            ("smoke", static (effects, on) => effects.SetEngineSmoke(on)),
            ("fire", static (effects, on) => effects.SetOnFire(on)),
        ];
        // Smoke and fire are followed for 2.1 s instead of 0.7. For the two hits, off means
        // playing them 99 m behind the car; for fuel it means playing the coin effect.
        foreach (var (name, show) in shown)
            yield return ($"vehicle-{name}", () => Moments(window, on => show(Car.vehicleEffects!, on), name is "smoke" or "fire" ? 3 : 1));
        (string, Action<bool>)[] switches =
        [
            ("blur", static on => Post.Blur_Intensity = on ? 0.004f : 0),
            ("speed", static on => Post.Permit_RadialBlur = on),
            ("bloom", static on => Post.Permit_Bloom = on),
            ("table", static on => Post.ChangeLUTTexture(on ? GameLogic.Instance!.explosionLUT : null, 1, 0)),
            ("beast-table", static on => Post.Beast_Blend = on ? 1 : 0),
            ("overlay", static on => Post.ShowOverlay(on, false, 0, 0.8f, GameLogic.Instance!.beastModeOverlay)),
            ("screen-overlay", static on => Post.ScreenOverlay = on ? GameLogic.Instance!.beastModeOverlay : null),
        ];
        // Speed and bloom are left on afterwards and the others off, so that the next subject
        // starts from the usual look.
        foreach (var (name, set) in switches)
            yield return ($"post-{name}", () => OffAndOn(window, set, isUsuallyOn: name is "speed" or "bloom"));
        // The first picture is taken before beast mode starts, and [1..] drops the earliest
        // moment. The strip shows the car before, then after 0.6, 1.2 and 2.1 s.
        yield return ("beast", () => [Photograph(), .. Moments(window, static on => Car.vehiclePhysics.StartBeastMode(on), pace: 3)[1..]]);
    }

    private static Vector3 Ahead(float metres) => Car.Node.Position + new Vector3(0, 0.6f, metres);

    /// <summary>The car stops for effects that stay on the road: at full speed they would be gone after the first picture.</summary>
    private static Picture[] Particle(Window window, eParticle kind)
    {
        // Shared by both calls of the lambda: the one with on stores the particle, the one with
        // off deactivates it.
        ZParticle? effect = null;
        return Moments(window, on =>
        {
            if (!on) effect?.Deactivate();
            else
                effect = ParticleManager.Instance!.CreateParticle(kind, Ahead(8) with { Y = $"{kind}".Contains("Cracks") ? 0 : 0.6f },
                    Quaternion.Identity);
            // EmptyRoad gives this speed to the car when it steps. An effect with a BlownAlong
            // keeps the car moving, and the off call restores the speed before the closing second
            // of driving.
            if (on && effect?.Node.Get<BlownAlong>() == null) EmptyRoad.Speed = 0;
            else EmptyRoad.Speed = Speed;
        });
    }

    private static Picture[] Moments(Window window, Action<bool> show, float pace = 1)
    {
        show(true);
        Picture[] pictures = [.. moments.Select((moment, i) =>
        {
            // At pace 1 the gaps are 0.07, 0.13, 0.2 and 0.3 s, which Drive rounds to 4, 8, 12 and
            // 18 frames, 0.7 s in all.
            Drive(window, (moment - (i == 0 ? 0 : moments[i - 1])) * pace);
            return Photograph();
        })];
        show(false);
        Drive(window, 1);
        return pictures;
    }

    private static Picture[] OffAndOn(Window window, Action<bool> set, bool isUsuallyOn)
    {
        Drive(window, 2);
        // No frame runs between the two pictures, so both show this explosion at the same age, 12
        // frames old, and differ only by the switch.
        ParticleManager.Instance!.MakeParticle(eParticle.BarrelExplosion, Ahead(40) + Vector3.UnitX * 5, Quaternion.Identity);
        Drive(window, 0.2f);
        Picture[] pair = [.. ((bool[])[false, true]).Select(on =>
        {
            set(on);
            // Called by hand, since no frame runs here that would do it after the switch.
            Post.LateStep();
            return Photograph();
        })];
        set(isUsuallyOn);
        Drive(window, 1);
        return pair;
    }

    private static Picture Photograph() => Camera.Main!.Photograph(Width, Height)!;

    private static void Drive(Window window, float seconds)
    {
        for (int i = (int)MathF.Round(seconds / FrameLength); i > 0; i--) window.Frame(FrameLength);
    }

    private static Picture SideBySide(Picture[] pictures)
    {
        // A pixel takes four bytes, and each picture's rows are copied one at a time. With two
        // pictures, row 1 of the second starts at pixel 1 * 1280 + 640 = 1920, which is byte 7680.
        var row = new Picture(Width * pictures.Length, Height);
        for (int y = 0; y < Height; y++)
            for (int i = 0; i < pictures.Length; i++)
                pictures[i].Pixels.AsSpan(y * Width * 4, Width * 4).CopyTo(row.Pixels.AsSpan((y * row.Width + i * Width) * 4));
        return row;
    }

    /// <summary>Keeps the road empty and the run from ending.</summary>
    private sealed class EmptyRoad : Component, IStep
    {
        /// <summary>
        /// Hides the constant of the same name within this class. It is static and outlasts a
        /// subject, so whoever changes it must set it back.
        /// </summary>
        public static float Speed = LookBench.Speed;

        public void Step()
        {
            if (GameLogic.Instance is not { vehicle: { } car, roadObjectGenerator: { } road }) return;
            road.DeactivateAllObjects();
            road.GenerateDistance = 0;
            // Refilled at each step, so that neither runs down however many subjects are taken.
            car._actualFuel = car._actualArmor = 50;
            // In beast mode the speed is left to the game.
            if (!car.vehiclePhysics.isInBeastMode) car.vehiclePhysics.currentSpeed = Speed;
        }
    }
}
