using System.Numerics;
using Engine;
using Game.Content;
using Game.Foundation;
using Game.Racing;
using Game.Vehicles;
using Game.World;
using Tests.Game.World;

namespace Tests.Game.Racing;

/// <summary>On the finished city's roads, with nobody else about.</summary>
public class StreetRaceTests : GameTest
{
    public StreetRaceTests()
    {
        var builder = new CityBuilder(CityPlanTests.Plan);
        new SceneObject("City").Add(new CityScenery(builder, builder.Build(stored: false)));
    }

    [Theory]
    [InlineData("race-corniche")]
    [InlineData("race-old-town")]
    [InlineData("race-harbour")]
    [InlineData("race-rally")]
    [InlineData("race-grand")]
    public void Rivals_drive_every_course_to_its_end(string name)
    {
        var course = new Way([.. CityPlanTests.Plan.Courses[name].Points]);
        var field = new List<RaceCarPathController>();
        foreach (var design in RaceManager.Rivals)
        {
            var along = 6 + field.Count * 8f;
            var (place, way) = course.At(along);
            var car = CarFactory.Build(design, place, MathF.Atan2(-way.X, -way.Z), use: CarUse.Traffic);
            car.Get<CarSharedValuesController>()!.SetupStats(Races.RaceMission.Difficulty.Medium.Stats);
            car.SetExternalControl(true);
            car.SetEngine(true);
            var path = car.Object.Add(new RaceCarPathController { Car = car, Course = course });
            path.Begin(along);
            field.Add(path);
            car.Object.Add(new RaceCar { Car = car, Path = path, Field = field, throttleValue = Races.RaceMission.Difficulty.Medium.throttleValue, IsReleased = true });
        }
        var (seconds, putBack, before) = (0f, 0, field.ConvertAll(static path => path.Car.Transform.Position));
        for (; seconds < 200 && !field.TrueForAll(static path => path.HasFinished); seconds += Clock.StepTime)
        {
            Frames(1);
            for (var i = 0; i < field.Count; i++)
            {
                var now = field[i].Car.Transform.Position;
                if (Vector3.Distance(now, before[i]) > 2.5f) putBack++;
                before[i] = now;
            }
        }
        var told = $"{seconds:0} s for {course.Length:0} m: {course.Length / seconds * 3.6f:0} km/h, put back {putBack} times; {string.Join(", ", field.Select(static path => $"{path.precent:0.00}"))}";
        Assert.True(seconds < 200 && putBack <= 3, told);
        Assert.True(course.Length / seconds * 3.6f > 45, told);
    }
}
