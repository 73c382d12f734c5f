namespace Engine.UI;

/// <summary>Says in a sentence where a widget goes, and hands it back.</summary>
public static class Placing
{
    public static T At<T>(this T widget, Anchor anchor, float x = 0, float y = 0) where T : Widget
    {
        (widget.Anchor, widget.Offset) = (anchor, new(x, y));
        return Changed(widget);
    }

    public static T Sized<T>(this T widget, float width = float.NaN, float height = float.NaN) where T : Widget
    {
        (widget.Width, widget.Height) = (width, height);
        return Changed(widget);
    }

    /// <summary>As large as the parent's inside.</summary>
    public static T Filling<T>(this T widget, bool width = true, bool height = true) where T : Widget
    {
        (widget.FillsWidth, widget.FillsHeight) = (width, height);
        return Changed(widget);
    }

    public static T Growing<T>(this T widget, float share = 1) where T : Widget
    {
        widget.Grow = share;
        return Changed(widget);
    }

    public static T Padded<T>(this T widget, Insets padding) where T : Widget
    {
        widget.Padding = padding;
        return Changed(widget);
    }

    public static T Named<T>(this T widget, string name) where T : Widget
    {
        widget.Name = name;
        return widget;
    }

    /// <summary>Puts others on it, for widgets that say their own content when they are made.</summary>
    public static T With<T>(this T widget, params ReadOnlySpan<Widget> others) where T : Widget
    {
        foreach (var other in others) widget.Add(other);
        return widget;
    }

    /// <summary>Keeps its sides in every language, as for the controls of a driver.</summary>
    public static T NeverMirrored<T>(this T widget) where T : Widget
    {
        widget.Mirrors = false;
        return Changed(widget);
    }

    private static T Changed<T>(T widget) where T : Widget
    {
        widget.Relayout();
        return widget;
    }
}
