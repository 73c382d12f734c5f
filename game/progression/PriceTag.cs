using Engine.UI;

namespace Game.Progression;

/// <summary>A price: red for as long as the player can't pay it.</summary>
public sealed class PriceTag : Widget
{
    private static readonly Color TooMuch = Theme.Danger.Mix(Color.White, 0.25f);

    private readonly uint _price;
    private readonly Label _number;
    private bool? _canPay;

    /// <param name="text">Where the exact sum would say too much.</param>
    public PriceTag(uint price, float size = 30, UiText? text = null)
    {
        _price = price;
        _number = new Label(text ?? $"{price:N0}", TextStyle.Hud with { Size = size });
        Add(new Row(10) { new Icon("coin", size * 1.3f), _number });
        Follow();
    }

    protected override void OnFrame(float seconds) => Follow();

    private void Follow()
    {
        var canPay = EconomySystem.Coins >= _price;
        if (canPay == _canPay) return;
        _canPay = canPay;
        _number.Style = _number.Style with { Colour = canPay ? Theme.Gold : TooMuch };
    }
}
