using Engine.Input;
using Engine.UI;
using Game.Ads;
using Game.Content;
using Game.Hud;
using Game.Missions;
using Game.TankWars;
using Game.Vehicles;
using Game.World;

namespace Game.Minigames;

/// <summary>Asks the player at an entrance whether he wants to play, or tells him what is missing.</summary>
public sealed class MinigamePopup : Component
{
    /// <summary>Seconds for which the key must rest once he is in town: who still hits it to get on with the last match doesn't mean the next.</summary>
    private const float Rest = 1;

    private readonly Label _title = new("", TextStyle.Heading with { Size = 26 }), _content = new("", TextStyle.Body with { Size = 20 }) { Wraps = true };
    private readonly Icon _icon = new("target", 62);
    private readonly KeyHint _key = new(PlayerActions.Interact, 44);
    private readonly Row _start;
    private readonly Refusal _refusal = new();
    private readonly StreetCard _panel;
    private Tween? _fade;
    private MinigameEntryItem? _shown;
    private EnterExitVehicle? _shownIn;
    private bool _canStart, _minigameMissionAccepted;
    private float _rested;
    /// <summary>He stood in a ring when the town appeared, as after a match, and has not left it since.</summary>
    private bool _isBack = true;

    private MinigamePopup()
    {
        _start = new Row(8) { _key, new Button(MinigameTexts.Start, Start, icon: "play") { ReachedByKeys = false, Beckons = true } };
        var words = new Column(2) { Across = Across.Start }.With(_title, _content.Sized(330, float.NaN));
        _panel = new StreetCard(new Row(16) { _icon, words, _start }, _refusal);
        (_panel.Visible, _panel.Name) = (false, "minigame");
    }

    public static void Furnish(CityPlan plan, Scene scene) => new SceneObject("Minigame prompt").Add(new MinigamePopup());

    protected override void OnFirstFrame() => GameHud.Instance?[HudPlace.Prompt].Add(_panel);

    protected override void OnDeactivated()
    {
        _panel.Remove();
        EnterExitStateButtonHandler.I?.LeavingForbidden.Release(this);
        EnterExitStateButtonHandler.I?.EnteringForbidden.Release(this);
    }

    protected override void OnFrame()
    {
        var hero = EnterExitPlayer.instance;
        if (_rested < Rest) _rested = PlayerActions.Interact.Held ? 0 : _rested + Clock.FrameTime;
        else if (MinigameEntryItem.Visited is null) _isBack = false;
        // A car within reach has the same key, but at a gate for walkers the gate comes first, until he has played and drives on.
        var isKeyFree = _rested >= Rest && (hero is { targetVehicle: null } || !_isBack && MinigameEntryItem.Visited is { Entry.ByCar: false });
        var isRefused = _refusal.Lasts(MinigameEntryItem.Visited, asks: CanStart(MinigameEntryItem.Visited, hero?.inVehicle));
        Show(!_minigameMissionAccepted && !isRefused && isKeyFree && hero is { MayBeAsked: true } && GameHud.IsFreeForOffers ? MinigameEntryItem.Visited : null, hero?.inVehicle);
        _key.Visible = GameWindow.Input.LastDevice != Device.Touch;
        if (!_canStart || _shown is null || !PlayerActions.Interact.Take()) return;
        Start();
    }

    private void Show(MinigameEntryItem? item, EnterExitVehicle? vehicle)
    {
        if (item == _shown && vehicle == _shownIn) return;
        (_shown, _shownIn) = (item, vehicle);
        _canStart = CanStart(item, vehicle);
        // The same key would take him out of his car, or back into it.
        EnterExitStateButtonHandler.I?.LeavingForbidden.Set(this, _canStart && vehicle is not null);
        EnterExitStateButtonHandler.I?.EnteringForbidden.Set(this, _canStart && vehicle is null);
        // From one ring into the next, it is still going when it has to come.
        _fade?.Kill();
        if (item is null)
        {
            if (_panel.Visible) _fade = _panel.FadeOut(0.15f);
            return;
        }
        var entry = item.Entry;
        (_title.Text, _icon.Drawing, _start.Visible) = (entry.Title, entry.Icon, _canStart);
        _content.Text = _canStart ? entry.IsGolden ? MinigameTexts.Golden : MinigameTexts.Ready
            : !entry.ByCar ? MinigameTexts.LeaveVehicle : vehicle is null ? MinigameTexts.BringCar : MinigameTexts.NoTanks;
        _panel.Scale = 0.8f;
        _fade = _panel.FadeIn(0.15f);
        _panel.ScaleTo(1, 0.25f);
    }

    private static bool CanStart(MinigameEntryItem? item, EnterExitVehicle? vehicle) =>
        item is not null && item.Entry.ByCar == vehicle is not null && vehicle?.Get<TankHeadController>() is null;

    private void Start()
    {
        if (_minigameMissionAccepted || !_canStart || _shown is not { } item) return;
        if (!item.Entry.IsGolden)
        {
            Accept(item.Entry);
            return;
        }
        RewardedAdsSystem.Instance.ShowRewardedAd($"Entering {item.Entry.Feature.featureName}", watched =>
        {
            if (watched && !IsDestroyed) Accept(item.Entry);
        });
    }

    private void Accept(MinigameEntry entry)
    {
        _minigameMissionAccepted = true;
        entry.Enter();
    }
}
