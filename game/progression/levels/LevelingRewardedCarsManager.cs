using Engine.Audio;
using Engine.UI;
using Engine;
using Game.Content;
using Game.Foundation;
using Game.Menus;
using Game.Saves;
using Game.Services;
using Game.Vehicles;
using Game.World;

namespace Game.Progression;

/// <summary>
/// Some levels come with a car. What is due is worked out from the saved level, so that a car earned in a minigame,
/// or just before the game was closed, waits in the city all the same.
/// </summary>
public sealed class LevelingRewardedCarsManager(CityPlan plan) : Component
{
    private const string Feature = "io.korvane.levelingCarsRewards";
    private const float SlowMotion = 0.2f, AfterTheParty = 2.8f;

    private Screen? _panel;

    public static Signal<VehicleEntity> OnCarRewarded { get; set; } = new();

    protected override void OnActivated()
    {
        PlayerExp.OnLevelUpPlayer += GiveLater;
        PausePanelHandler.OnFirstUnpause += GiveNext;
    }

    protected override void OnDeactivated()
    {
        TimeControl.EndSlow(this);
        _panel?.Destroy();
    }

    private void GiveLater(int level) => After(AfterTheParty, GiveNext);

    private void GiveNext()
    {
        if (_panel is not null || !FeaturesManager.Instance.IsActive(Feature) || FindDue() is not { } design) return;
        if (VehiclesInGameHandler.SetPos(CarsPrefabsContainer.IdOf(design), plan) is not { } car) return;
        OnCarRewarded.Invoke(car);
        Show(design);
    }

    private static CarDesign? FindDue()
    {
        var save = SaveDataManager.SaveData;
        return ReawrdedCarsHolderSO.Instance?.RewardedCarsWithRequiredLevels
            .Where(reward => reward.Key <= save.playerXP.level && save.vehicleDataContainer.GetEntityData(reward.Value) is not { isPurchased: true })
            .OrderBy(static reward => reward.Key)
            .Select(static reward => CarsPrefabsContainer.Instance?.GetVehicle(reward.Value))
            .FirstOrDefault(static design => design is not null);
    }

    private void Show(CarDesign design)
    {
        TimeControl.Slow(this, SlowMotion);
        Mixer.Main.PlayOnce(Sounds.Achievement);
        var thanks = new Button(HudTexts.Thanks, Close, icon: "car_key") { Beckons = true };
        _panel = new Screen { Name = "reward car", FirstFocus = thanks, OnBack = Close };
        _panel.Add(new Frame(HudTexts.NewCar, icon: "gift")
        {
            new ModelStage([new StageProp(design.Shape.Model) { Paint = design.Paint ?? design.Shape.Paint }]).Sized(460, 260),
            new Label(HudTexts.WaitsForYou.With(design.Title)) { Wraps = true, Align = TextAlign.Centre },
            thanks,
        }.Sized(540).At(Anchor.Centre));
        GameWindow.Canvas.Screens.Add(_panel);
        _panel.Open();
    }

    private void Close() => _panel?.Close(() =>
    {
        TimeControl.EndSlow(this);
        _panel.Destroy();
        _panel = null;
        GiveNext();
    });
}
