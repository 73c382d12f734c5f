/*
 * Adds up the time for which the player's car gets gas yet stays within 2.5 m of an anchor point,
 * and past 5 seconds shows a prompt. The prompt's button and its key both end in Free, which
 * starts a fade whose callback calls for the car's recovery and then clears traffic around it.
 */
using Engine.Platform;
using Engine.UI;
using Game.Content;
using Game.Hud;
using Game.Vehicles;
using Game.World;

namespace Game.City;

/// <summary>Who pushes and pushes, wedged between cars or walls, is offered a way back to the road.</summary>
public sealed class StuckHelp : Component
{
    private const float Patience = 5, WayOut = 2.5f, Pushing = 0.5f;

    private readonly Row _offer;
    private Vector3 _place;
    private float _pushed;

    public StuckHelp() =>
        _offer = new Row(8) { new KeyHint(PlayerActions.ResetCar), new Button(HintTexts.Stuck, Free, "car") { ReachedByKeys = false, Beckons = true } };

    public static void Furnish(CityPlan plan, Scene scene)
    {
        var help = new SceneObject("Help for stuck drivers").Add(new StuckHelp());
        Facts.Tell("stuck", () => help._offer.Visible);
    }

    protected override void OnActivated()
    {
        GameHud.Instance?[HudPlace.Prompt].Add(_offer);
        _offer.Visible = false;
    }

    protected override void OnDeactivated() => _offer.Remove();

    protected override void OnFrame()
    {
        // Letting go of the gas only pauses the count: 3 s of pushing, a rest and 2.1 s more still
        // bring the offer.
        if (RaceCarPhysics.PlayerCar is not { canControl: true, externalController: false } car || Vector3.Distance(car.Transform.Position, _place) > WayOut)
            (_place, _pushed) = (RaceCarPhysics.PlayerCar?.Transform.Position ?? default, 0);
        // Smoking tyres are no cry for help.
        else if (car.throttleInput > Pushing && car.handbrakeInput < Pushing) _pushed += Clock.FrameTime;
        _offer.Visible = _pushed > Patience;
        if (_offer.Visible && PlayerActions.ResetCar.Take()) Free();
    }

    private void Free()
    {
        // Hides the offer from the next frame on, so that a second press can't start another fade.
        _pushed = 0;
        // Traffic comes last, since it is cleared around where the car stands after BackToRoad.
        FadeManager.I?.FadeInAndOut(static () =>
        {
            if (RaceCarPhysics.PlayerCar?.Get<CarRecovery>() is not { } recovery) return;
            recovery.BackToRoad();
            TrafficController.Instance?.MakeRoomFor(recovery.Transform.Position);
        });
    }
}
