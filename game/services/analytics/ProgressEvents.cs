/*
 * Turns progress in the game, such as daily rewards, achievements and time played, into entries of
 * EventLog. A call builds its text id from the arguments and hands it over at once; nothing here
 * checks for repeats, so calling twice logs twice. State is kept in two places: the flag that the
 * caller lends to Submit, and the shared dictionary of stopwatches, which log nothing themselves.
 */
namespace Game.Services;

public static partial class Events
{
    public static partial class Design
    {
        public static class Rewards
        {
            /// <summary>
            /// One claim makes two entries: for day 3, a named event with the number 3 as its
            /// parameter, and the id "RewardsDailyRewards:DAY 3".
            /// </summary>
            public static void RewardsClaimed(int day)
            {
                EventLog.Named("clames_daily_Rewards", ("reward_Day", (long)day));
                EventLog.Design($"RewardsDailyRewards:DAY {day}");
            }

            public static void PanelOpened() => EventLog.Design("RewardsPanelOpened");
        }

        public static class DailyRewardsSystem
        {
            public static void ClaimedDay(string index) => EventLog.Design($"Daily System:Day:{index}");
        }

        public static class Achievements
        {
            public static void AllCars() => EventLog.Design("Achievements:All Cars Collected");
            public static void AllHouses() => EventLog.Design("Achievements:All Houses Collected");
            public static void AchievementFinished(string nameOfAchievement) => EventLog.Design($"Achievements:Finished:{nameOfAchievement}");
            public static void AchievementClaimed(string nameOfAchievement) => EventLog.Design($"Achievements:Claimed:{nameOfAchievement}");
        }

        /// <summary>
        /// Here the name stands before the state, as in "Achievement System:Driver:Claimed", while
        /// the class above gives "Achievements:Claimed:Driver". The two sets of ids stay separate
        /// in the log.
        /// </summary>
        public static class AchievementsSystem
        {
            public static void ClaimedAchievement(string Achievement) => EventLog.Design($"Achievement System:{Achievement}:Claimed");
            public static void FinishedAchievement(string Achievement) => EventLog.Design($"Achievement System:{Achievement}:Finished");
        }

        public static class PlayerTimer
        {
            public static void SendGlobalTimer(string betweenTime) => EventLog.Design($"Player Timer:Global Timer:{betweenTime}");
            /// <summary>
            /// The time comes as finished text and goes in unchanged: "Taxi" and "5-10" give
            /// "Player Timer:Car Timer:Taxi:5-10". Both arguments are strings, so the compiler
            /// won't notice if they are swapped.
            /// </summary>
            public static void SendCarTimer(string carName, string BetweenTime) => EventLog.Design($"Player Timer:Car Timer:{carName}:{BetweenTime}");
            public static void SendMissionTimer(string missionName, string BetweenTime) => EventLog.Design($"Player Timer:Mission Timer:{missionName}:{BetweenTime}");
            public static void SendCharacterTimer(string BetweenTime) => EventLog.Design($"Player Timer:Character Timer:{BetweenTime}");
        }

        /// <summary>Sent when the total play time passes a mark; the caller knows which marks were passed before.</summary>
        public static class PlaytimeSegmentation
        {
            /// <summary>
            /// Sets the caller's flag through the reference but doesn't test it, so the caller must
            /// do that before calling. 600 seconds give "PlaytimeSegment:TotalPlaytime_600".
            /// </summary>
            public static void Submit(ref bool submitted, int seconds)
            {
                submitted = true;
                EventLog.Design($"PlaytimeSegment:TotalPlaytime_{seconds}");
            }
        }

        /// <summary>Stopwatches of this process by their keys.</summary>
        public static class Lifetime
        {
            public static Dictionary<string, TimerData> Timers { get; } = [];

            /// <summary>
            /// The first call for a key creates and starts its stopwatch; later calls resume the
            /// same one, so it isn't replaced by a new one.
            /// </summary>
            public static void RunTimer(string key)
            {
                if (Timers.TryGetValue(key, out var timer)) timer.Resume();
                else Timers[key] = new TimerData().Start();
            }

            /// <summary>
            /// A key that was never run is passed over, and no stopwatch is created for it.
            /// </summary>
            public static void PauseTimer(string key)
            {
                if (Timers.TryGetValue(key, out var timer)) timer.Pause();
            }
        }
    }
}
