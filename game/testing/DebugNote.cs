using Engine.UI;

namespace Game.Testing;

/// <summary>Words on the screen for as long as its object is active.</summary>
public sealed class DebugNote(string words) : Component
{
    private readonly Label _words = new(words, TextStyle.Hud with { Size = 20 });

    protected override void OnActivated() => GameWindow.Canvas.Overlay.Add(_words.At(Anchor.Bottom, 0, -40));
    protected override void OnDeactivated() => _words.Remove();
}
