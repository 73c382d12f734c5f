using Engine.Physics;
using Engine.UI;
using Game;
using Game.Content;
using Game.Foundation;
using Game.Missions;
using Tests.Game.Vehicles;

namespace Tests.Game.Missions;

public class TaxiTests : CarTest
{
    /// <summary>Each bump calls for a remark, and some remarks are answered.</summary>
    [Fact]
    public void On_the_worst_ride_nobody_talks_while_another_does()
    {
        Save.FTUEFinished = true;
        var saidElsewhere = Bubbles().ToHashSet();
        Vector3 customer = new(5, 0, 0), home = new(5, 0, -400);
        var job = new Mission_Taxi
        {
            Icon = "taxi", Title = JobTexts.Taxi, Order = JobTexts.TaxiOrder,
            MissionSettings = new DeliveryMissionSettings
            {
                CoinsMin = 100, CoinsMax = 200,
                DeliveryItemPrefabs = [static spot => new DeliveryItem_Taxi { Who = Townsperson.All[0], PickUpOrientation = spot }],
                PickupLocations = new() { VillageAreaOrientations = [new() { Position = customer }] },
                DropoffLocations = new() { VillageAreaOrientations = [new() { Position = home }] },
            },
        };
        new SceneObject("Missions").Add(new MissionsManager { _Missions = [job] });
        var car = Driven("Corniche", at: new(0, 0, 60));
        car.SetExternalControl(false);
        car.SetCanControl(true);
        Seconds(0.2f);
        car.Body.Place(customer + new Vector3(-4, 0.1f, 0), Quaternion.Identity);
        car.Body.Stop();
        Seconds(8);
        Assert.IsType<MissionState_Delivery_Delivering>(job.State);

        var bumper = (IContactListener)car.Get<SeparateHitColliderController>()!;
        var wall = Block("wall", new(50, 0, 50), Vector3.One).Get<Collider>()!;
        var (most, remarks, before) = (0, 0, 0);
        Seconds(20, () =>
        {
            bumper.OnContactEnter(new Contact(car.Get<Collider>()!, wall, default, Vector3.UnitZ, Vector3.UnitZ * 9, 1));
            var now = Bubbles().Count(mark => !saidElsewhere.Contains(mark));
            if (now > before) remarks++;
            (most, before) = (Math.Max(most, now), now);
        });
        Assert.Equal(1, most);
        Assert.InRange(remarks, 4, 9);

        static IEnumerable<Widget> Bubbles() => GameWindow.Canvas.Hud.Children.Where(static mark => mark.Find<SpeechBubble>() is not null);
    }
}
