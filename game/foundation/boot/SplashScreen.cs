using Engine;
using Engine.UI;

namespace Game.Foundation;

/// <summary>The maker's sign: shown for at least a second, whatever happens to its animation.</summary>
public sealed class SplashScreen : Component
{
    private const float ShortestTime = 1;
    private const float LongestTime = 5;
    private const float AnimationTime = 1.6f;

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

    public static Signal OnSplashEnded { get; set; } = new();

    protected override void OnFirstFrame()
    {
        GameWindow.Canvas.Overlay.Add(_sign);
        Run(Steps());
    }

    protected override void OnDestroyed() => _sign.Destroy();

    private IEnumerable<Wait> Steps()
    {
        yield return Wait.EndOfFrame;
        var start = Clock.RealNow;
        Play();
        yield return Wait.RealSeconds(ShortestTime);
        yield return Wait.Until(() => !_isPlaying || Clock.RealNow - start > LongestTime);
        var isCovered = false;
        ScenesLoaderManager.OnGamePlayStartLoading += Cover;
        OnSplashEnded.Invoke();
        // The sign stays while the services start, until the loading screen is there.
        yield return Wait.Until(() => isCovered);
        ScenesLoaderManager.OnGamePlayStartLoading -= Cover;
        Object.Destroy();

        void Cover(SceneOperation _) => isCovered = true;
    }

    private void Play()
    {
        _isPlaying = true;
        _palm.Scale = 0.2f;
        _palm.ScaleTo(1, 0.7f);
        Tween.Call(AnimationTime, () => _isPlaying = false).InRealTime();
    }
}
