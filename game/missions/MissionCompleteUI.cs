using Engine.Audio;
using Engine.UI;
using Game.Content;
using Game.Hud;

namespace Game.Missions;

/// <summary>Says what a job has paid. Scenes in which something pays add one.</summary>
public sealed class MissionCompleteUI : Component
{
    private readonly Panel _panel;
    private readonly Label _gold = Amount(), _exp = Amount(), _gems = Amount();
    private readonly Label _title = new(JobTexts.JobDone, TextStyle.Heading with { Size = 28 });
    private readonly Widget _gemsHolder;

    public MissionCompleteUI()
    {
        _gemsHolder = Holder("gem", _gems);
        _panel = new Panel(BoxStyle.Panel)
        {
            new Column(8) { Across = Across.Centre }.With(
                _title,
                new Row(11) { Holder("coin", _gold), Holder("xp", _exp), _gemsHolder }),
        }.Padded(new(19, 14, 19, 24));
        (_panel.Visible, _panel.PassesInput, _panel.Name) = (false, true, "job done");
    }

    /// <summary>An edge and the way from there, in an arena whose own display or celebration takes up the usual place.</summary>
    public (Anchor Edge, float Down)? Place { get; init; }
    public Clip? audioClip { get; init; } = Sounds.Claim;
    /// <summary>Seconds for what he has done it with to have its effect.</summary>
    public float showAfter { get; init; }
    /// <summary>Seconds until it begins to go.</summary>
    public float hideAfter { get; init; } = 3;

    protected override void OnCreated()
    {
        if (Place is var (edge, down)) GameWindow.Canvas.Hud.Add(_panel.At(edge, 0, down));
    }

    protected override void OnDestroyed() => _panel.Destroy();
    protected override void OnActivated() => MissionsSharedEvents.OnMissionReward += Show;

    protected override void OnDeactivated() => _panel.Visible = false;

    private static Label Amount() => new("", TextStyle.Huge with { Size = 32 });
    private static Row Holder(string icon, Label amount) => new(6) { new Icon(icon, 44), amount };

    private void Show(int coins, int experience, int gems)
    {
        // The time still runs when the pay is told.
        var isLate = GratificationController.Instance is { IsActive: true, Mission.IsLate: true };
        Moments.I?.Add(Moment.Pay, this, Tell(isLate, coins, experience, gems));
    }

    private IEnumerable<Wait> Tell(bool isLate, int coins, int experience, int gems)
    {
        if (showAfter > 0) yield return Wait.Seconds(showAfter);
        _title.Text = isLate ? JobTexts.Late : JobTexts.JobDone;
        (_gold.Text, _exp.Text, _gems.Text) = ($"+{coins:N0}", $"+{experience:N0}", $"+{gems:N0}");
        _gemsHolder.Visible = gems > 0;
        Mixer.Main.PlayOnce(audioClip);
        foreach (var wait in HudRoom.Announce(_panel, hideAfter)) yield return wait;
    }
}
