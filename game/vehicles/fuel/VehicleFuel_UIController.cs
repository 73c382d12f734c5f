using Engine.Audio;
using Engine.UI;
using Game.Ads;
using Game.Avatar;
using Game.Content;
using Game.Hud;
using Game.Menus;
using Game.World;

namespace Game.Vehicles;

/// <summary>What a driver reads at a glance: how much fuel is left. It warns once when that runs low, and offers help when it is gone.</summary>
public sealed class VehicleFuel_UIController : SceneSingleton<VehicleFuel_UIController>
{
    private const float LowFuel = 0.2f, LeastShown = 0.02f;
    private const float Blinks = 7;
    private const float StandingKmh = 2;
    /// <summary>Seconds in which a pump may come to his help before he is asked.</summary>
    private const float Patience = 1;

    private readonly ProgressBar _fuelFillBar = new ProgressBar(1, Theme.Accent).Sized(94, 22);
    /// <summary>For the buttons in the corner.</summary>
    private readonly Widget _room = new();
    private readonly Widget _panel;
    private bool _fuelLowAlert, _owesHelp;
    private float _stands;

    /// <summary>A sponsor has filled his tank.</summary>
    public static Signal OnRefillFuelByAdComplete { get; set; } = new();

    public VehicleFuel_UIController() => _panel = new Row(0) { new Icon("fuel", 38), _fuelFillBar, _room }.Named("fuel");

    public static void Furnish(CityPlan plan, Scene scene) => _ = Instance;

    protected override void OnActivated()
    {
        VehicleFuelController.OnFuelEmpty += PromiseHelp;
        _panel.Visible = false;
        GameHud.Instance?[HudPlace.Vehicle].Add(_panel);
    }

    protected override void OnDeactivated() => _panel.Remove();

    protected override void OnFrame()
    {
        var tank = VehicleFuelController.Driven;
        _panel.Visible = tank is { BurnsFuel: true };
        if (tank is not { BurnsFuel: true }) return;
        _room.Width = GameHud.RoomForCornerButtons;
        UpdateFuelAmount(tank.Level);
        _owesHelp &= tank.CurrentFuel <= 0;
        _stands = tank.Car.speed < StandingKmh ? _stands + Clock.FrameTime : 0;
        if (_owesHelp && _stands > Patience && GameWindow.Canvas.TopScreen is null && Cutscene.Current is null) OfferHelp(tank);
    }

    private void UpdateFuelAmount(float level)
    {
        _fuelFillBar.Value = Math.Clamp(level, LeastShown, 1);
        SetFuelLowAlert(level < LowFuel);
        _fuelFillBar.Colour = _fuelLowAlert ? Theme.Danger : Theme.Accent;
        _fuelFillBar.Alpha = _fuelLowAlert ? 0.82f + 0.18f * MathF.Sin(Clock.RealPhase * Blinks) : 1;
    }

    private void SetFuelLowAlert(bool state)
    {
        if (state == _fuelLowAlert) return;
        _fuelLowAlert = state;
        if (!state) return;
        Mixer.Main.PlayOnce(Sounds.LowFuel);
        SnackBar.I?.Show(new(GarageTexts.LowFuel, GarageTexts.LowFuelHint, "fuel", 4));
    }

    /// <summary>One question for each time that the tank runs dry, and only if a sponsor would answer it.</summary>
    private void PromiseHelp()
    {
        _owesHelp = AdsManager.CanShowRewarded();
        SnackBar.I?.Show(new(GarageTexts.TankEmpty, _owesHelp ? GarageTexts.StopForHelp : GarageTexts.LowFuelHint, "fuel", 5));
    }

    /// <summary>The player isn't asked in full drive.</summary>
    private void OfferHelp(VehicleFuelController tank)
    {
        _owesHelp = false;
        Question.Ask(GarageTexts.TankEmpty, GarageTexts.TankEmptyOffer, "fuel", GarageTexts.FillUp, GarageTexts.Crawl, Help, dangerous: false);

        void Help() => RewardedAdsSystem.Instance.ShowRewardedAd("Refill Fuel", watched =>
        {
            if (!watched) return;
            tank.Alive()?.Refill(tank.MaxFuel);
            OnRefillFuelByAdComplete.Invoke();
        });
    }
}
