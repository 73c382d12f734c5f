using Engine.Platform;
using Game.Content;
using Game.Hud;
using Game.World;

namespace Game.Navigation;

/// <summary>Lets the town's people speak one after another, and only when the player has a calm moment.</summary>
public sealed class DialogController(IReadOnlyList<DialogBase> tips) : Component
{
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
        tip.SetState(IDialog.State.InQueue);
        Moments.I?.Add(Moment.Tip, this, Speak(tip));
    }

    protected override void OnFirstFrame()
    {
        foreach (var tip in tips) tip.OnControllerStart(this);
    }

    protected override void OnDestroyed()
    {
        foreach (var tip in tips) tip.OnControllerDestroy();
    }

    private static IEnumerable<Wait> Speak(IDialog tip)
    {
        if (!StillHolds(tip)) yield break;
        if (tip.ShowDelay > 0) yield return Wait.RealSeconds(tip.ShowDelay);
        // A job may have begun meanwhile.
        while (Moments.I is { IsCalm: false }) yield return Wait.Frame;
        if (!StillHolds(tip)) yield break;
        tip.SetState(IDialog.State.Showing);
        while (tip.GetState() == IDialog.State.Showing && StillHolds(tip)) yield return Wait.Frame;
    }

    /// <summary>Much can happen between the moment that made a neighbour think of it and his last word.</summary>
    private static bool StillHolds(IDialog tip)
    {
        if (tip.GetState() is not (IDialog.State.InQueue or IDialog.State.Showing)) return false;
        if (!tip.IsOutdated && tip.IsTrue) return true;
        tip.SetState(tip.IsOutdated ? IDialog.State.Discarded : IDialog.State.Idle);
        return false;
    }
}
