/*
 * Tests the garage as a place: what the camera shows, when its sounds play, how the free view
 * turns, and how its characters walk. The tests act through the screens and then read the result
 * from the 3D nodes, mostly after a wait, because the camera and the walkers move over many
 * frames. AssertUncovered ties both sides together by projecting the vehicle's outline into the
 * interface and asking what lies there.
 */
using System.Numerics;
using Sorvik.Engine;

namespace Sorvik.Game.Tests;

public sealed class WorkshopTests : GarageFixture
{
    private static GarageCamera Pivot => GarageCamera.instance!;

    /// <summary>
    /// One window is narrow at 4:3 and one is very wide at about 2.4:1, since a view that fits one
    /// shape may cut off or cover the vehicle in the other.
    /// </summary>
    [Theory]
    [InlineData(1024, 768)]
    [InlineData(2560, 1080)]
    public void Every_vehicle_is_whole_and_uncovered_in_every_view(int width, int height)
    {
        Screen.Resize(width, height);
        foreach (var type in CGame.Instance!.storage!.vehicleTypes)
        {
            User.AddVehicle(type);
            User.SelectedVehicle = type;
            AssertUncovered($"{type}");
            OpenParts();
            foreach (var places in Car.GetAllPart().GroupBy(static part => part.partPlacement))
            {
                // Each category moves the view to its own place on the vehicle. The wait in
                // AssertUncovered gives the camera time to arrive.
                Screens.Run(Parts.SelectCategory(places.Key, places.Last().partType));
                AssertUncovered($"{type}, {places.Key}");
            }
            Do(Garage.CloseCustomization());
        }
    }

    [Fact]
    public void No_upgrade_is_needed_before_a_stage_is_chosen()
    {
        Settings.Delete(GUI_NewMenuTutorial.ShownSetting);
        Screens.CloseImmediate<GUI_Garage>();
        Screens.Show<GUI_Garage>();
        // Looks at the labels in each frame until the tutorial appears, so a hint that flashes up
        // for one frame is caught as well.
        for (; Screens.Get<GUI_NewMenuTutorial>() == null; Frames(1))
            Assert.DoesNotContain(Localization.Localize("GARAGE_needed"),
                Screens.Node.AllBelow<Label>(inactiveToo: false).Select(static label => label.Text));
    }

    /// <summary>
    /// Checks that every point of the hull is inside the window, and under nothing that takes taps but the screen itself.
    /// </summary>
    private static void AssertUncovered(string view)
    {
        Wait(2);
        var (outline, hits) = (new List<Vector3>(), new List<Node>());
        foreach (var mesh in Car.Node.AllBelow<CarMesh>()) mesh.AddOutline(outline);
        foreach (var point in outline)
        {
            // Goes from the world to pixels and on to interface units, in which tap boxes are
            // looked up. The first hit must be the garage screen itself: a button in front comes
            // first instead, and a point outside the window finds nothing, so both fail.
            TapBox.At(InterfaceSpace.FromPixels(Pivot.cam.WorldToScreen(point).AsVector2()), hits);
            Assert.True(hits.FirstOrDefault() == Garage.Node, $"{view}: {point} is behind {hits.FirstOrDefault()}");
        }
    }

    [Fact]
    public void The_workshop_is_heard_only_where_it_is_seen()
    {
        Assert.True(IsHeard);
        Do(Screens.OnInventory(0), 3);
        Assert.False(IsHeard);
        // Opening and closing a popup over the inventory must not switch the sounds on again,
        // because the inventory still hides the workshop.
        Do(GUI_InfoPopup.Open("sorry", "No."));
        Do(Screens.Get<GUI_InfoPopup>()!.OnOk());
        Assert.False(IsHeard);
        Do(Screens.CloseIE<GUI_Inventory>());
        Assert.True(IsHeard);
    }

    private static bool IsHeard => Garage3D.instance!.go_sounds!.ActiveInTree;

    [Fact]
    public void The_free_view_turns_within_its_limits_and_keeps_its_yaw()
    {
        Tap(Garage.btn_view_car.Node);
        Wait(1);
        Assert.Equal(317, Pivot.Node.Euler.Y, 1f);
        Drag(new Vector2(600, 650), new Vector2(-4, 0));
        Assert.Equal(317, Pivot.Node.Euler.Y, 2f);

        // Sixty steps of (-8, -9) carry the pointer 480 to the left and 540 up. Yaw and pitch must
        // both have turned, and both must stay within the ranges below.
        Drag(new Vector2(600, 600), new Vector2(-8, -9));
        float yaw = Pivot.Node.Euler.Y;
        Assert.InRange(yaw, 270, 300);
        Assert.InRange(Pivot.Node.Euler.X, 30, 40);
        Tap(Garage.btn_view_car_back.Node);
        Wait(1);
        // The garage's own view stands at 335, so the yaw compared next must have been remembered
        // and not merely left as it was.
        Assert.Equal(335, Pivot.Node.Euler.Y, 0.1f);
        Do(Garage.OnViewCar(true));
        Assert.Equal(yaw, Pivot.Node.Euler.Y, 2f);

        Input.Post(new InputEvent(InputKind.Wheel, 0, new Vector2(0, 100)));
        Wait(3);
        // The camera sits behind its pivot on the negative Z axis, so the negated value is its
        // distance. The wait lets the zoom settle.
        Assert.InRange(-Pivot.cam.Node.LocalPosition.Z, 4.5f, 5.5f);

        static void Drag(Vector2 from, Vector2 step)
        {
            Press(from);
            // Each position is reckoned from the start and not from the last one, so the drag ends
            // exactly at sixty steps, where the pointer is released.
            for (int i = 1; i <= 60; i++) Move(from + step * i);
            Frames(1);
            Release(from + step * 60);
        }
    }

    [Fact]
    public void A_route_is_walked_once_and_the_stroll_goes_on_after_the_room_was_off()
    {
        var walker = Templates.Create("Character3D_1")!.Get<Character3D>()!;
        // The route has two legs of 3 and no waiting at its stops, so 8 s are enough to reach the
        // end and stand still.
        walker.missionWayPoints = [Stop(0, 0), Stop(3, 0), Stop(3, 3)];
        walker.Init(eCharacter3DType.mission1);
        Wait(8);
        // The walker halts just over 0.5 short of the last stop. A second round would take it away
        // from there.
        Assert.InRange(Vector3.Distance(walker.character.Node.Position, new Vector3(3, 0, 3)), 0.5f, 0.6f);
        Assert.False(walker.character.IsPlaying(Content.SurvivorClips.Walk));

        var stroller = Garage3D.instance!.go_model.GetBelow<Character3D>()!.character.Node;
        Garage3D.instance.Enable3D(false);
        Garage3D.instance.Enable3D(true);
        // The start is taken after the room is on again, so the distance shows a stroll that went
        // on and not one from before.
        var start = stroller.Position;
        Wait(16);
        Assert.True(Vector3.Distance(start, stroller.Position) > 0.5f);

        static WayPoint Stop(float x, float z) =>
            new Node("stop") { Position = new Vector3(x, 0, z) }.Add(new WayPoint { waitingTime = 0 });
    }
}
