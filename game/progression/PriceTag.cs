using Engine.UI;

namespace Game.Progression;

/// <summary>The key that buys, and the price: red for whoever can't pay it.</summary>
public static class PriceTag
{
    public static Row For(uint price)
    {
        var colour = EconomySystem.Coins >= price ? Theme.Gold : Theme.Danger.Mix(Color.White, 0.25f);
        return new Row(10) { new KeyHint(PlayerActions.Interact), new Icon("coin", 40), new Label($"{price:N0}", TextStyle.Hud with { Colour = colour, Size = 30 }) };
    }
}
