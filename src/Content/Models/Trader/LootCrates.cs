/*
 * Turns each entry of Designs into a body mesh, a lid mesh and an emblem texture, named by its
 * index. Make runs the table: Body and Lid shape the solids from shared measures, and Write turns
 * a solid into vertices with baked shading and texture coordinates. Body draws the medal with a
 * surface of its own, by which Write finds the corners that show the emblem. Surface state matters
 * throughout: what Of sets on a Solid holds for the shapes that follow, so the order of the calls
 * decides their colour. Loot writes its meshes through Write too, without a medal.
 */
using System.Numerics;
using SkiaSharp;
using Sorvik.Engine;
using Sorvik.Game;

namespace Sorvik.Content;

/// <summary>
/// The loot boxes as models, in the colours of their icons: planks with gaps through which the light inside shows, metal straps, and a
/// medal with an emblem. The front looks towards -z; the lid is a mesh of its own around its hinge.
/// </summary>
internal static class LootCrates
{
    /// <param name="Light">The colour of the light inside.</param>
    /// <param name="Pomp">0 for a plain crate, 1 with studs, 2 also with spikes. The opening animation uses it too.</param>
    public sealed record Design(uint Paint, uint Metal, uint Light, Func<Outline> Emblem, int Pomp);

    /// <summary>
    /// Paints and metals that several designs share; a colour that is written out in the table
    /// belongs to that entry alone.
    /// </summary>
    private const uint Bronze = 0xc87a40, Silver = 0xb4c2d0, Gold = 0xf0b428, Steel = 0x7f8b96, Wood = 0x9a6030, Olive = 0x5f6d3a;
    /// <summary>
    /// Body and lid both build on these, so their edges and straps meet. The box is 1.2 wide and
    /// 0.76 deep; Strap is the distance of a strap from the middle.
    /// </summary>
    private const float HalfWidth = 0.6f, HalfDepth = 0.38f, Height = 0.62f, LidHeight = 0.27f, Wall = 0.05f, Strap = 0.37f;
    /// <summary>
    /// Body places the medal by these and Write lays the emblem over it by the same two, so the
    /// picture follows when they change.
    /// </summary>
    private const float MedalRadius = 0.175f, MedalHeight = 0.41f;
    private const int EmblemSize = 256;

    /// <summary>
    /// The top edge at the back. Lid has its origin here, so a closed lid stands at this point and
    /// opens by turning about x.
    /// </summary>
    public static readonly Vector3 Hinge = new(0, Height, HalfDepth);

    /// <summary>In the order of <see cref="CrateStage.Kinds"/>.</summary>
    public static readonly Design[] Designs =
    [
        new(0x454b54, Bronze, 0xff9a48, static () => Glyphs.Skull, 0),
        new(Wood, Steel, 0xffc070, static () => Glyphs.Exclamation, 0),
        new(0x24527e, Steel, 0x70c0ff, static () => Glyphs.Car, 0),
        new(0x7c8690, Silver, 0xb0dcff, static () => Glyphs.Skull, 1),
        new(0xb82618, Gold, 0xffd040, static () => Glyphs.Skull, 2),
        new(0x2f84c8, Silver, 0x70c0ff, static () => Glyphs.Car, 1),
        new(0xe0621a, Silver, 0xffa850, static () => Glyphs.Wrench, 1),
        new(0x7e3cc0, Silver, 0xd090ff, static () => Glyphs.Gear, 1),
        new(Olive, Steel, 0xd8f070, static () => Glyphs.Rifle, 1),
        new(0x1f9e8e, Steel, 0x70ffe0, static () => Glyphs.Spring, 1),
        new(Olive, 0x4a4f57, 0xffd860, static () => Glyphs.Bullet, 0),
        new(0x1f9e8e, Gold, 0x90ffd8, static () => Glyphs.Chest, 2),
        new(0x7e3cc0, Gold, 0xe090ff, static () => Glyphs.Bolt, 2),
        new(0xe0621a, Gold, 0xffc040, static () => Glyphs.Star, 2),
        new(Wood, Bronze, 0xffb060, static () => Glyphs.Cards, 1),
    ];

    /// <summary>
    /// Plain white that glows. The design's Light does not enter the mesh.
    /// </summary>
    private static readonly Surface inside = Surface.Of(0xffffff, 1, glow: 1);

    /// <summary>
    /// The kind is the index in Designs, so moving an entry in the table renames its meshes and its
    /// emblem.
    /// </summary>
    public static string BodyOf(int kind) => $"crates/{kind}/body";
    public static string LidOf(int kind) => $"crates/{kind}/lid";
    public static string EmblemOf(int kind) => $"crates/{kind}/emblem";

    public static void Make(AssetOutput output)
    {
        foreach (var (kind, design) in Designs.Index())
        {
            // Write compares surfaces to find the medal, so this must differ from the others on
            // the crate. The straps have the same colour but other values, 0.3 and 1; if they were
            // equal, the emblem would spread over them.
            var medal = Surface.Of(design.Metal, 0.6f, 0.5f);
            Write(output, BodyOf(kind), Body(design, medal), medal);
            Write(output, LidOf(kind), Lid(design), medal);
            var emblem = new Sheet(EmblemSize, EmblemSize).Drawn(canvas =>
            {
                using var ink = new SKPaint { IsAntialias = true, Color = SKColors.White };
                // Maps a square of 64 units to the whole sheet, 4 pixels to a unit. Scaled by 0.7,
                // such a square has a diagonal of 0.99 sheet widths, just under the medal's
                // diameter.
                canvas.Scale(EmblemSize / 64f);
                canvas.DrawPath(design.Emblem().Scale(0.7f).Path, ink);
            });
            output.Texture(EmblemOf(kind), EmblemSize, EmblemSize, PixelFormat.Rgba8, emblem.ToBytes());
        }
    }

    private static Surface MetalOf(Design design) => Surface.Of(design.Metal, 0.3f, 1);

    /// <summary>No two planks have quite the same tone.</summary>
    private static Surface PlankOf(Design design, int number) =>
        new(Surface.Of(design.Paint, 0).Color * (0.9f + 0.07f * (number * 2 % 3)), 0.7f);

    private static Solid Body(Design design, Surface medal)
    {
        const int Planks = 3;
        // Pitch shares out what foot and rim leave: 0.49 / 3 = 0.163 for a plank with its gap.
        const float Gap = 0.016f, Foot = 0.07f, Rim = 0.06f, Pitch = (Height - Foot - Rim) / Planks;
        var s = new Solid();
        // The glowing core ends in the middle of the front and back boards, at z = 0.355 between
        // 0.33 and 0.38, so it shows in the gaps but never stands out.
        s.Of(inside).Block(new(-HalfWidth + Wall, Foot, -HalfDepth + Wall / 2),
            new(HalfWidth - Wall, Height - 0.04f, HalfDepth - Wall / 2));
        // Half a gap is left at either end of a plank, 0.016 between two planks and 0.008 next to
        // foot and rim. The first runs from 0.078 to 0.225.
        for (int i = 0; i < Planks; i++)
            Ring(s.Of(PlankOf(design, i)), Foot + i * Pitch + Gap / 2, Foot + (i + 1) * Pitch - Gap / 2, 0);
        Ring(s.Of(MetalOf(design)), 0, Foot, 0.03f);
        // Still in metal from the line above. It ends at 0.614 and the lid begins at 0.626, which
        // leaves a slit between them.
        Ring(s, Height - Rim, Height - 0.006f, 0.03f);
        s.BothSides(_ =>
        {
            foreach (float side in (ReadOnlySpan<float>)[-1, 1])
            {
                s.Box(new(Strap, Height / 2, side * HalfDepth), new(0.11f, Height - 0.02f, 0.05f), 0.012f);
                s.Box(new(HalfWidth - 0.02f, Height / 2, side * (HalfDepth - 0.02f)), new(0.085f, Height - 0.02f, 0.085f), 0.014f);
            }
            // Gives studs at 0.14, 0.31 and 0.48, on the front only. Their z is the outer face of
            // the strap, half its thickness of 0.05 in front of the boards.
            for (float y = 0.14f; y < Height - 0.1f; y += 0.17f) Stud(s, design, new(Strap, y, -HalfDepth - 0.025f), -Vector3.UnitZ);
            s.Tube([new(HalfWidth, 0.42f, -0.15f), new(HalfWidth + 0.09f, 0.34f, -0.15f), new(HalfWidth + 0.09f, 0.34f, 0.15f),
                new(HalfWidth, 0.42f, 0.15f)], 0.02f, 8);
        });

        var middle = new Vector3(0, MedalHeight, -HalfDepth);
        // The backing is 0.045 wider than the medal and 0.005 shallower, so it frames the medal
        // without covering it.
        s.Rod(middle, middle - Vector3.UnitZ * 0.075f, MedalRadius + 0.045f, 0.025f, 32);
        if (design.Pomp == 2)
            for (int i = 0; i < 14; i++)
            {
                // The angle starts at the top and goes round in steps of 25.7 degrees. A spike
                // begins at 0.2, inside the backing's radius of 0.22, so no gap shows at its root.
                var (sin, cos) = MathF.SinCos(i * MathF.Tau / 14);
                s.Spike(middle + new Vector3(sin * 0.2f, cos * 0.2f, -0.045f), middle + new Vector3(sin * 0.31f, cos * 0.31f, -0.05f),
                    0.04f, 4);
            }
        return s.Of(medal).Rod(middle, middle - Vector3.UnitZ * 0.08f, MedalRadius, 0, 32);
    }

    /// <summary>Four boards around the crate that stand out by <paramref name="by"/>.</summary>
    private static void Ring(Solid s, float low, float high, float by)
    {
        float x = HalfWidth + by, z = HalfDepth + by;
        s.Block(new(-x, low, -z), new(x, high, Wall - HalfDepth), 0.012f).Block(new(-x, low, HalfDepth - Wall), new(x, high, z), 0.012f);
        // The side boards are 0.004 shorter at each end and stand out 0.002 more than the front
        // and back, so that no two faces share a plane at the corners.
        s.BothSides(_ => s.Block(new(HalfWidth - Wall, low, -z + 0.004f), new(x + 0.002f, high, z - 0.004f), 0.012f));
    }

    private static void Stud(Solid s, Design design, Vector3 place, Vector3 outward)
    {
        // Takes whatever surface is set. Only the spike uses the direction; a ball sits half sunk
        // in its place.
        if (design.Pomp == 2) s.Spike(place, place + outward * 0.085f, 0.034f);
        else s.Ball(place, new Vector3(design.Pomp == 1 ? 0.027f : 0.018f), 8);
    }

    /// <summary>
    /// The shift moves the lid's middle from the hinge to above the crate, and 0.006 up.
    /// </summary>
    private static Solid Lid(Design design) => new Solid().At(new Vector3(0, 0.006f, -HalfDepth), s =>
    {
        const int Planks = 5;
        const float Rim = 0.055f, Step = MathF.PI / Planks;
        Ring(s.Of(MetalOf(design)), 0, Rim, 0.03f);
        s.Of(PlankOf(design, 0)).Block(new(-HalfWidth, 0.02f, -HalfDepth), new(HalfWidth, 0.04f, HalfDepth));
        for (int i = 0; i < Planks; i++)
        {
            Vector3 from = OnArch(i * Step), to = OnArch((i + 1) * Step);
            float length = Vector3.Distance(from, to);
            var along = Vector3.Normalize(to - from);
            // Makes y point out of the arch and z run along it. The order in the cross product
            // matters: for the topmost plank, along is +z and the result is +y; swapped, the
            // planks would face inwards.
            s.At(Solid.Facing((from + to) / 2, along, Vector3.Cross(along, Vector3.UnitX)), _ =>
            {
                // This layer runs the full length while the plank above it is 0.012 shorter, so
                // light shows at each bend.
                s.Of(inside).Box(new(0, -0.035f, 0), new(2 * HalfWidth - 0.1f, 0.01f, length), 0);
                s.Of(PlankOf(design, i)).Box(new(0, -0.012f, 0), new(2 * HalfWidth, 0.04f, length - 0.012f), 0.01f);
                s.Of(MetalOf(design)).BothSides(_ =>
                {
                    // Longer than the plank, so that neighbouring pieces overlap at the bend and
                    // the strap looks unbroken.
                    s.Box(new(Strap, 0.004f, 0), new(0.11f, 0.05f, length + 0.018f), 0.012f);
                    s.Box(new(HalfWidth - 0.02f, -0.004f, 0), new(0.085f, 0.06f, length + 0.016f), 0.012f);
                    Stud(s, design, new(Strap, 0.028f, 0), Vector3.UnitY);
                });
            });
        }
        Vector2[] gable = [.. Enumerable.Range(0, Planks + 1).Select(i => OnArch(i * Step)).Select(static at => new Vector2(at.Z, at.Y))];
        // The turn sends the plate's x to -z, which swaps front and back. The gable still fits
        // because the arch is the same on both sides.
        s.Of(PlankOf(design, 1)).BothSides(_ =>
            s.At(Matrix4x4.CreateRotationY(MathF.PI / 2) * Matrix4x4.CreateTranslation(HalfWidth - 0.02f, -0.01f, 0), _ =>
                s.Plate(gable, 0.03f)));

        // Half an ellipse from the front edge at 0 to the back edge at pi. The corners next to the
        // top, at 72 and 108 degrees, lie at 0.055 + 0.215 * 0.951 = 0.26.
        static Vector3 OnArch(float angle) => new(0, Rim + (LidHeight - Rim) * MathF.Sin(angle), -HalfDepth * MathF.Cos(angle));
    });

    /// <param name="medal">The surface that shows the emblem, if any does.</param>
    public static void Write(AssetOutput output, string name, Solid solid, Surface? medal = null)
    {
        var (corners, indices) = Corners.Make(solid);
        // One value for each corner, in the same order, which is why the index below fits both
        // lists.
        float[] free = new RayTree(solid.Faces).Openness(corners, indices, 24);
        output.Mesh<Vertex>(name, [.. corners.Select((corner, i) =>
        {
            var surface = Surface.At(corner.Material);
            // Runs from 0 to 1 across the medal: x = -0.175 gives 0 and x = 0.175 gives 1. The
            // height is subtracted the other way round, so the picture's first row is at the top.
            var onMedal = new Vector2(corner.Position.X, MedalHeight - corner.Position.Y) / (2 * MedalRadius) + new Vector2(0.5f);
            // Keeps hidden corners from going black: an openness of 0 still gives 0.45, and 1
            // gives 1.
            float open = 0.45f + 0.55f * free[i];
            return new Vertex
            {
                Position = corner.Position,
                Normal = Pack.Normal(corner.Normal),
                Color = Pack.Unit(surface.Color, surface.Glow),
                Uv = surface == medal ? onMedal : corner.BoxUv * (surface.Metal > 0 ? new Vector2(1.6f) : new Vector2(0.5f, 2.2f)),
                Surface = Pack.Unit(surface.Metal, open, corner.Edge, surface == medal ? 1 : 0),
            };
        })], indices, static vertex => vertex.Position);
    }
}
