/*
 * Moves a chicken through its states, by its distance from a hero on foot and by the time spent in
 * a state. OnFrame decides on the changes, and SetState does what entering a state needs: clock,
 * mover, next target, sounds and animation. The mover calls back for turning and speed, and both
 * ask Direction where to go. Catch hands the chicken to the hero; after that either Escape sets it
 * free or Cage flies it to its new home, where it strolls and rests in a smaller circle and can no
 * longer be caught.
 */
using Engine.Animation;
using Engine.Audio;
using Engine.Physics;
using Engine.Rendering;
using Engine.UI;
using Game.Avatar;
using Game.City;
using Game.Content;
using Game.Navigation;
using Game.Services;
using Game.Vehicles;

namespace Game.Missions;

/// <summary>
/// Caged means strolling in the cage; a chicken that rests there is Idle, so the state alone does
/// not tell where it lives.
/// </summary>
public enum ChickenState { Idle, Walking, Running, Caught, Caged, Knocked }

/// <summary>
/// Strolls about its home, runs from the hero, and is at last caught, carried and caged. It flees across his way near
/// home and straight away from him farther out, so that it can always be cornered.
/// </summary>
public sealed class Chicken : Component, IMoverController, ISlingshotTarget
{
    private const float RoamingRange = 3.5f, TargetReached = 0.25f;
    /// <summary>In the cage, whose bars stop it; there each small step counts.</summary>
    private const float CageRange = 0.5f, CageTargetReached = 0.06f;
    private const float WalkSpeed = 0.5f, RunSpeed = 4.6f, TurnSpeed = 9, Gravity = 15;
    /// <summary>
    /// It takes fright under 5 metres and calms down only beyond 9. The gap keeps it from switching
    /// to and fro at one distance.
    /// </summary>
    private const float Startled = 5, CalmAgain = 9, RunAllowedRadius = 7;
    private const float CatchDistance = 3.2f, Stunned = 3, IntoCage = 1;
    private const float MarkerSize = 0.4f, MarkedBeyond = 3;

    private readonly Animator _body;
    private CapsuleMover _motor = null!;
    private ParticleEmitter _stars = null!;
    private SceneObject _marker = null!;
    private ModelInstance _markerLook = null!;
    private Vector3 _home, _target;
    private float _roaming = RoamingRange, _stateTime, _pause;
    private bool _isCatchable, _isCaged, _mayBeCaught = true;

    public Chicken() => _body = new Animator(AnimationSet.Of("people/chicken"), CritterMovements.Chicken);

    public static Signal<Chicken> OnChickenMissionChickenCatch { get; set; } = new();
    /// <summary>He could grab it now.</summary>
    public static Signal<Chicken> OnCatchRangeEnter { get; set; } = new();
    public static Signal<Chicken> OnCatchRangeExit { get; set; } = new();

    public bool IsGolden { get; init; }
    public ChickenState State { get; private set; }
    /// <summary>
    /// A stunned chicken can be caught too. The flag for the cage is needed beside the states,
    /// because a caged one that rests is Idle.
    /// </summary>
    public bool CanInteract => _mayBeCaught && !_isCaged && State is not (ChickenState.Caught or ChickenState.Caged);

    /// <summary>Null while he sits in a car: no chicken fears a parked car.</summary>
    private static PlayerController? Hero => EnterExitPlayer.instance is { inVehicle: null } ? PlayerController.Instance : null;

    public void SetInteractable(bool state) => _mayBeCaught = state;

    /// <summary>The hero dives onto it.</summary>
    public void Catch()
    {
        if (!CanInteract || PlayerController.Instance is not { } hero) return;
        hero.LeapTargetPosition = Transform.Position;
        Cry();
        // Before the signal, so that listeners already find it caught and CanInteract false.
        SetState(ChickenState.Caught);
        Object.Name = "Caught chicken";
        OnChickenMissionChickenCatch.Invoke(this);
        hero.Leap();
    }

    /// <summary>The hero holds it no more.</summary>
    public void Escape() => SetState(ChickenState.Idle);

    public void Struck(Vector3 direction)
    {
        // A stunned one passes, so another hit starts its three seconds anew.
        if (!CanInteract) return;
        Events.Design.Slingshot.SlingShotHit("Chicken");
        SetState(ChickenState.Knocked);
    }

    /// <summary>Flies out of his hands to where it will live.</summary>
    public void Cage(Transform cage)
    {
        // Set before the flight, so that nobody can catch or startle it on the way. A chicken that
        // was Caught stays so until it lands, which keeps the mover off while the tween moves it.
        _isCaged = true;
        var from = Transform.Position;
        // The sine lifts the straight way into an arc: nothing at either end, 0.6 metres at a
        // share of one half. The cage is looked up at each step, so it may move meanwhile.
        Tween.Progress(IntoCage, share => Transform.Position = Vector3.Lerp(from, cage.Position, share) + Vector3.UnitY * (MathF.Sin(share * MathF.PI) * 0.6f))
            .With(Eases.OutCirc).For(this).Then(() =>
            {
                (_home, _roaming) = (cage.Position, CageRange);
                // Only after home and range have changed, since entering the state draws a target
                // from them.
                SetState(ChickenState.Caged);
            });
    }

    protected override void OnCreated()
    {
        Object.Layer = GameLayers.Character;
        Object.Add(_body);
        var look = Object.Add(new ModelRenderer("people/chicken")).Look;
        look.Bones = _body.Palette;
        if (IsGolden) (look.Paint, look.Gloss) = (Colours.Linear("ui_gold"), 1);
        _motor = Object.Add(new CapsuleMover { Radius = 0.15f, Height = 0.42f, StepHeight = 0.22f, Mass = 2, PushForce = 0, Controller = this });
        _stars = new SceneObject("Stars", Object).Add(new ParticleEmitter(ParticleStyles.PickUp));
        _stars.Transform.LocalPosition = Vector3.UnitY * 0.5f;
        _marker = new SceneObject("Marker", Object);
        // Has to come before the MissionObjectAnimator, which remembers this size as the full one
        // and sets the scale from it in each frame.
        _marker.Transform.LocalScale = new(MarkerSize);
        _markerLook = _marker.Add(new ModelRenderer("goods/marker_arrow")).Look;
        _markerLook.Paint = Colours.Linear("ui_gold");
        _marker.Add(new MissionObjectAnimator { yOffset = 2.2f });
        Object.Add(new MiniMapItem { Icon = "chicken", Colour = Theme.Gold });
        _home = Transform.Position;
        // Last, because it uses the mover, the stars and the home set above.
        SetState(ChickenState.Idle);
    }

    protected override void OnFrame()
    {
        _stateTime += Clock.FrameTime;
        var hero = Hero;
        // With no hero on foot the distance is endless: a running chicken calms down, none takes
        // fright, and the marker shows in full.
        var away = hero is null ? float.PositiveInfinity : Vector3.Distance(hero.Transform.Position, Transform.Position);
        switch (State)
        {
            case ChickenState.Idle when _stateTime > _pause: SetState(ChickenState.Walking); break;
            case ChickenState.Walking or ChickenState.Caged when IsAt(_target): SetState(ChickenState.Idle); break;
            // It goes back to the target drawn when it last rested or met a wall, which lies near
            // its home.
            case ChickenState.Running when away > CalmAgain: SetState(ChickenState.Walking); break;
            case ChickenState.Knocked when _stateTime > Stunned: SetState(ChickenState.Idle); break;
        }
        // After the switch, so that one that has just come round with the hero close by runs in
        // the same frame.
        if (!_isCaged && away < Startled && State is ChickenState.Idle or ChickenState.Walking) SetState(ChickenState.Running);
        ReportReach(CanInteract && away <= CatchDistance);
        // A hero who stands before it sees it without help.
        _marker.Active = CanInteract;
        // From nothing at 3 metres to full at 7; at 5 it is half.
        _markerLook.Opacity = Math.Clamp((away - MarkedBeyond) / (RunAllowedRadius - MarkedBeyond), 0, 1);
    }

    /// <summary>
    /// Whoever was told that it came within reach is also told that it is gone.
    /// </summary>
    protected override void OnDestroyed() => ReportReach(false);

    void IMoverController.UpdateRotation(ref Quaternion rotation, float time)
    {
        // The share is capped at 1, or a frame longer than a ninth of a second would turn it too
        // far.
        if (Direction() is { } way && way.LengthSquared() > 1e-4f)
            rotation = Quaternion.Slerp(rotation, Rotations.Looking(way), MathF.Min(1, TurnSpeed * time));
    }

    void IMoverController.UpdateVelocity(ref Vector3 velocity, float time)
    {
        var way = (Direction() ?? Vector3.Zero) * (State == ChickenState.Running ? RunSpeed : WalkSpeed);
        // On firm ground it does not fall; in the air each tenth of a second adds 1.5 metres a
        // second downwards.
        velocity = new Vector3(way.X, _motor.IsOnStableGround ? 0 : velocity.Y - Gravity * time, way.Z);
    }

    /// <summary>A fence or a wall: it looks for another way.</summary>
    void IMoverController.OnMovementHit(in Hit hit)
    {
        if (State is ChickenState.Walking or ChickenState.Caged && !_motor.IsStable(hit.Normal)) _target = SomewhereNearHome();
    }

    private Vector3? Direction() => State switch
    {
        ChickenState.Walking or ChickenState.Caged => Level(_target - Transform.Position),
        ChickenState.Running when Hero is { } hero => Flight(hero.Transform.Position),
        _ => null,
    };

    private Vector3 Flight(Vector3 hero)
    {
        // Points from the hero to the chicken's home, not to the chicken itself.
        var away = Level(_home - hero);
        var aside = Rotations.RightOf(away);
        // To the side on which it stands already, so that it never runs through his legs.
        if (Vector3.Dot(aside, Transform.Position - hero) < 0) aside = -aside;
        // At home it runs square to that line, 3.5 metres out at 45 degrees to it, and from 7
        // metres on along it. Level brings the blend back to length 1, without which it would run
        // slower in between.
        return Level(Vector3.Lerp(aside, away, Math.Clamp(Vector3.Distance(Transform.Position, _home) / RunAllowedRadius, 0, 1)));
    }

    private static Vector3 Level(Vector3 way)
    {
        way.Y = 0;
        // Too short a way has no direction, and normalizing zero would give NaN.
        return way.LengthSquared() < 1e-6f ? Vector3.Zero : Vector3.Normalize(way);
    }

    /// <summary>
    /// Height is left out, as targets lie at the height of home while the ground may rise or fall.
    /// </summary>
    private bool IsAt(Vector3 place) => Vector3.Distance(place with { Y = 0 }, Transform.Position with { Y = 0 }) <= (_isCaged ? CageTargetReached : TargetReached);

    private void SetState(ChickenState state)
    {
        // There it strolls and rests as it did outside.
        if (_isCaged && state == ChickenState.Walking) state = ChickenState.Caged;
        (State, _stateTime) = (state, 0);
        // While it is carried or stunned, neither gravity nor its own steps move it.
        _motor.Enabled = _motor.Capsule.Enabled = state is not (ChickenState.Caught or ChickenState.Knocked);
        _stars.Stop();
        switch (state)
        {
            case ChickenState.Idle:
                _pause = float.Lerp(0.8f, 3.5f, Chance.Rules.NextSingle());
                // Drawn while it rests; Walking only follows it.
                _target = SomewhereNearHome();
                break;
            case ChickenState.Caged:
                _target = SomewhereNearHome();
                break;
            case ChickenState.Caught:
                Mixer.Main.PlayOnceAt(Sounds.Grab, Transform.Position);
                break;
            case ChickenState.Running when Chance.Rules.NextSingle() < 0.5f:
                Cry();
                break;
            case ChickenState.Knocked:
                _stars.Play();
                Cry();
                break;
        }
        _body.Play(state switch
        {
            ChickenState.Walking or ChickenState.Caged => "Walk",
            ChickenState.Running => "Run",
            ChickenState.Caught => "Carried",
            ChickenState.Knocked => "Knocked",
            _ => "Idle",
        });
    }

    private Vector3 SomewhereNearHome()
    {
        var (sin, cos) = MathF.SinCos(Chance.Rules.NextSingle() * MathF.Tau);
        // The root spreads the places evenly over the circle; without it they would crowd in the
        // middle. A draw of 0.25 gives half the radius, 1.75 of 3.5 metres.
        return _home + new Vector3(cos, 0, sin) * (MathF.Sqrt(Chance.Rules.NextSingle()) * _roaming);
    }

    private void Cry() => Mixer.Main.PlayOnceAt(Sounds.ChickenPanic.Next(), Transform.Position, minDistance: 5, maxDistance: 40);

    private void ReportReach(bool isCatchable)
    {
        // Called in each frame, it speaks only on a change, so enter and exit take turns.
        if (isCatchable == _isCatchable) return;
        _isCatchable = isCatchable;
        (isCatchable ? OnCatchRangeEnter : OnCatchRangeExit)?.Invoke(this);
    }
}
