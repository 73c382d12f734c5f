/*
 * Turns the sound properties of the game into a page of buttons. Open unloads the scenes and loads
 * one whose recipe calls Show; Show empties the canvas and makes a button for each entry that
 * Everything finds. A button asks for its clip when pressed, so an entry with several takes can
 * give another one each time, and Press decides how to play it.
 */
using System.Reflection;
using Engine.Audio;
using Engine.UI;
using Game.Content;

namespace Game.Stages;

/// <summary>Every sound of the game as a button. Loops and songs play until they are pressed again.</summary>
public sealed class SoundStage(Canvas canvas)
{
    private const float LongerIsAToggle = 6;

    /// <summary>
    /// Holds the sources started as toggles, by clip, so that the next press of the same clip can
    /// find and stop them.
    /// </summary>
    private readonly Dictionary<Clip, SoundSource> _playing = [];

    /// <summary>Takes the place of all scenes.</summary>
    public void Open()
    {
        // Walks a copy, because unloading changes the set of loaded scenes.
        foreach (var scene in Scenes.Loaded.ToList())
            Scenes.Unload(scene);
        Scenes.LoadNow(new SceneRecipe("Sounds", -1, _ =>
        {
            Show();
            return [];
        }));
    }

    private void Show()
    {
        canvas.Hud.Clear();
        canvas.Screens.Clear();
        canvas.Overlay.Clear();
        canvas.Hud.Add(new Cover(Theme.Colour("sea")));
        var grid = new Grid(5);
        foreach (var (name, next) in Everything())
            grid.Add(new Button(name, () => Press(next())).Sized(218, 46));
        var screen = new Screen
        {
            new Frame("Sounds") { new ScrollView { grid }.Sized(1160, 540) }.At(Anchor.Centre),
        };
        canvas.Screens.Add(screen);
        screen.Open();
    }

    private void Press(Clip clip)
    {
        // Remove looks up and forgets the source in one go. A clip that isn't there starts as a
        // toggle if it loops or is longer than 6; a plain clip of exactly 6 plays once.
        if (_playing.Remove(clip, out var source))
            source.Stop();
        else if (clip.IsLoop || clip.Length > LongerIsAToggle)
        {
            _playing[clip] = source = new SoundSource { Clip = clip, Loop = clip.IsLoop };
            source.Play();
        }
        else
            Mixer.Main.PlayOnce(clip);
    }

    /// <summary>
    /// Without an owner it reads the static properties of Sounds. An engine sound or a voice is a
    /// family: the method calls itself on that object and puts the family's name before its
    /// members. Nulls and other types match no case and get no button.
    /// </summary>
    private static IEnumerable<(string Name, Func<Clip> Next)> Everything(object? owner = null, string prefix = "")
    {
        var flags = BindingFlags.Public | (owner is null ? BindingFlags.Static : BindingFlags.Instance);
        foreach (var property in (owner?.GetType() ?? typeof(Sounds)).GetProperties(flags))
        {
            var name = prefix + property.Name;
            switch (property.GetValue(owner))
            {
                case Clip clip: yield return (name, () => clip); break;
                case Takes takes: yield return (name, takes.Next); break;
                case (EngineSound or Voice) and var family:
                    foreach (var member in Everything(family, name + " "))
                        yield return member;
                    break;
            }
        }
    }
}
