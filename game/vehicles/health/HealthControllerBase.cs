/*
 * Keeps one object's health and whether it is alive or dead, and tells listeners of both. Damage
 * and healing enter through ChangeHealth, where the processors found on the same object rework the
 * figure in turn; OverrideHealth and ResetHealth skip them. All of these end in the Health setter,
 * which stores the figure, derives the state and raises the events. OnCreated has to run before
 * the first blow, since it collects the processors.
 */
namespace Game.Vehicles;

public enum HealthState { Alive = 0, Dead = 1 }

public delegate void HealthChangeEvent(float oldHealth, float newHealth);
public delegate void HealthStateChangeEvent(HealthState oldState, HealthState newState);
public delegate void HealthChangeGlobalEvent(HealthControllerBase controller, float oldHealth, float newHealth);
public delegate void HealthStateChangeGlobalEvent(HealthControllerBase controller, HealthState oldState, HealthState newState);

/// <summary>The health of anything that can be hurt. Each change passes the processors on the same object, which may soften it.</summary>
public abstract class HealthControllerBase : Component
{
    private HealthProcessorBase[] _processors = [];
    private HealthState _state;
    private float _health = 100;

    public event HealthChangeEvent? OnHealthChanged;
    public event HealthStateChangeEvent? OnHealthStateChanged;
    public static event HealthChangeGlobalEvent? OnGlobalHealthChanged;
    public static event HealthStateChangeGlobalEvent? OnGlobalHealthStateChanged;

    public float InitialHealth { get; private set; } = 100;
    public virtual float HealthScale { get; set; } = 100;

    /// <summary>What dealt the last blow.</summary>
    public SceneObject? currentHitter { get => field.Alive(); set; }

    public virtual float Health
    {
        get => _health;
        set
        {
            var old = _health;
            _health = MathF.Max(0, value);
            // Nothing is raised when the clamped figure is the same: a blow of -10 at health 0
            // gives 0 again.
            if (_health == old) return;
            // The state goes first, so its listeners run before those of OnHealthChanged, yet
            // already read the new health.
            CurrentHealthState = _health <= 0 ? HealthState.Dead : HealthState.Alive;
            OnHealthChanged?.Invoke(old, _health);
            OnGlobalHealthChanged?.Invoke(this, old, _health);
        }
    }

    public HealthState CurrentHealthState
    {
        get => _state;
        set
        {
            var old = _state;
            _state = value;
            if (old == value) return;
            OnHealthStateChanged?.Invoke(old, value);
            OnGlobalHealthStateChanged?.Invoke(this, old, value);
        }
    }

    /// <summary>Sets the health past all processors.</summary>
    public virtual void OverrideHealth(float newHealth) => Health = newHealth;

    /// <param name="addHealthValue">Below 0 it hurts.</param>
    public virtual void ChangeHealth(float addHealthValue)
    {
        // Not clamped yet: at health 10 a blow of -30 hands the first processor 10 and -20, and
        // only the Health setter cuts off at 0.
        float before = Health, proposed = before + addHealthValue;
        foreach (var processor in _processors)
        {
            var passed = processor.ProcessHealth(before, proposed);
            (before, proposed) = (proposed, passed);
        }
        Health = proposed;
    }

    public virtual void ResetHealth()
    {
        // After a death, state listeners hear of the revival while Health is still 0; the health
        // events follow from the next line.
        CurrentHealthState = HealthState.Alive;
        OverrideHealth(InitialHealth);
    }

    protected override void OnCreated()
    {
        // Whatever health was set before creation becomes the amount that ResetHealth restores,
        // 100 if none was.
        InitialHealth = _health;
        _processors = [.. Object.GetAll<HealthProcessorBase>()];
        foreach (var processor in _processors) processor.SetupProcessor(this);
    }
}

/// <summary>Has a say in how much a blow takes.</summary>
public abstract class HealthProcessorBase : Component
{
    protected HealthControllerBase? Controller { get; private set; }

    /// <returns>The health to pass on.</returns>
    public virtual float ProcessHealth(float oldHealth, float inputHealth) => inputHealth;
    public virtual void SetupProcessor(HealthControllerBase controller) => Controller = controller;
}

/// <summary>Plain health.</summary>
public class HealthController : HealthControllerBase;
