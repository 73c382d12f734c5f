/*
 * Shows the speed and nitrous of the player's car on a dial, a number and a bar. Furnish creates
 * the component, its constructor builds the widgets hidden, and the first frame hangs them into
 * the HUD. From then on each frame copies the car's values into them, or hides them when there is
 * no car.
 */
using Engine.UI;
using Game.Content;
using Game.Hud;
using Game.World;

namespace Game.Vehicles;

/// <summary>Speed and boost of the player's car; there only while he drives.</summary>
public sealed class Speedometer : Component
{
    private const float Full = 220;
    /// <summary>
    /// Made once, so that a change of speed needs no new string; _shown starts at 0 to match the
    /// label's first text.
    /// </summary>
    private static readonly string[] Numbers = [.. Enumerable.Range(0, 400).Select(static number => number.ToString())];

    private readonly ProgressRing _dial = new(132) { Colour = Theme.Accent };
    private readonly Label _number = new(Numbers[0], TextStyle.Hud with { Size = 44 }) { Align = TextAlign.Centre };
    private readonly ProgressBar _boost = new(1, Theme.Gem) { Width = 132, Height = 20 };
    /// <summary>For the buttons in the corner.</summary>
    private readonly Widget _room = new();
    private readonly Widget _all;
    private int _shown;

    private Speedometer()
    {
        _dial.Add(_number.Sized(100, 56).At(Anchor.Centre, 0, -8));
        _dial.Add(new Label(HudTexts.KilometresAnHour, TextStyle.Hud with { Size = 17, OutlineWidth = 2 }) { Align = TextAlign.Centre }.Sized(80, 24).At(Anchor.Centre, 0, 26));
        _all = new Row(0) { Across = Across.End }.With(new Column(6) { Across = Across.Centre }.With(_dial, _boost), _room);
        _all.Visible = false;
    }

    public static void Furnish(CityPlan plan, Scene scene) => new SceneObject("Speedometer").Add(new Speedometer());

    protected override void OnFirstFrame() => GameHud.Instance?[HudPlace.Vehicle].Add(_all);

    protected override void OnFrame()
    {
        var car = RaceCarPhysics.PlayerCar;
        if (_all.Visible != car is not null) _all.Visible = car is not null;
        if (car is null) return;
        _room.Width = GameHud.RoomForCornerButtons;
        // Speeds beyond the table stay at its last entry: 412.3 shows as 399.
        var speed = Math.Min((int)MathF.Round(car.speed), Numbers.Length - 1);
        if (speed != _shown) _number.Text = Numbers[_shown = speed];
        _dial.Value = car.speed / Full;
        // Boost wins over drift when both are on.
        _dial.Colour = car.Booster.IsBoosting ? Theme.Gem : car.driftingNow ? Theme.Gold : Theme.Accent;
        _boost.Value = car.Booster.nitrous / 100;
    }

    /// <summary>
    /// The widgets hang in the HUD and not under this object, so they are destroyed here.
    /// </summary>
    protected override void OnDestroyed() => _all.Destroy();
}
