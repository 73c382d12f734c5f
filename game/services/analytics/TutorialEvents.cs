/*
 * Logs how far a newcomer gets through his first steps. The steps in FTUE go through Once, which
 * adds a prefix, and on to SendOnce, which tests and sets a flag in Save; repeated calls are
 * therefore harmless. FTUESystem keeps no flags and logs a pair of entries at each call. SendOnce
 * is private to Design, yet the classes nested in it can use it, also those for shops and the
 * slingshot.
 */
namespace Game.Services;

public static partial class Events
{
    public static partial class Design
    {
        /// <summary>First steps, each sent once in a saved game.</summary>
        public static class FTUE
        {
            /// <summary>
            /// Raised by the first press only. The setter lets the whole signal be exchanged, and
            /// whoever listened to the old one is then no longer told.
            /// </summary>
            public static Signal OnFirstPressStart { get; set; } = new();

            public static void PressedStart()
            {
                if (Save.firstStartPressed) return;
                // Set before anything else happens, so a listener that calls PressedStart again
                // from the signal returns at the test above.
                Save.firstStartPressed = true;
                // Starts the wait for the next step, 30 seconds from this press. Later presses
                // return earlier, so they don't start a second wait.
                Tween.Call(30, PassedFirst30Seconds).InRealTime();
                EventLog.Design("FTUE:FirstStartPress");
                OnFirstPressStart.Invoke();
            }

            /// <summary>
            /// Called by the wait that PressedStart begins. Its own flag keeps it to one entry even
            /// if other code calls it too.
            /// </summary>
            public static void PassedFirst30Seconds() => Once(ref Save.firstPass30Seconds, "FirstPass30Seconds");
            public static void FirsDefaultCarEntered() => Once(ref Save.firstDefaultCarEntered, "FirstDefaultCarEntered");
            public static void FirstPizzaDelivery() => Once(ref Save.firstPizzaDelivery, "FirstPizzaDelivery");
            public static void FirstTaxiDelivery() => Once(ref Save.firstTaxiDelivery, "FirstTaxiDelivery");
            public static void FirstRoadDrift() => Once(ref Save.firstRoadDrift, "FirstRoadDrift");
            public static void FirstSandDrift() => Once(ref Save.firstSandDrift, "FirstSandDrift");
            public static void FirstDestroyDestructible() => Once(ref Save.firstDestroyDestructible, "FirstDestroyDestructible");
            public static void FirstParkCarInHouse() => Once(ref Save.firstParkCarInHouse, "FirstParkCarInHouse");
            public static void FirstDeliverWithSatisfaction() => Once(ref Save.firstDeliverWithSatisfaction, "FirstDeliverWithSatisfaction");
            public static void FirstCarBought() => Once(ref Save.firstCarBought, "FirstCarBought");
            public static void FirstDestroyGlass() => Once(ref Save.firstDestroyGlass, "FirstDestroyGlass");
            public static void FirstRampJump() => Once(ref Save.firstRampJump, "FirstRampJump");
            public static void FirstBuyHouse() => Once(ref Save.firstBuyHouse, "FirstBuyHouse");

            /// <summary>
            /// The flag belongs to one step and must not be shared, or the first step sent would
            /// silence the other. "FirstTaxiDelivery" becomes "FTUE:FirstTaxiDelivery".
            /// </summary>
            private static void Once(ref bool sent, string step) => SendOnce(ref sent, "FTUE:" + step);
        }

        public static class FTUESystem
        {
            public static void FTUE_Starts() => Send("ftue_starts", "FUTE Starts");
            public static void FTUE_CarEnter() => Send("ftue_car_enter", "FUTE Car Enter");
            public static void FTUE_Taxi() => Send("ftue_taxi", "FUTE Taxi");
            public static void FTUE_Pizza() => Send("ftue_pizza", "FUTE Pizza");
            public static void FTUE_CarBuy() => Send("ftue_car_buy", "FUTE Car Buy");
            public static void FTUE_House() => Send("ftue_house", "FUTE House");
            public static void FTUE_Complete() => Send("ftue_complete", "FUTE Completed");

            /// <summary>
            /// Has no memory of what was sent, so whoever calls these steps decides whether a
            /// repeat is logged.
            /// </summary>
            private static void Send(string name, string step)
            {
                EventLog.Named(name);
                EventLog.Design("FTUESystem" + step);
            }
        }

        /// <summary>
        /// The flag is the caller's own variable, so setting it here changes Save directly. The
        /// first call finds false, sets it and logs; the next finds true and does nothing. A new
        /// one-time event needs a new flag.
        /// </summary>
        private static void SendOnce(ref bool sent, string id)
        {
            if (sent) return;
            sent = true;
            EventLog.Design(id);
        }
    }
}
