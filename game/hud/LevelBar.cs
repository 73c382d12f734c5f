using Engine.UI;
using Game.Content;
using Game.Foundation;
using Game.Progression;
using Game.Saves;

namespace Game.Hud;

/// <summary>The player's level, and how far it is to the next.</summary>
public sealed class LevelBar : Widget
{
    private readonly ProgressBar _bar;

    public LevelBar()
    {
        _bar = new ProgressBar(Exp.Percentage, Theme.Xp, "xp").Sized(232, 36);
        _bar.Text = HudTexts.Level.With(static () => Exp.level);
        Padding = new(18, 0, 0, 0);
        Add(_bar);
        PlayerExp.OnChanged += Follow;
    }

    private static PlayerExp Exp => SaveDataManager.SaveData.playerXP;

    private void Follow()
    {
        _bar.Value = MathF.Min(1, Exp.Percentage);
        _bar.Text = _bar.Text;
        this.Punch(0.08f);
    }
}
