using Engine.Physics;
using Game.Avatar;
using Game.City;
using Game.Minigames;
using Game.Progression;
using Game.Saves;
using Game.Testing;
using Game.Vehicles;
using Game.World;

namespace Game;

/// <summary>Puts the hero into the city: where he came back from a minigame, at the door of his house, where he left off, or at his start.</summary>
public sealed class PlayerSpawnerTemplate : SceneSingleton<PlayerSpawnerTemplate>
{
    public static Signal<PlayerInputController> OnSetPlayerInputController { get; set; } = new();
    /// <summary>Carries the hero's transform once he stands.</summary>
    public static Signal<Transform> OnPlayerSpawnedEvent { get; set; } = new();

    public PlayerController? currentPlayer { get; private set; }
    public PlayerInputController? Input { get; private set; }
    public ThirdPersonCameraFollow? Camera { get; private set; }

    public static void Furnish(CityPlan plan, Scene scene) => new SceneObject("Hero spawner").Add<PlayerSpawnerTemplate>();

    /// <summary>A hero with all his parts, standing still until the scene lets him go.</summary>
    public static SceneObject Build() => Scenes.Build(() =>
    {
        var hero = new SceneObject("Hero") { Tag = "Player", Layer = GameLayers.Player };
        var meshRoot = new SceneObject("Mesh", hero);
        var cameraPoint = new SceneObject("Camera point", hero);
        cameraPoint.Transform.LocalPosition = new Vector3(0, 1.35f, 0);
        hero.Add(new PlayerEntity { id = "hero" });
        var motor = hero.Add(new CapsuleMover { Radius = 0.3f, Height = 1.75f });
        var controller = hero.Add(new PlayerController { Motor = motor, MeshRoot = meshRoot.Transform, CameraFollowPoint = cameraPoint.Transform });
        var skin = hero.Add(new PlayerSkinController { Outfit = Wardrobe.Worn });
        var bridge = hero.Add(new PlayerAnimatorController { Player = controller, PlayerSkin = skin });
        var steps = hero.Add(new FootSteps { Player = controller, PlayerSkin = skin });
        var input = hero.Add(new PlayerInputController { Player = controller });
        hero.Add(new BehaviourExecutionManager(controller, bridge, steps, skin, input));
        var driver = hero.Add(new EnterExitPlayer { Player = controller, Input = input });
        hero.Add(new Boarding { Driver = driver });
        hero.Add(new DrivingHands { Driver = driver });
        hero.Add(new DizzinessController { Player = controller, PlayerSkin = skin, Input = input });
        hero.Add(new NearVehicleDetection { enterExitPlayer = driver });
        hero.Add(new PlayerSaveDataHandler { Driver = driver });
        return hero;
    });

    protected override void OnFirstFrame()
    {
        if (currentPlayer is null) Spawn();
    }

    /// <summary>Call when he goes into a minigame: there he stands when he comes back.</summary>
    public static void SavePlayerPosition(Transform respawnLocation, GameState state)
    {
        var save = SaveDataManager.SaveData;
        save.SessionLastMinigame = new MiniGamesData { wasInsideMinigame = true, lastMiniGameState = state };
        (save.lastPlayerPos, save.lastPlayerRot) = (respawnLocation.Position, respawnLocation.Rotation);
    }

    private void Spawn()
    {
        // He tells it that he is there.
        _ = EnterExitManager.Instance;
        var hero = Build();
        currentPlayer = hero.Get<PlayerController>()!;
        Input = hero.Get<PlayerInputController>()!;
        var (position, yaw) = FindPlace();
        currentPlayer.Motor.SetPose(position, Rotations.Yaw(yaw));
        Camera = new SceneObject("Follow camera").Add(new ThirdPersonCameraFollow());
        Input.SetCamera(Camera);
        OnSetPlayerInputController.Invoke(Input);
        currentPlayer.TransitionToState(currentPlayer.States.Idle);
        var save = SaveDataManager.SaveData;
        save.IsFirstStart = false;
        if (save.SessionLastMinigame.wasInsideMinigame) BringCar(hero.Transform, save);
        save.SessionLastMinigame.wasInsideMinigame = false;
        // A player who stopped on a roof or in a walled yard is offered a way down.
        WayBack.Of(currentPlayer).Watch(CityScene.Plan.First(PlaceKind.HeroStart).Position);
        hero.Add(new ScriptedHero { Player = currentPlayer, Camera = Camera });
        OnPlayerSpawnedEvent.Invoke(hero.Transform);
    }

    /// <summary>He finds the car beside him in which he drove into the minigame.</summary>
    private static void BringCar(Transform hero, SaveData save)
    {
        if (MinigameTrip.StolenCar is { } stolen) CarTheftHandler.Instance?.BringBack(stolen, hero);
        else if (save.SessionLastMinigame.lastMiniGameState == GameState.DRIFT_MINIGAME_SCENE) FakeCarsHandler.Instance.PlaceBeside(hero, save.lastEnteredCarIDTest);
        MinigameTrip.StolenCar = null;
    }

    private static (Vector3 Position, float Yaw) FindPlace()
    {
        var save = SaveDataManager.SaveData;
        var start = CityScene.Plan.First(PlaceKind.HeroStart);
        if (save.SessionLastMinigame.wasInsideMinigame && RoomAt(save.lastPlayerPos) is { } gate) return (gate, Rotations.YawOf(save.lastPlayerRot));
        if (RealEstateSpawnPoint.GetNearest(CityScene.Plan) is var (doorstep, yaw) && RoomAt(doorstep) is { } home) return (home, yaw);
        if (save.playerData is { m_HasPosition: true } left && RoomAt(left.m_Position) is { } place)
            return CarPaintShop.BeforeDoor(CityScene.Plan, place) ?? (place, Rotations.YawOf(left.m_Rotation));
        return (Room.StandingNear(start.Position), start.Yaw);

        // The town may have changed since, or the saved game is damaged.
        static Vector3? RoomAt(Vector3 place) => place != Vector3.Zero && float.IsFinite(place.LengthSquared()) && place.Length() < 1000 &&
            MathF.Abs(CityScene.Plan.HeightAt(place.X, place.Z) - place.Y) < 12 ? Room.ForPersonNear(place) : null;
    }
}
