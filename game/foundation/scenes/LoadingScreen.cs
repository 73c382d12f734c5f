using Engine.UI;
using Game.Content;
using Game.Services;

namespace Game.Foundation;

/// <summary>Covers the screen while a gameplay scene is on its way, and shows how far it is.</summary>
public sealed class LoadingScreen : Component
{
    private const float TipTime = 4;
    /// <summary>Of the bar, until this computer is measured, and meanwhile.</summary>
    private const float FirstPart = 0.4f, MeasuredPart = 0.7f;

    private readonly ProgressBar _progressBar = new(0, Theme.Primary);
    private readonly Widget _cover;
    private readonly Label _tip = new(LoadingTexts.Tips[0], TextStyle.Body with { Weight = 700 }) { Align = TextAlign.Centre };
    private SceneOperation? _sceneLoadingAsync;
    private float _from, _to;
    private double _nextTip;
    private int _tipShown;

    public LoadingScreen()
    {
        _cover = new SeasideBackdrop();
        _cover.Add(new Column(0)
        {
            new Icon("palm").Sized(170, 170),
            new Label(MenuTexts.Title, TextStyle.Huge with { Size = 72 }) { Align = TextAlign.Centre },
        }.At(Anchor.Centre, 0, -90));
        _cover.Add(new Column(14) { Across = Across.Centre }.With(_progressBar.Sized(460, 42), _tip).At(Anchor.Bottom, 0, -34));
    }

    /// <summary>Something wants the cover to stay after the load: the benchmark measures behind it.</summary>
    public static Holds Reasons { get; } = new();

    /// <summary>The player sees nothing else.</summary>
    public static bool IsInFront => Instance is { _cover: { Visible: true, Alpha: 1 } };

    private static LoadingScreen? Instance { get => field.Alive(); set; }

    protected override void OnCreated()
    {
        Instance = this;
        _cover.Name = "loading";
        _cover.BlocksInput = true;
        _cover.Visible = false;
        GameWindow.Canvas.Overlay.Add(_cover);
        ScenesLoaderManager.OnGamePlayStartLoading += Follow;
    }

    protected override void OnDestroyed() => _cover.Destroy();

    protected override void OnFrame()
    {
        if (!_cover.Visible) return;
        if (_sceneLoadingAsync is not null) Show(_sceneLoadingAsync);
        _progressBar.Text = $"{MathF.Ceiling(_progressBar.Shown * 100)}%";
    }

    private void Show(SceneOperation loading)
    {
        if (Clock.RealNow > _nextTip) ShowNextTip();
        if (!loading.IsDone) _progressBar.Value = float.Lerp(_from, _to, loading.Progress);
        // Nobody knows how long it takes, but it goes on.
        else if (Reasons.Any) _progressBar.Value += (MeasuredPart - _progressBar.Value) * Clock.RealFrameTime * 0.3f;
        else
        {
            _progressBar.Jump(1);
            Uncover();
        }
    }

    private void Follow(SceneOperation operation)
    {
        // One bar for the first start, though two scenes are loaded for it.
        _from = _sceneLoadingAsync is null ? 0 : _progressBar.Value;
        _to = Reasons.Any ? FirstPart : 1;
        _sceneLoadingAsync = operation;
        ShowNextTip();
        _progressBar.Jump(_from);
        _cover.Alpha = 1;
        _cover.Visible = true;
        _cover.ToFront();
    }

    private void ShowNextTip()
    {
        _tip.Text = LoadingTexts.Tips[_tipShown++ % LoadingTexts.Tips.Length];
        _nextTip = Clock.RealNow + TipTime;
    }

    private void Uncover()
    {
        _sceneLoadingAsync = null;
        if (SplashScreen.IsInFront) _cover.Visible = false;
        else _cover.FadeOut(0.3f);
        FadeManager.I?.Clear();
        Events.Design.Game.LoadingComplete();
    }
}
