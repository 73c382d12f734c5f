using Game.Progression;

namespace Game.Navigation;

/// <summary>Comes up when he has the coins for something, unless another tip has led him there already.</summary>
public abstract class AffordableTip : DialogBase
{
    public required Func<uint> requiredCoins { get; init; }

    public override bool IsTrue => EconomySystem.Coins >= requiredCoins();

    protected override void SubscribeEvents()
    {
        EconomySystem.OnCoinsValueAdded += Count;
        OnGlobalDialogStateChangeEvent += Hear;
    }

    protected override void UnsubscribeEvents()
    {
        EconomySystem.OnCoinsValueAdded -= Count;
        OnGlobalDialogStateChangeEvent -= Hear;
    }

    /// <summary>What became of the other tips.</summary>
    protected abstract void Hear(IDialog tip, IDialog.State state);

    private void Count(uint coins) => TryShowDialog();
}
