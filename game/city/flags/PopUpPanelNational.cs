using Game.Content;
using Game.Hud;
using Game.Menus;
using Game.Progression;
using Game.Saves;

namespace Game.City;

/// <summary>The town celebrates for a week, and whoever comes back to it earns double: once, and not before he has learned the ropes.</summary>
public sealed class PopUpPanelNational : Component
{
    private const int AWeek = 168;

    private static readonly Reward[] Gifts = [new BoosterReward(BoosterKind.Coins, AWeek), new BoosterReward(BoosterKind.Experience, AWeek)];

    private static SaveData Save => SaveDataManager.SaveData;

    protected override void OnActivated() => PausePanelHandler.OnFirstUnpause += Welcome;

    private void Welcome()
    {
        if (Save is { FTUEFinished: true, popUpNationalDayShown: false }) Moments.I?.Add(Moment.Gift, this, Give());
    }

    private static IEnumerable<Wait> Give()
    {
        foreach (var gift in Gifts) gift.Claim();
        Save.popUpNationalDayShown = true;
        SaveDataManager.Instance.Save();
        var isClosed = false;
        RewardPanel.Show(TreasureTexts.Feast, Gifts, () => isClosed = true);
        yield return Wait.Until(() => isClosed);
    }
}
