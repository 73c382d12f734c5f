/*
 * Moves a round-up between waiting, searching and carrying. ChickenMission.Begin enters the
 * searching state, a catch leads to the carrying state, and DeliverChicken goes back to searching
 * or, after the last bird, ends the mission and returns to idle. The states keep no data of their
 * own but work on the mission's Keeper and Carried.
 */
using Game.Avatar;

namespace Game.Missions;

/// <summary>The steps of a round-up. Each is made once for a visit to the city.</summary>
public sealed class ChickenMissionStates(ChickenMission mission)
{
    public ChickenMissionState Idle => field ??= new MissionState_Chicken_Idle(mission);
    public ChickenMissionState FindingChickens => field ??= new MissionState_Chicken_FindingChickens(mission);
    public ChickenMissionState DeliveringChicken => field ??= new MissionState_Chicken_DeliveringChicken(mission);
}

public abstract class ChickenMissionState(ChickenMission mission) : MissionStateBase<ChickenMission>(mission);

/// <summary>Keepers wait for the player to ask.</summary>
public sealed class MissionState_Chicken_Idle(ChickenMission mission) : ChickenMissionState(mission);

/// <summary>His hands are free.</summary>
public sealed class MissionState_Chicken_FindingChickens(ChickenMission mission) : ChickenMissionState(mission)
{
    public override void OnEnterState()
    {
        _Context.Keeper?.SetAllChickensInteractable(true);
        ChickenCatchUIHandler.OnChickenCatchButtonPressed += Catch;
    }

    public override void OnExitState() => ChickenCatchUIHandler.OnChickenCatchButtonPressed -= Catch;

    private void Catch(Chicken chicken)
    {
        // The button's signal is static and shared with the golden mission, so a bird that isn't
        // this keeper's must be turned away.
        if (!chicken.CanInteract || _Context.Keeper?.Chickens.Contains(chicken) != true) return;
        // Carried has to be set by the time the next state runs, because DeliverChicken does
        // nothing without it.
        _Context.Carried = chicken;
        chicken.Catch();
        _Context.StateMachine.SetState(_Context.States.DeliveringChicken);
    }
}

/// <summary>He holds one, and can hold no other.</summary>
public sealed class MissionState_Chicken_DeliveringChicken(ChickenMission mission) : ChickenMissionState(mission)
{
    public override void OnEnterState() => _Context.Keeper?.SetAllChickensInteractable(false);

    public override void OnProcessState()
    {
        // DeliverChicken clears Carried and changes the state, so each bird counts once.
        if (PlayerController.Instance is { IsAtEase: true } hero && _Context.Keeper?.IsBeside(hero.Transform.Position) == true)
            _Context.DeliverChicken();
    }
}
