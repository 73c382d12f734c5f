using System.Numerics;
using Engine;
using Engine.Audio;
using Engine.Physics;
using Game.City;
using Game.Content;
using Game.Foundation;
using Game.Vehicles;

namespace Game.Missions;

/// <summary>A customer: he waves, gets in beside the driver, has something to say about the ride, and gets out.</summary>
public sealed class DeliveryItem_Taxi : DeliveryItem
{
    private const float BetweenRemarks = 8;
    /// <summary>Kilometres an hour at which he begins to pray.</summary>
    private const float Frightening = 110;
    /// <summary>Metres a second straight into something.</summary>
    private const float Bump = 4;

    /// <summary>Kilometres an hour.</summary>
    private const float Standing = 1;

    private PassengerSeat? _seat;
    private SeparateHitColliderController? _bumps;
    private double _nextRemark;

    public override float LongestStop => 9;

    public override void StartPickup(EnterExitVehicle car, Action done)
    {
        Person!.Transform.SetParent(null);
        Run(Board(car, done));
    }

    public override void StartDropOff(EnterExitVehicle car, Vector3 place, Action done) => _seat!.GetOut(place, ground =>
    {
        _seat = null;
        Person = Mission.IsLate ? SetDown(Who, ground, TaxiTalk.ExitLate.GetRandomItem(), Who.Voice.Angry) : SetDown(Who, ground, TaxiTalk.Exit.GetRandomItem(), Who.Voice.Thanks);
        done();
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
        if (seat.CanGetOut) seat.GetOut(seat.Transform.Position + seat.Transform.Right, ground => Pedestrians.LetGo(SetDown(who, ground, TaxiTalk.Left.GetRandomItem(), who.Voice.Angry)));
        else seat.Object.Destroy();
    }

    protected override void OnFrame()
    {
        base.OnFrame();
        if (_bumps is null || Clock.Now < _nextRemark || RaceCarPhysics.PlayerCar is not { } car) return;
        if (car.speed > Frightening) Remark(TaxiTalk.Fast, Who.Voice.Scared);
        else if (GratificationController.Instance is { IsActive: true, TimeRemainingFraction: > 0.6f }) Remark(TaxiTalk.Late, Who.Voice.Hurry);
        else Remark(TaxiTalk.General, Who.Voice.Talk);
    }

    private IEnumerable<Wait> Board(EnterExitVehicle car, Action done)
    {
        yield return Wait.Until(() => car.speed < Standing);
        var side = car.Doors.SideTowards(Person!.Transform.Position);
        var way = new List<Vector3>();
        car.Doors.FindWay(Person.Transform.Position, side, way);
        var isThere = false;
        Waiting.Go(way, () => isThere = true);
        yield return Wait.Until(() => isThere);
        var from = Person.Transform.Position;
        PoolManager.RemoveFromPool(Person);
        Person = null;
        _seat = PassengerSeat.Board(car, side, from, Who.Wears, () =>
        {
            Remark(TaxiTalk.Enter, Who.Voice.Greeting);
            _bumps = car.Object.Add<SeparateHitColliderController>();
            _bumps.Enable(Complain);
            done();
        });
    }

    private void Complain(CollisionState state, Contact contact)
    {
        if (state == CollisionState.Enter && contact.ImpactSpeed > Bump) Remark(TaxiTalk.Bump, Who.Voice.Angry);
    }

    private void Remark(IReadOnlyList<StringLocalized> lines, Takes voice)
    {
        _nextRemark = Clock.Now + BetweenRemarks;
        if (_seat is not { } seat) return;
        var clip = voice.Next();
        seat.Talk(clip.Length);
        Mixer.Main.PlayOnce(clip, group: SoundsManager.Voice);
        Speech.Show(() => seat.IsRunning ? seat.Head : null, lines.GetRandomItem(), Speech.HeardFrom, MathF.Max(Speech.ShortestLine, clip.Length + 0.8f));
    }

    private static NPC_Controller SetDown(Townsperson who, Vector3 ground, StringLocalized words, Takes voice)
    {
        var person = Pedestrians.Bring(who, ground, Quaternion.Identity);
        person.Say(words, voice);
        return person;
    }
}
