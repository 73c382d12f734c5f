/*
 * Checks how StoryLineManager counts deeds, pays chapters and carries saved progress into a
 * changed story. Begin adds a manager with a given config and calls SetupSaveData, which matches
 * the saved chapter with the config; tests call it again to play a later start of the game. Deeds
 * come in through CompleteEposideHandler, and ClaimRewardsHandler moves on to the next chapter
 * once all goals are met. Progress lives in the static Save, so it is there for the manager and
 * the test alike. Two tests add StoryLineUIManager to see that the goal list keeps up.
 */
using Engine.UI;
using Game;
using Game.City;
using Game.Content;
using Game.Foundation;
using Game.Hud;
using Game.Navigation;

namespace Tests.Game.Navigation;

public sealed class StoryLineTests : GameTest
{
    private static readonly StringLocalized Text = new("Do it", "افعلها");

    /// <summary>
    /// The first chapter asks for taxi rides in two separate goals, two rides and then one, to show
    /// which of them a deed goes to.
    /// </summary>
    private static readonly StoryLineConfig Short = new()
    {
        chapters =
        [
            new(100, 10, new(EposideType.FirstTaxiDelivery, Text, 2), new(EposideType.FirstTaxiDelivery, Text), new(EposideType.FirstCarBought, Text)),
            new(200, 20, new StoryLineConfigEposide(EposideType.FirstBuyHouse, Text)),
        ],
    };

    [Fact]
    public void Deeds_count_for_the_first_open_goal_and_a_finished_chapter_pays_once()
    {
        var story = Begin(Short);
        // Nothing is done yet, so the claim must leave the story at chapter 0.
        story.ClaimRewardsHandler(doubleReward: false);
        Assert.Equal(0, story.currentChapterIndex);

        // The car fills the third goal at once, though the first is still open. The house belongs
        // to the next chapter and is not counted. Both rides go to the first taxi goal, which
        // gives 2, 0, 1; a third ride is needed for the second.
        foreach (var deed in (EposideType[])[EposideType.FirstCarBought, EposideType.FirstBuyHouse, EposideType.FirstTaxiDelivery, EposideType.FirstTaxiDelivery]) story.CompleteEposideHandler(deed);
        Assert.Equal([2, 0, 1], story.GetCurrentChapter()!.eposides.Select(static e => e.currentRepetition));
        Assert.False(story.GetCurrentChapter()!.isCompleted);
        story.CompleteEposideHandler(EposideType.FirstTaxiDelivery);

        var experience = Save.playerXP.XpTotal;
        story.ClaimRewardsHandler(doubleReward: false);
        // This second claim meets the new, unfinished chapter and must do nothing: experience
        // grows by 10 and the index by one.
        story.ClaimRewardsHandler(doubleReward: false);
        Assert.Equal(1, story.currentChapterIndex);
        Assert.Equal(experience + 10, Save.playerXP.XpTotal);
    }

    [Fact]
    public void The_last_reward_ends_the_story_for_good()
    {
        var ended = 0;
        StoryLineManager.OnFinishStoryLine += Count;
        var story = Begin(new() { chapters = [Short.chapters[1]] });
        story.CompleteEposideHandler(EposideType.FirstBuyHouse);
        story.ClaimRewardsHandler(doubleReward: false);
        // Setting up again after the end must neither bring the chapter back nor let the house end
        // the story a second time.
        story.SetupSaveData();
        story.CompleteEposideHandler(EposideType.FirstBuyHouse);
        StoryLineManager.OnFinishStoryLine -= Count;

        Assert.Equal(1, ended);
        Assert.Null(story.GetCurrentChapter());
        void Count() => ended++;
    }

    [Fact]
    public void A_saved_chapter_goes_on_in_a_rewritten_story_even_in_a_shorter_one()
    {
        var story = Begin(Short);
        story.CompleteEposideHandler(EposideType.FirstTaxiDelivery);
        var (many, one) = (Short.chapters[0].eposides[0], Short.chapters[0].eposides[1]);
        // A pizza goal now stands in front. The one ride was saved in the first place and must
        // turn up in the second, so progress follows the kind of goal and not its position.
        story.config = new() { chapters = [new(100, 10, new(EposideType.FirstPizzaDelivery, Text), many, one)] };
        story.SetupSaveData();
        Assert.Equal([0, 1, 0], story.GetCurrentChapter()!.eposides.Select(static e => e.currentRepetition));

        // Three goals shrink to one that asks for three rides. The ride already made is kept, and
        // reward and required count come from the new config.
        story.config = new() { chapters = [new(500, 1, new StoryLineConfigEposide(EposideType.FirstTaxiDelivery, Text, 3))] };
        story.SetupSaveData();
        Assert.Equal((500u, 1, 3), (story.GetCurrentChapter()!.coinReward, story.GetCurrentChapter()!.eposides[0].currentRepetition, story.GetCurrentChapter()!.eposides[0].repetitionRequired));

        // An index past the end of the config falls back to the first chapter.
        Save.storyLineData!.currentChapter!.index = 7;
        story.SetupSaveData();
        Assert.Equal(0, story.currentChapterIndex);
    }

    [Fact]
    public void What_he_has_already_is_not_asked_for_again()
    {
        // Three chests are found before the story asks for any. The second chapter is therefore
        // complete as soon as it opens, and the third starts with 3 of 5.
        Save.CollectedHiddenChests.AddRange([new("1"), new("2"), new("3")]);
        var story = Begin(new()
        {
            chapters =
            [
                Short.chapters[1],
                new(100, 10, new StoryLineConfigEposide(EposideType.ChestFound, Text, 3)),
                new(100, 10, new(EposideType.ChestFound, Text, 5), new(EposideType.FirstTaxiDelivery, Text)),
            ],
        });
        story.CompleteEposideHandler(EposideType.FirstBuyHouse);
        story.ClaimRewardsHandler(doubleReward: false);
        Assert.True(story.GetCurrentChapter()!.isCompleted);
        story.ClaimRewardsHandler(doubleReward: false);
        Assert.Equal([3, 0], story.GetCurrentChapter()!.eposides.Select(static e => e.currentRepetition));
    }

    [Fact]
    public void Two_rewards_may_be_taken_at_once()
    {
        var story = Begin(new() { chapters = [Short.chapters[1], Short.chapters[1], Short.chapters[0]] });
        new SceneObject("Goals").Add(new StoryLineUIManager());
        for (var i = 0; i < 2; i++)
        {
            story.CompleteEposideHandler(EposideType.FirstBuyHouse);
            story.ClaimRewardsHandler(doubleReward: false);
            // Only six frames lie between the two claims, while the goal list is running. The
            // index must still end at 2, with no reward lost or counted twice.
            Frames(6);
        }
        Frames(300);
        Assert.Equal(2, story.currentChapterIndex);
    }

    [Fact]
    public void The_end_of_the_list_is_told_once()
    {
        var story = Begin(new() { chapters = [Short.chapters[1]] });
        var goals = new SceneObject("Goals").Add(new StoryLineUIManager());
        Frames(300);
        Assert.Equal(0, Told());
        story.CompleteEposideHandler(EposideType.FirstBuyHouse);
        story.ClaimRewardsHandler(doubleReward: false);
        Frames(300);
        Assert.Equal(1, Told());

        // The message already shown has to go first, or it would be counted again. The new list
        // then finds a story that is already over and must keep quiet.
        SnackBar.I!.Object.Destroy();
        goals.Object.Destroy();
        new SceneObject("Next visit").Add(new StoryLineUIManager());
        Frames(300);
        Assert.Equal(0, Told());

        static int Told()
        {
            // The canvas is updated before the toasts in its overlay are counted.
            GameWindow.Canvas.Update(0.1f);
            return GameWindow.Canvas.Overlay.Children.OfType<Toasts>().Sum(static toasts => toasts.Children.Count);
        }
    }

    [Fact]
    public void Nobody_is_asked_for_what_is_switched_off()
    {
        // Has to be set before Begin, so that the race goal is met from the start.
        Features.RacingMission.active = false;
        var story = Begin(new() { chapters = [new(100, 10, new(EposideType.RaceWon, Text), new(EposideType.FirstTaxiDelivery, Text))] });
        // A race that was open before, too.
        story.GetCurrentChapter()!.eposides[0] = new() { eposideType = EposideType.RaceWon };
        // The goal was replaced by an open race, as an older save might hold it. Setting up must
        // mark it as done and leave the taxi goal open.
        story.SetupSaveData();
        Assert.Equal([true, false], story.GetCurrentChapter()!.eposides.Select(static e => e.isCompleted));
    }

    /// <summary>At the desert's barrier stands "Coming soon"; what lies behind it is neither asked for nor missed.</summary>
    [Fact]
    public void Nobody_is_asked_for_what_lies_in_a_part_that_never_opens()
    {
        var areas = new SceneObject("Areas");
        // The area named "not yet" stays shut for good, while the harbour can still be opened.
        areas.Add(new LevelLockController([areas.Add(new LockedLevel { Name = "not yet" }), areas.Add(new IndustrialLockedLevel { Name = "Area - C" })]));
        var story = Begin(new() { chapters = [new(100, 10, new(EposideType.DesertVisited, Text), new(EposideType.HarbourVisited, Text), new(EposideType.ChestFound, Text, 23), new(EposideType.FirstBuyHouse, Text, 6))] });
        var goals = story.GetCurrentChapter()!.eposides;
        Assert.Equal([true, false, false, false], goals.Select(static goal => goal.isCompleted));
        // The chest goal drops from 23 to 18, without those behind the barrier; the six houses are
        // asked for in full.
        Assert.Equal([18, 6], goals.Skip(2).Select(static goal => goal.repetitionRequired));
    }

    /// <summary>The saved game may know of a car that the story doesn't.</summary>
    [Fact]
    public void What_he_has_is_counted_again_at_each_start()
    {
        var story = Begin(new() { chapters = [new(100, 10, new(EposideType.FirstCarBought, Text, 2), new(EposideType.FirstTaxiDelivery, Text, 2))] });
        story.CompleteEposideHandler(EposideType.FirstTaxiDelivery);
        // Two cars are bought but just one counts, as the story doesn't know the other. The ride
        // can't be read from his belongings, so its count has to survive from the saved chapter.
        foreach (var car in (string[])["corniche", "errand"]) Save.vehicleDataContainer.GenerateEntityData(car).Purchase();
        story.SetupSaveData();
        Assert.Equal([1, 1], story.GetCurrentChapter()!.eposides.Select(static goal => goal.currentRepetition));
    }

    private static StoryLineManager Begin(StoryLineConfig config)
    {
        var story = new SceneObject("Story").Add(new StoryLineManager(config));
        story.SetupSaveData();
        return story;
    }
}
