/*
 * Adds up running shakes and writes the sum to the node's local position and rotation. Shake fixes
 * magnitude, roughness and a random seed when it is called, and Step then ages each entry, drops
 * the finished ones and sums the rest. Step overwrites both values, so an offset set elsewhere on
 * this node is lost while a shake runs.
 */
using System.Numerics;
using Sorvik.Engine;

namespace Sorvik.Game;

/// <summary>Shakes its node, and with it the camera below. Any number of shakes add up, each fading in and out.</summary>
public sealed class CameraShaker : Component, IStep
{
    private struct Running
    {
        public ShakeParameters Kind;
        public float Magnitude, Roughness, Age, Phase, Seed;
        public bool Loops;

        /// <summary>The current fade weight, from 0 to 1.</summary>
        public readonly float Share => Age < Kind.fadeInDuration ? Age / Kind.fadeInDuration
            : Loops || Kind.fadeOutDuration <= 0 ? 1
            : 1 - (Age - Kind.fadeInDuration) / Kind.fadeOutDuration;

        /// <summary>
        /// With a fade-in of 0.1 and a fade-out of 0.4 a shake ends at age 0.5. Step checks this
        /// before it reads Share, which would turn negative past that age.
        /// </summary>
        public readonly bool IsOver => !Loops && Age >= Kind.fadeInDuration + Kind.fadeOutDuration;
    }

    private readonly List<Running> running = new(32);
    private bool isResting = true;

    public void Shake(ShakeParameters kind, float intensity, bool loops) => running.Add(new Running
    {
        Kind = kind,
        Magnitude = float.Lerp(kind.minMagnitude, kind.maxMagnitude, intensity),
        Roughness = float.Lerp(kind.minRoughness, kind.maxRoughness, intensity),
        Loops = loops,
        Seed = Rng.Effects.Range(0f, 1000f),
    });

    /// <summary>
    /// The node keeps its last offset until the next Step, which still runs once because isResting
    /// is false.
    /// </summary>
    public void StopAll() => running.Clear();

    public void Step()
    {
        if (running.Count == 0 && isResting) return;
        Vector3 place = default, turn = default;
        // Runs backwards so that RemoveAt shifts only entries already handled.
        for (int i = running.Count - 1; i >= 0; i--)
        {
            var shake = running[i];
            shake.Age += Clock.Delta;
            shake.Phase += Clock.Delta * shake.Roughness;
            if (shake.IsOver)
            {
                running.RemoveAt(i);
                continue;
            }
            float felt = shake.Magnitude * shake.Share;
            place += Wander(shake, 0) * shake.Kind.positionInfluence * felt;
            // Rows 3 to 5 keep the rotation's noise apart from the position's rows 0 to 2.
            turn += Wander(shake, 3) * shake.Kind.rotationInfluence * felt;
            // Running is a struct, so without this the new age and phase would be lost with the
            // copy.
            running[i] = shake;
        }
        (Node.LocalPosition, Node.LocalEuler) = (place, turn);
        isResting = running.Count == 0;
    }

    /// <summary>Smooth noise on three axes, each between -1 and 1.</summary>
    private static Vector3 Wander(in Running shake, int axis) =>
        new(Noise(shake.Phase, shake.Seed + axis), Noise(shake.Phase, shake.Seed + axis + 1), Noise(shake.Phase, shake.Seed + axis + 2));

    private static float Noise(float x, float row)
    {
        int cell = (int)MathF.Floor(x);
        float t = x - cell;
        return float.Lerp(At(cell, row), At(cell + 1, row), t * t * (3 - 2 * t));

        static float At(int cell, float row)
        {
            uint mixed = (uint)cell * 0x9E3779B1u ^ BitConverter.SingleToUInt32Bits(row) * 0x85EBCA77u;
            mixed = (mixed ^ mixed >> 15) * 0x2C1B3C6Du;
            mixed = (mixed ^ mixed >> 12) * 0x297A2D39u;
            // The upper 24 bits fit a float exactly; 0 gives -1 and 0xFFFFFF gives about 1.
            return (mixed >> 8) / (float)0x7FFFFF - 1;
        }
    }
}
