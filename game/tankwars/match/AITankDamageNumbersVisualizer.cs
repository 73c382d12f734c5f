using Engine.Rendering;
using Engine.UI;
using Game.Hud;

namespace Game.TankWars;

/// <summary>Over a rival's tank it stands how hard each shell has hit it, whoever fired: large and golden after a square hit.</summary>
public sealed class AITankDamageNumbersVisualizer : Component
{
    private const float GrowSeconds = 1, JumpSeconds = 0.4f, FadeSeconds = 1.2f;
    /// <summary>Metres: where its bar is, out of which they jump, and by how much they scatter, so that two don't cover each other.</summary>
    private const float AboveGround = 3.6f, Scatter = 1.2f;

    public required TankCrewman Crewman { get; init; }

    protected override void OnActivated() => TankCrewman.OnDamageTaken += VisualizeDamage;

    private void VisualizeDamage(TankCrewman attacker, TankCrewman victim, float damageTaken)
    {
        if (victim != Crewman) return;
        var isDirect = damageTaken >= attacker.AttackDamage * TankCrewman.DirectHit;
        var (factor, height, colour) = isDirect ? (4, 1.8f, Theme.Gold) : (2, 1.1f, Color.White);
        var number = new Label($"x{(int)damageTaken}", TextStyle.Huge with { Size = 18 * factor, OutlineWidth = 2 + factor, Drop = factor, Colour = colour }) { Scale = 1f / factor };
        var (aside, up) = (Lot(), height + Lot());
        var jumped = 0f;
        var mark = new WorldMark(() => victim.IsDestroyed ? null : victim.Transform.DrawnPosition + Vector3.UnitY * AboveGround + (Cameras.View.Right * aside + Vector3.UnitY * up) * jumped)
        {
            VisibleTo = 120, FullSizeAt = 30, SmallestScale = 0.7f, Readable = static () => GameWindow.Canvas.Inside, CoveredBy = static () => HudRoom.Taken,
        };
        mark.Add(number);
        GameWindow.Canvas.Hud.Add(mark);
        Tween.To(number.Scale, 1, GrowSeconds, size => number.Scale = size).With(Eases.OutCubic).For(mark);
        Tween.To(0, 1, JumpSeconds, way => jumped = way).With(Eases.OutCubic).For(mark).Then(() =>
            Tween.To(1, 0, FadeSeconds, alpha => number.Alpha = alpha).For(mark).Then(mark.Destroy));
    }

    private static float Lot() => Scatter * Chance.Looks.NextSingle() * MathF.Cos(Chance.Looks.NextSingle() * MathF.Tau);
}
