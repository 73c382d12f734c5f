/*
 * Turns a chicken within reach into a caught one, and shows it in the hero's arms. Range signals
 * keep a list of chickens near the hero; from it the handler picks the nearest that can be caught,
 * hangs a button over it, and sends it out as a signal when the button or the Interact key is
 * pressed. The mission's searching state answers that signal and does the catching. The second
 * component, added to the same object, then holds the bird between the hero's hands until it is
 * delivered or the mission ends.
 */
using Engine.UI;
using Game.Avatar;
using Game.City;
using Game.Content;
using Game.Hud;
using Game.Vehicles;
using Game.World;

namespace Game.Missions;

/// <summary>How many are back, and the button that shows over a chicken within reach.</summary>
public sealed class ChickenCatchUIHandler : Component
{
    private readonly List<Chicken> _inReach = [];
    private readonly WorldMark _mark;
    private readonly Label _count = new("", TextStyle.Huge with { Size = 27 });
    private readonly Panel _counter;

    public ChickenCatchUIHandler()
    {
        // The mark asks for its place through this function: null while nothing can be caught,
        // otherwise a point 0.75 above the nearest bird.
        _mark = HudRoom.OverReachable(() => Nearest() is { } chicken ? chicken.Transform.DrawnPosition + Vector3.UnitY * 0.75f : null, visibleTo: 8, fullSizeAt: 6);
        _mark.Add(new Row(8) { new IconButton("chicken", Catch) { Colour = Theme.Gold, ReachedByKeys = false }.Sized(62, 67), new KeyHint(PlayerActions.Interact) });
        _counter = new Panel(BoxStyle.Chip) { new Row(8) { new Icon("chicken", 38), _count } };
        (_counter.Visible, _counter.PassesInput) = (false, true);
    }

    /// <summary>
    /// Only a request. MissionState_Chicken_FindingChickens listens while it is the current state,
    /// so a press while a bird is being carried catches nothing.
    /// </summary>
    public static Signal<Chicken> OnChickenCatchButtonPressed { get; set; } = new();

    public static void Furnish(CityPlan plan, Scene scene) => new SceneObject("Chicken catching").Add(new ChickenCatchUIHandler());

    protected override void OnCreated()
    {
        GameHud.Instance?[HudPlace.Top].Add(_counter);
        GameWindow.Canvas.Hud.Add(_mark);
        Object.Add<PlayerChickenCatchRigController>();
    }

    protected override void OnDestroyed()
    {
        _mark.Destroy();
        _counter.Destroy();
    }

    protected override void OnActivated()
    {
        Chicken.OnCatchRangeEnter += Remember;
        Chicken.OnCatchRangeExit += Forget;
        ChickenMission.OnChickensSpawned += ShowCounter;
        ChickenMission.OnCaughtChickensCountChange += ShowCount;
        MissionsSharedEvents.OnChickenMissionEnded += Hide;
    }

    protected override void OnFrame()
    {
        // The chicken is checked first, so Interact is not taken when there is none to catch.
        if (Nearest() is not null && PlayerActions.Interact.Take()) Catch();
    }

    private Chicken? Nearest()
    {
        if (_inReach.Count == 0 || EnterExitPlayer.instance is not { MayBeAsked: true, Player: var hero } || hero.CurrentState == hero.States.Leap || hero.CurrentState == hero.States.GettingUp) return null;
        // Squared distances rank the birds just as true ones would. If none can be caught, MinBy
        // gives null for the empty sequence.
        return _inReach.Where(static chicken => chicken.CanInteract).MinBy(chicken => Vector3.DistanceSquared(chicken.Transform.Position, hero.Transform.Position));
    }

    private void Catch()
    {
        if (Nearest() is { } chicken) OnChickenCatchButtonPressed.Invoke(chicken);
    }

    private void Remember(Chicken chicken) => _inReach.Add(chicken);
    private void Forget(Chicken chicken) => _inReach.Remove(chicken);

    private void ShowCounter(int required)
    {
        // Sets "0 of required" before the fade, so the last run's numbers don't appear.
        ShowCount(0, required);
        _counter.FadeIn();
    }

    private void ShowCount(int caught, int required)
    {
        _count.Text = JobTexts.ChickensBack.With(caught, required);
        _counter.Punch(0.3f, 0.4f);
    }

    private void Hide() => _counter.FadeOut(1.2f);
}

/// <summary>Holds a caught chicken before the hero's chest, with both arms around it.</summary>
public sealed class PlayerChickenCatchRigController : Component
{
    private const float GrabAfter = 0.25f;
    private const int LostFeathers = 14;

    private Chicken? _chicken;
    private double _grabbedAt;

    protected override void OnActivated()
    {
        Chicken.OnChickenMissionChickenCatch += Grab;
        ChickenMission.OnChickenDelivered += LetGo;
        MissionsSharedEvents.OnChickenMissionEnded += LetGo;
    }

    protected override void OnDeactivated() => LetGo();

    protected override void OnLateFrame()
    {
        // The bird stays where it is for the first 0.25 seconds after the catch, then follows the
        // hands each late frame.
        if (_chicken.Alive() is not { } chicken || Clock.Now < _grabbedAt) return;
        if (PlayerController.Instance is not { } hero || Body is not { } body) return;
        // In the dive his arms reach for it; on his feet they hold it.
        body.SetLayerWeight(body.Layer("Arms"), hero.CurrentState == hero.States.Leap || hero.CurrentState == hero.States.GettingUp ? 0 : 1);
        // The midpoint of both hands, lowered by 0.12: with hands at heights 1.2 and 1.0 the bird
        // sits at 0.98.
        var hands = (body.Bone("hand_l").Translation + body.Bone("hand_r").Translation) / 2;
        chicken.Transform.Place(hands - Vector3.UnitY * 0.12f, hero.Transform.DrawnRotation);
    }

    private void Grab(Chicken chicken)
    {
        (_chicken, _grabbedAt) = (chicken, Clock.Now + GrabAfter);
        After(GrabAfter, () => DebrisClouds.Instance?.Burst(ParticleStyles.Feathers, LostFeathers, chicken.Transform.Position, Vector3.UnitY));
        if (Body is { } body) body.Play("Carry", body.Layer("Arms"));
    }

    private void LetGo()
    {
        // Without this the next late frame would pull a caged bird back into his arms. The last
        // delivery calls it twice, once for the bird and once for the mission's end, so it must
        // bear repeating.
        _chicken = null;
        if (Body is { } body) body.SetLayerWeight(body.Layer("Arms"), 0);
    }

    private static Engine.Animation.Animator? Body => PlayerController.Instance?.Get<PlayerSkinController>()?.CurrentSkin;
}
