using System.Numerics;
using Sorvik.Engine;
using Sorvik.Game;

namespace Sorvik.Workshop;

/// <summary>A list that is cut off at its borders, under a popup that takes the taps. The text below names what was hit.</summary>
internal static class ListScene
{
    public static void Build() => Build(InterfaceStage.Build());

    public static void Build(Node root)
    {
        root.Show(-250, 30, new Quad(Image.Of(new PanelPlate(560, 600, PlateColor.Steel))));
        root.Text(-500, 292, "SCOREBOARD", TextStyles.Name, 38, TextAlign.Left);
        var list = new Node("list", root) { LocalPosition = new Vector3(-250, 0, -1) };
        list.Add(new Group { Window = new Vector2(540, 520) });
        list.Add(new TapBox(540, 520));
        var entries = new Node("entries", list);
        for (int i = 0; i < 200; i++)
        {
            var row = new Node($"row {i + 1}", entries) { LocalPosition = new Vector3(0, 220 - i * 68, 0.5f) };
            row.Add(new Quad(Image.Of(new WellPlate(520, 60))));
            row.Add(new TapBox(520, 60));
            row.Text(-240, 0, $"{i + 1}. Roadkill", TextStyles.Quiet, 24, TextAlign.Left);
            row.Text(240, 0, $"{128460 - i * 617:N0}", TextStyles.DisplayGold, 30, TextAlign.Right);
        }

        var popup = new Node("popup", root) { LocalPosition = new Vector3(120, -20, -10) };
        popup.Add(new Quad(Image.Of(new PanelPlate(460, 300, PlateColor.Red))));
        popup.Add(new TapBox(460, 300));
        popup.Text(-200, 106, "OPEN CRATE?", TextStyles.Name, 40, TextAlign.Left);
        popup.Text(0, 20, "The popup takes the tap,\nthe list below stays still.", TextStyles.Quiet, 24);
        var button = popup.Show(0, -90, new Quad(Image.Of(new ButtonPlate(240, 74, PlateColor.Yellow))));
        button.Name = "button";
        button.LocalPosition += new Vector3(0, 0, -1);
        button.Add(new TapBox(240, 74));
        button.Text(0, 3, "OPEN", TextStyles.Sign, 40);

        var said = root.Text(0, -350, "Tap anything; drag the list.", TextStyles.Quiet, 24);
        root.Add(new Hand(entries, said));
    }

    private sealed class Hand(Node entries, Label said) : Component, IStep
    {
        private readonly List<Node> hits = [];
        private bool drags;

        public void Step()
        {
            if (Input.ButtonWentDown(0))
            {
                TapBox.At(InterfaceSpace.FromPixels(Input.Pointer), hits);
                said.Text = hits.Count == 0 ? "nothing" : string.Join("  over  ", hits);
                drags = hits is [{ Name: "list" }, ..];
            }
            if (!Input.ButtonHeld(0)) drags = false;
            if (drags) entries.LocalPosition += new Vector3(0, Input.PointerMovement.Y / InterfaceSpace.PixelsPerUnit, 0);
        }
    }
}
