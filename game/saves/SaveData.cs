/*
 * Holds what the game keeps between runs in one plain object that other code reads and changes
 * directly. SaveDataManager loads or creates it at first use; its Save raises Saving, stamps
 * lastTimeClosed once IsAwake is set, and has SaveFormat turn the object into JSON. On reading,
 * the field initializers run first and the saved values are laid over them, so an initializer is
 * also what an old save gets for a member it lacks. A null read for a part that has an initializer
 * is ignored, while nullable members may stay null and must be checked.
 */
using System.Text.Json.Serialization;
using Game.City;
using Game.Content;
using Game.Navigation;
using Game.Progression;
using Game.Racing;
using Game.Services;

namespace Game.Saves;

/// <summary>
/// The whole saved game. Its members are written by these names and in this order, and players' saves
/// hold them: rename none, and give a new one a fresh value that suits an old save.
/// </summary>
public sealed class SaveData
{
    // One-time events that were already sent.
    public bool firstStartPressed;
    /// <summary>
    /// Flags without an initializer read as false from a save that lacks them, so a newly added one
    /// counts as not yet sent, for old players too.
    /// </summary>
    public bool firstPass30Seconds;
    public bool firstDefaultCarEntered;
    public bool firstPizzaDelivery;
    public bool firstTaxiDelivery;
    public bool firstRoadDrift;
    public bool firstSandDrift;
    public bool firstDestroyDestructible;
    public bool firstParkCarInHouse;
    public bool firstDeliverWithSatisfaction;
    public bool firstCarBought;
    public bool firstDestroyGlass;
    public bool firstRampJump;
    public bool firstBuyHouse;
    public bool firstEnteredDesert;

    // How far the player came, for the event log.
    public int currentFunnelEposideIndex;
    /// <summary>
    /// Null, not empty, until something assigns a list; a saved null stays null, since there is no
    /// fresh list to keep.
    /// </summary>
    public List<int>? eventsQueue;
    public List<int>? doneEvents;
    public List<AnalyticsTimerData> listOfAnalyticsTimerData = [];
    /// <summary>
    /// In seconds: the play time band is found from (int)TotalPlayTime / 60, so 754.9 counts as 12
    /// whole minutes.
    /// </summary>
    public float TotalPlayTime;
    public bool Playtime_30_Submitted;
    public bool Playtime_60_Submitted;
    public bool Playtime_90_Submitted;
    public bool Playtime_140_Submitted;
    public bool Playtime_210_Submitted;
    public bool Playtime_300_Submitted;
    public bool Playtime_410_Submitted;
    public bool Playtime_540_Submitted;
    public bool Playtime_690_Submitted;
    public bool Playtime_3600_Submitted;
    public bool Playtime_7200_Submitted;
    public bool Playtime_18000_Submitted;
    public bool Playtime_36000_Submitted;

    public List<FeaturesSaveDataInfo> featuresSaveDataInfos = [];
    public bool hasShownInThisVerison;
    public string? currentShownVerison;

    public bool FTUEFinished;
    /// <summary>
    /// Load sets this to true only in the record that it makes when there is no save to read; an
    /// existing save without the member reads false.
    /// </summary>
    public bool showFTUE;
    public bool firstTimeSendingFTUEStarts;

    public List<string> IAPPurchasePopUpShow = [];
    public int CurrentLanguageIndex;
    public int adsPlayed;
    public bool showAds = true;

    // Where the hero returns to after a minigame.
    public MiniGamesData SessionLastMinigame = new();
    public Vector3 lastPlayerPos;
    /// <summary>
    /// A default Quaternion is all zeros, which is no rotation, so the identity stands here until a
    /// real one is stored.
    /// </summary>
    public Quaternion lastPlayerRot = Quaternion.Identity;
    public float Playtime;

    public int qualityLevel = 2;
    public bool finishedAutoGraphics;

    public bool eventFinished;
    public List<FlagSaveData> flags = [];
    public bool popUpNationalDayShown;
    public List<IAPItemData> iAPItemDatas = [];

    /// <summary>
    /// Made here so that code may use each of these parts without a null check, even when the save
    /// lacks it or holds null for it.
    /// </summary>
    public CarOwnedStatisticsElementSaveData carOwnedStatistics = new();
    public ChickenMissionStatisticsElementSaveData chickenMissionStatistics = new();
    public DestroyStatisticsElementSaveData destroyStatistics = new();
    public EnterDesertMapStatisticsElementSaveData enterDesertMapStatistics = new();
    public EnterIndustrialMapStatisticsElementSaveData enterIndustrialMapStatistics = new();
    public EcapeFromPoliceStatisticsElementSaveData ecapeFromPoliceStatistics = new();
    public ExploreWithCarStatisticsElementSaveData exploreWithCarStatistics = new();
    public ExploreWithWalkingStatisticsElementSaveData exploreWithWalkingStatistics = new();
    public HouseOwnedStatisticsElementSaveData houseOwnedStatistics = new();
    public LevelUpStatisticsElementSaveData levelUpStatistics = new();
    public PaintCarStatisticsElementSaveData paintCarStatistics = new();
    public PizzaDeliveryStatisticsElementSaveData pizzaDeliveryStatistics = new();
    public TaxiStatisticsElementSaveData taxiStatistics = new();

    public string lastEnteredCarIDTest = "";
    public int GameStartedCount;
    public int OrvelPassVipTickets;
    public OrvelPassPlayer OrvelPassPlayer = new();
    public BoostersTimers boostersTimers = new();
    public bool CarPaintShopEvents_HasFirstEnteredShop;
    public bool CarPaintShopEvents_HasFirstEnteredAgain;
    public bool CarRadioEnabled = true;

    public List<EntityId> UnlockedClothes = [];
    public bool ClothingShopEvents_HasEnteredShop;
    public bool ClothingShopEvents_HasEnteredHologram;
    public bool ClothingShopEvents_HasBoughtClothItem;
    public bool ClothingShopEvents_HasExittedShop;
    public ClothSaveDataContainer ClothesSaveData = new();
    public DialogsDataContainer DialogsDataContainer = new();

    /// <summary>
    /// Unsigned, so compare before subtracting: in unchecked arithmetic 10 - 11 wraps round to
    /// 4294967295.
    /// </summary>
    public uint Gems = 10;
    public uint CoinsDiffHolder;
    /// <summary>
    /// A saved value that doesn't fit, such as -5, is removed by SaveFormat.Read and the record is
    /// read again, which leaves the start coins from here.
    /// </summary>
    public uint Coins = Economy.Balance.playerStartCoins;
    /// <summary>When the game last ran, from the moment on at which the hero woke up.</summary>
    public string lastTimeClosed = "";
    /// <summary>He has had his sleep since the game was started.</summary>
    [JsonIgnore]
    public bool IsAwake;
    public float currentEnergy = 900;

    /// <summary>
    /// May be null, unlike the containers below; while it is, the mission events report an empty
    /// car name.
    /// </summary>
    public PlayerData? playerData;
    public bool IsFirstStart = true;
    public RealEstatesDataContainer realEstatesContainer = new();
    public VehicleDataContainer vehicleDataContainer = new();
    public List<EntityId> CollectedHiddenChests = [];
    public string? currentRegionName;

    public bool SlingshotEvents_HasFirstTappedShootButton;
    public bool SlingshotEvents_HasFirstShot;
    public bool SlingshotEvents_HasFirstHitTarget;

    public int currentSelectedGameSounds;
    public StoryLineData? storyLineData;
    public List<string>? UpdateNoticeDisplayedVersions;
    public PlayerExp playerXP = new();
    public List<string> shownAchievementsIds = [];
    public List<string> claimedAchievementsIds = [];
    /// <summary>
    /// Goes to the disk like the rest, so it can still be true after a restart.
    /// </summary>
    public bool inIAPProcess;
    public DailyRewardSaveData m_dailyRewarddata = new();
    public DateData m_DateData = new();
    public ScorignSystemSaveData scorignSystemSaveData = new();
    public AchievementsSaveData Achievements = new();
    public PocketMoneyData pocketMoney = new();
    public bool knowsHowToEscape;
}
