using Engine.Rendering;
using Game.Avatar;

namespace Game.Vehicles;

/// <summary>
/// Rides behind the player's car: swings after it in bends, falls back and looks further ahead with speed, and
/// keeps out of walls and of other cars. The mouse turns it; left alone it comes back behind the car.
/// </summary>
public class CarCamera : Component
{
    private const float FastKmh = 190;
    private const float LowestEye = 0.8f, TallFrom = 2.4f, FarthestBelow = 0.5f, Steep = 0.2f;

    private readonly OrbitByHand _hand = new();
    private readonly ClearView _clear = new() { Near = 3.5f, Rise = 2 };
    private VirtualCamera _camera = null!;
    private CarView _view;
    private float _yaw;
    private float _height;
    private float _followedSpeed;
    private float _fallenBack;
    private float _steepness;

    /// <summary>Made when first asked for; one for each scene.</summary>
    public static CarCamera Instance { get => field.Alive() ?? new SceneObject("Car camera").Add(new CarCamera()); private set; }

    public RaceCarPhysics? Target { get; private set; }

    /// <summary>On the air while on and while there is a car to follow.</summary>
    public void ToggleCamera(bool on) => Object.Active = on;

    public void SetTarget(RaceCarPhysics car)
    {
        Target = car;
        Snap();
    }

    /// <summary>Behind the car at once, as after a jump across the map.</summary>
    public void Snap()
    {
        if (Target.Alive() is not { } car) return;
        _yaw = car.Transform.Yaw;
        _height = car.Transform.DrawnPosition.Y;
        _followedSpeed = car.Along;
        _clear.Reset();
        _hand.Rest();
        if (Object.ActiveInHierarchy) Follow(car, 0);
    }

    protected override void OnCreated()
    {
        Instance = this;
        _camera = Object.Add(new VirtualCamera { Priority = 5, BlendTime = 0.9f });
    }

    protected override void OnActivated() => Snap();

    protected override void OnLateFrame()
    {
        if (Target.Alive() is not { } car) return;
        if (PlayerActions.CarCamera.Pressed && car.canControl) _view = (CarView)(((int)_view + 1) % 3);
        Follow(car, Clock.FrameTime);
    }

    /// <summary>The way it looks from now on, given the way it looked before.</summary>
    protected virtual float Swing(float yaw, RaceCarPhysics car, float time)
    {
        // In a slide it looks where the car goes rather than where it points.
        var heading = car.Transform.Yaw + (car.Along > 5 ? car.Drift.Angle * 0.55f : 0);
        return yaw + Rotations.Wrap(heading - yaw) * Share(3.2f + 3.5f * Math.Clamp(car.speed / FastKmh, 0, 1), time);
    }

    private void Follow(RaceCarPhysics car, float time)
    {
        var place = car.Transform;
        var shape = car.Get<CarModel>()!.Shape;
        var fast = Math.Clamp(car.speed / FastKmh, 0, 1);
        _hand.Turn(car.speed, time);
        _camera.FieldOfView = Toward(_camera.FieldOfView, 0.98f + 0.24f * fast * fast + (car.Booster.IsBoosting ? 0.12f : 0), 3 * time);

        _yaw = Rotations.Wrap(Swing(_yaw, car, time));
        var position = place.DrawnPosition;
        if (MathF.Abs(position.Y - _height) > 4) _height = position.Y;
        // On a steep hill it may not stay behind so far that it looks for him from below the ground.
        _height = MathF.Max(Toward(_height, position.Y, 9 * time), position.Y - FarthestBelow);
        _followedSpeed = Toward(_followedSpeed, car.Along, 1.6f * time);

        var back = PlayerActions.LookBack.Held && car.canControl ? MathF.PI : 0;
        if (_view == CarView.Bonnet && back == 0)
        {
            _camera.Subject = null;
            Transform.Place(Vector3.Transform(shape.BeforeWindscreen, place.DrawnMatrix), place.DrawnRotation * Rotations.Yaw(_hand.Yaw));
            return;
        }
        var size = shape.BodyMax - shape.BodyMin;
        _fallenBack = Toward(_fallenBack, Math.Clamp((car.Along - _followedSpeed) * 0.09f, -0.7f, 1.4f), 8 * time);
        var distance = size.Z * 0.55f + 3.1f + 1.3f * fast + _fallenBack;
        if (_view == CarView.Far) distance *= 1.5f;
        distance += _hand.Away;
        // Over the roof of a lorry one still sees the road.
        var tall = MathF.Max(0, shape.BodyMax.Y - TallFrom);
        var pivot = new Vector3(position.X, _height + size.Y * 0.55f + 0.55f + 0.5f * tall, position.Z);
        var turn = Rotations.Yaw(_yaw + _hand.Yaw + back);
        // Down a steep hill, the ground behind him leaves room only higher up.
        _steepness = Toward(_steepness, MathF.Max(0, -place.Forward.Y - Steep), 3 * time);
        var way = Vector3.Transform(Vector3.UnitZ, turn * Quaternion.CreateFromAxisAngle(Vector3.UnitX, -0.17f - 0.11f * tall - _steepness - _hand.Pitch));
        var eyes = _clear.Eye(pivot, way * distance, time, car.Body);
        eyes.Y += ClearView.Room(eyes, Vector3.UnitY, MissingHeight(place.ToLocal(eyes), shape));
        _camera.Subject = pivot;
        // Not under water after a car that sinks.
        eyes.Y = MathF.Max(eyes.Y, LowestEye);
        var ahead = pivot - Vector3.Transform(Vector3.UnitZ, turn) * (1.5f + 6 * fast) - Vector3.UnitY * 0.1f;
        Transform.Place(eyes, Rotations.Looking(ahead - eyes));
    }

    /// <summary>With a wall right behind a long car the eye would be inside it: there it looks over the roof.</summary>
    private static float MissingHeight(Vector3 eyes, VehicleShape shape)
    {
        const float overRoof = 1.1f, slope = 1.2f;
        var away = (eyes - Vector3.Clamp(eyes, shape.BodyMin, shape.BodyMax)) with { Y = 0 };
        return MathF.Max(0, shape.BodyMax.Y + overRoof - slope * away.Length() - eyes.Y);
    }

    private static float Toward(float value, float target, float pace) => value + (target - value) * (1 - MathF.Exp(-pace));
    protected static float Share(float pace, float time) => 1 - MathF.Exp(-pace * time);

    private enum CarView { Near, Far, Bonnet }

    /// <summary>What the player's own look adds.</summary>
    private sealed class OrbitByHand
    {
        private const float TurnsAcrossScreen = 3.4f, Nearest = -1, Farthest = 5;
        private float _idle = 10, _chosen;

        public float Yaw { get; private set; }
        public float Pitch { get; private set; }
        /// <summary>Metres farther than usual. He has chosen it, so it stays.</summary>
        public float Away { get; private set; }

        public void Rest() => (Yaw, Pitch, _idle) = (0, 0, 10);

        public void Turn(float kmh, float time)
        {
            var look = PlayerActions.LookAround(time);
            _idle = look.LengthSquared() > 1e-7f ? 0 : _idle + time;
            Yaw = Rotations.Wrap(Yaw - look.X * TurnsAcrossScreen);
            Pitch = Math.Clamp(Pitch + look.Y * TurnsAcrossScreen * 0.6f, -0.12f, 0.9f);
            _chosen = Math.Clamp(_chosen + PlayerActions.StepBack, Nearest, Farthest);
            Away = Toward(Away, _chosen, 8 * time);
            if (_idle < 1.4f || kmh < 8) return;
            Yaw = Toward(Yaw, 0, 2.5f * time);
            Pitch = Toward(Pitch, 0, 2.5f * time);
        }
    }
}
