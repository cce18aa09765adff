using System.Numerics;
using Sorvik.Engine;
using static Sorvik.Game.VQSpriteData.eVQSprite;

namespace Sorvik.Game;

/// <summary>One row of a ranking. Place builds its parts; without that, Set only shows or hides the row's node.</summary>
public sealed class RankingSlot
{
    /// <summary>A full league group, and how many of it move up and down.</summary>
    public const int GroupSize = 15, Moving = 3;

    private const string FrontClip = "RankingSlot_GoFront", BackClip = "RankingSlot_GoBack";

    public Node go = null!;

    /// <summary>All that is seen of the row. It slides, while <see cref="go"/> keeps the row's place in the layout.</summary>
    private Node? slider;
    private Node? goMe, goOdd, goEven, goLevelUp, goLevelDown;
    private Label? lblRank, lblName, lblValue;
    private PrizeCell? goCoin;
    private Face? goAvatar;
    private RankData? rankData;

    public void Place(Area row)
    {
        row = row.AsNode(out go, "slot").AsNode("slider");
        slider = row.Node;
        if (slider.Get<AnimationPlayer>() == null)
            slider.Add(new AnimationPlayer().Add(FrontClip, Clips.GoFront).Add(BackClip, Clips.GoBack));
        row = row.Body();
        goOdd = row.Color(Color.Rgb(0x101216), nameof(goOdd)).Node;
        goEven = row.Color(Color.Rgb(0x1B1E24), nameof(goEven)).Node;
        goMe = row.Plate(static (width, height) => new NamePlate(width, height, PlateColor.Blue), nameof(goMe)).Node;
        row = row.Inset(4, 2);
        var mark = row.CutLeft(22, 2);
        goLevelUp = Mark(mark, nameof(goLevelUp), -90, Color.Rgb(0x8CE030));
        goLevelDown = Mark(mark, nameof(goLevelDown), 90, Color.Rgb(0xFF4A35));
        row.CutLeft(48, 4).Text(out lblRank, TextRole.Caption.Gold, TextAlign.Right);
        goAvatar = row.CutLeft(row.Height, 8).Put(out Face avatar);
        goCoin = row.CutRight(95, 4).Put(out PrizeCell prize);
        row.CutRight(Math.Min(130, row.Width * 0.45f), 4).Text(out lblValue, TextRole.Caption, TextAlign.Right);
        row.PlayerName(out lblName, TextRole.Body);
    }

    private static Node Mark(Area place, string name, float turn, Color color)
    {
        var mark = place.AsNode(name);
        var sprite = mark.Icon(arrow);
        sprite.color = color;
        sprite.Init();
        mark.Node.LocalEuler = new Vector3(0, 0, turn);
        return mark.Node;
    }

    public RankData? GetRankData() => rankData;

    /// <param name="data">Null empties the row.</param>
    /// <param name="scoreCount">Rows of the whole group: only in a full one does anybody move up or down.</param>
    public void Set(RankData? data, int scoreCount)
    {
        rankData = data;
        go.SetActive(data != null);
        if (data == null) return;
        goMe?.SetActive(data.isMe);
        goOdd?.SetActive(data.rank % 2 == 1);
        goEven?.SetActive(data.rank % 2 == 0);
        lblRank.SetText($"#{data.rank}.");
        lblName.SetPlayerName(data.isMe ? User.ShownName : data.name);
        lblValue.SetText(data.GetScoreString(data.score));
        goCoin?.Show(data.rewards);
        goAvatar?.Show(data.isMe ? User.SelectedAvatar : data.avatarID);
        goLevelUp?.SetActive(scoreCount == GroupSize && data.leagueId <= (int)eLeagueID.ruby && data.rank <= Moving);
        goLevelDown?.SetActive(scoreCount == GroupSize && data.leagueId >= (int)eLeagueID.silver && data.rank > GroupSize - Moving);
    }

    /// <summary>Fills the row from a leaderboard of the games service.</summary>
    public void Set(Leaderboard.Score socialScore, int scoreCount) => Set(new RankData(-1, 0,
        socialScore.friend != null && socialScore.friend == PluginManager.social?.GetMe(), (int)socialScore.rank,
        socialScore.friend?.name ?? "", 0, socialScore.score), scoreCount);

    /// <summary>Counts the row's score up from another within a second.</summary>
    public IEnumerator<Wait> AnimateScore(float fromScore)
    {
        if (rankData is not { } data || fromScore == data.score || lblValue == null) yield break;
        Debug.Log($"AnimateScore - {fromScore} {data.score}");
        for (float t = 0; t <= 1;)
        {
            t += Clock.Delta;
            lblValue.SetText(data.GetScoreString(float.Lerp(fromScore, data.score, Math.Min(t, 1))));
            yield return Wait.Frame;
        }
    }

    /// <summary>Shows the row where another one belongs.</summary>
    public void PutAt(RankingSlot other) => slider?.LocalPosition = other.go.LocalPosition - go.LocalPosition;

    public IEnumerator<Wait> SlideHome() => GUIAnimation.PlayAnim(slider, slider?.LocalPosition ?? default, Vector3.Zero, 5, 1);

    public void SetInFront(bool isInFront) => slider?.Get<AnimationPlayer>()?.Play(isInFront ? FrontClip : BackClip);
}
