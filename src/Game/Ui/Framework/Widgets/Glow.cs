/*
 * Play starts a coroutine that creates the quad on first use, then swells its alpha and rests in
 * turn until Stop ends it and hides the quad.
 */
using System.Numerics;
using Sorvik.Engine;

namespace Sorvik.Game;

/// <summary>
/// The glow around a highlighted button. It pulses now and then and rests in between, so that an idle menu
/// is seldom redrawn.
/// </summary>
public sealed class Glow : Component, IFitsScreen
{
    private const float Rest = 2.4f, Pulse = 0.7f;

    private Quad? light;

    public bool IsPlaying { get; private set; }

    public void Play()
    {
        // Without the first check, a second call would start another loop on the same quad.
        if (IsPlaying || !Node.ActiveInTree) return;
        IsPlaying = true;
        Run(Shine());
    }

    public void Stop()
    {
        IsPlaying = false;
        StopRoutines();
        light?.Node.SetActive(false);
    }

    public void OnGUILayoutChanged()
    {
        if (light != null) light.Size = Node.Get<TapBox>()?.Size ?? new Vector2(100);
    }

    /// <summary>
    /// Clears the flag, or Play would refuse to start the loop again later.
    /// </summary>
    protected override void OnDisabled() => IsPlaying = false;

    private IEnumerator<Wait> Shine()
    {
        if (light == null)
        {
            var node = new Node("glow", Node);
            node.SetChildIndex(0);
            light = node.Add(new Quad(Image.Of(new GlowPlate())) { Border = GlowPlate.Corner });
        }
        OnGUILayoutChanged();
        light.Node.SetActive(true);
        while (true)
        {
            for (float time = 0; time < Pulse; time += Clock.RealDelta)
            {
                // Half a sine wave: alpha rises from 0.72 to 1 at 0.35 s and falls back.
                light.Color = Color.White.WithAlpha(0.72f + 0.28f * MathF.Sin(time / Pulse * MathF.PI));
                yield return Wait.Frame;
            }
            // The last frame rarely hits the end of the wave, so the resting alpha is set exactly.
            light.Color = Color.White.WithAlpha(0.72f);
            yield return Wait.RealSeconds(Rest);
        }
    }
}
