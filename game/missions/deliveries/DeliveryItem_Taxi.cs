using Engine.Audio;
using Engine.Physics;
using Game.City;
using Game.Content;
using Game.Vehicles;

namespace Game.Missions;

/// <summary>A customer: he waves, gets in, has something to say about the ride, gets out, and walks to where he wanted to go.</summary>
public sealed class DeliveryItem_Taxi : DeliveryItem
{
    /// <summary>Seconds from one to the next. In between he looks out of the window, and the driver at the road.</summary>
    private const float BetweenRemarks = 9;
    /// <summary>Seconds between what one says and the next, who thinks of an answer.</summary>
    private const float Thinking = 0.2f;
    /// <summary>Kilometres an hour at which he begins to pray.</summary>
    private const float Frightening = 110;
    /// <summary>Metres a second straight into something.</summary>
    private const float Bump = 4;

    /// <summary>Kilometres an hour.</summary>
    private const float Standing = 1;

    /// <summary>How often each line was told: all are heard before one comes again.</summary>
    private static readonly Dictionary<StringLocalized, int> Told = [];

    /// <summary>No customer tells the same story twice on one ride.</summary>
    private readonly HashSet<StringLocalized> _said = [];
    private PassengerSeat? _seat;
    private SeparateHitColliderController? _bumps;
    private double _nextRemark, _silentFrom;

    public override float LongestStop => 9;

    public override void StartPickup(EnterExitVehicle car, Action done)
    {
        Person!.Transform.SetParent(null);
        Run(Board(car, done));
    }

    public override void StartDropOff(EnterExitVehicle car, Vector3 place, Action done) => _seat!.GetOut(place, arrival =>
    {
        _seat = null;
        Person = Mission.IsLate ? SetDown(Who, arrival, TaxiTalk.ExitLate.GetRandomItem(), Who.Voice.Angry) : SetDown(Who, arrival, TaxiTalk.Exit.GetRandomItem(), Who.Voice.Thanks);
        var walk = new NPC_Behavior_Customer { Home = place, Facing = Person.Transform.Forward };
        Person.SetBehavior(walk);
        walk.Go(arrival.Way, done);
    });

    public override void Leave(MissionEndState state)
    {
        if (_bumps.Alive() is { } bumps)
        {
            bumps.Disable(Complain);
            bumps.Object.Destroy(bumps);
        }
        base.Leave(state);
        if (_seat.Alive() is not { } seat) return;
        var who = Who;
        if (seat.CanGetOut) seat.GetOut(seat.Transform.Position, arrival => Pedestrians.LetGo(SetDown(who, arrival, TaxiTalk.Left.GetRandomItem(), who.Voice.Angry)));
        else seat.Object.Destroy();
    }

    protected override void OnFrame()
    {
        base.OnFrame();
        if (_bumps is null || Clock.Now < _nextRemark || RaceCarPhysics.PlayerCar is not { } car) return;
        if (car.speed > Frightening) Remark(TaxiTalk.Fast, Who.Voice.Scared);
        else if (GratificationController.Instance is { IsActive: true, TimeUsed: > 0.6f } && !TaxiTalk.Late.All(_said.Contains)) Remark(TaxiTalk.Late, Who.Voice.Hurry);
        else Remark(TaxiTalk.General, Who.Voice.Talk);
    }

    private IEnumerable<Wait> Board(EnterExitVehicle car, Action done)
    {
        yield return Wait.Until(() => car.speed < Standing);
        var way = new List<Vector3>();
        var side = PassengerSeat.FindWayTo(car, Person!.Transform.Position, way);
        var isThere = false;
        Waiting.Go(way, () => isThere = true);
        yield return Wait.Until(() => isThere);
        _seat = PassengerSeat.Board(car, side, Person.Transform, Who.Wears, () =>
        {
            Remark(TaxiTalk.Enter, Who.Voice.Greeting);
            _bumps = car.Object.Add<SeparateHitColliderController>();
            _bumps.Enable(Complain);
            done();
        });
        PoolManager.RemoveFromPool(Person);
        Person = null;
    }

    private void Complain(CollisionState state, Contact contact)
    {
        if (state == CollisionState.Enter && contact.ImpactSpeed > Bump) Remark(TaxiTalk.Bump, Who.Voice.Angry);
    }

    /// <summary>One thing at a time: what comes to his mind while another person talks stays unsaid.</summary>
    private void Remark(IReadOnlyList<StringLocalized> lines, Takes voice)
    {
        if (_seat is not { } seat || Clock.Now < _silentFrom) return;
        _nextRemark = Clock.Now + BetweenRemarks;
        var news = lines.Where(line => !_said.Contains(line) && (line != TaxiTalk.Radio || CarRadioController.Instance is { IsPlaying: true })).ToList();
        var line = (news.Count > 0 ? news : lines).GroupBy(Told.GetValueOrDefault).MinBy(told => told.Key)!.ToList().GetRandomItem();
        Told[line] = Told.GetValueOrDefault(line) + 1;
        _said.Add(line);
        var (clip, reply) = (voice.Next(), Sounds.HeroVoice.Talk.Next());
        var length = TimeFor(clip);
        Say(line, clip, () => seat.IsRunning ? seat.Head : null);
        seat.Talk(length);
        _silentFrom = Clock.Now + length + Thinking;
        if (!TaxiTalk.Answers.TryGetValue(line, out var answer)) return;
        _silentFrom += TimeFor(reply) + Thinking;
        After(length + Thinking, () =>
        {
            if (_seat == seat && seat.IsRunning) Say(answer, reply, () => seat.IsRunning ? seat.DriversHead : null);
        });
    }

    private static void Say(StringLocalized words, Clip clip, Func<Vector3?> head)
    {
        Mixer.Main.PlayOnce(clip, group: SoundsManager.Voice);
        Speech.Show(head, words, Speech.HeardFrom, TimeFor(clip), inCar: true);
    }

    /// <summary>Seconds until it is said and read.</summary>
    private static float TimeFor(Clip clip) => MathF.Max(Speech.ShortestLine, clip.Length + 0.8f);

    private static NPC_Controller SetDown(Townsperson who, Arrival arrival, StringLocalized words, Takes voice)
    {
        var person = Pedestrians.Bring(who, arrival.Ground, arrival.Facing);
        person.Say(words, voice);
        return person;
    }
}
