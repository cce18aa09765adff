using Sorvik.Engine;

namespace Sorvik.Game;

/// <summary>Pushes something that stands beyond a side border back into the window whenever it is switched on.</summary>
public sealed class GUI_FitToScreen : Component
{
    public float Width;

    protected override void OnEnabled()
    {
        float most = (InterfaceSpace.Width - Width) / 2;
        var place = Node.Position;
        if (place.X > most) Node.Position = place with { X = most };
        else if (place.X < -most) Node.Position = place with { X = -most };
    }
}
