using Engine.Platform;
using Game.Ads;
using Game.Diary;
using Game.Menus;
using Game.Progression;
using Game.Saves;
using Game.Services;

namespace Game.Navigation;

/// <summary>
/// Counts the player's deeds towards the goals of the current chapter, pays for a finished chapter and opens the next.
/// A component that sees a deed done reports it: <code>StoryLineManager.Instance?.CompleteEposideHandler(EposideType.FirstTaxiDelivery);</code>
/// </summary>
public sealed class StoryLineManager(StoryLineConfig config) : Component
{
    public static StoryLineManager? Instance { get => field.Alive(); private set; }

    /// <summary>The episode's kind and its place in the chapter, after each counted repetition.</summary>
    public static Signal<EposideType, int> OnChange { get; set; } = new();
    public static Signal<EposideType> OnEpFinished { get; set; } = new();
    public static Signal OnChapterComplete { get; set; } = new();
    public static Signal OnFirstChapterComplete { get; set; } = new();
    public static Signal OnChapterRewardClaimed { get; set; } = new();
    public static Signal<int> OnChapterStart { get; set; } = new();
    public static Signal OnFinishStoryLine { get; set; } = new();

    public StoryLineConfig config { get; set; } = config;
    public int currentChapterIndex => GetCurrentChapter()?.index ?? 0;

    private static SaveData Save => SaveDataManager.SaveData;

    /// <summary>None before the story is set up, and once it is over.</summary>
    public StoryLineChapter? GetCurrentChapter() => Save.storyLineData?.currentChapter;

    /// <summary>Counts one repetition of the first open episode of this kind.</summary>
    public void CompleteEposideHandler(EposideType eposideType)
    {
        if (GetCurrentChapter() is not { } chapter) return;
        var position = chapter.eposides.FindIndex(episode => episode.eposideType == eposideType && !episode.isCompleted);
        if (position < 0) return;
        var episode = chapter.eposides[position];
        episode.currentRepetition++;
        if (episode.currentRepetition >= episode.repetitionRequired)
        {
            episode.isCompleted = true;
            FunnelSequencer.Instance.CheckAndSendFunnelEvent(eposideType);
            OnEpFinished.Invoke(eposideType);
            Events.Design.Missions.StoryMissionEnd(eposideType.ToString());
        }
        OnChange.Invoke(eposideType, position);
        if (chapter.eposides.TrueForAll(static e => e.isCompleted)) Complete(chapter);
    }

    /// <summary>Pays for the finished chapter and opens the next. A second press of the button finds nothing to pay.</summary>
    public void ClaimRewardsHandler(bool doubleReward)
    {
        if (GetCurrentChapter() is not { isCompleted: true } chapter) return;
        // The reward doesn't wait for the card: who asks for it has earned it.
        if (doubleReward) AdsManager.ShowRewarded(placementName: "Double Story Reward");
        var factor = doubleReward ? 2 : 1;
        CoinDropPool.Pour(10, chapter.coinReward * factor);
        ExpManager.AddXP(chapter.expReward * factor);
        OnChapterRewardClaimed.Invoke();
        SetNextChapter();
    }

    /// <summary>Begins the story, or goes on with the saved chapter as the story is written today.</summary>
    public void SetupSaveData()
    {
        if (Save.storyLineData is not { } story)
        {
            Save.storyLineData = new StoryLineData { initialized = true, currentChapter = new StoryLineChapter() };
            Open(Save.storyLineData.currentChapter, 0);
            return;
        }
        if (story.currentChapter is not { } chapter) return;
        // A newer story may be shorter than the one in which the player was.
        chapter.index = Math.Clamp(chapter.index, 0, config.chapters.Length - 1);
        var (done, wasCompleted) = (chapter.eposides, chapter.isCompleted);
        Write(chapter);
        foreach (var episode in chapter.eposides)
        {
            // The chapter may have asked for something else then.
            var before = done.Find(known => known.eposideType == episode.eposideType);
            StartAt(episode, Math.Max(before?.currentRepetition ?? 0, StoryDeeds.CountOf(episode.eposideType)));
            episode.isCompleted |= wasCompleted || before is { isCompleted: true };
            // There may be a second one of its kind.
            if (before is not null) done.Remove(before);
        }
        chapter.isCompleted = chapter.eposides.TrueForAll(static e => e.isCompleted);
        OnChapterStart.Invoke(currentChapterIndex);
    }

    public void ResetAfterFTUE()
    {
        Save.storyLineData = null;
        SetupSaveData();
    }

    public void StartNextStoryLine(StoryLineConfig storyLine)
    {
        config = storyLine;
        ResetAfterFTUE();
    }

    protected override void OnCreated()
    {
        Instance = this;
        Facts.Tell("chapter", () => currentChapterIndex + 1);
        Facts.Tell("goals", () => GetCurrentChapter()?.eposides.Where(static goal => !goal.isCompleted).Select(static goal => $"{goal.title} {goal.currentRepetition}/{goal.repetitionRequired}"));
    }

    protected override void OnActivated()
    {
        PausePanelHandler.OnFirstUnpause += ShowAfterFirstChapter;
        FTUEHandler.OnAutoClaim += Claim;
        FTUEHandler.OnFinishSetUp += SetupSaveData;
        FTUEHandler.OnResetSetUp += ResetAfterFTUE;
    }

    private void Claim() => ClaimRewardsHandler(doubleReward: false);

    private void Complete(StoryLineChapter chapter)
    {
        if (chapter.isCompleted) return;
        Events.Design.Missions.ChapterEnd(currentChapterIndex);
        chapter.isCompleted = true;
        if (chapter.index == 0) AnnounceFirstChapter();
        FunnelSequencer.Instance.ResetCache();
        OnChapterComplete.Invoke();
    }

    private void ShowAfterFirstChapter()
    {
        if (currentChapterIndex > 0) AnnounceFirstChapter();
    }

    private static void AnnounceFirstChapter()
    {
        // In an arena there is nobody who would hear it; in town it is told at the next start.
        if (Save.storyLineData is not { finishedFirstChapter: false } story || OnFirstChapterComplete.ListenerCount == 0) return;
        OnFirstChapterComplete.Invoke();
        story.finishedFirstChapter = true;
    }

    private void SetNextChapter()
    {
        if (Save.storyLineData is not { currentChapter: { } chapter } story) return;
        if (currentChapterIndex + 1 < config.chapters.Length)
        {
            Open(chapter, currentChapterIndex + 1);
            return;
        }
        story.currentChapter = null;
        OnFinishStoryLine.Invoke();
    }

    private void Open(StoryLineChapter chapter, int index)
    {
        chapter.index = index;
        chapter.isCompleted = false;
        Write(chapter);
        foreach (var episode in chapter.eposides)
        {
            // The player isn't asked to buy what he has bought just now.
            StartAt(episode, StoryDeeds.CountOf(episode.eposideType));
            Events.Design.Missions.StoryMissionStart(episode.eposideType.ToString());
        }
        Events.Design.Missions.ChapterStart(index);
        OnChapterStart.Invoke(index);
        if (chapter.eposides.TrueForAll(static e => e.isCompleted)) Complete(chapter);
    }

    private static void StartAt(StoryLineEposide episode, int done)
    {
        // Nobody is asked for what this town doesn't have.
        episode.repetitionRequired = Math.Min(episode.repetitionRequired, StoryDeeds.MostOf(episode.eposideType));
        episode.currentRepetition = done;
        episode.isCompleted = episode.currentRepetition >= episode.repetitionRequired;
    }

    /// <summary>Copies goals and rewards from the written story.</summary>
    private void Write(StoryLineChapter chapter)
    {
        var written = config.chapters[chapter.index];
        (chapter.coinReward, chapter.expReward) = (written.coinReward, written.expReward);
        chapter.eposides =
        [
            .. written.eposides.Select(static e => new StoryLineEposide { eposideType = e.eposideType, title = e.title, repetitionRequired = e.repetitionRequired }),
        ];
    }
}
