namespace Game.Progression;

/// <summary>
/// Keeps the bursts of one kind of reward, and moves those that are in the air. What they carry is never lost:
/// it is paid when the first piece arrives, or at the latest when the scene or the game ends.
/// </summary>
public abstract class RewardDropPool<TBurst> : Component where TBurst : DroppedReward, new()
{
    private readonly List<TBurst> _bursts = [];

    /// <summary>None in scenes that give no rewards.</summary>
    public static RewardDropPool<TBurst>? Instance { get => field.Alive(); private set; }

    /// <summary>A free burst, ready to be played.</summary>
    public TBurst Get()
    {
        if (_bursts.Find(static burst => !burst.IsPlaying) is { } idle) return idle;
        var burst = new TBurst();
        _bursts.Add(burst);
        return burst;
    }

    protected override void OnActivated()
    {
        Instance ??= this;
        // When the camera has settled, so that the pieces keep to their counter while the view turns.
        GameLoop.FrameEnds += Advance;
        App.Quitting += PayAll;
    }

    protected override void OnDeactivated()
    {
        PayAll();
        foreach (var burst in _bursts) burst.Clear();
        if (Instance == this) Instance = null;
    }

    private void Advance()
    {
        foreach (var burst in _bursts)
            if (burst.IsPlaying) burst.Advance(Clock.FrameTime);
    }

    private void PayAll()
    {
        foreach (var burst in _bursts) burst.PayOut();
    }
}

/// <summary><code>CoinDropPool.Instance?.Get().Play(hero.Position + Vector3.UnitY, 10, coins);</code></summary>
public sealed class CoinDropPool : RewardDropPool<DroppedCoin>;

public sealed class GemDropPool : RewardDropPool<DroppedGem>;

public sealed class ExperienceDropPool : RewardDropPool<DroppedExperience>;
