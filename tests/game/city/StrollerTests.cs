/*
 * Tests how a townsperson copes with obstacles: walking a pavement past a parked car or a crate,
 * and being squeezed between a slow car and a wall. Both tests lay their own ground, set up a
 * camera and build the person from the same townsperson. Then they run frame by frame, because
 * what counts is what happens on the way, such as time spent standing, as well as where the person
 * ends up.
 */
using Engine.Physics;
using Engine.Rendering;
using Game.City;
using Game.Content;
using Game.Foundation;
using Game.Vehicles;
using Game.World;

namespace Tests.Game.City;

/// <summary>A person on the pavement of a street, and a car or some goods that were left there.</summary>
public class StrollerTests : GameTest
{
    /// <summary>
    /// A single street along the X axis in a village region with pavements. The walk graph and the
    /// traffic are both made from this plan.
    /// </summary>
    private static readonly CityPlan Plan = new(new Layout
    {
        Name = "street", Bounds = (-200, -200, 200, 200), Coast = [new(-180, -180), new(180, -180), new(180, 180), new(-180, 180)],
        Regions = [new(Area.Village, GroundKind.Sand, HasPavements: true, new(-180, -180), new(180, -180), new(180, 180), new(-180, 180))],
        Roads = [new("street", RoadKind.Street, new(-90, 0), new(90, 0))],
    });

    [Theory]
    [InlineData(99, 99, true)]
    [InlineData(1.6f, 99, true)]
    [InlineData(0, 99, false)]
    [InlineData(99, 0.4f, true)]
    public void Who_strolls_goes_round_what_stands_there_or_turns_back_but_never_pushes_against_it(float carAside, float crateAside, bool passes)
    {
        // Picks a pavement that runs towards positive X at its middle, so that way and the car's
        // quarter turn fit together. First throws if there is none.
        var walk = Pavement.GraphOf(Plan).First(static walk => walk.At(walk.Length / 2).Direction.X > 0.9f);
        var (middle, way) = walk.At(walk.Length / 2);
        new SceneObject("ground").At(middle with { Y = middle.Y - 0.5f }).Add(new BoxCollider { Size = new(600, 1, 600), Surface = Surface.Asphalt });
        new SceneObject("eye").At(middle + new Vector3(0, 9, 16)).Add(new VirtualCamera());
        TrafficController.Furnish(Plan, Scenes.Active);
        Frames(1);
        TrafficController.Instance!.vehicles.ToList().ForEach(TrafficController.Instance.SetDisableCar);
        TrafficController.Instance.disabledCars.Clear();
        // Offsets are in metres to the right of the walk's middle. An offset of 99 takes the
        // obstacle out of play, while 0 sets the car right across the walker's line.
        CarFactory.Build(Cars.Corniche, middle + Rotations.RightOf(way) * carAside, MathF.PI / 2);
        new SceneObject("crate") { Layer = GameLayers.Prop }.At(middle + Rotations.RightOf(way) * crateAside).Add(new BoxCollider { Size = new(1, 2, 0.8f) });
        var person = Scenes.Build(static () => NPC_Controller.Build(Townsperson.All[0])).Get<NPC_Controller>()!;
        person.Transform.Place(middle - way * 9, Rotations.Looking(way));
        Frames(30);
        // The mover starts at the same spot where the person was placed, 9 m before the middle.
        person.SetBehavior(new NPC_Behavior_WaypointMover(walk, walk.Length / 2 - 9));
        var (stood, farthest) = (0, float.NegativeInfinity);
        for (var i = 0; i < 60 * 14; i++)
        {
            Frames(1);
            // The first second is left out for getting under way. Slow frames are added up over
            // the whole walk, not in a row, and fewer than 30 of them, half a second, are allowed.
            if (i > 60 && person.Motor.Velocity.Length() < 0.5f) stood++;
            // Progress is measured along the walk from its middle: it starts at -9, and more than
            // 6 means past the obstacle. The greatest value is kept because he may turn back.
            farthest = MathF.Max(farthest, Vector3.Dot(person.Transform.Position - middle, way));
        }
        Assert.Equal(passes, farthest > 6);
        Assert.True(stood < 30, $"stood still for {stood / 60f:0.0} s; came as far as {farthest:0.0} m");
    }

    [Fact]
    public void Whoever_is_pinned_between_a_car_and_a_wall_gets_away()
    {
        new SceneObject("ground").At(new(0, -0.5f, 0)).Add(new BoxCollider { Size = new(600, 1, 600), Surface = Surface.Asphalt });
        // The wall's face is at z = -0.5, half a metre behind the person.
        new SceneObject("wall").At(new(0, 2, -1)).Add(new BoxCollider { Size = new(12, 4, 1) });
        new SceneObject("eye").At(new(0, 9, 16)).Add(new VirtualCamera());
        TrafficController.Furnish(Plan, Scenes.Active);
        var person = Scenes.Build(static () => NPC_Controller.Build(Townsperson.All[0])).Get<NPC_Controller>()!;
        person.Transform.Place(default, Quaternion.Identity);
        var car = CarFactory.Build(Cars.Corniche, new(0, 0.5f, 5));
        // Too slow to knock him down.
        for (var i = 0; i < 60 * 6; i++)
        {
            // Just the Z part is overwritten, so gravity and sideways pushes still act. The 209
            // frames at 2.2 m/s would cover over 7 m, enough to reach the wall from z = 5, and the
            // last two seconds are left for him to get out.
            if (i is > 30 and < 240) car.Body.Velocity = car.Body.Velocity with { Z = -2.2f };
            Frames(1);
        }
        Assert.True(car.Transform.Position.Z < 2, "the car hasn't come to the wall");
        Assert.True(MathF.Abs(person.Transform.Position.X) > 1.3f, $"he stands at {person.Transform.Position:0.00}, the car at {car.Transform.Position:0.00}");
    }
}
