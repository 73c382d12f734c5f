/*
 * Films a newly won house and its garage, and greets the owner. Show works out the two camera
 * positions and starts the cutscene; Tell then times the welcome, the garage door and the end,
 * while OnLateFrame advances _time and Move places the camera from it. Both run on the same
 * constants, so a change to one of them shifts camera and events together. When no cutscene can
 * begin, only the welcome is given.
 */
using Engine.Rendering;
using Game.Avatar;
using Game.Content;
using Game.Hud;

namespace Game.Progression;

/// <summary>Shows the new owner what is his: a slow look at the house, then at the garage, whose door opens.</summary>
public sealed class HouseWarming : Component
{
    private const float FlightTime = 1.3f, AtTheHouse = 3.2f, ToTheGarage = 2.2f, AtTheGarage = 2.4f, WayBack = 1.2f;
    private const float Away = 14, Nearer = 3.5f, Eye = 2.6f, Middle = 2.2f;
    /// <summary>Seen a little from the side, a house has depth, and the garage stands in the picture behind it.</summary>
    private const float Aside = 0.5f;

    private VirtualCamera _camera = null!;
    private Cutscene? _film;
    private (Vector3 Eye, Vector3 Subject) _house, _garage;
    private float _time;

    public void Show(RealEstateEntity house)
    {
        var garage = Scenes.FindAll<GarageBuilding>().FirstOrDefault(garage => garage.House == house);
        if ((_film = Cutscene.Begin(this)) is not { } film)
        {
            Welcome(house);
            return;
        }
        // A garage on the house's right gives -1, which puts the camera on the left, and the other
        // way round. Without a garage it is 1.
        var side = garage is not null && Vector3.Dot(garage.Transform.Position - house.Transform.Position, house.Transform.Right) > 0 ? -1 : 1;
        _house = Before(house.Transform.Position, house.Transform, side);
        // Without a garage both ends are the same, so the later glide stays at the house.
        _garage = garage is null ? _house : Before(garage.Entrance, garage.Transform, side);
        _time = 0;
        // Places the camera at its starting point before the flight there begins.
        Move();
        film.FlyTo(_camera, FlightTime);
        Run(Tell(film, house, garage));
    }

    protected override void OnCreated() =>
        _camera = new SceneObject("House's camera", Object) { Active = false }.Add(new VirtualCamera { Priority = 400, BlendTime = 0, FieldOfView = 0.85f });

    protected override void OnFrame()
    {
        // A player who has seen enough goes in.
        if (_film.Alive() is { } film && _time > FlightTime && PlayerActions.Skip.Take()) film.End(WayBack / 2);
    }

    protected override void OnLateFrame()
    {
        if (_film.Alive() is null) return;
        _time += Clock.FrameTime;
        Move();
    }

    private IEnumerable<Wait> Tell(Cutscene film, RealEstateEntity house, GarageBuilding? garage)
    {
        yield return Wait.Seconds(FlightTime);
        Welcome(house);
        // The door starts to open halfway through the glide, 3.2 + 1.1 = 4.3 seconds after the
        // flight, so it moves as the garage comes into view.
        yield return Wait.Seconds(AtTheHouse + ToTheGarage / 2);
        garage?.IsShown.Take(film);
        yield return Wait.Seconds(ToTheGarage / 2 + AtTheGarage);
        // The player may have skipped the film during the waits.
        film.Alive()?.End(WayBack);
    }

    private void Welcome(RealEstateEntity house)
    {
        PurchaseParty.Celebrate(Object, house.Transform.Position + Vector3.UnitY * 2.5f);
        SnackBar.I?.Show(new(HouseTexts.WelcomeHome, house.Greeting, "house", 5));
        SnackBar.I?.Show(new(HouseTexts.Room.With(house.GarageCapacity), icon: "garage", time: 3));
    }

    /// <summary>From across the street, as far as there is room.</summary>
    private static (Vector3 Eye, Vector3 Subject) Before(Vector3 door, Transform building, int side)
    {
        var subject = door + Vector3.UnitY * Middle;
        var back = Vector3.Normalize(building.Forward + building.Right * (side * Aside));
        // The eye ends 0.4 above the subject (2.6 - 2.2), up to 14 away, or nearer where ClearView
        // finds less room.
        return (subject + back * ClearView.Room(subject, back, Away) + Vector3.UnitY * (Eye - Middle), subject);
    }

    private void Move()
    {
        // The share stays 0 until 4.5 seconds (1.3 + 3.2), is one half at 5.6 and reaches 1 at
        // 6.7, where the clamp holds it.
        var share = Eases.InOutSine(Math.Clamp((_time - FlightTime - AtTheHouse) / ToTheGarage, 0, 1));
        var (eye, subject) = (Vector3.Lerp(_house.Eye, _garage.Eye, share), Vector3.Lerp(_house.Subject, _garage.Subject, share));
        // Always nearer: the picture never stands still.
        eye += Vector3.Normalize(subject - eye) * (Nearer * _time / (FlightTime + AtTheHouse + ToTheGarage + AtTheGarage));
        var view = CameraView.Looking(eye, subject);
        _camera.Transform.Place(view.Position, view.Rotation);
        _camera.Subject = _house.Subject;
    }
}
