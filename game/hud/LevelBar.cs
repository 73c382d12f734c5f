/*
 * Shows level and progress from the save, and below them a line about something still to come.
 * PlayerExp.OnChanged pushes progress into the bar, while the line is polled each frame and looked
 * up anew only when the level differs from the one last seen.
 */
using Engine.UI;
using Game.Content;
using Game.Progression;
using Game.Saves;

namespace Game.Hud;

/// <summary>The player's level, how far it is to the next, and what one of those to come will bring.</summary>
public sealed class LevelBar : Widget
{
    private readonly ProgressBar _bar;
    private readonly Label _next = new("", TextStyle.Hud with { Size = 16, OutlineWidth = 2 });
    private readonly Row _promise;
    private int _promisedAt;

    public LevelBar()
    {
        _bar = new ProgressBar(Exp.Percentage, Theme.Xp, "xp").Sized(232, 36);
        _bar.Text = HudTexts.Level.With(static () => Exp.level);
        Padding = new(18, 0, 0, 0);
        _promise = new Row(4) { Visible = false }.With(new Icon("lock", 18), _next);
        Add(new Column(1) { Across = Across.Start }.With(_bar, _promise));
        PlayerExp.OnChanged += Follow;
    }

    /// <summary>
    /// Fetched from the save at each use, so a replaced save is followed.
    /// </summary>
    private static PlayerExp Exp => SaveDataManager.SaveData.playerXP;

    protected override void OnFrame(float seconds)
    {
        // Stands before the return, because haste changes while the level stays the same.
        _promise.Alpha = 1 - GameHud.Haste;
        if (_promisedAt == Exp.level) return;
        _promisedAt = Exp.level;
        var promise = LevelPromise.After(Exp.level);
        _promise.Visible = promise is not null;
        _next.Text = promise ?? "";
    }

    private void Follow()
    {
        // Capped at a full bar: 1.2 would show as 1.
        _bar.Value = MathF.Min(1, Exp.Percentage);
        _bar.Text = _bar.Text;
        this.Punch(0.08f);
    }
}
