/*
 * Commits crimes, by adding criminal score or by running people over, and checks stars, escape
 * pay, arrest and the conduct of the officers. CopSystemController keeps the score,
 * CopSystemStateController the stars and the state of the chase; what is raised through the static
 * CopSystemSharedEvents is written line by line into _heard, so that tests can check order and
 * number. Tests with officers in them go through Chase, which places the hero, sets up the force
 * and sends one car to a chosen spot.
 */
using Engine.Navigation;
using Engine.Physics;
using Game;
using Game.Avatar;
using Game.City;
using Game.Content;
using Game.Progression;
using Game.Saves;
using Game.Vehicles;

namespace Tests.Game.City;

/// <summary>Crimes, stars, escapes and arrests, told by what the rest of the game hears of them.</summary>
public sealed class PoliceTests : GameTest
{
    private readonly CopSystemController _crimes;
    private readonly CopSystemStateController _police;
    private readonly List<string> _heard = [];
    /// <summary>
    /// Kept as fields because Dispose must remove the very delegates that were added.
    /// </summary>
    private readonly Action<CopSystemState, CopSystemState> _onState;
    private readonly Action<int, int> _onStars, _onEvaded;

    public PoliceTests()
    {
        (_crimes, _police) = (CopSystemController.Instance, CopSystemStateController.Instance);
        CopSystemSharedEvents.OnCopChaseStateChanged += _onState = (before, now) => _heard.Add($"{before} to {now}");
        CopSystemSharedEvents.OnCopStarsChanged += _onStars = (before, now) => _heard.Add($"{before} to {now} stars");
        CopSystemSharedEvents.OnPlayerEvaded += _onEvaded = (coins, experience) => _heard.Add($"paid {coins}");
    }

    public override void Dispose()
    {
        CopSystemSharedEvents.OnCopChaseStateChanged -= _onState;
        CopSystemSharedEvents.OnCopStarsChanged -= _onStars;
        CopSystemSharedEvents.OnPlayerEvaded -= _onEvaded;
        base.Dispose();
    }

    [Fact]
    public void The_first_star_starts_the_chase()
    {
        // A star costs 100 points. At 99 nothing is heard; the hundredth brings first the star and
        // then the chase; 150 is still one star and adds no line.
        _crimes.AddCriminalScore(99);
        Assert.Empty(_heard);
        _crimes.AddCriminalScore(1);
        Assert.Equal(["0 to 1 stars", "Idle to InChase"], _heard);
        _crimes.AddCriminalScore(50);
        Assert.Equal(2, _heard.Count);
        // The 750 points are told as 7 stars, but CurrentStars stops at 5.
        _crimes.AddCriminalScore(600);
        Assert.Equal("1 to 7 stars", _heard[^1]);
        Assert.Equal(5, _police.CurrentStars);
    }

    [Fact]
    public void Whoever_gets_away_is_paid_by_the_star_and_forgiven()
    {
        var before = EconomySystem.Coins;
        BoostersHandler.Instance.AddBooster(BoosterKind.Coins, 2);
        // Three stars pay 1200 with the coin booster on, which is 400 a star. The frames that
        // follow show that it is paid only once.
        _crimes.AddCriminalScore(300);
        _police.AddEvasionScore(2);
        Frames(1);
        Assert.Equal(1200u, EconomySystem.Coins - before);
        Assert.Equal((CopSystemState.Idle, 0, 0), (_police.CurrentState, _police.CurrentStars, _crimes.CurrentCriminalScore));
        Frames(60);
        Assert.Equal("paid 1200", Assert.Single(_heard, static line => line.StartsWith("paid")));
        // What he did before does not count again.
        _crimes.AddCriminalScore(99);
        Assert.Equal(CopSystemState.Idle, _police.CurrentState);
    }

    [Theory]
    [InlineData(250, 150)]
    [InlineData(30, 0)]
    public void An_arrest_costs_a_fee_and_ends_before_the_station(int coins, int left)
    {
        new SceneObject("ground").At(new(0, -0.5f, 0)).Add(new BoxCollider { Size = new(300, 1, 300) });
        var hero = PlayerSpawnerTemplate.Build().Get<PlayerController>()!;
        hero.Motor.SetPose(new(40, 0.1f, 0), Quaternion.Identity);
        hero.TransitionToState(hero.States.Idle);
        new SceneObject("police").Add(new CopSystemArrestHandler { SpawnPosition = (new(-20, 0, 10), 0) });
        // Taking the highest uint empties the purse, since RemoveCoins stops at zero. The fee
        // shows the same: 100 from 250 leaves 150, but from 30 it leaves 0.
        EconomySystem.RemoveCoins(uint.MaxValue);
        EconomySystem.AddCoinsNoModifiers((uint)coins);
        Frames(2);
        _crimes.AddCriminalScore(100);
        // He is arrested lying down, so the end also proves that he is brought back to Idle.
        hero.TransitionToState(hero.States.Fallflat);
        CopSystemSharedEvents.RaiseOnPlayerArrested();
        Assert.Equal(CopSystemState.Arrested, _police.CurrentState);
        // Closing the game now doesn't save him the fee.
        SaveDataManager.Instance.Save();
        Assert.Equal((uint)left, EconomySystem.Coins);
        Frames(60 * 5);
        Assert.Equal(CopSystemState.Idle, _police.CurrentState);
        Assert.Equal((uint)left, EconomySystem.Coins);
        Assert.InRange(Vector3.Distance(hero.Transform.Position, new(-20, 0, 10)), 0, 0.5f);
        Assert.Equal(hero.States.Idle, hero.CurrentState);
        Assert.True(hero.Get<PlayerInputController>()!.CanControl);
        // The overlay changes with the canvas's updates, so it is given 2 s of them before it must
        // be gone.
        for (var i = 0; i < 20; i++) GameWindow.Canvas.Update(0.1f);
        Assert.False(GameWindow.Canvas.Overlay.Children.SelectMany(static curtain => curtain.Children).Single(static cover => cover.Name == "busted overlay").Visible);
    }

    /// <summary>
    /// For a newcomer even a hard hit is forgiven. Later the first accident is free, and so is
    /// another at the same moment, but one 4 s afterwards counts. After a further minute an impact
    /// at 30 counts at once, with no free one before it.
    /// </summary>
    [Fact]
    public void One_accident_is_forgiven_and_a_newcomer_more_than_one()
    {
        new SceneObject("offences").Add(new Offences());
        Save.FTUEFinished = false;
        Assert.False(Offences.IsDeliberate());
        Assert.False(Offences.IsDeliberate(impactSpeed: 30));
        Save.FTUEFinished = true;
        Frames(60 * 61);
        Assert.False(Offences.IsDeliberate());
        Assert.False(Offences.IsDeliberate());
        Frames(60 * 4);
        Assert.True(Offences.IsDeliberate());
        Frames(60 * 61);
        Assert.True(Offences.IsDeliberate(impactSpeed: 30));
    }

    [Theory]
    [InlineData(true, 1)]
    [InlineData(false, 0)]
    public void He_answers_for_whom_he_runs_over_but_not_for_whom_the_police_do(bool isHisCar, int stars)
    {
        new SceneObject("ground").At(new(0, -0.5f, 0)).Add(new BoxCollider { Size = new(300, 1, 300) });
        new SceneObject("offences").Add(new Offences());
        Save.FTUEFinished = true;
        var (own, other) = (CarFactory.Build(Cars.Corniche, new(0, 0, 0)), CarFactory.Build(Cars.Patrol, new(4, 0, 0)));
        own.SetCanControl(true);
        // Uses up the one forgiven accident. Four seconds later the next one counts, so that the
        // stars hang only on whose car hit the victim.
        Assert.False(Offences.IsDeliberate());
        Frames(60 * 4);
        var victim = NPC_Controller.Build(Townsperson.All[0]).Get<NPC_Controller>()!;
        victim.Transform.Position = new(0, 0, 5);
        Frames(2);
        // The body handed to Knock tells who did it: his own car brings a star, the patrol car
        // none.
        victim.States.Fallen.Knock(Vector3.UnitY, (isHisCar ? own : other).Body);
        Assert.Equal(stars, _police.CurrentStars);
        Frames(5);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void A_house_between_them_hides_him_though_they_are_near(bool isHidden)
    {
        new SceneObject("ground").At(new(0, -0.5f, 0)).Add(new BoxCollider { Size = new(300, 1, 300) });
        // The house fills x from 13 to 17, between the hero at 0 and the car at 36, and is 60 long
        // so that its ends leave no view past it.
        if (isHidden) new SceneObject("house").At(new(15, 3, 0)).Add(new BoxCollider { Size = new(4, 8, 60) });
        Chase(new(36, 0.1f, 0));
        Frames(60);
        Assert.Equal(isHidden, _police.CurrentEvasionScore > 0);
    }

    [Fact]
    public void They_wait_at_the_door_while_his_hands_are_tied()
    {
        new SceneObject("ground").At(new(0, -0.5f, 0)).Add(new BoxCollider { Size = new(300, 1, 300) });
        Chase(new(10, 0.1f, 0));
        // While the cutscene lasts the evasion score stays at 0; once it has ended the score falls
        // below zero, so the pursuit goes on.
        var scene = Cutscene.Begin(_crimes)!;
        Frames(60);
        Assert.Equal(0, _police.CurrentEvasionScore);
        scene.End();
        Frames(60);
        Assert.True(_police.CurrentEvasionScore < 0);
    }

    [Theory]
    [InlineData(8)]
    [InlineData(20)]
    public void Who_stands_where_no_officer_gets_to_him_gives_up_in_the_end(float metres)
    {
        new SceneObject("ground").At(new(0, -0.5f, 0)).Add(new BoxCollider { Size = new(300, 1, 300) });
        new SceneObject("roof").At(new(0, 2.5f, 0)).Add(new BoxCollider { Size = new(6, 5, 6) });
        Chase(new(metres, 0.1f, 0));
        // Chase sets him on the ground at the origin, so only afterwards can he be lifted onto the
        // roof, whose top is at 5.
        PlayerController.Instance!.Motor.SetPose(new(0, 5.1f, 0), Quaternion.Identity);
        CopSystemSharedEvents.RaiseOnChaseTypeChanged(CopSystemChaseType.foot);
        Frames(60 * 40);
        Assert.Contains("InChase to Arrested", _heard);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Nobody_is_arrested_through_a_wall(bool hasWall)
    {
        new SceneObject("ground").At(new(0, -0.5f, 0)).Add(new BoxCollider { Size = new(300, 1, 300) });
        // Stands at x = 1, between the hero at 0 and the car at 4.2, so whoever comes from the car
        // has it in his way.
        if (hasWall) new SceneObject("wall").At(new(1, 2, 0)).Add(new BoxCollider { Size = new(0.3f, 4, 60) });
        Chase(new(4.2f, 0.1f, 0));
        CopSystemSharedEvents.RaiseOnChaseTypeChanged(CopSystemChaseType.foot);
        Frames(60 * 8);
        Assert.Equal(!hasWall, _heard.Contains("InChase to Arrested"));
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void A_felled_officer_gets_up_before_he_runs_back_and_drives_on(bool fellLeaping)
    {
        new SceneObject("ground").At(new(0, -0.5f, 0)).Add(new BoxCollider { Size = new(300, 1, 300) });
        // From 4.2 m the officer comes to leap at the hero, which the loop below waits for; at 12
        // he is knocked down by hand instead.
        Chase(new(fellLeaping ? 4.2f : 12, 0.1f, 0));
        CopSystemSharedEvents.RaiseOnChaseTypeChanged(CopSystemChaseType.foot);
        Frames(60 * 2);
        var car = CopSystemEntitySpawner.Instance!.spawnedVehicles[0].Get<CopEntityVehicle>()!;
        var officer = car.Character!;
        if (!fellLeaping) officer.KnockDown();
        else
            for (var i = 0; i < 300 && officer.CurrentState != CopCharacterState.Jump; i++) Frames(1);
        // With the hero 25 m off and the chase back in vehicles, the officer is called back while
        // he is down. Moving no more than 0.5 m in the 3 s measured shows that he doesn't run
        // before he is up.
        PlayerController.Instance!.Motor.SetPose(new(0, 0.1f, 25), Quaternion.Identity);
        CopSystemSharedEvents.RaiseOnChaseTypeChanged(CopSystemChaseType.vehicle);
        Frames(60);
        var fell = officer.Transform.Position;
        Frames(60 * 3);
        Assert.InRange(Vector3.Distance(fell, officer.Transform.Position), 0, 0.5f);
        Frames(60 * 9);
        // Nobody walks here: whoever leapt away from his car doesn't reach it.
        Assert.Equal(fellLeaping ? CopCharacterState.ReturningToVehicle : CopCharacterState.Disabled, officer.CurrentState);
        Assert.Equal(fellLeaping ? CopVehicleState.WaitingForCharacter : CopVehicleState.InChase, car.CurrentState);
    }

    /// <summary>He gets out on the left of it.</summary>
    [Fact]
    public void An_officer_runs_round_his_car_to_whoever_stands_behind_it()
    {
        new SceneObject("ground").At(new(0, -0.5f, 0)).Add(new BoxCollider { Size = new(300, 1, 300) });
        Chase(new(-2.5f, 0.1f, 0), isWalkable: true);
        CopSystemSharedEvents.RaiseOnChaseTypeChanged(CopSystemChaseType.foot);
        var car = CopSystemEntitySpawner.Instance!.spawnedVehicles[0].Get<CopEntityVehicle>()!;
        var inside = 0;
        for (var i = 0; i < 60 * 12 && !_heard.Contains("InChase to Arrested"); i++)
        {
            Crowd.Current!.Step(Clock.StepTime);
            Frames(1);
            if (car.Character is not { Object.Active: true } officer) continue;
            var place = car.Transform.ToLocal(officer.Transform.Position);
            // In the car's own coordinates, less than 0.8 to either side and 2 to front or back
            // means that he is running through its body. Each such frame is counted, and there may
            // be none.
            if (MathF.Abs(place.X) < 0.8f && MathF.Abs(place.Z) < 2) inside++;
        }
        Assert.Contains("InChase to Arrested", _heard);
        Assert.Equal(0, inside);
    }

    /// <summary>
    /// The hero and the force come first, and after two frames the 100 points that start the chase;
    /// then Send puts the car where the test wants it. Unless isWalkable is set, the grid stays as
    /// it was made and officers find no way on foot.
    /// </summary>
    private void Chase(Vector3 policeCar, bool isWalkable = false)
    {
        PlayerSpawnerTemplate.Build().Get<PlayerController>()!.Motor.SetPose(new(0, 0.1f, 0), Quaternion.Identity);
        var force = new SceneObject("police");
        force.Add(new CopSystemArrestHandler { SpawnPosition = (new(-20, 0, 10), 0) });
        var ground = new WalkGrid(-100, -100, 2, 100, 100);
        // One counter runs over both axes: i = 205 is cell 5 of row 2.
        for (var i = 0; isWalkable && i < 100 * 100; i++) ground[i % 100, i / 100] = 1;
        var ways = new PathFinder(ground);
        Crowd.Current = new Crowd(ways);
        force.Add(new CopSystemEntitySpawner { Paths = ways });
        Frames(2);
        _crimes.AddCriminalScore(100);
        CopSystemEntitySpawner.Instance!.Send(policeCar, Quaternion.Identity);
    }

    /// <summary>
    /// Without a new crime zeal falls from 1 to 0 within a minute. Another 25 points bring it back
    /// in full, although 125 are still only one star.
    /// </summary>
    [Fact]
    public void They_tire_of_a_long_chase_until_he_gives_them_another_reason()
    {
        _crimes.AddCriminalScore(100);
        Assert.Equal(1, _police.Zeal);
        Frames(60 * 60);
        Assert.Equal(0, _police.Zeal);
        _crimes.AddCriminalScore(25);
        Assert.Equal(1, _police.Zeal);
    }

    /// <summary>
    /// Evasion from -1 to 1 is shown in four quarters of 0.5 each, filled outwards from the middle.
    /// At -0.75 the second is full and the first half full, as (0.75 - 0.5) / 0.5 = 0.5; at 0.25
    /// the third is half full and the left side empty.
    /// </summary>
    [Theory]
    [InlineData(-0.75f, 0.5f, 1f, 0f, 0f)]
    [InlineData(0.25f, 0f, 0f, 0.5f, 0f)]
    [InlineData(1f, 0f, 0f, 1f, 1f)]
    public void The_heat_bar_grows_from_its_middle(float evasion, float first, float second, float third, float last) =>
        Assert.Equal([first, second, third, last], Enumerable.Range(0, 4).Select(quarter => CopSystemUIController.Part(quarter, evasion)));
}
