using Engine.UI;

namespace Game.Ads;

public enum AdFormat { Interstitial, Rewarded }

/// <summary>What a network tells about a card. A reward comes before the card is hidden.</summary>
public enum AdMoment { Loaded, LoadFailed, DisplayFailed, Displayed, Clicked, RewardReceived, Hidden }

/// <summary>Who paid for a card, for the event log.</summary>
public sealed record AdInformation(string Source, string Unit, AdFormat Format, string Placement, string Creative, double Revenue = 0);

/// <summary>Where advertisements come from. One card of each format is loaded at a time.</summary>
public interface IAdNetwork
{
    event Action<AdFormat, AdMoment, AdInformation?>? Happened;

    void Initialize(Action finished);
    void Load(AdFormat format);
    bool IsReady(AdFormat format);
    void Show(AdFormat format, string placement);

    /// <summary>A strip that stays while the game goes on. Not every network has one.</summary>
    Widget? MakeBanner() => null;
}
