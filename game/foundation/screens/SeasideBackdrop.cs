using Engine.UI;

namespace Game.Foundation;

/// <summary>A low sun over the sea: what lies behind whatever comes before the town.</summary>
public static class SeasideBackdrop
{
    public static Widget Paint() => new Widget
    {
        new Cover(Theme.Colour("haze")),
        new Panel(BoxStyle.Well with { Face = Theme.Colour("sun"), Radius = 999 }).Sized(560, 560).At(Anchor.Centre, 0, -10),
        Band("sea", 190),
        Band("sand_light", 90),
    }.Filling();

    private static Widget Band(string colour, float height) =>
        new Widget { new Cover(Theme.Colour(colour)) }.Filling(height: false).Sized(height: height).At(Anchor.Bottom);
}
