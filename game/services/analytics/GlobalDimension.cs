namespace Game.Services;

public static partial class Events
{
    /// <summary>What stands beside every event until it changes.</summary>
    public static class GlobalDimension
    {
        /// <summary>Where the player is; the last named area while he is between two.</summary>
        public static string Region { private get; set; } = "";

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

        public static void GamePlayPlayerRegionIn() =>
            EventLog.Dimension(3, Values.CutomDimensions03.Contains(Region) ? Region : "");
    }
}
