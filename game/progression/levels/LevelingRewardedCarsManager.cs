using Engine.Audio;
using Engine.UI;
using Game.Avatar;
using Game.Content;
using Game.Hud;
using Game.Menus;
using Game.Navigation;
using Game.Saves;
using Game.Services;
using Game.Vehicles;
using Game.World;

namespace Game.Progression;

/// <summary>
/// Some levels come with a car. What is due is worked out from the saved level, so that a car earned in a minigame,
/// or just before the game was closed, waits in the city all the same. He is shown where it stands, and led there.
/// </summary>
public sealed class LevelingRewardedCarsManager(CityPlan plan) : Component
{
    private const string Feature = "io.korvane.levelingCarsRewards";
    private const float SlowMotion = 0.2f;
    private static readonly Vector3 FromTheFront = new(3, 3, -6), IntoTheGarage = new(1.5f, 1.2f, -6);

    private FTUECamera _camera = null!;
    private Screen? _panel;

    public static Signal<VehicleEntity> OnCarRewarded { get; set; } = new();

    protected override void OnCreated() => _camera = new SceneObject("New car's camera", Object).Add(new FTUECamera());

    protected override void OnActivated()
    {
        PlayerExp.OnLevelUpPlayer += GiveNext;
        PausePanelHandler.OnFirstUnpause += GiveNext;
    }

    protected override void OnDeactivated()
    {
        TimeControl.EndSlow(this);
        _panel?.Destroy();
    }

    private void GiveNext(int level) => GiveNext();
    private void GiveNext() => Moments.I?.Add(Moment.Gift, this, Give());

    private IEnumerable<Wait> Give()
    {
        if (!FeaturesManager.Instance.IsActive(Feature) || FindDue() is not { } design) yield break;
        if (VehiclesInGameHandler.SetPos(CarsPrefabsContainer.IdOf(design), plan) is not { } car) yield break;
        var (place, rotation) = (car.Transform.Position, car.Transform.Rotation);
        OnCarRewarded.Invoke(car);
        // Behind the card his own car would drive on.
        var film = Cutscene.Begin(this);
        // Who is on his way somewhere is led there, and finds the car on the map.
        var isFree = MiniMapNavArrow.Instance is { isActive: false };
        Show((isFree ? HudTexts.ArrowLeads : HudTexts.OnTheMap).With(design.Title), design);
        while (_panel is not null) yield return Wait.Frame;
        film?.End(0);
        while (Cutscene.Current is not null) yield return Wait.Frame;
        var garage = Scenes.FindAll<GarageBuilding>().FirstOrDefault(garage => garage.Contains(garage.Transform.ToLocal(place)));
        garage?.IsShown.Take(this);
        if (garage is null) _camera.CameraLook(place + Vector3.UnitY, Vector3.Transform(FromTheFront, rotation));
        else _camera.CameraLook(garage.Entrance + Vector3.UnitY, Vector3.Transform(IntoTheGarage, garage.Transform.Rotation));
        while (_camera.IsShowing) yield return Wait.Frame;
        garage?.IsShown.Release(this);
        // To the car itself, not to its place: he may have it brought to him.
        if (isFree && FakeCarsHandler.Instance.Find(CarsPrefabsContainer.IdOf(design)) is { } own) MiniMapNavArrow.Instance?.StartNavigationArrow(own.orignalVehicle.Transform);
        GiveNext();
    }

    private static CarDesign? FindDue()
    {
        var save = SaveDataManager.SaveData;
        return ReawrdedCarsHolderSO.Instance.RewardedCarsWithRequiredLevels
            .Where(reward => reward.Key <= save.playerXP.level && save.vehicleDataContainer.GetEntityData(reward.Value) is not { isPurchased: true })
            .OrderBy(static reward => reward.Key)
            .Select(static reward => CarsPrefabsContainer.Instance.GetVehicle(reward.Value))
            .FirstOrDefault(static design => design is not null);
    }

    private void Show(UiText whereItIs, CarDesign design)
    {
        TimeControl.Slow(this, SlowMotion);
        Mixer.Main.PlayOnce(Sounds.Achievement);
        var thanks = new Button(HudTexts.Thanks, Close, icon: "car_key") { Beckons = true };
        _panel = new Screen { Name = "reward car", FirstFocus = thanks, OnBack = Close };
        _panel.Add(new Frame(HudTexts.NewCar, icon: "gift")
        {
            new ModelStage([new StageProp(design.Shape.Model) { Paint = design.Paint ?? design.Shape.Paint }]).Sized(460, 260),
            new Label(whereItIs) { Wraps = true, Align = TextAlign.Centre },
            thanks,
        }.Sized(540).At(Anchor.Centre));
        GameWindow.Canvas.Open(_panel);
    }

    private void Close() => _panel?.CloseForGood(() =>
    {
        TimeControl.EndSlow(this);
        _panel = null;
    });
}
