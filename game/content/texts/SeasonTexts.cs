namespace Game.Content;

public static class SeasonTexts
{
    public static readonly StringLocalized
        Title = new("Season pass", "بطاقة الموسم"),
        Step = new("Step {0} of {1}", "الخطوة {0} من {1}"),
        EndsIn = new("Ends in {0}d {1}h {2}m", "ينتهي خلال {0}ي {1}س {2}د"),
        EndsInAWeek = new("Ends in 7d", "ينتهي خلال 7ي"),
        TicketHolders = new("With a ticket", "لحاملي التذكرة"),
        Everybody = new("For everybody", "للجميع"),
        Start = new("Start the week", "ابدأ الأسبوع"),
        NextStep = new("Next step", "الخطوة التالية"),
        NextStepFor = new("Next step: {0}", "الخطوة التالية: {0}"),
        UseTicket = new("Use a ticket (you have {0})", "استخدم تذكرة (لديك {0})"),
        NoTicket = new("You have no ticket", "ليست لديك تذكرة"),
        StepUp = new("A step up the season's ladder", "خطوة أعلى في سلم الموسم"),
        Ticket = new("A season ticket", "تذكرة الموسم"),
        TicketShort = new("1 ticket", "تذكرة");
}
