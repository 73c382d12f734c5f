using Engine.UI;
using Game.Avatar;
using Game.Content;
using Game.Hud;

namespace Game.Missions;

/// <summary>
/// How long a delivery should take, by the length of its way, and how much of that is used up. Lateness costs pay,
/// never the job.
/// </summary>
public sealed class GratificationController : Component
{
    /// <summary>None outside the city.</summary>
    public static GratificationController? Instance { get => field.Alive(); private set; }

    public static Signal<GratificationController> OnGratificationStarted { get; set; } = new();
    public static Signal OnGratificationEnded { get; set; } = new();

    /// <summary>More gives more time for the same way.</summary>
    public float _EasinessModifier { get; init; } = 1;
    /// <summary>Kilometres an hour, on average.</summary>
    public float _CarSpeed { get; init; } = 80;

    /// <summary>Seconds.</summary>
    public float TimeItTakes { get; private set; }
    public float TimeElapsed { get; private set; }
    public bool IsActive { get; private set; }
    public DeliveryMissionBase? Mission { get; private set; }

    /// <summary>The share that is used up, 0 to 1. Not a number before the first delivery, so that no comparison with it is true.</summary>
    public float TimeUsed => Math.Clamp(TimeElapsed / TimeItTakes, 0, 1);

    /// <summary>The same by its old name, which says the opposite.</summary>
    public float TimeRemainingFraction => TimeUsed;

    /// <param name="routeLength">Metres.</param>
    public void Begin(float routeLength, DeliveryMissionBase? mission = null)
    {
        (TimeElapsed, IsActive, Mission) = (0, true, mission);
        TimeItTakes = _EasinessModifier * (routeLength / (_CarSpeed / 3.6f));
        OnGratificationStarted.Invoke(this);
    }

    /// <summary>A ride that begins in a police chase may take as long as it takes.</summary>
    public void BeginWithoutHurry(DeliveryMissionBase mission)
    {
        (TimeElapsed, TimeItTakes, IsActive, Mission) = (0, float.NaN, true, mission);
        OnGratificationStarted.Invoke(this);
    }

    /// <summary>Keeps the last share until the next begins.</summary>
    public void End()
    {
        IsActive = false;
        OnGratificationEnded.Invoke();
    }

    protected override void OnCreated()
    {
        if (Instance is null) Instance = this;
        else Object.Destroy(this);
    }

    /// <summary>Only while he can drive: not while somebody gets in or out, nor while a film or a shop holds his car.</summary>
    protected override void OnFrame()
    {
        if (IsActive && Cutscene.Current is null && Mission?.State is null or MissionState_Delivery_Delivering) TimeElapsed += Clock.FrameTime;
    }
}

/// <summary>Tells the player what he delivers, with a bar that fills while the good time for it passes.</summary>
public sealed class GratificationUIController : Component
{
    private const float FadeTime = 0.2f;

    private readonly Panel _GratificationContainer;
    private readonly Widget _clock;
    private readonly ProgressBar _FillBar = new ProgressBar(0, Theme.Accent, "clock").Sized(236, 26);
    private readonly Icon _icon = new("taxi", 46);
    private readonly Label _order = new("", TextStyle.Body with { Weight = 700 }) { Wraps = true };
    private GratificationController? _Controller;
    private int _pay;

    public GratificationUIController()
    {
        _clock = new Widget { Padding = new(16, 0, 0, 0) }.With(_FillBar);
        _GratificationContainer = new Panel(BoxStyle.Panel with { Radius = 22, OutlineWidth = 4 })
        {
            new Column(8)
            {
                new Row(10) { _icon, _order.Growing() },
                _clock,
            }.Filling(height: false),
        }.Sized(290).Padded(new(16, 10, 16, 18));
        (_GratificationContainer.Visible, _GratificationContainer.PassesInput) = (false, true);
    }

    protected override void OnFirstFrame() => GameHud.Instance?[HudPlace.Task].Add(_GratificationContainer);
    protected override void OnDestroyed() => _GratificationContainer.Destroy();

    protected override void OnActivated()
    {
        GratificationController.OnGratificationStarted += Show;
        GratificationController.OnGratificationEnded += Hide;
    }

    protected override void OnFrame()
    {
        if (_Controller.Alive() is not { } controller) return;
        var used = controller.TimeUsed;
        if (float.IsNaN(used)) return;
        _FillBar.Value = used;
        var pay = MissionBase.Reduced(100, used);
        if (pay != _pay) _FillBar.Text = (_pay = pay) == 100 ? JobTexts.FullPay : JobTexts.LessPay.With(pay);
        // The colours of the ring over the goal: from the second on the pay falls, from the third on it can fall no more.
        _FillBar.Colour = used < 0.5f ? Theme.Accent : used < 0.8f ? Theme.Gold : Theme.Danger;
    }

    private void Show(GratificationController controller)
    {
        _Controller = controller;
        _clock.Visible = !float.IsNaN(controller.TimeItTakes);
        if (controller.Mission is { } job) (_icon.Drawing, _order.Text) = (job.Icon, job.Order);
        _GratificationContainer.FadeIn(FadeTime);
    }

    private void Hide()
    {
        _Controller = null;
        _GratificationContainer.FadeOut(FadeTime);
    }
}
