/*
 * Runs a paintball match from the set-up to the pay. Furnish puts up the scene's objects,
 * OnFirstFrame builds the player and the bots, and the routine Match counts down, lets them fight
 * and hands over to EndMatch when Timer reaches 0. CurrentPhase tells other code whether hits
 * count, and the static signals tell the display and the result screen what has happened. The
 * player has to join before the bots, since MyPlayer is simply the first in the list.
 */
using Engine.Audio;
using Engine.Navigation;
using Engine.Physics;
using Engine.Platform;
using Game.City;
using Game.Content;
using Game.Minigames;
using Game.Missions;
using Game.Progression;
using Game.Testing;
using Game.World;

namespace Game.Shooter;

/// <summary>
/// The phases only move forward: Match sets Fighting and EndMatch sets ResultScreen. Preparing is
/// 0, so a new manager begins there without being told.
/// </summary>
public enum TPSMatchPhases { Preparing = 0, Fighting = 1, ResultScreen = 2 }

/// <summary>A paintball match: all against all, until the time is up. The player is paid for whom he has put out.</summary>
public sealed class TPSMinigameManager : Component
{
    private const float MusicVolume = 0.6f, QuietMusic = 0.1f, MusicFade = 5;
    /// <summary>
    /// Beeps is how many of the last seconds of the match are sounded, Counted the highest number
    /// of the countdown that is announced.
    /// </summary>
    private const int Beeps = 5, Counted = 3;

    private readonly List<TPSPlayerController> _players = [];
    private readonly SoundSource _music = new() { Clip = Sounds.Paintball, Loop = true, SpatialBlend = 0, Volume = MusicVolume, Group = SoundsManager.Music };

    public static Signal FightingPhaseEntered { get; set; } = new();
    public static Signal OnMatchEnd { get; set; } = new();
    /// <summary>Seconds until it begins; 0 is the start itself.</summary>
    public static Signal<int> OnCountdown { get; set; } = new();

    public static TPSMinigameManager? Instance { get => field.Alive(); private set; }

    public required CityPlan Plan { get; init; }

    public TPSMatchPhases CurrentPhase { get; private set; }
    /// <summary>Seconds left.</summary>
    public int Timer { get; private set; } = PaintballRules.MatchDuration;
    /// <summary>The player first.</summary>
    public IReadOnlyList<TPSPlayerController> Players => _players;
    /// <summary>
    /// Throws while nobody has joined, so whoever may ask before the first frame has to check the
    /// count, as the facts below do.
    /// </summary>
    public TPSPlayerController MyPlayer => _players[0];
    /// <summary>
    /// Zero until EndMatch fills it, which it does before OnMatchEnd, because the result screen
    /// reads it from there.
    /// </summary>
    public (int Coins, int Experience) Earned { get; private set; }

    public static void Furnish(CityPlan plan)
    {
        new SceneObject("Splashes").Add<DebrisClouds>();
        // While they wait for the start, the surroundings are heard over the fence.
        new SceneObject("Surroundings").Add(new AmbientSoundsPlayer { Plan = plan, Ambience = Ambience.City });
        var match = new SceneObject("Paintball match");
        match.Add(new TPSMinigameManager { Plan = plan });
        match.Add(new TPSUIElementsController());
        match.Add(new TPSLeaderBoardHandler());
    }

    /// <summary>A player who was put out more often than he can answer for goes home with nothing, but owes nothing.</summary>
    public static (int Coins, int Experience) PayFor(int kills, int deaths) =>
        (Math.Max(0, 100 + 100 * kills - 20 * deaths), Math.Max(0, 10 + 10 * kills - 5 * deaths));

    /// <summary>The same yard, washed clean.</summary>
    public void PlayAgain() => ScenesLoaderManager.Instance.SwitchTo(ScenesDataAssets.Instance.PlaceOf(MinigameScenes.Paintball));

    protected override void OnCreated()
    {
        Instance = this;
        Facts.Tell("match", () => CurrentPhase.ToString());
        Facts.Tell("matchTime", () => Timer);
        Facts.Tell("hits", () => _players.Count > 0 ? MyPlayer.Kills : 0);
        // The running loop lowers this to 1 at its next turn, waits one more second and ends the
        // match.
        Cheats.Scenes["last-second"] = () => Timer = 2;
        Facts.Tell("outs", () => _players.Count > 0 ? MyPlayer.Deaths : 0);
    }

    protected override void OnFirstFrame()
    {
        var paths = new PathFinder(ArenaGrid.Measure(Plan, PaintballRules.Half, cell: 0.8f, radius: 0.45f, roomToSpare: 0.9f, GameLayers.Standing));
        // A copy, so that the shuffle leaves the order of the shared spawn points alone.
        var starts = PaintballRules.SpawnPoints.ToList();
        starts.Shuffle();
        Join(TPSPlayerController.Build(PaintballRules.You, Wardrobe.Worn, PaintballRules.GunColours[0], StartAt(starts[0]), isMyPlayer: true));
        // Ends with whichever runs out first, bots or places. The player has starts[0], so bot i
        // takes i + 1: with four places, three bots join at most.
        for (var i = 0; i < PaintballRules.Bots.Length && i + 1 < starts.Count; i++)
        {
            var (name, outfit) = PaintballRules.Bots[i];
            var bot = Join(TPSPlayerController.Build(name, outfit, PaintballRules.GunColours[(i + 1) % PaintballRules.GunColours.Length], StartAt(starts[i + 1]), isMyPlayer: false));
            // The brain is handed the list itself while it is still being filled, so those who
            // join after this bot are in it too.
            bot.Object.Add(new TPSBotBrain { PlayerController = bot, Paths = paths, Everybody = _players });
        }
        new SceneObject("Player camera").Add(new TPSPlayerCamera()).SetFollowTransform(MyPlayer.CameraFollowPoint);
        if (MinigamePause.Instance is { } pause) pause.CostOfLeaving = () => CurrentPhase == TPSMatchPhases.Fighting ? PaintballRules.LeavePaysNothing : MinigameTexts.LeaveComfort;
        Run(Match());

        Vector3 StartAt(Vector2 point)
        {
            var place = Plan.OnGround(point.X, point.Y);
            // Moves the start to the middle of the nearest grid cell, where paths can begin. If
            // the grid offers none, the point on the ground is used as it is.
            return paths.Grid.Nearest(place) is var (column, row) ? paths.Grid.MiddleOf(column, row) : place;
        }
    }

    protected override void OnDestroyed() => _music.FadeOut(1);

    private TPSPlayerController Join(TPSPlayerController player)
    {
        // The way from the spawn point to the origin, so that everyone starts facing the middle:
        // from (8, 0, 3) it is (-8, 0, -3).
        var way = -player.SpawnPoint;
        player.SetPose(player.SpawnPoint, Rotations.YawOf(way));
        _players.Add(player);
        return player;
    }

    private IEnumerable<Wait> Match()
    {
        // Begins one below MatchCountdown: with 6, left runs from 5 to 0 with five waits. Only 3,
        // 2, 1 and 0 are announced, and the music sets in with the first of them.
        for (var left = PaintballRules.MatchCountdown - 1; left >= 0; left--)
        {
            if (left <= Counted)
            {
                if (!_music.IsPlaying) _music.Play();
                OnCountdown.Invoke(left);
                Beep(left > 0 ? 1 : 1.5f);
            }
            // No wait after 0, so the fight opens in the same step as the start signal.
            if (left > 0) yield return Wait.Seconds(1);
        }
        // Set before anyone is told, so that players and listeners already find the fight open.
        CurrentPhase = TPSMatchPhases.Fighting;
        foreach (var player in _players) player.OnMatchStart();
        FightingPhaseEntered.Invoke();
        // Lowered before it is tested, so Timer stands at 0 when EndMatch runs. From 3 it would
        // show 2 and 1 for a second each.
        while (--Timer > 0)
        {
            if (Timer <= Beeps) Beep(0.8f);
            yield return Wait.Seconds(1);
        }
        EndMatch();
    }

    private void EndMatch()
    {
        // The phase comes first, so that paint still in the air no longer counts and cannot change
        // the kills that are paid for below.
        CurrentPhase = TPSMatchPhases.ResultScreen;
        foreach (var player in _players) player.OnMatchEnd();
        // With 2 kills and 3 deaths this is 100 + 200 - 60 = 240 coins and 10 + 20 - 15 = 15
        // experience. With 0 and 6 the coins would be -20 and are held at 0, which the cast to
        // uint below relies on.
        var (coins, experience) = PayFor(MyPlayer.Kills, MyPlayer.Deaths);
        Earned = BoostersHandler.Apply(coins, experience);
        ExpManager.AddXP(experience);
        EconomySystem.AddCoins((uint)coins);
        MissionsSharedEvents.RaiseOnMissionReward(coins, experience, 0);
        Tween.To(MusicVolume, QuietMusic, MusicFade, volume => _music.Volume = volume).For(this);
        // Last, because listeners read what has been settled above.
        OnMatchEnd.Invoke();
    }

    private static void Beep(float pitch) => Mixer.Main.PlayOnce(Sounds.Countdown, 0.7f, pitch);
}
