namespace Game.Services;

/// <summary>A step of the start-up that is over at once unless it says otherwise.</summary>
public abstract class QueueElement : Component, IQeueable
{
    public event Action<IQeueable>? OnQeueableFinish;

    public abstract void Init();

    protected void QeueableExite() => OnQeueableFinish?.Invoke(this);
}
