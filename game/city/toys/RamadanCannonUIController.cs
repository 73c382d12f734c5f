using Engine.Input;
using Engine.UI;
using Game.Avatar;
using Game.Content;
using Game.Hud;
using Game.Vehicles;

namespace Game.City;

/// <summary>The keys and buttons of the cannon: to climb in, to fire, to climb out, and to be helped back to the street.</summary>
public sealed class RamadanCannonUIController : Component
{
    private readonly Offer _enter, _fire, _leave, _down;
    private readonly Row _CannonUI;
    private readonly Widget _sign;

    public RamadanCannonUIController(RamadanCannon cannon)
    {
        Cannon = cannon;
        _enter = new(PlayerActions.Interact, "cannon", ToyTexts.ClimbIn, () => cannon.Enter());
        _fire = new(PlayerActions.Interact, "cannon", ToyTexts.Fire, UI_PressEject);
        _leave = new(PlayerActions.Pause, "exit", ToyTexts.ClimbOut, () => cannon.ClimbOut());
        _down = new(PlayerActions.Interact, "run", ToyTexts.ToTheStreet, static () => Stranded?.HelpDown());
        // The barrel shows between the two that go together.
        _CannonUI = new Row(120) { _enter.Widget, _fire.Widget, _leave.Widget, _down.Widget };
        _sign = new WorldMark(() => GameHud.IsFreeForOffers && cannon.Beckons ? cannon.Transform.Position + Vector3.UnitY * 3.4f : null)
        {
            VisibleTo = 45, FullSizeAt = 12,
        };
        _sign.Add(new Icon("cannon", 58));
    }

    public static Signal OnRamadanCannonEjectPressed { get; set; } = new();

    public RamadanCannon Cannon { get; }

    /// <summary>A player who has a car in reach is helped by that, and the key is the car's.</summary>
    private static WayBack? Stranded =>
        EnterExitPlayer.instance?.targetVehicle is null && PlayerController.Instance?.Get<WayBack>() is { IsStranded: true } hero ? hero : null;

    public void UI_PressEject()
    {
        Cannon.Fire();
        OnRamadanCannonEjectPressed.Invoke();
    }

    protected override void OnActivated() => GameWindow.Canvas.Hud.Add(_sign);
    protected override void OnFirstFrame() => GameHud.Instance?[HudPlace.Prompt].Add(_CannonUI);
    protected override void OnDestroyed() => _CannonUI.Destroy();

    protected override void OnDeactivated()
    {
        _sign.Remove();
        _CannonUI.Visible = false;
        EnterExitStateButtonHandler.I?.EnteringForbidden.Release(this);
    }

    protected override void OnFrame()
    {
        var isPlaying = GameHud.IsInFront;
        // Each is shown before any is pressed, so that one press does not do two things.
        var mayEnter = isPlaying && !GameHud.Busy.Any && Cannon.CanEnter;
        var isInside = isPlaying && Cannon.IsOccupied;
        var isStranded = isPlaying && !mayEnter && Stranded is not null;
        // The same key would open a car that stands near.
        EnterExitStateButtonHandler.I?.EnteringForbidden.Set(this, mayEnter);
        _enter.Update(mayEnter);
        _leave.Update(isInside);
        if (isInside && Cannon.MayFire && (PlayerActions.Fire.Take() || PlayerActions.Jump.Take())) UI_PressEject();
        _fire.Update(isInside && Cannon.MayFire);
        _down.Update(isStranded);
        _CannonUI.Visible = mayEnter || isInside || isStranded;
    }

    /// <summary>A thing to do, with its key and a button for fingers.</summary>
    private sealed class Offer
    {
        private readonly InputAction _action;
        private readonly Action _do;
        private readonly KeyHint _key;

        public Offer(InputAction action, string icon, StringLocalized text, Action whatToDo)
        {
            (_action, _do) = (action, whatToDo);
            _key = new KeyHint(action, 44);
            Widget = new Row(10) { _key, new IconButton(icon, whatToDo) { Colour = Theme.Gold, ReachedByKeys = false }.Sized(72, 76), new Label(text, TextStyle.Hud) };
            Widget.Visible = false;
        }

        public Row Widget { get; }

        public void Update(bool isOffered)
        {
            Widget.Visible = isOffered;
            _key.Visible = GameWindow.Input.LastDevice != Device.Touch;
            if (isOffered && _action.Take()) _do();
        }
    }
}
