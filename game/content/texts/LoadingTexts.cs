namespace Game.Content;

/// <summary>Something to read while a scene is on its way.</summary>
public static class LoadingTexts
{
    public static readonly StringLocalized[] Tips =
    [
        new("Lost? Look for the lighthouse: it stands by the sea.", "تائه؟ ابحث عن المنارة، فهي عند البحر."),
        new("The handbrake turns a corner into a drift.", "فرملة اليد تحوّل المنعطف إلى انجراف."),
        new("Take a whole line of coins, and you get as many again.", "اجمع صف العملات كاملًا تنل مثله."),
        new("Somebody waves at the kerb? Stop beside him, and he pays for the ride.", "أحدهم يلوّح على الرصيف؟ قف بجانبه وسيدفع أجرة التوصيلة."),
        new("Half of the time used up? From then on each second costs you pay.", "مضى نصف الوقت؟ من الآن كل ثانية تنقص أجرك."),
        new("Paint shops beat the dents out as well.", "محلات الدهان تُصلح الانبعاجات أيضًا."),
        new("Each new level pays coins. The higher, the more.", "كل مستوى جديد يمنحك عملات، وكلما ارتفعت زادت."),
        new("Escape opens the pause panel, with all keys listed.", "مفتاح Esc يفتح الاستراحة، وفيها كل المفاتيح."),
        new("Two soldiers guard a tank beside the old fort. They are not very good at it.", "يحرس جنديان دبابة قرب الحصن القديم، لكنهما لا يجيدان ذلك."),
        new("In the tank arena, whoever keeps moving is hard to hit.", "في ساحة الدبابات، من يواصل الحركة يصعب إصابته."),
        new("A man with green skin gives away pizza by the beach. Nothing to worry about.", "رجل أخضر البشرة يوزع البيتزا قرب الشاطئ. لا داعي للقلق."),
        new("Paintball: whoever stands still is the canvas.", "في كرات الطلاء، من يقف ساكنًا يصبح هو اللوحة."),
    ];
}
