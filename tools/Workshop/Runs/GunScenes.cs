/*
 * Offers one run per weapon, with a director component that replaces the road's own objects by a
 * fixed set of targets. The weapon is chosen in the callback that HerdScene.StartRun invokes
 * before it loads the mission. From then on the director clears the road once, tops up the car in
 * each step, and lays the next round of targets when the car comes near it.
 */
using System.Numerics;
using Sorvik.Engine;
using Sorvik.Game;
using static Sorvik.Game.RoadObject.eRoadObjectType;

namespace Sorvik.Workshop;

/// <summary>A real run for each weapon, at full speed round a long bend, with repeating targets and unlimited magazines.</summary>
internal static class GunScenes
{
    /// <summary>
    /// A round takes 420 m, or 5.25 seconds at this speed. Its last target stands at 328, which
    /// leaves 92 m free before the next round.
    /// </summary>
    private const float Speed = 80, First = 330, Round = 420;

    private static readonly Vector4 bend = new(7, 0, 0, 0);

    private static readonly (RoadObject.eRoadObjectType Type, float X, float Z)[] targets =
    [
        (zombie_normal, -4, 0), (zombie_normal, 3, 8), (zombie_normal, 5, 22), (zombie_normal, -3, 30),
        (zombie_normal, 2.5f, 44), (zombie_normal, -5, 56),
        (zombie_normal, 4, 70), (roadblock_brick, 0, 170), (roadblock_car, 2.4f, 230), (barrel, -3, 320),
        (zombie_normal, -5, 324), (zombie_normal, 3, 328),
    ];

    /// <summary>
    /// Relies on the order of the enum: the weapons from weapon_rifle up to, but without,
    /// weapon_rifle_turret.
    /// </summary>
    public static IEnumerable<(string Name, Action Build)> All => Enum.GetValues<ePartType>()
        .Where(static type => type is >= ePartType.weapon_rifle and < ePartType.weapon_rifle_turret)
        .Select(static type => (type.ToString().Replace('_', '-'), (Action)(() => Build(type))));

    private static void Build(ePartType weapon) => HerdScene.StartRun(new Director(), () =>
    {
        User.AddWeapon(weapon);
        User.SelectedWeapon = weapon;
        User.ActualMissionLevel[eTier.tier1] = CGame.ActualLevelId = 5;
    });

    private sealed class Director : Component, IStep, ILateStep
    {
        private float next = First;

        public void Step()
        {
            if (GameLogic.Instance is not { State: GameLogic.eState.inprogress, vehicle: { } car, roadObjectGenerator: { } road }) return;
            // A distance other than 0 marks a road that still lays its own objects; setting it to
            // 0 makes this block run once for that road.
            if (road.GenerateDistance != 0)
            {
                road.DeactivateAllObjects();
                road.GenerateDistance = 0;
                car.Node.Position = car.Node.Position with { X = 0 };
            }
            car.vehiclePhysics.currentSpeed = Speed;
            (car._actualFuel, car._actualArmor) = (car.maxFuel, car.maxArmor);
            car.GetEquipedWeapon()?.magazines = 3;
            road.DeactivateObjects();
            // The first round, at 330, is laid once the car reaches 80, and the second, at 750,
            // once it reaches 500.
            if (car.Node.Position.Z + 250 < next) return;
            foreach (var (type, x, z) in targets)
                road.SpawnRoadObject(type, new Vector3(x, 0, next + z), Angles.ToRotation(0, 180, 0),
                    isFixedRotation: true, loadTargetMarker: false);
            next += Round;
        }

        /// <summary>
        /// Sets the bend anew in each late step, so a direction written in between does not last.
        /// </summary>
        public void LateStep() => RoadControll.Instance?.Direction = bend;
    }
}
