/*
 * Shows one boxer's state during a match. The bar stays invisible until Setup ties it to a
 * character; from then on OnFrame reads his health and energy each frame and compares the health
 * with the last reading to notice a loss.
 */
using Engine.UI;

namespace Game.Boxing;

/// <summary>One boxer's name, his strength and his breath. It shakes when he loses some, or has no breath left to punch.</summary>
public sealed class FightingCharacterBar : Widget
{
    private const float ShakeTime = 0.18f, ShakeStrength = 9;

    private readonly Label _name = new("", TextStyle.Hud with { Size = 26 });
    private readonly ProgressBar _health, _energy;
    private readonly Row _strength = new(2);
    private FightingCharacter? _character;
    /// <summary>
    /// Starts at the health found in Setup, so that the first frame doesn't count as a loss.
    /// </summary>
    private float _lastHealth;

    /// <param name="facing">For the boxer on the other side: everything the other way round.</param>
    public FightingCharacterBar(bool facing)
    {
        _health = new ProgressBar(1, Theme.Danger, "heart", facing).Sized(360, 36);
        _energy = new ProgressBar(1, Theme.Gold, "energy", facing).Sized(270, 24);
        var title = new Row(10) { Across = Across.Centre }.With(facing ? [_strength, _name] : [_name]);
        Add(new Column(8) { Across = facing ? Across.End : Across.Start, Padding = facing ? new(0, 0, 20, 0) : new(20, 0, 0, 0) }.With(title, _health, _energy));
        Visible = false;
    }

    public void Setup(FightingCharacter character)
    {
        (_character, _lastHealth) = (character, character.Health);
        _name.Text = character.Style.characterName;
        ShowStrength(_strength, character.Style);
        character.OnOutOfBreath += () => Shake(_energy);
        this.FadeIn();
    }

    public static void ShowStrength(Row stars, FightingStyle boxer)
    {
        stars.Clear();
        // The lowest difficulty, 0, still earns one star, hence the <=.
        for (var i = 0; i <= (int)boxer.difficulty; i++) stars.Add(new Icon("star", 26));
    }

    protected override void OnFrame(float seconds)
    {
        // Before Setup, or once the boxer is destroyed, the bars keep their last values.
        if (_character.Alive() is not { } boxer) return;
        _energy.Value = boxer.Energy / boxer.Style.energy;
        _health.Value = boxer.Health / boxer.Style.health;
        if (boxer.Health < _lastHealth) Shake(this);
        // Follows health upwards too, so a loss after a recovery is measured from the new height.
        _lastHealth = boxer.Health;
    }

    /// <summary>
    /// The swing shrinks from 9 to nothing, which leaves the bar exactly in its place at the end.
    /// It runs in real time, so slow motion doesn't stretch it.
    /// </summary>
    private static void Shake(Widget bar) =>
        Tween.Progress(ShakeTime, share => bar.Shift = new Vector2(MathF.Sin(share * 40), MathF.Cos(share * 31)) * (ShakeStrength * (1 - share))).InRealTime().For(bar);
}
