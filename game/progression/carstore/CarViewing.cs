using Engine.Rendering;
using Engine.UI;
using Game.Ads;
using Game.Avatar;
using Game.Content;

namespace Game.Progression;

/// <summary>Lets the player look at a car for sale before he buys it: the picture swings slowly round its front, and beside it stands what the car can do.</summary>
public sealed class CarViewing : Component
{
    private const float FlightTime = 0.9f, WayBack = 0.9f, Enjoyed = 2.2f;
    private const float Distance = 5.6f, Height = 1.1f, Swing = 0.3f, SwingSpeed = 0.7f;
    /// <summary>Radians from the car's front within which it is shown well, and metres after which a view is wide enough.</summary>
    private const float Farthest = 0.95f, Wide = 25;
    private const int Choices = 9;
    private static readonly float[] AcrossPicture = [-0.5f, -0.25f, 0, 0.25f, 0.5f];
    /// <summary>So far beside the car the camera looks, where the panel stands.</summary>
    private const float Aside = 1.5f, Centring = 5;

    private VirtualCamera _camera = null!;
    private CarForSale _car = null!;
    private Cutscene? _visit;
    private Screen? _panel;
    private Button? _tooDear;
    private Vector3 _middle, _away;
    private float _front, _time, _aside;

    /// <summary>False while another scene is directed.</summary>
    /// <param name="buy">He wants it. Answers whether it is his now.</param>
    public bool Open(CarForSale car, Func<bool> buy, Action<Action> watch)
    {
        if (_visit.Alive() is not null || (_visit = Cutscene.Begin(this)) is null) return false;
        (_car, _time, _aside) = (car, 0, Aside);
        _middle = car.Transform.Position + Vector3.UnitY * 0.7f;
        var free = ClearView.FreeSide(_middle, car.Transform.Forward * Distance + Vector3.UnitY * Height);
        _front = Widest(MathF.Atan2(free.X, free.Z));
        _away = Away(_front);
        Move();
        _visit.FlyTo(_camera, FlightTime);
        Show(buy, watch);
        return true;
    }

    protected override void OnCreated() => _camera = new SceneObject("Car's camera", Object) { Active = false }.Add(new VirtualCamera { Priority = 400, BlendTime = 0, FieldOfView = 0.8f });

    protected override void OnLateFrame()
    {
        if (_visit.Alive() is null) return;
        _time += Clock.FrameTime;
        // Once the panel has gone, the car takes the middle, and not the wall beside it.
        if (_panel is null) _aside *= MathF.Exp(-Centring * Clock.FrameTime);
        Move();
        // Coins may still be on their way to him.
        if (_tooDear is not { } buy || _car.IsDestroyed || EconomySystem.Coins < _car.Entity.GetPrice()) return;
        (buy.Text, buy.Interactable, buy.Beckons, _tooDear) = (StoreTexts.Buy, true, true, null);
    }

    protected override void OnDestroyed() => _panel?.Destroy();

    private void Move()
    {
        var away = Away(_front + MathF.Sin(_time * SwingSpeed) * Swing);
        // It swings as far as a wall lets it.
        if (IsFree(away)) _away = away;
        var eye = _middle + _away;
        var right = Vector3.Normalize(Vector3.Cross(_middle - eye, Vector3.UnitY));
        var view = CameraView.Looking(eye, _middle + right * (GameWindow.Canvas.RightToLeft ? -_aside : _aside));
        _camera.Transform.Place(view.Position, view.Rotation);
        // The car in which he came may stand in between.
        _camera.Subject = _middle;
    }

    private static Vector3 Away(float angle) => new(MathF.Sin(angle) * Distance, Height, MathF.Cos(angle) * Distance);
    private bool IsFree(Vector3 away) => ClearView.Room(_middle, Vector3.Normalize(away), away.Length()) >= away.Length();

    /// <summary>Many cars stand beside a house: the street behind them is a better sight than its wall.</summary>
    private float Widest(float front)
    {
        var angles = Enumerable.Range(0, Choices).Select(i => front + Farthest * (2f * i / (Choices - 1) - 1)).Where(angle => IsFree(Away(angle)));
        return angles.DefaultIfEmpty(front).MaxBy(Openness);

        float Openness(float angle)
        {
            var eye = _middle + Away(angle);
            return AcrossPicture.Sum(aside => ClearView.Room(eye, Vector3.Transform(-Vector3.UnitZ, Rotations.Yaw(angle + aside)), Wide));
        }
    }

    private void Show(Func<bool> buy, Action<Action> watch)
    {
        var price = _car.Entity.GetPrice();
        var isGift = Garage.FreePlaces > 0 && _car.Get<UnlockableByAd>() is not null && AdsManager.CanShowRewarded();
        var canPay = EconomySystem.Coins >= price || !isGift && EconomySystem.CanAfford(_car.Entity);
        var panel = _panel = new Screen { Name = "car", Dim = 0 };
        var pay = new Button(canPay ? StoreTexts.Buy : HudTexts.NotEnoughCoins, () => Leave(buy() ? Enjoyed : 0), "car_key") { Interactable = canPay, Beckons = canPay };
        var accept = new Button(StoreTexts.Watch, () => watch(() => Leave(Enjoyed)), "ad");
        var leave = new Button(StoreTexts.NotNow, panel.Back, colour: Theme.Accent);
        var frame = new Frame(_car.Design.Title, icon: "car")
        {
            CarStatsPanelHandler.Bars(_car.Design.Stats).Filling(height: false),
            new Row(0) { Gather = 0.5f }.With(new PriceTag(price, 34)),
        }.Sized(400).At(Anchor.End, -40, 10);
        // Who is given it is not told that he is too poor for it.
        if (canPay || !isGift) frame.Add(pay);
        if (isGift) frame.Add(accept);
        frame.Add(leave);
        panel.Add(frame);
        _tooDear = canPay || isGift ? null : pay;
        panel.FirstFocus = canPay ? pay : isGift ? accept : leave;
        panel.OnBack = () => Leave(0);
        GameWindow.Canvas.Open(panel);
    }

    /// <param name="after">Seconds for which he may enjoy the sight.</param>
    private void Leave(float after)
    {
        if (_panel is not { } panel) return;
        _panel = null;
        panel.CloseForGood();
        var visit = _visit;
        Tween.Call(after, () => visit.Alive()?.End(WayBack)).For(this);
    }
}
