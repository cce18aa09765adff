using System.Numerics;

namespace Sorvik.Engine;

/// <summary>
/// A picture on a flat rectangle around its object. Set <see cref="Image"/> for pictures made by code, icons and parts of textures,
/// or <see cref="Drawable.Material"/> for a whole texture or a shader of one's own.
/// </summary>
public class Quad : Drawable
{
    private Image? image;

    public Quad() => Material = plain.Value;

    /// <summary>Shown at its own size, unless another one is given.</summary>
    public Quad(Image image, Vector2? size = null) : this()
    {
        Image = image;
        Size = size ?? image.Size;
    }

    /// <summary>A plain rectangle of one colour.</summary>
    public Quad(Color color, float width, float height) : this() => (Color, Size) = (color, new Vector2(width, height));

    /// <summary>Width and height before the object's own scale.</summary>
    public Vector2 Size { get; set; } = Vector2.One;

    public Color Color { get; set; } = Color.White;

    /// <summary>When null, the quad shows its material, which is plain white by default.</summary>
    public Image? Image
    {
        get => image;
        set => image = value;
    }

    /// <summary>
    /// Which part of its material's picture it shows without an <see cref="Image"/>: left, top, right and bottom from 0 to 1.
    /// </summary>
    public Vector4 Part { get; set; } = new(0, 0, 1, 1);

    /// <summary>Additive blending, for glows.</summary>
    public bool Adds { get; set; }

    /// <summary>Desaturation from 0 to 1, for locked items.</summary>
    public float Grey { get; set; }

    /// <summary>The nine-slice border in units, which keeps its size while the middle is stretched. Only for images.</summary>
    public float Border { get; set; }

    public override Vector3 Center => Node.Position;

    public override float Radius
    {
        get
        {
            var scale = Node.Scale;
            var half = (Size / 2 + new Vector2(image?.Margin ?? 0)) * new Vector2(scale.X, scale.Y);
            return half.Length();
        }
    }

    /// <summary>Desaturation and additive blending, packed for the vertices.</summary>
    protected uint Effects => Pack.Unit(Grey, Adds ? 1 : 0, 0, 0);

    protected internal override void Draw(DrawList list)
    {
        if (Color.A <= 0) return;
        image?.Prepare();
        if ((image != null ? image.Material : Material) is not { } material) return;
        var writer = QuadWriter.Shared;
        if (!writer.Begin(Node, Shift())) return;
        uint color = writer.Color(Color, out uint gain);
        Write(writer, color, Effects | gain);
        writer.Draw(list, material);
    }

    /// <summary>Adds the rectangles that make it up.</summary>
    private protected virtual void Write(QuadWriter writer, uint color, uint surface)
    {
        var (left, bottom, right, top) = Borders;
        if (image == null)
        {
            writer.Add(left, bottom, right, top, Part.X, Part.Y, Part.Z, Part.W, color, surface);
            return;
        }
        if (Border <= 0)
        {
            writer.Add(left, bottom, right, top, image.Left, image.Top, image.Right, image.Bottom, color, surface);
            return;
        }
        WriteNine(writer, left, bottom, right, top, image, color, surface);
    }

    /// <summary>Left, bottom, right and top of what is drawn, the picture's margin included.</summary>
    private protected (float Left, float Bottom, float Right, float Top) Borders
    {
        get
        {
            float x = Size.X / 2, y = Size.Y / 2;
            if (image is not { Margin: > 0 } and not { Pixels.X: > 0 }) return (-x, -y, x, y);
            // A margin grows with a picture that is shown larger, but not with one whose middle is stretched.
            float marginX = Border > 0 ? image.Margin : image.Margin * Size.X / image.Size.X;
            float marginY = Border > 0 ? image.Margin : image.Margin * Size.Y / image.Size.Y;
            if (Size == image.Size && image.Pixels.X > 0)
            {
                var exact = image.Pixels / InterfaceSpace.PixelsPerUnit / 2;
                return (-exact.X, -exact.Y, exact.X, exact.Y);
            }
            return (-x - marginX, -y - marginY, x + marginX, y + marginY);
        }
    }

    /// <summary>Four corners, four borders stretched one way and the middle stretched both ways.</summary>
    private void WriteNine(QuadWriter writer, float left, float bottom, float right, float top, Image image, uint color, uint surface)
    {
        float border = Math.Min(Border + image.Margin, Math.Min(right - left, top - bottom) / 2);
        var whole = image.Size + new Vector2(2 * image.Margin);
        float across = (Border + image.Margin) / whole.X * (image.Right - image.Left),
            down = (Border + image.Margin) / whole.Y * (image.Bottom - image.Top);
        ReadOnlySpan<float> x = [left, left + border, right - border, right],
            u = [image.Left, image.Left + across, image.Right - across, image.Right];
        ReadOnlySpan<float> y = [top, top - border, bottom + border, bottom],
            v = [image.Top, image.Top + down, image.Bottom - down, image.Bottom];
        for (int row = 0; row < 3; row++)
            for (int column = 0; column < 3; column++)
                if (x[column + 1] > x[column] && y[row] > y[row + 1])
                    writer.Add(x[column], y[row + 1], x[column + 1], y[row], u[column], v[row], u[column + 1], v[row + 1], color, surface);
    }

    /// <summary>The offset that aligns the picture's pixels with the window's.</summary>
    private Vector2 Shift()
    {
        if (image is not { Pixels.X: > 0 } || Size != image.Size && Border <= 0) return default;
        var corner = new Vector2(Borders.Left, Borders.Top);
        return PixelGrid.Shift(Node, corner);
    }

    private static readonly Lazy<Material> plain = new(() => new Material("Interface", "plain"));
}
