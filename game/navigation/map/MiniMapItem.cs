using Engine;
using Engine.UI;
using Game.Foundation;

namespace Game.Navigation;

/// <summary>Shows its object on the minimap and on the full map, as long as the object is active.</summary>
public sealed class MiniMapItem : Component
{
    private static readonly List<MiniMapItem> Shown = [];

    private string _icon = "pin";

    public static event Action<MiniMapItem>? OnStarted;
    public static event Action<MiniMapItem>? OnRemoved;
    public static event Action<MiniMapItem>? OnIconSet;

    /// <summary>All that are on the map now.</summary>
    public static IReadOnlyList<MiniMapItem> All => Shown;

    /// <summary>A drawing from assets/icons.</summary>
    public string Icon
    {
        get => _icon;
        set
        {
            if (_icon == value) return;
            _icon = value;
            OnIconSet?.Invoke(this);
        }
    }

    /// <summary>The disc below the icon; clear for none.</summary>
    public Color Colour { get; set; } = Theme.Accent;

    /// <summary>How large it is, in the units of the screen.</summary>
    public float Size { get; set; } = 24;

    /// <summary>Higher ones lie in front.</summary>
    public int Order { get; set; }

    /// <summary>Stays at the minimap's rim when it is farther away: for what the player is after.</summary>
    public bool StaysInSight { get; set; }

    /// <summary>What the legend calls its kind; none keeps it out of the legend.</summary>
    public StringLocalized? Title { get; init; }

    protected override void OnActivated()
    {
        Shown.Add(this);
        OnStarted?.Invoke(this);
    }

    protected override void OnDeactivated()
    {
        Shown.Remove(this);
        OnRemoved?.Invoke(this);
    }
}
