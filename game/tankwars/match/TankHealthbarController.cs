using Engine.UI;

namespace Game.TankWars;

/// <summary>Keeps a bar at a tank's health, with the percentage on it. A hit shakes it and turns the number red.</summary>
public sealed class TankHealthbarController(TankCrewman crewman, ProgressBar bar)
{
    private const float RedSeconds = 0.1f;

    private float _shown = float.NaN;

    private string Percentage => $"{MathF.Ceiling(_shown * 100)}%";

    public void UpdateHealthbar()
    {
        bar.Value = crewman.Share;
        if (_shown == crewman.Share) return;
        var isHit = crewman.Share < _shown;
        _shown = crewman.Share;
        bar.Text = isHit ? $"<ui_danger>{Percentage}</>" : Percentage;
        if (!isHit) return;
        bar.Punch(0.25f);
        Tween.Call(RedSeconds, () => bar.Text = Percentage).For(bar);
    }
}
