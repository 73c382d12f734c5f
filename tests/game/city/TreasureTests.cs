/*
 * Plays through the city's one-time rewards, chests, flags, the gift of boosters and the areas
 * opened by level, and checks that each is granted under its conditions and not again. Start is
 * the hinge: it saves, resets the game and furnishes the city anew, so calling it twice in a test
 * stands for leaving and coming back. Tests write their conditions into Save beforehand and then
 * compare Save, the scene and the top screen. Visit carries the hero to a place and lets time pass
 * there.
 */
using Engine.Physics;
using Engine.Rendering;
using Game;
using Game.Avatar;
using Game.City;
using Game.Foundation;
using Game.Hud;
using Game.Menus;
using Game.Progression;
using Game.Saves;
using Game.Services;
using Game.World;
using Tests.Game.World;

namespace Tests.Game.City;

/// <summary>What the city gives away once: it must be given, and not twice.</summary>
public sealed class TreasureTests : GameTest
{
    private static readonly CityPlan Plan = CityPlanTests.Plan;
    private PlayerController _hero = null!;

    public override void Dispose()
    {
        RemoteConfigs.Reset();
        base.Dispose();
    }

    /// <summary>
    /// Saving comes first, so that what a test has just set in Save outlasts the reset. The reset
    /// clears the scene, which is why ground, camera and hero are built again each time and _hero
    /// is replaced. A reference to a scene object taken before this call is stale afterwards.
    /// </summary>
    private void Start()
    {
        SaveDataManager.Instance.Save();
        GameLoop.Reset();
        new SceneObject("Ground") { Transform = { Position = new(0, -1, 0) } }.Add(new BoxCollider { Size = new(1400, 1, 1400) });
        new SceneObject("camera").Add(new VirtualCamera());
        HiddenChestsSpawner.Furnish(Plan, Scenes.Active);
        FlagEventHandler.Furnish(Plan, Scenes.Active);
        LevelLockController.Furnish(Plan, Scenes.Active);
        _hero = PlayerSpawnerTemplate.Build().Get<PlayerController>()!;
        _hero.TransitionToState(_hero.States.Idle);
        Frames(5);
    }

    /// <summary>
    /// Puts the hero slightly beside the centre and one Size above it. The default of 20 frames, a
    /// third of a second, is enough for a flag; a chest needs seconds for its cutscene.
    /// </summary>
    private void Visit(Place place, int frames = 20)
    {
        _hero.Motor.SetPose(place.Position + new Vector3(0.4f, place.Size, 0.9f), Quaternion.Identity);
        Frames(frames);
    }

    [Theory, InlineData(14, false), InlineData(3, true)]
    public void A_hidden_chest_pays_once_and_is_gone_for_good_also_when_he_leaves_the_game_as_it_opens(int seconds, bool leaves)
    {
        Start();
        var chests = Plan.All(PlaceKind.HiddenChest);
        var coins = Save.Coins;
        Visit(chests[3], 60 * seconds);
        // After 3 seconds the opening scene must still be running, so that quitting really
        // interrupts it; after 14 it must be over.
        Assert.Equal(leaves, Cutscene.Current is not null);
        if (leaves) App.Quit();
        // This flag is static and would outlast the quit, so it is cleared before the game is
        // started again in the same process.
        SingletonComponentBase.Quitting = false;
        var balance = ResourcesContainerAsset.Instance;
        // The upper limit is exclusive: a range of 10 to 20 would pay 10 to 19. The payout is due
        // in full even when the scene was cut short.
        Assert.InRange(Save.Coins - coins, (uint)balance.hiddenChestCoinsRewardMin, (uint)balance.hiddenChestCoinsRewardMax - 1);
        Start();
        coins = Save.Coins;
        Assert.Equal(chests.Count - 1, Scenes.FindAll<HiddenChestsTrigger>().Count());
        Visit(chests[3], 60 * 8);
        Assert.Equal(coins, Save.Coins);
    }

    [Fact]
    public void The_last_flag_brings_the_car_and_no_later_start_does()
    {
        // The town once had a flag more.
        Save.flags.Add(new FlagSaveData { id = "flag-99" });
        Start();
        foreach (var place in Plan.All(PlaceKind.Flag))
        {
            // Asked before each visit, the last one included, so the event cannot end a flag too
            // early. The unknown flag added to the save must not hold it up either.
            Assert.False(Save.eventFinished);
            Visit(place);
        }
        Frames(90);
        Assert.True(Save.eventFinished);
        GameWindow.Canvas.TopScreen!.Destroy();
        var parade = Save.vehicleDataContainer.GetEntityData("parade");
        Assert.True(parade!.isPurchased);
        // Rockets, planes and beams of light.
        var seen = new HashSet<string>();
        // The show changes over time, so names are gathered once a second for half a minute; they
        // need not be visible together.
        for (var second = 0; second < 30; second++)
        {
            Frames(60);
            seen.UnionWith(Scenes.FindAll<ParticleEmitter>().Where(static burst => burst.Particles.Length > 0).Select(static burst => burst.Object.Name));
            seen.UnionWith(Scenes.FindAll<LineDrawer>().Select(static beam => beam.Object.Name));
        }
        Assert.Superset(new HashSet<string> { "Bursts", "Plane", "Beam" }, seen);
        Start();
        Frames(90);
        Assert.DoesNotContain(Scenes.FindAll<FlagElement>(), static flag => flag.Object.Active);
        Assert.Null(GameWindow.Canvas.TopScreen);
    }

    /// <summary>He left with the last flag in his hand, and is at the title now; or he is at work.</summary>
    [Theory, InlineData(false), InlineData(true)]
    public void Whoever_has_all_flags_gets_the_car_when_he_has_time_for_it(bool isAtWork)
    {
        var hold = isAtWork ? GameHud.Busy : GameHud.Hidden;
        Save.flags = [.. Plan.All(PlaceKind.Flag).Select(static place => new FlagSaveData { id = place.Name, flagCaptured = true })];
        // The hold is taken before Start, so the reward is due from the first frame but has to
        // wait. It is released with the same owner that took it.
        hold.Take(this);
        Start();
        Frames(90);
        Assert.Null(GameWindow.Canvas.TopScreen);
        hold.Release(this);
        Frames(60 * 8);
        Assert.Equal("reward", GameWindow.Canvas.TopScreen?.Name);
    }

    [Theory]
    [InlineData(true, false, true)]
    [InlineData(false, false, false)]
    [InlineData(true, true, false)]
    public void Whoever_knows_the_ropes_finds_a_week_of_double_pay_when_he_comes_once(bool knowsTheRopes, bool hadIt, bool getsIt)
    {
        (Save.FTUEFinished, Save.popUpNationalDayShown) = (knowsTheRopes, hadIt);
        Assert.Equal(getsIt, FindsGift());
        // Seconds are turned into days: a week is 604800 / 86400 = 7. The tolerance of 0.01 day,
        // about 14 minutes, absorbs the time that has already run.
        Assert.Equal(getsIt ? 7 : 0, BoostersHandler.SecondsLeft(BoosterKind.Coins) / 86400, tolerance: 0.01);
        Assert.Equal(getsIt ? 7 : 0, BoostersHandler.SecondsLeft(BoosterKind.Experience) / 86400, tolerance: 0.01);
        Assert.False(FindsGift());

        // Starts the game afresh, fires the first unpause by hand and reports whether a reward
        // screen came up. It closes that screen, so a second call finds one only if the gift was
        // given again.
        bool FindsGift()
        {
            Start();
            _ = Moments.I;
            PausePanelHandler.OnFirstUnpause.Invoke();
            Frames(90);
            if (GameWindow.Canvas.TopScreen is not { Name: "reward" } gift) return false;
            gift.Destroy();
            return true;
        }
    }

    /// <summary>
    /// The cases lie on either side of two thresholds: at level 1 both areas are closed, at 3 the
    /// desert is open, at 9 the harbour too.
    /// </summary>
    [Theory]
    [InlineData(1, true, true)]
    [InlineData(3, false, true)]
    [InlineData(9, false, false)]
    public void Areas_open_with_the_level_also_for_whoever_comes_back(int level, bool desertClosed, bool harbourClosed)
    {
        Save.playerXP.level = level;
        Start();
        var areas = LevelLockController.Instance!.LockedLevels;
        Assert.Equal((desertClosed, harbourClosed), (areas[0].IsLocked, areas[1].IsLocked));
        // The pass between the two stays closed until both are open.
        Assert.Equal(Enumerable.Range(0, 2).Select(i => i == 0 ? desertClosed : harbourClosed), areas.Select(static area => area.ObjectsToToggle[^1].Object.Active));
        // The first object belongs to both areas: at level 3 the desert is open, yet this one
        // stays active because of the harbour.
        Assert.Equal(desertClosed || harbourClosed, areas[0].ObjectsToToggle[0].Object.Active);
        // Now the level rises while the game runs, without another Start, and the barriers must
        // open on their own within two frames.
        Save.playerXP.level = 5;
        ExpManager.AddXP(100_000);
        Frames(2);
        Assert.DoesNotContain(areas, static area => area.IsLocked);
    }
}
