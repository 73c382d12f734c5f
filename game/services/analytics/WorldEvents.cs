/*
 * Logs what happens in the open world: missions, areas, police chases, chests, the slingshot and
 * the chosen language. The methods don't call each other; each builds its entry from its arguments
 * and passes it straight to EventLog. Some send a text id, some a named event and some both, so a
 * count taken from one kind doesn't cover all that happens. The slingshot's first-time events use
 * SendOnce and its flags in Save, while the hits and misses beside them are logged at each call.
 */
namespace Game.Services;

public static partial class Events
{
    public static partial class Design
    {
        /// <summary>
        /// Inside Design the plain name Game means this class and hides the namespace Game. Code
        /// there that needs the namespace must write global::Game.
        /// </summary>
        public static class Game
        {
            public static void MissionCompleted(string missionID) => EventLog.Design($"Game:missions:completed:{missionID}");

            /// <summary>The place to log it from; so far the log has no entry for it.</summary>
            public static void GoldenTaxiCustomerPickedup() { }

            /// <summary>
            /// The area reaches the log in both forms: "Harbour" gives map_unlock with area_name
            /// Harbour, and "Game:AreaUnlocked:Harbour".
            /// </summary>
            public static void AreaUnlocked(string areaName)
            {
                EventLog.Named("map_unlock", ("area_name", areaName));
                EventLog.Design($"Game:AreaUnlocked:{areaName}");
            }

            public static void firstDesertEntered(string areaName)
            {
                if (!Save.firstEnteredDesert) EventLog.Design($"Game:AreaEntered:{areaName}");
            }

            public static void CopChaseStarted() => EventLog.Design("Game:CopChaseStarted");
            /// <summary>
            /// The score becomes part of the id, so 120 gives
            /// "Game:PlayerArrested:ArrestedScore:120" and each different score makes a different
            /// id.
            /// </summary>
            public static void PlayerArrested(int criminalScore) => EventLog.Design($"Game:PlayerArrested:ArrestedScore:{criminalScore}");
            public static void CopCarStolen() => EventLog.Design("Game:PoliceCarStolen");
            public static void ChestFromHeavenSpawned() => EventLog.Design("Game:ChestFromHeavenSpawned");

            public static void FuelFinished()
            {
                EventLog.Named("fuel_finished");
                EventLog.Design("Game:FuelFinished");
            }

            public static void FuelRefilled()
            {
                EventLog.Named("fuel_refilled");
                EventLog.Design("Game:FuelRefilled");
            }

            /// <summary>
            /// This and the three below send a named event alone, without parameters or a text id.
            /// </summary>
            public static void GamePaused() => EventLog.Named("game_pause");
            public static void LoadingComplete() => EventLog.Named("loading_complete");
            public static void HitsCars() => EventLog.Named("car_hit");
            public static void SpeedBoost() => EventLog.Named("speed_boost");
        }

        public static class Areas
        {
            public static void AreaEntered(string areaName) => EventLog.Design($":{areaName}:Entered");
            /// <summary>
            /// The time is text that the caller has already formatted; nothing here measures or
            /// rounds it.
            /// </summary>
            public static void AreaTime(string areaName, string Time) => EventLog.Design($"Player Timer:AreasAreas:{areaName}:{Time}");
        }

        public static class Chests
        {
            public static void HiddenChestFound(string chestName) => EventLog.Design($"Chests:Hidden:{chestName}");
            public static void ChestFromHeavenSpawned(string GiftName) => EventLog.Design($"Chests:Hidden:{GiftName}");
        }

        public static class HiddenCarsEvents
        {
            public static void Unlocked(string Car) => EventLog.Design($"HiddenCars::Bought:{Car}");
        }

        public static class StealingCar
        {
            public static void SendStealingCarName(string carName) => EventLog.Design($"Stealing Car:{carName}");
        }

        public static class Slingshot
        {
            public static void SlingShotHit(string NameOfTarget) => EventLog.Design($"Slingshot:Hit:{NameOfTarget}");
            public static void SlingShotMiss() => EventLog.Design("Slingshot:Miss");
            /// <summary>
            /// The three first-time steps have separate flags. A first shot that also hits can log
            /// both HasFirstShot and HasFirstHitTarget, and neither blocks the other.
            /// </summary>
            public static void HasFirstTappedShootButton() => SendOnce(ref Save.SlingshotEvents_HasFirstTappedShootButton, "SlingshotFirstTappedShootButton");
            public static void HasFirstShot() => SendOnce(ref Save.SlingshotEvents_HasFirstShot, "SlingshotFirstFiredShot");
            public static void HasFirstHitTarget() => SendOnce(ref Save.SlingshotEvents_HasFirstHitTarget, "SlingshotFirstHitTarget");
        }

        /// <summary>
        /// A chase is told by separate calls for its start and its outcome, and nothing here links
        /// them. The caller must pass the same howItStarts to each, or start and end land under
        /// different ids.
        /// </summary>
        public static class CopChasing
        {
            public static void StartChasing(string howItStarts) => EventLog.Design($"CopChasing:{howItStarts}:Start");
            /// <summary>
            /// The stars come first in the arguments but last in the id: "3" and "Theft" give
            /// "CopChasing:Theft:Escaped:Stars:3".
            /// </summary>
            public static void EscapedChasing(string stars, string howItStarts) => EventLog.Design($"CopChasing:{howItStarts}:Escaped:Stars:{stars}");

            public static void BustedChasing(string stars, string howItStarts)
            {
                EventLog.Named("busted");
                EventLog.Design($"CopChasing:{howItStarts}:Busted:Stars:{stars}");
            }

            public static void FinishedChasing(string stars, string howItStarts) => EventLog.Design($"CopChasing:{howItStarts}:Finished:Stars:{stars}");
            /// <summary>
            /// Here the stars are the second argument, unlike in the methods above, and the
            /// compiler can't tell the two strings apart. "Garage" and "3" give
            /// "CopChasing:Garage:Stars:3".
            /// </summary>
            public static void HowPlayerEscaped(string howItEscaped, string stars) => EventLog.Design($"CopChasing:{howItEscaped}:Stars:{stars}");
        }

        public static class Language
        {
            public static void LanguageSetTo(string language) => EventLog.Design($"Language:{language}");
        }
    }
}
