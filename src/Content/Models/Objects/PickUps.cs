/*
 * Draws the pick-up models into a Solid, centred near the origin instead of standing on the road:
 * they reach about 0.6 below it, so whatever places them has to lift them. As in Obstacles, a
 * shape takes the material that was set last. The fuel can, repair kit, coin and crate draw their
 * symbol through BothFaces, which runs the same drawing once at -z and once at +z. The bottles and
 * the rounds need no such call, as their shapes look alike from both sides.
 */
using System.Numerics;
using static Sorvik.Content.Skins;

namespace Sorvik.Content;

/// <summary>
/// The pick-up models, distinguishable at 60 m by outline and colour.
/// Each floats around its origin and carries its symbol on the front and the back.
/// </summary>
internal static class PickUps
{
    public static void FuelCan(Solid solid)
    {
        solid.Material = Fuel;
        solid.Box(new Vector3(0, 0, 0), new Vector3(0.98f, 1.2f, 0.42f), 0.09f);
        solid.Material = FuelDark;
        foreach (float x in (ReadOnlySpan<float>)[-0.2f, 0.08f, 0.36f])
            solid.Box(new Vector3(x - 0.12f, 0.71f, 0), new Vector3(0.1f, 0.16f, 0.14f), 0.02f);
        solid.Box(new Vector3(-0.04f, 0.8f, 0), new Vector3(0.74f, 0.09f, 0.16f), 0.03f);
        solid.At(Matrix4x4.CreateRotationZ(0.5f) * Matrix4x4.CreateTranslation(0.44f, 0.66f, 0), _ => solid.Cylinder(0.13f, 0.24f, 8));
        solid.Material = Yellow;
        // The cap sits on the end of the leaning spout: 0.44 - 0.24 sin 0.5 is about 0.33, and
        // 0.66 + 0.24 cos 0.5 is about 0.87. A change to the spout's length or tilt has to move
        // the cap too.
        solid.At(Matrix4x4.CreateRotationZ(0.5f) * Matrix4x4.CreateTranslation(0.33f, 0.86f, 0), _ => solid.Cylinder(0.15f, 0.1f, 8));
        BothFaces(solid, 0.215f, () =>
        {
            solid.Material = Clean;
            // Two bars, turned about 43 degrees either way, make an X.
            foreach (float turn in (ReadOnlySpan<float>)[0.75f, -0.75f])
                solid.At(Matrix4x4.CreateRotationZ(turn), _ => solid.Box(new Vector3(0.18f, 0.86f, 0.04f), 0));
        });
    }

    public static void NitroBottles(Solid solid)
    {
        // The bottles lean apart towards the top. At the foot their axes are 0.29 from the middle
        // and their radius is 0.27, so they don't touch.
        foreach (int side in (ReadOnlySpan<int>)[-1, 1])
            solid.At(Matrix4x4.CreateRotationZ(-side * 0.16f) * Matrix4x4.CreateTranslation(side * 0.29f, -0.62f, 0), _ =>
            {
                solid.Material = Nitro;
                solid.Lathe([new(0.2f, 0), new(0.27f, 0.06f), new(0.27f, 0.92f), new(0.2f, 1.1f), new(0.09f, 1.18f)], 12);
                solid.Material = Clean;
                // The label is 1.5 cm outside the bottle's wall, at a height that stays visible
                // between the two straps below.
                solid.Lathe([new(0.285f, 0.36f), new(0.285f, 0.62f)], 12);
                solid.Material = NitroDark;
                solid.Lathe([new(0.09f, 1.16f), new(0.09f, 1.28f), new(0.14f, 1.28f), new(0.14f, 1.38f)], 8);
            });
        solid.Material = DarkIron;
        // Half of the depth is 0.3, more than the label's radius of 0.285, so the straps pass in
        // front of the bottles.
        solid.Box(new Vector3(0, -0.36f, 0), new Vector3(1.12f, 0.09f, 0.6f), 0.02f);
        solid.Box(new Vector3(0, 0.2f, 0), new Vector3(0.98f, 0.09f, 0.6f), 0.02f);
    }

    public static void RepairKit(Solid solid)
    {
        solid.Material = Clean;
        solid.Box(new Vector3(0, 0, 0), new Vector3(1.3f, 0.98f, 0.44f), 0.07f);
        solid.Material = CrossBlue;
        // The handle's ends start 1 cm inside the case, whose top is at 0.49.
        solid.Tube([new(-0.26f, 0.48f, 0), new(-0.26f, 0.7f, 0), new(0.26f, 0.7f, 0), new(0.26f, 0.48f, 0)], 0.055f, 6, bend: 0.08f);
        BothFaces(solid, 0.225f, () =>
        {
            solid.Material = CrossBlue;
            // The upright is one bar, and the two squares beside it touch it without overlapping,
            // so the cross measures 0.72 both ways.
            solid.Box(new Vector3(0.24f, 0.72f, 0.05f), 0);
            solid.Box(new Vector3(-0.24f, 0, 0), new Vector3(0.24f, 0.24f, 0.05f), 0);
            solid.Box(new Vector3(0.24f, 0, 0), new Vector3(0.24f, 0.24f, 0.05f), 0);
        });
    }

    /// <summary>Five rounds as long as an arm, in their box.</summary>
    public static void Rounds(Solid solid)
    {
        solid.Material = AmmoBox;
        solid.Box(new Vector3(0, -0.34f, 0), new Vector3(1.5f, 0.5f, 0.5f), 0.05f);
        solid.Material = Ammo;
        solid.Box(new Vector3(0, -0.34f, 0), new Vector3(1.54f, 0.13f, 0.54f), 0);
        // The rounds are 0.25 thick and 0.28 apart, which leaves gaps of 3 cm. They start 11 cm
        // below the top of the box, so their feet are hidden.
        for (int i = -2; i <= 2; i++)
            solid.At(new Vector3(i * 0.28f, -0.2f, 0), _ =>
            {
                solid.Material = Ammo;
                solid.Cylinder(0.125f, 0.56f, 9);
                solid.Material = AmmoTip;
                // This place is relative to the round, so 0.56 has to equal the length of the
                // cylinder above.
                solid.At(new Vector3(0, 0.56f, 0), _ =>
                    solid.Lathe([new(0.115f, 0), new(0.1f, 0.16f), new(0.05f, 0.31f), new(0.012f, 0.37f)], 9));
            });
    }

    public static void Coin(Solid solid)
    {
        // The outline below runs from -0.03 to 0.17 along z, so this shift centres the coin's
        // thickness on the origin.
        solid.At(Matrix4x4.CreateTranslation(0, 0, -0.07f), _ =>
        {
            solid.Material = Gold;
            // Spin takes pairs of radius and z. This rim and the two discs trace one outline from
            // axis to axis, so the second disc runs inwards. The rim stands 3 cm above both discs
            // and frames the skull.
            solid.Spin([(0.43f, 0.14f), (0.46f, 0.17f), (0.58f, 0.17f), (0.62f, 0.13f), (0.62f, 0.01f), (0.58f, -0.03f),
                (0.46f, -0.03f), (0.43f, 0)], 22);
            solid.Material = GoldPale;
            solid.Spin([(0, 0.14f), (0.43f, 0.14f)], 22);
            solid.Spin([(0.43f, 0), (0, 0)], 22);
        });
        BothFaces(solid, 0.08f, () =>
        {
            // The skull on the game's coins.
            solid.Material = GoldDark;
            solid.Plate([new(-0.14f, -0.3f), new(-0.16f, -0.14f), new(-0.28f, -0.06f), new(-0.28f, 0.16f), new(-0.14f, 0.31f),
                new(0.14f, 0.31f), new(0.28f, 0.16f), new(0.28f, -0.06f), new(0.16f, -0.14f), new(0.14f, -0.3f)], 0.04f, 0);
            // The eye and tooth are given for one half only, and BothSides repeats them on the
            // other. Their plates are thicker than the skull's 0.04, so they stand out from it,
            // and the teeth are left out unless the model is fine.
            solid.BothSides(side =>
            {
                side.Material = GoldPale;
                side.Plate([new(0.04f, 0.06f), new(0.22f, 0.14f), new(0.2f, -0.03f), new(0.07f, -0.04f)], 0.07f, 0);
                if (side.IsFine) side.Plate([new(0.03f, -0.19f), new(0.07f, -0.19f), new(0.07f, -0.31f), new(0.03f, -0.31f)], 0.07f, 0);
            });
        });
    }

    public static void SupplyCrate(Solid solid)
    {
        solid.Material = Crate;
        solid.Box(new Vector3(0, 0, 0), new Vector3(1.3f, 1.1f, 1.1f), 0.04f);
        solid.Material = CrateStrap;
        // The layers end at different depths so that no faces coincide: the body at 0.55, the edge
        // bars at 0.565 and these straps at 0.58.
        foreach (float x in (ReadOnlySpan<float>)[-0.4f, 0.4f]) solid.Box(new Vector3(x, 0, 0), new Vector3(0.16f, 1.16f, 1.16f), 0.02f);
        foreach (float y in (ReadOnlySpan<float>)[-0.5f, 0.5f])
            foreach (float z in (ReadOnlySpan<float>)[-0.5f, 0.5f])
                solid.Box(new Vector3(0, y, z), new Vector3(1.38f, 0.13f, 0.13f), 0.02f);
        BothFaces(solid, 0.56f, () =>
        {
            // A white label with a question mark.
            solid.Material = Clean;
            // The label's half width of 0.28 fits between the straps, whose inner edges are at
            // 0.32.
            solid.Box(new Vector3(0.56f, 0.5f, 0.03f), 0);
            solid.Material = CrateStrap;
            // Inside a sign, -z points away from the object, so -0.02 brings the mark out in front
            // of the label.
            solid.Box(new Vector3(0, 0.04f, -0.02f), new Vector3(0.1f, 0.3f, 0.03f), 0);
            solid.Box(new Vector3(0, -0.17f, -0.02f), new Vector3(0.1f, 0.08f, 0.03f), 0);
        });
    }

    /// <summary>
    /// Draws a sign on the front and the back, with its origin in the middle of the face. The
    /// distance is about half the model's depth, so a sign is partly sunk in and can't float. The
    /// sign runs twice and has to set its own materials each time.
    /// </summary>
    private static void BothFaces(Solid solid, float away, Action sign)
    {
        // The back is reached by a half turn about y, not by mirroring, so a symbol reads the
        // right way round there too.
        foreach (float turn in (ReadOnlySpan<float>)[0, MathF.PI])
            solid.At(Matrix4x4.CreateTranslation(0, 0, -away) * Matrix4x4.CreateRotationY(turn), _ => sign());
    }
}
