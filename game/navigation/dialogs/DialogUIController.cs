using Engine.Audio;
using Engine.UI;
using Game.Hud;

namespace Game.Navigation;

/// <summary>
/// A townsperson speaks from the lower corner. It never takes the player's hands: he answers with a key, or lets
/// the words go by. During chases and jobs, and while something else asks for an answer, it keeps quiet and goes on afterwards.
/// </summary>
public sealed class DialogUIController : Component
{
    private const float PanelWidth = 416, PortraitSize = 134, Fade = 5, HardlySeen = 0.4f;
    private const float FirstGlance = 7, SecondsPerLetter = 0.09f;
    private const float Thumbs = 290, StepsAside = 9, Gap = 12;

    private readonly Label _title = new("", TextStyle.Heading with { Size = 20 });
    private readonly Label _context = new("", TextStyle.Body with { Size = 17.5f }) { Wraps = true };
    private readonly Widget _key = new();
    private readonly Button _answer;
    private readonly Widget _portraitPlace;
    private readonly Widget _panel;
    private readonly List<Rect> _taken = [];
    private IDialog? _tip;
    private Portrait? _portrait;
    private int _step;
    private float _timeLeft;
    private bool _hasSpoken;

    public DialogUIController()
    {
        _answer = new Button("", UI_DialogStepButton) { Height = 40, TextStyle = TextStyle.Button with { Size = 17 }, Padding = new(14, 1, 14, 7), ReachedByKeys = false };
        _portraitPlace = new Widget { PassesInput = true }.Sized(PortraitSize, PortraitSize);
        _panel = new Widget
        {
            new Panel(BoxStyle.Panel)
            {
                new Column(3) { Across = Across.Start }.With(
                    _title, _context.Filling(height: false), new Row(8) { _key, _answer }).Filling(height: false),
            }.Sized(PanelWidth).Padded(new(PortraitSize - 8, 8, 16, 15)),
            _portraitPlace.At(Anchor.BottomStart, 6, -9),
        };
        (_panel.Visible, _panel.Alpha) = (false, 0);
    }

    /// <summary>The player has heard this and answers.</summary>
    public void UI_DialogStepButton()
    {
        if (_tip is not { } tip) return;
        if (++_step < tip.StepValues.Count) ShowStep();
        else tip.SetState(IDialog.State.InProgress);
    }

    /// <summary>Silence is no yes: what he would be given or shown for his answer is offered again another day.</summary>
    private void LetGoBy()
    {
        if (_tip is { NeedsAnswer: true } tip && _step == tip.StepValues.Count - 1) tip.LetGoBy();
        else UI_DialogStepButton();
    }

    protected override void OnActivated() => DialogBase.OnGlobalDialogStateChangeEvent += Follow;
    protected override void OnFirstFrame() => GameHud.Instance?[HudPlace.Remark].Add(_panel);

    protected override void OnDestroyed() => _panel.Destroy();

    protected override void OnFrame()
    {
        // Who does what he is told has understood. What he opened may be in front already.
        if (_panel.Visible && _tip?.StepValues[_step].Key is { WentDown: true }) UI_DialogStepButton();
        var isItsMoment = _panel.Visible ? Moments.MayGoOn : Moments.I is { IsCalm: true };
        var speaks = _tip is not null && isItsMoment && !GameHud.IsAsking;
        if (!speaks && !_panel.Visible) return;
        _panel.Alpha = Math.Clamp(_panel.Alpha + (speaks ? Fade : -Fade) * Clock.RealFrameTime, 0, 1);
        _panel.Visible = _panel.Alpha > 0;
        // The corner itself is never mirrored; what is in it is read like everything else.
        if (_panel.Mirrors != GameWindow.Canvas.RightToLeft)
        {
            _panel.Mirrors = GameWindow.Canvas.RightToLeft;
            _panel.Relayout();
        }
        StepAside();
        if (!_panel.Visible && _tip is null) DismissSpeaker();
        if (!speaks) return;
        if (!_hasSpoken) Speak();
        if (PlayerActions.Reply.Take()) _answer.Click();
        else if ((_timeLeft -= Clock.FrameTime) <= 0) LetGoBy();
    }

    /// <summary>In his corner there may be a radio, buttons in one language, and for fingers a stick and pedals.</summary>
    private void StepAside()
    {
        if (GameHud.Instance is not { } hud) return;
        var place = hud[HudPlace.Remark];
        _taken.Clear();
        foreach (var other in (ReadOnlySpan<HudPlace>)[HudPlace.Radio, HudPlace.Side])
            if (HudRoom.IsThere(hud[other])) _taken.Add(hud[other].OnCanvas.Grow(Gap));
        if (GameWindow.Input.WantsScreenControls) _taken.Add(GameWindow.Canvas.Inside with { Y = GameWindow.Canvas.Size.Y - Thumbs });
        // He comes up where there is room, and steps aside for what comes after him.
        var step = _panel.Alpha < HardlySeen ? 1 : MathF.Min(1, StepsAside * Clock.RealFrameTime);
        place.Shift += (FreeRoom.Nearest(place.Bounds, GameWindow.Canvas.Inside.Grow(-Gap), _taken) - place.Bounds.Position - place.Shift) * step;
    }

    private void Follow(IDialog tip, IDialog.State state)
    {
        if (state == IDialog.State.Showing)
        {
            (_tip, _step) = (tip, 0);
            ShowStep();
        }
        else if (tip == _tip) _tip = null;
    }

    private void ShowStep()
    {
        var step = _tip!.StepValues[_step];
        (_title.Text, _context.Text, _answer.Text) = (step.TitleString, step.ContextString, step.StepButtonString);
        _key.Clear();
        _key.Add(new KeyHint(step.Key ?? PlayerActions.Reply, 30));
        _timeLeft = FirstGlance + SecondsPerLetter * step.ContextString.GetText().Length;
        _hasSpoken = false;
        DismissSpeaker();
        _portraitPlace.Add(_portrait = new Portrait(step.Speaker.Wears));
        _portrait.Filling();
    }

    private void Speak()
    {
        _hasSpoken = true;
        var voice = _tip!.StepValues[_step].Speaker.Voice.Talk.Next();
        _portrait!.Speak(voice.Length);
        Mixer.Main.PlayOnce(voice, 0.8f, group: SoundsManager.Voice);
    }

    private void DismissSpeaker()
    {
        _portrait?.Destroy();
        _portrait = null;
    }
}
