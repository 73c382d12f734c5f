using Engine.UI;

namespace Game.Foundation;

/// <summary>Turns all screens to the player's language at once: texts, and the side from which they are read.</summary>
public static class ScreenLanguage
{
    public static void Follow(Canvas canvas)
    {
        LocalizationResource.OnLanguageChanged += language => canvas.RightToLeft = language.RightToLeft;
        LocalizationResource.UpdateLocalizationToDeviceLanguage();
        canvas.RightToLeft = LocalizationResource.GetCurrentLanguage().RightToLeft;
    }
}
