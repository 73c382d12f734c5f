/*
 * Gives callers one method for each moment of a job, minigame or story step, so that the report
 * texts stand in one place. Deliveries go through Delivery and the other jobs through Job; both
 * send a named "mission_" event by way of MissionEvent and then a design id that starts with
 * "Missions:". Chapters and story missions send a named event only. No state is kept here and no
 * order is checked: a win without a start is recorded all the same, so callers must report each
 * moment once and in turn.
 */
namespace Game.Services;

public static partial class Events
{
    public static partial class Design
    {
        /// <summary>The moments of every job and minigame, and of the story line.</summary>
        public static class Missions
        {
            /// <summary>Reports a moment together with the car that the hero uses.</summary>
            public static void MissionEvent(string missionType, string eventType) =>
                EventLog.Named($"mission_{eventType}", ("mission_type", missionType), ("active_car", ActiveCar));

            /// <summary>
            /// The number is passed on as it comes, so the caller decides whether chapters count
            /// from 0 or 1.
            /// </summary>
            public static void ChapterStart(int chapterIndex) => Chapter("chapter_start", chapterIndex);
            public static void ChapterEnd(int chapterIndex) => Chapter("chapter_end", chapterIndex);
            public static void StoryMissionStart(string eposideMissionTitle) => StoryMission("episodemissionstart", eposideMissionTitle);
            public static void StoryMissionEnd(string eposideMissionTitle) => StoryMission("episodemissionend", eposideMissionTitle);

            /// <summary>
            /// For a car named X this records mission_start with the mission_type "Pizza Delivery",
            /// then the design id "Missions:Pizza Delivery:X:Start".
            /// </summary>
            public static void StartDelivery(string carName) => Delivery("Pizza Delivery", "start", carName, "Start");
            /// <summary>
            /// The speed adds one more level to the design id, as in "Missions:Pizza
            /// Delivery:X:Win:Fast"; the named event is mission_complete either way and doesn't
            /// tell the speed.
            /// </summary>
            public static void WinDelivery(bool wasItFast, string carName) => Delivery("Pizza Delivery", "complete", carName, wasItFast ? "Win:Fast" : "Win:Slow");
            /// <summary>
            /// The cancel is what sends mission_end here, while EndDelivery records only a design
            /// id. Calling both for one job therefore still gives a single mission_end.
            /// </summary>
            public static void CancelDelivery(string carName) => Delivery("Pizza Delivery", "end", carName, "Cancel");
            public static void EndDelivery(string carName) => Delivery("Pizza Delivery", null, carName, "End");

            public static void StartTaxi(string carName) => Delivery("Taxi", "start", carName, "Start");
            public static void WinTaxi(bool wasItFast, string carName) => Delivery("Taxi", "complete", carName, wasItFast ? "Win:Fast" : "Win:Slow");
            /// <summary>
            /// The other way round from the pizza job: a cancel leaves only a design id, and
            /// mission_end comes from EndTaxi. A cancelled ride has a mission_end only if EndTaxi
            /// is called as well.
            /// </summary>
            public static void CancelTaxi(string carName) => Delivery("Taxi", null, carName, "Cancel");
            public static void EndTaxi(string carName) => Delivery("Taxi", "end", carName, "End");

            public static void StartChemicalDelivery(string carName) => Delivery("Chemical Delivery", "start", carName, "Start");
            public static void WinChemicalDelivery(bool wasItFast, string carName) => Delivery("Chemical Delivery", "complete", carName, wasItFast ? "Win:Fast" : "Win:Slow");
            /// <summary>
            /// Split as for pizza: mission_end comes with the cancel and not with the end.
            /// </summary>
            public static void CancelChemicalDelivery(string carName) => Delivery("Chemical Delivery", "end", carName, "Cancel");
            public static void EndChemicalDelivery(string carName) => Delivery("Chemical Delivery", null, carName, "End");

            public static void StartGoldenTaxi(string carName) => Delivery("Golden Taxi", "start", carName, "Start");
            public static void WinGoldenTaxi(bool wasItFast, string carName) => Delivery("Golden Taxi", "complete", carName, wasItFast ? "Win:Fast" : "Win:Slow");
            /// <summary>
            /// Split as for the plain taxi: mission_end comes with the end and not with the cancel.
            /// </summary>
            public static void CancelGoldenTaxi(string carName) => Delivery("Golden Taxi", null, carName, "Cancel");
            public static void EndGoldenTaxi(string carName) => Delivery("Golden Taxi", "end", carName, "End");

            public static void StartGoldenPizzaDelivery(string carName) => Delivery("Golden Pizza Delivery", "start", carName, "Start");
            public static void WinGoldenPizzaDelivery(bool wasItFast, string carName) => Delivery("Golden Pizza Delivery", "complete", carName, wasItFast ? "Win:Fast" : "Win:Slow");
            /// <summary>
            /// Split as for the plain pizza job, with mission_end on the cancel.
            /// </summary>
            public static void CancelGoldenPizzaDelivery(string carName) => Delivery("Golden Pizza Delivery", "end", carName, "Cancel");
            public static void EndGoldenPizzaDelivery(string carName) => Delivery("Golden Pizza Delivery", null, carName, "End");

            /// <summary>
            /// From here on the design ids hold no car name; the car in use is still told by
            /// active_car in the named event.
            /// </summary>
            public static void StartChicken() => Job("Chicken", "start", "Start");
            public static void WinChicken() => Job("Chicken", "complete", "Win");
            public static void EndChicken() => Job("Chicken", "end", "End");

            /// <summary>
            /// The golden kind has a mission_type and design ids of its own, so its numbers don't
            /// mix with those of the plain job.
            /// </summary>
            public static void StartGoldenChicken() => Job("Golden Chicken", "start", "Start");
            public static void WinGoldenChicken() => Job("Golden Chicken", "complete", "Win");
            public static void EndGoldenChicken() => Job("Golden Chicken", "end", "End");

            public static void StartAlienMission() => Job("Alien Mission", "start", "Start");
            public static void WinAlienMission() => Job("Alien Mission", "complete", "Win");
            public static void EndAlienMission() => Job("Alien Mission", "end", "End");

            public static void StartRacingMission() => Job("Racing", "start", "Start");
            public static void RacingMissionWin() => Job("Racing", "complete", "Win");
            public static void RacingMissionLose() => Job("Racing", "lose", "Lose");
            /// <summary>
            /// A cancelled race has its own named event, mission_cancel, where the deliveries use
            /// mission_end or none.
            /// </summary>
            public static void RacingMissionCancel() => Job("Racing", "cancel", "Cancel");
            public static void EndRacingMission() => Job("Racing", "end", "End");

            public static void StartBoxingMission() => Job("Boxing Mission", "start", "Start");
            public static void BoxingMissionMatchWin() => Job("Boxing Mission", "complete", "Win");
            public static void BoxingMissionMatchLose() => Job("Boxing Mission", "lose", "Lose");
            public static void EndBoxingMission() => Job("Boxing Mission", "end", "End");
            /// <summary>
            /// Enter and exit are reported apart from start and end, as mission_enter and
            /// mission_exit. Nothing here sends one along with the other, so the caller reports
            /// both pairs.
            /// </summary>
            public static void EnterBoxingMission() => Job("Boxing Mission", "enter", "Enter");
            public static void ExitBoxingMission() => Job("Boxing Mission", "exit", "Exit");

            public static void StartGoldenBoxingMission() => Job("Golden Boxing Mission", "start", "Start");
            public static void GoldenBoxingMissionMatchWin() => Job("Golden Boxing Mission", "complete", "Win");
            public static void GoldenBoxingMissionMatchLose() => Job("Golden Boxing Mission", "lose", "Lose");
            public static void EndGoldenBoxingMission() => Job("Golden Boxing Mission", "end", "End");
            public static void EnterGoldenBoxingMission() => Job("Golden Boxing Mission", "enter", "Enter");
            public static void ExitGoldenBoxingMission() => Job("Golden Boxing Mission", "exit", "Exit");

            public static void StartTankWarsMission() => Job("Tank Wars Mission", "start", "Start");
            public static void TankWarsMissionWin() => Job("Tank Wars Mission", "complete", "Win");
            public static void TankWarsMissionLose() => Job("Tank Wars Mission", "lose", "Lose");
            public static void EndTankWarsMission() => Job("Tank Wars Mission", "end", "End");
            public static void EnterTankWarsMission() => Job("Tank Wars Mission", "enter", "Enter");
            public static void ExitTankWarsMission() => Job("Tank Wars Mission", "exit", "Exit");

            public static void StartGoldenTankWarsMission() => Job("Golden Tank Wars Mission", "start", "Start");
            public static void GoldenTankWarsMissionWin() => Job("Golden Tank Wars Mission", "complete", "Win");
            public static void GoldenTankWarsMissionLose() => Job("Golden Tank Wars Mission", "lose", "Lose");
            public static void EndGoldenTankWarsMission() => Job("Golden Tank Wars Mission", "end", "End");
            public static void EnterGoldenTankWarsMission() => Job("Golden Tank Wars Mission", "enter", "Enter");
            public static void ExitGoldenTankWarsMission() => Job("Golden Tank Wars Mission", "exit", "Exit");

            /// <summary>
            /// This kind has no win or lose moment, so a result can't be told from these events.
            /// </summary>
            public static void StartDriftMission() => Job("Drift Mission", "start", "Start");
            public static void EndDriftMission() => Job("Drift Mission", "end", "End");
            public static void EnterDriftMission() => Job("Drift Mission", "enter", "Enter");
            public static void ExitDriftMission() => Job("Drift Mission", "exit", "Exit");

            public static void StartGoldenDriftMission() => Job("Golden Drift Mission", "start", "Start");
            public static void EndGoldenDriftMission() => Job("Golden Drift Mission", "end", "End");
            public static void EnterGoldenDriftMission() => Job("Golden Drift Mission", "enter", "Enter");
            public static void ExitGoldenDriftMission() => Job("Golden Drift Mission", "exit", "Exit");

            public static void EnterTPSMission() => Job("TPS Mission", "enter", "Enter");
            public static void ExitTPSMission() => Job("TPS Mission", "exit", "Exit");

            /// <summary>
            /// Looked up anew for each event. It is empty when there is no player data, when the
            /// active car can't be found, or when the car has no name, so an event is never held up
            /// for want of a car.
            /// </summary>
            private static string ActiveCar => Save.playerData?.GetActiveVehicleEntity()?.vehicleName ?? "";

            /// <summary>
            /// With a null moment only the design id is recorded. carName comes from the caller and
            /// goes into that id, while active_car in the named event comes from the save, so the
            /// two may differ.
            /// </summary>
            private static void Delivery(string kind, string? moment, string carName, string word)
            {
                if (moment is not null) MissionEvent(kind, moment);
                EventLog.Design($"Missions:{kind}:{carName}:{word}");
            }

            /// <summary>
            /// The two records use different words for one moment: a win is "complete" in the named
            /// event and "Win" in the design id. Both must be given.
            /// </summary>
            private static void Job(string kind, string moment, string word)
            {
                MissionEvent(kind, moment);
                EventLog.Design($"Missions:{kind}:{word}");
            }

            /// <summary>
            /// The name is the whole event name: unlike in MissionEvent, no "mission_" is put
            /// before it.
            /// </summary>
            private static void Chapter(string name, int chapterIndex) =>
                EventLog.Named(name, ("chapter_index", (long)chapterIndex), ("active_car", ActiveCar));

            /// <summary>
            /// The parameter is spelled "eposide_title" while the event names say "episode";
            /// reports match on both texts, so keep each as it is.
            /// </summary>
            private static void StoryMission(string name, string title) =>
                EventLog.Named(name, ("eposide_title", title), ("active_car", ActiveCar));
        }
    }
}
