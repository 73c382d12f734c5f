using System.Numerics;
using Engine;
using Engine.UI;
using Game.Services;

namespace Game.Foundation;

/// <summary>Covers the screen while a gameplay scene is on its way, and shows how far it is.</summary>
public sealed class LoadingScreen : Component
{
    private readonly ProgressBar _progressBar = new(0, Theme.Primary);
    private readonly Widget _cover;
    private SceneOperation? _sceneLoadingAsync;
    private float _lerpedProgress;

    public LoadingScreen() => _cover = new Panel(new(Theme.Colour("sea_deep")) { Radius = 0, OutlineWidth = 0 })
    {
        new Column(18)
        {
            new Icon("palm").Sized(150, 150),
            new Label(GameWindow.Title, TextStyle.Title) { Align = TextAlign.Centre },
            _progressBar.Sized(420, 40),
        }.At(Anchor.Centre),
    }.Filling();

    /// <summary>Something wants the cover to stay after the load: the benchmark measures behind it.</summary>
    public static Holds Reasons { get; } = new();

    protected override void OnCreated()
    {
        _cover.Name = "loading";
        _cover.BlocksInput = true;
        _cover.Visible = false;
        GameWindow.Canvas.Overlay.Add(_cover);
        ScenesLoaderManager.OnGamePlayStartLoading += Follow;
    }

    protected override void OnDestroyed()
    {
        ScenesLoaderManager.OnGamePlayStartLoading -= Follow;
        _cover.Destroy();
    }

    protected override void OnFrame()
    {
        if (_sceneLoadingAsync is null) return;
        // The bar runs after the truth, so that it never jumps.
        _lerpedProgress += (_sceneLoadingAsync.Progress - _lerpedProgress) * MathF.Min(1, Clock.RealFrameTime * 6);
        Show(_sceneLoadingAsync.IsDone ? 1 : _lerpedProgress);
        if (_sceneLoadingAsync.IsDone && !Reasons.Any) Uncover();
    }

    private void Follow(SceneOperation operation)
    {
        (_sceneLoadingAsync, _lerpedProgress) = (operation, 0);
        Show(0);
        _cover.Alpha = 1;
        _cover.Visible = true;
        _cover.ToFront();
    }

    private void Show(float progress)
    {
        _progressBar.Value = progress;
        _progressBar.Text = $"{MathF.Ceiling(progress * 100)}%";
    }

    private void Uncover()
    {
        _sceneLoadingAsync = null;
        _cover.FadeOut(0.3f);
        FadeManager.I?.Clear();
        Events.Design.Game.LoadingComplete();
    }
}
