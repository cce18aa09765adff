using Sorvik.Engine;

namespace Sorvik.Game;

/// <summary>One line of the diary with the time at which it was written. Every other row is a little darker.</summary>
public sealed class GUI_Scavenge_DiaryItem : Widget
{
    public const float LineHeight = 32;

    private static readonly TextStyle ink = Pen(0x241C30);
    internal static readonly TextStyle RedInk = Pen(0x8C2416);

    private Node goOdd = null!, goEven = null!;
    private Label lblTime = null!, lblText = null!;

    private static TextStyle Pen(uint color) =>
        new(FontFace.SemiBold) { Narrow = 0.88f, Slant = -0.14f, Top = Color.Rgb(color), Bottom = Color.Rgb(color) };

    protected override void Layout(Area area)
    {
        area.Inset(0, -Area.RowGap / 2).AsNode(out goOdd).Color(Color.Rgb(0x5A3A14).WithAlpha(0.13f));
        area.Inset(0, -Area.RowGap / 2).AsNode(out goEven).Color(Color.Rgb(0x5A3A14).WithAlpha(0.03f));
        area.CutLeft(92, 22).CutTop(LineHeight).Text(out lblTime, RedInk, 20, TextAlign.Right);
        area.CutRight(ScrollSigns.ArrowSize, 0);
        area.Inset(4, 0).Text(out lblText, ink, 23, TextAlign.Left);
    }

    /// <summary>Returns the height that the row needs.</summary>
    /// <param name="eventTime">Seconds from the start of the expedition to the entry that the line belongs to.</param>
    public float SetText(int idx, int eventTime, GameDatas.ExploreDiaryText diaryEntry)
    {
        lblTime.SetText(Util.ToTimeString(eventTime + diaryEntry.Time));
        lblText.SetText(diaryEntry.GetText());
        goOdd.SetActive(idx % 2 == 1);
        goEven.SetActive(idx % 2 == 0);
        return LineHeight * lblText.GetLineCount();
    }
}
