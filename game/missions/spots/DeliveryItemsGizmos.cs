/*
 * Draws a sprite over each pickup and dropoff spot of the delivery jobs, but only while somebody
 * reads the matching debug page. The two halves meet in _lastRead: Describe, registered as the
 * page's text, stamps it, and Draw stops once the stamp is more than a second old.
 */
using Engine.Rendering;
using Game.Testing;

namespace Game.Missions;

/// <summary>Shows developers where deliveries begin and end, in one colour for each job, while the debug page about them is open.</summary>
public sealed class DeliveryItemsGizmos : Component, IEffect
{
    private const float _Size = 2.4f, PageIsReadEvery = 1;

    private static readonly string[] _Colors = ["ui_gold", "terracotta", "bougainvillea", "ui_danger", "ui_xp", "ui_accent"];

    /// <summary>
    /// Infinitely long ago, so nothing is drawn before the page is first read.
    /// </summary>
    private double _lastRead = double.NegativeInfinity;

    private static IEnumerable<DeliveryMissionBase> Jobs => MissionsManager.Instance._Missions.OfType<DeliveryMissionBase>();

    protected override void OnCreated() => DebugOverlay.Pages["Job spots"] = Describe;
    protected override void OnActivated() => RenderWorld.Main.Add(this);
    protected override void OnDeactivated() => RenderWorld.Main.Remove(this);

    void IEffect.Draw(EffectCanvas canvas)
    {
        if (Clock.RealNow > _lastRead + PageIsReadEvery) return;
        foreach (var (index, job) in Jobs.Index())
        {
            // Describe picks colours by the same index over the same list, which keeps the page
            // and the sprites in step. With six colours, a seventh job (index 6) gets the first
            // again.
            var colour = new Vector4(Colours.Srgb(_Colors[index % _Colors.Length]), 0.9f);
            foreach (var spot in SpotsOf(job.Settings.PickupLocations)) canvas.Sprite(Sprite.Dot, spot.Position + Vector3.UnitY, _Size, colour);
            foreach (var spot in SpotsOf(job.Settings.DropoffLocations)) canvas.Sprite(Sprite.Ring, spot.Position + Vector3.UnitY, _Size, colour);
        }
    }

    /// <summary>
    /// Takes the spots of all three areas, whether or not these are open to the player yet.
    /// </summary>
    private static IEnumerable<Orientation> SpotsOf(LocationsHolder places) =>
        [.. places.VillageAreaOrientations, .. places.DesertAreaOrientations, .. places.IndustrialAreaOrientations];

    private string Describe()
    {
        _lastRead = Clock.RealNow;
        return "Dots are where a job begins, rings where it ends.\n" + string.Join('\n', Jobs.Select(static (job, index) =>
            $"{_Colors[index % _Colors.Length]}: {job.Name}, {SpotsOf(job.Settings.PickupLocations).Count(static spot => spot.IsReserved)} taken"));
    }
}
