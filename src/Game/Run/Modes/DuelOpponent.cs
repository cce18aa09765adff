using Sorvik.Engine;
using static Sorvik.Game.Mission_PVP.eType;

namespace Sorvik.Game;

/// <summary>
/// The rival's score while a duel runs. The rival's car is not simulated: the score climbs to the recorded result as a driver's might, with
/// bursts of fire and of rage. The HUD steps it twice a second.
/// </summary>
public sealed class DuelOpponent
{
    /// <summary>Seconds of the run in which nothing can be scored yet.</summary>
    private const float LeadIn = 4.5f;

    /// <summary>Seconds of normal driving before each rage; and before the first burst of fire, of a burst, and between two.</summary>
    private const float BeastCooldown = 25, FirstShot = 4, ShootTime = 6, ReloadTime = 8;

    /// <summary>The chance in percent that the rival spends a step on the wrong side of the road.</summary>
    private const float StrayChance = 15;

    /// <summary>Steps in which the rival finishes once the player is out. They take less time than the end of the run.</summary>
    private const int LastSteps = 6;

    private readonly Mission_PVP.eType type;
    private readonly float recorded, playTime, beastTime;

    /// <summary>Seconds that the rival may still spend on the wrong side.</summary>
    private float wrongSideTime;

    /// <summary>The score of the present step, before it is limited to the recorded result.</summary>
    private float tempScore;

    /// <summary>What each step adds once the player is out; 0 before.</summary>
    private float finishingPace;

    /// <summary>The duel's time now, since the last step, and at the rival's last point and last multiple kill.</summary>
    private float time, delta, scoreTime, explosionTime;

    /// <param name="car">The rival's car, whose fuel and rage set how long the rival drives. If null, that time is random.</param>
    /// <param name="tankTime">
    /// How long the player's full tank lasts, in seconds. The rival is done by then, so a player who leads at the end has won.
    /// </param>
    public DuelOpponent(Mission_PVP mission, float recorded, Vehicle? car, float tankTime)
    {
        (type, this.recorded) = (mission.type, recorded);
        playTime = car != null ? car.maxFuel / GameDatas.FUEL_CONSUMPTION_PER_SEC : Rng.Game.Range(30, 75);
        beastTime = car != null ? car.Parameters.beastmode * car._extraBeastModeTimeMultiplier : Rng.Game.Range(5f, 7f);
        // Rage burns no fuel.
        playTime = Math.Min(playTime + beastTime * (int)(playTime / BeastCooldown), tankTime);
        if (!mission.CountsSeconds) return;
        playTime = Math.Max(playTime, recorded * 1.15f);
        wrongSideTime = playTime - recorded;
    }

    public float Score { get; private set; }

    private float ShareDriven => Math.Clamp(time / playTime, 0, 1);

    /// <summary>The score that the rival must have by now to end at the recorded result.</summary>
    private int ScoreDue => (int)(recorded * ShareDriven);

    public bool IsOpponentInBeastMode(float duelTime) => duelTime % (BeastCooldown + beastTime) >= BeastCooldown;

    public static bool IsOpponentShooting(float duelTime) =>
        duelTime > FirstShot && (duelTime - FirstShot) % (ShootTime + ReloadTime) <= ShootTime;

    private void Advance(float elapsed)
    {
        float now = Math.Max(elapsed - LeadIn, 0);
        (delta, time) = (now - time, now);
    }

    /// <summary>A step towards the recorded result. The score never falls and never passes it.</summary>
    public void CalculateOpponentProgress(float elapsed)
    {
        Advance(elapsed);
        bool isRaging = IsOpponentInBeastMode(time);
        switch (type)
        {
            case KillZombies or KillLeftSide or KillRightSide when time > scoreTime + (isRaging ? 1 : 1.5f):
                bool blowsUp = time > explosionTime + (isRaging ? 5 : 15);
                if (blowsUp) explosionTime = time;
                (tempScore, scoreTime) = (Math.Max(Score + (blowsUp ? Rng.Game.Range(3, 5) : 1), ScoreDue), time);
                break;
            case ShootZombies when time > scoreTime + 0.6f && IsOpponentShooting(time):
                (tempScore, scoreTime) = (Math.Max(Score + 1, ScoreDue), time);
                break;
            case DestroyExplosives or Jump:
                tempScore = ScoreDue;
                break;
            case Combo:
                tempScore = Math.Max((int)time, ScoreDue);
                break;
            case Distance or Mission_PVP.eType.Score:
                float pace = Math.Max((isRaging ? 1.2f : 0.9f) * recorded / playTime, type == Distance ? 55 : 900);
                tempScore = Math.Max(Score + delta * pace, ScoreDue);
                break;
            case StayLeftLongest or StayRightLongest:
                bool strays = delta < wrongSideTime && Rng.Game.Range(0f, 100f) < StrayChance;
                if (strays) wrongSideTime -= delta;
                tempScore = strays ? Score : Score + delta;
                break;
        }
        Score = Math.Max(Score, Math.Min(tempScore, recorded));
    }

    /// <summary>
    /// A step after the player's last metre. The rival drives on to his recorded result, so that whoever is seen to lead has won, also
    /// after an early wreck.
    /// </summary>
    public void FinishAlone()
    {
        if (finishingPace == 0) finishingPace = (recorded - Score) / LastSteps;
        Score = Math.Min(Score + finishingPace, recorded);
    }

    /// <summary>A step of a tournament's first duel, in which the rival stays a little behind the player.</summary>
    public void FakeOpponentProgress(float elapsed, float player)
    {
        Advance(elapsed);
        switch (type)
        {
            case StayLeftLongest or StayRightLongest:
                if (player > Score + delta && Rng.Game.Range(0f, 100f) > StrayChance) Score += delta;
                break;
            case Distance or Mission_PVP.eType.Score:
                Score = (int)(player * float.Lerp(0.85f, 0.95f, ShareDriven));
                break;
            default:
                tempScore += (player - Score) * 0.05f;
                Score = (int)Math.Min(tempScore, player * 0.85f);
                break;
        }
    }
}
