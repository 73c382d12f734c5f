/*
 * Runs a police officer on foot through a state machine: chase, leap, lie stunned, get up, go back
 * to the car. SetState enters a state, OnStep carries it on and ends it, and the car calls
 * SetState to send him out or fetch him. The agent plans way and speed; the capsule mover asks the
 * IMoverController methods for the real turn and velocity, which lead him round his own car.
 * Climbing in and out is played by the car's figure while his own object is inactive, so he has to
 * be activated through SetState.
 */
using Engine.Animation;
using Engine.Audio;
using Engine.Navigation;
using Engine.Physics;
using Engine.Rendering;
using Game.Avatar;
using Game.Content;
using Game.Navigation;
using Game.Services;
using Game.Vehicles;

namespace Game.City;

/// <summary>
/// Dead is what StandBy sets after an arrest: he stands there without a task, and OnStep has no way
/// out of it.
/// </summary>
public enum CopCharacterState { Disabled = 0, Running = 1, Jump = 2, Dead = 3, ReturningToVehicle = 4, Knocked = 5, GettingUp = 6 }

/// <summary>
/// An officer on foot: runs after the hero and leaps at him. A player who dodges the leap sees him lie there for a
/// while; one who does not is under arrest.
/// </summary>
public sealed class CopEntityCharacter : Component, IMoverController, IContactListener, ISlingshotTarget
{
    /// <summary>
    /// Lengths are in metres, times in seconds, KnockingSpeed in metres a second. Patience counts
    /// only near the car, LongestWayBack the whole way back.
    /// </summary>
    private const float AtCorner = 1, AtDoor = 0.7f, BesideCar = 3, NearCar = 5, Patience = 4, LongestWayBack = 60, StunnedFor = 3, HighestCatch = 3, KnockingSpeed = 4, HeldFor = 0.4f, ClimbsFor = 0.3f, CloseUp = 0.6f, FirstSteps = 1;
    /// <summary>Metres from the hero at which he begins to brake while he may not leap yet: he needs room for it.</summary>
    private const float RunUp = 5;
    private const int CrimeOfRunningOver = 25;
    /// <summary>Cosine of the angle by which he can still change his way in the air.</summary>
    private const float Steerable = 0.8f;

    private static readonly Vector3 Chest = new(0, 1.1f, 0);
    private static readonly Voice Voice = Sounds.GuardVoice;

    private readonly Agent _agent = new() { Acceleration = 22, StoppingDistance = CloseUp, Radius = 0.4f, Climbs = true };
    private CapsuleMover _motor = null!;
    private LimpFigure _limp = null!;
    private FaceLife _face = null!;
    private ParticleEmitter _stars = null!;
    private readonly List<Vector3> _way = [];
    private DoorSide _side;
    /// <summary>
    /// _comesOut holds from StepOut until his object is active, so that a further order meanwhile
    /// doesn't start a second climb.
    /// </summary>
    private bool _comesOut, _climbsPastCar;
    private Vector3 _jumpedFrom, _jumpDirection;
    private float _interpolation, _jumpDistance, _held, _waited;
    /// <summary>
    /// _stateUntil serves several states: it is the end of the stun, of getting up, or of the time
    /// allowed for the way back.
    /// </summary>
    private double _startedAt, _stateUntil;

    /// <summary>
    /// Share of the way by share of the time: halfway through he has covered 55 %, which is 3.85 m
    /// of a leap of 7 m.
    /// </summary>
    public AnimationCurve m_JumpSpeedCurve { get; init; } = new((0, 0), (0.5f, 0.55f), (1, 1));
    public AnimationCurve m_JumpHeightCurve { get; init; } = new((0, 0), (0.4f, 0.55f), (1, 0));
    /// <summary>Metres from the hero at which he leaps.</summary>
    public Vector2 m_JumpWhenDistanceRandomBetween { get; init; } = new(3.7f, 5.2f);
    /// <summary>The hero isn't leapt at by an officer who has hardly got out of his car.</summary>
    public float m_JumpSafeDealy { get; init; } = 2;
    public float m_JumpDistance { get; init; } = 7;
    /// <summary>Leaps a second.</summary>
    public float m_InterpolationModifier { get; init; } = 1.75f;
    public float m_CatchDistance { get; init; } = 2;
    public float m_GettingUpAnimationDuration { get; init; } = 5.2f;

    public required CopEntityVehicle Vehicle { get; init; }
    public required Animator Animator { get; init; }
    public CopCharacterState CurrentState { get; private set; }
    public Vector3 Velocity => _motor.Velocity;

    public static CopEntityCharacter Build(CopEntityVehicle car) => Scenes.Build(() =>
    {
        var thing = new SceneObject("Police officer", scene: car.Scene) { Tag = "Character", Layer = GameLayers.Character, Active = false };
        thing.Add(new MiniMapItem { Icon = "police_star", Size = 22, Order = 5, Kind = MapItemKind.Other });
        return thing.Add(new CopEntityCharacter { Vehicle = car, Animator = Person.Stand(thing, People.Officer, Movements.Officer) });
    });

    /// <summary>
    /// An order to run or go back is dropped while he is down, not queued: GettingUp ends by asking
    /// Task, which reads the car's state afresh. While his object is inactive the new state is only
    /// stored and he climbs out; the climb's callback then enters it through here again.
    /// </summary>
    public void SetState(CopCharacterState state)
    {
        // Who leaps or lies there gets up first, and then does what his car wants of him.
        if (state is CopCharacterState.Running or CopCharacterState.ReturningToVehicle && IsDown) return;
        if (_limp is { IsLimp: true }) StandUp();
        CurrentState = state;
        if (state == CopCharacterState.Disabled)
        {
            // _comesOut is cleared too: when the car breaks off a climb its callback doesn't run,
            // and he could not step out again.
            Object.Active = _comesOut = false;
            return;
        }
        if (!Object.Active)
        {
            if (!_comesOut) StepOut();
            return;
        }
        _agent.IsStopped = state is not (CopCharacterState.Running or CopCharacterState.ReturningToVehicle);
        Animator.Parameters.Set("GettingUp", state == CopCharacterState.GettingUp);
        switch (state)
        {
            case CopCharacterState.Running or CopCharacterState.ReturningToVehicle:
                _held = _waited = 0;
                _stateUntil = Clock.Now + LongestWayBack;
                // Emptied so that GoBack looks for a new way. The agent starts from where a leap,
                // a throw or the climb has left him.
                _way.Clear();
                _agent.Warp(Transform.Position);
                break;
            case CopCharacterState.Jump:
                var way = Hero is { } hero ? (hero.Transform.Position - Transform.Position) with { Y = 0 } : Transform.Forward;
                // From now on everything is in his way again.
                (_jumpedFrom, _interpolation, _held) = (Transform.Position, 0, 0);
                // Straight above or below the hero there is nothing to normalize; with no
                // direction he leaps on the spot.
                _jumpDirection = way.Length() < 1e-5f ? Vector3.Zero : Vector3.Normalize(way);
                Animator.Parameters.Trigger("Jump");
                Say(Voice.Hurry);
                break;
            case CopCharacterState.Knocked:
                _stateUntil = Clock.Now + StunnedFor;
                break;
            case CopCharacterState.GettingUp:
                _stateUntil = Clock.Now + m_GettingUpAnimationDuration;
                break;
        }
        if (state == CopCharacterState.Knocked) _stars.Play();
        else _stars.Stop();
    }

    /// <summary>A rock has hit him.</summary>
    public void KnockDown()
    {
        Events.Design.Slingshot.SlingShotHit("Cop");
        if (CurrentState == CopCharacterState.Knocked) return;
        Animator.Parameters.Trigger("KnockDown");
        Say(Voice.Scared);
        SetState(CopCharacterState.Knocked);
    }

    void ISlingshotTarget.Struck(Vector3 direction) => KnockDown();

    /// <summary>The chase is over: he stays where he is until he is fetched.</summary>
    public void StandBy()
    {
        if (CurrentState == CopCharacterState.Disabled) return;
        // Set directly, because SetState would stop the agent at once: if he is climbing past
        // something he first runs on, until OnStep finds him clear of it.
        CurrentState = CopCharacterState.Dead;
        if (!Object.Active) return;
        if (_limp.IsLimp) StandUp();
        _stars.Stop();
    }

    protected override void OnCreated()
    {
        _motor = Object.Add(new CapsuleMover { Radius = 0.3f, Height = 1.75f, Controller = this });
        _limp = Object.Add(new LimpFigure { LimbLayer = GameLayers.Ragdoll });
        _face = Get<FaceLife>()!;
        var above = new SceneObject("Stars", Object);
        above.Transform.LocalPosition = new Vector3(0, 0.7f, -0.5f);
        _stars = above.Add(new ParticleEmitter(ParticleStyles.SeeingStars));
    }

    protected override void OnActivated()
    {
        Crowd.Current?.Add(_agent);
        // His leaping distance is drawn at the first activation and stays his own; _startedAt is
        // renewed each time, so the wait before a leap begins again whenever he gets out.
        if (_startedAt == 0)
        {
            var reach = m_JumpWhenDistanceRandomBetween;
            _jumpDistance = float.Lerp(reach.X, reach.Y, Chance.Rules.NextSingle());
        }
        _startedAt = Clock.Now;
        _agent.Speed = PlayerSharedSettings.Instance.MaxStableMoveSpeed * (float)RemoteConfigs.GetNumber(Configs.copman_speed, static share => share is > 0.1 and < 3);
    }

    protected override void OnDeactivated()
    {
        Crowd.Current?.Remove(_agent);
        if (_limp.IsLimp) _limp.GetUp(0);
    }

    protected override void OnStep()
    {
        if (_limp.IsLimp)
        {
            // Thrown by a car, he gets up only when the stun is over and his body has come to
            // rest.
            if (Clock.Now > _stateUntil && _limp.IsAtRest) SetState(CopCharacterState.GettingUp);
            return;
        }
        switch (CurrentState)
        {
            case CopCharacterState.Running: Chase(); break;
            case CopCharacterState.ReturningToVehicle: GoBack(); break;
            case CopCharacterState.Jump: Fly(Clock.StepTime); break;
            case CopCharacterState.Knocked when Clock.Now > _stateUntil: SetState(CopCharacterState.GettingUp); break;
            case CopCharacterState.Dead when !_agent.IsStopped: _agent.IsStopped = !IsInsideCar; break;
            case CopCharacterState.GettingUp when Clock.Now > _stateUntil: SetState(Task); break;
        }
        Animator.Parameters["Speed"] = CurrentState == CopCharacterState.Jump ? 0 : (_motor.Velocity with { Y = 0 }).Length();
    }

    void IMoverController.UpdateRotation(ref Quaternion rotation, float time)
    {
        var way = CurrentState == CopCharacterState.Jump ? _jumpDirection : Course;
        // Standing before the hero, he doesn't let him out of his sight.
        if (CurrentState == CopCharacterState.Running && way.Length() < 1 && Hero is { } hero) way = (hero.Transform.Position - Transform.Position) with { Y = 0 };
        if (way.LengthSquared() < 0.1f || CurrentState is CopCharacterState.Knocked or CopCharacterState.GettingUp) return;
        rotation = Quaternion.Slerp(rotation, Rotations.Looking(Vector3.Normalize(way)), MathF.Min(1, time * 10));
    }

    void IMoverController.UpdateVelocity(ref Vector3 velocity, float time)
    {
        var falls = _motor.IsOnAnyGround ? 0 : velocity.Y - 9.81f * time;
        // Who misses slides on for a moment.
        var glide = (velocity with { Y = 0 }) * MathF.Exp(-5 * time);
        // Sideways he follows Course, or slides when the agent is stopped, with about 37 % of his
        // speed left after 0.2 s. Falling speed builds up apart from that and is zero on the
        // ground.
        velocity = (_agent.IsStopped ? glide : Course) + Vector3.UnitY * falls;
    }

    void IMoverController.AfterUpdate(float time)
    {
        // Parked cars are on no map, and some ways lead over a bench. He climbs past what holds him up for long, unless he would end up in it.
        var isHeld = !_agent.IsStopped && _agent.Velocity.Length() > 2 && _motor.Velocity.Length() < 1.5f && !IsAtTakenPlace;
        // Being held up counts at full speed and fades at half. Past 0.4 s it is set to 0.7, so
        // after the last hold he goes on passing through things for 0.6 s, until it is below 0.4
        // again.
        _held = isHeld ? _held + time : MathF.Max(0, _held - time * 0.5f);
        if (isHeld && _held > HeldFor) _held = HeldFor + ClimbsFor;
        // Once begun, passing through the car lasts until he no longer stands where it stands, or
        // he would get stuck inside it.
        _climbsPastCar = LeadsThroughCar || _climbsPastCar && Doors.StandsOn(Transform.Position);
        _agent.Correct(Transform.Position);
    }

    /// <summary>
    /// The ground under him counts even while he climbs, or he would drop through it. Otherwise
    /// things stop counting once _held reaches 0.4 s, and for _climbsPastCar only his own car does.
    /// </summary>
    bool IMoverController.AcceptsCollider(Collider collider) =>
        GameLayers.HoldsAll(collider.Object.Layer) || collider == _motor.Ground.Collider || _held < HeldFor && !(_climbsPastCar && collider.Rigidbody == Vehicle.Car.Body);

    void IContactListener.OnContactEnter(in Contact contact)
    {
        if (contact.Other.Object.Layer != GameLayers.Vehicle || contact.Other.Rigidbody is not { } car || _limp.IsLimp) return;
        // Both speeds have to be high: an officer who runs into a standing car may hit hard, but
        // the car's own speed is 0, so he keeps his feet.
        if (contact.ImpactSpeed < KnockingSpeed || car.Velocity.Length() < KnockingSpeed) return;
        Say(Voice.Scared);
        // The state comes before the fall, because SetState makes a limp body stand up.
        SetState(CopCharacterState.Knocked);
        _limp.Fall(car.Velocity * 0.8f + Vector3.UnitY * 2.5f);
        if (contact.Other.Object.HasTagInParents("ActiveCar")) CopSystemController.Instance.AddCriminalScore(CrimeOfRunningOver);
    }

    private static PlayerController? Hero => PlayerController.Instance is { Object.Active: true } hero ? hero : null;

    /// <summary>
    /// GettingUp counts only until its time is up, so that the SetState(Task) which ends it in
    /// OnStep is not dropped too.
    /// </summary>
    private bool IsDown => CurrentState is CopCharacterState.Jump or CopCharacterState.Knocked || CurrentState == CopCharacterState.GettingUp && Clock.Now <= _stateUntil;

    private CopCharacterState Task => Vehicle.CurrentState == CopVehicleState.WaitingForCharacter ? CopCharacterState.ReturningToVehicle : CopCharacterState.Running;

    /// <summary>Where he runs, and how fast. No map shows his car, so that he finds his way round it by himself.</summary>
    private Vector3 Course
    {
        get
        {
            // The agent gives the speed, and the direction as well while its next corner is the
            // right one. With his car in between he heads for a corner of the car, equally fast.
            var run = _agent.Velocity with { Y = 0 };
            if (_agent.Ahead is not [var next, ..]) return run;
            var goal = BeyondCar;
            var corner = Doors.CornerBefore(Transform.Position, goal) ?? goal;
            if (corner == next) return run;
            var way = (corner - Transform.Position) with { Y = 0 };
            return way.Length() < 0.1f ? Vector3.Zero : Vector3.Normalize(way) * run.Length();
        }
    }

    /// <summary>
    /// The next corner of his way on which his car doesn't stand, or the foot of stairs. Squares are coarse: it may stand on the last
    /// corner, and not on where he wants to go.
    /// </summary>
    private Vector3 BeyondCar
    {
        get
        {
            var way = _agent.Ahead;
            // Corners under the car are passed over: with the first two of three under it, he
            // makes for the third. With all of them under it he makes for the destination, which
            // has to be set; Course asks only while a way lies ahead.
            for (var i = 0; i < way.Length; i++)
                if (!Doors.StandsOn(way[i]) || IsFoot(way[i..])) return way[i];
            return _agent.Destination!.Value;
        }
    }

    /// <summary>It stands at the foot of the stairs, where no way leads round it.</summary>
    private bool LeadsThroughCar => IsFoot(_agent.Ahead) && _agent.Ahead[0] is var foot && Vector3.Distance(foot, Transform.Position) < BesideCar && Doors.StandsOn(foot);

    private bool IsFoot(ReadOnlySpan<Vector3> way) => _agent.IsOverStairs && way is [var foot, var above, ..] && above.Y > foot.Y + FirstSteps;

    /// <summary>His way ends where something stands, and he is beside it.</summary>
    private bool IsAtTakenPlace => _agent.EndOfWay is { } end && Vector3.Distance(end, Transform.Position) < BesideCar && !Room.ForPerson(end);

    /// <summary>He is climbing past it, and must not stop there.</summary>
    private bool IsInsideCar => !Room.ForPerson(Transform.Position, Get<Rigidbody>());

    private VehicleDoors Doors => field ??= Vehicle.Get<VehicleDoors>()!;

    private void StepOut()
    {
        _comesOut = true;
        var place = Doors.OutPosPlayer(out var side);
        Transform.Place(place, Rotations.Yaw(Vehicle.Transform.Yaw));
        // The callback activates the object before it calls SetState, which would otherwise start
        // another climb. CurrentState may have changed meanwhile, for instance to Dead by StandBy,
        // and is entered as it is then.
        Vehicle.Climb(place, side, into: false, () =>
        {
            (Object.Active, _comesOut) = (true, false);
            SetState(CurrentState);
            Say(Voice.Angry);
        });
    }

    private void StandUp()
    {
        var state = _limp.LiesOnBack ? "Get Up Back" : "Get Up";
        _limp.GetUp();
        Animator.Play(state);
    }

    private void Chase()
    {
        if (Hero is not { } hero) return;
        var isUpright = hero.CurrentState != hero.States.Fallflat && hero.CurrentState != hero.States.Tumbling;
        // He leaps only at a hero who is upright, on foot and in no cutscene, and not in his first
        // 2 s outside. Until he may, he stops 5 m away instead of 0.6.
        var mayLeap = isUpright && Clock.Now > _startedAt + m_JumpSafeDealy && RaceCarPhysics.PlayerCar is null && Cutscene.Current is null;
        _agent.StoppingDistance = mayLeap ? CloseUp : RunUp;
        _agent.Destination = hero.Transform.Position;
        var away = hero.Transform.Position - Transform.Position;
        var isBehindCar = Doors.CornerBefore(Transform.Position, hero.Transform.Position) is not null;
        if (mayLeap && !isBehindCar && away.Length() < _jumpDistance && MathF.Abs(away.Y) < HighestCatch && IsOpenTo(hero) && !IsInsideCar) SetState(CopCharacterState.Jump);
    }

    /// <summary>Round the car to a door, and in.</summary>
    private void GoBack()
    {
        // Found once and kept, with its door, until SetState empties it. The last corner is not
        // removed below, so _way[0] stays valid provided that FindWay gives at least one.
        if (_way.Count == 0) Doors.FindWay(Transform.Position, _side = Doors.GetNearestDoorSide(Transform.Position), _way);
        _agent.StoppingDistance = CloseUp;
        _agent.Destination = _way[0];
        var away = ((_way[0] - Transform.Position) with { Y = 0 }).Length();
        if (away < AtCorner && _way.Count > 1) _way.RemoveAt(0);
        // Something may stand before the door.
        if (Vector3.Distance(Vehicle.Transform.Position, Transform.Position) < NearCar) _waited += Clock.StepTime;
        // Two limits put him in from wherever he stands: 4 s spent within 5 m of the car, or 60 s
        // since he turned back.
        if ((_way.Count > 1 || away > AtDoor) && _waited < Patience && Clock.Now < _stateUntil) return;
        Object.Active = false;
        Vehicle.Climb(Transform.Position, _side, into: true, () =>
        {
            // Read before SetState overwrites it. StandBy may have made him Dead during the climb,
            // and then the car must not take up the chase again.
            var isHunting = CurrentState == CopCharacterState.ReturningToVehicle;
            SetState(CopCharacterState.Disabled);
            if (isHunting) Vehicle.SetState(CopVehicleState.InChase);
        });
    }

    private void Fly(float time)
    {
        // Tested before time is added, so that the last stretch is still flown. At 1.75 leaps a
        // second one takes about 0.57 s; if he has caught nobody by then, he lies stunned.
        if (_interpolation >= 1)
        {
            SetState(CopCharacterState.Knocked);
            return;
        }
        _interpolation = MathF.Min(1, _interpolation + time * m_InterpolationModifier);
        var rise = Vector3.UnitY * m_JumpHeightCurve.Evaluate(_interpolation);
        var share = m_JumpSpeedCurve.Evaluate(_interpolation);
        var goal = _jumpedFrom + _jumpDirection * m_JumpDistance;
        if (Hero is { } hero && RaceCarPhysics.PlayerCar is null)
        {
            var way = hero.Transform.Position - _jumpedFrom;
            // He steers at a hero within 7 m of the take-off and about 37 degrees of his first
            // direction, and otherwise flies on straight. The tiny rise keeps Normalize from a
            // zero vector.
            if (way.Length() <= m_JumpDistance && Vector3.Dot(_jumpDirection, Vector3.Normalize(way + Vector3.UnitY * 1e-4f)) > Steerable)
            {
                goal = hero.Transform.Position;
                if (IsWithinReach(hero))
                {
                    Catch(hero);
                    return;
                }
            }
        }
        _motor.ForceUnground();
        _motor.MoveCharacter(_jumpedFrom + (goal - _jumpedFrom) * share + rise);
    }

    private bool IsWithinReach(PlayerController hero)
    {
        var away = hero.Transform.Position - Transform.Position;
        // A tumbling hero can be caught, though a leap doesn't begin at one; who already lies flat
        // isn't arrested again.
        return (away with { Y = 0 }).Length() < m_CatchDistance && MathF.Abs(away.Y) < HighestCatch && hero.CurrentState != hero.States.Fallflat && IsOpenTo(hero);
    }

    /// <summary>No wall stands between them.</summary>
    private bool IsOpenTo(PlayerController hero) => !PhysicsWorld.Blocked(Transform.Position + Chest, hero.Transform.Position + Chest, GameLayers.Solid);

    private void Catch(PlayerController hero)
    {
        Mixer.Main.PlayOnce(Sounds.KnockOut);
        Say(Voice.Happy);
        hero.TransitionToState(hero.States.Fallflat);
        // The score is read before the event, whose handlers may change it. His car answers the
        // event with StandBy, which takes him out of the leap.
        var score = CopSystemController.Instance.CurrentCriminalScore;
        CopSystemSharedEvents.RaiseOnPlayerArrested();
        Events.Design.Game.PlayerArrested(score);
    }

    private void Say(Takes mood)
    {
        var clip = mood.Next();
        _face.Talking = clip.Length;
        Mixer.Main.PlayOnceAt(clip, Transform.Position + Vector3.UnitY * 1.6f, group: SoundsManager.Voice, minDistance: 4, maxDistance: 40);
    }
}
