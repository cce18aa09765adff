/*
 * Checks the packed vehicle and weapon assets: parts on sale have something to draw, menu pictures
 * are cut out, an armed car stays within a triangle budget, and parts sit on the body clear of the
 * wheels. The constructor registers the vehicle templates, which the tests then look up by name or
 * walk through VehicleTemplates.PartsOf. The two theories run once for each entry of Vehicles and
 * measure the ".far" meshes, with Places turning a mesh into corner positions.
 */
using System.Numerics;
using Sorvik.Content;
using Sorvik.Engine;

namespace Sorvik.Game.Tests;

/// <summary>Checks the packed vehicle models against the catalogue and the size limits.</summary>
public sealed class VehicleModelTests : GameFixture
{
    public static TheoryData<eVehicle> Vehicles => [.. new Storage().vehicleTypes];

    /// <summary>
    /// xUnit builds a new instance for each test case, so this runs before each one. The prototype
    /// lookups by part name rely on it.
    /// </summary>
    public VehicleModelTests() => VehicleTemplates.Register();

    [Fact]
    public void Everything_on_sale_can_be_seen()
    {
        Assert.True(GameDatas.LoadPartDatas());
        Assert.True(GameDatas.partdatas.Count > 300);
        foreach (var part in GameDatas.partdatas)
        {
            var prototype = Templates.Prototype(VehicleTemplates.PartName(part.vehicleID, part.partType));
            Assert.True(prototype != null, $"{part.vehicleID} has no {part.partType}");
            Assert.Equal(part.partType, prototype.Get<Part>()!.partType);
            // A paint has no shape of its own, so a PaintLook is enough. For other parts
            // model_path must itself name a template with a CarMesh; the null-conditional turns a
            // missing template into a failure that names the part.
            Assert.True(prototype.Get<PaintLook>() != null ||
                Templates.Prototype(prototype.Get<Part>()!.model_path)?.Get<CarMesh>() != null,
                $"{part.vehicleID}/{part.partType} shows nothing");
        }
        foreach (var weapon in WeaponDatas.datas)
            Assert.NotEmpty(Templates.Prototype(weapon.partType.ToString())!.Get<WeaponLook>()!.Muzzles);
    }

    [Fact]
    public void Menus_have_a_cut_out_picture_of_each_vehicle_and_weapon()
    {
        var storage = new Storage();
        Sprite[] pictures =
        [
            .. Enum.GetValues<eVehicle>().Select(vehicle => storage.GetVehicleSprite(vehicle, false)),
            .. Enum.GetValues<eVehicle>().Select(vehicle => storage.GetVehicleSprite(vehicle, true)),
            .. WeaponDatas.datas.Select(weapon => storage.GetWeaponSprite(weapon.partType, false)),
            .. WeaponDatas.datas.Select(weapon => storage.GetWeaponSprite(weapon.partType, true)),
        ];
        foreach (var picture in pictures)
        {
            Assert.True(Assets.Has(picture.resourceName), picture.resourceName);
            var pixels = Assets.Texture(picture.resourceName).Level(0);
            int covered = 0;
            // Alpha is the fourth byte of a pixel, hence the start at 3 and the steps of 4. With
            // 1024 nearly opaque pixels out of 4096 the share is 0.25. A solid rectangle would
            // give 1 and an empty picture 0, so both fail.
            for (int i = 3; i < pixels.Length; i += 4) covered += pixels[i] > 250 ? 1 : 0;
            Assert.InRange(covered / (pixels.Length / 4f), 0.08f, 0.75f);
        }
    }

    /// <summary>On a machine without a graphics card a car may cost a tenth of the frame.</summary>
    [Theory]
    [MemberData(nameof(Vehicles))]
    public void An_armed_car_on_the_road_has_at_most_8000_triangles(eVehicle vehicle)
    {
        static int Triangles(string asset) => Assets.Mesh(asset + ".far").Indices.Length / 3;
        int sum = Triangles($"vehicles/{vehicle}/body");
        foreach (var place in VehicleTemplates.PartsOf(vehicle).GroupBy(part => part.Placement))
        {
            if (place.Key is ePartPlacement.Paint) continue;
            // Front and rear meshes are added per rim before the maximum is taken, because a car
            // wears one rim design all round. The factor 2 stands for left and right: 300 and 350
            // triangles make 1300.
            if (place.Key == ePartPlacement.Wheel)
                sum += 2 * Enum.GetNames<Rim>()
                    .Max(rim => Triangles($"vehicles/{vehicle}/{rim}") + Triangles($"vehicles/{vehicle}/{rim}.rear"));
            else sum += place.Max(part => Triangles($"vehicles/{vehicle}/{part.Type}"));
        }
        // The heaviest weapon joins the heaviest part of each place, so the sum is an upper bound
        // for whatever combination is fitted.
        sum += WeaponDatas.datas.Max(weapon => ((string[])["stand", "head",
            "barrels"]).Sum(piece => Triangles($"weapons/{weapon.partType}/{piece}")));
        Assert.InRange(sum, 3000, 8000);
    }

    /// <summary>A part that hangs in the air, or that the wheels would tear off in the first bend, was fitted to another car.</summary>
    [Theory]
    [MemberData(nameof(Vehicles))]
    public void Parts_touch_the_body_and_leave_the_wheels_alone(eVehicle vehicle)
    {
        var look = VehicleTemplates.Show(vehicle);
        var body = Places($"vehicles/{vehicle}/body", Vector3.Zero);
        var wheel = Assets.Mesh($"vehicles/{vehicle}/{Rim.Mag}");
        var rear = Assets.Mesh($"vehicles/{vehicle}/{Rim.Mag}.rear");
        foreach (var (part, placement) in VehicleTemplates.PartsOf(vehicle))
        {
            if (placement is ePartPlacement.Paint or ePartPlacement.Wheel) continue;
            var mount = look.Mounts.First(mount => mount.Placement == placement).Node;
            var places = Places($"vehicles/{vehicle}/{part}", mount.Position);
            // Squared distances are compared to spare the roots, so the limit of 0.2 m is squared
            // too. Only corners are measured, not the faces between them.
            float gap = places.Min(place => body.Min(other => Vector3.DistanceSquared(place, other)));
            Assert.True(gap < 0.2f * 0.2f, $"{part} hangs {MathF.Sqrt(gap):0.00} m beside the car");
            foreach (var (axle, _) in look.Mounts.Where(other => other.Placement == ePartPlacement.Wheel))
            {
                var size = axle.Position.Z > 0 ? wheel : rear;
                // The wheel is taken as a cylinder along X, slightly shrunk so that a part may
                // graze it. With a radius of 0.4 m a corner 0.38 m from the axle counts as torn,
                // one at 0.39 m does not.
                int torn = places.Count(place => MathF.Abs(place.X - axle.Position.X) < size.Max.X * 0.9f
                    && Vector2.Distance(new(place.Y, place.Z), new(axle.Position.Y, axle.Position.Z)) < size.Max.Y * 0.97f);
                Assert.True(torn == 0, $"{part} reaches into a wheel with {torn} of {places.Length} corners");
            }
        }
    }

    private static Vector3[] Places(string asset, Vector3 at)
    {
        var vertices = Assets.Mesh(asset + ".far").Vertices<Vertex>();
        var places = new Vector3[vertices.Length];
        for (int i = 0; i < places.Length; i++) places[i] = vertices[i].Position + at;
        return places;
    }
}
