/*
 * Holds the small talk of a taxi ride in three layers: single lines, pools that sort them by
 * moment of the ride, and the driver's replies. Static fields are set from top to bottom, so the
 * single lines must stay above the pools and replies that refer to them; moved below, they would
 * still be null when read. Replies are found by object and not by wording, because StringLocalized
 * defines no equality of its own: a lookup needs the very object that a pool holds.
 */
namespace Game.Content;

/// <summary>What customers say in the player's car.</summary>
public static class TaxiTalk
{
    /// <summary>
    /// The constructor takes English first and Arabic second and keeps them at index 0 and 1;
    /// swapped arguments would compile and show the wrong language. A new line takes two steps:
    /// declare it here, then put it into a pool below, since nothing collects these fields by
    /// itself. DataAssets does scan this namespace, but it skips them because StringLocalized is no
    /// DataAsset. A reply is a third, optional step. The Arabic is often free rather than literal,
    /// so a change to one language has to be carried over by sense.
    /// </summary>
    public static readonly StringLocalized
        EnterSoup = new("To the flag, please. My soup is on the stove!", "إلى العلم من فضلك. الحساء على النار!"),
        EnterMother = new("My mother-in-law is coming. Get me out of here!", "حماتي قادمة. لنبتعد من هنا!"),
        EnterSlow = new("No hurry. But don't dawdle either.", "لا داعي للعجلة، لكن لا تتباطأ."),
        EnterSeat = new("Nice car! Is this seat always so warm?", "سيارة جميلة! هل المقعد دافئ دائمًا؟"),
        EnterWait = new("Finally! I've been waiting since they built the lighthouse.", "أخيرًا! أنتظر منذ بناء المنارة."),
        FishSecret = new("Between us: I have a fish in my bag.", "بيني وبينك: في حقيبتي سمكة."),
        Cousin = new("My cousin drives, too. He's in hospital now.", "ابن عمي يقود أيضًا. هو الآن في المستشفى."),
        Radio = new("Turn it up! No, down. No, up!", "ارفع الصوت! لا، اخفضه. لا، ارفعه!"),
        Camel = new("Camels have no seat belts, and nobody complains.", "الجمال بلا أحزمة أمان، ولا أحد يشتكي."),
        ShortCut = new("I know a shortcut. It takes an hour.", "أعرف طريقًا مختصرًا. يستغرق ساعة."),
        Window = new("The sea looks wet today.", "البحر يبدو مبللًا اليوم."),
        Gull = new("That gull ate my lunch. It still owes me a sandwich.", "تلك النورسة أكلت غدائي. ما زالت مدينة لي بشطيرة."),
        Keeper = new("The lighthouse keeper is afraid of the dark.", "حارس المنارة يخاف من الظلام."),
        Barber = new("I told my barber: a little off the top. He took my hat.", "قلت للحلاق: خفف قليلًا من فوق. فأخذ قبعتي."),
        Diet = new("I'm on a diet. I only eat what I see.", "أتبع حمية. لا آكل إلا ما أراه."),
        Umbrella = new("I bought an umbrella. It hasn't rained since.", "اشتريت مظلة. ومنذ ذلك اليوم لم تمطر."),
        Licence = new("Did you find your licence in a cereal box?", "هل وجدت رخصتك في علبة كورن فليكس؟"),
        FastFly = new("Are we driving or flying?", "هل نسير أم نطير؟"),
        FastPray = new("My childhood is flashing before my eyes!", "أرى طفولتي تمر أمامي!"),
        FastHat = new("My hat! My beautiful hat!", "قبعتي! قبعتي الجميلة!"),
        LateSoup = new("By now my soup is a brick.", "صار حسائي الآن حجرًا."),
        LateWalk = new("I'd be there by now on foot.", "لو مشيت لوصلت."),
        LateBeard = new("I had no beard when I got in.", "ركبت معك بلا لحية."),
        BumpWall = new("That was there yesterday, too!", "هذا كان هنا بالأمس أيضًا!"),
        BumpTeeth = new("My teeth! Count my teeth!", "أسناني! عُدّ أسناني!"),
        BumpBrake = new("The pedal in the middle. In the MIDDLE!", "الدواسة الوسطى. الوُسطى!"),
        ExitThanks = new("Wonderful! I'll tell everyone.", "رائع! سأخبر الجميع."),
        ExitLegs = new("I can feel my legs again. Thank you!", "عدت أشعر بساقيّ. شكرًا لك!"),
        ExitKeep = new("Keep the change!", "احتفظ بالباقي!"),
        LateMoon = new("Thanks. Is it still the same year?", "شكرًا. هل ما زلنا في السنة نفسها؟"),
        LateShare = new("The time you wasted comes off the fare.", "الوقت الذي أضعته سأخصمه من الأجرة."),
        LeftAlone = new("Hello? Driver? DRIVER?", "يا سائق؟ يا سااائق؟"),
        LeftWalk = new("Fine, I'll walk. And I'm not paying!", "سأمشي إذن، ولن أدفع شيئًا!");

    /// <summary>
    /// The 33 lines above are spread over these eight pools, each line in exactly one. Go by the
    /// pool and not by the prefix of a name: LateMoon and LateShare belong to ExitLate, while Late
    /// holds LateSoup, LateWalk and LateBeard. Only 15 lines have a reply, and none of those is in
    /// Exit, ExitLate or Left, so code that picks from a pool must expect Answers to have no entry;
    /// its indexer would throw for Camel, for instance. The fields are readonly, but the arrays'
    /// elements can still be overwritten, which would change the pool for all who use it.
    /// </summary>
    public static readonly StringLocalized[]
        Enter = [EnterSoup, EnterMother, EnterSlow, EnterSeat, EnterWait],
        General = [FishSecret, Cousin, Radio, Camel, ShortCut, Window, Gull, Keeper, Barber, Diet, Umbrella, Licence],
        Fast = [FastFly, FastPray, FastHat],
        Late = [LateSoup, LateWalk, LateBeard],
        Bump = [BumpWall, BumpTeeth, BumpBrake],
        Exit = [ExitThanks, ExitLegs, ExitKeep],
        ExitLate = [LateMoon, LateShare],
        Left = [LeftAlone, LeftWalk];

    /// <summary>What the driver says to that. Some things are better left alone.</summary>
    public static readonly IReadOnlyDictionary<StringLocalized, StringLocalized> Answers = new Dictionary<StringLocalized, StringLocalized>
    {
        [EnterMother] = new("Mine too. Off we go!", "وحماتي أيضًا. هيا بنا!"),
        [EnterSlow] = new("So, like every taxi.", "يعني مثل كل تاكسي."),
        [EnterSeat] = new("My last passenger was a baker.", "الزبون السابق كان خبازًا."),
        [EnterWait] = new("I had to build it first.", "كان عليّ أن أبنيها أولًا."),
        [FishSecret] = new("My nose already knew.", "أنفي كان يعرف."),
        [Cousin] = new("Give him my best.", "سلّم لي عليه."),
        [Radio] = new("I'd need a third hand for that.", "أحتاج إلى يد ثالثة لهذا."),
        [ShortCut] = new("Then we'll take the long way.", "إذن نسلك الطريق الطويل."),
        [Umbrella] = new("Please sell it. We need the rain.", "بعها من فضلك. نحتاج إلى المطر."),
        [Licence] = new("No. It took two boxes.", "لا، احتجت إلى علبتين."),
        [FastFly] = new("Both.", "كلاهما."),
        [FastPray] = new("Give it my best!", "سلّم لي عليها!"),
        [LateBeard] = new("It suits you, though!", "لكنها تليق بك!"),
        [BumpWall] = new("Not for much longer.", "لن يبقى طويلًا."),
        [BumpTeeth] = new("Thirty-one... thirty-two. All there!", "إحدى وثلاثون... اثنتان وثلاثون. كلها هنا!"),
    };
}
