using System.Numerics;
using Sorvik.Engine;

namespace Sorvik.Game;

/// <summary>Implemented by components that must lay themselves out again when the window is resized.</summary>
public interface IFitsScreen
{
    void OnGUILayoutChanged();
}

// Pointer input of the current frame. The results stay until the manager's next step, so every reader sees each exactly once.
public sealed partial class GUI_2D
{
    /// <summary>The first and second node hit by a tap (press and release without a drag) in this frame.</summary>
    public Node? tappedObject, tappedObject2;

    /// <summary>The nodes hit by a press in this frame. The second is only set when the first is a list.</summary>
    public Node? tappedDownObject, tappedDownObject2;

    public Node? tappedUpObject;

    /// <summary>In pixels.</summary>
    public Vector2 mouseDownPos;

    /// <summary>True when the pointer has moved too far for a tap since the last press.</summary>
    public bool isDragged;

    /// <summary>In pixels, for the window that was open when the scene began.</summary>
    public float dragThreshold = Screen.Height / 750f * 10;

    public int lastScreenWidth, lastScreenHeight;

    private Language.eLanguage? language;

    private readonly List<Node> hits = [];

    /// <summary>What the last press hit, and the entry below if that is a list. Only this can be tapped by the release.</summary>
    private (Node? First, Node? Entry) pressed;

    /// <summary>True when the front screen takes taps, or when none is open.</summary>
    public bool IsInputEnabled() => GetActualGUI()?.inputEnabled ?? true;

    public void UpdateInput()
    {
        WatchHands();
        tappedObject = tappedObject2 = tappedDownObject = tappedDownObject2 = tappedUpObject = null;
        bool isLetGo = Input.ButtonWentUp(0) || Input.ButtonWentUp(1);
        // In a long frame, a release may be followed by the next press.
        if (isLetGo && Input.ButtonHeld(0)) LetGo();
        if (Input.ButtonWentDown(0) || Input.ButtonWentDown(1)) Press();
        if (Input.ButtonHeld(0) || Input.ButtonWentDown(0)) Drag();
        if (isLetGo && !Input.ButtonHeld(0)) LetGo();
        if (Input.Wheel != 0) TurnWheel();
        if (Input.WentDown(Key.Enter) && !TextField.TakesKeys && Get<GUI_MenuHighlight>()?.MainTarget is { } lit)
        {
            tappedObject = lit;
            lit.Get<Button>()?.Tap();
        }
    }

    /// <summary>
    /// A wheel moves the nearest list under the pointer, unless something else covers it. Rows come before a strip inside them.
    /// </summary>
    private void TurnWheel()
    {
        FindHits();
        if (hits.Count == 0 || hits[0].Get<GUI_ScrollList_Simple>() is not { } list) return;
        if (list.Node.Parent?.GetAbove<GUI_ScrollList_Simple>() is { type: GUI_ScrollList_Simple.eType.vertical, CanMove: true } rows &&
            (list.type == GUI_ScrollList_Simple.eType.horizontal || !list.CanMove)) list = rows;
        list.Turn(Input.Wheel);
    }

    private void Press()
    {
        mouseDownPos = Input.Pointer;
        FindHits();
        if (hits.Count > 0) tappedDownObject = hits[0];
        if (hits.Count > 1 && hits[0].Get<GUI_ScrollList_Simple>() != null) tappedDownObject2 = hits[1];
        isDragged = false;
        pressed = (tappedDownObject, tappedDownObject2);
        var target = tappedDownObject2 ?? tappedDownObject;
        if (IsInMovingList(tappedDownObject) || IsInMovingList(tappedDownObject2)) Forget("the press stopped a moving list");
        else if (target?.Get<SafetyCatch>() is { Accepts: false }) Forget(SafetyCatch.Refusal);
        else target?.Get<Button>()?.Press();
    }

    private static bool IsInMovingList(Node? node)
    {
        for (; node != null; node = node.Parent)
            if (node.Get<GUI_ScrollList_Simple>() is { IsMoving: true }) return true;
        return false;
    }

    /// <summary>The release of this press will tap nothing.</summary>
    private void Forget(string why)
    {
        NoteDropped(pressed.Entry ?? pressed.First, why);
        pressed = default;
    }

    private void Drag()
    {
        dragThreshold = Math.Max(1, dragThreshold);
        var way = Vector2.Abs(Input.Pointer - mouseDownPos);
        isDragged |= way.X > dragThreshold || way.Y > dragThreshold;
    }

    private void LetGo()
    {
        var began = pressed;
        pressed = default;
        FindHits();
        if (hits.Count == 0 || isDragged || Input.IsPressCancelled || began.First == null) return;
        // A list's tap box lies in front of its entries, so skip it.
        var entry = hits.Count > 1 && hits[0].Get<GUI_ScrollList_Simple>() != null ? hits[1] : null;
        if (began != (hits[0], entry))
        {
            NoteDropped(entry ?? hits[0], $"the press began on {(began.Entry ?? began.First).Name}");
            return;
        }
        tappedObject = tappedUpObject = hits[0];
        if (hits.Count > 1) tappedObject2 = hits[1];
        (entry ?? hits[0]).Get<Button>()?.Tap();
    }

    private void FindHits()
    {
        // While the mouse aims, its pointer is hidden, but still lies somewhere: perhaps on a button.
        if (Input.IsPointerCaptured) hits.Clear();
        else TapBox.At(InterfaceSpace.FromPixels(Input.Pointer), hits);
    }

    public void UpdateLayout()
    {
        var (width, height) = (lastScreenWidth, lastScreenHeight);
        (lastScreenWidth, lastScreenHeight) = (Screen.Width, Screen.Height);
        if (width == Screen.Width && height == Screen.Height) return;
        if (Get<GUI_MenuHighlight>() is { } spotlight) spotlight.KeepLitDuring(FitAll);
        else FitAll();
    }

    private void UpdateLanguage()
    {
        if (Localization.Instance?.CurrentLanguageId is not { } now || now == language) return;
        language = now;
        foreach (var text in Node.AllBelow<GUI_TextMesh>()) text.OnLanguageChanged();
    }

    private void FitAll()
    {
        foreach (var part in Node.AllBelow<IFitsScreen>()) part.OnGUILayoutChanged();
    }
}
