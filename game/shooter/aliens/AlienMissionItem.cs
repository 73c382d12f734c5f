/*
 * Puts the giver of pizza together, lets him call to a player who comes near, and keeps the aliens
 * that belong to his place. Build makes the figure, the open box, the turning sign and two
 * colliders; from then on OnFrame runs his talk, and the trigger handlers announce the player's
 * coming and going through static signals. The mission's idle state answers the first of these,
 * and its spawning state later calls SpawnAliens. Those aliens stay in this object's list until
 * ClearAliens, which AlienMission.End calls before it destroys the giver.
 */
using Engine.Animation;
using Engine.Audio;
using Engine.Physics;
using Engine.Rendering;
using Engine.UI;
using Game.Avatar;
using Game.Content;
using Game.Missions;
using Game.Navigation;
using Game.Vehicles;

namespace Game.Shooter;

/// <summary>A perfectly normal human who gives away pizza at the roadside.</summary>
public sealed class AlienMissionItem : MissionItem, ITriggerListener
{
    private const float Reach = 1.7f, CallsWithin = 14, BubbleHeight = 2.15f, Between = 5, SignHeight = 3;

    /// <summary>In his arms, before his chest.</summary>
    private static readonly Vector3 BoxInArms = new(0, 0.9f, -0.40f);
    private static readonly StringLocalized[] Lines = [AlienHunt.FreePizza, AlienHunt.TotallyHuman, AlienHunt.FromHere];

    private readonly List<Alien> _spawnedAliens = [];
    private WorldMark? _bubble;
    /// <summary>
    /// Starts full, so the first line comes as soon as the player is near and not five seconds
    /// later.
    /// </summary>
    private float _sinceLine = Between;
    private int _line;

    public static Signal<AlienMissionItem> OnAlienMissionTriggerEntered { get; set; } = new();
    public static Signal<AlienMissionItem> OnAlienMissionTriggerExit { get; set; } = new();

    public override JobKind Kind => JobKind.Alien;
    public override bool IsFor(EposideType goal) => goal == EposideType.AliensHunted;
    public required AlienMissionOrientation LocationOrientation { get; init; }
    public required Animator Body { get; init; }
    public bool PlayerEnteredConditionalTrigger { get; private set; }

    public static AlienMissionItem Build(AlienMissionOrientation spot, SceneObject holder) => Scenes.Build(() =>
    {
        var thing = new SceneObject("Alien mission giver", holder) { Layer = GameLayers.Character };
        thing.Transform.Place(Room.StandingNear(spot.Position), spot.Rotation);
        var figure = new SceneObject("Figure", thing);
        var body = Person.Embody(figure, People.NormalHuman, Movements.Townsfolk);
        var arms = body.Layer("Arms");
        body.Play("Carry", arms);
        body.SetLayerWeight(arms, 1);

        var box = new SceneObject("Pizza box", figure);
        box.Transform.LocalPosition = BoxInArms;
        box.Transform.LocalScale = new(0.5f);
        var look = box.Add(new ModelRenderer("goods/pizza_box")).Look;
        var lid = look.Model.File.FindNode("lid");
        // Turned first and moved after, so the lid swings about its own node; the other way round
        // it would circle its parent's origin. 2.0 radians open it by about 115 degrees.
        look.SetNodePose(lid, Matrix4x4.CreateRotationX(2.0f) * Matrix4x4.CreateTranslation(look.Model.File.Nodes[lid].Position));

        var sign = new SceneObject("Sign", thing);
        sign.Add(new MissionObjectAnimator { yOffset = SignHeight });
        // Upright, so that the topping shows from afar.
        var slice = new SceneObject("Slice", sign);
        slice.Transform.LocalScale = new(2);
        slice.Transform.LocalRotation = Quaternion.CreateFromAxisAngle(Vector3.UnitX, MathF.PI / 2 - 0.2f);
        slice.Add(new ModelRenderer("goods/pizza_slice"));

        // The centre lies at half the height, so the capsule stands on the ground. The handlers
        // below tell it from the sphere by own.IsTrigger.
        thing.Add(new CapsuleCollider { Radius = 0.3f, Height = 1.75f, Center = new(0, 0.875f, 0), Surface = Surface.Flesh });
        thing.Add(new SphereCollider { Radius = Reach, Center = new(0, 0.8f, 0), IsTrigger = true });
        return thing.Add(new AlienMissionItem { LocationOrientation = spot, Body = body });
    });

    /// <summary>They come down one after another.</summary>
    public int SpawnAliens()
    {
        // The delay grows with the list: 1.6, 2.05, 2.5 seconds and so on, up to 4.3 for the
        // seventh. A second call without ClearAliens would go on from the old count and return the
        // sum of both.
        const float firstAfter = 1.6f, apart = 0.45f;
        foreach (var point in LocationOrientation.AlienSpawnPositions)
            _spawnedAliens.Add(Alien.Land(Room.StandingNear(point), firstAfter + apart * _spawnedAliens.Count));
        return _spawnedAliens.Count;
    }

    public void ClearAliens()
    {
        foreach (var alien in _spawnedAliens) alien.Clear();
        _spawnedAliens.Clear();
    }

    protected override void OnFrame()
    {
        if (PlayerController.Instance is not { Object.ActiveInHierarchy: true } hero)
        {
            Hush();
            return;
        }
        var isNear = Vector3.DistanceSquared(hero.Transform.Position, Transform.Position) < CallsWithin * CallsWithin;
        Body.Look.Target = isNear ? hero.Transform.Position + Vector3.UnitY * 1.6f : null;
        // Runs on while the player is away, so one who returns after more than five seconds is
        // greeted at once.
        _sinceLine += Clock.FrameTime;
        if (!isNear) Hush();
        else if (_sinceLine > Between) Say(Lines[_line++ % Lines.Length]);
    }

    /// <summary>
    /// The bubble hangs in the HUD and not under this object, so it must be taken down here.
    /// </summary>
    protected override void OnDeactivated() => Hush();

    /// <summary>Also a player who was still in the air, or in a car, when he came in.</summary>
    void ITriggerListener.OnTriggerStay(Collider own, Collider other)
    {
        // Asked again on every stay until the player is at ease; the flag then keeps the signal to
        // one for each visit.
        if (PlayerEnteredConditionalTrigger || !own.IsTrigger || other.Object.Tag != "Player") return;
        if (PlayerController.Instance is not { IsAtEase: true }) return;
        PlayerEnteredConditionalTrigger = true;
        OnAlienMissionTriggerEntered.Invoke(this);
    }

    void ITriggerListener.OnTriggerExit(Collider own, Collider other)
    {
        // Without an announced entry there is no exit either, so listeners get the two in pairs.
        if (!PlayerEnteredConditionalTrigger || !own.IsTrigger || other.Object.Tag != "Player") return;
        PlayerEnteredConditionalTrigger = false;
        OnAlienMissionTriggerExit.Invoke(this);
    }

    private void Say(StringLocalized line)
    {
        Hush();
        _sinceLine = 0;
        // The place is given as a function, so the mark can follow him if he moves.
        _bubble = new WorldMark(() => Transform.Position + Vector3.UnitY * BubbleHeight) { VisibleTo = 30 };
        _bubble.Add(new SpeechBubble(line, 300));
        GameWindow.Canvas.Hud.Add(_bubble);
        Mixer.Main.PlayOnceAt(Sounds.AlienChatter.Next(), Transform.Position, 0.6f, 0.75f, SoundsManager.Voice, 3, 25);
    }

    private void Hush()
    {
        _bubble?.Destroy();
        _bubble = null;
    }
}
