using System.Runtime.InteropServices;
using Game.World;

namespace Game.City;

/// <summary>A round piece of a person or a thing on the road.</summary>
public readonly record struct RoadUser(Vector3 Position, Vector3 Velocity, float Radius, object Owner);

/// <summary>All that a driver has to look out for, as of this step.</summary>
public sealed class RoadUsers
{
    private const float Standing = 0.5f;

    private readonly List<RoadUser> _all = [];
    private readonly List<(Footprint Place, object Owner)> _standing = [];

    public ReadOnlySpan<RoadUser> All => CollectionsMarshal.AsSpan(_all);

    /// <summary>Those who don't move, with the ground that they take up.</summary>
    public ReadOnlySpan<(Footprint Place, object Owner)> AllStanding => CollectionsMarshal.AsSpan(_standing);

    public void Clear()
    {
        _all.Clear();
        _standing.Clear();
    }

    public void Add(Vector3 position, Vector3 velocity, float radius, object owner)
    {
        _all.Add(new RoadUser(position, velocity, radius, owner));
        if (velocity.Length() < Standing) _standing.Add((Footprint.Of(position, Vector3.UnitZ, radius, radius), owner));
    }

    /// <summary>A long thing is a row of round ones.</summary>
    public void AddLong(Vector3 middle, Vector3 forward, float length, float width, Vector3 velocity, object owner)
    {
        var radius = width / 2;
        var reach = MathF.Max(0, length / 2 - radius);
        var count = Math.Max(2, (int)MathF.Ceiling(reach * 2 / width) + 1);
        for (var i = 0; i < count; i++) _all.Add(new RoadUser(middle + forward * (reach * (2f * i / (count - 1) - 1)), velocity, radius, owner));
        if (velocity.Length() < Standing) _standing.Add((Footprint.Of(middle, forward, length / 2, radius), owner));
    }

    /// <summary>Whether a ball is free of all road users but one.</summary>
    public bool IsFree(Vector3 position, float radius, object? except = null)
    {
        foreach (ref readonly var user in All)
        {
            var room = radius + user.Radius;
            if (user.Owner != except && Vector3.DistanceSquared(user.Position, position) < room * room) return false;
        }
        return true;
    }
}
