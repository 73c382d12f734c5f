using Engine.Physics;
using Engine.Rendering;
using Game.City;
using Game.Content;
using Game.Missions;
using Game.Navigation;
using Game.Saves;
using Game.Vehicles;

namespace Game.Minigames;

/// <summary>A ring on the ground that leads into a minigame. It knows who stands in it, the hero or his car.</summary>
public sealed class MinigameEntryItem : MissionItem, ITriggerListener
{
    private const float SignHeight = 2.6f;

    private readonly HashSet<Collider> _inside = [];

    public required MinigameEntry Entry { get; init; }
    public required Orientation LocationOrientation { get; init; }
    public override bool IsFor(EposideType goal) => !Entry.IsGolden && goal == Entry.Goal;

    /// <summary>The one that he is at now; none while he is elsewhere.</summary>
    public static MinigameEntryItem? Visited { get => field.Alive(); private set; }

    public static MinigameEntryItem Build(MinigameEntry entry, Orientation spot, SceneObject holder) => Scenes.Build(() =>
    {
        var thing = new SceneObject($"{entry.Name} entrance", holder) { Layer = GameLayers.Zone };
        thing.Transform.Place(spot.Position, spot.Rotation);
        var size = entry.ByCar ? 2.4f : 1.5f;
        thing.Add(new BoxCollider { Size = new(size * 2, 3, size * 2), Center = new(0, 1.5f, 0), IsTrigger = true });
        Show(thing, "goods/marker_ring", size, entry);
        var sign = new SceneObject("Sign", thing);
        sign.Add(new MissionObjectAnimator { yOffset = SignHeight });
        Show(sign, entry.Sign, entry.SignSize, entry);
        if (entry.IsGolden) Show(sign, "goods/shine_ring", 1, entry);
        else thing.Add(MapPlaces.SignOf(entry.Places));
        return thing.Add(new MinigameEntryItem { Entry = entry, LocationOrientation = spot });
    });

    /// <summary>Brings the car he drove last to the hero's side; false where there is no room, or no such car.</summary>
    public static bool SpawnMyLastCar() =>
        FakeCarsHandler.Instance.Find(new EntityId(SaveDataManager.SaveData.lastEnteredCarIDTest)) is { } last
        && SummonCar.AttempToSpawnFakeCarNearby(last);

    void ITriggerListener.OnTriggerEnter(Collider own, Collider other) => _inside.Add(other);
    void ITriggerListener.OnTriggerExit(Collider own, Collider other) => _inside.Remove(other);

    /// <summary>Who stands in it may become his by getting in, or cease to be; and where two rings touch, he stays at the first until he has left it.</summary>
    protected override void OnFrame()
    {
        if (!_inside.Any(Visitors.IsPlayer)) Leave();
        else if (Visited is null) Visited = this;
    }

    protected override void OnDeactivated()
    {
        _inside.Clear();
        Leave();
    }

    protected override void OnDestroyed()
    {
        base.OnDestroyed();
        LocationOrientation.IsReserved = false;
    }

    private void Leave()
    {
        if (Visited == this) Visited = null;
    }

    private static void Show(SceneObject on, string model, float size, MinigameEntry entry)
    {
        var part = new SceneObject("look", on) { Transform = { LocalScale = new Vector3(size) } };
        var look = part.Add(new ModelRenderer(model)).Look;
        look.CastsShadow = false;
        if (entry.IsGolden) look.Tint = Colours.Linear("ui_gold");
        else if (entry.SignPaint is { } paint) look.Paint = Colours.Linear(paint);
    }
}
