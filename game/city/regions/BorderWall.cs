using Engine.Physics;
using Game.Avatar;
using Game.Content;
using Game.Hud;
using Game.Vehicles;
using Game.World;

namespace Game.City;

/// <summary>
/// Stands unseen along the whole border of a closed area: over ramparts and mountains, and past their ends. Whoever got
/// beyond by other ways may always come home.
/// </summary>
public sealed class BorderWall : Component, IContactListener
{
    private const float Thickness = 2, Depth = 20, Height = 200, LookEvery = 0.2f;
    /// <summary>Metres to either side of a barrier, where one area or the other begins for certain.</summary>
    private const float Beside = 10;
    /// <summary>From nearer by, the barrier says itself why it is closed.</summary>
    private const float BarrierSeen = 40, SecondsBetweenWords = 8;
    /// <summary>Of a hero who leans against it.</summary>
    private const float Girth = 0.4f;

    private static readonly LayerMask Travellers = LayerMask.Of(GameLayers.Player, GameLayers.Vehicle), Edge = LayerMask.Of(GameLayers.Edge);

    private readonly List<Collider> _found = [];
    private readonly CityPlan _plan;
    private readonly BoxesCollider _wall;
    private readonly Area[] _sides;
    private readonly Vector3 _barrier;
    private double _nextWords;
    private float _untilLook;

    private BorderWall(CityPlan plan, Place border, BoxesCollider wall)
    {
        (_plan, _wall, _barrier) = (plan, wall, border.Position);
        _sides = [AreaBeside(-1), AreaBeside(1)];

        Area AreaBeside(int side)
        {
            var at = border.Position + border.Forward * (side * Beside);
            return plan.AreaAt(at.X, at.Z);
        }
    }

    /// <summary>It keeps the hero where he is.</summary>
    public bool Holds => _wall.Enabled;

    public static BorderWall PutUp(CityPlan plan, Place border, Border line)
    {
        var boxes = line.Pieces.Select(static piece =>
        {
            var middle = (piece.From + piece.To) / 2;
            return new BoxesCollider.Box(new(middle.X, Height / 2 - Depth, middle.Y), new(Vector2.Distance(piece.From, piece.To) + Thickness, Height, Thickness), piece.Yaw);
        });
        var thing = new SceneObject($"{border.Name} wall") { Layer = GameLayers.Edge, Tag = Edges.Tag };
        return thing.Add(new BorderWall(plan, border, thing.Add(new BoxesCollider { Boxes = [.. boxes], Enabled = false })));
    }

    protected override void OnFrame()
    {
        _untilLook -= Clock.FrameTime;
        if (_untilLook > 0 || PlayerController.Instance is not { } hero) return;
        _untilLook = LookEvery;
        var isClosed = ClosedTo(hero) is not null;
        // Who is on his way through is not caught in it.
        if (isClosed != Holds && !(isClosed && IsBeingPassed())) _wall.Enabled = isClosed;
        if (Holds && IsHeld(hero)) Explain(hero);
    }

    void IContactListener.OnContactEnter(in Contact contact)
    {
        if (RaceCarPhysics.PlayerCar is { } car && contact.Other.Rigidbody == car.Body && PlayerController.Instance is { } hero) Explain(hero);
    }

    private bool IsHeld(PlayerController hero) =>
        hero.Motor.IsRunning && PhysicsWorld.OverlapSphere(hero.Transform.Position + Vector3.UnitY, Girth, _found, Edge) > 0 && _found.Contains(_wall);

    /// <summary>On a mountain he would wonder what holds him.</summary>
    private void Explain(PlayerController hero)
    {
        if (Clock.Now < _nextWords || Vector3.Distance(hero.Transform.Position, _barrier) < BarrierSeen || ClosedTo(hero) is not { } area) return;
        _nextWords = Clock.Now + SecondsBetweenWords;
        SnackBar.I?.Show(new(MapTexts.NameOf(area), OpenAreas.Barred(area) ?? default, "lock"));
    }

    /// <summary>The area beyond, if he may not go there. Where he is already, he can't be refused.</summary>
    private Area? ClosedTo(PlayerController hero)
    {
        var here = _plan.AreaAt(hero.Transform.Position.X, hero.Transform.Position.Z);
        foreach (var area in _sides)
            if (area != here && OpenAreas.Barred(area) is not null) return area;
        return null;
    }

    /// <summary>The people of the town drive through at any time.</summary>
    private bool IsBeingPassed()
    {
        foreach (var box in _wall.Boxes)
            if (PhysicsWorld.OverlapBox(box.Center, box.Size, Rotations.Yaw(box.Yaw), _found, Travellers) > 0
                && _found.Exists(static one => one.Object.Layer == GameLayers.Player || one.Rigidbody is { IsKinematic: false })) return true;
        return false;
    }
}
