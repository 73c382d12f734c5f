using Engine;
using Engine.Audio;
using Engine.UI;
using Game.Content;
using Game.Foundation;
using Game.Services;
using Game.World;

namespace Game.Vehicles;

/// <summary>What a driver reads at a glance: his speed and his fuel. It warns once when that runs low, and offers help when it is gone.</summary>
public sealed class VehicleFuel_UIController : SceneSingleton<VehicleFuel_UIController>
{
    private const float LowFuel = 0.2f, LeastShown = 0.02f;
    private const float Blinks = 7;

    private readonly Label _speed = new("0", TextStyle.Title with { Size = 50 });
    private readonly ProgressBar _fuelFillBar = new ProgressBar(1, Theme.Accent, "fuel").Sized(176, 26);
    private readonly Widget _panel;
    private bool _fuelLowAlert;
    private int _shownSpeed;

    public VehicleFuel_UIController() => _panel = new Column(4)
    {
        new Row(8) { Across = Across.End }.With(_speed, new Label(GarageTexts.KmH, TextStyle.Hud with { Size = 20 })),
        _fuelFillBar,
    }.Named("dashboard");

    public static void Furnish(CityPlan plan, Scene scene) => _ = Instance;

    protected override void OnActivated()
    {
        VehicleFuelController.OnFuelEmpty += OfferHelp;
        _panel.Visible = false;
        GameHud.Instance?[HudPlace.Vehicle].Add(_panel);
    }

    protected override void OnDeactivated()
    {
        VehicleFuelController.OnFuelEmpty -= OfferHelp;
        _panel.Remove();
    }

    protected override void OnFrame()
    {
        var tank = VehicleFuelController.Driven;
        _panel.Visible = tank is not null;
        if (tank is null) return;
        var speed = (int)MathF.Round(tank.Car.speed);
        if (speed != _shownSpeed)
        {
            _shownSpeed = speed;
            _speed.Text = speed.ToString();
        }
        _fuelFillBar.Visible = tank.BurnsFuel;
        UpdateFuelAmount(tank.Level);
    }

    private void UpdateFuelAmount(float level)
    {
        _fuelFillBar.Value = Math.Clamp(level, LeastShown, 1);
        SetFuelLowAlert(_fuelFillBar.Visible && level < LowFuel);
        _fuelFillBar.Colour = _fuelLowAlert ? Theme.Danger : Theme.Accent;
        _fuelFillBar.Alpha = _fuelLowAlert ? 0.72f + 0.28f * MathF.Sin((float)(Clock.RealNow % 1000) * Blinks) : 1;
    }

    private void SetFuelLowAlert(bool state)
    {
        if (state == _fuelLowAlert) return;
        _fuelLowAlert = state;
        if (!state) return;
        Mixer.Main.PlayOnce(Sounds.LowFuel, group: SoundsManager.Gameplay);
        SnackBar.I?.Show(new(GarageTexts.LowFuel, GarageTexts.LowFuelHint, "fuel", 4));
    }

    /// <summary>One question for each time that the tank runs dry, and only if somebody would answer it.</summary>
    private void OfferHelp()
    {
        if (!AdsManager.CanShowRewarded() || VehicleFuelController.Driven is not { } tank) return;
        TimeControl.Pause.Take(this);
        Question.Ask(GarageTexts.TankEmpty, GarageTexts.TankEmptyOffer, "fuel", GarageTexts.FillUp, GarageTexts.Crawl, Help, Resume);

        void Help()
        {
            Resume();
            RewardedAdsSystem.Instance.ShowRewardedAd("Refill Fuel", watched =>
            {
                if (watched) tank.Alive()?.Refill(tank.MaxFuel);
            });
        }

        void Resume() => TimeControl.Pause.Release(this);
    }
}
