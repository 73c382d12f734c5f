namespace Engine.UI;

/// <summary>What all buttons share: they give way under the finger, spring back, and are heard.</summary>
public abstract class PressableWidget : Widget, IPressable, IFocusable
{
    private const float Stiffness = 520, Damping = 19;

    private float _scale = 1, _speed, _time;

    protected PressableWidget() => BlocksInput = true;

    public Action? Clicked { get; set; }

    /// <summary>Off where another widget leads the keys to it.</summary>
    public bool ReachedByKeys { get; init; } = true;
    protected bool Held { get; private set; }
    protected bool Hovered { get; private set; }
    protected virtual UiSound ClickSound => UiSound.Click;

    /// <summary>Wants attention: swells now and then, as a reward that waits.</summary>
    public bool Beckons { get; set; }

    protected override float Bounce => _scale;
    public override Rect? Covers => Inside;

    public virtual void OnPressed(Press press) => Held = true;

    public virtual void OnReleased(Press press, bool inside)
    {
        Held = false;
        if (!inside) return;
        // Who goes on with keys, or comes back to this panel, begins here.
        if (ReachedByKeys && InteractableInTree) Host?.Focus(this);
        Click();
    }

    public void OnCancelled() => Held = false;
    public void OnHovered(bool hovered) => Hovered = hovered;

    void IFocusable.OnSubmit()
    {
        _scale = 0.92f;
        Click();
    }

    public void Click()
    {
        if (!InteractableInTree)
        {
            Sound(UiSound.Denied);
            return;
        }
        _speed += 2.4f;
        Sound(ClickSound);
        OnClicked();
        Clicked?.Invoke();
    }

    protected virtual void OnClicked() { }

    protected override void OnFrame(float seconds)
    {
        _time = (_time + seconds) % 1000;
        var target = Held ? 0.92f : Hovered && InteractableInTree ? 1.03f : 1f;
        if (Beckons && !Held) target += 0.035f * MathF.Max(0, MathF.Sin(_time * 5));
        if (_scale == target && _speed == 0) return;
        // Small steps keep the spring steady when frames are long.
        for (var left = MathF.Min(seconds, 0.1f); left > 0; left -= 0.008f)
        {
            var step = MathF.Min(left, 0.008f);
            _speed += ((target - _scale) * Stiffness - _speed * Damping) * step;
            _scale += _speed * step;
        }
        if (MathF.Abs(_scale - target) < 0.0005f && MathF.Abs(_speed) < 0.005f) (_scale, _speed) = (target, 0);
    }
}
