/*
 * Checks what Nearest picks as the hero's next goal in the built town. The first test opens the
 * desert and then the harbour, and watches which race is offered after each; the second compares
 * places by the length of the road to them. Both place the hero by his motor and let two frames
 * pass before they ask.
 */
using Game;
using Game.Avatar;
using Game.City;
using Game.Content;
using Game.Missions;
using Game.Navigation;
using Game.Racing;
using Game.Services;
using Game.World;
using Tests.Game.World;

namespace Tests.Game.Navigation;

public sealed class NearestTests : GameTest
{
    /// <summary>He stands at the start of the Grand ring, which leads through the harbour.</summary>
    [Fact]
    public void Goals_lead_to_what_is_there_and_to_no_race_before_its_whole_course_is_open()
    {
        Save.FTUEFinished = true;
        CityPlanTests.BuildTown();
        FeaturesScene.Build();
        RemoteConfigs.Initialize();
        FeaturesManager.Instance.Init();
        LockedLevel desert = new SceneObject("Desert").Add(new LockedLevel { Name = "Area - D" }), harbour = new SceneObject("Harbour").Add(new IndustrialLockedLevel { Name = "Area - C" });
        new SceneObject("Areas").Add(new LevelLockController([desert, harbour]));
        new SceneObject("Jobs").Add(new MissionsManager { _Missions = [Races.RaceMission(), .. MinigameEntries.New()] });
        var hero = PlayerSpawnerTemplate.Build().Get<PlayerController>()!;
        hero.Motor.SetPose(CityPlanTests.Plan.Find("race-grand")!.Position, Quaternion.Identity);
        Frames(2);
        // With both areas locked, another race or none at all will do, but not one of these three.
        Assert.DoesNotContain(Start(), (string[])["race-grand", "race-rally", "race-harbour"]);
        // All else that the story asks for can be played in town.
        Assert.All((EposideType[])[EposideType.GymVisited, EposideType.TankBattleJoined, EposideType.PaintballPlayed, EposideType.DriftCircuitDriven], static goal => Assert.NotNull(FTUETasks.Find(goal)));
        desert.UnlockLevel();
        Assert.Equal("race-rally", Start());
        harbour.UnlockLevel();
        // He stands at the start of this race, yet it is offered only now that the harbour is open
        // too; until then the rally was the answer.
        Assert.Equal("race-grand", Start());

        // Gives null both when nothing is offered and when the offer is no race item.
        static string? Start() => (Nearest.Offer(EposideType.RaceWon) as RaceMissionItem)?.Place.Name;
    }

    /// <summary>As the gulls fly, the yard in the desert would be nearer.</summary>
    [Fact]
    public void The_nearest_is_what_he_reaches_first_by_road()
    {
        CityPlanTests.BuildTown();
        var hero = PlayerSpawnerTemplate.Build().Get<PlayerController>()!;
        hero.Motor.SetPose(CityPlanTests.Plan.Find("taxi-destination-6")!.Position, Quaternion.Identity);
        Frames(2);
        Assert.Equal("paintball-village", Nearest.Place(PlaceKind.PaintballEntrance)?.Name);
    }
}
