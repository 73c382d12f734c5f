/*
 * Plays the alien mission from the pizza to the hero's return. The constructor builds the ground,
 * the features, the mission and the hero, and leaves him idle far from the mission's place. Eat
 * brings him there and waits until he eats; BeginHunt goes on from that point until the hunter
 * exists. The tests win the hunt, break it off, or end the mission before the hunt begins, and
 * then look at the state the hero is left in.
 */
using System.Text.Json.Nodes;
using Engine.Navigation;
using Engine.Physics;
using Game;
using Game.Avatar;
using Game.Missions;
using Game.Progression;
using Game.Services;
using Game.Shooter;

namespace Tests.Game.Shooter;

public sealed class AlienHuntTests : GameTest
{
    private static readonly Vector3 Start = new(100, 0, 100);

    private readonly AlienMission _mission;
    private readonly PlayerController _hero;

    public AlienHuntTests()
    {
        Save.FTUEFinished = true;
        // The box is 1 high with its middle at -0.5, so its top lies at height 0. It reaches 150
        // to each side, which keeps Start, at 100 and 100, on the ground.
        new SceneObject("square").At(new(0, -0.5f, 0)).Add(new BoxCollider { Size = new(300, 1, 300), Surface = Surface.Sand });
        FeaturesScene.Build();
        RemoteConfigs.Initialize();
        FeaturesManager.Instance.Init();
        var pay = new AlienMissionSettings { CoinsMin = 100, CoinsMax = 100, ComesBackAfter = 1 };
        _mission = new AlienMission
        {
            MissionSettings = pay,
            Locations = new()
            {
                Settings = pay, DesertAreaOrientations = [], IndustrialAreaOrientations = [],
                VillageAreaOrientations = [new AlienMissionOrientation { Position = default, AlienSpawnPositions = [new(-4, 0, -9), new(0, 0, -9), new(4, 0, -9)] }],
            },
        };
        new SceneObject("swapper").Add<PlayerControllerSwapper>();
        new SceneObject("missions").Add(new MissionsManager { _Missions = [_mission] });
        _hero = PlayerSpawnerTemplate.Build().Get<PlayerController>()!;
        _hero.Get<PlayerInputController>()!.SetCamera(new SceneObject("camera").Add(new ThirdPersonCameraFollow()));
        Frames(5);
        _hero.Motor.SetPose(Start, Quaternion.Identity);
        _hero.TransitionToState(_hero.States.Idle);
        Frames(60);
    }

    public override void Dispose()
    {
        // Both are static and would outlive the test, so they are put back here.
        Crowd.Current = null;
        RemoteConfigs.Reset();
        base.Dispose();
    }

    [Fact]
    public void Each_hunt_counts_its_own_aliens_pays_once_and_gives_the_hero_back()
    {
        List<string> told = [];
        Action<string, JsonObject> listen = (line, record) =>
        {
            if (line.Contains("Missions:Alien Mission:")) told.Add(line.Split(':')[^1]);
        };
        EventLog.Recorded += listen;
        // The second round shows that nothing is left over from the first: again three running
        // aliens with full health, and again a single Win.
        for (var round = 0; round < 2; round++)
        {
            var coins = EconomySystem.Coins;
            BeginHunt();
            var hunter = TPSAlienPlayerController.Instance!;
            var aliens = Scenes.FindAll<Alien>().Where(static alien => alien.IsRunning).ToList();
            Assert.Equal(3, aliens.Count);
            Assert.All(aliens, static alien => Assert.Equal(100, alien.Health));
            foreach (var alien in aliens)
            {
                // The hunt must still be on as long as one alien is left. Balls of 5 use up a
                // health of 100 with the 20th hit, so the 21st strikes an alien that is already
                // beaten.
                Assert.Same(_mission.Factory.HuntingAliens, _mission.StateMachine.CurrentState);
                // One ball too many must not count as another alien.
                for (var i = 0; i < 21; i++) alien.TakeDamage(new(5, hunter, default, -Vector3.UnitZ, "ui_gold"));
            }
            // No frame has passed since the last hit: the pay comes with the end of the hunt and
            // not with the kill.
            Assert.Equal(coins, EconomySystem.Coins);
            // The limit of 300 frames lets a hunt that doesn't end fail at the next check instead
            // of hanging the test.
            for (var i = 0; i < 300 && TPSAlienPlayerController.Instance is not null; i++) Frames(1);
            Assert.Null(TPSAlienPlayerController.Instance);
            Assert.Equal(_hero.States.KnockedOut, _hero.CurrentState);
            Assert.True(Vector3.Distance(_hero.Transform.Position, _begun) < 0.5f, "he lies where he ate");
            Assert.True(EconomySystem.Coins > coins);
            Frames(60 * 6);
            Assert.Equal(_hero.States.Idle, _hero.CurrentState);
        }
        EventLog.Recorded -= listen;
        Assert.Equal(["Start", "Win", "End", "Start", "Win", "End"], told);
    }

    [Fact]
    public void A_hunt_that_is_broken_off_leaves_a_hero_who_can_walk()
    {
        BeginHunt();
        _mission.End(MissionEndState.Fail, "Out Of Energy");
        Frames(2);
        Assert.Null(TPSAlienPlayerController.Instance);
        Assert.True(_hero.Object.Active);
        Assert.Equal(_hero.States.Idle, _hero.CurrentState);
        Assert.DoesNotContain(Scenes.FindAll<Alien>(), static alien => alien.IsRunning);
    }

    /// <summary>Whoever is arrested with the pizza in his hand must not wake up as a hunter without aliens.</summary>
    [Fact]
    public void Nothing_comes_of_a_pizza_that_was_taken_away()
    {
        Eat();
        Frames(60);
        _mission.End(MissionEndState.Fail, "Player Arrested By Cops");
        // BeginHunt finds its hunter 300 frames after the eating began. Here 60 and 360 frames go
        // by, so a hunter who was still on his way would have appeared.
        Frames(60 * 6);
        Assert.Null(TPSAlienPlayerController.Instance);
        Assert.Equal(_hero.States.Idle, _hero.CurrentState);
    }

    /// <summary>
    /// Where the hero stood when he began to eat. Eat sets it, and the first test compares it with
    /// the place where he lies after the hunt.
    /// </summary>
    private Vector3 _begun;

    /// <summary>The next invitation comes once he is far away.</summary>
    private void Eat()
    {
        _hero.Motor.SetPose(new(100, 0, 100), Quaternion.Identity);
        Frames(130);
        // The mission's place is the origin, so this takes him from about 141 away to 1.2.
        _hero.Motor.SetPose(new(0, 0, 1.2f), Quaternion.Identity);
        for (var i = 0; i < 300 && _hero.CurrentState != _hero.States.EatPizza; i++) Frames(1);
        Assert.Equal(_hero.States.EatPizza, _hero.CurrentState);
        _begun = _hero.Transform.Position;
    }

    private void BeginHunt()
    {
        Eat();
        Frames(60 * 5);
        Assert.NotNull(TPSAlienPlayerController.Instance);
    }
}
