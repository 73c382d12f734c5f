/*
 * Shows one person at his thing as a still-standing model whose bones come from a movement shared
 * with others. PeopleAtWork calls Touchable, Watch and ComeBack at its looks: near the viewer he
 * gets a collider, farther off he is only a picture. Welcome calls LookAt, Call and LookAway, and
 * between the first and the last he has an animator of his own. When a car or rock comes, Leap
 * hides the picture and a real person from Pedestrians takes his place, until ComeBack shows it
 * again. IsThere, which is the visibility of Look, decides which of these steps apply.
 */
using Engine.Animation;
using Engine.Audio;
using Engine.Physics;
using Engine.Rendering;
using Game.Avatar;
using Game.Content;
using Game.Vehicles;
using Game.World;

namespace Game.City;

/// <summary>A person who is always found at the same thing.</summary>
public sealed class PersonAtWork
{
    /// <summary>Stretched by the renderer, as for things.</summary>
    private const float SeenWithin = 70;
    private const float Absence = 30, TurnsRoundIn = 0.5f;
    /// <summary>People sit upright in the street, and leaning back in a car.</summary>
    private const float Upright = -0.2f;

    private static readonly Vector3 Middle = new(0, 0.85f, 0), Size = new(0.45f, 1.7f, 0.4f);

    /// <summary>
    /// Shared by all of them as the buffer for one query; read it right after the call that filled
    /// it.
    /// </summary>
    private static readonly List<Collider> Found = [];

    private readonly Regular _regular;
    private readonly SharedMovement _movement;
    private readonly float _yaw;
    private readonly Vector3 _place;
    /// <summary>
    /// Exists only while he is there and near enough to be touched.
    /// </summary>
    private SceneObject? _body;
    /// <summary>
    /// Set from LookAt until LookAway; otherwise he moves with the shared bones.
    /// </summary>
    private Animator? _self;
    /// <summary>
    /// The earliest time on the clock at which he may return.
    /// </summary>
    private double _back;

    public PersonAtWork(CityPlan plan, Prop thing, Regular regular, Townsperson who, int variant)
    {
        (Thing, Who, _regular) = (thing, who, regular);
        _yaw = YawAt(thing, regular);
        var at = PlaceAt(thing, regular);
        Feet = plan.OnGround(at.X, at.Z);
        TakenRoom = RoomAt(plan, thing, regular);
        var sits = regular.Seat > 0;
        // A sitting person is drawn at the height of his seat, while Feet stays on the ground,
        // where his collider stands and from where he leaps.
        _place = sits ? at : Feet;
        _movement = SharedMovements.Of(regular.Does, variant);
        Look = Person.Extra(who.Wears, _movement.Bones);
        var figure = Matrix4x4.CreateScale(who.Wears.Stature) * Matrix4x4.CreateRotationX(sits ? Upright : 0);
        // The order matters: size and lean apply about his own origin, then he is turned, and only
        // then moved to his place.
        Look.Pose = figure * Matrix4x4.CreateRotationY(_yaw) * Matrix4x4.CreateTranslation(_place);
        (Look.Still, Look.VisibleTo) = (true, SeenWithin);
    }

    public Prop Thing { get; }
    public Townsperson Who { get; }
    public ModelInstance Look { get; }
    public Vector3 Feet { get; }
    public TakenRoom TakenRoom { get; }
    public bool IsThere => Look.Visible;
    public bool Sells => _regular.Does == "Sell";
    /// <summary>
    /// Yaw 0 looks along -Z, and a quarter turn along -X, in step with the rotation in Look.Pose.
    /// </summary>
    public Vector3 Facing => new(-MathF.Sin(_yaw), 0, -MathF.Cos(_yaw));
    public Vector3 Head => _place + Vector3.UnitY * ((_regular.Seat > 0 ? 0.85f : 1.62f) * Who.Wears.Stature.Y);

    public static TakenRoom RoomAt(CityPlan plan, Prop thing, Regular regular)
    {
        var at = PlaceAt(thing, regular);
        return TakenRoom.Of(plan.OnGround(at.X, at.Z) + Middle, Size, Rotations.Yaw(YawAt(thing, regular)));
    }

    /// <summary>
    /// Positive degrees lessen the yaw, which turns him towards the thing's right.
    /// </summary>
    private static float YawAt(Prop thing, Regular regular) => thing.Yaw - float.DegreesToRadians(regular.TurnDegrees);

    /// <summary>
    /// Ahead counts along the thing's -Z. At yaw 0, Right 1 and Ahead 2 put him 1 along X and -2
    /// along Z from it. Only the yaw of the thing is used, not any tilt.
    /// </summary>
    public static Vector3 PlaceAt(Prop thing, Regular regular) =>
        Vector3.Transform(new Vector3(regular.Right, regular.Seat, -regular.Ahead), Matrix4x4.CreateRotationY(thing.Yaw)) + thing.Position;

    /// <summary>The player is near enough to see every movement.</summary>
    public void Watch() => _movement.Watch();

    public void Touchable(bool isNear, SceneObject parent)
    {
        // Somebody who is away never counts as near, so no collider is made for an empty place.
        isNear &= IsThere;
        if (isNear == _body is not null) return;
        // A car that came while nobody could touch him has driven him off.
        if (isNear && PhysicsWorld.OverlapBox(Feet + Middle, Size, Rotations.Yaw(_yaw), Found, LayerMask.Of(GameLayers.Vehicle)) > 0)
        {
            Leap(Rotations.AsideOf(Found[0].Transform.Position - Feet));
            return;
        }
        _body?.Destroy();
        _body = isNear ? Embody(parent) : null;
    }

    private SceneObject Embody(SceneObject parent) => Scenes.Build(() =>
    {
        var body = new SceneObject("Regular", parent) { Layer = GameLayers.Character }.At(Feet, _yaw);
        body.Add(new BoxCollider { Center = Middle, Size = Size });
        body.Add(new Body(this));
        return body;
    });

    /// <summary>From now on he moves for himself, and his eyes follow that point.</summary>
    public void LookAt(Vector3 point, SceneObject parent)
    {
        // The animator is made once; later calls, one a frame from Welcome, only move the point he
        // looks at.
        if (_self is null)
        {
            _self = Scenes.Build(() =>
            {
                var head = new SceneObject("Attention", parent).At(_place, _yaw);
                var mover = head.Add(SharedMovements.Mover(_regular.Does));
                head.Add(new FaceLife());
                return mover;
            });
            // He joins the shared movement without a fade before the picture takes over his bones,
            // so that the change does not show.
            _self.Join(_movement.Leader, fade: 0);
            Look.Bones = _self.Palette;
        }
        _self.Look.Target = point;
    }

    /// <summary>He calls out, and waves if he stands. Answers how long it lasts.</summary>
    public float Call()
    {
        var clip = Who.Voice.Happy.Next();
        if (_self?.HasState("Beckon") == true) _self.Play("Beckon", fade: 0.3f);
        if (_self?.Get<FaceLife>() is { } face) face.Talking = clip.Length;
        Mixer.Main.PlayOnceAt(clip, Head, group: SoundsManager.Voice, minDistance: 2, maxDistance: Speech.Carries);
        return clip.Length;
    }

    /// <summary>He goes back to doing what others do.</summary>
    public void LookAway()
    {
        if (_self is not { } self) return;
        // Cleared at once, though the old animator lives on for the half second of its fade. If
        // LookAt makes a new one meanwhile, the callback leaves the bones alone and destroys only
        // the old.
        _self = null;
        self.Look.Target = null;
        self.Join(_movement.Leader, TurnsRoundIn);
        self.After(TurnsRoundIn, () =>
        {
            if (_self is null) Look.Bones = _movement.Bones;
            self.Object.Destroy();
        });
    }

    /// <summary>He leaps aside, and strolls on from there.</summary>
    public void Leap(Vector3 way)
    {
        // Several hits in a row bring only one real person, as the first has already hidden the
        // picture.
        if (!IsThere) return;
        Show(false);
        _back = Clock.Now + Absence;
        var person = Pedestrians.Bring(Who, Feet, Rotations.Yaw(_yaw));
        // LetGo gives him his stroll, so it comes before the leap is set as his state.
        Pedestrians.LetGo(person);
        person.States.CarAvoid.AvoidDirection = way;
        person.SetState(person.States.CarAvoid);
    }

    public void ComeBack()
    {
        // Asked again at each look of PeopleAtWork. He returns only after his absence, when his
        // place is out of view, his thing is not lying about knocked over and nothing fills the
        // room he needs.
        if (IsThere || Clock.Now < _back || Sight.Sees(Feet + Vector3.UnitY, 1)) return;
        var liesAbout = DestructibleEntityController.Destructibles.Exists(thing => thing.IsHit() && thing.Prop.Place == Thing);
        if (!liesAbout && Room.ForThing(Feet + Middle, Size, Rotations.Yaw(_yaw))) Show(true);
    }

    private void Show(bool isThere)
    {
        if (!isThere)
        {
            // The collider goes with the picture. After his return the next Touchable makes a new
            // one if the viewer is near.
            _body?.Destroy();
            _body = null;
        }
        // Its kept shadow comes and goes with it.
        Look.Still = false;
        Look.Visible = isThere;
        Look.Still = isThere;
    }

    /// <summary>What the hero bumps into, a rock hits, and a car pushes aside.</summary>
    private sealed class Body(PersonAtWork whose) : Component, ISlingshotTarget, IContactListener
    {
        void ISlingshotTarget.Struck(Vector3 direction) => whose.Leap(Rotations.AsideOf(direction));

        void IContactListener.OnContactEnter(in Contact contact)
        {
            if (contact.Other.Object.Layer == GameLayers.Vehicle) whose.Leap(Rotations.AsideOf(contact.Other.Transform.Position - Transform.Position));
        }
    }
}
