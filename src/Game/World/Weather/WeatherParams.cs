using System.Numerics;
using Sorvik.Engine;

namespace Sorvik.Game;

public sealed partial class Weather
{
    /// <summary>A preset. The defaults are a fine day in the desert. <see cref="RoadLight"/> refines it for each landscape.</summary>
    public sealed record WeatherParams
    {
        /// <summary>The share of the ambient light that the ground reflects, by colour.</summary>
        internal static readonly Vector3 GroundShare = new(1.2f, 0.6f, 0.3f);

        public Hour hour;
        public Road.eType roadType = Road.eType.desert;
        public eType weatherType = eType.day;
        public Color ambient = new(0.53f, 0.69f, 1);
        public float ambientIntensity = 0.62f;
        public Color lightColor = new(1, 0.78f, 0.54f);
        public float lightIntensity = 1.85f;

        /// <summary>The direction of the sun's light: pitch, yaw and roll in degrees.</summary>
        public Vector3 lightRotation = new(32, 140, 0);

        public float shadowIntensity = 1;
        public Color fog = Color.Rgb(0xecd2b4);

        /// <summary>In metres at the highest quality; lower ones see less far.</summary>
        public float fogStart = 250, fogEnd = 302;

        /// <summary>Null keeps the current sky.</summary>
        public Material? skybox;
        public Color skyboxColor = Color.White;
        public bool isNight;
        public string LUT_path = "LUTs/Basic";
        public string LUT_explosion_path = "LUTs/ExplosionPostEffect";
        public float weight = 1;

        private static readonly Dictionary<Hour, eType> kinds = new()
        {
            [Hour.Sunset] = eType.sunset,
            [Hour.Dusk] = eType.sunset,
            [Hour.Storm] = eType.overcast,
            [Hour.Fog] = eType.overcast,
            [Hour.Smog] = eType.nuclearSmog,
            [Hour.Moon] = eType.night,
            [Hour.RainyNight] = eType.night,
        };

        public static WeatherParams At(Hour hour)
        {
            var look = RoadLook.Of(Road.eType.desert, hour);
            return new WeatherParams
            {
                hour = hour,
                weatherType = kinds.GetValueOrDefault(hour),
                isNight = look.Headlights > 0.5f,
                fog = look.Fog,
                lightColor = new Color(1, look.Sun.Y / look.Sun.X, look.Sun.Z / look.Sun.X),
                lightIntensity = look.Sun.X,
            };
        }
    }
}
