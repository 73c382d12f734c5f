using Engine.UI;
using Game.Content;

namespace Game.Navigation;

/// <summary>One goal in the list: done or not, and how far. A press leads to where it can be done, if that is a place.</summary>
public sealed class StoryLineUIEposide : PressableWidget
{
    private readonly Icon _icon = new("target", 26);
    private readonly Label _title = new("", TextStyle.Hud with { Size = 20 });
    private readonly KeyHint _key = new(PlayerActions.Claim, 26) { Visible = false };
    private StoryLineEposide _episode;

    public StoryLineUIEposide(StoryLineEposide episode)
    {
        Alpha = 0;
        ReachedByKeys = false;
        Clicked = Lead;
        Add(new Row(10) { _icon, _title, _key });
        _episode = episode;
        Fill(episode);
        IsCompleted = episode.isCompleted;
    }

    public bool IsCompleted { get; private set; }

    public bool HasPlace => !_episode.isCompleted && FTUETasks.Find(_episode.eposideType) is not null;

    /// <summary>The key that leads to goals leads to this one.</summary>
    public bool IsNext { get => _key.Visible; set => _key.Visible = value; }

    public void Fill(StoryLineEposide episode)
    {
        _episode = episode;
        _icon.Drawing = episode.isCompleted ? "check" : "target";
        var count = episode.eposideType is EposideType.FirstRoadDrift or EposideType.FirstSandDrift ? StoryTexts.CountSeconds : StoryTexts.Count;
        _title.Text = episode.repetitionRequired > 1 ? count.With(episode.title, episode.currentRepetition, episode.repetitionRequired)
            // Cars may cost more or less today.
            : episode.title.With(static () => Cars.Minnow.Price);
        if (episode.isCompleted && !IsCompleted) this.Punch(0.25f, 0.5f);
        IsCompleted = episode.isCompleted;
    }

    private void Lead()
    {
        if (!_episode.isCompleted && FTUETasks.Find(_episode.eposideType) is { } goal) MiniMapNavArrow.Instance?.StartNavigationArrow(goal.Target, goal.Hint);
    }
}
