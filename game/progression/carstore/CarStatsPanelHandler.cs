/*
 * Builds the card for a car on offer and lets it grow and fade in. Bars makes the rows and gives
 * each a later start; every CarStatVisualController then schedules its own slots as it is
 * constructed, so nothing has to drive the filling from outside. Bars needs only the stats, so it
 * can serve without the card or a car for sale.
 */
using Engine.UI;
using Game.Content;
using Game.Vehicles;

namespace Game.Progression;

/// <summary>What a buyer wants to know: six bars that fill one after another, the price, and the key that buys.</summary>
public sealed class CarStatsPanelHandler : Widget
{
    /// <summary>
    /// Seconds by which each row starts after the one above it.
    /// </summary>
    private const float BetweenRows = 0.09f;

    public CarStatsPanelHandler(CarForSale car)
    {
        (Name, PassesInput) = ("car stats", true);
        Add(new Panel(BoxStyle.Panel)
        {
            new Column(10)
            {
                // The price is read once, as the card is built.
                new Label(car.Design.Title, TextStyle.Heading), Bars(car.Design.Stats).Filling(height: false), new Row(10) { new KeyHint(PlayerActions.Interact), new PriceTag(car.Entity.GetPrice()) },
            }.Filling(height: false),
        }.Sized(344).Padded(new(24, 14, 24, 24)));
        Scale = 0.8f;
        this.ScaleTo(1, 0.25f);
        this.FadeTo(1, 0.15f);
    }

    public static Column Bars(StatsData stats)
    {
        var rows = new Column(3) { Across = Across.Stretch };
        // Rows start at 0.15, 0.24, 0.33 and so on to 0.6 seconds. A slot takes 0.2, so the rows
        // overlap and fill as a wave.
        var delay = 0.15f;
        foreach (var (title, amount) in (ReadOnlySpan<(StringLocalized, int)>)
                 [
                     (StoreTexts.TopSpeed, stats.MaxSpeed), (StoreTexts.Acceleration, stats.Acceleration), (StoreTexts.Handling, stats.Handling),
                     (StoreTexts.Drift, stats.Drift), (StoreTexts.Boost, stats.Boost), (StoreTexts.Weight, stats.Weight),
                 ])
        {
            rows.Add(new Row(8) { new Label(title, TextStyle.Body with { Size = 20 }).Growing(), new CarStatVisualController(amount, delay) });
            delay += BetweenRows;
        }
        return rows;
    }
}

/// <summary>One bar of up to six slots; each bounces as it is filled.</summary>
public sealed class CarStatVisualController : Widget
{
    private const float Duration = 0.2f, BounceScale = 0.3f;
    private const float SlotWidth = 20;

    /// <param name="delay">Seconds before the first slot fills.</param>
    public CarStatVisualController(int amount, float delay)
    {
        var slots = new Row(4);
        Add(slots);
        // All slots are added, filled or not, so rows keep one width whatever the amount. An
        // amount above Most just fills the row, and zero or less still fills one slot.
        for (var i = 0; i < StatsData.Most; i++)
        {
            var slot = new Slot();
            slots.Add(slot);
            // An empty bar would look as if something were missing.
            if (i >= Math.Max(1, amount)) continue;
            // With an amount of 3 and a delay of 0.15, the slots fill at 0.15, 0.35 and 0.55
            // seconds. Real time keeps this going while the game's clock stands still.
            Tween.Call(delay + i * Duration, () =>
            {
                slot.IsFilled = true;
                slot.Punch(BounceScale, 0.3f);
            }).InRealTime().For(slot);
        }
    }

    private sealed class Slot : Widget
    {
        private static readonly BoxStyle Empty = BoxStyle.Well with { Radius = 6 };
        private static readonly BoxStyle Filled = BoxStyle.Button(Theme.Primary) with { Radius = 6, Drop = 3, OutlineWidth = 2.5f };

        public Slot() => this.Sized(SlotWidth, 24);

        public bool IsFilled { get; set; }

        /// <summary>
        /// The style is chosen at each painting, so the delayed call only has to set IsFilled.
        /// </summary>
        protected override void Paint(Painter painter) => painter.Boxes.Draw(painter, Inside, IsFilled ? Filled : Empty, Color.White);
    }
}
