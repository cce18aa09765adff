/*
 * Builds a road that seems endless out of one ground mesh, repeated along z, and a camera that
 * drives one segment and jumps back. Build sets the bend, then adds road, camera, boxes, skid
 * marks and explosion; other scenes can call AddRoad alone. Height shapes the ground and also
 * seats the boxes on it, so both follow a change there. Slide finds its place from the main camera
 * on each step, so a camera has to exist by then.
 */
using System.Numerics;
using Sorvik.Content;
using Sorvik.Engine;

namespace Sorvik.Workshop;

/// <summary>Two thousand boxes beside a bent road, with fog, sky, shadows and post effects.</summary>
internal static class RoadScene
{
    /// <summary>
    /// The ground mesh, the waves in Height and the jump in Drive share this length.
    /// RoadTextures.Map draws 150 m as well, so change its picture along with it.
    /// </summary>
    private const float SegmentLength = 150;

    public static void Build(Lighting light)
    {
        // Static, so it stays set after this call; AddRoad leaves it alone.
        Bend.Amount = new Vector2(2.2f, 0.6f);
        AddRoad(light);
        AddCamera();
        AddBoxes();
        AddSkidMarks();
        AddExplosion();
    }

    /// <summary>
    /// Repeat gets the builder itself, not a finished effect, and calls it on its first frame.
    /// </summary>
    public static void AddExplosion() => new Node("Explosion") { Position = new Vector3(-5, 1.2f, 42) }.Add(new Repeat(Blasts.Build));

    /// <summary>Sun, sky and an empty road between dunes, for other scenes too.</summary>
    public static void AddRoad(Lighting? light = null)
    {
        Lighting.Current = light ?? Looks.Desert();
        Renderer.Sky = new Material("Sky") { MainTexture = RoadTextures.Sky() };
        AddGround();
    }

    /// <summary>Two invisible wheels leave skid marks on the road ahead.</summary>
    private static void AddSkidMarks()
    {
        // One pixel in the order red, green, blue, alpha. Alpha 200 of 255 lets about a fifth of
        // the road show through.
        var rubber = new Texture(new Picture(1, 1, [40, 38, 40, 200])) { Mipmaps = false };
        // Slide keeps this height, so the marks lie 15 mm above the road rather than in the same
        // plane.
        var axle = new Node("Axle") { Position = new Vector3(0, 0.015f, 0) };
        axle.Add(new Slide());
        new Node("Shadow", axle) { LocalScale = new Vector3(3.2f, 1, 6) }
            .Add(new MeshRenderer(Meshes.Flat, new Material("Blob")) { CastsShadow = false });
        // The wheels are children of the axle, so they swing round with it and draw two tracks 1.6
        // m apart.
        foreach (float side in (float[])[-0.8f, 0.8f])
            new Node("Wheel", axle) { LocalPosition = new Vector3(side, 0, 0) }
                .Add(new Trail(new Material("Decal") { MainTexture = rubber }) { IsFlat = true, Width = 0.24f, Life = 1.5f });
    }

    private sealed class Slide : Component, IStep
    {
        public void Step()
        {
            // Swings between 4 and 24 m ahead of the camera, while x below swings between 1.5 and
            // 6.5 at another rate, so the path does not simply repeat one loop.
            float time = (float)Clock.Time, ahead = 14 + 10 * MathF.Sin(time * 1.3f);
            // Kept to get the direction of travel, which the axle then faces. Without any movement
            // there is no direction, so it keeps its old one.
            var before = Node.Position;
            Node.Position = new Vector3(4 + 2.5f * MathF.Sin(time * 1.9f), before.Y, Camera.Main!.Node.Position.Z + ahead);
            if (Node.Position != before) Node.LookAt(Node.Position + (Node.Position - before) with { Y = 0 });
        }
    }

    /// <summary>Sets off an effect every two seconds.</summary>
    private sealed class Repeat(Func<Node, ParticleSystem> build) : Component
    {
        protected override void OnFirstFrame()
        {
            // Built once for this node; the timer only plays the same effect again.
            var effect = build(Node);
            Every(0, 2, () => effect.Play());
        }
    }

    /// <summary>
    /// Pass false for a camera that stays at the start. Drive repeats the height of 5.3, so change
    /// both together.
    /// </summary>
    public static void AddCamera(bool drives = true)
    {
        var camera = new Node("Camera") { Tag = "MainCamera", Position = new Vector3(0, 5.3f, 0), LocalEuler = new Vector3(15.5f, 0, 0) };
        camera.Add(new Camera
        {
            FieldOfView = 45,
            Far = Quality.Level.Far,
            PostEffects = PostEffectsScene.WhileDriving(),
        });
        if (drives) camera.Add(new Drive());
    }

    /// <summary>Down the road at the pace of a run, and back to its start.</summary>
    private sealed class Drive : Component, IStep
    {
        public void Step()
        {
            // 40 m/s, so a segment takes 3.75 s.
            float z = Node.Position.Z + 40 * Clock.Delta;
            // Subtracting the length, rather than starting at 0, keeps the overshoot: 150.4
            // becomes 0.4 and the pace stays even.
            Node.Position = new Vector3(0, 5.3f, z > SegmentLength ? z - SegmentLength : z);
            // 0.6 m above the road and 11 m ahead of the camera. It has to move with the camera on
            // each step, or the light would stay behind.
            Lighting.Current.HeadlightPosition = Node.Position + new Vector3(0, -4.7f, 11);
        }
    }

    private static void AddGround()
    {
        // Metres from the middle of the road: close together on the road, wider apart towards the
        // dunes.
        float[] columns = [0, 1.5f, 3, 4.5f, 6, 7.5f, 9.3f, 11, 14, 18, 24, 32, 45, 62, 85, 120, 190];
        // Mirrors the distances without a second 0, giving 33 columns from -190 to 190. They must
        // rise from left to right, or the triangles below would turn over.
        float[] across = [.. columns[1..].Reverse().Select(static x => -x), .. columns];
        const int Rows = 30;
        var vertices = new List<Vertex>();
        var indices = new List<uint>();
        for (int row = 0; row <= Rows; row++)
            foreach (float x in across)
            {
                // Thirty steps of 5 m; the last row lies at exactly 150, where the next copy
                // begins.
                float z = row * SegmentLength / Rows;
                // The normal comes from the heights 1 m to each side, and the 2 is the distance
                // between those samples. The map spans x from -32 to 32, and its v runs backwards
                // because the picture's top row is the farthest.
                vertices.Add(new Vertex
                {
                    Position = new Vector3(x, Height(x, z), z),
                    Normal = Pack.Normal(Vector3.Normalize(new Vector3(Height(x - 1, z) - Height(x + 1, z), 2,
                        Height(x, z - 1) - Height(x, z + 1)))),
                    Color = Pack.Unit(1, 1, 1, 0),
                    Uv = new Vector2((x + 32) / 64, 1 - z / SegmentLength),
                });
            }
        for (uint row = 0; row < Rows; row++)
            for (uint column = 0; column + 1 < across.Length; column++)
            {
                // Vertices lie row after row, 33 to a row: row 1, column 2 gives near 35 and far
                // 68, and so the triangles 35, 68, 69 and 35, 69, 36.
                uint near = row * (uint)across.Length + column, far = near + (uint)across.Length;
                indices.AddRange([near, far, far + 1, near, far + 1, near + 1]);
            }
        var mesh = new Mesh([.. vertices], [.. indices]);
        var material = new Material("Ground") { MainTexture = RoadTextures.Map() };
        material.Set("_Detail", RoadTextures.Detail());
        // Four copies reach 600 m, which leaves at least 450 m of ground ahead before the camera
        // jumps back.
        for (int i = 0; i < 4; i++)
            new Node("Ground") { Position = new Vector3(0, 0, i * SegmentLength) }
                .Add(new MeshRenderer(mesh, material) { CastsShadow = false });
    }

    /// <summary>Flat beside the road, dunes farther out; the same at both ends of a segment.</summary>
    private static float Height(float x, float z)
    {
        // The first runs from 0 at 12 m to 1 at 34 m and brings in the dunes; the second, from 40
        // to 110 m, lifts the land behind them.
        float side = Math.Clamp((MathF.Abs(x) - 12) / 22, 0, 1), far = Math.Clamp((MathF.Abs(x) - 40) / 70, 0, 1);
        // Two and five whole waves to a segment make the height at z 150 equal to that at 0. A
        // fraction of a wave would open a step between the copies.
        float wave = MathF.Sin(z / SegmentLength * MathF.Tau * 2 + x * 0.09f)
            + MathF.Sin(z / SegmentLength * MathF.Tau * 5 - x * 0.05f) * 0.4f;
        // The wave stays within 1.4 either way, so the bracket runs from 0.16 to 4.64 and the
        // ground does not sink below the road. Squaring makes the dunes start gently: halfway, at
        // 23 m, they have a quarter of their height.
        return side * side * (2.4f + 1.6f * wave) + far * 7;
    }

    public static void AddBoxes()
    {
        Mesh box = Boxes.Bevelled(0.06f), lamp = Boxes.Bevelled(0.06f, glow: 0.8f);
        var material = new Material("World");
        material.Set("_Layers", RoadTextures.Layers());
        uint[] colors = [0xb5603e, 0xc8744a, 0x8a8478, 0x5f7a80, 0xd98f5c, 0x9c5638];
        // A fixed seed gives the same boxes in each run, as long as the draws below keep their
        // number and order.
        var random = new Rng(7);
        for (int i = 0; i < 2000; i++)
        {
            // Squaring crowds the boxes near the road: a draw of 0.5 gives 0.25, so x is 29.25 and
            // the size grows by 2.25. The farthest stand at 85.5 m, up to six times as big.
            float side = random.Chance(0.5f) ? -1 : 1, away = MathF.Pow(random.Value, 2);
            float x = side * (10.5f + 75 * away), z = random.Range(0f, 3 * SegmentLength);
            float size = random.Range(0.5f, 1.4f) * (1 + 5 * away);
            // Drawn for the lit boxes too, though they replace it, so that the draws stay in step.
            var color = Color.Rgb(random.Pick(colors)) * random.Range(0.8f, 1.1f);
            // Every twentieth is lit from inside.
            if (i % 20 == 0) color = Color.Rgb(i % 40 == 0 ? 0xff9a30u : 0x40d8ffu);
            new Node("Box")
            {
                // Takes the height at the box's own place and sinks it 5 cm, as the ground slopes
                // under it.
                Position = new Vector3(x, Height(x, z) - 0.05f, z),
                LocalEuler = new Vector3(0, random.Range(0f, 90f), 0),
                LocalScale = new Vector3(size, size * random.Range(0.6f, 2.2f), size),
            }.Add(new MeshRenderer(i % 20 == 0 ? lamp : box, material) { Look = Look.Plain with { Tint = color } });
        }
    }
}
