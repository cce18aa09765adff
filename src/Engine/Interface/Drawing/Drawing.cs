namespace Sorvik.Engine;

/// <summary>
/// What a picture made by code shows: its kind, its size in units and whatever else it depends on. Equal ones share one picture.
/// How a kind is drawn is registered with <see cref="Image.Painter{T}"/>, so that screens need not know.
/// </summary>
public abstract record Drawing(float Width, float Height)
{
    /// <summary>Room on all sides for what reaches beyond the size: shadows and glows.</summary>
    public virtual float Margin => 0;
}
