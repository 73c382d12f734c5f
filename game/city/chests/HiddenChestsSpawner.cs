/*
 * Puts a touchable chest at each hiding place of the city plan that the save doesn't list as
 * collected. Furnish makes the spawner and the counter display; on the first frame the spawner has
 * HiddenChestsTrigger.PutUp build the chests. A touch by the player starts the chest's film, whose
 * payment calls Collect, which pays coins, records the id and signals the new totals. The list in
 * SaveDataManager.SaveData is the shared state: it decides what is put up and supplies the count.
 */
using Engine.Physics;
using Engine.Platform;
using Engine.Rendering;
using Game.Progression;
using Game.Saves;
using Game.World;

namespace Game.City;

/// <summary>Where a chest is hidden (its size is how high above the ground), and the name by which saved games know it.</summary>
public sealed record HiddenChestData(EntityId id, string chestName, Place Orientation);

/// <summary>Puts up the chests that the player has not found yet.</summary>
public sealed class HiddenChestsSpawner(IReadOnlyList<HiddenChestData> chests) : Component
{
    private static List<EntityId> Collected => SaveDataManager.SaveData.CollectedHiddenChests;

    public static HiddenChestsSpawner? Instance { get => field.Alive(); private set; }

    public IReadOnlyList<HiddenChestData> HiddenChestSpawnPointsHolder => chests;
    public SceneObject? ChestsContainer { get; private set; }

    public static void Furnish(CityPlan plan, Scene scene)
    {
        var hidden = new SceneObject("Hidden chests");
        // The place's name serves as both id and object name. The save stores the id, so renaming
        // a place makes its chest count as not found.
        hidden.Add(new HiddenChestsSpawner([.. plan.All(PlaceKind.HiddenChest).Select(static place => new HiddenChestData(place.Name, place.Name, place))]));
        hidden.Add<HiddenChestsUIController>();
    }

    public static bool CheckChestIsCollected(EntityId id) => Collected.Contains(id);
    public static int GetTotalCollectedCount() => Collected.Count;
    public int GetTotalCount() => chests.Count;

    protected override void OnCreated()
    {
        // The first living spawner keeps the role; a later one doesn't replace it.
        Instance ??= this;
        Facts.Tell("chestsFound", static () => GetTotalCollectedCount());
    }

    protected override void OnFirstFrame()
    {
        ChestsContainer = new SceneObject("HiddenChestsContainer");
        foreach (var chest in chests)
            if (!CheckChestIsCollected(chest.id)) HiddenChestsTrigger.PutUp(chest, ChestsContainer);
    }
}

/// <summary>A hidden chest waits until the hero, or his car, touches it.</summary>
public sealed class HiddenChestsTrigger : Component, ITriggerListener
{
    private const float GlittersEvery = 1.4f, GlittersWithin = 45;

    private TreasureChest _chest = null!;
    private bool _isTriggered;

    public required EntityId id { get; init; }

    /// <summary>Which one, how many he has found, and how many there are.</summary>
    public static Signal<EntityId, int, int> OnHiddenChestCollected { get; set; } = new();

    public static HiddenChestsTrigger PutUp(HiddenChestData data, SceneObject parent)
    {
        // Size lifts the spot above the ground. The ray then starts 1.5 above it and ends 1.5
        // below: at height 6 it searches from 7.5 down to 4.5, and without a hit the chest stays
        // at 6.
        var place = data.Orientation.Position + Vector3.UnitY * data.Orientation.Size;
        // On a roof or a terrace it stands on whatever is there.
        if (data.Orientation.Size > 0 && PhysicsWorld.Raycast(place + Vector3.UnitY * 1.5f, -Vector3.UnitY, 3, out var floor, GameLayers.Solid)) place = floor.Point;
        var chest = new SceneObject(data.chestName, parent) { Layer = GameLayers.Zone }.At(place, data.Orientation.Yaw);
        chest.Add(new BoxCollider { Size = new(2, 1.8f, 2), Center = new(0, 0.9f, 0), IsTrigger = true });
        return chest.Add(new HiddenChestsTrigger { id = data.id });
    }

    void ITriggerListener.OnTriggerEnter(Collider own, Collider other) => Touch(other);
    /// <summary>
    /// Staying counts too, since OpenFor refuses while another film runs; _isTriggered then remains
    /// false and the next call tries again.
    /// </summary>
    void ITriggerListener.OnTriggerStay(Collider own, Collider other) => Touch(other);

    protected override void OnCreated() => _chest = Object.Add<TreasureChest>();
    protected override void OnFirstFrame() => Run(Glitter());

    private void Touch(Collider other)
    {
        if (!_isTriggered && Visitors.IsPlayer(other)) _isTriggered = _chest.OpenFor("Found Hidden Chest", Collect);
    }

    private void Collect()
    {
        var balance = ResourcesContainerAsset.Instance;
        ChestPay.Burst(Transform.Position, balance.hiddenChestCoinsRewardMin, balance.hiddenChestCoinsRewardMax);
        Services.Events.Design.Chests.HiddenChestFound(Object.Name);
        // Recorded before the signal, so that the count passed on includes this chest.
        SaveDataManager.SaveData.CollectedHiddenChests.Add(id);
        OnHiddenChestCollected.Invoke(id, HiddenChestsSpawner.GetTotalCollectedCount(), HiddenChestsSpawner.Instance?.GetTotalCount() ?? 0);
    }

    private IEnumerable<Wait> Glitter()
    {
        while (!_isTriggered)
        {
            yield return Wait.Seconds(GlittersEvery);
            // Squares are compared, 45 * 45 = 2025, which spares a root; the distance is the
            // camera's, not the hero's.
            if ((Cameras.View.Position - Transform.Position).LengthSquared() < GlittersWithin * GlittersWithin) _chest.Glitter();
        }
    }
}
