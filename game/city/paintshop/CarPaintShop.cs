/*
 * Runs a drive-in paint shop from the approach of the player's car to its departure. While no car
 * is served, OnFrame works the door, explains refusals and calls Begin once a welcome car is deep
 * enough inside. Begin opens a cutscene and starts Serve, which parks the car, waits for a colour
 * from PaintMenu, sells and sprays it, and turns the car to the street. Each step moves the car
 * through Put, which calls Release if the car is gone; Serve therefore checks _car after each
 * step. Release does the cleaning up for normal and early ends alike. In the shop's own axes the
 * street lies at negative Z.
 */
using Engine.Audio;
using Engine.Physics;
using Engine.Platform;
using Engine.Rendering;
using Game.Avatar;
using Game.Content;
using Game.Hud;
using Game.Progression;
using Game.Saves;
using Game.Services;
using Game.Vehicles;
using Game.World;

namespace Game.City;

/// <summary>
/// A drive-in paint shop. It takes the wheel, shows the car round, lets the player choose, sprays, and hands the car
/// back with its nose to the street. Police who chase it look for another colour from then on.
/// </summary>
public sealed class CarPaintShop : Component
{
    /// <summary>
    /// A car is near within 15 but forgotten only beyond 24, so one that hovers at the edge does
    /// not hear the same refusal again and again.
    /// </summary>
    private const float Near = 15, Gone = 24, NearOnFoot = 9;
    private const float ParkTime = 1, SprayTime = 2.4f, ShowTurns = 0.45f, TurnTime = 1.6f;
    private const float FlightTime = 1.5f;
    private const float FloorHeight = 0.1f, RoomForEye = 2.3f;

    private static readonly Vector3 InnerSize = new(5.4f, 1, 8.8f);

    private readonly SoundSource _spray = new() { Clip = Sounds.Spray, Loop = true, Group = SoundsManager.Machines };
    private VirtualCamera _camera = null!;
    private SceneObject? _mist;
    private PaintMenu? _menu;
    private RaceCarPhysics? _car;
    /// <summary>
    /// The car's heading in the world while the shop moves it. Glide, LetChoose and Spray each
    /// continue from where the last one left it.
    /// </summary>
    private float _yaw;
    private float _spin;
    /// <summary>
    /// Null stands for keeping the old colour, so _hasAnswered is needed to tell that from no
    /// answer yet.
    /// </summary>
    private int? _answer;
    private bool _hasAnswered;
    /// <summary>
    /// Set when service begins and cleared once the car is out beyond Z -4. Without it a car just
    /// released inside would be served again at once.
    /// </summary>
    private bool _wasServed;
    private bool _wasRefused;

    public static Signal OnCarPaintShopEntered { get; set; } = new();
    public static Signal OnCarPaintShopExit { get; set; } = new();
    public static Signal OnCarPaintShopFinished { get; set; } = new();
    public static Signal OnEscapePaintStatistics { get; set; } = new();

    public required PaintBooth Booth { get; init; }

    private static uint PaintCost => (uint)Math.Max(0, ResourcesContainerAsset.Instance.paintCost);

    public static void Furnish(CityPlan plan, Scene scene)
    {
        foreach (var place in plan.All(PlaceKind.PaintShop)) Scenes.Build(() =>
        {
            var shop = new SceneObject(place.Name);
            var middle = MiddleOf(place);
            // Its floor lies on the ground as that slopes, so that a car drives in without a step.
            Vector3 front = On(middle + place.Forward * 4), back = On(middle - place.Forward * 4);
            // The booth's floor lies 0.1 above its origin, hence the subtraction. With ground at
            // 10.4 in front and 10.0 behind, the origin comes to 10.1 and the shop tilts with the
            // slope.
            shop.Transform.Place((front + back) / 2 - Vector3.UnitY * FloorHeight, Rotations.Looking(front - back));
            return shop.Add(new CarPaintShop { Booth = shop.Add(new PaintBooth()) });
        });
        Facts.Tell("paint", static () => RaceCarPhysics.PlayerCar?.Get<DynamicVehicleColor>()?.CurrentPaintColorIndex);
        Facts.Tell("stars", static () => CopSystemStateController.Instance.CurrentStars);

        Vector3 On(Vector3 point) => point with { Y = plan.HeightAt(point.X, point.Z) };
    }

    /// <summary>Where a player begins who left off in a paint shop: outside, with the door and his car before him.</summary>
    public static (Vector3 Position, float Yaw)? BeforeDoor(CityPlan plan, Vector3 inside)
    {
        const float reach = 6, away = 8.5f;
        foreach (var place in plan.All(PlaceKind.PaintShop))
        {
            var middle = MiddleOf(place);
            if (Vector3.Distance(middle, inside) > reach) continue;
            var before = middle + place.Forward * away;
            // The added half turn makes the player face the door, since the place itself looks to
            // the street.
            return (before with { Y = plan.HeightAt(before.X, before.Z) }, place.Yaw + MathF.PI);
        }
        return null;
    }

    private static Vector3 MiddleOf(Place place) => place.Position - place.Forward * 1.5f;

    protected override void OnCreated()
    {
        var stand = new SceneObject("Paint shop camera", Object) { Active = false };
        _camera = stand.Add(new VirtualCamera { Priority = 100, FieldOfView = 1.1f, BlendTime = 0 });
        stand.Transform.Position = Transform.ToWorld(new Vector3(-2.25f, 2.3f, -3.7f));
        stand.Transform.LookAt(Transform.ToWorld(new Vector3(0.1f, -0.1f, 0.2f)));
    }

    protected override void OnDeactivated() => Release();

    protected override void OnFrame()
    {
        // During service the door and the car belong to Serve.
        if (_car is not null) return;
        if (RaceCarPhysics.PlayerCar is not { } car)
        {
            Booth.SetDoor(PlayerController.Instance is { } walker && OpensFor(Transform.ToLocal(walker.Transform.Position)));
            return;
        }
        var place = Transform.ToLocal(car.Transform.Position);
        var isInside = IsInside(place);
        if (place.Length() > Gone) _wasRefused = false;
        if (!isInside && place.Z < -4) _wasServed = false;
        var isNear = isInside || place.Z < 0 && MathF.Abs(place.X) < 7 && place.Length() < Near;
        // A car already inside gets no refusal here, so the door stays open for it to leave even
        // if it cannot pay.
        var refusal = isNear && !isInside ? Refusal(car) : null;
        // Clears the booth only while the door is still shut, before the next line opens it.
        if (isNear && refusal is null && !Booth.IsOpen) SendOthersHome(car);
        Booth.SetDoor(isNear && refusal is null);
        // A car that rushes past at 45 or more is not bothered with the message.
        if (refusal is not null && !_wasRefused && car.speed < 45)
        {
            _wasRefused = true;
            Mixer.Main.PlayOnce(Sounds.Refused);
            SnackBar.I?.Show(refusal);
        }
        // The inside begins at Z -4.4, so the car's origin must be 2.7 past that edge before the
        // shop takes the wheel.
        if (isInside && !_wasServed && place.Z > -1.7f && Refusal(car) is null) Begin(car);
    }

    /// <summary>On foot the player only gets out, or in to a car that he left here.</summary>
    private bool OpensFor(Vector3 walker) => IsInside(walker) || walker.Z < 0 && walker.Length() < NearOnFoot && HasCar;

    private bool HasCar => PhysicsWorld.OverlapBox(Transform.Position + Vector3.UnitY, InnerSize, Transform.Rotation, [], LayerMask.Of(GameLayers.Vehicle)) > 0;

    /// <summary>The next customer is turned round in here. What was left inside has gone when the door opens to him.</summary>
    private void SendOthersHome(RaceCarPhysics customer)
    {
        const float tail = 2.5f;
        foreach (var car in Scene.FindAll<EnterExitVehicle>(includeInactive: true))
        {
            var place = Transform.ToLocal(car.Transform.Position);
            // Tests a second point 2.5 further in, to catch a car whose origin is still outside.
            // At Z -5 the origin misses, but -2.5 is inside.
            if (car.Car != customer && (IsInside(place) || IsInside(place + Vector3.UnitZ * tail))) car.GoHome?.Invoke();
        }
    }

    /// <summary>
    /// Height is left out; the limits are 2.7 to either side and 4.4 to front and back.
    /// </summary>
    private static bool IsInside(Vector3 place) => MathF.Abs(place.X) < InnerSize.X / 2 && MathF.Abs(place.Z) < InnerSize.Z / 2;

    /// <summary>Why this car stays outside; none if it is welcome.</summary>
    private static SnackBarData? Refusal(RaceCarPhysics car)
    {
        if (car.Get<DynamicVehicleColor>() is not { Design.CanBePainted: true }) return new(PaintTexts.ServiceColours, PaintTexts.ServiceColoursHint, "spray", 4);
        return EconomySystem.Coins < PaintCost ? new(PaintTexts.TooDear.With(RewardTexts.Coins.Counted(PaintCost)), HudTexts.EarnSome, "coin", 4) : null;
    }

    private void Begin(RaceCarPhysics car)
    {
        // If no cutscene can begin, nothing has been changed yet and OnFrame tries again in the
        // next frame.
        if (Cutscene.Begin(this) is not { } scene) return;
        (_car, _wasServed, _hasAnswered, _answer) = (car, true, false, null);
        scene.FlyTo(_camera, FlightTime);
        SendOthersHome(car);
        OnCarPaintShopEntered.Invoke();
        Run(Serve(car, car.Get<DynamicVehicleColor>()!, scene));
    }

    private IEnumerable<Wait> Serve(RaceCarPhysics car, DynamicVehicleColor paint, Cutscene scene)
    {
        car.Body.Stop();
        // Keeps physics from moving the car against Put. Release gives it back.
        car.Body.IsKinematic = true;
        Booth.SetDoor(false);
        var middle = Transform.Position + Vector3.UnitY * FloorHeight;
        _yaw = car.Transform.Yaw;
        // Parks the car with its nose to the back wall, opposite to the shop's own heading.
        foreach (var wait in Glide(car, middle, Rotations.Wrap(Transform.Yaw + MathF.PI - _yaw), ParkTime)) yield return wait;
        if (_car is null) yield break;

        foreach (var wait in LetChoose(car, paint, middle, scene)) yield return wait;
        if (_car is null) yield break;

        // The order matters: Sell takes coins, so it is reached only with a chosen colour that
        // differs from the present one.
        var isPainted = _answer is { } chosen && chosen != paint.CurrentPaintColorIndex && Sell(paint, chosen);
        if (isPainted)
        {
            foreach (var wait in Spray(car, paint, middle)) yield return wait;
            if (_car is null) yield break;
            // The shop beats the dents out before it sprays a car first.
            car.Get<HealthControllerBase>()?.ResetHealth();
            OnCarPaintShopFinished.Invoke();
        }
        // Takes off a colour that was only tried on. After spraying it sets the exact final
        // colour, which the fade stops just short of.
        paint.Look.Paint = paint.CurrentColor;

        if (isPainted) CopSystemEntitySpawner.Instance?.MakeRoomAt(Transform.Position);
        // Out as one came in, but forwards.
        Booth.SetDoor(true);
        var turn = Rotations.Wrap(Transform.Yaw - _yaw);
        // Keeps the car turning the way it was already going round. A quarter turn back becomes
        // three quarters forward, and the next line gives that 0.5 + 1.6 * 1.5 = 2.9 seconds.
        if (turn < 0) turn += MathF.Tau;
        foreach (var wait in Glide(car, middle, turn, 0.5f + TurnTime * turn / MathF.PI)) yield return wait;
        if (_car is null) yield break;
        // Comes before the goodbye, so the cutscene has been told to end when a reward is paid
        // out.
        Release();
        if (isPainted) SayGoodbye(car);
    }

    /// <summary>Moves and turns the car by hand.</summary>
    private IEnumerable<Wait> Glide(RaceCarPhysics car, Vector3 to, float turn, float seconds)
    {
        var (from, begin) = (car.Transform.Position, _yaw);
        for (var time = 0f; time < seconds; time += Clock.FrameTime)
        {
            var share = Eases.InOutSine(time / seconds);
            if (!Put(car, Vector3.Lerp(from, to, share), begin + turn * share)) yield break;
            yield return Wait.Frame;
        }
        _yaw = begin + turn;
        // The loop ends before the share reaches 1, so this last step puts the car exactly on its
        // mark.
        Put(car, to, _yaw);
    }

    /// <summary>Turns it round while he looks at the colours.</summary>
    private IEnumerable<Wait> LetChoose(RaceCarPhysics car, DynamicVehicleColor paint, Vector3 middle, Cutscene scene)
    {
        var menu = _menu = new PaintMenu(paint, PaintCost, Try, Answer);
        GameWindow.Canvas.Open(menu);
        while (!_hasAnswered)
        {
            // The player may not be left with a colour card and no shop.
            if (scene.IsDestroyed) menu.Back();
            // Gathers speed gently: from rest it takes 0.9 seconds to reach the full 0.45 radians
            // a second.
            _spin = MathF.Min(ShowTurns, _spin + Clock.FrameTime * 0.5f);
            _yaw += _spin * Clock.FrameTime;
            if (!Put(car, middle, _yaw)) yield break;
            yield return Wait.Frame;
        }

        // Changes only the look. The colour the car owns stays until Sell.
        void Try(int colour) => paint.Look.Paint = paint.ColorAt(colour);
        void Answer(int? colour) => (_answer, _hasAnswered) = (colour, true);
    }

    /// <summary>Paid and written down before the first drop flies.</summary>
    private static bool Sell(DynamicVehicleColor paint, int colour)
    {
        var old = paint.CurrentColor;
        if (!EconomySystem.SubtractCoins(PaintCost))
        {
            Events.Design.CarPaintShop.NotEnoughCoins();
            return false;
        }
        paint.SetColor(colour);
        SaveDataManager.Instance.SaveNow();
        // The new colour is already owned and saved, but the car must still show the old one,
        // because Spray fades from what is visible.
        paint.Look.Paint = old;
        return true;
    }

    private IEnumerable<Wait> Spray(RaceCarPhysics car, DynamicVehicleColor paint, Vector3 middle)
    {
        Mixer.Main.PlayOnce(Sounds.SprayShake);
        yield return Wait.Seconds(0.5f);
        var old = paint.Look.Paint;
        _mist = new SceneObject("Paint mist", Object);
        _mist.Transform.Position = middle + Vector3.UnitY * 0.7f;
        var mist = _mist.Add(new ParticleEmitter(ParticleStyles.PaintMist with { Colours = [paint.Design.Colours[paint.CurrentPaintColorIndex]] })).Play();
        _spray.Play();
        for (var time = 0f; time < SprayTime; time += Clock.FrameTime)
        {
            paint.Look.Paint = Vector3.Lerp(old, paint.CurrentColor, Eases.InOutSine(time / SprayTime));
            // Over the 2.4 seconds of spraying this adds up to 3.12 radians, almost half a turn.
            _yaw += 1.3f * Clock.FrameTime;
            if (!Put(car, middle, _yaw)) yield break;
            yield return Wait.Frame;
        }
        _spray.Stop();
        mist.Stop();
        yield return Wait.Seconds(0.5f);
    }

    private void SayGoodbye(RaceCarPhysics car)
    {
        var police = CopSystemStateController.Instance;
        // Read before ResetState at the end, as are the stars and the start of the chase, which
        // the reports need.
        var wasChased = police.CurrentState == CopSystemState.InChase;
        SnackBar.I?.Show(new(PaintTexts.NewCoat, wasChased ? PaintTexts.LostThem : PaintTexts.LooksGood, "spray", 4));
        Events.Design.CarPaintShop.PlayerEnternedPaintShop(car.Object.Name, wasChased);
        Events.Design.CarPaintShop.FirstEnterPaintShop();
        if (!wasChased) return;
        OnEscapePaintStatistics.Invoke();
        // The reward flies to its counters, which must be there by then.
        CopSystemController.Instance.EvadeReward();
        var stars = police.CurrentStars.ToString();
        Events.Design.CopChasing.FinishedChasing(stars, police.copSystemStart.ToString());
        Events.Design.CopChasing.HowPlayerEscaped("CarPaint", stars);
        police.ResetState();
    }

    /// <summary>False when there is nothing left to put anywhere.</summary>
    private bool Put(RaceCarPhysics car, Vector3 position, float yaw)
    {
        if (car.IsDestroyed || !car.Object.ActiveInHierarchy)
        {
            Release();
            return false;
        }
        // Builds on the shop's whole rotation and adds only the difference in heading, so the car
        // leans with the sloping floor.
        car.Transform.Place(position, Transform.Rotation * Rotations.Yaw(yaw - Transform.Yaw));
        return true;
    }

    private void Release()
    {
        // Makes repeated calls harmless: Serve, Put and OnDeactivated may each come here, and only
        // the first finds a car.
        if (_car is null) return;
        if (_car.Alive() is { } car) car.Body.IsKinematic = false;
        (_car, _spin) = (null, 0);
        _spray.Stop();
        _mist?.Destroy();
        // Closing the menu answers it with null. By now _car is cleared, so Serve stops instead of
        // acting on that answer.
        if (_menu is { IsOpen: true } menu) menu.Back();
        (_mist, _menu) = (null, null);
        Cutscene.Current?.EndFor(this, StayInside);
        OnCarPaintShopExit.Invoke();
    }

    /// <summary>The picture goes round the car, but not through the walls.</summary>
    private void StayInside(ref Vector3 eye, float share)
    {
        var place = Transform.ToLocal(eye);
        // The inner wall faces lie at 2.75 in the booth's measures, so an eye at 3.4 is pulled
        // back to 2.3 and keeps clear of them.
        eye = Transform.ToWorld(place with { X = Math.Clamp(place.X, -RoomForEye, RoomForEye) });
    }
}
