/*
 * Holds what the paint shop offers, refuses and says afterwards.
 */
namespace Game.Content;

/// <summary>
/// A headline and its longer line are separate texts, as in ServiceColours and ServiceColoursHint.
/// </summary>
public static class PaintTexts
{
    /// <summary>
    /// PaintIt and TooDear need a value for {0}; the others are complete.
    /// </summary>
    public static readonly StringLocalized
        PaintIt = new("Paint it: {0}", "اطلِها: {0}"),
        KeepColour = new("Leave it as it is", "اتركها كما هي"),
        ServiceColours = new("This one is in uniform", "هذه السيارة بزيّها الرسمي"),
        ServiceColoursHint = new("We're not allowed to paint it. Bring us another one.", "لا يُسمح لنا بطلائها. أحضر لنا غيرها."),
        TooDear = new("A coat of paint costs {0}", "الطلاء يكلّف {0}"),
        NewCoat = new("A new coat of paint", "طلاء جديد"),
        LooksGood = new("Its own mother wouldn't know it.", "لن تعرفها حتى أمها."),
        LostThem = new("They're looking for another car now!", "إنهم يبحثون الآن عن سيارة أخرى!");
}
