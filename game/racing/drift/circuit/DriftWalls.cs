/*
 * Lines both sides of the circuit with walls, and its bends with kerbs. PutUp cuts the lap into
 * pieces, and Between gives each piece its middle, yaw and length from two points on the circuit.
 * What is seen is joined into one mesh, while collisions come from separate, much taller boxes on
 * the Edge layer, which the crash detection counts as an obstacle.
 */
using Engine.Physics;
using Engine.Rendering;

namespace Game.Racing;

/// <summary>Red and white on both sides: kerbs where the asphalt ends, and walls where the fun ends.</summary>
public static class DriftWalls
{
    private const float Piece = 3, Height = 0.85f, Thickness = 0.5f, KerbAside = 6.9f, KerbWidth = 0.8f;
    /// <summary>No car flies over it.</summary>
    private const float UnseenHeight = 8;
    private const float BendWithKerbs = 1 / 90f;

    private static readonly string[] Colours = ["container_red", "limewash"];

    public static void PutUp(DriftCircuit circuit)
    {
        var joiner = new MeshJoiner("solid");
        // They overlap where the circuit bends: the second colour stays a little within the first.
        MeshData[] walls = [.. Colours.Select(static (colour, i) => Shapes.Box(new(Thickness - 0.03f * i, Height - 0.03f * i, Piece + 0.16f), Ink(colour)))];
        MeshData[] kerbs = [.. Colours.Select(static colour => Shapes.Box(new(KerbWidth, 0.16f, Piece / 2), Ink(colour)))];
        var boxes = new List<BoxesCollider.Box>();
        // Rounded down, then the lap is shared out evenly: 1000 metres give 333 pieces of about
        // 3.003, and the last ends just where the first begins, without a gap.
        var count = (int)(circuit.Length / Piece);
        foreach (var side in (int[])[-1, 1])
            for (var i = 0; i < count; i++)
            {
                float from = circuit.Length * i / count, to = circuit.Length * (i + 1) / count;
                var (middle, yaw, length) = Between(circuit.Point(from, side * DriftCircuit.WallAside), circuit.Point(to, side * DriftCircuit.WallAside));
                // Beside the middle line a piece is longer on the outside of a bend and shorter on
                // the inside, so the box is stretched to the measured length.
                var stretch = Matrix4x4.CreateScale(1, 1, length / Piece);
                // Halving the index before the remainder changes the colour after every second
                // piece, about every six metres.
                joiner.Add(walls[i / 2 % 2], stretch * Matrix4x4.CreateRotationY(yaw) * Matrix4x4.CreateTranslation(middle + Vector3.UnitY * (Height / 2)));
                // Reaches from 0.5 below the ground to 7.5 above it; the extra 0.3 of length makes
                // neighbours overlap at the joints.
                boxes.Add(new(middle + Vector3.UnitY * (UnseenHeight / 2 - 0.5f), new(Thickness, UnseenHeight, length + 0.3f), yaw));
                // Skips only the kerbs, so wall and collider have to be added before it.
                if (MathF.Abs(circuit.BendAt(from)) < BendWithKerbs) continue;
                for (var half = 0; half < 2; half++)
                {
                    var at = float.Lerp(from, to, half / 2f);
                    var (kerb, turn, reach) = Between(circuit.Point(at, side * KerbAside), circuit.Point(at + Piece / 2, side * KerbAside));
                    joiner.Add(kerbs[half], Matrix4x4.CreateScale(1, 1, reach / (Piece / 2)) * Matrix4x4.CreateRotationY(turn) * Matrix4x4.CreateTranslation(kerb));
                }
            }
        // Cameras look over it.
        new SceneObject("Walls") { Layer = GameLayers.Edge }.Add(new BoxesCollider { Boxes = [.. boxes] });
        new SceneObject("Walls to see").Add(new StaticMeshRenderer(new StaticMesh(joiner.ToMesh())));
    }

    public static Vector4 Ink(string colour) => new(Engine.Rendering.Colours.Linear(colour), 1);

    private static (Vector3 Middle, float Yaw, float Length) Between(Vector3 from, Vector3 to)
    {
        var way = to - from;
        return ((from + to) / 2, Rotations.YawOf(way), way.Length());
    }
}
