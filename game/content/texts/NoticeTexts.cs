namespace Game.Content;

public static class NoticeTexts
{
    public static readonly StringLocalized
        News = new("Town news", "أخبار البلدة"),
        WhatsNew = new("What's new", "ما الجديد"),
        Message = new("A message for you", "رسالة لك"),
        Next = new("Next", "التالي"),
        Play = new("Play", "هيا نلعب"),
        Welcome = new("Welcome, stranger!", "أهلًا بالغريب!"),
        PrivacyPromise = new("This game keeps a diary of what you do in it, so that it can be made better. The diary stays on this computer. Sponsors show you a card now and then; they learn nothing about you.",
            "تحتفظ هذه اللعبة بدفتر لما تفعله فيها لتتحسن. يبقى الدفتر على هذا الحاسوب. يعرض عليك الرعاة بطاقة بين حين وآخر، ولا يعرفون عنك شيئًا."),
        Policy = new("Read it all", "اقرأ التفاصيل"),
        PolicyText = new("Written down: which places you visit, which cars you drive, which jobs you do, and how long. It lies in events.jsonl beside your saved game. Delete it whenever you like: the game won't mind. Nothing is sent anywhere.",
            "ما يُكتب: الأماكن التي تزورها والسيارات التي تقودها والمهام التي تنجزها ومدتها. تجده في الملف events.jsonl بجانب لعبتك المحفوظة. احذفه متى شئت، فلن تمانع اللعبة. لا يُرسل شيء إلى أي مكان."),
        Agree = new("Fine, let's go", "حسنًا، هيا بنا");
}
