/*
 * Holds the words of the town's news, of messages and of the first welcome with its privacy
 * notice.
 */
namespace Game.Content;

/// <summary>
/// The long texts carry their Arabic on a second line.
/// </summary>
public static class NoticeTexts
{
    /// <summary>
    /// PrivacyPromise and PolicyText tell the player what is recorded and where it stays. If the
    /// diary notes something new, or events.jsonl is renamed or moved, both languages have to
    /// follow, or the player is told something untrue.
    /// </summary>
    public static readonly StringLocalized
        News = new("Town news", "أخبار البلدة"),
        WhatsNew = new("What's new", "ما الجديد"),
        Message = new("A message for you", "رسالة لك"),
        Next = new("Next", "التالي"),
        Play = new("Play", "هيا نلعب"),
        Welcome = new("Welcome, stranger!", "يا هلا بالغريب!"),
        PrivacyPromise = new("This game keeps a diary of what you do in it. The diary stays on this computer. Now and then a sponsor shows you an ad; sponsors learn nothing about you.",
            "تحتفظ هذه اللعبة بدفتر تدوّن فيه ما تفعله. يبقى الدفتر على هذا الحاسوب. يعرض عليك الرعاة إعلانًا بين حين وآخر، ولا يعرفون عنك شيئًا."),
        Policy = new("Details", "التفاصيل"),
        PolicyText = new("The diary notes which places you visit, which cars you drive, which jobs you do, and how long it all takes. It is the file events.jsonl, next to your saved game. Delete it whenever you like: the game won't mind. Nothing is sent anywhere.",
            "يدوّن الدفتر الأماكن التي تزورها والسيارات التي تقودها والمهام التي تنجزها ومدة كل ذلك. تجده في الملف events.jsonl بجانب لعبتك المحفوظة. احذفه متى شئت، فلن تمانع اللعبة. لا يُرسل شيء إلى أي مكان."),
        Agree = new("Fine, let's go", "حسنًا، هيا بنا");
}
