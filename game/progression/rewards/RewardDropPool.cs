using Game.Avatar;
using Game.Saves;

namespace Game.Progression;

/// <summary>
/// Keeps the bursts of one kind of reward, and moves those that are in the air. What they carry is never lost:
/// it is paid when the first piece arrives, or at the latest when the scene ends or the game is saved.
/// </summary>
public abstract class RewardDropPool<TBurst> : Component where TBurst : DroppedReward, new()
{
    private readonly List<TBurst> _bursts = [];

    /// <summary>None in scenes that give no rewards.</summary>
    public static RewardDropPool<TBurst>? Instance { get => field.Alive(); private set; }

    /// <summary>Gives the player so much, in pieces that jump out of this place. Where none can fly he has it at once.</summary>
    /// <param name="staysInPlace">The pieces do not follow a player who runs on.</param>
    /// <param name="isPresent">He has done nothing for it: boosters leave it as it is.</param>
    public static void Pour(Vector3 from, int pieces, long amount, bool staysInPlace = false, bool isPresent = false)
    {
        var all = (uint)Math.Clamp(amount, 0, uint.MaxValue);
        if (Instance is { } pool)
        {
            pool.Get().Play(from, pieces, all, staysInPlace, isPresent);
            return;
        }
        var atOnce = new TBurst();
        atOnce.Owe(all, isPresent);
        atOnce.PayOut();
    }

    /// <summary>The pieces jump out above the hero.</summary>
    public static void Pour(int pieces, long amount, bool isPresent = false) =>
        Pour(PlayerController.Instance is { } hero ? hero.Transform.Position + hero.Transform.Up : default, pieces, amount, isPresent: isPresent);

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
        // Else a crash could leave a reward that is taken, and not paid.
        SaveDataManager.Saving += PayAll;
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

/// <summary><code>CoinDropPool.Pour(chest.Position, 30, coins);</code></summary>
public sealed class CoinDropPool : RewardDropPool<DroppedCoin>;

public sealed class GemDropPool : RewardDropPool<DroppedGem>;

public sealed class ExperienceDropPool : RewardDropPool<DroppedExperience>;
