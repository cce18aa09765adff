/*
 * Checks that the painters registered by ContentPainters cover the drawings of the content
 * assembly. One test finds the drawing types by reflection and asks for a painter for each, the
 * other paints sample plates in awkward sizes.
 */
using Sorvik.Content;
using Sorvik.Engine;

namespace Sorvik.Game.Tests.Ui;

public class PlateTests
{
    [Fact]
    public void Whatever_screens_ask_for_can_be_painted()
    {
        ContentPainters.Register();
        // A new direct or indirect subclass of Drawing in this assembly is picked up without a
        // change here.
        var kinds = typeof(ButtonPlate).Assembly.GetTypes().Where(type => type.IsSubclassOf(typeof(Drawing))).ToList();
        // Guards the next assertion, which would pass on an empty list.
        Assert.Contains(typeof(PanelPlate), kinds);
        Assert.All(kinds, kind => Assert.True(Image.HasPainter(kind), kind.Name));
    }

    /// <summary>Layouts compute sizes from the window's, so that any may come up: narrow, flat, and of odd pixels.</summary>
    [Theory]
    [InlineData(8, 8)]
    [InlineData(31, 300)]
    [InlineData(700, 23)]
    public void Plates_of_any_size_can_be_painted(float width, float height)
    {
        ContentPainters.Register();
        // Some shapes use the width alone: at 31 by 300 the dial gets 15.5 and the height plays no
        // part.
        Drawing[] plates =
        [
            new ButtonPlate(width, height, PlateColor.Green), new ButtonPlate(width, height, PlateColor.Red, PlateState.Pressed),
            new PanelPlate(width, height, PlateColor.Red), new TilePlate(width, height), new NamePlate(width, height, PlateColor.Teal),
            new WellPlate(width, height),
            new TapePlate(width, height), new HazardPlate(width, height), new BarPlate(width, height, PlateColor.Blue, 5),
            new RaysPlate(width, height),
            new StripPlate(width, height), new DialPlate(width / 2), new AvatarPlate(width, 3), new BloodPlate(width),
        ];
        foreach (var plate in plates)
        {
            var picture = Image.Paint(plate, 0.7f);
            // A single value other than zero is enough to count as painted.
            Assert.True(picture.Pixels.Any(value => value != 0), $"{plate} is empty");
        }
    }
}
