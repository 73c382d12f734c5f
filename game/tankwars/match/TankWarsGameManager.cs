/*
 * Runs a match from setup to result. Furnish puts up the scene; after that Begin runs Prepare,
 * which clears the old match, builds four tanks and signals OnInitlizeStart. Initilize then hands
 * out the controls and starts the fight, HandleDeath checks whether a death decides it, and End
 * stops the tanks and signals OnGameEnd. GameStarted and IsDecided hold the phase: neither is set
 * during the introduction, the first during the fight, the second from the result until Prepare
 * resets it.
 */
using Engine.Navigation;
using Engine.Platform;
using Engine.Rendering;
using Engine.UI;
using Game.Avatar;
using Game.City;
using Game.Content;
using Game.Hud;
using Game.Minigames;
using Game.Missions;
using Game.Navigation;
using Game.Progression;
using Game.Testing;
using Game.Vehicles;
using Game.World;
using Events = Game.Services.Events.Design.Missions;

namespace Game.TankWars;

/// <summary>
/// Drawn by casting a random 0 or 1, so the values must stay in step with the Next(2) in Prepare.
/// </summary>
public enum TankWarsGamemodes { FreeForAll = 0, Teams = 1 }

/// <summary>
/// A match of four tanks, each for itself or two against two. It puts up the field, lets the crews introduce
/// themselves, sees who wins, pays, and begins anew for a player who has not had enough.
/// </summary>
public sealed class TankWarsGameManager : Component
{
    private const int Coins = 100, Experience = 25, EnemyExperience = 5, Shells = 14;

    /// <summary>
    /// The player sits at index 0. Dead tanks stay in the list, which is emptied only in Prepare,
    /// so readers must ask IsAlive.
    /// </summary>
    private readonly List<TankCrewman> _tanks = [];
    /// <summary>
    /// What belongs to one match besides the tanks and the gunner: commanders, crates and blown-off
    /// turrets. Whatever is added here is destroyed by the next Prepare.
    /// </summary>
    private readonly List<SceneObject> _field = [];
    private TankGunner _gunner = null!;
    private PathFinder _paths = null!;
    private TankBoostersController? _boosters;

    public static Signal OnInitlizeStart { get; set; } = new();
    public static Signal OnGameStart { get; set; } = new();
    /// <summary>Whether the player has won.</summary>
    public static Signal<bool> OnGameEnd { get; set; } = new();

    public static TankWarsGameManager? Instance { get => field.Alive(); private set; }

    public required CityPlan Plan { get; init; }

    public TankWarsGamemodes GameMode { get; private set; }
    /// <summary>The player's first.</summary>
    public IReadOnlyList<TankCrewman> Crewmen => _tanks;
    /// <summary>
    /// Throws while the list is empty, which is so before the first match is built and for a frame
    /// between two; the facts told in OnCreated test Count first.
    /// </summary>
    public TankCrewman Player => _tanks[0];
    public bool GameStarted { get; private set; }
    /// <summary>A crew has won; until the next match nothing hurts any more.</summary>
    public bool IsDecided { get; private set; }
    /// <summary>Matches won one after the other; the rivals take him more seriously with each.</summary>
    public int WinsInARow { get; private set; }
    /// <summary>The crates that no tank has taken yet.</summary>
    public IEnumerable<TankBooster> Boosters => _boosters.Alive()?.Free ?? [];
    public OrbitShot Shot { get; private set; } = null!;
    /// <summary>What the player's gunner looks through.</summary>
    public Transform? View => _gunner.Alive()?.Camera.Transform;

    private static bool IsGolden => GameStateManager.IsGoldenMission;

    public static void Furnish(CityPlan plan, Scene scene)
    {
        var pool = new SceneObject("Objects pool").Add(new GeneralObjectsPool());
        VehicleDestruction.Stock(pool);
        TankShell.Stock<TankWars_Projectile>(pool, Shells);
        TankArenaProps.PutUp(scene);
        UIMobileControlsManager.Furnish(plan, scene);
        CarFacts.Furnish(plan, scene);
        new SceneObject("Reward").Add(new MissionCompleteUI { Place = (Anchor.Bottom, -40), showAfter = 1.3f });
        var match = new SceneObject("Tank wars");
        match.Add(new TankWarsGameManager { Plan = plan });
        match.Add(new TankWarsMusicPlayer());
        // While the crews are introduced, the surroundings are heard over the walls.
        new SceneObject("Surroundings").Add(new AmbientSoundsPlayer { Plan = plan, Ambience = Ambience.City });
        match.Add(new PlayerTankAutoGasController());
        match.Add(new TankWarsIntro());
        match.Add(new TankWarsHud());
        match.Add(new TankWarsEndScene());
    }

    /// <summary>Clears what is left of the last match and begins another one.</summary>
    public void Begin() => Run(Prepare());

    public void PlayAgain()
    {
        // One sponsor's card, one golden match.
        GameStateManager.IsGoldenMission = false;
        Begin();
    }

    /// <summary>The crews have been seen, or the player could not wait.</summary>
    public void Initilize()
    {
        Shot.End();
        // Made before the drivers, which are handed the controller to look for crates.
        var crates = new SceneObject("Crates");
        _field.Add(crates);
        _boosters = crates.Add(new TankBoostersController());
        foreach (var tank in _tanks)
        {
            tank.Car.SetEngine(true);
            if (tank == Player) tank.Car.SetCanControl(true);
            else LetDrive(tank, _boosters);
        }
        _gunner.Object.Active = true;
        // Set before the signal, so that listeners already find the match running; the marks over
        // the tanks depend on it.
        GameStarted = true;
        OnGameStart.Invoke();
    }

    protected override void OnCreated()
    {
        Instance = this;
        Shot = OrbitShot.Build();
        // From the air, until the crews are ready.
        Shot.Show(static () => TankArena.Middle, 0.6f, 0.1f, 44, 26);
        // Deals each enemy its whole remaining health, so the deaths run through TakeDamage and
        // HandleDeath and end the match like any other.
        Cheats.Scenes["last-tank"] = () =>
        {
            foreach (var tank in _tanks.Where(static tank => tank.IsEnemy)) tank.TakeDamage(Player, tank.Health);
        };
        // After a result GameStarted is false while the tanks remain, so that phase reads as
        // waiting too.
        Facts.Tell("match", () => GameStarted ? "running" : _tanks.Count == 0 ? "none" : "waiting");
        Facts.Tell("tanks", () => _tanks.Count(static tank => !tank.IsDestroyed && tank.IsAlive));
        Facts.Tell("tankHealth", () => _tanks.Count > 0 && !Player.IsDestroyed ? MathF.Round(Player.Health) : null);
    }

    protected override void OnActivated() => TankCrewman.OnDeath += HandleDeath;
    protected override void OnFirstFrame()
    {
        // The grid is measured once, before the first match puts its tanks on the field, and
        // serves the later matches too.
        _paths = new PathFinder(ArenaGrid.Measure(Plan, TankArena.Half, cell: 1.6f, radius: 1.9f, roomToSpare: 3, GameLayers.Solid));
        Begin();
    }

    protected override void OnStep()
    {
        foreach (var tank in _tanks)
            DestructibleEntityController.MakeWay(tank.Car, halfWidth: 1.7f);
    }

    private IEnumerable<Wait> Prepare()
    {
        yield return HudRoom.Told;
        (GameStarted, IsDecided) = (false, false);
        _gunner?.Object.Destroy();
        foreach (var tank in _tanks) tank.Object.Destroy();
        foreach (var thing in _field) thing.Destroy();
        _tanks.Clear();
        _field.Clear();
        // Leaves a frame between destroying the old tanks and building new ones on the same
        // starts.
        yield return Wait.Frame;
        if (IsGolden) Events.StartGoldenTankWarsMission();
        else Events.StartTankWarsMission();
        CreateGame((TankWarsGamemodes)Chance.Rules.Next(2));
        yield return Wait.Frame;
        // Comes after the tanks are built, so listeners find a full Crewmen list.
        OnInitlizeStart.Invoke();
    }

    private void CreateGame(TankWarsGamemodes gamemode)
    {
        GameMode = gamemode;
        // Sorting by a random key shuffles the rivals, so their start places and, in team play,
        // the player's ally can change from match to match; the player keeps index 0.
        TankCrew[] crews = [TankCrews.Player, .. new[] { TankCrews.DuneWolves, TankCrews.OldCamels, TankCrews.SaltRats }.OrderBy(static _ => Chance.Rules.Next())];
        for (var i = 0; i < crews.Length; i++)
        {
            var (crew, start) = (crews[i], TankArena.Starts[i]);
            var way = TankArena.WayFrom(start);
            var head = TankFactory.Build(i == 0 ? Tanks.Arena : Tanks.Rival, start, Rotations.YawOf(way));
            // In a match only shells count.
            head.Object.Destroy(head.Get<PlayerVehicleDamageController>()!);
            head.Model.Look.Paint = Colours.Linear(crew.Paint);
            // Free for all gives teams 0, 1, 2, 3; team play gives 0, 0, 1, 1, so the tank at
            // index 1 fights beside the player and IsEnemy is false for it.
            var team = gamemode == TankWarsGamemodes.FreeForAll ? i : i < 2 ? 0 : 1;
            var crewman = head.Object.Add(new TankCrewman { Crew = crew, Head = head, Team = team });
            head.Object.Add(new TankBoostLook { Crewman = crewman });
            if (i > 0)
            {
                head.Object.Add(new CompassTarget { Icon = "tank", Colour = crewman.IsEnemy ? Theme.Danger : Theme.Gem });
                head.Object.Add(new AITankDamageNumbersVisualizer { Crewman = crewman });
            }
            _tanks.Add(crewman);
            // The commander is an object of his own, not part of the tank, so he must be listed
            // here to be cleared away.
            _field.Add(TankCommander.Seat(crewman).Object);
        }
        _gunner = TankGunner.Build(Player.Head);
    }

    private void LetDrive(TankCrewman tank, TankBoostersController boosters)
    {
        tank.Car.SetExternalControl(true);
        var driver = tank.Object.Add(new AITankMovement { Crewman = tank, Paths = _paths, Everybody = _tanks, Boosters = boosters });
        tank.Object.Add(new AITankGunner { Driver = driver });
    }

    /// <summary>
    /// Called from TakeDamage once health has reached 0, so the dead tank already counts as not
    /// alive in the check for a win. The player's death ends the match even if his ally lives; a
    /// win needs all enemies dead, no matter who shot them. Deaths outside a running fight stop at
    /// the GameStarted guard and decide nothing.
    /// </summary>
    private void HandleDeath(TankCrewman dead)
    {
        _field.Add(dead.LostTurret = TankWreck.BlowUp(dead.Head));
        Halt(dead);
        EmptyHatch(dead);
        if (dead.Get<CompassTarget>() is { } sign) sign.Enabled = false;
        if (dead.IsEnemy) ExpManager.AddXP(EnemyExperience);
        if (!GameStarted) return;
        if (dead == Player) End(false);
        else if (_tanks.TrueForAll(static tank => !tank.IsEnemy || !tank.IsAlive)) End(true);
    }

    private static void Halt(TankCrewman tank)
    {
        foreach (var driver in tank.Object.GetAll<AITankMovement>()) driver.Enabled = false;
        foreach (var gunner in tank.Object.GetAll<AITankGunner>()) gunner.Enabled = false;
    }

    /// <summary>Room to stand in sight of a tank.</summary>
    public Vector3 OpenGroundBeside(Vector3 place)
    {
        const float away = 4.6f;
        // Tries twelve points 30 degrees apart on a circle, starting towards +Z, and takes the
        // first open one; with none open the arena's middle has to do.
        for (var i = 0; i < 12; i++)
        {
            var beside = place + Vector3.Transform(Vector3.UnitZ * away, Rotations.Yaw(i * MathF.Tau / 12));
            if (_paths.Grid.IsOpen(beside)) return beside with { Y = TankArena.Ground };
        }
        return TankArena.Middle;
    }

    /// <summary>Its commander is elsewhere now.</summary>
    public void EmptyHatch(TankCrewman tank)
    {
        // Hides the commander but leaves him in the list, so Prepare still destroys him.
        foreach (var thing in _field)
            if (thing.Get<TankCommander>() is { } commander && commander.Crewman == tank) thing.Active = false;
    }

    /// <summary>With all that is left of it.</summary>
    public void TakeAway(TankCrewman tank)
    {
        tank.Object.Active = false;
        if (tank.LostTurret is { } turret) turret.Active = false;
        EmptyHatch(tank);
    }

    private void End(bool playerWon)
    {
        (GameStarted, IsDecided) = (false, true);
        _gunner.Object.Active = false;
        // Nobody fights on behind the result, which may stay on the screen for hours.
        _tanks.ForEach(Halt);
        Player.Car.SetCanControl(false);
        // The winner poses where crates lie.
        if (_boosters.Alive() is { } crates) crates.Object.Active = false;
        // Counted before OnGameEnd, since the end scene puts the number into its title: after two
        // wins a third makes it 3, and a loss sets it back to 0.
        WinsInARow = playerWon ? WinsInARow + 1 : 0;
        if (playerWon) Win();
        else if (IsGolden) Events.GoldenTankWarsMissionLose();
        else Events.TankWarsMissionLose();
        if (IsGolden) Events.EndGoldenTankWarsMission();
        else Events.EndTankWarsMission();
        OnGameEnd.Invoke(playerWon);
    }

    private void Win()
    {
        if (IsGolden) Events.GoldenTankWarsMissionWin();
        else Events.TankWarsMissionWin();
        // Next leaves out its upper bound, so the number drawn is 15 to 54.
        MinigamePay.Give(Player.Transform.Position + Player.Transform.Up * 2, Chance.Rules.Next(15, 55), Coins, Experience);
    }
}
