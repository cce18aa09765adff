/*
 * Composes the designs that a car can list in its Designs, one static method for each, by chaining
 * building blocks of the Fitter it is given. The methods keep no state and know no car: places
 * across the bumper are fractions of its width, so one design suits narrow and wide bodies. Front
 * and rear designs use the same blocks, and the fitter's AtRear decides which way they face. Every
 * method fits Action<Fitter>, so a list can hold it by name and nothing is built until it is
 * called.
 */
using static Sorvik.Content.Surface;

namespace Sorvik.Content;

/// <summary>Front parts. Each fits every car.</summary>
internal static class Fronts
{
    public static void Lamps(Fitter f) => f.Rail(0, 0.04f, 0.034f, DarkSteel).Rail(0.13f, 0.02f, 0.022f, DarkSteel, 0.9f).BumperLamps(2,
        0.42f, 0.10f, 0.075f);
    /// <summary>
    /// The six uprights reach 0.32 across and 0.34 up, just inside the hoop's 0.44 and 0.36. The
    /// lamps stand at 0.13, ahead of the hoop's default 0.07, so that no bar crosses them.
    /// </summary>
    public static void BullBar(Fitter f) => f.Rail(0, 0.05f, 0.034f).Hoop(0.44f, 0.36f).Uprights(6, 0.32f, 0.34f).BumperLamps(2, 0.2f,
        0.24f, 0.07f, 0.13f);
    public static void BigBullBar(Fitter f) =>
        f.Beam(0.14f, 0.07f, DarkSteel).Hoop(0.62f, 0.44f, 0.03f).Hoop(0.3f, 0.5f, 0.03f).Uprights(4, 0.16f, 0.48f).BumperLamps(4, 0.52f,
        0.30f, 0.07f, 0.13f);
    /// <summary>
    /// The spikes start 0.06 ahead by default, inside a beam 0.07 thick, so their feet are buried
    /// in the steel.
    /// </summary>
    public static void Spikes(Fitter f) => f.Beam(0.13f, 0.07f, DarkSteel).Spikes(9, 0.22f, 0.034f);
    /// <summary>
    /// The two rows of spikes stand at 0.06 and 0.30, near the middles of the lowest and highest
    /// boards, which lie at 0.063 and 0.317.
    /// </summary>
    public static void Boards(Fitter f) => f.Boards(3, 0.38f).Spikes(5, 0.20f, 0.03f, up: 0.06f, ahead: 0.12f).Spikes(4, 0.20f, 0.03f,
        up: 0.30f, ahead: 0.12f);
    public static void Blades(Fitter f) => f.Beam(0.14f, 0.08f, Rust).Blades(7, 0.46f).Rail(0.16f, 0.05f, 0.022f);
    /// <summary>
    /// Teeth must get the same reach as Plough, here 0.36, because both bend their line by it. With
    /// another value the teeth would leave the scraper.
    /// </summary>
    public static void Plough(Fitter f) => f.Plough(0.46f, 0.36f, DarkSteel, Yellow).Teeth(9, 0.17f, 0.36f);
    public static void RustPlough(Fitter f) => f.Plough(0.40f, 0.24f, Rust).Spikes(5, 0.26f, 0.035f, up: 0.06f, ahead: 0.16f);
    public static void RedPlough(Fitter f) => f.Plough(0.54f, 0.50f, Red, Cream).Teeth(11, 0.22f, 0.50f);
    public static void SmallHorns(Fitter f) => f.Beam(0.12f, 0.07f, Rust).Horns(0.42f, 0.05f).Skull(0.11f).Chain(-0.7f, 0.7f, 0.09f);
    /// <summary>
    /// Two chains instead of one leave the middle, from -0.1 to 0.1, free for the skull.
    /// </summary>
    public static void BigHorns(Fitter f) =>
        f.Beam(0.18f, 0.08f, DarkSteel).Horns(0.66f, 0.085f).Skull(0.15f).Chain(-0.8f, -0.1f, 0.12f).Chain(0.1f, 0.8f, 0.12f);
    /// <summary>
    /// The beam is only 0.05 thick because the spikes on the rollers come back to 0.20 - 0.12 =
    /// 0.08.
    /// </summary>
    public static void Grinder(Fitter f) => f.Beam(0.10f, 0.05f, DarkSteel).Grinder(0.10f);
    public static void Tyres(Fitter f) => f.Rail(0, 0.04f, 0.036f, Rust).Tyres(0.08f);
    public static void Ram(Fitter f) => f.Beam(0.22f, 0.10f, Red).Spikes(5, 0.40f, 0.06f, Steel).Rail(0.20f, 0.04f, 0.03f);
}

/// <summary>Rear parts.</summary>
internal static class Rears
{
    public static void Rails(Fitter f) => f.Rail(0, 0.04f, 0.034f).Rail(0.14f, 0.04f, 0.024f);
    /// <summary>
    /// The beam is low and deep to serve as a shelf. Its top is at 0.025 and the cans stand at
    /// 0.02, so they touch it without a gap.
    /// </summary>
    public static void Cans(Fitter f) => f.Rail(0, 0.05f, 0.034f).Beam(0.05f, 0.14f, DarkSteel).Cans(2, 0.26f);
    /// <summary>
    /// The upper rail runs along the front of the cans, 0.24 up and 0.20 ahead, and holds them on
    /// the shelf.
    /// </summary>
    public static void ManyCans(Fitter f) =>
        f.Beam(0.08f, 0.16f, DarkSteel).Cans(3, 0.42f).Rail(0.24f, 0.20f, 0.018f).Spikes(4, 0.14f, 0.028f, ahead: 0.16f);
    public static void Spikes(Fitter f) => f.Beam(0.14f, 0.07f, Steel).Spikes(7, 0.18f, 0.032f);
    public static void Blades(Fitter f) => f.Beam(0.12f, 0.07f, DarkSteel).Blades(6, 0.34f).Rail(0.15f, 0.04f, 0.02f);
    /// <summary>
    /// The chains stop at 0.3 on either side to make room for the tyre: on a bumper 0.9 wide to
    /// each side that is 0.27, the tyre's radius.
    /// </summary>
    public static void Tyres(Fitter f) => f.Rail(0, 0.04f, 0.034f, Rust).Tyre(0, 0.16f, 0.27f).Chain(-0.8f, -0.3f, 0.08f).Chain(0.3f,
        0.8f, 0.08f);
    public static void Boards(Fitter f) => f.Boards(3, 0.34f).BumperLamps(2, 0.75f, 0.06f, 0.05f, 0.13f);
    public static void Guard(Fitter f) => f.Beam(0.16f, 0.08f, Rust).Hoop(0.55f, 0.30f).Uprights(5, 0.4f, 0.28f);
    /// <summary>
    /// A lift of 0.5 against 1 ahead tilts the middle spike up by about 27 degrees. The blades sit
    /// 0.08 lower to stay out of their way.
    /// </summary>
    public static void Scorpion(Fitter f) => f.Beam(0.20f, 0.10f, Red).Spikes(9, 0.26f, 0.034f, lift: 0.5f).Blades(5, 0.40f, up: -0.08f);
    public static void Skulls(Fitter f) => f.Beam(0.14f, 0.07f, DarkSteel).Skull(0.11f, 0.13f).Chain(-0.9f, -0.15f, 0.10f).Chain(0.15f,
        0.9f, 0.10f).Spikes(6, 0.15f, 0.026f);
}

/// <summary>Side parts.</summary>
internal static class Sides
{
    public static void Rails(Fitter f) => f.SideRails(2, 0.028f);
    public static void Pipes(Fitter f) => f.SideExhausts(0.045f);
    public static void Plates(Fitter f) => f.SidePlates(3, Steel, Rust);
    public static void Spikes(Fitter f) => f.SidePlates(3, Rust, DarkSteel).SideSpikes(6, 0.20f);
    public static void Stripes(Fitter f) => f.SidePlates(4, DarkSteel, DarkSteel, 0.8f).SideStripes().SideSpikes(4, 0.15f, 0.6f);
    public static void Saws(Fitter f) => f.SidePlates(4, DarkSteel, Rust).SideSaws(3, 0.16f);
    public static void Scythes(Fitter f) => f.SidePlates(2, Olive, Steel, 0.9f).Scythes(5, 0.30f);
    public static void PipesAndSpikes(Fitter f) => f.SidePlates(4, DarkSteel, Steel).SideExhausts(0.05f).SideSpikes(7, 0.24f, 0.7f);
    public static void BigSaws(Fitter f) => f.SidePlates(3, Red, DarkSteel).SideSaws(2, 0.24f).SideSpikes(8, 0.14f, 0.85f);
    public static void War(Fitter f) => f.SidePlates(5, Steel, Red).Scythes(4, 0.34f).SideSpikes(10, 0.20f, 0.8f).SideExhausts(0.042f, 1);
}

/// <summary>Roof and bonnet parts.</summary>
internal static class Roofs
{
    public static void Lamps(Fitter f) => f.RoofLamps(4, 0.065f);
    public static void Luggage(Fitter f) => f.Rack(0.08f).Luggage(0.09f, 0);
    public static void Scout(Fitter f) => f.Rack(0.08f).Luggage(0.09f, 2).RoofLamps(5, 0.06f);
    public static void Spikes(Fitter f) => f.RoofPlate(DarkSteel).RoofSpikes(5, 0.20f);
    /// <summary>
    /// Surface.Rust is written in full because the bare name would mean this method, which hides
    /// the imported colour inside this class. The same holds in Windows.
    /// </summary>
    public static void Rust(Fitter f) => f.RoofPlate(Surface.Rust).RoofSpikes(4, 0.16f).Horn(0.62f, 0.62f, 0.03f).RoofLamps(3, 0.06f,
        0.06f);
    /// <summary>
    /// Engines on the bonnet belong to the roof parts, so they take the same mounting place as a
    /// rack or a row of lamps.
    /// </summary>
    public static void SmallEngine(Fitter f) => f.BonnetEngine(Intake.Filter);
    public static void BigEngine(Fitter f) => f.BonnetEngine(Intake.Blower, size: 1.1f);
    public static void Stacks(Fitter f) => f.BonnetEngine(Intake.Stacks, Blue);
    public static void Tubes(Fitter f) => f.BonnetEngine(Intake.Stacks, Red, 1.05f).BonnetPipes(4, 0.22f);
    public static void Monster(Fitter f) => f.BonnetEngine(Intake.Blower, Yellow, 1.25f).BonnetPipes(4, 0.30f, Brass).RoofSpikes(5, 0.22f,
        0).RoofLamps(4, 0.06f);
    public static void Fortress(Fitter f) =>
        f.RoofPlate(Steel, 0.04f).RoofSpikes(7, 0.24f, 0.04f).RoofLamps(6, 0.058f, 0.08f).Luggage(0.04f, 0);
    public static void Blown(Fitter f) => f.BonnetEngine(Intake.Blower, Red, 1.15f).BonnetPipes(4, 0.16f, Brass);
}

/// <summary>Window guards.</summary>
internal static class Windows
{
    public static void Bars(Fitter f) => f.WindowBars(0.13f, true, DarkSteel);
    public static void Rails(Fitter f) => f.WindowFrames(DarkSteel).WindowBars(0.09f, false, Steel);
    /// <summary>
    /// The two calls for bars differ only in their flag. Together they cross into a mesh of equal
    /// spacing.
    /// </summary>
    public static void Mesh(Fitter f) => f.WindowFrames(DarkSteel, 0.016f).WindowBars(0.075f, true, Steel, 0.007f).WindowBars(0.075f,
        false, Steel, 0.007f);
    public static void Boards(Fitter f) => f.WindowBoards(3);
    public static void Slits(Fitter f) => f.WindowPlates(Steel);
    public static void Rust(Fitter f) => f.WindowPlates(Surface.Rust, 0.36f, 0.5f).WindowBars(0.16f, true, DarkSteel, 0.011f);
    public static void Armour(Fitter f) => f.WindowPlates(DarkSteel, 0.20f, 0.6f).WindowFrames(Red, 0.016f).WindowBars(0.2f, true, Steel);
}
