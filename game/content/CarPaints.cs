namespace Game.Content;

/// <summary>What the paint shops have on their shelves, by names of the palette. The first is how a car left its factory. What a coat costs stands in <see cref="Economy"/>.</summary>
public static class CarPaints
{
    /// <summary>Goes with every factory colour.</summary>
    public static readonly string[] Shelf =
        ["limewash", "ui_danger", "ui_primary", "taxi", "palm", "turquoise", "container_blue", "ui_xp", "bougainvillea", "wood", "asphalt_dark"];

    /// <summary>Cars in the colours of their service.</summary>
    public static readonly string[] None = [];
}
