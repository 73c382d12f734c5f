using Engine.UI;

namespace Game.Foundation;

/// <summary>
/// The maker's sign: shown for at least a second, whatever happens to its animation. The game loads behind it.
/// </summary>
public sealed class SplashScreen : Component
{
    private const float ShortestTime = 1;
    private const float LongestTime = 5;
    private const float AnimationTime = 1.6f;
    private const float GrowingTime = 0.35f;
    private const float FadeTime = 0.15f;

    private readonly Widget _sign;
    private readonly Icon _palm = new("palm");
    private bool _isPlaying;

    public SplashScreen()
    {
        _sign = new SeasideBackdrop();
        _sign.Add(new Column(10)
        {
            _palm.Sized(220, 220),
            new Label("KORVANE", TextStyle.Huge) { Align = TextAlign.Centre },
        }.At(Anchor.Centre, 0, -20));
    }

    /// <summary>The first scene is made ready, but does not begin while this is held: the player would not see it.</summary>
    public static Holds Curtain { get; } = new();

    /// <summary>Whatever lies behind the sign need not be shown out.</summary>
    public static bool IsInFront { get; private set; }

    /// <summary>The sign stands, and hides what goes on behind it.</summary>
    public static Signal OnSplashShown { get; set; } = new();

    protected override void OnFirstFrame()
    {
        GameWindow.Canvas.Overlay.Add(_sign);
        IsInFront = true;
        Curtain.Take(this);
        Run(Steps());
    }

    protected override void OnDestroyed()
    {
        Curtain.Release(this);
        IsInFront = false;
        _sign.Destroy();
    }

    /// <summary>For a player in a hurry.</summary>
    public void End()
    {
        Curtain.Release(this);
        Object.Destroy();
    }

    private IEnumerable<Wait> Steps()
    {
        // It is seen when the first frame is drawn, which takes longer than any other.
        yield return Wait.EndOfFrame;
        yield return Wait.EndOfFrame;
        var start = Clock.RealNow;
        Play();
        ScenesLoaderManager.OnGamePlayStartLoading += StayInFront;
        ScenesLoaderManager.OnGamePlaySceneSetActive += MakeWay;
        OnSplashShown.Invoke();
        // Once the sign stands still, the player doesn't see that the first moments of a scene take long.
        yield return Wait.RealSeconds(GrowingTime);
        Curtain.Release(this);
        yield return Wait.RealSeconds(ShortestTime - GrowingTime);
        yield return Wait.Until(() => !_isPlaying || Clock.RealNow - start > LongestTime);
        _sign.FadeOut(FadeTime);
        yield return Wait.RealSeconds(FadeTime);
        Object.Destroy();
    }

    private void StayInFront(SceneOperation loading) => _sign.ToFront();
    private void MakeWay() => _isPlaying = false;

    private void Play()
    {
        _isPlaying = true;
        _palm.Scale = 0.2f;
        _palm.ScaleTo(1, GrowingTime);
        Tween.Call(AnimationTime, () => _isPlaying = false).InRealTime();
    }
}
