using System.Numerics;
using Sorvik.Engine;
using Sorvik.Game;

namespace Sorvik.Play;

// What hands do at the moment in which something changes under them.
internal sealed partial class Paws
{
    /// <summary>Sooner, nobody can have seen what has come up.</summary>
    private const int SeenAfter = Second / 10;

    /// <summary>Longer than any way out, even through a film or a count-up.</summary>
    private const int MostTapsToLeave = 25;

    private GUI_Base? lastFront;

    /// <summary>Another screen came to the front in the last frame, and the hand was already on its way.</summary>
    private bool IsStartled()
    {
        var front = GUI_2D.Instance?.GetActualGUI();
        bool isAnother = front != lastFront;
        float haste = !isAnother || front == null ? 0 : lastFront is GUI_Sponsor ? 0.9f : 0.08f;
        lastFront = front;
        return chance.Chance(haste);
    }

    private IEnumerable<int> Reflex()
    {
        note("is startled");
        return Rest(chance.Range(0, SeenAfter)).Concat(chance.Range(0, 4) switch
        {
            0 => Press(chance.Pick([Key.Enter, Key.Escape]), 1),
            _ => TapButton(),
        });
    }

    /// <summary>Holds the mouse button as somebody who steers, and lets go a moment after a screen has come up.</summary>
    private IEnumerable<int> Cling()
    {
        var place = Anywhere();
        note("steers with the mouse until something opens");
        Input.Post(new InputEvent(InputKind.ButtonDown, 0, place));
        for (int i = chance.Range(Second, 20 * Second); i > 0 && IsDriving; i--) yield return i;
        for (int i = chance.Range(0, 2 * Second); i > 0; i--) yield return i;
        // No press: whatever is paid now was paid by nobody.
        Input.Post(new InputEvent(InputKind.ButtonUp, 0, place));
        for (int i = Second / 2; i > 0; i--) yield return i;
    }

    /// <summary>Two inputs at once: on two buttons, or on a button and a key.</summary>
    private IEnumerable<int> Chord()
    {
        var boxes = (GUI_2D.Instance?.Node.AllBelow<TapBox>(inactiveToo: false) ?? []).Where(static box => box.IsRunning);
        var places = boxes.OrderBy(_ => chance.Value).Take(Tries).Select(PlaceOn).OfType<Vector2>().Take(2).ToList();
        if (places.Count == 0) yield break;
        int gap = chance.Range(0, 3);
        var key = chance.Pick([Key.Enter, Key.Escape]);
        bool isKeyFirst = chance.Chance(0.25f), isKeyLast = !isKeyFirst && chance.Chance(0.33f);
        note($"does two things within {gap} frames");

        if (isKeyFirst) Strike(new InputEvent(InputKind.KeyDown, (int)key));
        Click(places[0]);
        for (int i = 0; i < gap; i++) yield return i;
        if (isKeyLast) Strike(new InputEvent(InputKind.KeyDown, (int)key));
        else Click(places[^1]);
        yield return gap;
        if (isKeyFirst || isKeyLast) Input.Post(new InputEvent(InputKind.KeyUp, (int)key));
        yield return gap;

        void Click(Vector2 place)
        {
            Strike(new InputEvent(InputKind.ButtonDown, 0, place));
            Strike(new InputEvent(InputKind.ButtonUp, 0, place));
        }
    }

    /// <summary>Whoever has no keyboard at hand must get off every screen by what is seen on it.</summary>
    private IEnumerable<int> LeaveByButtons()
    {
        var from = GUI_2D.Instance?.GetActualGUI();
        if (from is null or GUI_Sponsor or GUI_AvatarSelection or GUI_AgeVerification or GUI_ServerConnection or GUI_Loading) yield break;
        string place = Watchman.Place;
        note("leaves by what is seen");
        HashSet<TapBox> tried = [];
        for (int i = 0; i < MostTapsToLeave; i++)
        {
            for (int wait = 0; wait < 4 * Second && from.IsAlive && !from.CanRunAction; wait++) yield return wait;
            if (GUI_2D.Instance?.GetActualGUI() != from) yield break;
            var next = GUI_2D.Instance.Node.AllBelow<TapBox>(inactiveToo: false)
                .Where(box => box.IsRunning && !tried.Contains(box) && box.Node.Get<Button>() != null && PlaceOn(box) != null)
                .MinBy(box => waysOn.Contains(box.Node.Name) ? 0 : box.Node.GetAbove<GUI_Base>() == from ? 1 : 2);
            if (next == null || PlaceOn(next) is not { } spot)
            {
                tried.Clear();
                foreach (int wait in Rest(Second)) yield return wait;
                continue;
            }
            // A way back may lead through several pages of one screen.
            if (!waysOn.Contains(next.Node.Name) || i % 4 == 3) tried.Add(next);
            foreach (int wait in Tap(spot, NameOf(next)).Concat(Rest(Second))) yield return wait;
        }
        if (GUI_2D.Instance?.GetActualGUI() == from && !isRunGoingOn())
            fault($"{from.GetType().Name} is left by no visible button, from {place}");
    }
}
