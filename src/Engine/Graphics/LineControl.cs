namespace Sorvik.Engine;

/// <summary>
/// Draws the world with fewer lines while frames take nearly all of their time, and with more again when there is room.
/// Filling pixels is most of the work on a machine without a graphics card.
/// </summary>
internal sealed class LineControl
{
    /// <summary>In motion, nobody sees a change of this size. Only <see cref="FarTooLong"/> frames make larger ones.</summary>
    private const float Step = 0.95f;

    /// <summary>Frames are judged in groups by their third-longest, so that one or two long frames change nothing.</summary>
    private const int GroupLength = 8, Judged = GroupLength - 3;

    /// <summary>
    /// In milliseconds: sixty frames a second, with room for the one in a hundred that takes a fifth longer. Below the quality level's
    /// least lines, forty are enough.
    /// </summary>
    private const float TooLong = 13.7f, MuchTooLong = 25;

    /// <summary>
    /// When frames take so many times as long as they may, the lines fall at once: small steps would take seconds, in slow motion.
    /// </summary>
    private const float FarTooLong = 2;

    /// <summary>The way back up begins well below these times, or the lines would go up and down all the time.</summary>
    private const float Short = 0.85f;

    /// <summary>How far the lines may fall below the least ones.</summary>
    private const float Need = 0.75f;

    /// <summary>It takes most of a second of short frames to get a step back.</summary>
    private const int CalmGroups = 6;

    private readonly float[] group = new float[GroupLength];
    private int count, calm;
    private float share = 1, leastShare = 1;
    private bool isUsed;

    /// <summary>How many lines to draw now.</summary>
    public int Choose(int most, float leastShare)
    {
        (isUsed, this.leastShare) = (true, leastShare);
        share = Math.Max(share, leastShare * Need);
        return (int)MathF.Round(most * share);
    }

    /// <summary>Call this after each frame. It counts if the frame was drawn with the chosen lines.</summary>
    public void FrameTook(float milliseconds)
    {
        if (!isUsed) return;
        isUsed = false;
        group[count++] = milliseconds;
        float least = share > leastShare ? leastShare : leastShare * Need;
        if (HasFarTooLong())
        {
            (share, count, calm) = (least, 0, 0);
            return;
        }
        if (count < GroupLength) return;
        count = 0;
        Array.Sort(group);
        float time = group[Judged], fewer = Math.Max(least, share * Step);
        float more = Math.Min(share < leastShare ? leastShare : 1, share / Step);
        calm = share < 1 && time < Short * LongestAt(more) ? calm + 1 : 0;
        if (time > LongestAt(share)) share = fewer;
        else if (calm == CalmGroups) (share, calm) = (more, 0);
    }

    private bool HasFarTooLong()
    {
        int found = 0;
        foreach (float time in group.AsSpan(0, count))
            if (time > FarTooLong * LongestAt(share)) found++;
        return found >= GroupLength - Judged;
    }

    private float LongestAt(float share) => share > leastShare ? TooLong : MuchTooLong;
}
