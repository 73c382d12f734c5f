/*
 * Plays the real game without drawing it, from a prepared save through the town and the minigames,
 * and checks what is paid, saved and logged. GoOn steps the whole window by a fixed frame time,
 * and GoOnUntilIn does so until a named scene is active. The longest test goes round the minigames
 * three times and uses Count and Differences to show that nothing piles up. The constructor has to
 * fill the preferences before GameStart.Begin is called.
 */
using System.Reflection;
using System.Text.Json.Nodes;
using Engine.Storage;
using Engine.UI;
using Game;
using Game.Boxing;
using Game.City;
using Game.Content;
using Game.Foundation;
using Game.Minigames;
using Game.Racing;
using Game.Saves;
using Game.Services;
using Game.Testing;
using Game.Vehicles;

namespace Tests.Game.Minigames;

/// <summary>The whole game, played where nobody sees it.</summary>
public sealed class VisitTests : GameTest
{
    private const float FrameTime = 1f / 30;

    public VisitTests()
    {
        // A fixed start makes chance fall out the same way in each run. The save goes in as stored
        // text, as an earlier session would have left it.
        Chance.StartFrom(1);
        Preferences.SetInt(DGPRPanel.ConsentKey, 1);
        Preferences.SetString("SaveData", SaveFormat.Write(Cheats.PlayedBefore()));
    }

    [Fact]
    public void The_most_that_a_visit_paid_is_remembered_from_older_versions_too()
    {
        Preferences.SetInt("BestPay6", 700);
        // What is stored under the old key counts for Drift, and Paintball, with nothing stored,
        // gives 0.
        Assert.Equal((700, 0), (BestPay.In("Drift"), BestPay.In("Paintball")));
    }

    [Fact]
    public void Closing_the_game_in_a_minigame_leads_to_the_title_the_next_time()
    {
        GameStart.Begin();
        MinigameTrip.RememberPlace(GameState.BOXING_MINIGAME_SCENE);
        App.Quit();
        // Quitting is static, so it is set back by hand; otherwise whatever runs next would find
        // the game closing.
        SingletonComponentBase.Quitting = false;
        // Read from the stored text and not from the live save, since this is what the next start
        // will find.
        Assert.False(SaveFormat.Read<SaveData>(Preferences.GetString("SaveData")).SessionLastMinigame.wasInsideMinigame);
    }

    [Fact]
    public void Who_closes_the_game_right_after_his_knockout_is_paid()
    {
        GameStart.Begin();
        Cheats.GoToScene("Boxing");
        GoOnUntilIn("Boxing");
        while (BoxingMinigameManager.Instance is not { gameStarted: true }) GoOn(1);
        var before = Save.Coins;
        BoxingMinigameManager.Instance.Opponent.TakeDamage(999, AttackType.Jab);
        // One second after the blow the game is closed, without waiting for the fight to finish
        // its course. The coins must be in the stored save all the same.
        GoOn(1);
        App.Quit();
        SingletonComponentBase.Quitting = false;
        Assert.True(SaveFormat.Read<SaveData>(Preferences.GetString("SaveData")).Coins > before);
    }

    [Fact]
    public void Whoever_comes_in_a_stolen_car_drifts_with_it_and_finds_it_beside_him()
    {
        GameStart.Begin();
        GoOnUntilIn("City");
        Cheats.GoToPlace("drift-village");
        var lorry = CarTheftHandler.Instance!.RealCarFor(Cars.Titan);
        var hero = EnterExitPlayer.instance!;
        // The lorry is brought to the hero and switched on before he gets in, so he needn't search
        // the town for one.
        lorry.Transform.Place(hero.Transform.Position, hero.Transform.Rotation);
        lorry.Object.Active = true;
        hero.GetIn(lorry);
        GoOn(1);
        MinigameTrip.Enter(MinigameEntries.New().First(static entry => entry is { ByCar: true, IsGolden: false }));
        GoOnUntilIn("Drift");
        // Compared by shape, so the drift may use a car object of its own as long as it looks like
        // the lorry.
        Assert.Equal(Cars.Titan.Shape, PlayerDriftMinigameController.Instance!.Car.Get<CarModel>()!.Shape);
        MinigameTrip.Leave();
        GoOnUntilIn("City");
        // The lorry is not looked for as the same object: a Titan less than 12 away from the hero
        // will do.
        Assert.Contains(Scenes.FindAll<EnterExitVehicle>(), static car =>
            car.Entity.Design == Cars.Titan && Vector3.Distance(car.Transform.Position, EnterExitPlayer.instance!.Transform.Position) < 12);
    }

    [Fact]
    public void The_log_hears_of_the_same_visit_on_the_way_in_and_out()
    {
        // Both actions write to the log, and Told picks the newest line that starts with "design".
        // The two lines may differ in nothing but ":Enter" and ":Exit", and no two minigames may
        // share a pair.
        var visits = MinigameEntries.New().Select(static entry => (In: Told(entry.Entered), Out: Told(entry.Left))).ToArray();
        Assert.All(visits, static visit => Assert.Equal(visit.In.Replace(":Enter", ":Exit"), visit.Out));
        Assert.Distinct(visits);

        static string Told(Action tell)
        {
            tell();
            return EventLog.Recent.Last(static line => line.StartsWith("design", StringComparison.Ordinal));
        }
    }

    [Fact]
    public void A_round_through_all_minigames_leaves_nothing_behind()
    {
        var (errors, exits) = (new List<string>(), 0);
        Log.Written += Notice;
        EventLog.Recorded += NoticeExit;
        GameStart.Begin();
        ArriveAtTheDealers();
        // From now on he always comes back to the same spot.
        var minigames = MinigameEntries.New().Where(static entry => !entry.IsGolden).ToArray();
        // One trip comes before the first count, so that whatever a first visit sets up for good
        // is part of the measure and not taken for a leak.
        MinigameTrip.Enter(minigames[0]);
        GoOnUntilIn("Boxing");
        MinigameTrip.Leave();
        ArriveAtTheDealers();
        var first = Count();
        for (var round = 1; round <= 3; round++)
        {
            foreach (var minigame in minigames)
            {
                // Within a round he goes straight from one minigame to the next; only the last is
                // left by Leave, so both ways out are tried.
                MinigameTrip.Enter(minigame);
                GoOnUntilIn(minigame.Scene.Name);
            }
            MinigameTrip.Leave();
            ArriveAtTheDealers();
            var differences = string.Join('\n', Differences(first, Count()));
            Assert.True(differences.Length == 0, $"after round {round}:\n{differences}");
        }
        Log.Written -= Notice;
        EventLog.Recorded -= NoticeExit;
        Assert.Empty(errors);
        // Told once each time, by whichever door he left.
        Assert.Equal(4, exits);

        void NoticeExit(string line, JsonObject values)
        {
            // Four are expected: one from the first trip and one from each of the three rounds.
            if (line.EndsWith("Mission:Exit", StringComparison.Ordinal)) exits++;
        }

        void Notice(LogLevel level, string text)
        {
            if (level == LogLevel.Error) errors.Add(text);
        }
    }

    /// <summary>Beside a car for sale there is a prompt, and a key taken, when he goes on.</summary>
    private static void ArriveAtTheDealers()
    {
        GoOnUntilIn("City");
        Cheats.GoToPlace("dealership");
        GoOn(5);
    }

    private static void GoOnUntilIn(string scene)
    {
        // 3000 frames are 100 seconds of game time, after which the test fails with the scene's
        // name instead of hanging. If the scene is already active the loop is skipped, so the trip
        // must have been asked for from another one.
        for (var left = 3000; Scenes.Active.Name != scene; left--)
        {
            Assert.True(left > 0, $"{scene} never came");
            GameWindow.Frame(FrameTime, draw: false);
        }
        // The scene is active before everything in it has settled, so it gets three more seconds.
        GoOn(3);
    }

    private static void GoOn(float seconds)
    {
        for (; seconds > 0; seconds -= FrameTime) GameWindow.Frame(FrameTime, draw: false);
    }

    /// <summary>
    /// Counts by name what could pile up: root objects, running components, widgets, and the
    /// listeners, holds and events reached through static properties. Passers-by are left out
    /// because their number changes by chance.
    /// </summary>
    private static SortedDictionary<string, int> Count()
    {
        var count = new SortedDictionary<string, int>(StringComparer.Ordinal);
        void Add(string what, int number = 1) => count[what] = count.GetValueOrDefault(what) + number;

        foreach (var root in Scenes.Loaded.Append(Scenes.Persistent).SelectMany(static scene => scene.Roots))
            if (!PassesBy(root)) Add($"root {root.Name}");
        // Named by type and root object, so equal components under one root add up to one number.
        foreach (var component in Scenes.FindAll<Component>())
            if (component.IsRunning && !PassesBy(component.Object)) Add($"{component.GetType().Name} of {RootOf(component.Object)}");
        CountWidgets(GameWindow.Canvas);
        // Open generic types are left out because their static properties can't be read without
        // type arguments.
        var shared = new[] { typeof(Holds).Assembly, typeof(GameWindow).Assembly }.SelectMany(static assembly => assembly.GetTypes()).Where(static type => !type.ContainsGenericParameters)
            .SelectMany(static type => type.GetProperties(BindingFlags.Static | BindingFlags.Public | BindingFlags.NonPublic));
        foreach (var property in shared)
        {
            var name = $"{property.DeclaringType!.Name}.{property.Name}";
            if (property.PropertyType.IsAssignableTo(typeof(ISignal))) Add($"listeners to {name}", ((ISignal)property.GetValue(null)!).ListenerCount);
            // A hold counts as 1 however many have taken it.
            if (property.PropertyType == typeof(Holds)) Add($"hold {name}", ((Holds)property.GetValue(null)!).Any ? 1 : 0);
            if (property.PropertyType.Namespace?.StartsWith("Engine") == true && property.GetIndexParameters().Length == 0 && property.GetValue(null) is { } lasting) Add($"events of {name}", EventListeners(lasting));
        }
        return count;

        void CountWidgets(Widget widget)
        {
            Add($"widget {widget.GetType().Name} {widget.Name}");
            foreach (var child in widget.Children) CountWidgets(child);
        }
    }

    /// <summary>
    /// An event declared without accessors keeps its listeners in a private delegate field, so the
    /// lengths of the invocation lists give their number. Fields of other types, and events without
    /// listeners, add 0.
    /// </summary>
    private static int EventListeners(object thing) => thing.GetType().GetFields(BindingFlags.Instance | BindingFlags.NonPublic)
        .Sum(field => (field.GetValue(thing) as MulticastDelegate)?.GetInvocationList().Length ?? 0);

    /// <summary>How many people and cars are about is a matter of luck.</summary>
    private static bool PassesBy(SceneObject thing) => thing.GetInParents<NPC_Controller>() is not null || thing.GetInParents<AIVehicle>() is not null;

    private static SceneObject RootOf(SceneObject thing) => thing.Parent is { } parent ? RootOf(parent) : thing;

    /// <summary>
    /// The union of both sets of names also reports what has vanished. Two before and three after
    /// read "+1 of 2"; a name missing on one side counts as 0.
    /// </summary>
    private static IEnumerable<string> Differences(SortedDictionary<string, int> before, SortedDictionary<string, int> after) =>
        from what in before.Keys.Union(after.Keys)
        let change = after.GetValueOrDefault(what) - before.GetValueOrDefault(what)
        where change != 0
        select $"{what}: {change:+0;-0} of {before.GetValueOrDefault(what)}";
}
