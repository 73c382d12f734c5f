/*
 * Drives simulated races on the roads of the built town and checks how the computer's drivers
 * behave from the start to beyond the finish. Enter builds a car, gives it a course-following path
 * and a race driver, and adds it to _field, the list from which a newcomer's starting place is
 * counted and in which the drivers find each other. The tests then step the game frame by frame
 * and measure distances along the course. PutBack skips the stretches that do not matter to a
 * test. One test steps nothing and only checks which difficulty a car's values select.
 */
using Game.City;
using Game.Content;
using Game.Racing;
using Game.Vehicles;
using Game.World;
using Tests.Game.World;

namespace Tests.Game.Racing;

/// <summary>On the finished city's roads, with nobody else about.</summary>
public class StreetRaceTests : GameTest
{
    public static TheoryData<string> Courses => ["race-corniche", "race-old-town", "race-harbour", "race-rally", "race-grand"];

    /// <summary>
    /// Enter counts this list to space the starting grid and hands the same list to each RaceCar,
    /// so cars that enter later are also seen by the earlier ones. xUnit makes a new instance for
    /// each case, so it starts empty.
    /// </summary>
    private readonly List<RaceCarPathController> _field = [];

    /// <summary>
    /// CourseOf and Enter read CityPlanTests.Plan, so the town has to stand before a test begins.
    /// </summary>
    public StreetRaceTests() => CityPlanTests.BuildTown();

    [Theory]
    [MemberData(nameof(Courses))]
    public void Rivals_drive_every_course_to_its_end_in_a_minute_or_so(string name)
    {
        var course = CourseOf(name);
        foreach (var rival in Races.DrawRivals(3)) Enter(rival.Design, course, Races.Difficulty.Medium);
        var (seconds, putBack, before) = (0f, 0, _field.ConvertAll(static path => path.Car.Transform.Position));
        // A field that never comes in leaves this loop at 150 s, which the upper bound of 110 s
        // then turns into a failure.
        for (; seconds < 150 && !_field.TrueForAll(static path => path.HasFinished); seconds += Clock.StepTime)
        {
            Frames(1);
            for (var i = 0; i < _field.Count; i++)
            {
                var now = _field[i].Car.Transform.Position;
                // More than 2.5 m in a single frame counts as being set down elsewhere, not as
                // driving. The count runs over all three cars together, and before has to be
                // renewed in each frame.
                if (Vector3.Distance(now, before[i]) > 2.5f) putBack++;
                before[i] = now;
            }
        }
        var told = $"{seconds:0} s for {course.Length:0} m: {course.Length / seconds * 3.6f:0} km/h, put back {putBack} times; {string.Join(", ", _field.Select(static path => $"{path.precent:0.00}"))}";
        Assert.True(seconds is > 45 and < 110 && putBack <= 3, told);
    }

    /// <summary>Whoever drives, in whatever: before the last stretch the first of the rivals is neither out of reach nor out of sight.</summary>
    [Theory]
    [InlineData(0.3f, 0)]
    [InlineData(0.7f, 3)]
    [InlineData(0.95f, 6)]
    public void A_race_is_open_until_its_end(float boldness, int stats)
    {
        var course = CourseOf("race-old-town");
        var difficulty = Races.Difficulty;
        var own = new StatsData(stats, stats, stats, stats, stats, 2);
        // The player's car is driven by the same controller as the rivals, with boldness and car
        // values from the case, so the race needs no input.
        var player = Enter(Cars.Corniche, course, new(boldness, own)).Path;
        var tension = player.Object.Add(new RaceTension { Player = player, Par = Races.ParOf("race-old-town") });
        // The three rivals get leads of 35, 15 and -5 m. All share one tension, which watches the
        // player's path.
        var lead = 35;
        foreach (var rival in Races.DrawRivals(3))
        {
            var driver = Enter(rival.Design, course, difficulty.For(own));
            (driver.Tension, driver.Lead) = (tension, lead);
            lead -= 20;
        }
        // The race is judged at 84 percent of the player's course, before the last stretch. The
        // limit of 180 s keeps a stuck car from looping without end.
        for (var seconds = 0f; player.precent < 0.84f; seconds += Clock.StepTime)
        {
            Assert.True(seconds < 180, $"he never came far: {player.precent}");
            Frames(1);
        }
        // Positive when the foremost rival is ahead of the player: he may lead by less than 45 m
        // or trail by less than 70 m.
        var first = _field.Where(path => path != player).Max(static path => path.Along) - player.Along;
        Assert.True(first is > -70 and < 45, $"the first is {first:0} m before him");
    }

    /// <summary>Whoever comes in behind him may keep his foot on the gas.</summary>
    [Theory]
    [MemberData(nameof(Courses))]
    public void Behind_the_finish_a_rival_drives_on_and_nobody_runs_into_him(string name)
    {
        var course = CourseOf(name);
        var (own, rival) = (Enter(Cars.Corniche, course, Races.Difficulty.Easy), Enter(Cars.Falcon, course, Races.Difficulty.Easy));
        rival.Path.PutBack(course.Length - 60);
        // A car that is not released stays where it is put, here 8 m beyond the line and in the
        // way of the rival, who starts 60 m before it.
        own.IsReleased = false;
        own.Path.PutBack(course.Length + 8);
        var stands = own.Car.Transform.Position;
        // Turns 14 seconds of game time into a number of steps, enough for the rival to cross the
        // line and run out.
        Frames((int)(14 / Clock.StepTime));
        var beyond = Vector3.Distance(rival.Car.Transform.Position, course.At(course.Length).Position);
        Assert.True(beyond > 60, $"he stands {beyond:0} m behind the line");
        Assert.True(Vector3.Distance(own.Car.Transform.Position, stands) < 1, "he was hit");
        // Along stops at the finish although the car drives on over the extended course, so the
        // distance beyond it is measured from positions above.
        Assert.Equal(course.Length, rival.Path.Along);
    }

    [Fact]
    public void Whoever_has_just_overtaken_passes_a_ramp_beside_the_track()
    {
        var (course, plan) = (CourseOf("race-rally"), CityPlanTests.Plan);
        RoadToys.Furnish(plan, Scenes.Active);
        // Nearest turns the ramp's position into metres along the course, the measure that PutBack
        // and Along use.
        var ramp = course.Nearest(plan.All(PlaceKind.Ramp).First(static place => place.Name == "ramp-2").Position);
        var (stands, rival) = (Enter(Cars.Corniche, course, Races.Difficulty.Easy), Enter(Cars.Nomad, course, Races.Difficulty.Medium));
        stands.IsReleased = false;
        stands.Path.PutBack(ramp - 50);
        // Moves the standing car 1.5 m sideways along its own X axis. The rival starts 50 m behind
        // it and has another 50 m from there to the ramp, so he is still coming back from
        // overtaking when he reaches it.
        stands.Car.Body.Place(stands.Car.Transform.ToWorld(Vector3.UnitX * 1.5f), stands.Car.Transform.Rotation);
        rival.Path.PutBack(ramp - 100);
        var (flown, seconds) = (0f, 0f);
        for (; seconds < 15 && rival.Path.Along < ramp + 60; seconds += Clock.StepTime)
        {
            Frames(1);
            // Adds up the time in the air: half a second or more means that he took the ramp
            // instead of passing it.
            if (rival.Car.IsAirborne) flown += Clock.StepTime;
        }
        Assert.True(seconds < 15 && flown < 0.5f && rival.Path.distance < 5, $"after {seconds:0} s, {flown:0.0} of them in the air, he is {rival.Path.distance:0} m beside the track");
    }

    /// <summary>
    /// The cases lie around the borders: 3 and 3 is still Easy, 4 and 3 already Medium, 4 and 4
    /// still Medium, 5 and 5 Hard.
    /// </summary>
    [Theory]
    [InlineData(2, 3, "Easy")]
    [InlineData(3, 3, "Easy")]
    [InlineData(4, 3, "Medium")]
    [InlineData(4, 4, "Medium")]
    [InlineData(5, 5, "Hard")]
    [InlineData(6, 5, "Hard")]
    public void Rivals_match_the_car(int speed, int acceleration, string expected)
    {
        var rivals = Races.Difficulty;
        Assert.Equal(expected switch { "Easy" => rivals.Easy, "Medium" => rivals.Medium, _ => rivals.Hard }, rivals.For(new(speed, acceleration, 3, 3, 3, 2)));
    }

    private static Way CourseOf(string name) => new([.. CityPlanTests.Plan.Courses[name].Points]);

    private RaceCar Enter(CarDesign design, Way course, DifficultyType driver)
    {
        // Cars start 8 m apart, at 6, 14, 22 and 30 m. The count is read before the car joins the
        // field, so the first gets 6.
        var along = 6 + _field.Count * 8f;
        var (place, way) = course.At(along);
        var car = CarFactory.Build(design, place, Rotations.YawOf(way), use: CarUse.Traffic);
        car.Get<CarSharedValuesController>()!.SetupStats(driver.Stats);
        car.SetExternalControl(true);
        car.SetEngine(true);
        // The path goes on beyond the course along the town's roads, while Finish keeps the length
        // of the course itself. Without the extension there would be no road to run out on.
        var path = car.Object.Add(new RaceCarPathController { Car = car, Course = RunOut.Extend(course, CityPlanTests.Plan.Roads), Finish = course.Length });
        path.Begin(along);
        _field.Add(path);
        return car.Object.Add(new RaceCar { Car = car, Path = path, Field = _field, throttleValue = driver.throttleValue, IsReleased = true });
    }
}
