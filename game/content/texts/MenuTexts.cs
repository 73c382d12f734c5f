namespace Game.Content;

// For whoever writes the next text, here or in the files beside this one:
// 1. Say it aloud first. People say "it's" and "someone"; if it sounds like a riddle, a player in a hurry won't solve it.
// 2. One thing has one name, on the map, on the button and in a joke. Search these files for it; a new thing gets a new name.
//    job مهمة, goal هدف, house بيت, garage كراج, paint طلاء, drift انجراف, boost نيترو, booster معزز, ad إعلان, collect استلم, store المتجر, shop محل
// 3. The joke may be dry, the instruction must be plain. Buttons say what happens, hints what to do, in one line.
// 4. Write the Arabic, don't translate it. Goals and offers are masculine imperatives, names of keys are nouns. Townspeople
//    say nothing about themselves or each other that has a gender. Cars' names stand in «». Use ، and ؟, and digits 0 to 9.
// 5. A number that can change takes Counted or stands behind a colon. Thousands have a comma: {0:N0}. Only a full sentence
//    ends with a full stop; capitals begin a sentence or a name.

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
        Community = new("Community", "مجتمع اللاعبين"),
        QuitQuestion = new("Leave the town?", "هل تغادر البلدة؟"),
        QuitComfort = new("Your progress is saved.", "تقدّمك محفوظ."),
        QuitLosesJob = new("Your progress is saved, but you lose this job.", "تقدّمك محفوظ، لكنك تخسر هذه المهمة."),
        QuitUnsaved = new("Your progress can't be saved: the disk is full or locked. If you leave now, you lose it.",
            "لا يمكن حفظ تقدمك: القرص ممتلئ أو مقفل. إن غادرت الآن فستخسره."),
        Stay = new("Stay", "ابقَ"),
        Leave = new("Leave", "غادر"),
        Game = new("Game", "اللعبة"),
        Language = new("Language", "اللغة"),
        Quality = new("Picture", "جودة الصورة"),
        FullScreen = new("Full screen", "ملء الشاشة"),
        ScreenButtons = new("Buttons on the screen", "أزرار على الشاشة"),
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
