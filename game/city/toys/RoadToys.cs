using Engine.Physics;
using Engine.Rendering;
using Game.Vehicles;
using Game.World;

namespace Game.City;

/// <summary>Ramps, boost strips and slow zones at the places that the city's plan gives them.</summary>
public static class RoadToys
{
    /// <summary>Kilometres an hour between market stalls.</summary>
    private const float MarketSpeed = 30;
    private const float LongMarket = 30, StrollLength = 9;

    public static void Furnish(CityPlan plan, Scene scene)
    {
        foreach (var place in plan.All(PlaceKind.Ramp)) Ramp(plan, place);
        foreach (var place in plan.All(PlaceKind.BoostStrip)) BoostStrip(plan, place);
        foreach (var place in plan.All(PlaceKind.SlowZone)) SlowZone(place);
    }

    private static void Ramp(CityPlan plan, Place place)
    {
        var ramp = Put(plan, place, "goods/ramp");
        ramp.Add(new ConvexCollider
        {
            // Its lip lies below the ground, so that no wheel stumbles.
            Points = [new(-2, -0.15f, 3.3f), new(2, -0.15f, 3.3f), new(-2, -0.15f, -3), new(2, -0.15f, -3), new(-2, 1.4f, -3), new(2, 1.4f, -3)],
            Surface = Surface.Wood,
        });
    }

    private static void BoostStrip(CityPlan plan, Place place)
    {
        var strip = Put(plan, place, "goods/boost_strip");
        strip.Layer = GameLayers.Zone;
        strip.Add(new BoxCollider { Size = new(3.4f, 1.5f, 4), Center = new(0, 0.75f, 0), IsTrigger = true });
        strip.Add(new BoostTrigger());
    }

    private static void SlowZone(Place place)
    {
        var zone = new SceneObject(place.Name) { Layer = GameLayers.Zone }.At(place.Position, place.Yaw);
        zone.Add(new BoxCollider { Size = new(9, 5, MathF.Max(place.Size, 6)), Center = new(0, 1.5f, 0), IsTrigger = true });
        zone.Add(new SlowVehicleZone { MaxSpeed = MarketSpeed });
        MarketManners.Teach(zone, politeKmh: MarketSpeed * 1.4f);
        if (place.Size < LongMarket) return;
        // Among the stalls one strolls, but not for so long that one curses them.
        var stroll = new SceneObject("Stroll", zone) { Layer = GameLayers.Zone };
        stroll.Add(new BoxCollider { Size = new(9, 4, StrollLength), Center = new(0, 1.5f, 0), IsTrigger = true });
        stroll.Add(new SlowWalkZone());
    }

    /// <summary>Stands as the ground slopes.</summary>
    private static SceneObject Put(CityPlan plan, Place place, string model)
    {
        var thing = new SceneObject(place.Name);
        Vector3 ahead = place.Position + place.Forward * 2, behind = place.Position - place.Forward * 2;
        var slope = plan.OnGround(ahead.X, ahead.Z) - plan.OnGround(behind.X, behind.Z);
        thing.Transform.Place(place.Position, Rotations.Looking(slope));
        thing.Add(new ModelRenderer(model)).Look.Still = true;
        return thing;
    }
}
