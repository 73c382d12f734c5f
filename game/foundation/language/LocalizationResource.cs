using Engine.Platform;
using Engine.Storage;
using Game.Saves;
using Game.Services;

namespace Game.Foundation;

/// <summary>The languages of the game, and which one the player reads.</summary>
public sealed class LocalizationResource : SingletonAsset<LocalizationResource>
{
    public const int DefaultLanguageIndex = 0;
    private const string FirstLocalizationLaunchKey = "FirstLocLaunch";

    private static bool _firstLocalizationLaunch;

    public static Signal<LanguageData> OnLanguageChanged { get; set; } = new();

    public LanguageData[] Languages { get; init; } = [new("English", "en", "English")];

    public static int CurrentLanguageIndex
    {
        // An edited save may name one that there is not.
        get => SaveDataManager.SaveData.CurrentLanguageIndex is var index && index >= 0 && index < Instance.Languages.Length ? index : DefaultLanguageIndex;
        private set
        {
            SaveDataManager.SaveData.CurrentLanguageIndex = value;
            var language = GetCurrentLanguage();
            OnLanguageChanged.Invoke(language);
            Events.Design.Language.LanguageSetTo(language.systemLanguage);
        }
    }

    /// <summary>True during the whole first run of the game on this machine.</summary>
    public static bool FirstLocalizationLaunch
    {
        get
        {
            _firstLocalizationLaunch |= Preferences.GetInt(FirstLocalizationLaunchKey) == 0;
            if (_firstLocalizationLaunch) Preferences.SetInt(FirstLocalizationLaunchKey, 1);
            return _firstLocalizationLaunch;
        }
    }

    public static LanguageData GetCurrentLanguage() => Instance.Languages[CurrentLanguageIndex];

    public static void SetLanguage(int index)
    {
        if (index >= 0 && index < Instance.Languages.Length) CurrentLanguageIndex = index;
        else Log.Error($"Language cannot have an index of {index}");
    }

    public static void NextLanguage() => Step(1);
    public static void PrevLanguage() => Step(-1);

    /// <summary>A newcomer is greeted in the language of his desktop, if the game speaks it.</summary>
    public static void UpdateLocalizationToDeviceLanguage()
    {
        if (!FirstLocalizationLaunch) return;
        var code = DesktopLanguage.Code;
        var spoken = Array.FindIndex(Instance.Languages, language => language.code == code);
        if (spoken >= 0 && spoken != CurrentLanguageIndex) SetLanguage(spoken);
    }

    private static void Step(int way)
    {
        var count = Instance.Languages.Length;
        SetLanguage((CurrentLanguageIndex + way + count) % count);
    }
}
