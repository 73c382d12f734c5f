using Engine.Audio;
using Engine.Physics;
using Engine.Platform;
using Game.Content;
using Game.Hud;
using Game.Minigames;
using Events = Game.Services.Events.Design.Missions;

namespace Game.Boxing;

/// <summary>One match against the boxer who is in the gym: introduction, countdown, fight, pay for a winner, and back to town.</summary>
public sealed class BoxingMinigameManager : Component
{
    private const float Corner = 2.1f, WinnersPlace = 1.3f, RingHalf = 3.05f, PostAway = 2.95f, ArrivalTime = 2.6f, IntroTime = 2.6f, ResultTime = 5.5f, WinnersMoment = 1.6f;
    /// <summary>Seconds that the ring waits at most until the beaten one lies still.</summary>
    private const float LongestFall = 2.6f, SlowFall = 1.1f;

    private PlayerWill _will = null!;
    private FightingCamera _camera = null!;
    private OrbitShot _shot = null!;
    private bool _owesPay;

    public static Signal OnMatchStart { get; set; } = new();
    /// <summary>The bell for the first punch.</summary>
    public static Signal OnFightStart { get; set; } = new();
    /// <summary>Who has won, and whether it was the player.</summary>
    public static Signal<FightingCharacter, bool> OnMatchFinish { get; set; } = new();

    public static BoxingMinigameManager? Instance { get => field.Alive(); private set; }

    /// <summary>The middle of the ring's floor.</summary>
    public required Vector3 Ring { get; init; }

    public FightingCharacter Player { get; private set; } = null!;
    public FightingCharacter Opponent { get; private set; } = null!;
    public bool gameStarted { get; private set; }

    private static bool IsGolden => GameStateManager.IsGoldenMission;

    protected override void OnCreated()
    {
        Instance = this;
        GameHud.Hidden.Take(this);
        _will = new PlayerWill();
        Player = Enter(Boxers.You, _will, Corner);
        Player.OnStateChanged += (state, punch) =>
        {
            if (state == FightingState.Punching && punch == AttackType.PowerPunch) _will.Release();
        };
        _camera = new SceneObject("Fight camera") { Active = false }.Add(new FightingCamera { Fighter = Player, Ring = Ring, Priority = 40, BlendTime = 0 });
        _shot = OrbitShot.Build();
        // No camera stands behind a post.
        foreach (var (x, z) in new[] { (-1, -1), (-1, 1), (1, -1), (1, 1) })
            new SceneObject("Post", Object) { Layer = GameLayers.Furniture }.At(Ring + new Vector3(x, 0, z) * PostAway).Add(new BoxCollider { Size = new(0.3f, 1.5f, 0.3f), Center = Vector3.UnitY * 0.75f });
        // The ropes hold a boxer who leans into them.
        for (var side = 0; side < 4; side++)
        {
            var rope = new SceneObject("Ropes", Object);
            rope.Transform.Place(Ring + Vector3.Transform(new Vector3(0, 1.2f, RingHalf + 0.25f), Rotations.Yaw(side * MathF.PI / 2)), Rotations.Yaw(side * MathF.PI / 2));
            rope.Layer = GameLayers.Edge;
            rope.Add(new BoxCollider { Size = new(8, 3, 0.5f) });
        }
        Facts.Tell("match", () => gameStarted ? "running" : "waiting");
        Facts.Tell("boxerHealth", () => Player.IsDestroyed ? null : MathF.Round(Player.Health));
        Facts.Tell("opponentHealth", () => Opponent.Alive() is { } other ? MathF.Round(other.Health) : null);
    }

    protected override void OnActivated()
    {
        FightingCharacter.OnCharacterDeath += End;
        // Who has won doesn't have to wait for his pay.
        ScenesLoaderManager.OnGamePlayLeaving += Pay;
        App.Quitting += Pay;
    }

    protected override void OnFirstFrame() => Run(Match());
    protected override void OnFrame() => _will.Listen();

    /// <summary>Each in his own corner: from the same spot they would push each other through the ring.</summary>
    private FightingCharacter Enter(FightingStyle style, IFightingWill will, float corner)
    {
        var boxer = new SceneObject(style.characterName[0]).At(Ring + Vector3.UnitX * corner);
        return boxer.Add(new FightingCharacter { Style = style, Will = will });
    }

    private IEnumerable<Wait> Match()
    {
        var style = Boxers.Opponents.GetRandomItem();
        var will = new OpponentWill(style);
        Opponent = Enter(style, will, -Corner);
        Opponent.OnDamageTaken += (_, blocked) => will.Remember(blocked);
        (Player.Opponent, Opponent.Opponent) = (Opponent, Player);
        yield return Wait.Frame;
        Player.ResetSelf(Ring + Vector3.UnitX * Corner, MathF.PI / 2);
        Opponent.ResetSelf(Ring - Vector3.UnitX * Corner, -MathF.PI / 2);
        if (IsGolden) Events.StartGoldenBoxingMission();
        else Events.StartBoxingMission();

        _camera.Object.Active = false;
        // The night first, then whom it is about.
        _shot.Show(() => Ring + Vector3.UnitY, 0.5f, 0.2f, 5.8f, 2.7f);
        for (var time = 0f; time < ArrivalTime && !(time > 0.4f && Impatience.Shown()); time += Clock.FrameTime) yield return Wait.Frame;
        _shot.Show(() => Opponent.Transform.DrawnPosition + Vector3.UnitY * 1.3f, MathF.PI / 2 + 0.35f, -0.2f, 2.6f, 0.2f);
        BoxingHud.Instance?.Introduce(style);
        for (var time = 0f; time < IntroTime && !(time > 0.4f && Impatience.Shown()); time += Clock.FrameTime) yield return Wait.Frame;
        // A cut: on a glide the eye would pass through the player's head.
        _camera.Object.Active = true;
        _shot.End();
        GameHud.Hidden.Release(this);
        OnMatchStart.Invoke();
        yield return Wait.Seconds(0.5f);
        for (var left = 3; left > 0; left--)
        {
            BoxingHud.Instance?.Count(left);
            Mixer.Main.PlayOnce(Sounds.Countdown, 0.7f);
            yield return Wait.Seconds(1);
        }
        _will.TakePunch(Player);
        Player.SetState(FightingState.Stance);
        Opponent.SetState(FightingState.Stance);
        gameStarted = true;
        Mixer.Main.PlayOnce(Sounds.BellOnce);
        OnFightStart.Invoke();
    }

    private void End(FightingCharacter beaten)
    {
        if (!gameStarted) return;
        gameStarted = false;
        var playerWon = _owesPay = beaten != Player;
        var winner = playerWon ? Player : Opponent;
        Mixer.Main.PlayOnce(Sounds.Bell);
        TimeControl.Slow(this, 0.3f);
        Report(playerWon);
        OnMatchFinish.Invoke(winner, playerWon);
        Run(Result(winner, beaten, playerWon));
    }

    private IEnumerable<Wait> Result(FightingCharacter winner, FightingCharacter beaten, bool playerWon)
    {
        // From beside them one sees him fall; from the middle of the ring, for many end on the ropes.
        var side = Vector3.Dot(beaten.Transform.Right, Ring - beaten.Transform.Position) < 0 ? -beaten.Transform.Right : beaten.Transform.Right;
        _shot.Show(() => beaten.Transform.DrawnPosition + Vector3.UnitY * 0.6f, MathF.Atan2(side.X, side.Z), 0.12f, 3.4f, 1.1f);
        yield return Wait.RealSeconds(SlowFall);
        TimeControl.EndSlow(this);
        for (var time = 0f; time < LongestFall && beaten.Get<FighterBody>() is { LiesStill: false }; time += Clock.FrameTime) yield return Wait.Frame;
        BoxingHud.Instance?.Announce(winner, playerWon);
        // Between two posts, not beside one, with the beaten one behind the eye.
        var apart = winner.Transform.Position - beaten.Transform.Position;
        var yaw = MathF.Round(MathF.Atan2(apart.X, apart.Z) / (MathF.PI / 2)) * MathF.PI / 2;
        winner.StandAt(Ring + Vector3.Transform(Vector3.UnitZ * WinnersPlace, Rotations.Yaw(yaw)), yaw);
        winner.SetState(FightingState.Victory);
        // He stays below what he gets for it.
        _shot.Show(() => winner.Transform.DrawnPosition + Vector3.UnitY * 1.9f, yaw + MathF.PI - 0.3f, 0.11f, 3.9f, 0.1f);
        yield return Wait.Seconds(WinnersMoment);
        Pay();
        yield return Wait.Seconds(ResultTime - WinnersMoment);
        yield return HudRoom.Told;
        MinigameTrip.Leave();
    }

    private void Pay()
    {
        if (!_owesPay) return;
        _owesPay = false;
        MinigamePay.Give(Player.Transform.Position + Vector3.UnitY * 1.6f, Chance.Rules.Next(10, 15), Opponent.Style.coinsReward, Opponent.Style.expReward);
    }

    private static void Report(bool playerWon)
    {
        if (IsGolden)
        {
            if (playerWon) Events.GoldenBoxingMissionMatchWin();
            else Events.GoldenBoxingMissionMatchLose();
            Events.EndGoldenBoxingMission();
            return;
        }
        if (playerWon) Events.BoxingMissionMatchWin();
        else Events.BoxingMissionMatchLose();
        Events.EndBoxingMission();
    }
}
