/*
 * Checks where the car camera ends up, once with a wall close behind the car and once after turns
 * of the mouse wheel. Both tests point the one CarCamera at a car, let frames pass until it has
 * settled, and measure its position.
 */
using Engine.UI;
using Game;
using Game.Foundation;
using Game.Vehicles;

namespace Tests.Game.Vehicles;

public sealed class CarCameraTests : CarTest
{
    [Theory]
    [MemberData(nameof(AllCars))]
    public void With_a_wall_right_behind_it_a_car_is_seen_from_outside(string name)
    {
        var shape = DataAssets.Find<CarDesign>(name)!.Shape;
        // Cars face -Z, so this is behind the car. The wall is 1 thick, and its near side is 0.5
        // from the tail.
        Block("wall", new(0, 10, shape.BodyMax.Z + 1), new(40, 30, 1));
        var car = Driven(name);
        CarCamera.Instance.SetTarget(car);
        Frames(90);
        var eye = car.Transform.ToLocal(CarCamera.Instance.Transform.Position);
        // Clamp gives the point of the body's box nearest to the eye. The eye must be over 0.7
        // from it and still on the car's side of the wall.
        Assert.True(Vector3.Distance(eye, Vector3.Clamp(eye, shape.BodyMin, shape.BodyMax)) > 0.7f && eye.Z < shape.BodyMax.Z + 0.5f, $"It is at {eye}.");
    }

    [Fact]
    public void The_mouse_wheel_takes_it_farther_away_but_not_from_behind_a_panel()
    {
        var car = Driven("Corniche");
        CarCamera.Instance.SetTarget(car);
        var usual = Turn(0);
        var far = Turn(-5);
        Assert.True(far > usual + 2, $"{usual} {far}");
        GameWindow.Canvas.Open(new Screen());
        // These calls build on each other: the wheel would bring the camera closer again, but with
        // a screen open the distance must stay as it was.
        Assert.Equal(far, Turn(5), 0.01f);

        float Turn(float steps)
        {
            GameWindow.Input.AddWheel(steps);
            Frames(1);
            GameWindow.Input.UseWheel();
            Frames(60);
            return Vector3.Distance(car.Transform.Position, CarCamera.Instance.Transform.Position);
        }
    }
}
