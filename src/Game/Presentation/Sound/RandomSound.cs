using System.Numerics;
using Sorvik.Engine;

namespace Sorvik.Game;

/// <summary>Plays one of several sounds at one of several places, again and again: a drip, a creak, a groan from somewhere.</summary>
public sealed class RandomSound : Component
{
    /// <summary>The pause between two sounds, in seconds of game time.</summary>
    public float minRange = 1, maxRange = 2;

    public required Node[] positions { get; init; }

    /// <summary>Templates; each play uses a copy.</summary>
    public required AudioSource[] audioSources { get; init; }

    protected override void OnFirstFrame() => Run(PlayOn());

    private IEnumerator<Wait> PlayOn()
    {
        while (true)
        {
            Play(Rng.Effects.Pick(positions).Position);
            yield return Wait.Seconds(Rng.Effects.Range(minRange, maxRange));
        }
    }

    private void Play(Vector3 place)
    {
        if (!User.IsSoundEnabled || Rng.Effects.Pick(audioSources) is not { Clip: { } clip } template) return;
        var copy = template.CopyTo(new Node(template.Node.Name, Node) { Position = place });
        copy.Play();
        After(clip.Length, copy.Node.Destroy);
    }
}
