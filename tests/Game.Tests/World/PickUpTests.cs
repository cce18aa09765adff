using static Sorvik.Game.eTier;
using static Sorvik.Game.RoadObject.eRoadObjectType;

namespace Sorvik.Game.Tests;

/// <summary>Which pick-ups a run finds on its road.</summary>
public sealed class PickUpTests : RunFixture
{
    [Theory]
    [InlineData(tier1, 9, powerup_fuel, powerup_nitro, powerup_repairkit, supply_crate)]
    [InlineData(gm_endurance, 20001, powerup_nitro, powerup_repairkit, powerup_ammo)]
    [InlineData(gm_challenge, 10001)]
    public void Each_mode_has_only_what_is_worth_something_there(eTier tier, int stage, params RoadObject.eRoadObjectType[] useful)
    {
        (User.ActualMissionLevel[tier1], User.CrateGenerateMaxDistance) = (41, 3000);
        Arm();
        StartParked(tier: tier, stage: stage);
        Assert.Equal(useful.Order(), DriveOver(60_000).Order());
    }

    /// <summary>A mission must not wait for money: who can't pay for a magazine finds some on the road.</summary>
    [Theory]
    [InlineData(0, 0, true)]
    [InlineData(0, 100_000, false)]
    [InlineData(3, 0, false)]
    public void Who_can_pay_for_no_ammo_finds_it_where_a_mission_needs_it(int magazines, int cash, bool isFound)
    {
        Arm();
        User.SetAmmo(ePartType.weapon_rifle, magazines);
        User.Params[eItemID.coin] = cash;
        StartParked(stage: 4);
        Assert.Equal(isFound, DriveOver(2000).Contains(powerup_ammo));
    }

    /// <summary>The kinds of pick-ups and crates on so many metres of road.</summary>
    private static HashSet<RoadObject.eRoadObjectType> DriveOver(float metres)
    {
        var road = RoadObjectGenerator.Instance!;
        var found = new HashSet<RoadObject.eRoadObjectType>();
        road.GenerateDistance = 100;
        for (float z = 0; z < metres; z += 20)
        {
            road.SetDistanceTaken(z);
            found.UnionWith(road.GetActiveRoadObjects().Select(static thing => thing.type)
                .Where(static type => type is > MIN_POWERUP and < MAX_POWERUP and not powerup_coin));
            road.DeactivateAllObjects();
        }
        return found;
    }
}
