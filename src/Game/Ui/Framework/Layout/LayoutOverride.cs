using System.Numerics;
using Sorvik.Engine;

namespace Sorvik.Game;

/// <summary>
/// A widget with properties that both its layout and other code set. It lists those that the next layout run must not reset.
/// </summary>
internal interface IHasOverrides
{
    void CollectOverrides(List<LayoutOverride> values);
}

/// <summary>
/// One property of an object that a layout has made. If other code has changed it since the layout ran, that change wins over what the
/// layout sets when it runs again; places and sizes keep their distance from, or their ratio to, the layout's.
/// </summary>
internal abstract class LayoutOverride
{
    /// <summary>Called before the layout runs again.</summary>
    public abstract void NoteChange();

    /// <summary>Called after the layout has run.</summary>
    public abstract void RestoreChange();

    /// <param name="merge">Combines the old layout's value, the changed one and the new layout's. Null takes the changed one.</param>
    public static LayoutOverride For<T>(Func<T> get, Action<T> set, Func<T, T, T, T>? merge = null) => new Property<T>(get, set, merge);

    private sealed class Property<T>(Func<T> get, Action<T> set, Func<T, T, T, T>? merge) : LayoutOverride
    {
        private readonly T laidOut = get();
        private T changed = default!;

        public override void NoteChange() => changed = get();

        public override void RestoreChange()
        {
            var same = EqualityComparer<T>.Default;
            var now = get();
            if (!same.Equals(changed, laidOut) && !same.Equals(changed, now)) set(merge == null ? changed : merge(laidOut, changed, now));
        }
    }

    /// <summary>Captures the current values of a node and its components.</summary>
    public static List<LayoutOverride> Of(Node node) =>
    [
        For(() => node.ActiveSelf, node.SetActive),
        For(() => node.LocalPosition, value => node.LocalPosition = value, static (old, changed, now) => now + (changed - old)),
        For(() => node.LocalScale, value => node.LocalScale = value, InProportion),
        For(() => node.LocalRotation, value => node.LocalRotation = value),
        .. OfComponents(node),
    ];

    public static List<LayoutOverride> OfComponents(Node node)
    {
        var values = new List<LayoutOverride>();
        foreach (var component in node.Components)
        {
            values.Add(For(() => component.Enabled, value => component.Enabled = value));
            switch (component)
            {
                case IHasOverrides widget: widget.CollectOverrides(values); break;
                case Label label: Collect(label, values); break;
                case Quad quad: Collect(quad, values); break;
                case Group group: values.Add(For(() => group.Opacity, value => group.Opacity = value)); break;
                case VQSprite sprite:
                    values.Add(For(() => sprite.color, value => sprite.color = value));
                    values.Add(For(() => sprite.spriteData, sprite.Set));
                    break;
            }
        }
        return values;
    }

    private static void Collect(Label label, List<LayoutOverride> values)
    {
        var box = label.Node.Get<GUI_TextMesh>();
        values.Add(For(() => label.Style, value => label.Style = value));
        values.Add(For(() => label.Color, value => label.Color = value));
        values.Add(For(() => box is { HasText: true } ? box.text : label.Text, value =>
        {
            if (box is { HasText: true }) label.SetText(value);
            else label.Text = value;
        }));
    }

    private static void Collect(Quad quad, List<LayoutOverride> values)
    {
        values.Add(For(() => quad.Color, value => quad.Color = value));
        values.Add(For(() => (quad.Material, quad.Part), value => (quad.Material, quad.Part) = value));
        values.Add(For(() => quad.Grey, value => quad.Grey = value));
        values.Add(For(() => quad.Image, value => quad.Image = value, Repainted));
        values.Add(For(() => new Vector3(quad.Size, 1), value => quad.Size = value.AsVector2(), InProportion));
        if (quad is Gauge gauge) values.Add(For(() => gauge.FilledShare, value => gauge.FilledShare = value));
    }

    private static Vector3 InProportion(Vector3 old, Vector3 changed, Vector3 now)
    {
        for (int axis = 0; axis < 3; axis++)
            if (old[axis] != 0 && old[axis] != now[axis]) changed[axis] *= now[axis] / old[axis];
        return changed;
    }

    /// <summary>A plate that was swapped for another of the same size follows the layout to its new size.</summary>
    private static Image? Repainted(Image? old, Image? changed, Image? now) =>
        changed?.Drawing is { } drawing && changed.Size == old?.Size && now != null && now.Size != old.Size
            ? Image.Of(drawing with { Width = now.Size.X, Height = now.Size.Y })
            : changed;
}
