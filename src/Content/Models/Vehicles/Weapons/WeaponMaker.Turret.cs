/*
 * Models the head and barrels of weapon_rifle_turret, for which WeaponMaker.Make calls Turret. The
 * belt and shield methods run inside BothSides, so they describe the +x half only, while the lamp
 * is placed once. Make gives this weapon grade 1 and therefore no Shield of its own; the one here
 * is all it has. Where IsFine is false, small details are dropped or merged into fewer, thicker
 * shapes.
 */
using System.Numerics;

namespace Sorvik.Content;

// The turret rides' gun.
// The player sees it from behind and at night, so the back has the detail, and it is painted: bare metal would only reflect the dark.
internal static partial class WeaponMaker
{
    /// <summary>
    /// Shared by all calls, and WeaponAssets builds weapons on several threads, so treat these as
    /// constants.
    /// </summary>
    private static readonly Surface worn = Surface.Of(0x6d7378, 0.55f, 0.25f), blued = Surface.Of(0x40464e, 0.45f, 0.3f),
        cartridge = Surface.Of(0xd8a848, 0.35f, 0.35f);

    /// <summary>Two heavy barrels, a belt for each, a low shield and a lamp.</summary>
    private static (Vector3, IReadOnlyList<Vector3>) Turret(Solid head, Solid barrels)
    {
        // Half the distance between the barrels; the barrels, the bridge between them and the
        // muzzles all follow it.
        const float Apart = 0.09f;
        Yoke(head, 0.20f);
        head.Of(blued).Block(new(-0.17f, -0.09f, -0.36f), new(0.17f, 0.06f, 0.26f), 0.018f);
        head.BothSides(_ =>
        {
            head.Of(worn).Block(new(0.025f, 0.06f, -0.24f), new(0.155f, 0.095f, 0.22f), 0.012f);
            head.Of(Surface.Black).Block(new(0.075f, 0.09f, -0.16f), new(0.105f, 0.098f, 0.06f));
            head.Of(Surface.Red).Block(new(0.05f, 0.095f, 0.12f), new(0.13f, 0.108f, 0.17f), 0.005f);
            head.Of(Surface.Black).Tube([new(0.08f, 0.02f, -0.36f), new(0.10f, 0.04f, -0.54f), new(0.10f, 0.16f, -0.56f)], 0.018f,
                sides: 8, bend: 0.05f);
            TurretBelt(head);
            // The tilt comes first and the move second, so the shield turns about its own origin
            // and not about the yoke's axle. Its top edge, 0.19 up, goes about 0.03 forward.
            head.At(Matrix4x4.CreateRotationX(0.16f) * Matrix4x4.CreateTranslation(0, 0, 0.34f), _ => TurretShield(head));
        });
        foreach (float x in (ReadOnlySpan<float>)[-Apart, Apart])
        {
            Barrel(barrels, new Vector3(x, 0, 0), 1.16f, 0.028f, blued);
            // Seven cooling rings, or one sleeve from afar.
            for (int i = 0; i < (barrels.IsFine ? 7 : 1); i++)
            {
                // The single sleeve runs from 0.05 to 0.75, close to the 0.765 where the last of
                // the seven rings ends, so the outline hardly changes between levels.
                float z = 0.05f + 0.11f * i;
                barrels.Of(worn).Rod(new(x, 0, z), new(x, 0, z + (barrels.IsFine ? 0.055f : 0.7f)), 0.05f, 0.008f, 14);
            }
            Barrel(barrels, new Vector3(x, 0, 1.10f), 0.20f, 0.05f, Surface.Red, 12);
        }
        barrels.Of(blued).Block(new(-Apart, -0.015f, 0.92f), new(Apart, 0.015f, 0.97f));
        head.At(new Vector3(-0.40f, 0.235f, 0.47f), _ => TurretLamp(head));
        // The metal ends at 0.24 + 1.10 + 0.20 = 1.54, and the muzzles lie 0.01 in front of it.
        return (new Vector3(0, 0, 0.24f), [new Vector3(-Apart, 0, 1.55f), new Vector3(Apart, 0, 1.55f)]);
    }

    /// <summary>A searchlight on a fork: a ribbed drum with a yellow rim, and a cable from its back.</summary>
    private static void TurretLamp(Solid s)
    {
        s.Of(worn).Rod(new(0, 0, -0.07f), new(0, 0, 0.08f), 0.062f, 0.012f, 16);
        if (!s.IsFine) return;
        s.Of(Surface.Yellow).Rod(new(0, 0, 0.06f), new(0, 0, 0.09f), 0.084f, 0.005f, 16);
        // The lens bulges to 0.1 at its centre, past the rim's front at 0.09.
        s.Of(Surface.HeadLamp).Spin([(0, 0.1f), (0.074f, 0.095f), (0.074f, 0.085f)], 16, 0);
        s.Of(blued).Block(new(-0.095f, -0.1f, -0.015f), new(0.095f, -0.082f, 0.015f));
        // Each x is the arm's lower edge and the arm is 0.02 wide, so -0.095 and 0.075 are
        // symmetrical.
        foreach (float x in (ReadOnlySpan<float>)[-0.095f, 0.075f])
            s.Of(blued).Block(new(x, -0.1f, -0.015f), new(x + 0.02f, 0.015f, 0.015f));
        foreach (float z in (ReadOnlySpan<float>)[-0.04f, -0.005f, 0.03f])
            s.Of(Surface.Black).Rod(new(0, 0, z), new(0, 0, z + 0.01f), 0.07f, 0, 16);
        s.Of(Surface.Red).Rod(new(0, 0, -0.09f), new(0, 0, -0.06f), 0.026f, 0.005f, 10);
        s.Of(Surface.Black).Tube([new(0, 0, -0.08f), new(0, 0, -0.17f), new(0.07f, -0.2f, -0.2f)], 0.009f, sides: 6, bend: 0.04f);
    }

    private static void TurretBelt(Solid s)
    {
        s.Of(Surface.Olive).Block(new(0.30f, -0.18f, -0.06f), new(0.52f, 0.02f, 0.26f), 0.016f);
        s.Of(Surface.Black).Block(new(0.32f, 0.015f, 0.01f), new(0.50f, 0.024f, 0.21f));
        // Fewer rounds are drawn three times as thick to keep the belt looking full. There must be
        // at least two, since t divides by rounds - 1.
        int rounds = s.IsFine ? 11 : 3;
        for (int i = 0; i < rounds; i++)
        {
            float t = i / (rounds - 1f);
            // The belt rises from the box and arches over into the gun: (0.42, 0.025) at t = 0,
            // about (0.29, 0.10) halfway, and (0.165, 0.055) at t = 1.
            var place = new Vector3(0.42f - 0.255f * t, 0.025f + 0.03f * t + 0.06f * MathF.Sin(t * MathF.PI), 0.04f);
            s.Of(cartridge).Rod(place, place + new Vector3(0, 0, 0.11f), s.IsFine ? 0.012f : 0.036f, 0, 8);
            if (s.IsFine) s.Of(Surface.Red).Rod(place + new Vector3(0, 0, 0.11f), place + new Vector3(0, 0, 0.15f), 0.007f, 0, 6);
        }
    }

    private static void TurretShield(Solid s)
    {
        // The inner edge at 0.19 clears the gun's half-width of 0.17, so the mirrored halves leave
        // a gap for it.
        s.Of(Surface.Olive).Plate([new(0.19f, 0.08f), new(0.25f, 0.19f), new(0.52f, 0.19f), new(0.66f, 0.05f), new(0.62f, -0.24f),
            new(0.19f, -0.26f)], 0.025f, 0.008f);
        if (!s.IsFine) return;
        // A warning stripe under the edge, and a row of rivets below it.
        for (int i = 0; i < 6; i++)
            s.Of(i % 2 == 0 ? Surface.Yellow : Surface.Black)
                .Block(new(0.26f + 0.042f * i, 0.145f, -0.018f), new(0.302f + 0.042f * i, 0.178f, 0));
        // The last rivet is at 0.57, inside the plate's slanting edge, which is at 0.61 at this
        // height.
        for (int i = 0; i < 5; i++)
            s.Of(worn).Rod(new(0.25f + 0.08f * i, 0.1f, -0.026f), new(0.25f + 0.08f * i, 0.1f, 0), 0.011f, 0.004f, 8);
    }
}
