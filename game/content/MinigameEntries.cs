/*
 * Describes the ways into four minigames, three of them in a plain and a golden version. Each
 * private method builds one entry, and New gathers them for Jobs.New, which splices them into the
 * jobs of a visit. A golden entry shares scene, place, goal and sign model with its plain twin; it
 * differs in name, title, feature and events, sets IsGolden and leaves out the sign's paint.
 */
using Game.Minigames;
using Game.Missions;
using Game.Navigation;
using Game.World;
using Events = Game.Services.Events.Design.Missions;

namespace Game.Content;

/// <summary>The ways into the minigames. Golden ones cost a look at a sponsor's card and pay in gems as well.</summary>
public static class MinigameEntries
{
    /// <summary>
    /// One object with default settings for all the entries, though the entries are made anew each
    /// time. A value changed on it would therefore change for all of them and last beyond a visit.
    /// </summary>
    private static readonly MissionSettings PaysInside = new();

    /// <summary>
    /// The name is taken from the method by nameof, so renaming the method changes the string that
    /// others may know the mission by. VisitCounts is set for the two boxing entries alone.
    /// </summary>
    private static MinigameEntry BoxingMission() => new()
    {
        Name = nameof(BoxingMission), MissionSettings = PaysInside, Scene = MinigameScenes.Boxing, Feature = Features.BoxingMinigame, Places = PlaceKind.BoxingEntrance, Goal = EposideType.GymVisited, VisitCounts = true,
        Title = MinigameTexts.Boxing, Icon = "boxing", Sign = "goods/boxing_glove_r", SignSize = 2.6f, SignPaint = "ui_danger", Entered = Events.EnterBoxingMission, Left = Events.ExitBoxingMission,
    };

    private static MinigameEntry GoldenBoxingMission() => new()
    {
        Name = nameof(GoldenBoxingMission), MissionSettings = PaysInside, Scene = MinigameScenes.Boxing, Feature = Features.GoldenBoxing, Places = PlaceKind.BoxingEntrance, Goal = EposideType.GymVisited, VisitCounts = true, IsGolden = true,
        Title = MinigameTexts.GoldenBoxing, Icon = "boxing", Sign = "goods/boxing_glove_r", SignSize = 2.6f, Entered = Events.EnterGoldenBoxingMission, Left = Events.ExitGoldenBoxingMission,
    };

    /// <summary>
    /// SignSize goes with the model: vehicles take 0.22 or 0.28, the smaller goods 1.5 or 2.6.
    /// Whoever exchanges the model has to find a new size.
    /// </summary>
    private static MinigameEntry TankWarsMission() => new()
    {
        Name = nameof(TankWarsMission), MissionSettings = PaysInside, Scene = MinigameScenes.TankWars, Feature = Features.TankWarsMission, Places = PlaceKind.TankWarsEntrance, Goal = EposideType.TankBattleJoined,
        Title = MinigameTexts.TankWars, Icon = "tank", Sign = "vehicles/tank", SignSize = 0.22f, SignPaint = "palm", Entered = Events.EnterTankWarsMission, Left = Events.ExitTankWarsMission,
    };

    private static MinigameEntry GoldenTankWarsMission() => new()
    {
        Name = nameof(GoldenTankWarsMission), MissionSettings = PaysInside, Scene = MinigameScenes.TankWars, Feature = Features.GoldenTankWars, Places = PlaceKind.TankWarsEntrance, Goal = EposideType.TankBattleJoined, IsGolden = true,
        Title = MinigameTexts.GoldenTankWars, Icon = "tank", Sign = "vehicles/tank", SignSize = 0.22f, Entered = Events.EnterGoldenTankWarsMission, Left = Events.ExitGoldenTankWarsMission,
    };

    /// <summary>
    /// ByCar is set for the two drift entries and left at its default for the others.
    /// </summary>
    private static MinigameEntry DriftMission() => new()
    {
        Name = nameof(DriftMission), MissionSettings = PaysInside, Scene = MinigameScenes.Drift, Feature = Features.DriftMission, Places = PlaceKind.DriftEntrance, Goal = EposideType.DriftCircuitDriven, ByCar = true,
        Title = MinigameTexts.Drift, Icon = "drift", Sign = "vehicles/sports", SignSize = 0.28f, SignPaint = "ui_primary", Entered = Events.EnterDriftMission, Left = Events.ExitDriftMission,
    };

    private static MinigameEntry GoldenDriftMission() => new()
    {
        Name = nameof(GoldenDriftMission), MissionSettings = PaysInside, Scene = MinigameScenes.Drift, Feature = Features.GoldenDrift, Places = PlaceKind.DriftEntrance, Goal = EposideType.DriftCircuitDriven, ByCar = true, IsGolden = true,
        Title = MinigameTexts.GoldenDrift, Icon = "drift", Sign = "vehicles/sports", SignSize = 0.28f, Entered = Events.EnterGoldenDriftMission, Left = Events.ExitGoldenDriftMission,
    };

    private static MinigameEntry TPSMission() => new()
    {
        Name = nameof(TPSMission), MissionSettings = PaysInside, Scene = MinigameScenes.Paintball, Feature = Features.TPSMinigame, Places = PlaceKind.PaintballEntrance, Goal = EposideType.PaintballPlayed,
        Title = MinigameTexts.Paintball, Icon = "paintball", Sign = "goods/paintball_gun", SignSize = 1.5f, SignPaint = "ui_accent", Entered = Events.EnterTPSMission, Left = Events.ExitTPSMission,
    };

    /// <summary>
    /// Calls every method afresh, so entries of an earlier visit aren't used again. The order
    /// matters to Jobs, which sets up and runs its missions in the order of the list: plain before
    /// golden.
    /// </summary>
    public static IReadOnlyList<MinigameEntry> New() =>
        [BoxingMission(), GoldenBoxingMission(), TankWarsMission(), GoldenTankWarsMission(), DriftMission(), GoldenDriftMission(), TPSMission()];
}
