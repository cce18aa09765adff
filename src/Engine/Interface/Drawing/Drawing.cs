namespace Sorvik.Engine;

/// <summary>
/// Describes a picture that is painted by code: its kind, its size in units and any other parameters. Equal drawings share one picture.
/// Each kind's painter is registered with <see cref="Image.Painter{T}"/>, so that screens need not know it.
/// </summary>
public abstract record Drawing(float Width, float Height)
{
    /// <summary>Room on all sides for what reaches beyond the size: shadows and glows.</summary>
    public virtual float Margin => 0;
}
