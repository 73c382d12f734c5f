using Engine.UI;
using Game.Content;

namespace Game.Navigation;

/// <summary>One goal in the list: done or not, and how far.</summary>
public sealed class StoryLineUIEposide : Widget
{
    private readonly Icon _icon = new("target", 26);
    private readonly Label _title = new("", TextStyle.Hud with { Size = 20 });

    public StoryLineUIEposide(StoryLineEposide episode)
    {
        Alpha = 0;
        Add(new Row(10) { _icon, _title });
        Fill(episode);
        IsCompleted = episode.isCompleted;
    }

    public bool IsCompleted { get; private set; }

    public void Fill(StoryLineEposide episode)
    {
        _icon.Drawing = episode.isCompleted ? "check" : "target";
        _title.Text = episode.repetitionRequired > 1
            ? StoryTexts.Count.With(episode.title, episode.currentRepetition, episode.repetitionRequired)
            : episode.title;
        if (episode.isCompleted && !IsCompleted) this.Punch(0.25f, 0.5f);
        IsCompleted = episode.isCompleted;
    }
}
