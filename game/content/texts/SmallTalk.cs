/*
 * Holds what townspeople say, and links each line's mood to the way it is spoken. Conversations
 * are built from the single texts above them, each with a mood; the extension method Of then picks
 * the matching takes from a speaker's voice. Greetings, calls, shouts and remarks to drivers are
 * plain lists without a mood, so whoever plays them has to choose one. Fields are set in the order
 * they are written, so each text has to stand above the lists that use it.
 */
using Engine.Audio;

namespace Game.Content;

/// <summary>
/// Talk comes first and so has the value 0, which makes it the mood of a default SmallTalkLine as
/// well. Each of the other moods has a case in Of; a new one needs its own case there, or it sounds
/// like Talk.
/// </summary>
public enum Mood { Talk, Question, Happy, Angry, Hurry }

/// <summary>
/// A line given without a mood is spoken as Talk: new(BreadLast) equals new(BreadLast, Mood.Talk).
/// The mood belongs to the line and not to its text, so the same text could be used elsewhere in
/// another tone.
/// </summary>
public readonly record struct SmallTalkLine(StringLocalized Text, Mood Mood = Mood.Talk);

/// <summary>What people in the streets tell each other. Two take turns, the first begins.</summary>
public static class SmallTalk
{
    /// <summary>
    /// Texts that share a first word, such as Bread or Fish, belong to one conversation and are
    /// written in the order they are spoken. The Arabic is free where the joke needs it: RaceBus
    /// says there that even the bus is faster than you. When a line changes, read the whole
    /// conversation in both languages, since each answer leans on the line before.
    /// </summary>
    public static readonly StringLocalized
        BreadRises = new("Is the bread ready yet?", "هل جهز الخبز؟"), BreadSoon = new("Smell that? Two minutes!", "شممت الرائحة؟ دقيقتان!"),
        BreadLast = new("You said that an hour ago.", "قلت هذا قبل ساعة."), BreadLaugh = new("Good bread can't tell the time!", "الخبز الجيد لا يعرف الساعة!"),
        FishBig = new("I caught a fish as long as this street!", "اصطدت سمكة بطول هذا الشارع!"), FishWhere = new("And where is it now?", "وأين هي الآن؟"),
        FishAway = new("It had an appointment.", "كان عندها موعد."), FishSure = new("Of course it did.", "طبعًا، طبعًا."),
        WindNew = new("The wind turned at noon.", "تغيّرت الريح عند الظهر."), WindTower = new("My wind tower knew before you did.", "برج الهواء عندي لاحظ قبلك."),
        WindDust = new("Dust from the desert tonight.", "سيأتينا غبار الصحراء الليلة."), WindLaundry = new("And I've just hung out the washing!", "وأنا نشرت الغسيل للتو!"),
        RaceSaw = new("Did you see that red car?", "هل رأيت تلك السيارة الحمراء؟"), RaceHeard = new("See it? My teacups heard it!", "رأيتها؟ فناجيني سمعتها!"),
        RaceTwo = new("One day I'll drive like that.", "سأقود هكذا يومًا ما."), RaceBus = new("You can't even catch the bus.", "حتى الحافلة تسبقك."),
        GoatAte = new("The neighbour's goat ate my hat.", "عنزة الجار أكلت قبعتي."), GoatStyle = new("She always did have taste.", "لطالما كان ذوقها رفيعًا."),
        GoatPay = new("Who pays for it now?", "ومن يدفع ثمنها الآن؟"), GoatMilk = new("Take it out of her milk!", "ثمنها من حليبها!"),
        TeaMint = new("Mint or cardamom today?", "نعناع أم هيل اليوم؟"), TeaBoth = new("Both. Life is short.", "كلاهما. الحياة قصيرة."),
        TeaSugar = new("And the sugar?", "والسكر؟"), TeaDoctor = new("Don't tell my doctor.", "المهم ألّا يعرف طبيبي."),
        PhoneLost = new("I've been looking for my phone all day.", "أبحث عن هاتفي طوال اليوم."), PhoneHand = new("The one in your hand?", "الذي في يدك؟"),
        PhoneOh = new("Not a word to anyone.", "ولا كلمة لأحد."), PhoneNever = new("It's already in the group chat.", "وصل الخبر إلى مجموعة الحارة."),
        CatFat = new("That cat eats better than I do.", "هذه القطة تأكل أفضل مني."), CatWorks = new("She works for it. Ask the mice.", "إنها تعمل، والفئران تشهد."),
        CatNap = new("She's been asleep since Tuesday!", "إنها نائمة منذ الثلاثاء!"), CatNight = new("Night shift.", "وردية ليلية."),
        ShipLate = new("The ship from the east is late again.", "سفينة الشرق تأخرت مجددًا."), ShipCarpets = new("Your carpets like the sea air.", "سجادك يحب هواء البحر."),
        ShipBuyer = new("My buyers like carpets on time.", "زبائني يحبونه في موعده."), ShipSit = new("Then sit down and wait in style.", "إذن فلننتظر بأناقة."),
        SongRadio = new("They're playing my song on the radio!", "أغنيتي تُذاع في الراديو!"), SongWhich = new("The one with the donkey?", "تلك التي فيها الحمار؟"),
        SongDrum = new("That was a drum!", "كان ذلك طبلًا!"), SongBest = new("It was the best part.", "كان أجمل ما فيها."),
        Greeting = new("Welcome, welcome!", "أهلًا وسهلًا!"), GreetingTwo = new("Nice day, isn't it?", "يوم جميل، أليس كذلك؟"), GreetingThree = new("You're new here!", "أنت جديد هنا!"),
        CallLook = new("Looking is free!", "النظر مجاني!"), CallPrice = new("For you, a special price!", "لك سعر خاص!"), CallBest = new("Best in the whole market!", "الأفضل في السوق كله!"),
        FastMarket = new("This is a market, not a race!", "هذا سوق، وليس سباقًا!"), FastTea = new("Slow down! My tea!", "تمهّل! الشاي!"),
        FastMelons = new("Mind the melons!", "انتبه للبطيخ!"), SlowThanks = new("Thanks for driving gently.", "شكرًا على قيادتك الهادئة."),
        SlowManners = new("That one has manners!", "هذا سائق مهذّب!");

    /// <summary>
    /// Each row is one conversation. As speakers take turns, the first has the lines at index 0 and
    /// 2, the second those at 1 and 3: one asks for bread, the other answers "Two minutes!". Every
    /// row has four lines, which gives the second speaker the last word. An added or dropped line
    /// in the middle would hand all later ones to the wrong person.
    /// </summary>
    public static readonly SmallTalkLine[][] Conversations =
    [
        [new(BreadRises, Mood.Question), new(BreadSoon, Mood.Happy), new(BreadLast), new(BreadLaugh, Mood.Happy)],
        [new(FishBig, Mood.Happy), new(FishWhere, Mood.Question), new(FishAway), new(FishSure, Mood.Happy)],
        [new(WindNew), new(WindTower), new(WindDust), new(WindLaundry, Mood.Angry)],
        [new(RaceSaw, Mood.Question), new(RaceHeard, Mood.Angry), new(RaceTwo), new(RaceBus, Mood.Happy)],
        [new(GoatAte, Mood.Angry), new(GoatStyle), new(GoatPay, Mood.Question), new(GoatMilk, Mood.Happy)],
        [new(TeaMint, Mood.Question), new(TeaBoth), new(TeaSugar, Mood.Question), new(TeaDoctor)],
        [new(PhoneLost, Mood.Hurry), new(PhoneHand, Mood.Question), new(PhoneOh), new(PhoneNever, Mood.Happy)],
        [new(CatFat), new(CatWorks), new(CatNap, Mood.Angry), new(CatNight)],
        [new(ShipLate, Mood.Hurry), new(ShipCarpets), new(ShipBuyer, Mood.Angry), new(ShipSit, Mood.Happy)],
        [new(SongRadio, Mood.Happy), new(SongWhich, Mood.Question), new(SongDrum, Mood.Angry), new(SongBest)],
    ];

    /// <summary>
    /// Greeting is in Calls, too, so a change to it is heard from sellers as well. The list itself
    /// can't be replaced, but its entries can, and all readers share them.
    /// </summary>
    public static readonly StringLocalized[] Greetings = [Greeting, GreetingTwo, GreetingThree];

    /// <summary>Of sellers, to people who walk past.</summary>
    public static readonly StringLocalized[] Calls = [Greeting, CallLook, CallPrice, CallBest];

    /// <summary>
    /// These stand apart from the first block but still above Shouts, which would otherwise be
    /// filled with texts not yet set.
    /// </summary>
    public static readonly StringLocalized
        ShoutEyes = new("Open your eyes!", "افتح عينيك!"), ShoutPavement = new("That was the pavement!", "هذا رصيف!"),
        ShoutLicence = new("Who gave you a licence?!", "من أعطاك رخصة؟!"), ShoutBread = new("My bread! Mind my bread!", "خبزي! انتبه لخبزي!"),
        ShoutMother = new("I know your mother!", "أنا أعرف أمك!"), ShoutFlying = new("I can fly! Ouch.", "أنا أطير! آخ."),
        ShoutBrake = new("Brakes! Use them!", "الفرامل! استخدمها!"), ShoutSlow = new("Camels drive better!", "الجمل يقود أفضل منك!");

    /// <summary>After drivers who come too near.</summary>
    public static readonly StringLocalized[] Shouts = [ShoutEyes, ShoutPavement, ShoutLicence, ShoutBread, ShoutMother, ShoutFlying, ShoutBrake, ShoutSlow];

    /// <summary>To drivers between the stalls.</summary>
    public static readonly StringLocalized[] TooFast = [FastMarket, FastTea, FastMelons], ThankYou = [SlowThanks, SlowManners];

    /// <summary>
    /// Called as voice.Of(line.Mood). Talk has no case of its own: it shares the fallback with any
    /// value outside the enum, so an unknown mood still gets takes instead of an exception.
    /// </summary>
    public static Takes Of(this Voice voice, Mood mood) => mood switch
    {
        Mood.Question => voice.Question,
        Mood.Happy => voice.Happy,
        Mood.Angry => voice.Angry,
        Mood.Hurry => voice.Hurry,
        _ => voice.Talk,
    };
}
