using System.Numerics;
using Sorvik.Engine;

namespace Sorvik.Game;

public enum eCharacter3DType { garage = 0, mission1 = 1, mission2 = 2, missionDialog = 3 }

/// <summary>A story character in a scene, who strolls between way points, walks a route once, or stands and talks.</summary>
public sealed class Character3D : Component
{
    private const float ArrivalDistance = 0.6f, WalkFade = 0.5f, ShortestStay = 5, LongestStay = 15;

    public eCharacterId CharacterId;
    public Node? Shadow;
    public eCharacter3DType Character3dType;

    /// <summary>The animation player on the object that moves and turns.</summary>
    public required AnimationPlayer character;

    public string[] walkingAnims = [], idleAnims = [];

    /// <summary>The stroll, visited in a loop; and the two routes, each walked once.</summary>
    public WayPoint[] wayPoints = [], missionWayPoints = [], missionWayPoints2 = [];

    private WayPoint[] actualWayPoints = [];
    public float walkingSpeed = 1;

    /// <summary>Seconds since the walk began; after one second the character faces the goal.</summary>
    private float rotateLerp;

    private Node Body => character.Node;

    public void Init(eCharacter3DType character3DType)
    {
        Character3dType = character3DType;
        switch (character3DType)
        {
            case eCharacter3DType.garage: Run(PlayGarageAnim()); break;
            case eCharacter3DType.mission1 or eCharacter3DType.mission2: Run(PlayMissionAnim()); break;
            case eCharacter3DType.missionDialog: Run(PlayMissionDialog()); break;
        }
    }

    public IEnumerator<Wait> PlayGarageAnim()
    {
        actualWayPoints = wayPoints;
        if (actualWayPoints.Length == 0) yield break;
        for (int next = StartAt(Rng.Effects.Range(0, actualWayPoints.Length)); ; next = (next + 1) % actualWayPoints.Length)
        {
            yield return Wait.Seconds(AnyStay());
            yield return Wait.For(WalkTo(actualWayPoints[next]));
        }
    }

    private IEnumerator<Wait> PlayMissionAnim()
    {
        actualWayPoints = Character3dType == eCharacter3DType.mission1 ? missionWayPoints : missionWayPoints2;
        if (actualWayPoints.Length == 0) yield break;
        for (int next = StartAt(0); next < actualWayPoints.Length; next++)
        {
            var stop = actualWayPoints[next];
            yield return Wait.For(WalkTo(stop));
            if (next < actualWayPoints.Length - 1) yield return Wait.Seconds(stop.waitingTime < 0 ? AnyStay() : stop.waitingTime);
        }
    }

    private IEnumerator<Wait> PlayMissionDialog()
    {
        if (idleAnims.Length >= 2) character.Queue(idleAnims[0]);
        yield return Wait.Frame;
    }

    public void PlayIdleAnim(string idleAnim) => character.CrossFade(idleAnim);

    /// <summary>Moves the character for one frame of walking. It never pitches, and keeps its height.</summary>
    public void UpdateWalkAnim(Node target)
    {
        var before = Body.Rotation;
        Body.LookAt(target.Position);
        rotateLerp += Clock.Delta;
        Body.Rotation = Quaternion.Lerp(before, Body.Rotation, Math.Min(1, rotateLerp));
        Body.LocalEuler = Body.LocalEuler with { X = 0 };
        var way = target.Position - Body.Position;
        if (way != Vector3.Zero) MoveTo(Body.Position + Vector3.Normalize(way) * (Clock.Delta * walkingSpeed));
    }

    /// <summary>Puts the character on a way point, facing the next one, whose index is returned.</summary>
    private int StartAt(int index)
    {
        MoveTo(actualWayPoints[index].Node.Position);
        int next = (index + 1) % actualWayPoints.Length;
        Body.LookAt(actualWayPoints[next].Node.Position);
        return next;
    }

    private IEnumerator<Wait> WalkTo(WayPoint stop)
    {
        if (walkingAnims.Length > 0) character.CrossFade(Rng.Effects.Pick(walkingAnims), WalkFade);
        rotateLerp = 0;
        while (true)
        {
            UpdateWalkAnim(stop.Node);
            if (Vector3.Distance(Body.Position, stop.Node.Position) < ArrivalDistance) break;
            yield return Wait.Frame;
        }
        if ((stop.overrideAnims.Length > 0 ? stop.overrideAnims : idleAnims) is { Length: > 0 } clips)
            PlayIdleAnim(Rng.Effects.Pick(clips));
        if (stop.overrideRotation) Body.Rotation = stop.Node.Rotation;
    }

    private void MoveTo(Vector3 place)
    {
        Body.Position = place with { Y = Body.Position.Y };
        if (Shadow.OrNull() is { } shadow) shadow.Position = place with { Y = shadow.Position.Y };
    }

    private static float AnyStay() => Rng.Effects.Range(ShortestStay, LongestStay);
}
