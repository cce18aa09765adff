/*
 * Turns the live particles into squares that go out in one triangle call. For each particle, Draw
 * derives size, colour and place, skips what would not show, and takes two half-axes from its
 * angle or, with Stretch, from its velocity. CellOf then chooses the sheet cell and Add writes
 * four corners. The corner and index buffers are static, shared by all systems, so two draws must
 * not fill them at once.
 */
using System.Numerics;
using System.Runtime.InteropServices;

namespace Sorvik.Engine;

/// <summary>The particles as squares that face the camera.</summary>
public sealed partial class ParticleSystem
{
    /// <summary>
    /// The road is at height 0. Sprites that reach below it are squashed, because the road would cut a straight edge into them.
    /// </summary>
    private const float Floor = 0.03f;

    /// <summary>
    /// Camera distances in particle radii.
    /// A particle that would fill the view fades out: the player must see the road, and software rendering pays for every pixel.
    /// </summary>
    private const float GoneAt = 2.4f, WholeFrom = 5;

    private static readonly List<Vertex> corners = new(4 * 1024);
    /// <summary>
    /// Never cleared: the pattern is the same for any squares, so the list only grows and each draw
    /// takes the slice it needs.
    /// </summary>
    private static readonly List<uint> indices = new(6 * 1024);

    public override Vector3 Center => Node.Position;

    /// <summary>Particles that stay in the world, or are carried through it, may be anywhere by now.</summary>
    public override float Radius =>
        particles.Count == 0 ? 0 : Style.StaysInWorld || Forward != null ? float.PositiveInfinity : Reach * StyleScale;

    /// <summary>
    /// An upper bound built from start offset, size, travel at full speed and fall over the longest
    /// life. The default style gives 0.1 + 1.73 + 1 + 1 + 0 = 3.83.
    /// </summary>
    private float Reach => Style.Radius + Style.Box.Length() + Style.Size.High + (StartSpeed ?? Style.Speed.High) * Style.Life.High
        + MathF.Abs(Style.Gravity) * Style.Life.High * Style.Life.High / 2;

    protected internal override void Draw(DrawList list)
    {
        if (Material == null || particles.Count == 0) return;
        corners.Clear();
        var camera = list.Camera.Node;
        Vector3 right = camera.Right, up = camera.Up, eye = camera.Position;
        // World-space particles had the object's scale applied when they were emitted; applying it
        // here too would count it twice.
        float scale = Style.StaysInWorld ? 1 : StyleScale;
        uint surface = Pack.Unit(Style.Additive, Style.Lit, 0, 0);
        var center = Node.Position;
        // Corners are stored relative to the centre, so the floor is too: with the object at
        // height 2 it is -1.97.
        float lowest = list.Camera.Orthographic ? float.MinValue : Floor - center.Y;
        foreach (ref readonly var particle in CollectionsMarshal.AsSpan(particles))
        {
            float age = particle.Age / particle.Life;
            float half = particle.Size * scale * (Style.SizeOverLife?.At(age) ?? 1) / 2;
            var color = particle.Color * Color.Lerp(Color.White, Style.EndTint, age);
            color = color.WithAlpha(color.A * (Style.OpacityOverLife?.At(age) ?? 1));
            var place = Style.StaysInWorld ? particle.Position : Node.ToWorld(particle.Position);
            // Must come before the fade below, which divides by half.
            if (half <= 0) continue;
            // At 2.4 radii the factor is 0, at 3.7 it is 0.5, from 5 on it is 1.
            if (!list.Camera.Orthographic)
                color = color.WithAlpha(color.A * Math.Clamp((Vector3.Distance(place, eye) / half - GoneAt) / (WholeFrom - GoneAt), 0, 1));
            if (color.A <= 0.002f) continue;
            Vector3 across, along;
            if (Style.Stretch > 0)
            {
                var velocity = Style.StaysInWorld ? particle.Velocity : Vector3.Transform(particle.Velocity, Node.Rotation) * scale;
                // Half, because the sprite extends both ways from its middle: speed 10 with
                // Stretch 0.1 gives a length of 1.
                along = velocity * (Style.Stretch / 2);
                // Slow particles keep at least their square size, and a motionless one has no
                // direction to normalize.
                if (along.LengthSquared() < half * half) along = along == default ? up * half : Vector3.Normalize(along) * half;
                var flat = Vector3.Cross(along, place - eye);
                // The cross product vanishes when the particle flies straight along the line of
                // sight.
                across = flat.LengthSquared() < 1e-9f ? right * half : Vector3.Normalize(flat) * half;
            }
            else
            {
                var (sin, cos) = MathF.SinCos(particle.Angle);
                across = (right * cos + up * sin) * half;
                along = (up * cos - right * sin) * half;
            }
            Add(place - center, across, along, CellOf(particle, age), Pack.Unit(color), surface);
        }
        foreach (ref var corner in CollectionsMarshal.AsSpan(corners)) corner.Position.Y = Math.Max(corner.Position.Y, lowest);
        while (indices.Count < corners.Count / 4 * 6) AddSquare((uint)indices.Count / 6 * 4);
        list.Triangles(Material, Matrix4x4.CreateTranslation(center), CollectionsMarshal.AsSpan(corners),
            CollectionsMarshal.AsSpan(indices)[..(corners.Count / 4 * 6)]);
    }

    private int CellOf(in Particle particle, float age)
    {
        int cells = Style.Sheet.Columns * Style.Sheet.Rows;
        // With 8 cells, a value of 0.5 gives cell 4; a value of exactly 1 would give 8, hence the
        // limit to 7.
        return Cell ?? Math.Min(cells - 1, (int)((Style.PlaysSheet ? age : particle.Chance) * cells));
    }

    private void Add(Vector3 place, Vector3 across, Vector3 along, int cell, uint color, uint surface)
    {
        var (columns, rows) = Style.Sheet;
        var size = new Vector2(1f / columns, 1f / rows);
        // Cells count along rows: cell 5 of a 4 by 2 sheet is column 1, row 1, so its corner is
        // (0.25, 0.5).
        var corner = new Vector2(cell % columns, cell / columns) * size;
        var vertex = new Vertex { Color = color, Surface = surface, Normal = Pack.Normal(Vector3.UnitY) };
        corners.Add(vertex with { Position = place - across + along, Uv = corner });
        corners.Add(vertex with { Position = place + across + along, Uv = corner + size with { Y = 0 } });
        corners.Add(vertex with { Position = place + across - along, Uv = corner + size });
        corners.Add(vertex with { Position = place - across - along, Uv = corner + size with { X = 0 } });
    }

    /// <summary>
    /// Both triangles share the diagonal from the first to the third corner, so Add must keep its
    /// order around the square.
    /// </summary>
    private static void AddSquare(uint first) => indices.AddRange([first, first + 1, first + 2, first, first + 2, first + 3]);
}
