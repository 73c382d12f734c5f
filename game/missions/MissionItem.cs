using Game.Navigation;

namespace Game.Missions;

/// <summary>Jobs during which others do not offer themselves.</summary>
public enum JobKind { None, Delivery, Chicken, Race, Alien }

/// <summary>
/// Something that a job has placed in the city and that one can begin it with. It shows while nobody has a reason
/// to hide it; that other jobs are under way is one, and <see cref="MissionsManager"/> takes care of it.
/// </summary>
public abstract class MissionItem : Component
{
    protected MissionItem() => Hidden.Changed += hidden => Object.Active = !hidden;

    public Holds Hidden { get; } = new();

    /// <summary>The job that it belongs to.</summary>
    public virtual JobKind Kind => JobKind.None;

    /// <summary>The player's job is about this very one: it stays in sight whatever is hidden.</summary>
    public virtual bool IsInUse => false;

    /// <summary>It still waits for somebody to begin the job.</summary>
    public virtual bool IsOffered => !IsInUse;

    /// <summary>Whether the story leads here when it asks for this. Golden jobs, which cost a look at a sponsor's card, are left to the player.</summary>
    public virtual bool IsFor(EposideType goal) => false;

    protected override void OnCreated() => MissionsManager.Instance.Add(this);
    protected override void OnDestroyed() => MissionsManager.Forget(this);
}
