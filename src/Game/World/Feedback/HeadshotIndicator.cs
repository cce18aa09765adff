using Sorvik.Engine;

namespace Sorvik.Game;

/// <summary>The "headshot" label over a zombie.</summary>
public sealed class HeadshotIndicator : Component, IStep
{
    private const float ShownFor = 2;

    public Label? lbl_text;

    private ReusableRoutine Animation => field ??= new(Animate());

    /// <summary>The text is set at each use, because the pool outlives a change of language.</summary>
    protected override void OnEnabled()
    {
        lbl_text.SetText(Localization.Localize("LBL_headshot"), eFont.Font1, fit: true, checkFont: true);
        Animation.Start(this);
    }

    /// <summary>Detaches from the pool at once; the caller then parents the label to the zombie.</summary>
    private IEnumerable<Wait> Animate()
    {
        Node.Parent = null;
        yield return Wait.Seconds(ShownFor);
        HeadshotIndicatorPool.instance?.Put(this);
    }

    public void Step() => Node.FaceCamera();
}

public sealed class HeadshotIndicatorPool : SignPool<HeadshotIndicator>
{
    public static HeadshotIndicatorPool? instance { get => field.OrNull(); private set; }

    protected override string StandardSample => "HeadshotIndicator";

    protected override void OnCreated() => instance = this;
}
