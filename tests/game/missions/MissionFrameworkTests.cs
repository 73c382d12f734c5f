/*
 * Checks how jobs pay, when they are on offer, and how their spawn spots are reserved. The
 * constructor puts one Errand under a MissionsManager, and most tests then raise the shared cop,
 * race or energy events and read from the Errand what the manager did to it. Errand is a recording
 * double: it keeps the last DeSpawn argument and the last end reason, and lets a test set the time
 * used. The spot test works on a LocationsHolder of its own.
 */
using Game.City;
using Game.Missions;
using Game.Progression;
using Game.World;

namespace Tests.Game.Missions;

public class MissionFrameworkTests : GameTest
{
    /// <summary>
    /// Minimum equals maximum, so whatever is drawn from the ranges is 10 coins and 7 experience,
    /// and the payouts can be compared exactly.
    /// </summary>
    private readonly Errand _errand = new() { MissionSettings = new MissionSettings { CoinsMin = 10, CoinsMax = 10, ExperienceMin = 7, ExperienceMax = 7 } };
    private readonly MissionsManager _manager;

    public MissionFrameworkTests()
    {
        Save.FTUEFinished = true;
        _manager = new SceneObject("Missions").Add(new MissionsManager { _Missions = [_errand] });
        Frames(2);
    }

    [Theory]
    [InlineData(float.NaN, 45)]
    [InlineData(0.5f, 45)]
    [InlineData(0.6f, 18)]
    [InlineData(0.9f, 9)]
    public void Success_pays_by_level_and_haste(float timeUsed, int coins)
    {
        // At level 3 the rows expect 45, 18 and 9 coins, which is 5, 2 and 1 times 9. A time of
        // NaN must pay the same as 0.5.
        Save.playerXP.level = 3;
        _errand.Used = timeUsed;
        var (before, told) = (EconomySystem.Coins, (0, 0, 0));
        Action<int, int, int> listen = (c, x, g) => told = (c, x, g);
        MissionsSharedEvents.OnMissionReward += listen;
        _errand.End(MissionEndState.Success, "done");
        // The event is static, so a listener left on it would outlive this test.
        MissionsSharedEvents.OnMissionReward -= listen;
        Assert.Equal((coins, 7, 0), told);
        Assert.Equal(before + (uint)coins, EconomySystem.Coins);

        // A failed job adds nothing: the balance still holds just the one reward from above.
        _errand.End(MissionEndState.Fail, "arrested");
        Assert.Equal(before + (uint)coins, EconomySystem.Coins);
    }

    /// <summary>Chase, tiredness and other jobs each have their own reason; one that goes must not undo the others.</summary>
    [Fact]
    public void What_jobs_have_placed_shows_only_when_no_reason_to_hide_it_is_left()
    {
        var holder = new SceneObject("Holder");
        var customer = new SceneObject("Customer", holder).Add(new Waiting());
        _manager.AddParentToMissionSpawned(holder);
        Frames(1);
        Assert.True(customer.IsRunning && _errand.Offers);

        // Two reasons now overlap. When the chase ends the errand is on offer again, but the
        // customer stays hidden until the race has ended as well.
        CopSystemSharedEvents.RaiseOnCopChaseStateChanged(CopSystemState.Idle, CopSystemState.InChase);
        MissionsSharedEvents.RaiseOnRaceMissionStarted();
        Assert.False(customer.IsRunning || _errand.Offers);
        CopSystemSharedEvents.RaiseOnCopChaseStateChanged(CopSystemState.InChase, CopSystemState.Idle);
        Assert.True(_errand.Offers);
        Assert.False(customer.IsRunning);
        MissionsSharedEvents.RaiseOnRaceMissionEnded();
        Assert.True(customer.IsRunning);

        EnergyBarSystem.Change(-EnergyBarSystem.MaximumEnergy);
        Assert.Equal("Out Of Energy", _errand.EndedBy);
        Assert.False(customer.IsRunning);
        // Energy alone doesn't bring the customer back at once: he is still hidden after 30 frames
        // and must be back after 90.
        EnergyBarSystem.Change(5);
        Frames(30);
        Assert.False(customer.IsRunning);
        Frames(60);
        Assert.True(customer.IsRunning);

        CopSystemSharedEvents.RaiseOnPlayerArrested();
        Assert.Equal("Player Arrested By Cops", _errand.EndedBy);
    }

    [Fact]
    public void Who_left_in_a_chase_finds_jobs_when_he_comes_back()
    {
        CopSystemSharedEvents.RaiseOnCopChaseStateChanged(CopSystemState.Idle, CopSystemState.InChase);
        // The manager goes while the chase is on, so the old errand stays withdrawn. The new
        // manager must not take over that state.
        _manager.Object.Destroy();
        Frames(2);
        Assert.False(_errand.Offers);
        var errand = new Errand { MissionSettings = _errand.MissionSettings };
        new SceneObject("Missions").Add(new MissionsManager { _Missions = [errand] });
        Frames(2);
        Assert.True(errand.Offers);
    }

    [Fact]
    public void A_spot_belongs_to_one_until_it_is_given_back()
    {
        var spots = new LocationsHolder
        {
            VillageAreaOrientations = [new(), new(), new()], DesertAreaOrientations = [new()], IndustrialAreaOrientations = [],
        };
        // These three calls use up the village, so the next one finds no free spot in an open area
        // and gives null.
        var taken = new[] { spots.GetSpawnPositionByArea(Area.Village), spots.GetSpawnPosition(), spots.GetSpawnPosition() };
        Assert.Equal(3, taken.Distinct().Count());
        Assert.Equal(3, spots.GetReservedOrientationsCount(Area.Village));
        // The desert is closed to beginners.
        Assert.Null(spots.GetSpawnPosition());
        taken[1]!.IsReserved = false;
        Assert.Same(taken[1], spots.GetSpawnPosition());
        // All village spots are reserved again by now, so once the areas are unlocked the desert
        // spot is the one left to hand out.
        new SceneObject("Areas").Add(new LevelLockController([new SceneObject("Desert").Add(new LockedLevel { Name = "Desert" }), new SceneObject("Harbour").Add(new LockedLevel { Name = "Harbour" })])).TestUnlock();
        Assert.Same(spots.DesertAreaOrientations[0], spots.GetSpawnPosition());
    }

    private sealed class Waiting : MissionItem;

    private sealed class Errand : MissionBase<IMissionState>
    {
        public float Used { get; set; } = float.NaN;
        public bool Offers { get; private set; } = true;
        public string? EndedBy { get; private set; }
        protected override float TimeUsed => Used;
        /// <summary>
        /// Always under way, so the manager has a running job to end although no test starts one.
        /// </summary>
        public override bool IsUnderWay => true;
        public override void DeSpawn(bool value) => Offers = value;

        public override void End(MissionEndState state, string placementName)
        {
            base.End(state, placementName);
            EndedBy = placementName;
        }
    }
}
