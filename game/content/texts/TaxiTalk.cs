namespace Game.Content;

/// <summary>What customers say in the player's car.</summary>
public static class TaxiTalk
{
    public static readonly StringLocalized
        EnterSoup = new("To the flag, please. My soup is on the stove!", "إلى العلم من فضلك. الحساء على النار!"),
        EnterMother = new("My mother-in-law is coming. Away from here!", "حماتي قادمة. لنبتعد من هنا!"),
        EnterSlow = new("No hurry. But don't dawdle either.", "لست مستعجلًا، لكن لا تتباطأ."),
        EnterSeat = new("Nice car! Is this seat always so warm?", "سيارة جميلة! هل المقعد دافئ دائمًا؟"),
        EnterWait = new("Finally! I have waited since the lighthouse was built.", "أخيرًا! أنتظر منذ بناء المنارة."),
        FishSecret = new("Between us: I have a fish in my bag.", "بيني وبينك: في حقيبتي سمكة."),
        Cousin = new("My cousin drives too. He is in hospital now.", "ابن عمي يقود أيضًا. هو الآن في المستشفى."),
        Radio = new("Turn it up! No, down. No, up!", "ارفع الصوت! لا، اخفضه. لا، ارفعه!"),
        Camel = new("Camels have no seat belts, and nobody complains.", "الجمال بلا أحزمة أمان، ولا أحد يشتكي."),
        ShortCut = new("I know a short cut. It takes an hour.", "أعرف طريقًا مختصرًا. يستغرق ساعة."),
        Window = new("The sea looks wet today.", "البحر يبدو مبللًا اليوم."),
        Licence = new("Did you find your licence in a cereal box?", "هل وجدت رخصتك في علبة حبوب؟"),
        FastFly = new("Are we driving or flying?", "هل نقود أم نطير؟"),
        FastPray = new("I see my childhood passing by!", "أرى طفولتي تمر أمامي!"),
        FastHat = new("My hat! My beautiful hat!", "قبعتي! قبعتي الجميلة!"),
        LateSoup = new("By now my soup is a brick.", "صار حسائي الآن حجرًا."),
        LateWalk = new("On foot I would be there already.", "لو مشيت لكنت وصلت."),
        LateBeard = new("I got in without a beard.", "ركبت وليست لي لحية."),
        BumpWall = new("That was there yesterday too!", "كان ذلك هنا بالأمس أيضًا!"),
        BumpTeeth = new("My teeth! Count my teeth!", "أسناني! عُدّ أسناني!"),
        BumpBrake = new("The pedal in the middle. In the MIDDLE!", "الدواسة الوسطى. الوُسطى!"),
        ExitThanks = new("Wonderful! I will tell everybody.", "رائع! سأخبر الجميع."),
        ExitLegs = new("I have legs again. Thank you!", "عادت ساقاي. شكرًا لك!"),
        ExitKeep = new("Keep the change!", "احتفظ بالباقي!"),
        LateMoon = new("Thanks. Is it still the same year?", "شكرًا. هل ما زلنا في السنة نفسها؟"),
        LateShare = new("The time that you took comes off the fare.", "الوقت الذي أضعته سأخصمه من الأجرة."),
        LeftAlone = new("Hello? Driver? DRIVER?", "يا سائق؟ يا سااائق؟"),
        LeftWalk = new("Then I walk. And I pay nothing!", "سأمشي إذن، ولن أدفع شيئًا!");

    public static readonly StringLocalized[]
        Enter = [EnterSoup, EnterMother, EnterSlow, EnterSeat, EnterWait],
        General = [FishSecret, Cousin, Radio, Camel, ShortCut, Window, Licence],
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
        [EnterSeat] = new("The last customer was a baker.", "الزبون السابق كان خبازًا."),
        [EnterWait] = new("I had to build it first.", "كان عليّ أن أبنيها أولًا."),
        [FishSecret] = new("My nose knew already.", "أنفي كان يعرف."),
        [Cousin] = new("Say hello to him.", "سلامي إليه."),
        [Radio] = new("For that I need a third hand.", "أحتاج إلى يد ثالثة لهذا."),
        [ShortCut] = new("Then we take the long way.", "إذن نسلك الطريق الطويل."),
        [Licence] = new("No. It took two boxes.", "لا، احتجت إلى علبتين."),
        [FastFly] = new("Both.", "كلاهما."),
        [FastPray] = new("Say hello to it!", "سلامي إليها!"),
        [LateBeard] = new("But it looks good!", "لكنها جميلة!"),
        [BumpWall] = new("Not for much longer.", "لن يبقى طويلًا."),
        [BumpTeeth] = new("Thirty-one... thirty-two. All there!", "واحدة وثلاثون... اثنتان وثلاثون. كلها هنا!"),
    };
}
