using Engine.UI;
using Game.Content;

namespace Game.Progression;

/// <summary>What a house costs and holds, in few words: for signs that are read in passing.</summary>
public static class RealEstateInfoFormater
{
    private static readonly (uint Size, StringLocalized Text)[] Units =
        [(1_000_000_000, HouseTexts.Billions), (1_000_000, HouseTexts.Millions), (1_000, HouseTexts.Thousands)];

    public static UiText formatGarage(int capacity) => HouseTexts.Vehicles.With($"{capacity:N0}");

    /// <summary>In whole thousands, millions or billions. What is left over is not told.</summary>
    public static UiText formatPrice(uint price)
    {
        foreach (var (size, text) in Units)
            if (price >= size) return text.With($"{price / size:N0}");
        return $"{price:N0}";
    }

    public static UiText formatBuySubText(uint price) => HouseTexts.Pay.With(formatPrice(price));
}
