/*
 * Posts two soldiers beside a gate and lets them react when one particular tank gets a driver. The
 * first frame builds them and hands each a duty object, which turns him, moves his eyes and
 * returns him to his post on fixed updates. The vehicle-entered event reaches the outer Shout,
 * which schedules one delayed shout per duty and a delayed Report; that one raises the criminal
 * score at most once.
 */
using Game.City;
using Game.Content;
using Game.Vehicles;
using Game.World;

namespace Game.TankWars;

/// <summary>Two soldiers at the gate, who are the last to notice that their tank drives off.</summary>
public sealed class FortGuards : Component
{
    private static readonly Townsperson[] Soldiers = [new(People.Soldier, Sounds.GuardVoice), new(People.Gunner, Sounds.CaptainVoice)];

    private const float SecondsToPhone = 9;
    private const int Theft = 100;

    private readonly List<GuardDuty> _duties = [];
    private bool _isReported;

    public required Place Gate { get; init; }
    public required EnterExitVehicle Tank { get; init; }

    protected override void OnFirstFrame()
    {
        for (var i = 0; i < Soldiers.Length; i++)
        {
            // The offsets run along the world's axes, whatever the gate's yaw: a gate at X 100, Z
            // 50 gets posts at (97.6, 46.6) and (97.6, 53.2).
            var post = CityScene.Plan.OnGround(Gate.Position.X - 2.4f, Gate.Position.Z + (i == 0 ? -3.4f : 3.2f));
            var soldier = NPC_Controller.Build(Soldiers[i]);
            soldier.Transform.Place(Room.StandingNear(post), Rotations.Yaw(Gate.Yaw));
            var duty = new GuardDuty { Post = post, Facing = Gate.Forward, Tank = Tank };
            soldier.Get<NPC_Controller>()!.SetBehavior(duty);
            _duties.Add(duty);
        }
    }

    protected override void OnActivated() => EnterExitPlayer.OnPlayerEnteredAVehicle += Shout;
    private void Shout(EnterExitPlayer player, EnterExitVehicle vehicle)
    {
        if (vehicle != Tank) return;
        // Once he brings it back and takes it again, they have stopped counting.
        if (!_isReported) After(SecondsToPhone, Report);
        // The first voice comes after 0.5 seconds, the second after 1.8.
        for (var i = 0; i < _duties.Count; i++) After(0.5f + i * 1.3f, _duties[i].Shout);
    }

    /// <summary>It takes them a while to find the number of the police.</summary>
    private void Report()
    {
        // Checked anew because nine seconds have passed: the tank may stand empty by now, or an
        // earlier entry may have reported already.
        if (_isReported || Tank.driver is null) return;
        _isReported = true;
        CopSystemController.Instance.AddCriminalScore(Theft);
    }

    /// <summary>Stands at his post, looks at who comes near, and points after the tank.</summary>
    private sealed class GuardDuty : NPC_Behavior_Base
    {
        private const float Earshot = 40, Interest = 9;

        public required Vector3 Post { get; init; }
        public required Vector3 Facing { get; init; }
        public required EnterExitVehicle Tank { get; init; }

        public void Shout()
        {
            // Measured when the shout comes due, not at the theft, so a tank already more than 40
            // m off draws no reaction.
            if (Controller.IsDestroyed || !Controller.IsReady || Vector3.Distance(Tank.Transform.Position, Controller.Transform.Position) > Earshot) return;
            Controller.Say(Controller.Voice.Angry);
            Controller.Animator.Parameters.Trigger("Point");
        }

        public override void OnFixedUpdate()
        {
            // While ReturnsTo answers true, facing and gaze are left alone for this update.
            if (!Controller.IsReady || ReturnsTo(Post, 1.8f)) return;
            var tank = Tank.Transform.Position;
            var isStolen = Tank.driver is not null && Vector3.Distance(tank, Post) < Earshot;
            Controller.Face(isStolen ? tank - Controller.Transform.Position : Facing);
            // Within 9 m of the post even an empty tank is looked at; the body turns to it only
            // with a driver inside.
            Controller.Animator.Look.Target = isStolen || Vector3.Distance(tank, Post) < Interest ? tank + Vector3.UnitY * 2.5f : null;
        }
    }
}
