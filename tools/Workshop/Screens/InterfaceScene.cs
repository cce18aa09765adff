using System.Numerics;
using Sorvik.Engine;
using Sorvik.Game;

namespace Sorvik.Workshop;

/// <summary>The parts that all screens are made of: buttons in their states, panels, gauges, tapes and texts.</summary>
internal static class InterfaceScene
{
    public static void Build()
    {
        var root = InterfaceStage.Build();
        root.Text(-660, 345, "PARTS", TextStyles.NameGold, 54, TextAlign.Left);
        root.Text(-500, 333, "one relief, one cut corner, twelve materials", TextStyles.Quiet, 22, TextAlign.Left);
        Buttons(root);
        Panel(root);
        Gauges(root);
    }

    private static void Buttons(Node root)
    {
        string[] states = ["NORMAL", "PRESSED", "HIGHLIGHT", "DISABLED"];
        (string, PlateColor)[] rows =
        [
            ("DRIVE", PlateColor.Yellow), ("UPGRADE", PlateColor.Green), ("BACK", PlateColor.Steel), ("QUIT", PlateColor.Red),
            ("VIDEO", PlateColor.Violet)
        ];
        for (int column = 0; column < 4; column++)
        {
            float x = -590 + column * 150;
            root.Text(x, 295, states[column], TextStyles.Soft, 18);
            for (int row = 0; row < rows.Length; row++)
            {
                var (name, color) = rows[row];
                float y = 250 - row * 70;
                var state = column switch { 1 => PlateState.Pressed, 3 => PlateState.Disabled, _ => PlateState.Normal };
                if (column == 2) root.Show(x, y, new Quad(Image.Of(new GlowPlate()), new Vector2(138, 60)) { Border = GlowPlate.Corner });
                root.Show(x, y, new Quad(Image.Of(new ButtonPlate(138, 60, color, state))));
                var style = column == 3 ? TextStyles.DisplayOff : color == PlateColor.Yellow ? TextStyles.Sign : TextStyles.Display;
                root.Text(x, y + 3 - (column == 1 ? ButtonPlate.Travel : 0), name, style, 34);
            }
        }
        for (int i = 0; i < 8; i++)
        {
            var color = (PlateColor)i;
            root.Show(-590 + i * 150, -130, new Quad(Image.Of(new NamePlate(138, 44, color))));
            root.Text(-590 + i * 150, -130, color.ToString(), TextStyles.Name, 26);
        }
    }

    private static void Panel(Node root)
    {
        root.Show(320, 110, new Quad(Image.Of(new PanelPlate(690, 390, PlateColor.Red))));
        root.Text(15, 268, "TEXT", TextStyles.Name, 36, TextAlign.Left);
        (string, TextStyle, float)[] lines =
        [
            ("STAGE 12 COMPLETED", TextStyles.Title, 56), ("x17 COMBO", TextStyles.NameGold, 50), ("HEADSHOT!", TextStyles.NameRed, 42),
            ("Убей 30 зомби  ÁRVÍZTŰRŐ", TextStyles.Display, 32), ("<color=#ac6>48,250</color>  312  x4  3.42 km", TextStyles.Display, 26),
            ("Kill 30 zombies before the tunnel ends.", TextStyles.Quiet, 22),
            ("Smallest text: 18 units, 17 pixels at 720 lines.", TextStyles.Soft, 18),
        ];
        float y = 212;
        foreach (var (text, style, size) in lines)
        {
            root.Text(30, y, text, style, size, TextAlign.Left);
            y -= size * 0.75f + 17;
        }
    }

    private static void Gauges(Node root)
    {
        float y = -190;
        foreach (var (color, shown, high) in ((PlateColor, float, float)[])
            [(PlateColor.Blue, 0.7f, 20), (PlateColor.Orange, 0.2f, 16), (PlateColor.Yellow, 0.5f, 9)])
        {
            root.Show(130, y, new Quad(Image.Of(new WellPlate(300, high + 8))));
            var bar = Image.Of(new BarPlate(292, high, color, high > 10 ? 6 : 1));
            root.Show(130, y, new Gauge(bar) { FilledShare = shown, Lean = high * 0.3f });
            y -= high + 20;
        }
        root.Show(130, y, new Quad(Image.Of(new HazardPlate(300, 26))));
        Tape(root, 40, y - 45, "x3", PlateColor.Yellow, 5);
        Tape(root, 190, y - 45, "NEW BEST!", PlateColor.Red, -4);
        Dial(root, 370, -255, PlateColor.Green, 0.78f);
        Dial(root, 520, -255, PlateColor.Yellow, 1);
        root.Show(-590, -240, new Quad(Image.Of(new TilePlate(138, 150))));
        root.Show(-440, -240, new Quad(Image.Of(new TilePlate(138, 150, PlateColor.Teal))));
        root.Show(-440, -240, new Quad(Image.Of(new RaysPlate(120, 130))) { Color = Color.Rgb(0x9CFFE0).WithAlpha(0.6f) });
        root.Show(-215, -240, new Quad(Image.Of(new PanelPlate(280, 150, PlateColor.Steel, 44))));
        root.Show(-215, -265, new Quad(Image.Of(new WellPlate(240, 50))));
        root.Text(-215, -265, "12,480", TextStyles.DisplayCoin, 34);
    }

    private static void Dial(Node root, float x, float y, PlateColor color, float shown)
    {
        root.Show(x, y, new Quad(Image.Of(new DialPlate(66))));
        root.Show(x, y, new Gauge(Image.Of(new DialPlate(66, color))) { FilledShare = shown, Fill = Fill.Clockwise });
    }

    private static void Tape(Node root, float x, float y, string text, PlateColor color, float turn)
    {
        var node = root.Show(x, y, new Quad(Image.Of(new TapePlate(text.Length * 12 + 44, 34, color))));
        node.LocalEuler = new Vector3(0, 0, turn);
        node.Add(new Label(text, TextStyles.Sign, 26));
    }
}
