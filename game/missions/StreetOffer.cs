using Engine.UI;
using Game.Content;
using Game.Hud;
using Game.Navigation;
using Game.Vehicles;

namespace Game.Missions;

/// <summary>
/// Something that begins when the hero stands beside it and says yes: a card tells what, a key or a click on it accepts.
/// A driver is asked to get out. The component sits on what the hero walks up to.
/// </summary>
public sealed class StreetOffer : Component
{
    private const float FromCarReach = 9;
    private static StreetOffer? _shown;

    /// <summary>Whether one waits for an answer, with the key that others use as well.</summary>
    public static bool IsAsking => _shown is not null;

    private readonly Refusal _refusal = new();
    private Widget? _card;
    private bool _asksToLeaveCar;

    public required UiText Title { get; init; }
    public required UiText Text { get; init; }
    public required string Icon { get; init; }
    public required Action Accepted { get; init; }
    /// <summary>On the button.</summary>
    public UiText Start { get; init; } = OfferTexts.Start;
    /// <summary>A sponsor's card comes before it.</summary>
    public bool IsGolden { get; init; }
    public float Reach { get; init; } = 3.2f;
    /// <summary>Also for a walker who is still being shown the ropes.</summary>
    public bool IsForNewcomers { get; init; }
    /// <summary>Asked in each frame while he is near.</summary>
    public Func<bool> IsOpen { get; init; } = static () => true;
    /// <summary>He has said no, and is still there.</summary>
    public bool IsRefused { get; private set; }

    protected override void OnFrame()
    {
        var isFirst = _shown is null || _shown == this;
        var hero = EnterExitPlayer.instance;
        var drives = hero?.inVehicle is not null;
        var isNear = hero is not null && IsNear(hero);
        IsRefused = _refusal.Lasts(isNear ? this : null, asks: !drives);
        if (!isNear || IsRefused || hero is not { MayBeAsked: true } || !isFirst || !IsFreeFor(hero) || !IsOpen())
        {
            Hide();
            return;
        }
        if (_card is null || drives != _asksToLeaveCar) Show(drives);
        if (!drives && PlayerActions.Interact.Take()) Accept();
    }

    protected override void OnDeactivated() => Hide();

    private bool IsFreeFor(EnterExitPlayer hero) =>
        GameHud.IsFreeForOffers || IsForNewcomers && FTUEHandler.IsTeaching && hero.inVehicle is null && !GameHud.Hidden.Any;

    private bool IsNear(EnterExitPlayer hero)
    {
        var reach = hero.inVehicle is { } car ? (car.speed < 15 ? FromCarReach : 0) : Reach;
        var way = hero.Transform.Position - Transform.Position;
        return way.LengthSquared() < reach * reach && MathF.Abs(way.Y) < 2.5f;
    }

    private void Accept()
    {
        Hide();
        Accepted();
    }

    private void Show(bool drives)
    {
        Hide();
        (_shown, _asksToLeaveCar) = (this, drives);
        var words = new Column(2) { Across = Across.Start }.With(
            new Label(Title, TextStyle.Heading with { Size = 26 }),
            new Label(drives ? OfferTexts.LeaveCar : Text, TextStyle.Body with { Size = 20 }) { Wraps = true }.Sized(360, float.NaN));
        var row = new Row(16) { new Icon(Icon, 64), words };
        if (!drives)
        {
            row.Add(new Row(8) { new KeyHint(PlayerActions.Interact), new Button(Start, Accept, IsGolden ? "ad" : null, IsGolden ? Theme.Gold : Theme.Primary) { ReachedByKeys = false, Beckons = true } });
            // The same key would open a car that stands near.
            EnterExitStateButtonHandler.I?.EnteringForbidden.Take(this);
        }
        _card = new StreetCard(row, _refusal);
        GameHud.Instance?[HudPlace.Prompt].Add(_card);
        _card.Scale = 0.8f;
        _card.ScaleTo(1, 0.25f);
    }

    private void Hide()
    {
        if (_card is null) return;
        _card.Destroy();
        _card = null;
        if (_shown == this) _shown = null;
        EnterExitStateButtonHandler.I?.EnteringForbidden.Release(this);
    }
}
