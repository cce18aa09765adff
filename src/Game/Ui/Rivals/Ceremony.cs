/*
 * Plays a badge ceremony from a clip made in code. The caller fills oldBadge and newBadge first
 * and then runs Play, which makes the clip on the first use of its name, starts it and waits for
 * its length. The clip finds the nodes that Layout has set up by their names, so the two must
 * agree. Its moments all derive from the burst of the old badge and the landing of the new one.
 */
using System.Numerics;
using Sorvik.Engine;
using static Sorvik.Game.VQSpriteData.eVQSprite;

namespace Sorvik.Game;

/// <summary>
/// The animation of a promotion or a prize: the old badge trembles and bursts, and the new one slams in before turning rays.
/// Higher grades throw more sparks.
/// </summary>
public sealed class Ceremony : Widget
{
    private AnimationPlayer player = null!;
    private Quad rays = null!;

    public RankBadge oldBadge = null!, newBadge = null!;
    public Burst sparks = null!;

    protected override void Layout(Area area)
    {
        float size = Math.Min(area.Width, area.Height);
        rays = Faded(area.AsNode("light")).TurningRays(size * 4.4f);
        area.AsNode("old").Put(out oldBadge);
        Faded(area.AsNode("new")).Put(out newBadge);
        area.Halo(out var flash);
        (flash.Growth, flash.Seconds) = (3, 0.6f);
        sparks = area.AsNode("sparks").Burst(star_gold);
        (sparks.Count, sparks.Spread, sparks.Size, sparks.Speed, sparks.Seconds) = (22, 360, 44, 760, 1);
        // Keeps a player that is already there, along with its clips.
        player = Node.Get<AnimationPlayer>() ?? Node.Add(new AnimationPlayer());

        static Area Faded(Area part)
        {
            // The clip fades "new" and "light" through this group. It is added only once, so a
            // later layout leaves the opacity as the clip has set it.
            if (part.Node.Get<Group>() == null) part.Node.Add(new Group { Opacity = 0 });
            return part;
        }
    }

    /// <summary>Plays the clip of that name and ends with it.</summary>
    /// <param name="grade">1 to 5.</param>
    /// <param name="hasOld">False for a badge that is only presented.</param>
    public IEnumerator<Wait> Play(string clipName, int grade, Color light, bool hasOld)
    {
        // Not part of the clip, so it is set for each play.
        rays.Color = light;
        // Clips are kept by name, and grade and hasOld count only when one is made. A name should
        // therefore stand for one such pair.
        if (player[clipName] == null) player.Add(clipName, MakeClip(grade, hasOld));
        player.Play(clipName);
        yield return Wait.Seconds(player.LengthOf(clipName));
    }

    private static TrackClip MakeClip(int grade, bool hasOld)
    {
        const float Fall = 0.2f, SparkGap = 0.12f;
        // With an old badge it bursts at 0.9 s and the new one lands at 1.1 s. Without one these
        // are 0.05 s and 0.25 s.
        float burst = hasOld ? 0.9f : 0.05f, landed = burst + Fall;
        // Grade 3 with an old badge lasts 1.1 + 0.3 + 0.36 = 1.76 s. The tremble has 14 keys that
        // change sides and grow with i: key 12 turns to -8.4 degrees and key 13 to 9.1.
        var clip = new TrackClip(landed + 0.3f + grade * SparkGap)
            .Active("old", (0, hasOld), (burst + 0.05f, false))
            .Turn("old", Ease.Smooth,
                [.. Enumerable.Range(0, 14).Select(i => (burst * i / 13, new Vector3(0, 0, i * (i % 2 - 0.5f) * 1.4f)))])
            .Scale("old", Ease.Smooth, (0, Size(0.75f)), (burst * 0.85f, Size(0.62f)), (burst + 0.05f, Size(1.1f)))
            .Scale("new", Ease.Smooth, (burst, Size(2.8f)), (landed, Size(0.9f)), (landed + 0.12f, Size(1.08f)), (landed + 0.28f, Size(1)))
            .Field<Group>("new", static (group, value) => group.Opacity = value, Curve.Linear((burst, 0), (landed - 0.05f, 1)))
            .Field<Group>("light", static (group, value) => group.Opacity = value, Curve.Linear((landed - 0.05f, 0), (landed + 0.2f, 1)))
            .Call<Halo>(landed, "flash", flash =>
            {
                flash.Play();
                Click(SoundManager.eSoundClip2D.GUI_PopUp_Hit_02);
                Click(hasOld ? SoundManager.eSoundClip2D.GUI_PopUp_Riff_Level_Up_01 : SoundManager.eSoundClip2D.GUI_PopUp_Star_01);
            })
            .Call<Burst>(landed, "sparks", sparks =>
            {
                // Replaces the count from Layout: 18 sparks for grade 1, 50 for grade 5.
                sparks.Count = 10 + 8 * grade;
                sparks.Play();
            });
        // The rising sound accompanies the tremble, so it is left out where no old badge is shown.
        return hasOld ? clip.Call<Ceremony>(0, "", static _ => Click(SoundManager.eSoundClip2D.GUI_PopUp_Rise_01)) : clip;

        static Vector3 Size(float size) => new(size, size, 1);
    }
}
