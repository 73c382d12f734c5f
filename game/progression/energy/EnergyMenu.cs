/*
 * Waits for the hero's energy to run out and for a moment when the player can be interrupted, then
 * opens a pausing screen with one card for each offer in EnergySettings. OnActivated hooks
 * OpenSoon to the empty event, OpenSoon starts the waiting routine, and that ends in Open. A
 * card's button calls Take, which settles the offer through the sponsor or in gems. The screen is
 * kept in a static field, so Open can be called without the component and does not stack a second
 * screen on an open one.
 */
using Engine.UI;
using Game.Ads;
using Game.Content;
using Game.Hud;
using Game.Saves;
using Game.Vehicles;
using Game.World;

namespace Game.Progression;

/// <summary>Offers new strength to a hero who has none: from a sponsor, or for gems.</summary>
public sealed class EnergyMenu : Component
{
    private const string Placement = "Refill Energy";
    private const float CalmBefore = 1;

    private static Screen? _screen;

    /// <summary>The day is too long for him.</summary>
    public static bool IsNeeded => EnergyDay.IsActive && EnergyBarSystem.CurrentEnergy <= 0;

    public static void Furnish(CityPlan plan, Scene scene) => new SceneObject("Energy offers").Add<EnergyMenu>();

    public static void Open()
    {
        if (_screen is { IsOpen: true }) return;
        var screen = _screen = new Screen { Name = "energy", PausesGame = true };
        screen.OnBack = () => screen.CloseForGood();
        var cards = new Row(18);
        foreach (var offer in EnergySettings.Instance.Offers) cards.Add(Card(screen, offer).Growing());
        screen.Add(new Frame(EnergyTexts.Tired, screen.Back, "energy")
        {
            new Label(EnergyTexts.Rest) { Wraps = true, Align = TextAlign.Centre }, cards,
        }.Sized(760).At(Anchor.Centre));
        screen.FirstFocus = cards.Find<Button>();
        GameWindow.Canvas.Open(screen);
    }

    protected override void OnActivated() => EnergyBarSystem.OnEnergyEmpty += OpenSoon;
    protected override void OnDestroyed()
    {
        // The static reference would otherwise outlast the scene object that owns the menu.
        _screen?.Destroy();
        _screen = null;
    }

    private void OpenSoon(float speedModifier)
    {
        // A new empty event restarts the wait, so two pending routines can't both ask.
        StopRoutines();
        Run(OpenWhenOnFoot());
    }

    /// <summary>The player isn't stopped at the wheel, nor asked for what he has got meanwhile.</summary>
    private static IEnumerable<Wait> OpenWhenOnFoot()
    {
        yield return Wait.Until(static () => EnterExitPlayer.instance is { inVehicle: null, Input.CanControl: true });
        yield return Wait.Seconds(CalmBefore);
        yield return Wait.Until(static () => GameHud.IsInFront);
        if (IsNeeded) Open();
    }

    private static Panel Card(Screen screen, EnergyOffer offer)
    {
        // A price of 0 gems decides label, icon and colour together: new EnergyOffer(30) shows the
        // sponsor's text with "ad", while new EnergyOffer(30, 5) shows "5" with "gem".
        UiText price = offer.Gems == 0 ? EnergyTexts.Sponsored : $"{offer.Gems}";
        var take = new Button(price, () => Take(screen, offer), offer.Gems == 0 ? "ad" : "gem", offer.Gems == 0 ? Theme.Primary : Theme.Gem);
        return new Panel(BoxStyle.Card)
        {
            new Column(8) { Across = Across.Stretch }.With(
                new Icon("energy", 84).Filling(height: false),
                new Label($"+{offer.Percent}%", TextStyle.Title with { Size = 36 }) { Align = TextAlign.Centre }, take).Filling(height: false),
        };
    }

    private static void Take(Screen screen, EnergyOffer offer)
    {
        // Checked before any payment, so that a full bar costs neither gems nor a sponsor's card.
        if (EnergyBarSystem.CurrentEnergy >= EnergyBarSystem.MaximumEnergy) screen.Back();
        else if (offer.Gems == 0)
        {
            screen.Back();
            AdsManager.ShowInterstitial(placementName: Placement, FromEnergy: true);
            EnergyBarSystem.GainPercent(offer.Percent);
        }
        else if (EconomySystem.SubtractGems(offer.Gems))
        {
            screen.Back();
            EnergyBarSystem.GainPercent(offer.Percent);
            SaveDataManager.Instance.SaveNow();
        }
        else
        {
            SnackBar.I?.Show(new(RewardTexts.NotEnoughGems, RewardTexts.WhereGemsAre, "gem", 4));
            // The store opens only once this screen has closed, at an item whose one and only
            // reward is gems; a bundle with gems and something else does not match.
            screen.CloseForGood(static () => StorePanel.OpenAt(static item => item.Rewards is [GemsReward]));
        }
    }
}
