using Engine.Input;

namespace Engine.UI;

public enum UiSound { Click, Toggle, Open, Close, Denied, Tick, Focus, Message }

/// <summary>
/// The root of everything on the screen. It is at least 1280 units wide and 720 high in every window.
/// The frame loop calls <see cref="Update"/> after the input was read, and <see cref="Draw"/> last, over the picture of the world.
/// </summary>
public sealed class Canvas : Widget, IDisposable
{
    public const float ReferenceWidth = 1280, ReferenceHeight = 720;

    private readonly Painter _painter = new();
    private readonly PointerRouter _pointers;
    private readonly FocusNavigator _focus;
    private Vector2 _pixels = new(ReferenceWidth, ReferenceHeight);
    private bool _layoutDue = true;
    private bool _rightToLeft;

    public Canvas(InputHub input)
    {
        Input = input;
        TabLeft = input.Action("menu tab left", Control.PadLeftShoulder);
        TabRight = input.Action("menu tab right", Control.PadRightShoulder);
        _pointers = new(this);
        _focus = new(this);
        Add(Hud);
        Add(Panels);
        Add(Screens);
        Add(new FocusRing(_focus) { PassesInput = true }.Filling());
        Add(Overlay);
    }

    public override Canvas Host => this;

    public InputHub Input { get; }

    /// <summary>Choose the tab on either side, whatever has the focus.</summary>
    internal InputAction TabLeft { get; }
    internal InputAction TabRight { get; }

    /// <summary>What is there while playing.</summary>
    public Widget Hud { get; } = new Widget { Name = "hud" }.Filling();

    /// <summary>What has its own place on the screen while playing, before all that hangs over things in the world.</summary>
    public Widget Panels { get; } = new Widget { Name = "panels" }.Filling();

    /// <summary>Full-screen panels and pop-ups, the last one in front.</summary>
    public Widget Screens { get; } = new Widget { Name = "screens" }.Filling();

    /// <summary>Toasts, fades and whatever else lies over all screens.</summary>
    public Widget Overlay { get; } = new Widget { Name = "overlay" }.Filling();

    public float PixelsPerUnit { get; private set; } = 1;

    /// <summary>Every click, toggle and pop-up is heard here.</summary>
    public event Action<UiSound>? Sounded;

    /// <summary>Where a point of the world is on the screen, in pixels, and how far away; null when it is behind the camera.</summary>
    public Func<Vector3, (Vector2 Pixel, float Distance)?> Project { get; set; } = _ => null;

    /// <summary>The panel in front, if any. While there is one, keys and gamepad move through its buttons.</summary>
    public Screen? TopScreen
    {
        get
        {
            for (var i = Screens.Children.Count - 1; i >= 0; i--)
            {
                if (Screens.Children[i] is Screen { IsOpen: true } screen) return screen;
            }
            return null;
        }
    }

    /// <summary>No panel is to be seen, nor one on its way out: the next may follow from it.</summary>
    public bool IsClear
    {
        get
        {
            for (var i = 0; i < Screens.Children.Count; i++)
                if (Screens.Children[i].Visible) return false;
            return true;
        }
    }

    /// <summary>Puts a panel before all others.</summary>
    public void Open(Screen screen)
    {
        Screens.Add(screen);
        screen.Open();
    }

    public Widget? Focused => _focus.Current;

    public bool RightToLeft
    {
        get => _rightToLeft;
        set
        {
            _rightToLeft = value;
            LanguageChanged();
        }
    }

    /// <summary>Reads all texts again.</summary>
    public void LanguageChanged()
    {
        TellLanguageChanged();
        LayoutChanged();
    }

    /// <param name="seconds">Real time, so that screens live on while the game is paused.</param>
    public void Update(float seconds)
    {
        Lay();
        _pointers.Update();
        _focus.Update(seconds);
        Advance(seconds);
    }

    public void Draw(int width, int height)
    {
        if (width <= 0 || height <= 0) return;
        Resize(width, height);
        SettleAll();
        _painter.Begin(width, height, PixelsPerUnit);
        Draw(_painter);
        _painter.End();
    }

    /// <summary>Puts everything where the next picture will show it.</summary>
    public void SettleAll()
    {
        Lay();
        Settle();
    }

    public void Resize(int width, int height)
    {
        if (_pixels == new Vector2(width, height)) return;
        _pixels = new(width, height);
        LayoutChanged();
    }

    public void Focus(Widget? widget)
    {
        // A list can only scroll to what has its place already.
        Lay();
        _focus.Focus(widget);
    }

    internal void Play(UiSound sound) => Sounded?.Invoke(sound);
    internal void LayoutChanged() => _layoutDue = true;

    private void Lay()
    {
        if (!_layoutDue) return;
        _layoutDue = false;
        // Narrow windows shrink everything, so that what stands side by side never meets.
        PixelsPerUnit = MathF.Min(_pixels.Y / ReferenceHeight, _pixels.X / ReferenceWidth);
        Place(new(Vector2.Zero, _pixels / PixelsPerUnit), _rightToLeft);
    }

    public void Dispose() => _painter.Dispose();

    /// <summary>Over all panels, and below whatever hides them.</summary>
    private sealed class FocusRing(FocusNavigator focus) : Widget
    {
        protected override void Paint(Painter painter) => focus.Draw(painter);
    }
}
