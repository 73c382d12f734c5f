namespace Game.Content;

public static class Languages
{
    /// <summary>New ones go to the end: saved games and texts count by place.</summary>
    [AssetName("Localization Resource")]
    public static LocalizationResource LocalizationResource { get; } = new()
    {
        Languages = [new("English", "en", "English"), new("Arabic", "ar", "العربية", RightToLeft: true)],
    };
}
