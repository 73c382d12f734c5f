using Engine.Physics;
using Engine.Platform;
using Engine.Rendering;

namespace Game.World;

/// <summary>The land as it was worked out, with the houses as seen from afar.</summary>
/// <param name="pieces">The first ones are the houses, block by block.</param>
public sealed class CityLand(List<CityPiece> pieces, List<(Surface Surface, Vector3[] Vertices, int[] Indices)> ground)
{
    private readonly Lazy<ReadyLand> _ready = new(() => MakeReady(pieces, ground));

    public IReadOnlyList<(Surface Surface, Vector3[] Vertices, int[] Indices)> Ground => ground;

    /// <summary>As graphics and physics want it, which have copies of their own: what it was made from is gone then.</summary>
    public ReadyLand Ready => _ready.Value;

    private static ReadyLand MakeReady(List<CityPiece> pieces, List<(Surface Surface, Vector3[] Vertices, int[] Indices)> ground)
    {
        var standing = Background.Run(() =>
        {
            var colliders = ground.ConvertAll(static piece => new MeshCollider(piece.Vertices, piece.Indices) { Surface = piece.Surface }).ToArray();
            Parallel.ForEach(colliders, static collider => collider.Prepare());
            return (Colliders: colliders, World: PhysicsWorld.Prepare(colliders));
        });
        var meshes = pieces.AsParallel().AsOrdered().Select(static piece =>
            new StaticMesh(piece.Mesh) { VisibleFrom = piece.From, VisibleTo = piece.To, CastsShadow = piece.CastsShadow }).ToArray();
        var (colliders, world) = standing.Result;
        pieces.Clear();
        ground.Clear();
        return new ReadyLand(meshes, colliders, world);
    }
}

public sealed record ReadyLand(StaticMesh[] Meshes, MeshCollider[] Ground, PreparedGround Standing);
