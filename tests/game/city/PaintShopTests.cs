/*
 * Drives cars into a paint booth at the origin and checks the menu, the price, the door and that
 * the player gets his car back. DriveIn brings a car from the street until the shop's cutscene
 * stops it, after which Menu is the screen on top. Choose then clicks a colour and a button, and
 * AssertFree tells whether cutscene, screen, hidden HUD and external control are gone. Coins must
 * be set before driving in, because a car whose owner cannot pay is not let in.
 */
using Engine.Physics;
using Engine.UI;
using Game;
using Game.Avatar;
using Game.City;
using Game.Content;
using Game.Foundation;
using Game.Hud;
using Game.Progression;
using Game.Vehicles;
using Tests.Game.Vehicles;

namespace Tests.Game.City;

public class PaintShopTests : CarTest
{
    private readonly SceneObject _shop;

    public PaintShopTests() => _shop = Scenes.Build(() =>
    {
        var shop = new SceneObject("shop");
        shop.Add(new CarPaintShop { Booth = shop.Add(new PaintBooth()) });
        return shop;
    });

    private static uint Cost => (uint)ResourcesContainerAsset.Instance.paintCost;
    private static PaintMenu? Menu => GameWindow.Canvas.TopScreen as PaintMenu;

    /// <summary>From the street into the booth.</summary>
    private static RaceCarPhysics DriveIn(CarDesign design)
    {
        var car = CarFactory.Build(design, new(0, 0, -13), MathF.PI, "mine");
        Save.vehicleDataContainer.GenerateEntityData("mine").Purchase();
        car.SetEngine(true);
        car.SetCanControl(true);
        Seconds(1);
        car.SetExternalControl(true);
        // Throttle is 0.6 below a speed of 15 and nothing above it; as soon as a cutscene runs the
        // car brakes fully, and so comes to stand in the booth. External control is on only for
        // this stretch.
        Seconds(6, () => (car.throttleInput, car.brakeInput) = Cutscene.Current is not null ? (0, 1) : car.speed < 15 ? (0.6f, 0) : (0, 0));
        car.SetExternalControl(false);
        return car;
    }

    private static void Choose(int colour, string button)
    {
        var pots = Menu!.Find<Row>()!.Children;
        ((PressableWidget)pots[colour]).Click();
        Menu!.Find<Button>(button)!.Click();
    }

    private static void AssertFree(RaceCarPhysics car)
    {
        Assert.Null(Cutscene.Current);
        Assert.Null(GameWindow.Canvas.TopScreen);
        Assert.False(GameHud.Hidden.Any);
        Assert.Equal((false, false), (car.externalController, car.Body.IsKinematic));
    }

    [Theory]
    [InlineData("paint", 4)]
    [InlineData("keep", 0)]
    public void One_pays_for_a_coat_and_not_for_a_look(string button, int colour)
    {
        // Seven coins above the price show which way was taken: painting leaves 7 and colour 4,
        // keeping leaves the whole sum and colour 0, though colour 4 is clicked both times.
        Save.Coins = Cost + 7;
        var car = DriveIn(Cars.Falcon);
        Choose(4, button);
        Seconds(10);
        Assert.Equal((colour > 0 ? 7 : Cost + 7, colour), (Save.Coins, Save.vehicleDataContainer.GetVehicleColor("mine")));
        AssertFree(car);
        Assert.True(Vector3.Dot(car.Transform.Forward, -Vector3.UnitZ) > 0.99f, "it must look to the street");
    }

    [Fact]
    public void With_keys_the_chosen_colour_leads_to_the_brush()
    {
        Save.Coins = Cost;
        DriveIn(Cars.Falcon);
        var pot = Menu!.Find<Row>()!.Children[4];
        // Submitting the pot moves the focus on to the paint button; focusing it alone must not,
        // as the second half shows.
        GameWindow.Canvas.Focus(pot);
        GameWindow.Canvas.Update(0.1f);
        ((IFocusable)pot).OnSubmit();
        Assert.Equal("paint", GameWindow.Canvas.Focused?.Name);
        // He thinks again, and looks at the same colour once more.
        GameWindow.Canvas.Focus(pot);
        GameWindow.Canvas.Update(0.1f);
        Assert.Same(pot, GameWindow.Canvas.Focused);
    }

    [Theory]
    [InlineData("Taxi", 0)]
    [InlineData("Falcon", 1)]
    public void Whoever_can_not_be_painted_stays_outside(string name, uint missing)
    {
        // The Taxi is refused although the price is there in full, the Falcon because one coin is
        // missing.
        var coins = Save.Coins = Cost - missing;
        var car = DriveIn(DataAssets.Find<CarDesign>(name)!);
        Assert.Null(Menu);
        Assert.Null(Cutscene.Current);
        Assert.True(car.Transform.Position.Z < -5);
        Assert.Equal(coins, Save.Coins);
    }

    [Fact]
    public void The_car_that_was_left_inside_makes_room_for_the_next_one()
    {
        Save.Coins = Cost;
        var left = CarFactory.Build(Cars.Minnow, new(0, 0.2f, 1));
        // Going home is replaced by switching the car off, so that the test can see it was sent
        // away.
        left.Get<EnterExitVehicle>()!.GoHome = () => left.Object.Active = false;
        var car = DriveIn(Cars.Falcon);
        Assert.NotNull(Menu);
        Assert.False(left.Object.Active);
        Assert.True(car.Object.Active);
    }

    [Theory]
    [InlineData(0, false, true)]
    [InlineData(-8, false, false)]
    [InlineData(-8, true, true)]
    public void On_foot_the_door_lets_people_out_and_in_only_to_a_car(float hisPlace, bool carInside, bool opens)
    {
        if (carInside) CarFactory.Build(Cars.Minnow, new(0, 0.2f, 0));
        var hero = PlayerSpawnerTemplate.Build().Get<PlayerController>()!;
        hero.Motor.SetPose(new(0, 0.2f, hisPlace), Quaternion.Identity);
        Seconds(2);
        // The line runs from z = -3 to -7, across the door. It opens for him at 0, inside, with no
        // car there; at -8, outside, only when a car is in the booth.
        Assert.Equal(!opens, PhysicsWorld.Blocked(new(1.5f, 1, -3), new(1.5f, 1, -7)));
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_car_or_a_shop_that_vanishes_meanwhile_takes_nobody_along(bool shop)
    {
        Save.Coins = 1500;
        var car = DriveIn(Cars.Falcon);
        Assert.NotNull(Menu);
        var left = 0;
        // Kept in a variable because the event is static and the very same delegate must be taken
        // off again. The exit has to be told once, whichever of the two vanishes.
        Action count = () => left++;
        CarPaintShop.OnCarPaintShopExit += count;
        (shop ? _shop : car.Object).Destroy();
        Seconds(1);
        CarPaintShop.OnCarPaintShopExit -= count;
        Assert.Equal(1, left);
        Assert.Null(Cutscene.Current);
        Assert.Null(GameWindow.Canvas.TopScreen);
        Assert.False(GameHud.Hidden.Any);
        Assert.Equal(1500u, Save.Coins);
        // Only when the shop was the one destroyed is there still a car to check.
        if (shop) AssertFree(car);
    }
}
