/*
 * Turns the surfaces that GroundPlan cuts for one square into meshes and colliders. Each method
 * cuts its shapes, has GroundMesher split them along the height field, and lifts every piece onto
 * the land while colouring it. Mesh and FarMesh make the ground for near and far, Marks the thin
 * details above it, and Colliders what is stood on. Upright faces come from Wall, which measures
 * from the height of the land and not from zero. The methods share only the plan, the colours and
 * the square, so they can be called in any order.
 */
using Clipper2Lib;
using Engine.Physics;
using Engine.Rendering;

namespace Game.World;

/// <summary>Makes the ground of one square of the map: what is seen of it, and what is stood on.</summary>
sealed class GroundTile(CityPlan plan, GroundColours colours, float west, float north, float size)
{
    /// <summary>
    /// Details are stacked by parts of MarkLift so that they do not flicker through each other:
    /// worn spots at 0.0075, tar and bays at 0.015, road paint at 0.03.
    /// </summary>
    private const float MarkLift = 0.03f, QuayDepth = 2.5f, DeckDepth = 1.1f;

    private readonly HeightField _land = plan.Heights;
    private readonly Vector4 _stone = new(Colours.Linear("plaster_shade"), 1);

    public MeshData? Mesh()
    {
        var mesh = new Soup("ground");
        var lifted = new List<PathsD>();
        foreach (var layer in plan.Ground.Cut(west, north, west + size, north + size))
        {
            var lift = layer.Lifted ? GroundPlan.KerbHeight : 0;
            if (layer.Lifted)
                lifted.Add(layer.Shape);
            // Never flat, so every square is split down to the field's cells and the ground
            // follows the land exactly.
            Drape(layer.Shape, static (_, _, _) => false, piece => Lay(mesh, piece, lift, layer.Kind, layer.IsRoadside));
        }
        var kerb = colours.Of(GroundKind.Kerb, new(west, north), new(west, north));
        // Joined first, so that no wall rises between a kerb and the pavement behind it. The faces
        // reach 0.06 into the ground to leave no slit at their foot.
        Wall(mesh, Outlines.Union(lifted), _ => (GroundPlan.KerbHeight, -0.06f), kerb * 0.85f);
        var bridges = Window(plan.Ground.Bridges);
        // Wall adds the land's height again, so the difference puts the top of the quay at the
        // height the plan gives.
        Quays(mesh, bridges, at => plan.HeightAt(at.X, at.Y) - _land.At(at.X, at.Y));
        Drape(bridges, static (_, _, _) => false, piece =>
        {
            // The underside of the bridge. Its corners run the other way round, so that it faces
            // down.
            Span<Vector2> turned = stackalloc Vector2[piece.Length];
            for (var i = 0; i < piece.Length; i++)
                turned[i] = piece[piece.Length - 1 - i];
            mesh.Fan(turned, at => _land.At(at.X, at.Y) - DeckDepth, _ => -Vector3.UnitY, _ => _stone * 0.7f);
        });
        return mesh.ToSharedMesh();
    }

    /// <summary>
    /// A point in a hole lies within both the outline and the hole, which makes two, so only an odd
    /// number means inside. Points on an edge count as within that path.
    /// </summary>
    private static bool Contains(PathsD shape, Vector2 at) =>
        shape.Count(path => Clipper.PointInPolygon(new PointD(at.X, at.Y), path, 2) != PointInPolygonResult.IsOutside) % 2 == 1;

    /// <summary>Walls where the land ends, down into the water. Below a bridge the shore goes on, or one would look into the land from there.</summary>
    private void Quays(Soup mesh, PathsD bridges, Func<Vector2, float> top)
    {
        var land = Window(plan.Ground.Land);
        // The sides of a bridge reach only as deep as its deck; all other edges go down into the
        // water.
        Wall(mesh, land, at => (top(at), Contains(bridges, at) ? -DeckDepth : Bottom(at)), _stone);
        if (bridges.Count == 0) return;
        var ashore = Outlines.Without(land, bridges);
        // Reversed, the outline faces away from the shore, which closes the bank under the deck.
        // Where there is no shore beside the bridge, equal top and bottom make Wall leave the face
        // out.
        Wall(mesh, Clipper.ReversePaths(bridges), at => Contains(ashore, at) ? (-DeckDepth, Bottom(at)) : (0, 0), _stone);

        // Counted from the land's height: at 4 this gives -6.5, so the wall ends at -2.5. Where
        // the land lies below zero, the wall ends 2.5 beneath it.
        float Bottom(Vector2 at) => -QuayDepth - MathF.Max(0, _land.At(at.X, at.Y));
    }

    /// <summary>The same land for the distance: no kerbs, and no more triangles than its shape needs.</summary>
    public MeshData? FarMesh()
    {
        var mesh = new Soup("ground");
        // Squares up to 20 long stay whole if they stray no more than 0.15 from the land. All
        // layers lie at the same height, so no kerb faces are needed.
        foreach (var layer in plan.Ground.Cut(west, north, west + size, north + size, withKerbs: false))
            Drape(layer.Shape, (x, z, length) => length <= 20 && IsFlat(x, z, length, 0.15f), piece => Lay(mesh, piece, 0, layer.Kind));
        Quays(mesh, Window(plan.Ground.Bridges), static _ => 0);
        return mesh.ToSharedMesh();
    }

    public MeshData? Marks()
    {
        var mesh = new Soup("ground");
        Worn(plan.Ground.Ruts(west, north, west + size, north + size), GroundKind.Dirt, 0.84f);
        var (dark, pale) = plan.Ground.Slabs(west, north, west + size, north + size);
        Worn(dark, GroundKind.Concrete, 0.86f);
        Worn(pale, GroundKind.Concrete, 1.09f);
        Worn(plan.Ground.Joints(west, north, west + size, north + size), GroundKind.Concrete, 0.68f);
        Worn(plan.Ground.Lanes(west, north, west + size, north + size), GroundKind.Asphalt, 0.9f);
        Drape(plan.Ground.Wear(west, north, west + size, north + size), static (_, _, _) => false, piece => Lay(mesh, piece, MarkLift / 2, GroundKind.Tar));
        Drape(plan.Ground.Marks(west, north, west + size, north + size), static (_, _, _) => false, piece => Paint(mesh, piece));
        Drape(plan.Ground.Bays(west, north, west + size, north + size), static (_, _, _) => false, piece => Lay(mesh, piece, MarkLift / 2, GroundKind.Marking));
        return mesh.ToSharedMesh();

        // Repeats the colour of the ground below, made darker by a shade under 1 or paler by one
        // above it, so worn spots keep the tones around them.
        void Worn(PathsD shape, GroundKind kind, float shade) => Drape(shape, static (_, _, _) => false, piece => mesh.Fan(piece,
            at => _land.At(at.X, at.Y) + MarkLift / 4, at => _land.Normal(at.X, at.Y), at => colours.Of(kind, at, at) * new Vector4(shade, shade, shade, 1)));
    }

    /// <summary>Few triangles: even ground needs no more than its corners.</summary>
    public Dictionary<Surface, (Vector3[] Vertices, int[] Indices)> Colliders()
    {
        var soups = new Dictionary<Surface, Soup>();
        foreach (var layer in plan.Ground.Cut(west, north, west + size, north + size, withKerbs: false))
        {
            var surface = SurfaceOf(layer.Kind);
            if (!soups.TryGetValue(surface, out var soup))
                soups[surface] = soup = new Soup("");
            // Pavements are raised as in the near mesh, so that feet rest on what is seen.
            var lift = layer.Lifted ? GroundPlan.KerbHeight : 0;
            // Stricter than the far mesh, as gaps between feet and ground would show, but without
            // a limit on size: an even tile may stay whole.
            Drape(layer.Shape, (x, z, length) => IsFlat(x, z, length, 0.045f), piece => soup.Fan(piece, at => _land.At(at.X, at.Y) + lift, _ => Vector3.UnitY, _ => Vector4.One));
        }
        // A surface whose soup got no triangles is left out.
        return soups.Where(soup => soup.Value.Count > 0).ToDictionary(soup => soup.Key, soup => soup.Value.Welded());
    }

    public static Surface SurfaceOf(GroundKind kind) => kind switch
    {
        GroundKind.Asphalt or GroundKind.Marking => Surface.Asphalt,
        GroundKind.Kerb or GroundKind.Pavement or GroundKind.Paving or GroundKind.Cobbles or GroundKind.Rock => Surface.Stone,
        GroundKind.Concrete => Surface.Concrete,
        GroundKind.Dirt or GroundKind.Gravel or GroundKind.Salt => Surface.Dirt,
        GroundKind.Grass => Surface.Grass,
        GroundKind.Wood => Surface.Wood,
        _ => Surface.Sand,
    };

    /// <summary>
    /// Compares the land at every cell corner, borders included, with the two triangles that would
    /// replace the square.
    /// </summary>
    private bool IsFlat(float x, float z, float length, float tolerance)
    {
        float a = _land.At(x, z), b = _land.At(x + length, z), c = _land.At(x, z + length), d = _land.At(x + length, z + length);
        for (var u = 0f; u <= length; u += HeightField.Cell)
            for (var v = 0f; v <= length; v += HeightField.Cell)
            {
                float s = u / length, t = v / length;
                // The diagonal must be the one GroundMesher.Drape cuts along, from a to d. With d
                // at 1 and the others at 0, s = 0.75 and t = 0.25 give 0.25.
                var flat = s >= t ? a + (b - a) * s + (d - b) * t : a + (d - c) * s + (c - a) * t;
                if (MathF.Abs(flat - _land.At(x + u, z + v)) > tolerance)
                    return false;
            }
        return true;
    }

    private void Lay(Soup mesh, ReadOnlySpan<Vector2> piece, float lift, GroundKind kind, bool isRoadside = false)
    {
        // Slabs change tone at cell borders, where corners often lie, so a point inside decides
        // for the whole piece. A piece is convex, so the middle of its first three corners is
        // within it.
        var middle = (piece[0] + piece[1] + piece[2]) / 3;
        mesh.Fan(piece, at => _land.At(at.X, at.Y) + lift, at => _land.Normal(at.X, at.Y), at => isRoadside ? colours.AtRoadside(kind, at, middle) : colours.Of(kind, at, middle));
    }

    /// <summary>
    /// From afar a painted line is thinner than a pixel, and would tear to dots. So the normals of its corners lean
    /// outwards: the shader can make it wider, and paler instead.
    /// </summary>
    private void Paint(Soup mesh, ReadOnlySpan<Vector2> piece)
    {
        const float widestLine = 0.3f, lean = 0.5f;
        var (middle, along) = (Vector2.Zero, Vector2.Zero);
        // The longest edge is taken as the direction of the line.
        for (int i = 0, j = piece.Length - 1; i < piece.Length; j = i++)
        {
            middle += piece[i] / piece.Length;
            if ((piece[i] - piece[j]).LengthSquared() > along.LengthSquared()) along = piece[i] - piece[j];
        }
        var across = Curve.RightOf(Vector2.Normalize(along));
        var width = 0f;
        // Twice the furthest corner's distance from the middle. For a triangle 0.15 high above its
        // longest edge that is 0.2, which still counts as a line.
        foreach (var corner in piece) width = MathF.Max(width, MathF.Abs(Vector2.Dot(corner - middle, across)) * 2);
        var isLine = width < widestLine;
        mesh.Fan(piece, at => _land.At(at.X, at.Y) + MarkLift, at => isLine ? Vector3.Normalize(Leaning(at)) : _land.Normal(at.X, at.Y),
            at => colours.Of(GroundKind.Marking, at, middle) with { W = isLine ? GroundColours.Line : 1 });

        Vector3 Leaning(Vector2 at)
        {
            // Corners on either side of the middle lean apart, by half as much as they point up;
            // one exactly on it stays upright.
            var outwards = across * (MathF.Sign(Vector2.Dot(at - middle, across)) * lean);
            return new Vector3(outwards.X, 1, outwards.Y);
        }
    }

    private void Drape(PathsD shape, Func<float, float, float, bool> flat, GroundMesher.Piece emit) =>
        GroundMesher.Drape(shape, west, north, size, flat, emit);

    private PathsD Window(PathsD shape) => Outlines.Window(shape, west, north, west + size, north + size);

    /// <summary>Upright faces around a shape, from `top` down to `bottom` above the land, facing outwards.</summary>
    private void Wall(Soup mesh, PathsD shape, Func<Vector2, (float Top, float Bottom)> edge, Vector4 colour)
    {
        foreach (var path in shape)
            for (int i = 0, j = path.Count - 1; i < path.Count; j = i++)
            {
                var a = new Vector2((float)path[j].x, (float)path[j].y);
                var b = new Vector2((float)path[i].x, (float)path[i].y);
                // Edges made by cutting out the square are no real borders, and walls there would
                // stand between neighbouring tiles.
                if (OnTileBorder(a, b))
                    continue;
                // Short steps let the wall follow the land: an edge of 6 is split into three parts
                // of 2.
                var steps = Math.Max(1, (int)MathF.Ceiling(Vector2.Distance(a, b) / 2.5f));
                // Outward holds for outlines that keep their shape on the side of growing Y when
                // they run towards growing X. Holes run the other way and so face into the hole.
                var outward = Vector2.Normalize(new Vector2(b.Y - a.Y, a.X - b.X));
                for (var step = 0; step < steps; step++)
                {
                    var from = Vector2.Lerp(a, b, (float)step / steps);
                    var to = Vector2.Lerp(a, b, (step + 1f) / steps);
                    // Asks a little inside the shape, since a point on the edge itself could be
                    // counted to either side.
                    var (top, bottom) = edge((from + to) / 2 - outward * 0.3f);
                    if (top <= bottom) continue;
                    float left = _land.At(from.X, from.Y), right = _land.At(to.X, to.Y);
                    mesh.Quad(new(from.X, left + top, from.Y), new(from.X, left + bottom, from.Y),
                        new(to.X, right + bottom, to.Y), new(to.X, right + top, to.Y), new Vector3(outward.X, 0, outward.Y), colour);
                }
            }
    }

    private bool OnTileBorder(Vector2 a, Vector2 b)
    {
        // Both ends must lie on the same border line; the tolerance takes up rounding from the
        // cut.
        const float touch = 0.004f;
        return MathF.Abs(a.X - b.X) < touch && (MathF.Abs(a.X - west) < touch || MathF.Abs(a.X - west - size) < touch)
            || MathF.Abs(a.Y - b.Y) < touch && (MathF.Abs(a.Y - north) < touch || MathF.Abs(a.Y - north - size) < touch);
    }
}
