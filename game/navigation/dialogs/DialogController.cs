using Engine;
using Engine.Platform;
using Game.City;
using Game.Content;
using Game.World;

namespace Game.Navigation;

/// <summary>Lets the town's people speak one after another, and only when the player has a calm moment.</summary>
public sealed class DialogController(IReadOnlyList<DialogBase> tips) : Component
{
    private readonly Queue<IDialog> _queue = [];
    private IDialog? _current;
    private float _untilShown;

    public static void Furnish(CityPlan plan, Scene scene)
    {
        var guide = new SceneObject("Tips");
        guide.Add<WalkDurationCalculator>();
        guide.Add<DialogUIController>();
        guide.Add(new DialogController(Tips.All));
        Facts.Tell("tip", static () => Tips.All.FirstOrDefault(static tip => tip.GetState() == IDialog.State.Showing)?.GetSaveKey);
    }

    public void QueueShow(IDialog tip)
    {
        _queue.Enqueue(tip);
        tip.SetState(IDialog.State.InQueue);
    }

    protected override void OnFirstFrame()
    {
        foreach (var tip in tips) tip.OnControllerStart(this);
    }

    protected override void OnDestroyed()
    {
        foreach (var tip in tips) tip.OnControllerDestroy();
    }

    protected override void OnFrame()
    {
        switch (_current?.GetState())
        {
            case IDialog.State.Showing: return;
            case IDialog.State.InQueue:
                if ((_untilShown -= Clock.RealFrameTime) <= 0) _current.SetState(IDialog.State.Showing);
                return;
        }
        _current = null;
        if (_queue.Count == 0 || !CalmMoment.IsNow) return;
        var next = _queue.Dequeue();
        if (next.IsOutdated)
        {
            next.SetState(IDialog.State.Discarded);
            return;
        }
        (_current, _untilShown) = (next, next.ShowDelay);
        if (_untilShown == 0) next.SetState(IDialog.State.Showing);
    }
}
