/*
 * Builds a stack of goods at an offer, carries it onto a car's roof and sets it down again at the
 * goal. OnCreated makes the pieces; StartPickup and StartDropOff both run Hop, which moves them
 * one by one and calls done once the last has landed. StartPickup also adds the RoofLoad that
 * sways the same list of pieces, and StartDropOff looks it up, so a pickup has to come first.
 * Leave decides what becomes of the pieces when the job ends.
 */
using Engine.Audio;
using Engine.Physics;
using Engine.Rendering;
using Game.Avatar;
using Game.City;
using Game.Content;
using Game.Vehicles;

namespace Game.Missions;

/// <summary>Boxes or barrels at the kerb: they hop onto the roof, wobble there in every bend, and hop off again.</summary>
public sealed class DeliveryItem_Goods : DeliveryItem
{
    private const float HopTime = 0.55f, HopHeight = 1.6f, BetweenHops = 0.14f;

    /// <summary>Metres to a hero who stands where they appear. Until he has gone they are in nobody's way: he would be caught between them and their owner.</summary>
    private const float Inside = 0.5f, RoomForHim = 1.5f;

    /// <summary>
    /// Bottom piece first; the index gives the height in the stack, the twist and the turn in the
    /// hop.
    /// </summary>
    private readonly List<SceneObject> _pieces = [];
    /// <summary>
    /// Starts false to match the colliders, which OnCreated adds disabled.
    /// </summary>
    private bool _isSolid;

    /// <summary>Without folder: goods/NAME.</summary>
    public required string Model { get; init; }
    /// <summary>What he says who hands it over.</summary>
    public required IReadOnlyList<StringLocalized> Words { get; init; }
    public int Count { get; init; } = 1;
    /// <summary>Metres from one to the next in the stack.</summary>
    public float Thickness { get; init; }
    public override float LongestStop => 4;
    protected override float StandsBack => 0.95f;

    public override void StartPickup(EnterExitVehicle car, Action done)
    {
        Person!.Say(Words.GetRandomItem(), Who.Voice.Hurry);
        Person!.Animator.Parameters.Trigger("Point");
        // Can be added before the hop, since RoofLoad passes over pieces until they have landed
        // and hang on the car.
        Object.Add(new RoofLoad { Car = car, Pieces = _pieces });
        var roof = car.Model.Shape.Roof;
        // The goal is worked out anew each frame, so the pieces still meet the roof if the car
        // rolls.
        Run(Hop(index => car.Transform.ToWorld(roof + Vector3.UnitY * (index * Thickness)), car.Transform, done));
    }

    public override void StartDropOff(EnterExitVehicle car, Vector3 place, Action done)
    {
        Get<RoofLoad>()!.Enabled = false;
        // Without a holder the pieces stay where they land and don't drive off with the car.
        Run(Hop(index => place + Vector3.UnitY * (index * Thickness), null, done));
    }

    public override void Leave(MissionEndState state)
    {
        base.Leave(state);
        // After a hop the pieces no longer hang under this object, so they need their own ending
        // here.
        foreach (var piece in _pieces)
        {
            if (state == MissionEndState.Success) piece.Add<GoneWhenUnseen>();
            else piece.Destroy();
        }
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        for (var i = 0; i < Count; i++)
        {
            var piece = new SceneObject(Model, Object);
            piece.Transform.LocalPosition = new Vector3(0, i * Thickness, 0);
            piece.Transform.LocalRotation = Rotations.Yaw(i * 0.35f);
            var look = piece.Add(new ModelRenderer($"goods/{Model}")).Look;
            if (Mission is IGoldenMission) look.Tint = Colours.Linear("ui_gold");
            var size = look.Model.Bounds;
            piece.Layer = GameLayers.Furniture;
            piece.Add(new BoxCollider { Center = size.Centre, Size = size.Size, Surface = Surface.Wood, Enabled = false });
            _pieces.Add(piece);
        }
    }

    protected override void OnFrame()
    {
        base.OnFrame();
        // Two distances keep the colliders from flickering: at 1 m the stack stays as it was,
        // solid or not. Without a hero, or while in use, it is never solid.
        SetSolid(!IsInUse && PlayerController.Instance is { } hero && Vector3.Distance(hero.Transform.Position, Transform.Position) > (_isSolid ? Inside : RoomForHim));
    }

    private void SetSolid(bool solid)
    {
        if (solid == _isSolid) return;
        _isSolid = solid;
        foreach (var piece in _pieces) piece.Get<BoxCollider>()!.Enabled = solid;
    }

    /// <summary>One after the other, the topmost last, so that they land in the same order.</summary>
    private IEnumerable<Wait> Hop(Func<int, Vector3> goal, Transform? holder, Action done)
    {
        var from = _pieces.ConvertAll(static piece => piece.Transform.Position);
        var landed = 0;
        // A lower piece never lands after a higher one, so landed is both the count and the index
        // of the first piece still moving. With no pieces, done is called at once.
        for (var time = 0f; landed < _pieces.Count; time += Clock.FrameTime)
        {
            for (var i = landed; i < _pieces.Count; i++)
            {
                // Piece 2 sets off at 0.28 s and lands at 0.83 s; until its turn the share is 0,
                // which holds it at its start.
                var share = Math.Clamp((time - i * BetweenHops) / HopTime, 0, 1);
                // Zero at both ends and highest halfway: 1.6 * 4 * 0.5 * 0.5 = 1.6 m.
                var arc = Vector3.UnitY * (HopHeight * 4 * share * (1 - share));
                _pieces[i].Transform.SetParent(null);
                _pieces[i].Transform.Position = Vector3.Lerp(from[i], goal(i), share) + arc;
                if (share < 1) continue;
                _pieces[i].Transform.SetParent(holder);
                Mixer.Main.PlayOnceAt(Sounds.HitWood.Next(), goal(i), volume: 0.5f);
                landed++;
            }
            yield return Wait.Frame;
        }
        done();
    }

    /// <summary>Leans out of bends and braking, further the higher it lies, and swings back.</summary>
    private sealed class RoofLoad : Component
    {
        private const float Stiffness = 90, Damping = 7, Limpness = 1.3f, MostLean = 0.28f;

        private Vector2 _lean, _swing;
        private Vector3 _lastVelocity;

        public required EnterExitVehicle Car { get; init; }
        public required List<SceneObject> Pieces { get; init; }

        protected override void OnStep()
        {
            if (Car.IsDestroyed) return;
            var velocity = Car.Car.Body.Velocity;
            var push = Car.Transform.DirectionToLocal((velocity - _lastVelocity) / Clock.StepTime);
            _lastVelocity = velocity;
            // A damped spring driven against the car's acceleration. Steady braking at 10 m/s²
            // settles at 10 * 1.3 / 90, about 0.14, half of MostLean; the damping is weak enough
            // to let it swing past first.
            _swing += (new Vector2(-push.X, -push.Z) * Limpness - _lean * Stiffness - _swing * Damping) * Clock.StepTime;
            _lean = Vector2.Clamp(_lean + _swing * Clock.StepTime, new(-MostLean), new(MostLean));
        }

        protected override void OnFrame()
        {
            var roof = Car.Model.Shape.Roof;
            for (var i = 0; i < Pieces.Count; i++)
            {
                var piece = Pieces[i].Transform;
                if (piece.Parent != Car.Transform) continue;
                var height = piece.LocalPosition.Y - roof.Y;
                // Computed from the roof and the unchanged height, so the shift doesn't add up
                // over frames. At full lean a piece 0.5 m up moves 0.14 m, the lowest not at all.
                piece.LocalPosition = new Vector3(roof.X + _lean.X * height, piece.LocalPosition.Y, roof.Z + _lean.Y * height);
                // Repeats the yaw from OnCreated, so the pieces keep their twist against each
                // other.
                piece.LocalRotation = Quaternion.CreateFromAxisAngle(Vector3.UnitZ, -_lean.X * 0.6f) * Quaternion.CreateFromAxisAngle(Vector3.UnitX, _lean.Y * 0.6f) * Rotations.Yaw(i * 0.35f);
            }
        }
    }

    /// <summary>A neighbour will have taken it in while the player looked away.</summary>
    private sealed class GoneWhenUnseen : Component
    {
        private const float Shortest = 4;

        private readonly double _since = Clock.Now;

        protected override void OnFrame()
        {
            if (Clock.Now > _since + Shortest && !Sight.Sees(Transform.Position, 0.6f)) Object.Destroy();
        }
    }
}
