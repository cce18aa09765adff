/*
 * Play takes the steering away, gives the car a speed of 30 and returns the steering after 2.5
 * seconds. It is an iterator, so nothing happens until it is run, and it must be run to its end or
 * the input stays off.
 */
using Sorvik.Engine;

namespace Sorvik.Game;

/// <summary>Lets the car roll off by itself.</summary>
public class StartCinematic : Component
{
    private static StartCinematic? instance;
    public static StartCinematic? Instance => instance.OrNone();

    protected override void OnCreated() => instance = this;

    public void InitNew() { }

    public IEnumerator<Wait> Play()
    {
        if (GameLogic.Instance?.vehicle is not { } vehicle) yield break;
        vehicle.vehiclePhysics.isInputEnabled = false;
        // If the car is driving, VehiclePhysics.FixedStep speeds it up from here and reaches its
        // limit of 38 after about 0.7 seconds.
        vehicle.vehiclePhysics.SetInstanceSpeed(30);
        yield return Wait.Seconds(2.5f);
        vehicle.vehiclePhysics.isInputEnabled = true;
    }
}
