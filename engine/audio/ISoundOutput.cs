namespace Engine.Audio;

/// <summary>Where the main mixer's sound goes.</summary>
public interface ISoundOutput : IDisposable
{
    /// <summary>Once a frame, in real seconds.</summary>
    void Update(float seconds);
}
