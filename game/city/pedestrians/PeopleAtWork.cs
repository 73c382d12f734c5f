using Engine.Physics;
using Engine.Platform;
using Engine.Rendering;
using Game.Avatar;
using Game.Content;
using Game.World;

namespace Game.City;

/// <summary>
/// Sellers behind their goods, guests at their tables, old men on their benches. They are pictures that share their
/// movements, until a car or a rock comes their way: then somebody real leaps aside in their place.
/// </summary>
public sealed class PeopleAtWork : Component
{
    /// <summary>Stretched by the renderer, as for things.</summary>
    private const float SeenWithin = 105;
    private const float TouchedWithin = 16, MindsCarsWithin = 45, Absence = 30;
    private const int FramesBetweenLooks = 10, StepsBetweenLooks = 4, Variants = 3;

    private readonly List<Somebody> _all = [];
    private readonly List<Somebody> _near = [];
    private readonly Random _chance = new(23);
    private int _steps, _last;

    public required CityPlan Plan { get; init; }

    public static void Furnish(CityPlan plan, SceneObject parent)
    {
        parent.Add<SharedMovements>();
        parent.Add(new PeopleAtWork { Plan = plan });
    }

    /// <summary>Whoever is usually found at such a thing comes, or stays at home today.</summary>
    public void Invite(string part, Prop thing)
    {
        foreach (var regular in Regulars.All.GetValueOrDefault(part) ?? [])
        {
            if (_chance.NextSingle() >= regular.Share) continue;
            // Never two of the same kind side by side.
            _last = (_last + 1 + _chance.Next(Townsperson.All.Length - 1)) % Townsperson.All.Length;
            var somebody = new Somebody(Plan, thing, regular, Townsperson.All[_last], _chance.Next(Variants));
            _all.Add(somebody);
            RenderWorld.Main.Add(somebody.Look);
        }
    }

    protected override void OnCreated()
    {
        foreach (var (part, thing) in Scenes.FindFirst<CityScenery>()?.Things ?? []) Invite(part.Name, thing);
        Facts.Tell("peopleAtWork", () => _all.Count(static somebody => somebody.IsThere));
    }

    protected override void OnFrame()
    {
        if (Clock.Frame % FramesBetweenLooks != 0) return;
        var viewer = Cameras.View.Position;
        _near.Clear();
        foreach (var somebody in _all)
        {
            var away = Vector3.DistanceSquared(somebody.Feet, viewer);
            somebody.Touchable(away < TouchedWithin * TouchedWithin, Object);
            if (away < MindsCarsWithin * MindsCarsWithin) _near.Add(somebody);
            somebody.ComeBack();
        }
    }

    protected override void OnStep()
    {
        if (++_steps % StepsBetweenLooks != 0 || !NPC_Trigger_CarAvoid.IsAnyDanger()) return;
        foreach (var somebody in _near)
            if (NPC_Trigger_CarAvoid.WayOut(somebody.Feet) is { } way) somebody.Leap(way);
    }

    protected override void OnDestroyed()
    {
        foreach (var somebody in _all) RenderWorld.Main.Remove(somebody.Look);
    }

    /// <summary>What the hero bumps into, a rock hits, and a car pushes aside.</summary>
    private sealed class Body(Somebody whose) : Component, ISlingshotTarget, IContactListener
    {
        void ISlingshotTarget.Struck(Vector3 direction) => whose.Leap(RightOf(direction));

        void IContactListener.OnContactEnter(in Contact contact)
        {
            if (contact.Other.Object.Layer == GameLayers.Vehicle) whose.Leap(RightOf(contact.Other.Transform.Position - Transform.Position));
        }

        private static Vector3 RightOf(Vector3 way) => Vector3.Normalize(new Vector3(-way.Z, 0, way.X) + Vector3.UnitX * 1e-4f);
    }

    private sealed class Somebody
    {
        /// <summary>People sit upright in the street, and leaning back in a car.</summary>
        private const float Upright = -0.2f;

        private readonly Townsperson _who;
        private readonly float _yaw;
        private SceneObject? _body;
        private double _back;

        public Somebody(CityPlan plan, Prop thing, Regular regular, Townsperson who, int variant)
        {
            _who = who;
            _yaw = thing.Yaw - float.DegreesToRadians(regular.TurnDegrees);
            var at = Vector3.Transform(new Vector3(regular.Right, regular.Seat, -regular.Ahead), Matrix4x4.CreateRotationY(thing.Yaw)) + thing.Position;
            Feet = plan.OnGround(at.X, at.Z);
            var sits = regular.Seat > 0;
            Look = Person.Extra(who.Wears, SharedMovements.Of(regular.Does, variant));
            Look.Pose = Matrix4x4.CreateScale(who.Wears.Stature) * Matrix4x4.CreateRotationX(sits ? Upright : 0) * Matrix4x4.CreateRotationY(_yaw) * Matrix4x4.CreateTranslation(sits ? at : Feet);
            (Look.Still, Look.VisibleTo) = (true, SeenWithin);
        }

        public ModelInstance Look { get; }
        public Vector3 Feet { get; }
        public bool IsThere => Look.Visible;

        public void Touchable(bool isNear, SceneObject parent)
        {
            isNear &= IsThere;
            if (isNear == _body is not null) return;
            _body?.Destroy();
            _body = !isNear ? null : Scenes.Build(() =>
            {
                var body = new SceneObject("Regular", parent) { Layer = GameLayers.Character }.At(Feet, _yaw);
                body.Add(new BoxCollider { Center = new(0, 0.85f, 0), Size = new(0.45f, 1.7f, 0.4f) });
                body.Add(new Body(this));
                return body;
            });
        }

        /// <summary>He leaps aside, and strolls on from there.</summary>
        public void Leap(Vector3 way)
        {
            if (!IsThere) return;
            Show(false);
            _back = Clock.Now + Absence;
            var person = Pedestrians.Bring(_who, Feet, Rotations.Yaw(_yaw));
            Pedestrians.LetGo(person);
            person.States.CarAvoid.AvoidDirection = way;
            person.SetState(person.States.CarAvoid);
        }

        public void ComeBack()
        {
            if (!IsThere && Clock.Now > _back && !Sight.Sees(Feet + Vector3.UnitY, 1)) Show(true);
        }

        private void Show(bool isThere)
        {
            if (!isThere)
            {
                _body?.Destroy();
                _body = null;
            }
            // Its kept shadow comes and goes with it.
            Look.Still = false;
            Look.Visible = isThere;
            Look.Still = isThere;
        }
    }
}
