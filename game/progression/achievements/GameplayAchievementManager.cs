using Game.Racing;
using Game.TankWars;
using Game.Vehicles;

namespace Game.Progression;

/// <summary>
/// Sees what the player does with his car, in town and in each arena, and tells whoever makes a goal or a feat of it.
/// The signals carry how many more there are.
/// </summary>
public sealed class GameplayAchievementManager : Component
{
    /// <summary>Seconds in the air that no kerb gives.</summary>
    private const float Jump = 0.7f;
    /// <summary>Metres a second; a car that lies on its roof, or is put back on its wheels, doesn't fly anywhere.</summary>
    private const float Onwards = 3;

    private float _driftTime, _airTime;

    /// <summary>In seconds.</summary>
    public static Signal<int> OnDriftDone { get; set; } = new();
    public static Signal<int> OnJumpDone { get; set; } = new();
    public static Signal<int> OnSpinDone { get; set; } = new();
    public static Signal<int> OnDonutDone { get; set; } = new();
    public static Signal<int> OnNearMissDone { get; set; } = new();
    /// <summary>Which of the calendar's days he has come to.</summary>
    public static Signal<int> OnDailyRewardReachedDone { get; set; } = new();

    public static void DriftSetup(int count) => OnDriftDone.Invoke(count);
    public static void JumpSetup(int count) => OnJumpDone.Invoke(count);
    public static void SpinSetup(int count) => OnSpinDone.Invoke(count);
    public static void DonutSetup(int count) => OnDonutDone.Invoke(count);
    public static void NearMissSetup(int count) => OnNearMissDone.Invoke(count);
    public static void DailyRewardReachSetup(int count) => OnDailyRewardReachedDone.Invoke(count);

    protected override void OnActivated() => IScoringCounters.LogScoreData += Relay;

    protected override void OnFrame()
    {
        if (RaceCarPhysics.PlayerCar is not { } car)
        {
            // Who is torn out of it in the air doesn't land with the next one.
            _airTime = 0;
            return;
        }
        if (car.IsAirborne) _airTime = (car.Body.Velocity with { Y = 0 }).Length() > Onwards ? _airTime + Clock.FrameTime : 0;
        else
        {
            if (_airTime > Jump) JumpSetup(1);
            _airTime = 0;
        }
        // Tracks slide in every bend.
        if (!car.driftingNow || car.Get<TankDrive>() is not null) return;
        _driftTime += Clock.FrameTime;
        if (_driftTime < 1) return;
        _driftTime--;
        DriftSetup(1);
    }

    private static void Relay(ScoreLogData stunt)
    {
        switch (stunt.scoreType)
        {
            case ScoreType.ThreeHundredSixty: SpinSetup(1); break;
            case ScoreType.Donut: DonutSetup(1); break;
            case ScoreType.NearMiss: NearMissSetup(1); break;
        }
    }
}
