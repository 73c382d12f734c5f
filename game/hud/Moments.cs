using Game.Avatar;
using Game.City;
using Game.Menus;
using Game.Vehicles;

namespace Game.Hud;

/// <summary>What the player is told, shown or given beside playing. When several wait, they come in this order.</summary>
public enum Moment
{
    Pay, Level, Feat,
    // From here on they take his eyes or his hands, and wait until he has both to spare.
    Gift, Area, Tip, Chest, News, Sponsor, Offer,
}

/// <summary>
/// One thing at a time. A feature that has something for the player hands it over as a routine; the next one begins when
/// it has ended: <code>Moments.I?.Add(Moment.Level, this, Celebrate(level));</code>
/// </summary>
public sealed class Moments : SingletonComponent<Moments>
{
    private const float RestAfterWork = 6, SlowKmh = 30;
    /// <summary>Seconds in which he enjoys what he was told, shown or given, before an offer comes.</summary>
    private const float RestBeforeOffer = 20;
    /// <summary>Seconds in which he does what he came for, on foot or by car, before an offer comes.</summary>
    private const float RestAfterArrival = 5;

    private readonly PriorityQueue<(Component Owner, IEnumerable<Wait> Steps), (Moment, int)> _waiting = new();
    private Routine? _news, _visit;
    private double _lastWork = double.NegativeInfinity, _lastArrival = double.NegativeInfinity, _lastVisit = double.NegativeInfinity;
    private bool _wasAsked;
    private int _added;

    /// <summary>The player is neither chased nor at work.</summary>
    public static bool IsAtLeisure =>
        !(CopSystemStateController.IsInitialized && CopSystemStateController.Instance.CurrentState != CopSystemState.Idle) && !GameHud.Busy.Any;

    /// <summary>What has begun needn't give way: he is at leisure, and nothing else is on the screen.</summary>
    public static bool MayGoOn =>
        IsAtLeisure && Cutscene.Current is null && GameWindow.Canvas.IsClear && !GameHud.Hidden.Any && !PausePanelHandler.IsArriving;

    /// <summary>Something may begin: he has had his pay, and stands, walks or rolls along, and nothing holds his car. Who gets into one is seated first.</summary>
    public bool IsCalm => MayGoOn && Clock.Now >= _lastWork + RestAfterWork && (RaceCarPhysics.PlayerCar is { } car
        ? car is { speed: <= SlowKmh, externalController: false }
        : PlayerController.Instance is not { IsAtEase: false });

    /// <summary>Whether nothing else is going on, nor waits that comes first. For those who look for a good moment by themselves.</summary>
    public bool MayCome(Moment kind) => IsFree(kind) && (!FindNext(out var next) || next > kind);

    /// <param name="owner">Without him it never comes, and ends.</param>
    public void Add(Moment kind, Component owner, IEnumerable<Wait> steps) => _waiting.Enqueue((owner, steps), (kind, _added++));

    protected override void OnFrame()
    {
        if (!IsAtLeisure) _lastWork = Clock.Now;
        if (RaceCarPhysics.PlayerCar is not null || GameHud.IsAsking && !_wasAsked) _lastArrival = Clock.Now;
        _wasAsked = GameHud.IsAsking;
        if (_visit is { IsDone: false }) _lastVisit = Clock.Now;
        if (!FindNext(out var next) || !IsFree(next)) return;
        var (owner, steps) = _waiting.Dequeue();
        var begun = owner.Run(steps);
        if (next < Moment.Gift) _news = begun;
        else _visit = begun;
    }

    private bool IsFree(Moment kind) => _news is not { IsDone: false } && kind switch
    {
        Moment.Pay => true,
        < Moment.Gift => !GameHud.Hidden.Any && GameWindow.Canvas.IsClear && !PausePanelHandler.IsArriving,
        // A driver doesn't shop at the wheel.
        Moment.Offer when Clock.Now < _lastArrival + RestAfterArrival || Clock.Now < _lastVisit + RestBeforeOffer => false,
        _ => _visit is not { IsDone: false } && IsCalm,
    };

    private bool FindNext(out Moment kind)
    {
        while (_waiting.TryPeek(out var next, out var place))
        {
            kind = place.Item1;
            if (next.Owner is { IsDestroyed: false, Object.ActiveInHierarchy: true }) return true;
            _waiting.Dequeue();
        }
        kind = default;
        return false;
    }
}
