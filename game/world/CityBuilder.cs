using System.Numerics;
using Engine;
using Engine.Physics;
using Engine.Rendering;

namespace Game.World;

/// <summary>A mesh of the city and the distances between which it is drawn.</summary>
public sealed record CityPiece(MeshData Mesh, float From = 0, float To = float.PositiveInfinity, bool CastsShadow = true);

/// <summary>All that is seen of a city, and all that one can bump into.</summary>
public sealed record CityModel(List<CityPiece> Pieces, List<(Surface Surface, Vector3[] Vertices, int[] Indices)> Ground)
{
    public int TriangleCount => Pieces.Sum(piece => piece.Mesh.TriangleCount);

    /// <summary>Hands the meshes to the renderer. They go when the returned list is removed again.</summary>
    public List<StaticMesh> Show(RenderWorld world) =>
        [.. Pieces.Select(piece => world.Add(new StaticMesh(piece.Mesh) { VisibleFrom = piece.From, VisibleTo = piece.To, CastsShadow = piece.CastsShadow }))];

    /// <summary>Puts the colliders below an object.</summary>
    public void Solidify(SceneObject root)
    {
        foreach (var (surface, vertices, indices) in Ground)
            new SceneObject("Ground " + surface.Name, root).Add(new MeshCollider(vertices, indices) { Surface = surface });
    }
}

/// <summary>Makes meshes and colliders from a plan, on all cores.</summary>
public static class CityBuilder
{
    const float Tile = 80, MarksSeen = 190;

    public static CityModel Build(CityPlan plan)
    {
        var colours = new GroundColours(plan.Heights);
        var pieces = new List<CityPiece>();
        var ground = new List<(Surface, Vector3[], int[])>();
        var corners = new List<(float West, float North)>();
        for (var west = plan.Heights.West; west < plan.Heights.East; west += Tile)
            for (var north = plan.Heights.North; north < plan.Heights.South; north += Tile)
                corners.Add((west, north));
        Parallel.ForEach(corners, corner =>
        {
            var tile = new GroundTile(plan, colours, corner.West, corner.North, Tile);
            var (mesh, marks, colliders) = (tile.Mesh(), tile.Marks(), tile.Colliders());
            lock (pieces)
            {
                if (mesh is not null)
                    pieces.Add(new CityPiece(mesh));
                if (marks is not null)
                    pieces.Add(new CityPiece(marks, To: MarksSeen, CastsShadow: false));
                foreach (var (surface, (vertices, indices)) in colliders)
                    ground.Add((surface, vertices, indices));
            }
        });
        var catalogue = PartCatalogue.Read();
        var builder = new HouseBuilder(catalogue, plan.Plots);
        Parallel.ForEach(plan.Houses.GroupBy(house => (MathF.Floor(house.Middle.X / Tile), MathF.Floor(house.Middle.Y / Tile))), block =>
        {
            var soup = new PartSoup(catalogue);
            foreach (var house in block)
                builder.Build(house, soup);
            lock (pieces)
                foreach (var mesh in soup.Meshes())
                    pieces.Add(new CityPiece(mesh));
        });
        foreach (var sea in Sea.Meshes(plan))
            pieces.Add(new CityPiece(sea, CastsShadow: false));
        return new CityModel(pieces, ground);
    }
}
