using Sorvik.Engine;

namespace Sorvik.Game;

/// <summary>A message with a title and an OK button: warnings, locked features, no network.</summary>
public sealed partial class GUI_InfoPopup : GUI_Base
{
    private Action? _onOk;

    /// <summary>The coroutine ends when the player has closed the popup.</summary>
    /// <param name="onOk">Called after the popup has gone.</param>
    public static IEnumerator<Wait> Open(string title, string text, Action? onOk = null) =>
        Screens.ShowIE<GUI_InfoPopup>(title, text, onOk);

    protected override void Wire()
    {
        OnCloseAction = OnOk;
        btn_ok.Tapped(OnOk);
        btn_ok.Sound = null;
    }

    public override IEnumerator<Wait> Show(object?[] values)
    {
        inputEnabled = false;
        lbl_title.SetText(Value<string>(values, 0).ToUpperInvariant());
        lbl_text.SetText(Value<string>(values, 1));
        _onOk = Value(values, 2, _onOk);
        yield return Wait.For(base.Show([]));
        yield return Wait.For(UntilClosed());
    }

    public IEnumerator<Wait> OnOk()
    {
        if (!inputEnabled) yield break;
        yield return Await(Close());
        _onOk?.Invoke();
    }
}
