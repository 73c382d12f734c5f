using Engine.Physics;
using Game.Content;
using Game.Vehicles;

namespace Game.City;

/// <summary>People between the stalls tell a driver what they think of him: if he races in he hears it, if he rolls in he is thanked.</summary>
public sealed class MarketManners : Component
{
    private const float Earshot = 18, SecondsBetweenRemarks = 12, BubbleTime = 3;

    private static readonly List<Collider> Found = [];

    private double _spoke = double.NegativeInfinity;

    /// <summary>Watches the zone on the same object.</summary>
    /// <param name="politeKmh">Faster than that is rude.</param>
    public static void Teach(SceneObject zone, float politeKmh)
    {
        var entry = zone.Add(new VehicleSlowedTriggerHandler { SpeedLimit = politeKmh, ShouldCompareTag = true });
        var cars = zone.Add(new TypeSpecificConditionalTriggerHandler
        {
            type = typeof(VehicleEntity), scriptHolder = ScriptHolder.parent, triggerController = zone.Add<DefaultTriggerController>(),
        });
        cars.OnStateChange += entry.OnTriggerChangeState;
        var people = zone.Add<MarketManners>();
        entry.OnVehicleEnterNotSlowed += vehicle => people.Remark(vehicle, isRude: true);
        entry.OnVehicleEnterSlowed += (vehicle, _) => people.Remark(vehicle, isRude: false);
    }

    private void Remark(VehicleEntity vehicle, bool isRude)
    {
        if (Clock.Now - _spoke < SecondsBetweenRemarks || FindSomebody(vehicle.Transform.Position) is not { } person) return;
        _spoke = Clock.Now;
        var words = isRude ? SmallTalk.TooFast : SmallTalk.ThankYou;
        person.Face(vehicle.Transform.Position - person.Transform.Position);
        person.Say(isRude ? person.Voice.Angry : person.Voice.Thanks);
        person.Animator.Parameters.Trigger(isRude ? "Shrug" : "Wave");
        Speech.Show(() => person.IsRunning ? person.Head : null, words[Chance.Looks.Next(words.Length)], Earshot * 2, BubbleTime);
    }

    /// <summary>The one nearest to the car who has nothing better to do.</summary>
    private static NPC_Controller? FindSomebody(Vector3 near)
    {
        PhysicsWorld.OverlapSphere(near, Earshot, Found, LayerMask.Of(GameLayers.Character));
        return Found.Select(static collider => collider.Object.GetInParents<NPC_Controller>()).OfType<NPC_Controller>().Where(static person => person.IsReady)
            .MinBy(person => Vector3.DistanceSquared(person.Transform.Position, near));
    }
}
