using System.Numerics;
using Sorvik.Engine;

namespace Sorvik.Game;

/// <summary>A ring of light that expands around a round thing, once or in a loop.</summary>
public sealed class Halo : Component, IStep
{
    private Quad light = null!;
    private float time = -1;

    public bool Loops;
    public float Seconds = 0.5f;

    /// <summary>Final scale, relative to the thing in its middle.</summary>
    public float Growth = 1.25f;

    public Color Color = Color.White;

    public bool IsPlaying { get; private set; }

    /// <summary>Radius of the thing in its middle.</summary>
    internal void Place(float radius)
    {
        light ??= new Node("light", Node).Add(new Quad { Adds = true, Color = Color.Clear });
        light.Image = Image.Of(new HaloPlate(radius));
        light.Size = light.Image.Size;
    }

    /// <summary>Starts the halo. A running loop continues undisturbed; a single pulse restarts.</summary>
    public void Play()
    {
        if (!IsPlaying || !Loops) time = 0;
        IsPlaying = true;
    }

    /// <summary>The last swell fades out.</summary>
    public void Stop() => IsPlaying = false;

    public void Step()
    {
        if (time < 0) return;
        time += Clock.Delta;
        if (time >= Seconds)
        {
            if (!Loops) IsPlaying = false;
            time = IsPlaying ? time % Seconds : -1;
        }
        float share = Math.Max(time, 0) / Seconds;
        light.Node.LocalScale = new Vector3(new Vector2(float.Lerp(1, Growth, share)), 1);
        light.Color = Color.WithAlpha(time < 0 ? 0 : Color.A * (1 - share) * Math.Min(1, share * 6));
    }
}
