/*
 * Registers one scene for each sponsor found when AddTo runs; calling it clears the open screens
 * and shows a fresh card.
 */
using Engine.UI;
using Game.Ads;

namespace Game.Stages;

/// <summary>Every sponsor's card by itself, as "sponsor-NAME"; "gift" shows one that pays.</summary>
public static class SponsorGallery
{
    public static void AddTo(CallsByName<Action> scenes, Canvas canvas)
    {
        foreach (var sponsor in DataAssets.OfType<Sponsor>()) scenes[$"sponsor-{sponsor.Name}"] = () => Show(sponsor, AdFormat.Interstitial);
        // Looks the sponsor up when called and needs at least one to exist.
        scenes["gift"] = () => Show(DataAssets.First<Sponsor>()!, AdFormat.Rewarded);

        void Show(Sponsor sponsor, AdFormat format)
        {
            canvas.Screens.Clear();
            var card = new SponsorCard(sponsor, format, format == AdFormat.Rewarded, static _ => { });
            canvas.Screens.Add(card);
            card.Open();
        }
    }
}
