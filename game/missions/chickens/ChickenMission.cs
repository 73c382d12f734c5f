using Game.City;
using Game.Content;
using Game.Hud;
using Game.Services;
using Game.World;

namespace Game.Missions;

/// <summary>
/// A keeper's chickens have run away. The hero catches them one by one and carries them back to the cage; when all are
/// there, he is paid, and another keeper somewhere else will need him.
/// </summary>
public class ChickenMission : MissionBase<ChickenMissionState>
{
    /// <summary>Caught, and how many there are.</summary>
    public static Signal<int, int> OnCaughtChickensCountChange { get; set; } = new();
    public static Signal OnChickenDelivered { get; set; } = new();
    public static Signal<int> OnChickensSpawned { get; set; } = new();
    /// <summary>Golden ones are no runaways.</summary>
    public static Signal OnChickenFinished { get; set; } = new();

    public required LocationsHolder SpawnLocations { get; init; }
    /// <summary>What the keeper asks for.</summary>
    public required StringLocalized Title { get; init; }
    public required StringLocalized Request { get; init; }
    /// <summary>How many keepers wait in each part of the map.</summary>
    public int KeepersInEachArea { get; init; } = 2;

    public ChickenMissionStates States => field ??= new(this);
    public List<ChickenMissionItem> Keepers { get; } = [];
    /// <summary>The one whose chickens he chases.</summary>
    public ChickenMissionItem? Keeper { get; private set; }
    public Chicken? Carried { get; set; }
    public int CaughtChickensCount { get; private set; }

    public override bool IsUnderWay => Keeper is not null;
    public virtual bool IsGolden => false;

    public override void Initialize()
    {
        TopUp();
        if (Keeper is null) StateMachine.SetState(States.Idle);
    }

    /// <summary>The hero has agreed.</summary>
    public void Begin(ChickenMissionItem keeper)
    {
        if (Keeper is not null) return;
        (Keeper, CaughtChickensCount) = (keeper, 0);
        keeper.LetOut();
        MissionsSharedEvents.RaiseOnChickenMissionStarted();
        MissionsSharedEvents.RaiseOnMissionStarted(this);
        OnChickensSpawned.Invoke(keeper.Chickens.Count);
        ReportStart();
        StateMachine.SetState(States.FindingChickens);
    }

    public void DeliverChicken()
    {
        if (Keeper is not { } keeper || Carried is not { } chicken) return;
        Carried = null;
        CaughtChickensCount++;
        chicken.Cage(keeper.CageInside);
        OnChickenDelivered.Invoke();
        OnCaughtChickensCountChange.Invoke(CaughtChickensCount, keeper.Chickens.Count);
        if (CaughtChickensCount < keeper.Chickens.Count) StateMachine.SetState(States.FindingChickens);
        else End(MissionEndState.Success, IsGolden ? "Golden Chicken Mission Ended" : "Chicken Mission Ended");
    }

    public override void End(MissionEndState state, string placementName)
    {
        if (Keeper is not { } keeper) return;
        Keeper = null;
        StateMachine.SetState(States.Idle);
        base.End(state, placementName);
        Keepers.Remove(keeper);
        keeper.Leave(isHappy: state == MissionEndState.Success);
        keeper.SetAllChickensInteractable(false);
        Carried?.Escape();
        Carried = null;
        if (state != MissionEndState.Success) SnackBar.I?.Show(new(JobTexts.JobOff, icon: "chicken"));
        else
        {
            Events.Design.Game.MissionCompleted(GetType().Name);
            ReportSuccess();
            if (!IsGolden) OnChickenFinished.Invoke();
        }
        MissionsSharedEvents.RaiseOnChickenMissionEnded();
    }

    protected virtual void ReportStart() => Events.Design.Missions.StartChicken();

    protected virtual void ReportSuccess()
    {
        Events.Design.Missions.WinChicken();
        Events.Design.Missions.EndChicken();
    }

    /// <summary>Brings the keepers of each open area to their number.</summary>
    internal virtual void TopUp()
    {
        foreach (var area in Enum.GetValues<Area>())
        {
            if (!OpenAreas.IsOpen(area)) continue;
            for (var missing = KeepersInEachArea - SpawnLocations.GetReservedOrientationsCount(area); missing > 0; missing--)
            {
                if (SpawnLocations.GetSpawnPositionByArea(area) is not ChickenMissionOrientation spot) break;
                Keepers.Add(ChickenMissionItem.Build(this, spot, SpawnedItemsHolder));
            }
        }
    }
}

/// <summary>The same for rarer birds, after a sponsor's card: it pays gems too.</summary>
public sealed class GoldenChickenMission : ChickenMission, IGoldenMission
{
    public override bool IsGolden => true;

    internal override void TopUp()
    {
        if (FeaturesManager.Instance.IsActive(Features.GoldenChicken.ID)) base.TopUp();
    }

    protected override void ReportStart() => Events.Design.Missions.StartGoldenChicken();

    protected override void ReportSuccess()
    {
        Events.Design.Missions.WinGoldenChicken();
        Events.Design.Missions.EndGoldenChicken();
    }
}
