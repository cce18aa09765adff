/*
 * Builds a V8 engine with one of three intakes, and the exhausts that run along or up the body.
 * Engine draws everything around a local origin, and Breathe adds the intake inside that same
 * transform, so both scale and move together. SidePipes and Chimneys don't depend on Engine: they
 * work in the car's own space and ask SideAt how wide the body is.
 */
using System.Numerics;

namespace Sorvik.Content;

/// <summary>The kinds of air intake.</summary>
internal enum Intake { Filter, Blower, Stacks }

internal sealed partial class Fitter
{
    /// <summary>A V8 standing on its sump, about 60 cm long, nose forward.</summary>
    public Fitter Engine(Vector3 place, Intake intake, Surface? accent = null, float size = 1)
    {
        var color = accent ?? Surface.Red;
        // Scaling comes first, so place itself isn't scaled. In the other order a size of 0.9
        // would pull an engine meant for z = -1.5 to -1.35.
        Made.At(Matrix4x4.CreateScale(size) * Matrix4x4.CreateTranslation(place), _ =>
        {
            // The underside is 0.16 * size below place, so place is a point inside the engine and
            // not its foot.
            Made.Of(Surface.DarkSteel).Block(new(-0.13f, -0.16f, -0.28f), new(0.13f, 0.10f, 0.28f), 0.02f);
            // The bank is turned about its own origin and then moved out. Its -0.72 radians tip
            // the top outward by about 41 degrees, and the mirrored bank completes the V.
            Made.BothSides(_ =>
            {
                // A bank of cylinders under its lid, leaning out.
                Made.At(Matrix4x4.CreateRotationZ(-0.72f) * Matrix4x4.CreateTranslation(0.16f, 0.12f, 0), _ =>
                {
                    Made.Of(Surface.Steel).Block(new(-0.08f, -0.10f, -0.27f), new(0.08f, 0.03f, 0.27f), 0.012f);
                    Made.Of(color).Block(new(-0.07f, 0.03f, -0.26f), new(0.07f, 0.10f, 0.26f), 0.022f);
                    if (IsFine)
                        for (int i = 0; i < 4; i++)
                            Made.Of(Surface.Chrome).Rod(new(0, 0.10f, -0.18f + 0.12f * i), new(0, 0.112f, -0.18f + 0.12f * i), 0.014f, 0,
                                6);
                });
            });
            Made.Of(Surface.Steel).Rod(new(0, 0, 0.28f), new(0, 0, 0.33f), 0.09f, 0.01f);
            Made.Rod(new(0, 0.16f, 0.26f), new(0, 0.16f, 0.33f), 0.05f, 0.008f);
            Breathe(intake, color);
        });
        return this;
    }

    /// <summary>
    /// Draws the intake in the engine's local space, so it must be called inside Engine's
    /// transform. The parts stand on the block's top at 0.10.
    /// </summary>
    private void Breathe(Intake intake, Surface color)
    {
        switch (intake)
        {
            case Intake.Filter:
                Made.Of(Surface.Steel).Block(new(-0.08f, 0.10f, -0.14f), new(0.08f, 0.24f, 0.14f), 0.02f);
                Made.Of(Surface.Chrome).Rod(new(0, 0.24f, 0), new(0, 0.32f, 0), 0.17f, 0.02f);
                break;
            case Intake.Blower:
                Made.Of(Surface.DarkSteel).Block(new(-0.10f, 0.10f, -0.20f), new(0.10f, 0.20f, 0.20f), 0.012f);
                Made.Of(Surface.Steel);
                // Both versions fill the same length, -0.20 to 0.19: six ribs of 0.05 with narrow
                // gaps, or two blocks of 0.19.
                for (int i = 0; i < (IsFine ? 6 : 2); i++)
                {
                    float z = -0.20f + (IsFine ? 0.068f : 0.20f) * i;
                    Made.Block(new(-0.13f, 0.20f, z), new(0.13f, 0.33f, z + (IsFine ? 0.05f : 0.19f)), 0.012f);
                }
                Made.Of(Surface.Black).Rod(new(0, 0.26f, 0.22f), new(0, 0.26f, 0.30f), 0.07f);
                // The scoop looks forward with three round mouths.
                Made.Of(color).Block(new(-0.15f, 0.34f, -0.14f), new(0.15f, 0.48f, 0.20f), 0.03f);
                // The discs end at 0.206, just ahead of the scoop's face at 0.20, or they would be
                // hidden inside it.
                for (int i = -1; i <= 1; i++)
                    Made.Of(Surface.Black).Rod(new(0.092f * i, 0.41f, 0.19f), new(0.092f * i, 0.41f, 0.206f), 0.040f, 0, 12);
                break;
            case Intake.Stacks:
                Made.Of(Surface.Steel).Block(new(-0.12f, 0.10f, -0.23f), new(0.12f, 0.18f, 0.23f), 0.015f);
                Made.BothSides(_ =>
                {
                    for (int i = 0; i < 4; i++)
                    {
                        // The foot is 1 cm below the top of the base block, so the leaning stack
                        // leaves no gap.
                        var foot = new Vector3(0.065f, 0.17f, -0.17f + 0.113f * i);
                        Made.At(Solid.Facing(foot, new Vector3(0.10f, 1, 0)), _ =>
                        {
                            int sides = 12;
                            Made.Of(Surface.Chrome).Spin([(0.047f, 0.26f), (0.052f, 0.26f), (0.032f, 0.17f), (0.028f, 0)], sides, 0.3f);
                            // A black funnel inside the trumpet, ending 1 mm below its rim, makes
                            // it look hollow.
                            Made.Of(Surface.Black).Spin([(0, 0.17f), (0.047f, 0.259f)], sides, 0);
                        });
                    }
                });
                break;
        }
    }

    /// <summary>Four pipes from each side of an engine into one that runs back along the body.</summary>
    public Fitter SidePipes(float front, float end, float y, Surface? surface = null, float outside = 0.06f)
    {
        var metal = surface ?? Surface.Chrome;
        float x = 0.1f;
        // The widest side found, measured every 0.2, sets one x for the whole straight pipe. Sides
        // of 0.80, 0.86 and 0.84 with the default gap give 0.92. Here end must lie behind front.
        for (float z = front; z > end; z -= 0.2f) x = MathF.Max(x, SideAt(y, z));
        x += outside;
        Made.BothSides(_ =>
        {
            for (int i = 0; i < 4; i++)
            {
                // The four pipes come down between front - 0.20 and front - 0.53, all within the
                // collector below, which spans front - 0.10 to front - 0.55.
                float z = front - 0.11f * i;
                Made.Of(metal).Tube([new(SideAt(y + 0.26f, z) - 0.10f, y + 0.30f, z), new(x, y + 0.22f, z - 0.04f), new(x, y, z - 0.20f)],
                    0.024f, bend: 0.1f, sides: 8, lids: false);
            }
            Made.Of(Surface.Chrome).Tube([new(x, y, front - 0.10f), new(x, y, front - 0.55f)], 0.045f, sides: 12);
            Pipe(new(x, y, front - 0.50f), new(x + 0.02f, y - 0.02f, end), 0.036f, surface);
        });
        return this;
    }

    /// <summary>Pipes that rise beside the cabin like on a lorry.</summary>
    public Fitter Chimneys(float front, float z, float y, float top, Surface? surface = null)
    {
        // The wider of the two places counts, so the pipe clears the body both where it leaves and
        // where it rises.
        float x = MathF.Max(SideAt(y + 0.2f, z), SideAt(y + 0.2f, front)) + 0.10f;
        Made.BothSides(_ =>
        {
            Made.Of(surface ?? Surface.Chrome).Tube([new(SideAt(y + 0.2f, front) - 0.08f, y + 0.20f, front),
                new(x, y + 0.14f, front - 0.12f), new(x, y + 0.12f, z), new(x, top - 0.3f, z - 0.10f)], 0.045f, bend: 0.16f, lids: false);
            // Slightly thicker than the tube and started 2 cm below its end, so it covers the open
            // joint.
            Pipe(new(x, top - 0.32f, z - 0.095f), new(x, top, z - 0.17f), 0.050f, surface);
        });
        return this;
    }
}
