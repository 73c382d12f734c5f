namespace Engine.Audio;

/// <summary>A sound that comes from its object and moves with it. It falls silent when the object becomes inactive.</summary>
public sealed class SoundEmitter : Component
{
    public SoundSource Source { get; } = new() { SpatialBlend = 1 };

    /// <summary>Starts each time the object becomes active.</summary>
    public bool PlayWhenActive { get; set; }

    protected override void OnActivated()
    {
        Source.Position = Transform.Position;
        if (PlayWhenActive)
            Source.Play();
    }

    protected override void OnLateFrame() => Source.Position = Transform.DrawnPosition;

    protected override void OnDeactivated() => Source.Stop();
}
