/*
 * Puts an animated hero into the player's car and keeps his hands on its steering wheel. Seat
 * builds him as a child of the car, so he travels with it; OnCreated publishes him as Instance,
 * through which the map and the other drivers find the player, and OnFrame feeds grips and
 * steering to the animation.
 */
using Engine.Animation;
using Game.Avatar;
using Game.Content;
using Game.Progression;
using Game.Vehicles;

namespace Game.Racing;

/// <summary>The hero on the circuit. He never leaves his seat.</summary>
public sealed class PlayerDriftMinigameController : Component
{
    private Animator _body = null!;
    private LimbReach _left = null!, _right = null!;

    public static PlayerDriftMinigameController? Instance { get => field.Alive(); private set; }

    public required RaceCarPhysics Car { get; init; }

    public static PlayerDriftMinigameController Seat(RaceCarPhysics car) => Scenes.Build(() =>
    {
        var shape = car.Get<CarModel>()!.Shape;
        var hero = new SceneObject("Hero", car.Object) { Tag = "Player" };
        hero.Transform.LocalPosition = shape.Seats[0];
        hero.Transform.LocalScale = new(Person.SeatedScale(shape.Roof.Y - shape.Seats[0].Y));
        var body = Person.Embody(hero, Wardrobe.Worn, Movements.Hero);
        body.Play("In Car", fade: 0);
        // The initializer fills _body before the component joins the object, because OnCreated
        // takes both hand reaches from it.
        return hero.Add(new PlayerDriftMinigameController { Car = car, _body = body });
    });

    protected override void OnCreated()
    {
        Instance = this;
        (_left, _right) = (_body.Reach("hand_l"), _body.Reach("hand_r"));
        _left.Weight = _right.Weight = 1;
    }

    protected override void OnFrame()
    {
        var model = Car.Get<CarModel>()!;
        (_left.Position, _right.Position) = (model.GripAt(-1), model.GripAt(1));
        _body.Parameters["Steer"] = Car.steerInput;
    }
}
