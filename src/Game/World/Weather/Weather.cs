using System.Numerics;
using Sorvik.Engine;

namespace Sorvik.Game;

/// <summary>
/// Applies the light of a preset to the whole scene: sun, sky, fog and colour tables. Each scene has one; turret stages bring their own
/// light, which it leaves alone.
/// </summary>
public sealed partial class Weather : Component
{
    public enum eType { day = 0, night = 1, overcast = 2, sunset = 3, nuclearSmog = 4, all = 5, COUNT = 6 }

    /// <summary>Metres over which one preset turns into the next.</summary>
    private const float ChangeLength = 100;

    /// <summary>The far distance for which fog distances are given.</summary>
    private const float FullFar = 300;

    private static readonly ValueName ambientColor = "_VQ_WEATHER_AMBIENT_COLOR", tint = "_Tint";

    private static Weather? instance;
    public static Weather? Instance => instance.OrNull();

    public WeatherParams defaultWeather = new();
    public WeatherParams? currentWeather, newWeather;

    /// <summary>The scene's presets. None is applied automatically: a run always has the default one.</summary>
    public List<WeatherParams> weathers = [];
    public WeatherParams? nextWeather;

    /// <summary>Whether the scene has a sun that the presets may move.</summary>
    public bool worldLight = true;

    /// <summary>The kind of the applied preset.</summary>
    public eType weather { get; private set; }

    public float distanceTaken { get; private set; }

    /// <summary>The distance at which a blend begins.</summary>
    private const float distanceTakenWeatherChanged = 0;

    /// <summary>When true, a run takes its color tables from the weather; otherwise it uses the default ones.</summary>
    public bool IsInited { get; set; }

    /// <summary>A factor for the ambient light.</summary>
    public static Color Ambient => Material.Global.GetColor(ambientColor);

    /// <summary>True when eyes must glow and barrels need lamps.</summary>
    public bool NeedNightEffects => (newWeather ?? currentWeather)?.isNight ?? false;

    protected override void OnCreated() => instance = this;

    protected override void OnDestroyed()
    {
        Reset();
        if (instance == this) instance = null;
    }

    /// <summary>The hour of the present run.</summary>
    public static Hour Hour => Instance?.currentWeather?.hour ?? Hour.Noon;

    /// <summary>Called before a run is built, which then keeps this hour to its end.</summary>
    public void Begin(Hour hour)
    {
        defaultWeather = WeatherParams.At(hour);
        Reset();
        RoadLook.Of(Road.eType.desert, hour).Paint(Renderer.Sky, 1, 0);
    }

    /// <summary>Returns to the default preset at once.</summary>
    public void Reset()
    {
        currentWeather = newWeather = defaultWeather;
        weather = defaultWeather.weatherType;
        SetLUT();
        RefreshWeather(1);
    }

    /// <summary>Called when a run begins. It keeps the preset, whatever the road and the weather drawn for it.</summary>
    public void Init(Road.eType roadType, eType weatherType) => Material.Global.Set(ambientColor, Color.White);

    /// <summary>Called when a new stretch of road was placed.</summary>
    public void Set(Road.eType roadType) => Material.Global.Set(ambientColor, Color.White);

    /// <summary>Hands the colour tables of the preset to the run.</summary>
    public void SetLUT()
    {
        if (GameLogic.Instance is not { } run || currentWeather is not { } now) return;
        run.ingameMainLUT = VQPostEffect.LoadLUT(now.LUT_path);
        run.explosionLUT = VQPostEffect.LoadLUT(now.LUT_explosion_path);
    }

    /// <summary>Blends into another preset along the road. Nothing calls it: a run keeps its preset.</summary>
    public void SetDistanceTaken(float dist)
    {
        distanceTaken = dist;
        if (currentWeather == newWeather) return;
        float share = (dist - distanceTakenWeatherChanged) / ChangeLength;
        RefreshWeather(share);
        if (share >= 1) currentWeather = newWeather;
    }

    /// <summary>Applies a mixture of the current and the new preset.</summary>
    public void RefreshWeather(float t)
    {
        if (GameLogic.Instance?.gameMode?.LevelMode == GameMode.eLevelMode.turret) return;
        if (currentWeather is not { } from || newWeather is not { } to) return;
        t = Math.Clamp(t, 0, 1);
        var light = Lighting.Current;

        Vector4 ambient = (Vector4)Color.Lerp(from.ambient, to.ambient, t) * Mix(from.ambientIntensity, to.ambientIntensity, t);
        Material.Global.Set(ambientColor, ambient);
        light.Sky = ambient.AsVector3();
        light.Ground = ambient.AsVector3() * WeatherParams.GroundShare;

        float reach = Quality.Levels[(int)User.Quality].Far / FullFar;
        light.Fog = Color.Lerp(from.fog, to.fog, t);
        light.FogStart = Mix(from.fogStart, to.fogStart, t) * reach;
        light.FogEnd = Mix(from.fogEnd, to.fogEnd, t) * reach;

        if (to.skybox != null) Renderer.Sky = to.skybox;
        Renderer.Sky?.Set(tint, Color.Lerp(from.skyboxColor, to.skyboxColor, t));

        if (!worldLight) return;
        light.Sun = ((Vector4)Color.Lerp(from.lightColor, to.lightColor, t)).AsVector3() * Mix(from.lightIntensity, to.lightIntensity, t);
        var aim = Quaternion.Lerp(Angles.ToRotation(from.lightRotation), Angles.ToRotation(to.lightRotation), t);
        light.SunDirection = -Vector3.Transform(Vector3.UnitZ, aim);
        light.ShadowStrength = Mix(from.shadowIntensity, to.shadowIntensity, t);
    }

    private static float Mix(float from, float to, float t) => from + (to - from) * t;
}
