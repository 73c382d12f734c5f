namespace Game.Content;

/// <summary>Start panel, pause and options.</summary>
public static class MenuTexts
{
    public static readonly StringLocalized
        Title = new("Sunwashed City", "مدينة الشمس"),
        Tagline = new("A town by the sea. Make it yours.", "بلدة على البحر، اجعلها بلدتك."),
        Play = new("Play", "ابدأ"),
        Continue = new("Continue", "متابعة"),
        Paused = new("Paused", "استراحة"),
        Options = new("Options", "الإعدادات"),
        Controls = new("Controls", "التحكم"),
        Quit = new("Quit", "خروج"),
        QuitQuestion = new("Leave the town?", "هل تغادر البلدة؟"),
        QuitComfort = new("Your progress is saved.", "تقدّمك محفوظ."),
        Stay = new("Stay", "ابقَ"),
        Leave = new("Leave", "غادر"),
        Game = new("Game", "اللعبة"),
        Language = new("Language", "اللغة"),
        Quality = new("Picture", "جودة الصورة"),
        FullScreen = new("Full screen", "ملء الشاشة"),
        MouseSpeed = new("Mouse speed", "سرعة الفأرة"),
        InGameSounds = new("Sounds", "الأصوات"),
        Music = new("Music", "الموسيقى"),
        CarRadio = new("Car radio", "راديو السيارة"),
        CannotSave = new("Your progress can't be saved", "لا يمكن حفظ تقدمك"),
        CannotSaveHint = new("The disk is full or locked. The game keeps trying.", "القرص ممتلئ أو مقفل. ستواصل اللعبة المحاولة."),
        SaveUnreadable = new("Your last saved game couldn't be read", "تعذّرت قراءة آخر لعبة محفوظة"),
        SaveUnreadableHint = new("It's kept as {0}", "نُسختها باقية باسم {0}");

    public static readonly StringLocalized[] Qualities =
        [new("Fast", "سريعة"), new("Fine", "جميلة"), new("Finest", "الأجمل")];

    /// <summary>One for each choice of <see cref="GameSounds"/>, in its order.</summary>
    public static readonly StringLocalized[] SoundChoices =
        [new("All sounds", "كل الأصوات"), new("Effects only", "المؤثرات فقط"), new("Voices only", "الكلام فقط"), new("Silence", "صمت")];
}
