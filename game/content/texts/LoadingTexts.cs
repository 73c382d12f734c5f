/*
 * Keeps the reading matter for loading screens in one array, each tip an English text paired with
 * its Arabic one. Nothing here picks a tip, so the choice lies with the caller.
 */
namespace Game.Content;

/// <summary>Something to read while a scene is on its way.</summary>
public static class LoadingTexts
{
    /// <summary>
    /// Tips have no placeholders and can be shown as they stand. Several state rules of the game:
    /// half the time gone cuts the pay, paint shops mend dents, Esc opens the pause menu. When such
    /// a rule changes, its tip must change in both languages.
    /// </summary>
    public static readonly StringLocalized[] Tips =
    [
        new("Lost? Look for the lighthouse: it stands by the sea.", "تائه؟ ابحث عن المنارة، فهي عند البحر."),
        new("The handbrake turns a corner into a drift.", "فرملة اليد تحوّل المنعطف إلى انجراف."),
        new("Pick up a whole line of coins, and you get the same again.", "اجمع صف العملات كاملًا تنل مثله."),
        new("Someone waving at the kerb? Pull up, and he'll pay for the ride.", "أحدهم يلوّح على الرصيف؟ قف بجانبه وسيدفع أجرة التوصيلة."),
        new("Half the time gone? From then on, every second eats into your pay.", "مضى نصف الوقت؟ بعدها كل ثانية تأكل من أجرك."),
        new("Paint shops knock out dents, too.", "ورش الطلاء تُصلح الصدمات أيضًا."),
        new("Every new level pays coins. The higher you get, the more.", "كل مستوى جديد يمنحك عملات، وكلما ارتفعت زادت."),
        new("Esc opens the pause menu, where all the keys are listed.", "مفتاح Esc يفتح قائمة الاستراحة، وفيها كل المفاتيح."),
        new("Two soldiers guard a tank beside the old fort. They're not very good at it.", "يحرس جنديان دبابة قرب الحصن القديم، لكنهما لا يجيدان ذلك."),
        new("In the tank arena, whoever keeps moving is hard to hit.", "في ساحة الدبابات، من يواصل الحركة تصعب إصابته."),
        new("A man with green skin is giving away pizza by the beach. Nothing to worry about.", "رجل أخضر البشرة يوزع البيتزا قرب الشاطئ. لا داعي للقلق."),
        new("Paintball: whoever stands still is the canvas.", "في كرات الطلاء، من يقف ساكنًا يصبح هو اللوحة."),
    ];
}
