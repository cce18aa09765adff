/*
 * Step reads the steering once per update, and FixedStep turns it into speed, position and angle.
 * drives decides whether the speed rises or falls: it starts as false, Wakeup sets it, and
 * OutOfFuel or OutOfArmor clears it, after which the car rolls out. Speed and sideways carry over
 * from one step to the next.
 */
using System.Numerics;
using Sorvik.Engine;

namespace Sorvik.Game;

/// <summary>Speeds up to a limit, glides sideways as it is steered, rolls out when it is dead.</summary>
public class VehiclePhysics : Component, IStep, IFixedStep
{
    /// <summary>
    /// HalfRoad limits the centre of the car: with wheels reaching 1.15 to the side it stays within
    /// 9.65, inside the asphalt edge at 10.
    /// </summary>
    private const float TopSpeed = 38, Acceleration = 12, HalfRoad = 8.5f;

    private bool drives;
    private float input, sideways;

    public bool IsInBeastMode;
    public float BeastModeProgress;
    public float LastBeastModeEndTime = -10;
    public bool IsBeastModeEnabled = true, IsWeaponEnabled = true, IsInverseControl, isInputEnabled = true;
    public bool isOutOfArmor;

    public float Speed { get; private set; }

    /// <summary>
    /// The position changes in fixed steps, so the node is registered for smoothing.
    /// </summary>
    protected override void OnCreated() => World.Current.Smoothing.Add(Node);

    public void Step()
    {
        // With input disabled the last value stays in force until SetInput is called.
        if (isInputEnabled) SetInput(ControlManager.GetCarInput());
    }

    public void SetInput(float value) => input = Math.Clamp(IsInverseControl ? -value : value, -1, 1);

    /// <summary>
    /// Takes effect without acceleration; a value above 38 is cut to 38 by the next step while the
    /// car drives.
    /// </summary>
    public void SetInstanceSpeed(float speed) => Speed = speed;

    public void FixedStep()
    {
        // From standstill to 38 takes about 3.2 seconds at 12 per second, and rolling out from
        // there takes as long.
        Speed = drives ? MathF.Min(Speed + Acceleration * Clock.Delta, TopSpeed) : MathF.Max(Speed - Acceleration * Clock.Delta, 0);
        // The sideways speed aimed for is 12 at full steering, less below a speed of 20, so a
        // standing car can't slide. At speed 10 and input 1 it is 6; with a step of 0.02 the car
        // closes 16 percent of the gap, from 0 to 0.96. The limit of 1 keeps a long step from
        // overshooting.
        sideways += (input * 12 * MathF.Min(Speed / 20, 1) - sideways) * MathF.Min(8 * Clock.Delta, 1);
        var place = Node.Position + new Vector3(sideways, 0, Speed) * Clock.Delta;
        Node.Position = place with { X = Math.Clamp(place.X, -HalfRoad, HalfRoad) };
        // The car turns into its glide, by at most 12 * 1.5 = 18 degrees.
        Node.Euler = new Vector3(0, sideways * 1.5f, 0);
    }

    /// <summary>
    /// The one place that clears isOutOfArmor.
    /// </summary>
    public void Wakeup() => (drives, isOutOfArmor) = (true, false);
    public void OutOfFuel(bool needChangeCam, bool needCarShaking) => drives = false;

    public void OutOfArmor() => (drives, isOutOfArmor) = (false, true);

    public void SetCurrentRoadWidth(float left, float right) { }
    public void AddBeastModeProgress(float plus, Vector3 pos, bool force) { }
    public void SetBestmodeTutorial(bool needed) { }
    public void ExtraExplosionAfterDie() { }
}
