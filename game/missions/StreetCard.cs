using Engine.UI;

namespace Game.Missions;

/// <summary>
/// Asks or tells the player something at a place in the street. It is low and wide, so that the hero stays in sight above
/// it, and a round button on its corner closes it.
/// </summary>
public sealed class StreetCard : Panel
{
    private static StreetCard? _shown;

    private readonly Row _content;
    private readonly Refusal _refusal;

    public StreetCard(Row content, Refusal refusal)
    {
        (_content, _refusal) = (content, refusal);
        Padding = new(22, 12, 22, 20);
        Add(content.Filling());
        Add(new Row(6)
        {
            new KeyHint(PlayerActions.CloseCard, 30),
            new IconButton("close", refusal.Give) { Colour = Theme.Danger, ReachedByKeys = false }.Sized(48, 53),
        }.At(Anchor.TopEnd, 30, -46));
    }

    public static bool IsShown => _shown is { VisibleInTree: true };

    /// <summary>What sits on the corner needs no room inside.</summary>
    protected override Vector2 MeasureContent(Vector2 room) => _content.Measure(room);

    protected override void OnFrame(float seconds)
    {
        _shown = this;
        // Ahead of the pause, which has the same key.
        if (PlayerActions.CloseCard.Take()) _refusal.Give();
    }
}
