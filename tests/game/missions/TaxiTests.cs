/*
 * Drives whole taxi rides through the real mission, car and HUD, and checks remarks, payment and
 * the customer's walk to his door. Each test starts with Ride, which returns only once the
 * customer is aboard and the job is in its delivering state. From there a test either bumps the
 * car or sets it down beside Home, lets simulated seconds pass and looks at the job's state and
 * the coin balance.
 */
using Engine.Physics;
using Engine.Rendering;
using Engine.UI;
using Game;
using Game.City;
using Game.Content;
using Game.Foundation;
using Game.Missions;
using Game.Progression;
using Game.Vehicles;
using Tests.Game.Vehicles;

namespace Tests.Game.Missions;

public class TaxiTests : CarTest
{
    private static readonly Vector3 Customer = new(5, 0, 0), Home = new(5, 0, -400);

    /// <summary>Each bump calls for a remark, and some remarks are answered.</summary>
    [Fact]
    public void On_the_worst_ride_nobody_talks_while_another_does()
    {
        // Taken before the ride and stored as a set, so bubbles already on the HUD are left out of
        // the count.
        var saidElsewhere = Bubbles().ToHashSet();
        var (_, car) = Ride();
        var bumper = (IContactListener)car.Get<SeparateHitColliderController>()!;
        var wall = Block("wall", new(50, 0, 50), Vector3.One).Get<Collider>()!;
        var (most, remarks, before) = (0, 0, 0);
        Seconds(20, () =>
        {
            bumper.OnContactEnter(new Contact(car.Get<Collider>()!, wall, default, Vector3.UnitZ, Vector3.UnitZ * 9, 1));
            var now = Bubbles().Count(mark => !saidElsewhere.Contains(mark));
            // Counts a remark when the number of bubbles rises, so one that stays up for many
            // steps counts once.
            if (now > before) remarks++;
            (most, before) = (Math.Max(most, now), now);
        });
        Assert.Equal(1, most);
        Assert.InRange(remarks, 4, 9);

        static IEnumerable<Widget> Bubbles() => GameWindow.Canvas.Hud.Children.Where(static mark => mark.Find<SpeechBubble>() is not null);
    }

    [Fact]
    public void Who_has_brought_a_customer_is_paid_even_if_the_car_is_put_away_before_he_is_out()
    {
        var (job, car) = Ride();
        car.Body.Place(Home + new Vector3(-4, 0.1f, 0), Quaternion.Identity);
        Seconds(0.5f);
        // The car must be put away during the drop-off itself, hence the check of the state before
        // the balance is read.
        Assert.IsType<MissionState_Delivery_DroppingOff>(job.State);
        var before = EconomySystem.Coins;
        car.Object.Active = false;
        Seconds(1);
        Assert.False(job.IsUnderWay);
        Assert.True(EconomySystem.Coins > before);
    }

    [Theory, InlineData(-4), InlineData(4)]
    public void He_walks_to_where_he_wanted_to_go_and_pays_there(float aside)
    {
        var (job, car) = Ride();
        new SceneObject("Camera").At(Home + new Vector3(0, 5, 15)).Add(new VirtualCamera { Priority = 999, BlendTime = 0 });
        var (before, away) = (EconomySystem.Coins, float.PositiveInfinity);
        car.Body.Place(Home + new Vector3(aside, 0.1f, 0), Quaternion.Identity);
        Seconds(8, () =>
        {
            // Sampled only while the job runs, so the last value is how far the nearest walker was
            // from Home just before the job ended. The 99 keeps Min from throwing when there is no
            // walker, and fails the range check below.
            if (job.IsUnderWay) away = Scenes.FindAll<NPC_Controller>().Select(static one => Vector3.Distance(one.Transform.Position, Home)).Append(99).Min();
        });
        Assert.False(job.IsUnderWay);
        Assert.True(EconomySystem.Coins > before);
        Assert.InRange(away, 0, 0.5f);
    }

    /// <summary>
    /// One pick-up and one drop-off spot leave nothing to chance. The car starts well away from the
    /// customer, is then set down 4 m beside him and stopped, and has eight seconds for him to get
    /// in.
    /// </summary>
    private static (Mission_Taxi, RaceCarPhysics) Ride()
    {
        Save.FTUEFinished = true;
        var job = new Mission_Taxi
        {
            Icon = "taxi", Title = JobTexts.Taxi, Order = JobTexts.TaxiOrder,
            MissionSettings = new DeliveryMissionSettings
            {
                CoinsMin = 100, CoinsMax = 200,
                DeliveryItemPrefabs = [static spot => new DeliveryItem_Taxi { Who = Townsperson.All[0], PickUpOrientation = spot }],
                PickupLocations = new() { VillageAreaOrientations = [new() { Position = Customer }] },
                DropoffLocations = new() { VillageAreaOrientations = [new() { Position = Home }] },
            },
        };
        new SceneObject("Missions").Add(new MissionsManager { _Missions = [job] });
        var car = Driven("Corniche", at: new(0, 0, 60));
        car.SetExternalControl(false);
        car.SetCanControl(true);
        Seconds(0.2f);
        car.Body.Place(Customer + new Vector3(-4, 0.1f, 0), Quaternion.Identity);
        car.Body.Stop();
        Seconds(8);
        Assert.IsType<MissionState_Delivery_Delivering>(job.State);
        return (job, car);
    }
}
