using System.Numerics;

namespace Sorvik.Content;

// Building blocks for window guards. Each window is a quad whose coordinates run from 0 to 1, starting at its lower left corner.
internal sealed partial class Fitter
{
    private const float PaneGap = 0.026f;

    private readonly record struct Place(Vector3 Point, Vector3 Out);

    /// <summary>
    /// Calls back for each window, side windows on both sides, with a function that maps pane coordinates to points in front of the glass.
    /// </summary>
    private void EachPane(Action<Func<float, float, Place>, Vector2> build)
    {
        foreach (var (axis, from, corners, frame) in body.Windows)
        {
            var size = new Vector2(Vector2.Distance(corners[0], corners[1]) + Vector2.Distance(corners[3], corners[2]),
                Vector2.Distance(corners[0], corners[3]) + Vector2.Distance(corners[1], corners[2])) / 2;
            var middle = (corners[0] + corners[1] + corners[2] + corners[3]) / 4;
            Place At(float u, float v)
            {
                if (frame != null)
                    return new Place(Vector3.Lerp(Vector3.Lerp(frame[0], frame[1], u), Vector3.Lerp(frame[3], frame[2], u), v), axis);
                // Beyond the pane's edge, continue straight instead of following the cabin as it curves away.
                Vector2 place = On(u, v), inside = On(Math.Clamp(u, 0.04f, 0.96f), Math.Clamp(v, 0.04f, 0.96f));
                var point = BodySeat.On(body.Seats, axis, from, inside, middle) + BodySeat.Place(axis, place - inside, 0);
                var outwards = Vector3.Normalize(axis + new Vector3(0, 0.45f, 0));
                return new Place(point + outwards * PaneGap, outwards);
            }
            Vector2 On(float u, float v) => Vector2.Lerp(Vector2.Lerp(corners[0], corners[1], u), Vector2.Lerp(corners[3], corners[2], u),
                v);
            if (axis.X != 0) Made.BothSides(_ => build(At, size));
            else build(At, size);
        }
    }

    private void Rod(Func<float, float, Place> at, Vector2 from, Vector2 to, float radius)
    {
        // Wire is too thin to show its bends and its ends.
        if (radius < 0.01f || !IsFine && from.X == to.X)
        {
            Made.Tube([at(from.X, from.Y).Point, at(to.X, to.Y).Point], radius, sides: 3, lids: false);
            return;
        }
        var middle = (from + to) / 2;
        Made.Tube([at(from.X, from.Y).Point, at(middle.X, middle.Y).Point, at(to.X, to.Y).Point], radius, sides: 6, bend: 0, lids: IsFine);
    }

    public Fitter WindowFrames(Surface surface, float radius = 0.014f)
    {
        Made.Of(surface);
        EachPane((at, _) =>
        {
            Rod(at, new(0, 0), new(1, 0), radius);
            Rod(at, new(0, 1), new(1, 1), radius);
            Rod(at, new(0, 0), new(0, 1), radius);
            Rod(at, new(1, 0), new(1, 1), radius);
        });
        return this;
    }

    /// <summary>One bar every <paramref name="step"/> metres.</summary>
    public Fitter WindowBars(float step, bool standing, Surface surface, float radius = 0.012f)
    {
        Made.Of(surface);
        EachPane((at, size) =>
        {
            int count = Math.Max(1, (int)((standing ? size.X : size.Y) / step * (IsFine ? 1 : 0.6f)));
            for (int i = 0; i < count; i++)
            {
                float share = (i + 1f) / (count + 1);
                if (standing) Rod(at, new(share, 0), new(share, 1), radius);
                else Rod(at, new(0, share), new(1, share), radius);
            }
        });
        return this;
    }

    /// <summary>Plates that leave a viewing slit of size <paramref name="slit"/> at the height <paramref name="slitAt"/>.</summary>
    public Fitter WindowPlates(Surface surface, float slit = 0.30f, float slitAt = 0.55f)
    {
        EachPane((at, size) =>
        {
            Plate(at, -0.02f, 1.02f, -0.02f, slitAt - slit / 2, surface);
            Plate(at, -0.02f, 1.02f, slitAt + slit / 2, 1.02f, surface);
        });
        return this;
    }

    /// <summary>Boards nailed over the glass.</summary>
    public Fitter WindowBoards(int count, Surface? surface = null)
    {
        EachPane((at, _) =>
        {
            for (int i = 0; i < count; i++)
            {
                float middle = (i + 0.5f) / count, lean = 0.05f * MathF.Sin(i * 2.1f + 0.7f), half = 0.34f / count;
                Plate((u, v) => at(u, v + lean * (2 * u - 1)), -0.05f, 1.05f, middle - half, middle + half, surface ?? Surface.Wood);
            }
        });
        return this;
    }

    /// <summary>A plate over a part of a pane, bent as the glass is.</summary>
    private void Plate(Func<float, float, Place> at, float left, float right, float low, float high, Surface surface)
    {
        const float Thick = 0.014f;
        // Glass is bent most in its middle: one flat piece would sink into it.
        int pieces = IsFine ? 3 : 2;
        Made.Of(surface);
        for (int i = 0; i < pieces; i++)
        {
            float a = left + (right - left) * i / pieces, b = left + (right - left) * (i + 1) / pieces;
            Place p = at(a, low), q = at(b, low), r = at(b, high), s = at(a, high);
            Vector3 p1 = p.Point + p.Out * Thick, q1 = q.Point + q.Out * Thick, r1 = r.Point + r.Out * Thick, s1 = s.Point + s.Out * Thick;
            // A pane's corners may run either way, but the plate's outer face must point outwards.
            bool turned = Vector3.Dot(Vector3.Cross(q1 - p1, r1 - p1), p.Out) < 0;
            Face(p1, q1, r1, s1, 0.14f);
            Face(s.Point, r.Point, q.Point, p.Point, 0);
            Face(p.Point, q.Point, q1, p1, 0.8f);
            Face(s1, r1, r.Point, s.Point, 0.8f);
            if (i == 0) Face(s.Point, p.Point, p1, s1, 0.5f);
            if (i == pieces - 1) Face(q.Point, r.Point, r1, q1, 0.5f);

            void Face(Vector3 a, Vector3 b, Vector3 c, Vector3 d, float edge)
            {
                if (turned) Made.Quad(d, c, b, a, edge);
                else Made.Quad(a, b, c, d, edge);
            }
        }
        if (!IsFine) return;
        Made.Of(Surface.Steel);
        foreach (float u in (ReadOnlySpan<float>)[left + 0.05f, right - 0.05f])
        {
            var bolt = at(u, (low + high) / 2);
            Made.Rod(bolt.Point + bolt.Out * Thick, bolt.Point + bolt.Out * (Thick + 0.01f), 0.011f, 0, 6);
        }
    }
}
