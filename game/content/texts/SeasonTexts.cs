/*
 * Holds the words of the weekly season pass: its steps, its countdown and its tickets.
 */
namespace Game.Content;

/// <summary>
/// Some wordings occur twice under different names, such as TicketHolders and Ticket, so one can
/// change without the other.
/// </summary>
public static class SeasonTexts
{
    /// <summary>
    /// EndsIn takes days, hours and minutes, in that order. EndsInAWeek has its seven days written
    /// in and takes nothing. TakeWhatIsYours says a new week starts with the next start of the
    /// game, which must match when the week is renewed.
    /// </summary>
    public static readonly StringLocalized
        Title = new("Season pass", "بطاقة الموسم"),
        Step = new("Step {0} of {1}", "الخطوة {0} من {1}"),
        EndsIn = new("Ends in {0}d {1}h {2}m", "ينتهي بعد {0} ي {1} س {2} د"),
        EndsInAWeek = new("Ends in 7d", "ينتهي خلال 7ي"),
        WeekIsOver = new("This week is over", "انتهى هذا الأسبوع"),
        TakeWhatIsYours = new("Take what you have won. A new week begins when you next start the game.", "خذ ما كسبته. يبدأ أسبوع جديد عند تشغيل اللعبة في المرة القادمة."),
        TicketHolders = new("VIP ticket", "تذكرة مميزة"),
        Everybody = new("For everyone", "للجميع"),
        Start = new("Start the week", "ابدأ الأسبوع"),
        NextStep = new("Next step", "الخطوة التالية"),
        NextStepFor = new("Next step: {0}", "الخطوة التالية: {0}"),
        UseTicket = new("Use a VIP ticket ({0})", "استخدم تذكرة مميزة ({0})"),
        NoTicket = new("You have no VIP ticket", "ليست لديك تذكرة مميزة"),
        StepUp = new("One step up the season pass", "خطوة أعلى في بطاقة الموسم"),
        Ticket = new("VIP ticket", "تذكرة مميزة"),
        TicketShort = new("1 ticket", "تذكرة");
}
