/*
 * Turns the events and values of a FightingCharacter into animation, sound, sparks and gloves,
 * without deciding anything about the fight. Changes of state arrive in Show, damage in Feel, and
 * landed punches of either boxer in Freeze. For one punch the order is Freeze, then Feel, then
 * Show if the state changes, because Strike raises the hit before TakeDamage. OnFrame feeds speed,
 * gaze and charge, and eases the glove size that OnLateFrame then applies at the hands.
 */
using Engine.Animation;
using Engine.Audio;
using Engine.Physics;
using Engine.Rendering;
using Game.Content;

namespace Game.Boxing;

/// <summary>Shows what a boxer does and feels: movements, gloves, and the flash of a punch that sat.</summary>
public sealed class FighterBody : Component
{
    private const float GloveSize = 1.15f, ChargedSize = 1.9f, FreezeAfter = 0.02f, FreezeFor = 0.07f;

    /// <summary>
    /// Index 0 is the left glove and 1 the right; only the right one swells and flashes during a
    /// charge.
    /// </summary>
    private readonly SceneObject[] _gloves = new SceneObject[2];
    private Animator _body = null!;
    /// <summary>
    /// Loops, so it sounds until someone stops it: Show does on every state but Charging, and
    /// OnDestroyed does at the end.
    /// </summary>
    private readonly SoundSource _charge = new() { Clip = Sounds.Charge, Loop = true, SpatialBlend = 1, MinDistance = 6, MaxDistance = 40, Volume = 0.7f, Group = SoundsManager.Machines };
    private ParticleEmitter _impact = null!, _stars = null!;
    private float _gloveSize = GloveSize;
    private LimpFigure? _limp;

    public required FightingCharacter Fighter { get; init; }
    /// <summary>He has been knocked out and lies still.</summary>
    public bool LiesStill => _limp is { IsLimp: true, IsAtRest: true };

    protected override void OnCreated()
    {
        // Animator and ModelRenderer must already be on the object: FightingCharacter calls
        // Person.Embody before it adds this component.
        _body = Get<Animator>()!;
        Get<ModelRenderer>()!.Look.Tint = BoxingGym.InTheRing;
        for (var i = 0; i < 2; i++)
        {
            _gloves[i] = new SceneObject("Glove", Object);
            _gloves[i].Add(new ModelRenderer(i == 0 ? "goods/boxing_glove_l" : "goods/boxing_glove_r")).Look.Paint = Colours.Linear(Fighter.Style.Colour);
            _gloves[i].Get<ModelRenderer>()!.Look.Tint = BoxingGym.InTheRing;
        }
        _impact = new SceneObject("Impact", Object).Add(new ParticleEmitter(ParticleStyles.Impact));
        _stars = new SceneObject("Stars", Object).Add(new ParticleEmitter(ParticleStyles.SeeingStars));
        _stars.Transform.LocalPosition = Vector3.UnitY * 1.8f;
        Fighter.OnStateChanged += Show;
        Fighter.OnDamageTaken += Feel;
        FightingCharacter.OnCharacterHit += Freeze;
    }

    protected override void OnDestroyed() => _charge.Stop();

    protected override void OnFrame()
    {
        var forward = Vector3.Dot(Fighter.Velocity, Transform.Forward);
        var speed = Fighter.Velocity.Length();
        // Negative only when he clearly moves backwards. Straight back at 2 gives -2, while a pure
        // sidestep at 2 stays +2; the margin of 0.2 keeps the sign from flickering as he circles.
        _body.Parameters["Speed"] = forward < -0.2f ? -speed : speed;
        if (Fighter.Opponent is { } other) _body.Look.Target = other.Transform.Position + Vector3.UnitY * 1.6f;
        // Grows in step with the charge: after 0.6 of 1.2 seconds the goal is 1.15 + 0.75 * 0.5 =
        // 1.525.
        var wanted = Fighter.State == FightingState.Charging ? GloveSize + (ChargedSize - GloveSize) * Fighter.StateTime / FightingCharacter.ChargeTime : GloveSize;
        if (Fighter.State == FightingState.Charging)
        {
            // The nearer the punch, the shriller and the brighter: time to lift one's guard.
            var share = Fighter.StateTime / FightingCharacter.ChargeTime;
            (_charge.Position, _charge.Pitch) = (Transform.Position, 0.8f + share * 0.9f);
            // The sine swings the bracket between 0 and 0.6, so the flash never goes below zero
            // and its peak rises with the charge.
            _gloves[1].Get<ModelRenderer>()!.Look.Flash = share * (0.3f + 0.3f * MathF.Sin(Fighter.StateTime * 40));
        }
        // Closes a part of the gap each frame, about 0.15 of it at 60 frames a second. The cap at
        // 1 keeps a long frame from overshooting the goal.
        _gloveSize += (wanted - _gloveSize) * MathF.Min(1, Clock.FrameTime * 9);
    }

    protected override void OnLateFrame()
    {
        for (var i = 0; i < 2; i++)
        {
            var hand = _body.Bone(i == 0 ? "hand_l" : "hand_r");
            _gloves[i].Transform.Place(hand.Translation, TurnOf(hand));
            _gloves[i].Transform.LocalScale = new(i == 0 ? GloveSize : _gloveSize);
        }
    }

    /// <summary>Broad or tall bodies also bend the axes of their hands.</summary>
    private static Quaternion TurnOf(in Matrix4x4 hand)
    {
        // Width and height may be scaled differently, which leaves the axes neither of length 1
        // nor at right angles, and a quaternion needs both. So z is kept, y is built square to z
        // and the old x, and x follows from these two; it needs no normalizing, as both are
        // already unit vectors.
        var z = Vector3.Normalize(new(hand.M31, hand.M32, hand.M33));
        var y = Vector3.Normalize(Vector3.Cross(z, new(hand.M11, hand.M12, hand.M13)));
        var x = Vector3.Cross(y, z);
        return Quaternion.CreateFromRotationMatrix(new(x.X, x.Y, x.Z, 0, y.X, y.Y, y.Z, 0, z.X, z.Y, z.Z, 0, 0, 0, 0, 1));
    }

    /// <summary>
    /// The punch is the last one he began and comes along with every state, so it only means
    /// something while he is Punching.
    /// </summary>
    private void Show(FightingState state, AttackType punch)
    {
        _body.Parameters.Set("Blocking", state == FightingState.Blocking);
        _body.Parameters.Set("Charging", state == FightingState.Charging);
        if (state == FightingState.Charging) _charge.Play();
        else
        {
            _charge.Stop();
            _gloves[1].Get<ModelRenderer>()!.Look.Flash = 0;
        }
        switch (state)
        {
            // Has to stand before the general Punching case, which would otherwise take the parry
            // too. The sparks fly at once, though the blow itself lands only after HandArrives.
            case FightingState.Punching when punch == AttackType.Parry:
                _body.Parameters.Trigger("Cross");
                Play(Sounds.Parry, 1, 1);
                _impact.Transform.Position = Transform.Position + Vector3.UnitY * 1.4f + Transform.Forward * 0.4f;
                _impact.Emit(30);
                break;
            case FightingState.Punching:
                _body.Parameters.Trigger(punch switch { AttackType.Jab => "Jab", AttackType.PowerPunch => "Power", _ => "Cross" });
                Play(Sounds.Whoosh, punch == AttackType.PowerPunch ? 0.8f : 1.2f, 0.5f);
                break;
            case FightingState.Victory: _body.Parameters.Trigger("Victory"); break;
            case FightingState.Lose:
                _stars.Emit(12);
                FallOver();
                Play(Sounds.KnockOut, 1, 1);
                break;
            // TakeDamage sets the reeling time before it changes the state, so IsStunned is
            // already right here. An ordinary reel gets its movement from Feel.
            case FightingState.Reeling when Fighter.IsStunned:
                _stars.Emit(8);
                break;
            case FightingState.Idle:
                _body.Play("Guard");
                break;
        }
    }

    private void Feel(AttackType kind, bool blocked)
    {
        // The emitter is shared with the parry in Show, so each sets the place anew before
        // emitting.
        _impact.Transform.Position = Transform.Position + Vector3.UnitY * (blocked ? 1.35f : 1.55f) + Transform.Forward * 0.25f;
        _impact.Emit(kind is AttackType.Jab ? 6 : 16);
        Play(blocked ? Sounds.Block : kind == AttackType.Jab ? Sounds.PunchLight : Sounds.PunchHeavy, 1, blocked ? 0.8f : 1);
        // Health is already lowered when this is called. The last punch therefore plays no hit
        // movement; Show lets him fall right afterwards.
        if (!Fighter.IsDead) _body.Parameters.Trigger(blocked ? "BlockHit" : kind == AttackType.Jab ? "Hit" : "BodyHit");
        if (Get<ModelRenderer>() is not { } skin || blocked) return;
        Tween.To(0.35f, 0, 0.2f, strength => skin.Look.Flash = strength).For(this);
    }

    /// <summary>The last punch takes him off his feet, and nothing holds him any more.</summary>
    private void FallOver()
    {
        _limp ??= Object.Add(new LimpFigure { LimbLayer = GameLayers.Ragdoll });
        _limp.Fall(-Transform.Forward * 2.4f + Vector3.UnitY * 1.6f);
        // An extra push at the head, so that it leads the fall; skipped if the ragdoll has no such
        // part.
        _limp.Ragdoll.BodyOf("head")?.AddForce(-Transform.Forward * 14 + Vector3.UnitY * 6, ForceMode.Impulse);
    }

    /// <summary>Both stand still for a moment when a punch sits: that is its weight.</summary>
    private void Freeze(FightingCharacter attacker, FightingCharacter hit, AttackType kind)
    {
        // The signal is static and reports the punches of all boxers, so those of others are
        // sorted out here.
        if (Fighter != attacker && Fighter != hit) return;
        After(FreezeAfter, () => _body.Speed = 0.08f);
        // A jab slows the animation from 0.02 to 0.09 seconds after the hit, any other punch until
        // 0.16. Only the animator slows down; the fight's own timers run on.
        After(FreezeAfter + (kind == AttackType.Jab ? FreezeFor : FreezeFor * 2), () => _body.Speed = 1);
    }

    private void Play(Takes takes, float pitch, float volume) => Play(takes.Next(), pitch, volume);
    private void Play(Clip clip, float pitch, float volume) => Mixer.Main.PlayOnceAt(clip, Transform.Position, volume, pitch, minDistance: 6, maxDistance: 60);
}
