using System.Numerics;
using Sorvik.Engine;

namespace Sorvik.Content;

/// <summary>The skies that turret stages name. Their colours come from the stage's fog; these add clouds, hills and a tint.</summary>
internal static class Skies
{
    public static void Register()
    {
        Add("FantasySky_Night1", tint: 0xC8D8FF, clouds: 0.8f, ridges: 0.05f);
        Add("skybox_dark_blue", tint: 0x90A8FF, clouds: 0.2f);
        Add("skybox_black", tint: 0x000000, clouds: 0);
        Add("skybox_grey", tint: 0xFFFFFF, clouds: 1);
        Add("skybox_green", tint: 0xC8FFD0, clouds: 1);
    }

    private static void Add(string name, uint tint, float clouds, float ridges = 0) => NamedMaterials.Register(name, () =>
    {
        var sky = new Material("Sky") { MainTexture = Texture.Find(SkyNoise.Name) };
        sky.Set("_Tint", Color.Rgb(tint));
        sky.Set("_Clouds", clouds);
        sky.Set("_Ridges", new Vector4(0, 0, 0.02f, ridges));
        return sky;
    });
}
