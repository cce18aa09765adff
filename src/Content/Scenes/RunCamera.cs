using System.Numerics;
using Sorvik.Engine;
using Sorvik.Game;

namespace Sorvik.Content;

/// <summary>
/// The camera of a run: a rig that follows the vehicle, a shaking object inside it, and inside that the camera with its lens effects.
/// </summary>
internal static class RunCamera
{
    public static void Add() => Templates.Build("Run camera", null, rig =>
    {
        rig.Position = new Vector3(0, 5.3f, 20);
        var shaker = new Node("Shaker", rig).Add<CameraShaker>();
        var camera = new Node("Camera", shaker.Node) { Tag = "MainCamera" }
            .Add(new Camera { FieldOfView = 45, Far = Quality.Levels[^1].Far });
        AddPostEffect(camera);
        camera.Node.Add(new QualitySetting_Camera());
        camera.Node.Add(new AudioListener());
        LensEffects.AddBlood(camera);
        var clips = rig.Add(new AnimationPlayer { Enabled = false });
        MonologueClips.AddToCamera(clips);
        DuelClips.AddToCamera(clips);
        rig.Add(new CameraLogic
        {
            mainCamera = camera,
            shaker = shaker,
            shakeInstances = CameraShakes.All(),
            roadObjectHit_effect = LensEffects.AddHit(camera),
        });
    });

    public static VQPostEffect AddPostEffect(Camera camera) => camera.Node.Add(new VQPostEffect
    {
        Blur_Quality = 0,
        Enable_Bloom = true,
        Bloom_Threshold = 0.8f,
        Bloom_Intensity = 0.6f,
        RadialBlur_Intensity = 0.8f,
        Beast_LUT = VQPostEffect.LoadLUT("LUTs/Beast"),
        // It shows in beast mode only, but is made ready before the run begins.
        SimpleOverlay = LensEffects.BeastMode,
    });
}
