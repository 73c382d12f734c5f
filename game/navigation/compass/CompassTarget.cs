using Engine.UI;

namespace Game.Navigation;

/// <summary>Shows its object on the compass, as long as it is enabled and the object active.</summary>
public sealed class CompassTarget : Component
{
    private static readonly List<CompassTarget> Shown = [];

    public static IReadOnlyList<CompassTarget> All => Shown;

    /// <summary>A drawing from assets/icons.</summary>
    public required string Icon { get; init; }

    /// <summary>The disc below the icon.</summary>
    public Color Colour { get; init; } = Theme.Danger;

    protected override void OnActivated() => Shown.Add(this);
    protected override void OnDeactivated() => Shown.Remove(this);
}
