using Sorvik.Engine;

namespace Sorvik.Play;

/// <summary>
/// The step "flashes": counts how often the picture flashes. More than three flashes a second over a quarter of what the eye's centre sees
/// can bring on a seizure: the limit is that of WCAG 2.3.1.
/// </summary>
internal sealed class FlashMeter
{
    private const int FramesPerSecond = 60;
    private const float Allowed = 3;

    /// <summary>The picture is judged in so many cells. A block is as large as what the eye's centre sees.</summary>
    private const int Across = 160, Down = 90, BlockWidth = Across / 4, BlockHeight = Down / 3;

    /// <summary>The change in relative luminance that counts, unless both sides of it are bright.</summary>
    private const float Change = 0.1f, Bright = 0.8f;

    private const float Area = 0.25f;

    /// <summary>Cells that change within so many frames of each other change together.</summary>
    private const int Together = 6;

    private static readonly float[] linear = [.. Enumerable.Range(0, 256).Select(static value => MathF.Pow(value / 255f, 2.2f))];

    private readonly (float Extreme, bool IsRising)[] cells = new (float, bool)[Across * Down];
    private readonly int[] turns = new int[Across * Down];
    private readonly List<Block> blocks = [];
    private int frames;

    /// <param name="Lately">By how many cells more have become brighter than darker, in each of the last frames.</param>
    /// <param name="Turns">When the block became brighter and darker, by turns, within the last second.</param>
    private sealed record Block(int Left, int Top, int[] Lately, Queue<int> Turns)
    {
        /// <summary>1 after it has become brighter, -1 after darker.</summary>
        public int Last { get; set; }
    }

    /// <summary>The most flashes within a second, in any block.</summary>
    private float most;

    public FlashMeter()
    {
        for (int top = 0; top <= Down - BlockHeight; top += BlockHeight / 4)
            for (int left = 0; left <= Across - BlockWidth; left += BlockWidth / 4)
                blocks.Add(new Block(left, top, new int[Together], []));
    }

    public void Look(Picture picture)
    {
        for (int i = 0; i < cells.Length; i++)
        {
            float light = Luminance(picture, i % Across, i / Across);
            ref var cell = ref cells[i];
            if (frames == 0 || (cell.IsRising ? light > cell.Extreme : light < cell.Extreme)) cell.Extreme = light;
            bool isTurn = MathF.Abs(light - cell.Extreme) >= Change && MathF.Min(light, cell.Extreme) < Bright;
            if (isTurn) cell = (light, !cell.IsRising);
            turns[i] = !isTurn ? 0 : cell.IsRising ? 1 : -1;
        }
        foreach (var block in blocks) Count(block);
        frames++;
    }

    public void Judge(Step step)
    {
        if (frames == 0) throw step.Fails("without a window there is nothing to judge");
        Console.WriteLine($"{step.Words[0]}: {most} flashes a second");
        if (most > Allowed) throw step.Fails("that can harm");
    }

    private void Count(Block block)
    {
        int sum = 0;
        for (int y = block.Top; y < block.Top + BlockHeight; y++)
            foreach (int turn in turns.AsSpan(y * Across + block.Left, BlockWidth)) sum += turn;
        block.Lately[frames % Together] = sum;
        int lately = block.Lately.Sum();
        if (Math.Abs(lately) < Area * BlockWidth * BlockHeight || Math.Sign(lately) == block.Last) return;
        block.Last = Math.Sign(lately);
        block.Turns.Enqueue(frames);
        while (block.Turns.Peek() <= frames - FramesPerSecond) block.Turns.Dequeue();
        most = MathF.Max(most, block.Turns.Count / 2f);
    }

    private static float Luminance(Picture picture, int column, int row)
    {
        int left = column * picture.Width / Across, right = (column + 1) * picture.Width / Across;
        int top = row * picture.Height / Down, bottom = (row + 1) * picture.Height / Down;
        float sum = 0;
        for (int y = top; y < bottom; y++)
            for (int x = left; x < right; x++)
            {
                var pixel = picture[x, y];
                sum += 0.2126f * linear[pixel[0]] + 0.7152f * linear[pixel[1]] + 0.0722f * linear[pixel[2]];
            }
        return sum / ((right - left) * (bottom - top));
    }
}
