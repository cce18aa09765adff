using System.Numerics;
using Sorvik.Engine;

namespace Sorvik.Game;

/// <summary>Stretches a background one unit wide and high over the whole window, and a little beyond.</summary>
public sealed class GUI_BG_Scaler : Component, IFitsScreen
{
    private const float Beyond = 10;

    /// <summary>Share of the window that it covers.</summary>
    public float scaleToFullscreen = 1;

    public bool scaleOnlyX;

    protected override void OnEnabled() => OnGUILayoutChanged();

    public void OnGUILayoutChanged()
    {
        float width = InterfaceSpace.Width + Beyond;
        Node.LocalScale = scaleOnlyX
            ? Node.LocalScale with { X = width * scaleToFullscreen }
            : new Vector3(width, InterfaceSpace.Height + Beyond, 1) * scaleToFullscreen;
    }
}
