/*
 * Keeps the health of the player's car and shows it in a HUD bar. Crash damage arrives through the
 * static OnTakeDamage signal, while activation and OnCarEnter refill it; both ways end in Set, so
 * number, text and colour change together.
 */
using Engine.UI;
using Game.Hud;
using Game.Vehicles;

namespace Game.Racing;

/// <summary>What the car can still take. When nothing is left, the run is over.</summary>
public sealed class DriftMinigamePlayerHealthController : Component
{
    private const float Full = 100, Worrying = 35;

    private readonly ProgressBar HealthBar = new(1, Theme.Accent, "wrench") { Width = 300, Height = 40 };

    public static Signal OnHealthEmpty { get; set; } = new();

    public float Maxhealth { get; init; } = Full;
    public float CurrentHealth { get; private set; }
    public bool IsAlive { get; private set; }

    public void UpdateHealth(float damage)
    {
        if (!IsAlive) return;
        Set(CurrentHealth - damage);
        HealthBar.Punch(0.25f);
        if (CurrentHealth > 0) return;
        // Cleared before the signal goes out, so damage after the last blow stops at the check
        // above and OnHealthEmpty isn't raised again until a refill.
        IsAlive = false;
        OnHealthEmpty.Invoke();
    }

    protected override void OnActivated()
    {
        Refill(null);
        DriftMinigameCollissionDetection.OnTakeDamage += UpdateHealth;
        DriftMinigameCarEnterExitHandler.OnCarEnter += Refill;
    }

    protected override void OnFirstFrame() => GameHud.Instance?[HudPlace.Task].Add(HealthBar);
    protected override void OnDestroyed() => HealthBar.Destroy();

    private void Refill(RaceCarPhysics? car)
    {
        IsAlive = true;
        Set(Maxhealth);
    }

    private void Set(float health)
    {
        CurrentHealth = Math.Clamp(health, 0, Full);
        // With a maximum of 100, 70 damage to a full car shows 30%, fills 0.3 of the bar and turns
        // it to the danger colour, as 30 is below 35.
        HealthBar.Text = $"{(int)CurrentHealth}%";
        HealthBar.Value = CurrentHealth / Maxhealth;
        HealthBar.Colour = CurrentHealth < Worrying ? Theme.Danger : Theme.Accent;
    }
}
