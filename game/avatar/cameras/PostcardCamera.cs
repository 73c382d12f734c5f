using Engine.Physics;
using Engine.Rendering;
using Engine.UI;
using Game.Content;
using Game.Vehicles;
using Game.World;

namespace Game.Avatar;

/// <summary>One slow ride of the camera.</summary>
public sealed record Postcard(Vector3 From, Vector3 To, Vector3 LookAt);

/// <summary>
/// Shows the town in slow rides, and at the end sweeps down in a wide curve to where the hero stands. A player who
/// cannot wait to play just begins.
/// </summary>
public sealed class PostcardCamera : Component
{
    private const float RideTime = 11, BlinkTime = 0.45f, LandingTime = 2.6f, ArrivalTime = 0.6f;

    /// <summary>Where the curve begins and where it bends, seen from the hero's camera: aside, up, back.</summary>
    private static readonly Vector3 Sky = new(38, 50, 58), Bend = new(13, 17, 17);

    private readonly Cover _blink = new(Theme.Colour("haze")) { Alpha = 0, Visible = false, PassesInput = true };
    private VirtualCamera _camera = null!;
    private Transform _subject = null!;
    private int _card;
    private float _time;

    public static PostcardCamera? Current { get => field.Alive(); private set; }

    /// <summary>The last postcard is gone; what was to be seen on it may change.</summary>
    public bool IsLanding { get; private set; }

    /// <summary>Brings the picture to the hero, and then goes.</summary>
    public void FlyHome() => Blink(BeginLanding);

    protected override void OnCreated()
    {
        Current = this;
        CityScene.IsOnPostcards.Take(this);
        // Not a part of the camera, or it would turn away as the camera turns to it.
        _subject = new SceneObject("Postcard's subject").Transform;
        _camera = Object.Add(new VirtualCamera { Priority = 500, BlendTime = 0, LookAt = _subject });
        GameWindow.Canvas.Hud.Add(_blink);
        Show(Postcards.All[0]);
    }

    protected override void OnFrame()
    {
        _time += Clock.RealFrameTime;
        if (IsLanding) Land();
        else Ride();
    }

    protected override void OnDestroyed()
    {
        CityScene.IsOnPostcards.Release(this);
        _blink.Destroy();
        _subject.Object.Destroy();
    }

    private void Show(Postcard card)
    {
        _time = 0;
        _subject.Position = card.LookAt;
        _camera.Dolly = new Spline([card.From, card.To]);
        _camera.DollyPosition = 0;
    }

    private void Ride()
    {
        _camera.DollyPosition = _time / RideTime;
        if (_time < RideTime - BlinkTime || _blink.Visible) return;
        Blink(() => Show(Postcards.All[_card = (_card + 1) % Postcards.All.Length]));
    }

    private void BeginLanding()
    {
        if (CameraControllerBase.Instance is not { FollowTransform: { } hero, Camera: var home })
        {
            Object.Destroy();
            return;
        }
        (IsLanding, _time) = (true, 0);
        _camera.LookAt = hero;
        _camera.FieldOfView = home.FieldOfView;
        _camera.Dolly = new Spline([At(home, Sky), FreeBend(home), home.Transform.Position]);
        _camera.DollyPosition = 0;
    }

    private void Land()
    {
        _camera.DollyPosition = 2 * Eases.InOutSine(MathF.Min(1, _time / LandingTime));
        // His car already shows its key, and hears it too. Doors and customers don't, until he is there.
        var isHeard = EnterExitPlayer.instance?.targetVehicle is null ? PlayerActions.Skip.Take() : PlayerActions.Skip.Pressed;
        var isImpatient = isHeard || PlayerActions.Move.Value != Vector2.Zero;
        if (_time < LandingTime && !isImpatient) return;
        // The picture glides on to the camera that follows him.
        if (CameraControllerBase.Instance is { } follow) follow.Camera.BlendTime = ArrivalTime;
        Object.Destroy();
    }

    private static Vector3 At(VirtualCamera home, Vector3 away) => home.Transform.Position + Vector3.Transform(away, Rotations.Yaw(home.Transform.Yaw));

    /// <summary>Over the right shoulder, over the left one, or steeply from above where houses stand close.</summary>
    private static Vector3 FreeBend(VirtualCamera home)
    {
        foreach (var side in (ReadOnlySpan<float>)[1, -1])
        {
            var bend = At(home, Bend with { X = Bend.X * side });
            if (!PhysicsWorld.Blocked(bend, home.Transform.Position)) return bend;
        }
        return At(home, new(0, Bend.Y * 1.5f, 4));
    }

    /// <summary>The player sees neither the cut nor the houses that come near at once.</summary>
    private void Blink(Action cut)
    {
        _blink.FadeIn(BlinkTime).Then(() =>
        {
            cut();
            _blink.FadeOut(BlinkTime).After(0.15f);
        });
    }
}
