/*
 * Lays out a fixed grid of 36 paper notes, which Show then recolours and toggles without
 * rebuilding them. Layout goes row by row and keeps the changing parts of each note in a list.
 * Show pairs quest and note by index, so it has an effect only after Layout has filled that list.
 */
using Sorvik.Engine;

namespace Sorvik.Game;

/// <summary>The whole guide through the game as a trail of small notes: what is done, under way, and still to come.</summary>
internal sealed class QuestTrail : Widget
{
    public const float Height = 318;

    private const int Columns = 12, Rows = 3;
    private const float Gap = 10;

    private static readonly Color later = new(0.66f, 0.64f, 0.6f), done = new(0.86f, 0.84f, 0.8f);
    /// <summary>
    /// Taken in turn by a note's index. Notes above one another differ, because twelve columns are
    /// no multiple of seven: index 0 gets 2, and index 12 below it gets -2.
    /// </summary>
    private static readonly float[] tilts = [2, -3, 1, 3, -1, -2, 4];

    private readonly List<Note> notes = [];

    private sealed record Note(Node Node, Quad Paper, Node Now, VQSprite Goal, Node Done);

    public void Show(IReadOnlyList<Quest> guide)
    {
        // Notes past the end of the guide are hidden, and quests past the 36th get no note.
        foreach (var (i, note) in notes.Index())
        {
            note.Node.SetActive(i < guide.Count);
            if (i >= guide.Count) continue;
            var quest = guide[i];
            bool isDone = quest.IsClaimed(), isNow = quest.IsActive();
            note.Paper.Color = isDone ? done : later;
            note.Now.SetActive(isNow);
            note.Done.SetActive(isDone);
            note.Goal.color = Color.White.WithAlpha(isNow ? 1 : 0.5f);
            note.Goal.Set(QuestLook.IconOf(quest.MissionType));
        }
    }

    protected override void Layout(Area area)
    {
        // The count numbers and tilts the notes below, so a repeated layout must start from an
        // empty list.
        notes.Clear();
        foreach (var place in area.Rows(Rows, Gap).SelectMany(static row => row.Columns(Columns, Gap)))
        {
            var note = place.AsNode("note");
            note.Node.LocalEuler = new(0, 0, tilts[notes.Count % tilts.Length]);
            var paper = note.Paper();
            note.AsNode(out var now).Paper(PaperColor.Yellow);
            note.Inset(10).CutBottom(24, 0).Text(out var number, PaperText.Caption, name: "number");
            number.SetText($"{notes.Count + 1}");
            note.Middle(46, 46, y: 10).Icon(out var goal);
            note.At(note.Width / 2 - 16, 16 - note.Height / 2, 34, 34).AsNode(out var check).Icon(VQSpriteData.eVQSprite.icon_check);
            notes.Add(new Note(note.Node, paper, now, goal, check));
        }
    }
}
