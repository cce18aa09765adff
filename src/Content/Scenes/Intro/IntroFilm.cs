using System.Numerics;
using Sorvik.Engine;
using Sorvik.Game;
using static Sorvik.Content.PathClip;

namespace Sorvik.Content;

/// <summary>
/// Poses the intro for any moment: which set is active, its light, the camera and the car. The shots are in IntroFilm.Shots.cs, the sets in
/// IntroFilm.Sets.cs.
/// </summary>
internal sealed partial class IntroFilm
{
    public const float Length = 54;

    private const float WheelRadius = 0.36f, TitleAt = 53.3f;

    /// <summary>The picture is black at 1. The sets change at hard cuts; only the start and the end fade.</summary>
    private static readonly Curve darkness = Curve.Linear((0, 1), (1.4f, 0), (TitleAt - 0.1f, 0), (TitleAt, 1));

    /// <summary>Where the camera stands, what it looks at, and its field of view.</summary>
    private readonly record struct View(Vector3 Eye, Vector3 Target, float Lens = 42, float Roll = 0);

    /// <summary>The functions take the seconds since the shot began. The view is also given the car's place.</summary>
    private sealed record Shot(float At, RoadSet Set, RoadLook Look, Func<float, Vector3, View> View)
    {
        /// <summary>The car's position across and along the road; null for a shot without the car.</summary>
        public Func<float, Vector2>? Car { get; init; }

        /// <summary>Degrees to the right of the road, and above the horizon.</summary>
        public (float Azimuth, float Elevation) Sun { get; init; } = (-40, 32);

        public Action<float, Lighting>? Act { get; init; }

        /// <summary>How much the camera trembles and the picture streaks.</summary>
        public float Speed { get; init; }
    }

    private readonly Shot[] shots;
    private readonly Camera camera;
    private readonly Quad veil;
    private readonly Node title;
    private readonly VehicleLook car;
    private readonly Node[] wheels, flames;
    private readonly ParticleSystem[] dust;
    private readonly string blood;
    private Shot? current;
    private Lighting light = new();

    public IntroFilm(Quad veil, Node title, bool showsGore)
    {
        (this.veil, this.title, blood) = (veil, title, $"effects/{eParticle.ZombieHit}{(showsGore ? "" : "_Green")}");
        Root.SetActive(false);
        shots = Storyboard();
        camera = new Node("Camera") { Tag = "MainCamera" }.Add(new Camera
        {
            Near = 0.15f,
            Far = Quality.Level.Far,
            LayerMask = ~(1 << GUI_2D.layer),
            PostEffects = new PostEffects { Vignette = 0.6f, Bloom = Quality.Index > 0 ? 0.7f : 0 },
        });
        camera.Node.Add<AudioListener>();
        car = new RoadSet(Root, new Rng(1)).AddCar(eVehicle.musclecar, 0, 0, 0, parts: 3, ePartType.weapon_minigun);
        wheels = [.. car.Mounts.Where(static mount => mount.Placement == ePartPlacement.Wheel).Select(static mount => mount.Node)];
        flames = [.. car.Exhausts.Select(static pipe => Fires.AddNitro(new Node("Flame", pipe))).Select(Started)];
        dust = [.. wheels.Where(static wheel => wheel.LocalPosition.Z < 0).Select(AddDust)];
        foreach (var shot in shots) shot.Set.Root.SetActive(false);
    }

    public Node Root { get; } = new("Film");

    private static Node Started(ParticleSystem system)
    {
        foreach (var layer in system.Node.AllBelow<ParticleSystem>()) layer.PlaysAtStart = true;
        return system.Node;
    }

    private ParticleSystem AddDust(Node wheel)
    {
        var cloud = Templates.Create($"effects/WheelSmoke_{Road.eType.desert}", car.Node)!;
        (cloud.LocalPosition, cloud.LocalEuler) = (wheel.LocalPosition with { Y = 0.15f }, new Vector3(-12, 180, 0));
        return cloud.Get<ParticleSystem>()!;
    }

    private (Shot Shot, float Time) ShotAt(float time)
    {
        int index = shots.Length - 1;
        while (index > 0 && shots[index].At > time) index--;
        return (shots[index], time - shots[index].At);
    }

    private static Vector3 CarAt(Shot shot, float time) => shot.Car?.Invoke(time) is { } place ? new Vector3(place.X, 0, place.Y) : default;

    public void MoveCamera(float filmTime)
    {
        var (shot, time) = ShotAt(filmTime);
        var view = shot.View(time, CarAt(shot, time));
        // A camera held in the hand breathes; one that travels with the car rattles.
        var sway = new Vector3(MathF.Sin(filmTime * 1.3f), MathF.Sin(filmTime * 1.9f + 1), 0) * 0.12f +
            new Vector3(MathF.Sin(filmTime * 41), MathF.Sin(filmTime * 53), 0) * (0.1f * shot.Speed);
        camera.Node.Place(view.Eye, Angles.Look(view.Target - view.Eye) * Angles.ToRotation(sway with { Z = view.Roll }));
        // Windows narrower than 16:9 keep the picture's width.
        float half = MathF.Tan(view.Lens / 2 * Angles.ToRadians) * MathF.Max(1, 16 / 9f / Screen.Aspect);
        camera.FieldOfView = 2 * MathF.Atan(half) / Angles.ToRadians;
        veil.Color = Color.Black.WithAlpha(darkness.At(filmTime));
        title.SetActive(filmTime >= TitleAt);
        title.LocalScale = new Vector3(1 + 1.2f * MathF.Pow(1 - Glide(filmTime, TitleAt - 0.18f, TitleAt + 0.18f), 2));
    }

    public void MoveSets(float filmTime)
    {
        var (shot, time) = ShotAt(filmTime);
        if (shot != current)
        {
            if (shot.Set != current?.Set) current?.Set.Root.SetActive(false);
            shot.Set.Root.SetActive(true);
            light = shot.Set.Light(shot.Look);
            light.AimSun(shot.Sun.Azimuth, shot.Sun.Elevation);
            current = shot;
        }
        // A soft lamp behind the camera, so that faces and paint are read against the light.
        (light.Headlights, light.HeadlightPosition) = (0.7f, camera.Node.Position - V3.forward * 6);
        shot.Act?.Invoke(time, light);
    }

    public void MoveCar(float filmTime)
    {
        const float Tick = 0.05f;
        var (shot, time) = ShotAt(filmTime);
        var body = car.Node.Parent!;
        body.SetActive(shot.Car != null);
        if (shot.Car == null) return;
        Vector3 place = CarAt(shot, time), way = CarAt(shot, time + Tick) - place;
        float speed = way.Z / Tick, gain = (CarAt(shot, time + 2 * Tick).Z - place.Z - 2 * way.Z) / (Tick * Tick);
        float throttle = speed > 0.5f ? 0 : IntroSound.Throttle(filmTime);
        body.Position = place;
        body.Euler = new Vector3(0, speed > 0.5f ? MathF.Atan2(way.X, way.Z) / Angles.ToRadians : 0, 0);
        // The body squats under acceleration and twists with the engine.
        float shiver = MathF.Sin(filmTime * 70) * (0.12f + 0.3f * throttle);
        car.Body.LocalEuler = new Vector3(-Math.Clamp(gain * 0.12f, 0, 2.5f) - throttle + 0.25f * MathF.Sin(place.Z * 0.6f), 0,
            shiver + 1.6f * throttle);
        foreach (var wheel in wheels) wheel.LocalEuler = new Vector3(place.Z / WheelRadius / Angles.ToRadians % 360, 0, 0);
        foreach (var flame in flames) flame.LocalScale = new Vector3(gain > 4 || throttle > 0.6f ? 0.8f : 0);
        foreach (var cloud in dust)
        {
            if (speed > 0.5f && !cloud.IsPlaying) cloud.Play();
            if (speed <= 0.5f && cloud.IsPlaying) cloud.Stop(clear: true);
        }
        car.Beams = 1;
        car.Blood = Glide(filmTime, IntroSound.Impact, IntroSound.Impact + 2);
    }
}
