/*
 * Builds wrecked cars as solids from a Build record, which holds a car's proportions and damage as
 * numbers, with z growing towards the front. Car draws Body, Cabin and Trim inside a dent, then
 * Underside and the fuel rack undented, all in one tilted frame, and the wheels last, outside the
 * tilt. BurntOut runs the same path with a lower, burnt variant. The methods share the solid's
 * current Material, and a helper may leave it changed, so set it again before drawing on. Car and
 * Underside compute the axle positions with the same offsets, which have to change together.
 */
using System.Numerics;
using static Sorvik.Content.Skins;

namespace Sorvik.Content;

/// <summary>Abandoned cars. They face forward.</summary>
internal static class Wrecks
{
    /// <summary>The dimensions that distinguish one car from another, in metres from the middle, front first.</summary>
    public sealed record Build(
        float Nose, float Bonnet, float RoofFrom, float RoofTo, float Boot, float Tail, float Height, float BootHeight)
    {
        public float Width { get; init; } = 1.86f;
        /// <summary>
        /// The waistline in metres: the pillars stand on it and the door panel ends at it.
        /// </summary>
        public float Belt { get; init; } = 0.88f;
        /// <summary>
        /// An index into Skins that becomes the solid's Material for the bodywork.
        /// </summary>
        public int Paint { get; init; } = CarPaint;
        /// <summary>
        /// Leaves out the window panes, turns seats and bumpers to bare metal and the rear lamps to
        /// embers, and is passed on to the wheels.
        /// </summary>
        public bool IsBurnt { get; init; }
        public bool HasFuelOnRoof { get; init; }

        /// <summary>The dented corner or side.</summary>
        public Vector3 Crushed { get; init; } = new(0.9f, 0.8f, -2.2f);

        /// <summary>How far bonnet, boot and door stand open, in radians.</summary>
        public float BonnetOpen { get; init; }
        /// <summary>
        /// Zero means shut: Body then draws neither the lid nor the dark opening. A lid is 0.2 m
        /// shorter than the boot, so a boot as short as the hatchback's leaves it no length.
        /// </summary>
        public float BootOpen { get; init; }

        /// <summary>A van has steel behind its doors, and a pickup an open bed.</summary>
        public bool IsClosed { get; init; }
        /// <summary>
        /// The bed fills the space from Tail to Boot, so Boot must lie close behind the cab: -0.55
        /// for the pickup, whose roof ends at -0.35.
        /// </summary>
        public bool HasBed { get; init; }
    }

    /// <summary>
    /// The order matters: Charred and FuelCar copy Sedan, which must already be set when their
    /// initializers run. They inherit what they don't override, such as Charred's wide open boot.
    /// Skins.Charred is written in full because the plain name means the car here.
    /// </summary>
    public static readonly Build
        Sedan = new(2.3f, 1.05f, 0.35f, -0.75f, -1.4f, -2.3f, 1.42f, 0.96f) { BootOpen = 0.75f, BonnetOpen = 0.16f },
        Hatchback = new(1.95f, 0.95f, 0.3f, -1.25f, -1.75f, -1.95f, 1.5f, 0.98f) { Crushed = new(-0.8f, 1.6f, -1), BonnetOpen = 0.8f },
        Van = new(2.35f, 1.75f, 1.15f, -2.15f, -2.3f, -2.35f, 1.98f, 1.1f) { Crushed = new(0.9f, 1.9f, -2), IsClosed = true, Belt = 1.05f },
        Pickup = new(2.5f, 1.2f, 0.6f, -0.35f, -0.55f, -2.5f, 1.66f, 0.98f)
        {
            Belt = 0.98f,
            Crushed = new(-0.9f, 0.8f, 2.4f),
            BonnetOpen = 0.35f,
            HasBed = true,
        },
        Charred = Sedan with { Height = 1.36f, Paint = Skins.Charred, IsBurnt = true, Crushed = new(0.3f, 1.6f, 0), BonnetOpen = 0.5f },
        FuelCar = Sedan with { HasFuelOnRoof = true, BootOpen = 0.2f };

    /// <summary>
    /// The tilt applies its matrices from left to right: roll, pitch, then sinking by 0.1 m. At
    /// half a width of 0.93 m, a roll of 0.045 raises the side at positive x by about 4 cm and
    /// lowers the other as much.
    /// </summary>
    public static void Car(Solid solid, Build car)
    {
        float half = car.Width / 2;
        // The car has sunk on its flat tyres, and more on one side.
        solid.At(Matrix4x4.CreateRotationZ(0.045f) * Matrix4x4.CreateRotationX(0.02f) * Matrix4x4.CreateTranslation(0, -0.1f, 0), _ =>
        {
            // Only the shell is dented. Frame and fuel drums are added afterwards, so they keep
            // their shape but still share the tilt.
            Damage.Dented(solid, 0.85f, car.Crushed, shell =>
            {
                Body(shell, car, half);
                Cabin(shell, car, half);
                Trim(shell, car, half);
            });
            Underside(solid, car);
            if (car.HasFuelOnRoof) FuelRack(solid, car.Height);
        });
        // The wheels are placed outside the tilted frame, so they stay level with the road while
        // the body leans over them.
        foreach (int side in (ReadOnlySpan<int>)[-1, 1])
            foreach (float axle in (ReadOnlySpan<float>)[car.Nose - 0.82f, car.Tail + 0.8f])
                Damage.FlatWheel(solid, new Vector3(side * (half - 0.04f), 0, axle), 0.37f, car.IsBurnt);
    }

    /// <summary>The lower body, narrower at both ends and at the sills, with its open lids and doors.</summary>
    private static void Body(Solid solid, Build car, float half)
    {
        float belt = car.Belt;
        solid.Material = car.Paint;
        // One cross-section: from the left sill up, over the top and down to the right sill,
        // widest at half its height. Each section has the same six points in the same order, so
        // that the loft can join them one to one.
        Vector3[] Section(float z, float width, float low, float high) =>
        [
            new(-width * 0.94f, low, z), new(-width, (low + high) / 2, z), new(-width * 0.95f, high, z),
            new(width * 0.95f, high, z), new(width, (low + high) / 2, z), new(width * 0.94f, low, z),
        ];
        // From nose to tail. The maximum keeps the body from dropping below the belt where the
        // rear pillars stand, if a car has a boot lower than that.
        solid.Loft(
        [
            Section(car.Nose, half * 0.88f, 0.42f, belt * 0.8f),
            Section(car.Nose - 0.3f, half, 0.28f, belt * 0.92f),
            Section(car.Bonnet, half, 0.26f, belt),
            Section(car.Boot, half, 0.26f, MathF.Max(car.BootHeight, belt)),
            Section(car.Tail + 0.3f, half, 0.28f, car.BootHeight),
            Section(car.Tail, half * 0.9f, 0.42f, car.BootHeight * 0.94f),
        ]);
        // The sign of the length tells which way a lid points from its hinge, and the angle needs
        // the opposite sign to lift it. The sedan's boot has length -0.7 and angle 0.75, so its
        // free end rises by 0.7 * sin 0.75, about 0.48 m.
        Lid(car.Bonnet + 0.05f, belt, car.Nose - car.Bonnet - 0.3f, -car.BonnetOpen);
        Lid(car.Boot - 0.05f, car.BootHeight, car.Tail - car.Boot + 0.2f, car.BootOpen);
        if (car.HasBed)
        {
            // The body is closed on top, so the bed is a dark sheet 4 cm above it, with raised
            // walls just outside its edges.
            Opening(solid, half * 0.82f, belt + 0.04f, car.Tail + 0.15f, car.Boot - 0.1f);
            solid.Material = car.Paint;
            solid.BothSides(side => side.Block(new(half * 0.84f, belt, car.Tail + 0.1f), new(half * 0.96f, belt + 0.22f, car.Boot)));
            solid.Material = DarkWood;
            solid.Box(new Vector3(0.25f, belt + 0.22f, -1.2f), new Vector3(0.7f, 0.45f, 0.8f), 0);
        }
        // The open driver's door, and the hole behind it.
        const float Door = 1.05f;
        // The doorway isn't cut out either: a dark block stands 2 cm proud of the side.
        // Skins.Cabin needs its class name, because Cabin alone is the method below.
        solid.Material = Skins.Cabin;
        solid.Block(new Vector3(-half - 0.02f, 0.36f, car.Bonnet - 0.1f - Door), new Vector3(-half + 0.1f, belt, car.Bonnet - 0.15f));
        solid.Material = car.Paint;
        // The door is modelled with its hinge at the origin and reaches back from there, so the
        // rotation swings its rear end outwards, by 1.05 * sin 0.36 or about 0.37 m.
        solid.At(Matrix4x4.CreateRotationY(0.36f) * Matrix4x4.CreateTranslation(-half, 0, car.Bonnet - 0.1f), _ =>
        {
            solid.Block(new Vector3(-0.08f, 0.32f, -Door), new Vector3(0, belt, 0));
            if (solid.IsFine)
                solid.Tube([new(-0.04f, belt, -Door), new(0.04f, car.Height - 0.1f, -Door), new(0.04f, car.Height - 0.1f, -0.55f),
                    new(-0.04f, belt, 0)], 0.03f, 3, bend: 0, lids: false);
        });

        void Lid(float hinge, float y, float length, float open)
        {
            if (open == 0) return;
            // The boot lid has a negative length, so the two ends are sorted to give Opening the
            // rear one first.
            Opening(solid, half * 0.74f, y + 0.03f, MathF.Min(hinge, hinge + length), MathF.Max(hinge, hinge + length));
            solid.Material = car.Paint;
            solid.At(Matrix4x4.CreateRotationX(open) * Matrix4x4.CreateRotationZ(0.08f) * Matrix4x4.CreateTranslation(0, y + 0.06f, hinge),
                _ => solid.Box(new Vector3(0, 0, length / 2), new Vector3(half * 1.6f, 0.05f, MathF.Abs(length)), 0));
        }
    }

    /// <summary>The dark inside of a cabin, a boot or a bed, seen from above.</summary>
    private static void Opening(Solid solid, float half, float y, float from, float to)
    {
        // The corner order makes the sheet face up only while from is smaller than to. The
        // material stays dark afterwards, so the caller has to set its own again.
        solid.Material = Skins.Cabin;
        solid.Quad(new(-half, y, from), new(-half, y, to), new(half, y, to), new(half, y, from));
    }

    /// <summary>A roof on pillars over the seats, with broken windows.</summary>
    private static void Cabin(Solid solid, Build car, float half)
    {
        // Corners in order: left rear, left front, right front, right rear. The indices into foot
        // and top below rely on it, and 2 and 3 are the side at positive x.
        Vector3[] Ring(float width, float y, float front, float back) =>
            [new(-width, y, back), new(-width, y, front), new(width, y, front), new(width, y, back)];
        var foot = Ring(half * 0.9f, car.Belt, car.Bonnet, car.Boot);
        var top = Ring(half * 0.8f, car.Height - 0.07f, car.RoofFrom, car.RoofTo);
        // Lies above the higher of boot and belt, or the painted top of the body would cover it.
        Opening(solid, half * 0.84f, MathF.Max(car.BootHeight, car.Belt) + 0.03f, car.Boot + 0.05f, car.Bonnet - 0.05f);
        solid.Material = car.Paint;
        solid.Loft([top, Ring(half * 0.74f, car.Height + 0.02f, car.RoofFrom - 0.1f, car.RoofTo + 0.1f)]);
        // The share of the way from the rear pillar to the front one. In a van the middle post
        // stands further forward, so that the steel panel behind it is longer.
        float post = car.IsClosed ? 0.62f : 0.5f;
        Vector3 postFoot = Vector3.Lerp(foot[3], foot[2], post), postTop = Vector3.Lerp(top[3], top[2], post);
        solid.BothSides(side =>
        {
            side.Material = car.Paint;
            foreach (var (from, to) in ((Vector3, Vector3)[])[(foot[2], top[2]), (foot[3], top[3]), (postFoot, postTop)])
                side.Tube([from, to], 0.06f, 4, lids: false);
            if (car.IsClosed)
            {
                // The same panel twice with opposite corner order, so that it shows from outside
                // and, through the open windows, from inside.
                side.Quad(foot[3], top[3], postTop, postFoot);
                side.Quad(postFoot, postTop, top[3], foot[3]);
            }
            else if (!car.IsBurnt) Damage.BrokenPane(side, [foot[3], top[3], postTop, postFoot], 0.3f, 1);
            side.Material = car.IsBurnt ? Rust : Seat;
            side.Box(new Vector3(0.42f, car.Belt + 0.16f, car.RoofFrom - 0.5f), new Vector3(0.52f, 0.42f, 0.16f), 0);
        });
        // The windscreen and the rear window follow, and a burnt car has lost both.
        if (car.IsBurnt) return;
        Damage.BrokenPane(solid, [foot[1], top[1], top[2], foot[2]], 0.62f, 2);
        Damage.BrokenPane(solid, [foot[3], top[3], top[0], foot[0]], 0.4f, 3);
    }

    /// <summary>
    /// The rear bumper turns about its middle: with 0.17 radians over half its length, 0.86 m, the
    /// end at positive x hangs about 15 cm low and the other rises as much.
    /// </summary>
    private static void Trim(Solid solid, Build car, float half)
    {
        solid.Material = car.IsBurnt ? Iron : Chrome;
        solid.Box(new Vector3(0, 0.44f, car.Nose + 0.03f), new Vector3(half * 1.86f, 0.17f, 0.14f), 0);
        // The rear bumper hangs on one bolt.
        solid.At(Matrix4x4.CreateRotationZ(-0.17f) * Matrix4x4.CreateTranslation(0, 0.36f, car.Tail - 0.05f), _ =>
            solid.Box(new Vector3(half * 1.86f, 0.17f, 0.14f), 0));
        foreach (int side in (ReadOnlySpan<int>)[-1, 1])
        {
            solid.Material = car.IsBurnt ? Black : HeadLight;
            solid.Box(new Vector3(side * half * 0.64f, 0.62f, car.Nose), new Vector3(0.34f, 0.14f, 0.1f), 0);
            solid.Material = car.IsBurnt ? Ember : TailLight;
            solid.Box(new Vector3(side * half * 0.66f, 0.74f, car.Tail), new Vector3(0.34f, 0.17f, 0.1f), 0);
            solid.Material = car.IsBurnt ? Ember : Reflector;
            foreach (float z in (ReadOnlySpan<float>)[car.Nose - 0.35f, car.Tail + 0.33f])
                solid.Box(new Vector3(side * half, 0.68f, z), new Vector3(0.06f, 0.1f, 0.26f), 0);
        }
        if (!solid.IsFine) return;
        solid.Material = Black;
        solid.Box(new Vector3(0, 0.63f, car.Nose), new Vector3(half * 0.78f, 0.13f, 0.08f), 0);
        solid.Material = White;
        solid.Box(new Vector3(0, 0.66f, car.Tail), new Vector3(0.46f, 0.14f, 0.08f), 0);
    }

    /// <summary>
    /// Frame, axles, drive shaft, exhaust and tank, which show when the car is rammed and turns over in front of the camera.
    /// </summary>
    private static void Underside(Solid solid, Build car)
    {
        // Between the floor and the road are only a few centimetres: whatever hangs lower would lift the car's collider.
        const float Floor = 0.22f;
        // The same axle positions as the wheels in Car.
        float front = car.Nose - 0.82f, rear = car.Tail + 0.8f, middle = (front + rear) / 2;
        solid.Material = Chassis;
        foreach (int side in (ReadOnlySpan<int>)[-1, 1])
            solid.Box(new Vector3(side * 0.58f, Floor, middle), new Vector3(0.12f, 0.07f, front - rear + 0.8f), 0);
        solid.Material = Gear;
        foreach (float axle in (ReadOnlySpan<float>)[front, rear])
            solid.Rod(new Vector3(-0.8f, Floor + 0.02f, axle), new Vector3(0.8f, Floor + 0.02f, axle), 0.055f, sides: 5);
        solid.Box(new Vector3(0, Floor + 0.02f, front + 0.1f), new Vector3(0.56f, 0.12f, 0.62f), 0);
        // The parts above give the outline from below; the rest is small and drawn only on a fine
        // solid.
        if (!solid.IsFine) return;
        solid.Rod(new Vector3(0, Floor, rear), new Vector3(0, Floor, front), 0.04f, sides: 5);
        solid.Tube([new(0.3f, Floor, front - 0.2f), new(0.3f, Floor, rear + 0.25f), new(0.46f, Floor + 0.02f, car.Tail)],
            0.035f, 5, bend: 0, lids: false);
        solid.Box(new Vector3(0.3f, Floor, rear + 0.75f), new Vector3(0.24f, 0.08f, 0.6f), 0);
        solid.Material = Chassis;
        solid.Box(new Vector3(-0.1f, Floor + 0.03f, rear - 0.42f), new Vector3(0.9f, 0.12f, 0.42f), 0);
        // Three cross-members, at a quarter, half and three quarters of the way between the axles.
        for (int i = 1; i < 4; i++)
            solid.Box(new Vector3(0, Floor, float.Lerp(rear, front, i / 4f)), new Vector3(1.1f, 0.05f, 0.1f), 0);
    }

    /// <summary>Large fuel drums that are easy to see and to hit.</summary>
    private static void FuelRack(Solid solid, float height)
    {
        // The rack rests on the roof, whose top is at height + 0.02. Each drum is turned on its
        // side and runs from x = 0.66 to -0.66, so it lies centred, and its yellow band is 1 cm
        // wider than the drum to show above the red.
        solid.Material = DarkIron;
        solid.Box(new Vector3(0, height + 0.05f, -0.2f), new Vector3(1.5f, 0.07f, 1.25f), 0);
        foreach (float z in (ReadOnlySpan<float>)[-0.55f, 0.15f])
            solid.At(Matrix4x4.CreateRotationZ(MathF.PI / 2) * Matrix4x4.CreateTranslation(0.66f, height + 0.38f, z), _ =>
            {
                solid.Material = Red;
                solid.Lathe([new(0.28f, 0), new(0.31f, 0.05f), new(0.31f, 1.27f), new(0.28f, 1.32f)], 12);
                solid.Material = Yellow;
                solid.Lathe([new(0.32f, 0.5f), new(0.32f, 0.82f)], 12);
            });
    }

    /// <summary>The remains of a car after its explosion.</summary>
    public static void BurntOut(Solid solid)
    {
        // Still counts as burnt through Charred, so it has no glass; only the roof is lower and
        // the paint different. The slag lies in the engine bay, outside the car's tilt.
        Car(solid, Charred with { Height = 1.18f, Paint = Burnt });
        solid.Material = Slag;
        solid.Ball(new Vector3(0.1f, 0.62f, 1.5f), new Vector3(0.6f, 0.4f, 0.5f), 8);
    }
}
