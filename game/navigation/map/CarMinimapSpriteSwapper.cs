/*
 * Twice a second of real time this goes through the player's cars, gives each newly met one a map
 * sign, and puts the sign where the fake car stands while that is shown, or else where the
 * original vehicle is.
 */
using Game.Content;
using Game.Vehicles;

namespace Game.Navigation;

/// <summary>Shows the player on both maps where his cars stand. The one that he drives is the arrow itself.</summary>
public sealed class CarMinimapSpriteSwapper : Component
{
    private const float CheckEvery = 0.5f;

    private readonly Dictionary<FakeCarDataHandler, MiniMapItem> _signs = [];
    private float _untilCheck;

    protected override void OnFrame()
    {
        _untilCheck -= Clock.RealFrameTime;
        if (_untilCheck > 0) return;
        _untilCheck = CheckEvery;
        foreach (var car in FakeCarsHandler.Instance.AllFakeCar)
        {
            if (!_signs.TryGetValue(car, out var sign))
                _signs[car] = sign = new SceneObject("Sign of a car", Object).Add(new MiniMapItem { Icon = "car_key", Order = 1, Kind = MapItemKind.Other, Title = MapTexts.YourCar });
            sign.Transform.Position = (car.IsShown ? car.Transform : car.orignalVehicle.Transform).Position;
            // A disabled sign leaves MiniMapItem.All, which takes it off both maps.
            sign.Enabled = car.orignalVehicle.driver is null;
        }
    }
}
