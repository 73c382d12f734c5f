/*
 * Steers one TPSPlayerController through the same kinds of orders a person gives: move, turn, aim
 * and shoot. In each frame it may look for enemies, then chooses a state from what it knows, lets
 * that state walk and turn, and moves the aim point last. The states call back into GoTo, Wander,
 * Walk and the look methods, which share the list of corners still ahead and the enemy chosen
 * here.
 */
using Engine.Navigation;
using Engine.Physics;
using Game.Content;

namespace Game.Shooter;

/// <summary>Plays for a bot: looks out for the others, and patrols, chases, stands its ground or runs by what it sees and how it feels.</summary>
public sealed class TPSBotBrain : Component
{
    private const float HurtBelow = 20, LooksEvery = 0.2f, Remembers = 1.6f;
    private const float TurnRate = 7, AimRate = 6, ErrorLasts = 0.45f;

    private readonly List<Vector3> _corners = [];
    private Vector3 _aim, _error;
    /// <summary>
    /// A random start keeps bots that are made together from all looking in the same frame.
    /// </summary>
    private float _sinceLook = Chance.Rules.NextSingle() * LooksEvery, _sinceError, _unseen;

    public required TPSPlayerController PlayerController { get; init; }
    public required PathFinder Paths { get; init; }
    public required IReadOnlyList<TPSPlayerController> Everybody { get; init; }

    public TPSPlayerController? EnemyTarget { get; private set; }
    public TPSAIStateBase? CurrentState { get; private set; }
    public TPSAIStatesFactory StatesFactory => field ??= new(this);
    public bool HasArrived => _corners.Count == 0;

    /// <summary>
    /// Does nothing for the state it is already in, so EnterState runs only on a change or after
    /// the state was set to null.
    /// </summary>
    public void TransitionToState(TPSAIStateBase newState)
    {
        if (newState == CurrentState) return;
        CurrentState = newState;
        newState.EnterState();
    }

    /// <summary>Where it wants to be; false when there is no way.</summary>
    public bool GoTo(Vector3 point)
    {
        if (!Paths.Find(PlayerController.Transform.Position, point, _corners))
        {
            // Drops what is left of an old path, so that the bot stops and HasArrived is true.
            _corners.Clear();
            return false;
        }
        // Walking starts with the second corner. A path that was found must have at least one, or
        // this throws.
        _corners.RemoveAt(0);
        return true;
    }

    /// <summary>
    /// Takes the first of up to eight random points that can be reached. If none can, the path
    /// stays empty.
    /// </summary>
    public void Wander()
    {
        const int tries = 8;
        var half = PaintballRules.Half;
        for (var i = 0; i < tries; i++)
            if (GoTo(new Vector3((Chance.Rules.NextSingle() * 2 - 1) * half.X, SpawnHeight, (Chance.Rules.NextSingle() * 2 - 1) * half.Y))) return;
    }

    /// <summary>One step on its way, and nothing if it is there.</summary>
    public void Walk()
    {
        // Height is left out when corners are ticked off, and several close ones can go in one
        // call.
        var here = PlayerController.Transform.Position;
        while (_corners.Count > 0 && ((_corners[0] - here) with { Y = 0 }).Length() < 0.7f) _corners.RemoveAt(0);
        Move(_corners.Count > 0 ? _corners[0] - here : Vector3.Zero);
    }

    /// <summary>In the world.</summary>
    public void Move(Vector3 direction)
    {
        // Undoes what TPSState_Moving does with the view's yaw. At yaw 0 a way of (0, 0, -3)
        // becomes the move (0, 0, 1): full speed, whatever the distance.
        var own = Vector3.Transform(direction with { Y = 0 }, Rotations.Yaw(-PlayerController.ViewYaw));
        PlayerController.PerformMoveVector(own.Length() < 0.01f ? Vector3.Zero : Vector3.Normalize(new Vector3(own.X, 0, -own.Z)));
    }

    public void LookAhead()
    {
        if (_corners.Count > 0) LookAt(_corners[0] with { Y = PlayerController.Chest.Y }, TurnRate);
    }

    public void LookAtEnemy()
    {
        if (EnemyTarget is { } enemy) LookAt(enemy.Chest, TurnRate);
    }

    public void Shoot(bool shoots) => PlayerController.SetShootingAction(shoots);

    protected override void OnActivated() => TPSPlayerController.OnDamageTaken += NoticeShooter;
    protected override void OnFrame()
    {
        // Forgets state and enemy while it can't play, so that it enters its state afresh
        // afterwards and sets trigger and path again.
        if (!PlayerController.CanShoot)
        {
            (CurrentState, EnemyTarget) = (null, null);
            return;
        }
        _sinceLook += Clock.FrameTime;
        if (_sinceLook > LooksEvery) FindVisibleTargets();
        // Must come before the update: it fills CurrentState, which is null at first.
        CheckswitchState();
        CurrentState!.UpdateBehavior();
        Aim();
    }

    private float SpawnHeight => PlayerController.SpawnPoint.Y;

    /// <summary>
    /// The order counts: a bot with 15 health runs even from an enemy far enough to be chased, and
    /// with exactly 20 it still fights.
    /// </summary>
    private void CheckswitchState() => TransitionToState(
        EnemyTarget is not { } enemy ? StatesFactory.PatrolingState
        : PlayerController.CurrentHealth < HurtBelow ? StatesFactory.EscapingState
        : Vector3.Distance(enemy.Transform.Position, PlayerController.Transform.Position) > PaintballRules.ChasesFrom ? StatesFactory.ChasingState
        : StatesFactory.LockedOnTargetState);

    /// <summary>Of those before it that nothing hides, the nearest.</summary>
    private void FindVisibleTargets()
    {
        // Looks come only every 0.2 s or so, so the whole time since the last one is added.
        _unseen += _sinceLook;
        _sinceLook = 0;
        TPSPlayerController? nearest = null;
        var distance = PaintballRules.SeesTo;
        // Compared with a cosine, so smaller means further to the side: a view angle of 120
        // degrees would give 0.5.
        var (eye, ahead, widest) = (PlayerController.CameraFollowPoint.Position, PlayerController.Transform.Forward, MathF.Cos(Rotations.Radians(PaintballRules.ViewAngle / 2)));
        foreach (var other in Everybody)
        {
            if (other == PlayerController || other.Dead) continue;
            var way = other.Chest - eye;
            var away = way.Length();
            // The limit shrinks to the nearest found so far, and the ray is cast only for those
            // who pass the cheaper tests.
            if (away >= distance || Vector3.Dot(way / away, ahead) < widest || PhysicsWorld.Blocked(eye, other.Chest, GameLayers.Standing)) continue;
            (nearest, distance) = (other, away);
        }
        // An enemy out of sight is kept for 1.6 s, about eight looks, but a dead one goes at the
        // next look.
        if (nearest is not null) (EnemyTarget, _unseen) = (nearest, 0);
        else if (_unseen > Remembers || EnemyTarget is { Dead: true }) EnemyTarget = null;
    }

    /// <summary>A player who shoots it from behind is not behind it for long.</summary>
    private void NoticeShooter(TPSPlayerController victim, PaintHit hit)
    {
        // An enemy it already has is kept. With the time unseen at 0, it has 1.6 s to turn round
        // before it forgets the shooter.
        if (victim == PlayerController && EnemyTarget is null) (EnemyTarget, _unseen) = (hit.Shooter as TPSPlayerController, 0);
    }

    private void LookAt(Vector3 point, float rate)
    {
        var way = point - PlayerController.CameraFollowPoint.Position;
        // Wrapped to turn the short way: from 170 to -170 degrees is 20, not -340.
        var yaw = Rotations.Wrap(Rotations.YawOf(way) - PlayerController.ViewYaw);
        var pitch = MathF.Asin(Math.Clamp(way.Y / MathF.Max(0.1f, way.Length()), -1, 1)) - PlayerController.ViewPitch;
        // Turns by a share of what is left: at rate 7 and 60 frames a second, about 11% a frame.
        PlayerController.Turn(new Vector2(-yaw, -pitch) * (1 - MathF.Exp(-rate * Clock.FrameTime)));
    }

    /// <summary>It follows its enemy a little late, and a little beside him.</summary>
    private void Aim()
    {
        if (EnemyTarget is not { } enemy)
        {
            // Keeps _aim in front of it too, so that the aim glides from there when an enemy turns
            // up.
            PlayerController.AimPoint = _aim = PlayerController.CameraFollowPoint.Position + PlayerController.ViewDirection * 10;
            return;
        }
        _sinceError += Clock.FrameTime;
        if (_sinceError > ErrorLasts)
        {
            _sinceError = 0;
            // The error grows with distance. If this comes to 0.5, the aim is off by up to 0.5
            // along X and Z and 0.35 in height, until the next draw.
            var most = PaintballRules.BotsError * Vector3.Distance(enemy.Chest, PlayerController.Chest);
            _error = new Vector3(Chance.Rules.NextSingle() - 0.5f, (Chance.Rules.NextSingle() - 0.5f) * 0.7f, Chance.Rules.NextSingle() - 0.5f) * (2 * most);
        }
        _aim = Vector3.Lerp(_aim, enemy.Chest + _error, 1 - MathF.Exp(-AimRate * Clock.FrameTime));
        PlayerController.AimPoint = _aim;
    }
}
