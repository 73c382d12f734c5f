/*
 * Dresses a race course for as long as its component lives. OnCreated puts a gate and a chequered
 * line at the end of the course, then walks along it and has three boards put up at each sharp
 * bend that it picks. The gate hangs under this component's own object, whereas the boards are
 * handed to DestructibleCheckController. They are therefore remembered in _boards, and OnDestroyed
 * takes them away one by one.
 */
using Engine.Physics;
using Engine.Rendering;
using Game.City;
using Game.Vehicles;
using Game.World;

namespace Game.Racing;

/// <summary>What shows the way while a race runs: boards with arrows across the wrong streets, and a gate at the finish.</summary>
public sealed class RaceTrackside : Component
{
    /// <summary>
    /// SharpBend is in radians, about 34 degrees; the others are metres.
    /// </summary>
    private const float SharpBend = 0.6f, BendReach = 11, Step = 4, BehindKerb = 1.4f;
    /// <summary>Side by side they close a street.</summary>
    private const float BoardWidth = 2.5f;
    /// <summary>Of the gate's model, from its middle to its posts.</summary>
    private const float GateHalf = 6, GateHeight = 6;

    private static readonly Part Left = Board("race_arrow_left"), Right = Board("race_arrow_right");

    private readonly List<StandingProp> _boards = [];

    public required Way Course { get; init; }

    protected override void OnCreated()
    {
        PutUpGate();
        // Without the controller there is a gate but no boards.
        if (DestructibleCheckController.Instance is { } things) PutUpBoards(things);
    }

    protected override void OnDestroyed()
    {
        if (DestructibleCheckController.Instance is not { } things) return;
        foreach (var board in _boards) things.TakeAway(board);
    }

    private void PutUpGate()
    {
        var (place, way) = Course.At(Course.Length);
        var road = CityScene.Plan.Routes.Nearest(place).Road;
        // START stands on one side of it, FINISH on the other.
        var gate = new SceneObject("Finish gate", Object).At(place, MathF.Atan2(way.X, way.Z));
        // Scales the model until its posts stand 1.4 m outside the road. A road 10 m wide gives
        // 6.4 / 6, about 1.07, and the colliders below are given in the model's unscaled measures.
        var size = (road.Width / 2 + BehindKerb) / GateHalf;
        gate.Transform.LocalScale = new(size);
        gate.Add(new ModelRenderer("goods/race_arch")).Look.Still = true;
        foreach (var side in (int[])[-1, 1]) gate.Add(new BoxCollider { Center = new(side * GateHalf, GateHeight / 2, 0), Size = new(0.7f, GateHeight, 0.7f), Surface = Surface.Metal });
        gate.Add(new StaticMeshRenderer(FinishLine(place, way, road.Width)));
    }

    private static StaticMesh FinishLine(Vector3 place, Vector3 way, float width)
    {
        const int rows = 3;
        const float tile = 0.7f, thickness = 0.02f;
        var joiner = new MeshJoiner("solid");
        var across = Rotations.RightOf(way);
        MeshData[] tiles = [.. new[] { "white", "black" }.Select(static colour => Shapes.Box(new(tile, thickness, tile), new(Colours.Linear(colour), 1)))];
        // Only whole tiles are laid, centred on the road: a width of 10 m gives 14 columns, whose
        // middles run from -4.55 m to 4.55 m.
        var count = (int)(width / tile);
        for (var column = 0; column < count; column++)
            for (var row = 0; row < rows; row++)
            {
                var at = place + across * ((column - (count - 1) / 2f) * tile) + way * (row * tile);
                // Each tile is turned first and moved afterwards; the other order would swing it
                // round the world's origin. Its height is taken from the ground at its own place,
                // and the small lift keeps it above the surface.
                joiner.Add(tiles[(column + row) % 2], Matrix4x4.CreateRotationY(MathF.Atan2(way.X, way.Z)) * Matrix4x4.CreateTranslation(CityScene.Plan.OnGround(at.X, at.Z) + Vector3.UnitY * thickness));
            }
        return new StaticMesh(joiner.ToMesh()) { CastsShadow = false };
    }

    private void PutUpBoards(DestructibleCheckController things)
    {
        // These limits keep both directions that BendAt compares for this place within the course.
        for (var along = BendReach; along < Course.Length - BendReach; along += Step)
        {
            var bend = BendAt(along);
            // Goes on while the next step bends more sharply, so that the boards stand at the
            // peak. With bends of 0.7, 1.2, 1.5 and 1.1 in a row, the third is chosen.
            if (MathF.Abs(bend) < SharpBend || MathF.Abs(bend) < MathF.Abs(BendAt(along + Step))) continue;
            Close(things, along, toRight: bend > 0);
            // With the loop's own step this skips 26 m, so that one turn isn't closed twice.
            along += BendReach * 2;
        }
    }

    /// <summary>Three boards across the way that goes straight on, where the course turns off.</summary>
    private void Close(DestructibleCheckController things, float along, bool toRight)
    {
        // The direction is taken before the bend and the road after it, so the boards face those
        // who arrive and stand just past the far edge of the road that the course turns into.
        var way = Course.At(along - BendReach).Direction;
        var newRoad = CityScene.Plan.Routes.Nearest(Course.At(along + BendReach * 2).Position).Road;
        var middle = Course.At(along).Position + way * (newRoad.Width / 2 + BehindKerb);
        for (var i = -1; i <= 1; i++)
        {
            // The boards are 2.3 m wide and 2.5 m apart, which leaves gaps of 0.2 m.
            var at = middle + Rotations.RightOf(way) * (i * BoardWidth);
            var part = toRight ? Right : Left;
            var board = new Prop(part.Name, CityScene.Plan.OnGround(at.X, at.Z), Rotations.YawOf(way));
            // Where somebody has parked, his car closes the way.
            if (Room.ForThing(board.Position + Vector3.UnitY, part.Max - part.Min, Rotations.Yaw(board.Yaw))) _boards.Add(things.PutUp(part, board));
        }
    }

    /// <summary>Radians that the course turns round this place; positive to the right.</summary>
    private float BendAt(float along)
    {
        var (before, after) = (Course.At(along - BendReach).Direction, Course.At(along + BendReach).Direction);
        // The cross and dot products on the ground plane give a signed angle, whatever the
        // vectors' lengths. Straight on gives 0; from +Z to -X gives atan2(1, 0), about 1.57.
        return MathF.Atan2(before.X * after.Z - before.Z * after.X, before.X * after.X + before.Z * after.Z);
    }

    private static Part Board(string name) => new(name, "goods/" + name, "sign", "place", "any", "street", new(-1.15f, 0, -0.3f), new(1.15f, 1.55f, 0.3f), 300, [(new(0, 0.8f, 0), new(2.2f, 1.5f, 0.3f))]);
}
