/*
 * Turns what happens in the game into records for EventLog, which queues them and passes them to
 * its listeners. Amounts gained and spent go out twice, as a named event with only the amount and
 * as a resource event that also tells the currency. Other topics read the player's state through
 * Save.
 */
using Game.Saves;

namespace Game.Services;

public enum AnalyticsCurrency { Exp = 0, Cash = 1 }

/// <summary>
/// The lower-cased names go into the reports, RealEstate as "realestate", so renaming a member
/// changes them.
/// </summary>
public enum AnalyticsCategory { Mission = 0, RealEstate = 1, Dealership = 2 }

/// <summary>
/// Every event that the game reports, by topic. Reports outside are built on these exact texts, so odd
/// spellings and doubled colons stay as they are.
/// </summary>
public static partial class Events
{
    public static partial class Design;

    private static SaveData Save => SaveDataManager.SaveData;

    public static class Resource
    {
        public static void Sink(AnalyticsCurrency currency, float amount, AnalyticsCategory category, string itemID)
        {
            EventLog.Named("spendvirtualcurrency", ("Coin", (double)amount));
            EventLog.Resource("sink", currency.ToString().ToLowerInvariant(), amount, category.ToString().ToLowerInvariant(), itemID);
        }

        public static void Source(AnalyticsCurrency currency, float amount)
        {
            Log.Info($"Source -> earnvirtualcurrency : Amount {amount}");
            EventLog.Named("earnvirtualcurrency", ("Coin", (double)amount));
            EventLog.Resource("source", currency.ToString().ToLowerInvariant(), amount, "Defult", "Defult");
        }
    }

    /// <summary>A stopwatch that knows pauses.</summary>
    public sealed class TimerData
    {
        private double _startTime;
        private double _lastPauseTime;
        private double _totalPauseTime;
        private bool _isPaused;

        /// <summary>
        /// Started at 100, paused from 110 to 130 and read at 150, it gives 150 - 100 - 20 = 30.
        /// During a pause it stands still.
        /// </summary>
        public double Seconds => (_isPaused ? _lastPauseTime : Clock.RealNow) - _startTime - _totalPauseTime;

        /// <summary>
        /// Call this before reading Seconds. It sets the start only and leaves earlier pauses
        /// counted.
        /// </summary>
        public TimerData Start()
        {
            _startTime = Clock.RealNow;
            return this;
        }

        public TimerData Pause()
        {
            // A second Pause in a row is ignored, so the pause still counts from the first.
            if (!_isPaused) (_isPaused, _lastPauseTime) = (true, Clock.RealNow);
            return this;
        }

        public TimerData Resume()
        {
            if (_isPaused) _totalPauseTime += Clock.RealNow - _lastPauseTime;
            _isPaused = false;
            return this;
        }
    }
}
