using Game.City;

namespace Game.Services;

public static partial class Events
{
    /// <summary>What stands beside every event until it changes.</summary>
    public static class GlobalDimension
    {
        private static string _region = "";

        private static GameCustomDimensions Values => GameCustomDimensions.Instance;

        public static void SetupCustomDimension()
        {
            GamePlayDimension();
            GamePlayPlayerLevel();
            GamePlayPlayerRegionIn();
        }

        public static void GamePlayDimension() =>
            EventLog.Dimension(2, DimensionData.Find(Values.CutomDimensions022, (int)Save.TotalPlayTime / 60));

        public static void GamePlayPlayerLevel() => EventLog.Dimension(1, DimensionData.Find(Values.CutomDimensions011, Save.playerXP.level));

        public static void GamePlayPlayerRegionIn()
        {
            _region = RegionManager.Current ?? _region;
            EventLog.Dimension(3, Values.CutomDimensions03.Contains(_region) ? _region : "");
        }
    }
}
