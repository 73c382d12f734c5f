/*
 * Supplies the words for short exchanges with the townspeople: the speakers' names, what they say,
 * and the reply that goes with it. The class only holds the texts; which neighbour speaks which
 * one, and when, is not decided here. A remark and its reply are tied by nothing but their names,
 * as in Lost and LostAnswer, so renaming or removing one means looking after the other as well.
 */
namespace Game.Content;

/// <summary>What the people of the town have to say, and what one answers.</summary>
public static class TipTexts
{
    /// <summary>
    /// Eleven remarks have a reply of their own, named after them with Answer at the end;
    /// DesertOpen and HarbourOpen have none and are followed by the common ShowMe, so its wording
    /// must suit both. None of the texts has a placeholder: facts such as the three jobs in
    /// WelcomeGift are fixed words and do not follow the rules of the game when those change.
    /// PurchaseCar and SpawnMyCar both quote “My cars”, in Arabic too, so a new wording for it has
    /// to be made in both. Jokes may differ by language: PurchaseCarAnswer has a dog in English and
    /// a loyal horse in Arabic.
    /// </summary>
    public static readonly StringLocalized
        Answer = new("Answer a neighbour", "الرد على الجيران"),

        GrandfatherName = new("Grandpa Salem", "الجد سالم"), MechanicName = new("Hamad the mechanic", "حمد الميكانيكي"),
        AuntName = new("Aunt Mariam", "الخالة مريم"), BakerName = new("Yusuf the baker", "يوسف الخباز"),
        CaptainName = new("Captain Nasser", "القبطان ناصر"), SkaterName = new("Noor", "نور"),

        Welcome = new("I saw you driving. My camel was just the same: fast, and off wherever he pleased.", "رأيتك تقود. جملي كان مثلك تمامًا: سريعًا، ويذهب حيث يشاء."),
        WelcomeAnswer = new("Thank you?", "شكرًا؟"),
        NoHurry = new("That to-do list is yours. No hurry, though. Nobody here is ever in one.", "قائمة الأهداف لك. لكن لا تستعجل، فلا أحد هنا يستعجل."),
        NoHurryAnswer = new("I like it here", "يعجبني المكان"),

        CanBuyCar = new("I can hear the coins in your pocket from here. Let me show you who sells cars.", "أسمع رنين النقود في جيبك من هنا. دعني أدلك على من يبيع السيارات."),
        CanBuyCarAnswer = new("Lead the way", "دلّني"),
        EnterDealership = new("One car is a start, two are a collection. Here's what you're short of. Don't tell my wife.", "سيارة واحدة بداية، واثنتان مجموعة. خذ ما ينقصك، ولا تخبر زوجتي."),
        EnterDealershipAnswer = new("Not a word", "ولا كلمة"),
        GarageRequired = new("Full up! Cars like a roof. Buy a house with a garage, and the next one can move in.", "لا مكان! السيارات تحب السقف. اشترِ بيتًا بكراج لتسكن فيه التالية."),
        GarageRequiredAnswer = new("A house, then", "بيت إذًا"),
        PurchaseCar = new("Another one! Pick any of them under “My cars”, and it comes when called.", "واحدة أخرى! اختر ما شئت من «سياراتي»، وستأتي إليك."),
        PurchaseCarAnswer = new("Like a dog", "مثل حصان وفي"),

        CanBuyHouse = new("You could afford a front door of your own, and still you sleep heaven knows where. Come, I'll show you one!", "لديك ثمن باب يخصك، وما زلت تنام الله أعلم أين. تعال أُرِك واحدًا!"),
        CanBuyHouseAnswer = new("Yes, auntie", "حاضر يا خالة"),
        EnterUnownedHouse = new("Pretty, isn't it? Here's the rest for your first house. In return, you come for tea.", "جميل، أليس كذلك؟ خذ ما ينقصك لأول بيت لك، وبالمقابل تأتي لشرب الشاي."),
        EnterUnownedHouseAnswer = new("With mint?", "بالنعناع؟"),
        WelcomeGift = new("Three jobs, and hardly anything broken! The street passed the hat round for you. Put it towards something with a roof.", "ثلاث مهام، ولم ينكسر إلا القليل! جمع لك أهل الشارع هذا المبلغ. ادّخره لشيء له سقف."),
        WelcomeGiftAnswer = new("I'm touched", "تأثرت حقًا"),

        DesertOpen = new("The road to the desert is open. So much beach, and they forgot the sea.", "طريق الصحراء مفتوح. كل هذا الشاطئ، ونسوا البحر."),
        HarbourOpen = new("They'll let you into the harbour now. Mind the cranes, and don't feed the gulls.", "صار بإمكانك دخول الميناء. انتبه للرافعات، ولا تطعم النوارس."),
        ShowMe = new("Show me", "أرني"),

        Lost = new("Lost? I get lost on purpose. If you don't, pick a place from the list and follow the arrow.", "هل ضعت؟ أنا أضيع عمدًا. إن لم تكن مثلي فاختر مكانًا من القائمة واتبع السهم."),
        LostAnswer = new("Handy", "مفيد"),
        SpawnMyCar = new("Nice walk! But your car misses you. Stand on a road and call it: it's under “My cars”.", "نزهة جميلة! لكن سيارتك مشتاقة إليك. قف على طريق ونادِها من «سياراتي»."),
        SpawnMyCarAnswer = new("Poor thing", "يا لها من مسكينة");
}
