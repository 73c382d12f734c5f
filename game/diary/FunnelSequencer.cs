using Game.Navigation;
using Game.Saves;
using Game.Services;

namespace Game.Diary;

/// <summary>
/// Reports the first steps of the story in the order in which they stand in the chapter, whatever the order in which the
/// player takes them: a step that comes early waits for those before it.
/// </summary>
public sealed class FunnelSequencer : SceneSingleton<FunnelSequencer>
{
    private float _sendEventDelayCache;

    private static SaveData Save => SaveDataManager.SaveData;
    private static List<int> Waiting => Save.eventsQueue ??= [];

    /// <summary>The story line calls this for each completed episode.</summary>
    public void CheckAndSendFunnelEvent(EposideType eposideType)
    {
        if (Save.storyLineData?.currentChapter?.eposides is not { Count: > 0 } episodes) return;
        DropForeign(episodes.Count);
        for (var index = 0; index < episodes.Count; index++)
        {
            if (episodes[index].eposideType != eposideType || Save.doneEvents!.Contains(index) || Waiting.Contains(index)) continue;
            Waiting.Add(index);
            break;
        }
        while (Waiting.Remove(Save.currentFunnelEposideIndex + 1))
        {
            Save.doneEvents!.Add(++Save.currentFunnelEposideIndex);
            Run(Send(episodes[Save.currentFunnelEposideIndex].eposideType, _sendEventDelayCache++));
        }
    }

    /// <summary>The story line calls this when a chapter is over.</summary>
    public void ResetCache()
    {
        Waiting.Clear();
        Save.doneEvents = [];
        Save.currentFunnelEposideIndex = -1;
    }

    /// <summary>What was saved may belong to a chapter that has become shorter, or to none.</summary>
    private void DropForeign(int count)
    {
        if (Save.doneEvents is null || Save.currentFunnelEposideIndex >= count) ResetCache();
        Waiting.RemoveAll(index => index < 0 || index >= count);
    }

    /// <summary>Steps that are released together go out a second apart.</summary>
    private IEnumerable<Wait> Send(EposideType kind, float delay)
    {
        yield return Wait.Seconds(delay);
        SendNow(kind);
        _sendEventDelayCache--;
    }

    private static void SendNow(EposideType kind)
    {
        switch (kind)
        {
            case EposideType.FirstDefaultCarEntered: Events.Design.FTUE.FirsDefaultCarEntered(); break;
            case EposideType.FirstPizzaDelivery: Events.Design.FTUE.FirstPizzaDelivery(); break;
            case EposideType.FirstTaxiDelivery: Events.Design.FTUE.FirstTaxiDelivery(); break;
            case EposideType.FirstRoadDrift: Events.Design.FTUE.FirstRoadDrift(); break;
            case EposideType.FirstSandDrift: Events.Design.FTUE.FirstSandDrift(); break;
            case EposideType.FirstDestroyDestructible: Events.Design.FTUE.FirstDestroyDestructible(); break;
            case EposideType.FirstParkCarInHouse: Events.Design.FTUE.FirstParkCarInHouse(); break;
            case EposideType.FirstDeliverWithSatisfaction: Events.Design.FTUE.FirstDeliverWithSatisfaction(); break;
            case EposideType.FirstCarBought: Events.Design.FTUE.FirstCarBought(); break;
            case EposideType.FirstDestroyGlass: Events.Design.FTUE.FirstDestroyGlass(); break;
            case EposideType.FirstRampJump: Events.Design.FTUE.FirstRampJump(); break;
            case EposideType.FirstBuyHouse: Events.Design.FTUE.FirstBuyHouse(); break;
        }
    }
}
