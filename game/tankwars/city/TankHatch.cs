using Engine.Audio;
using Game.Content;
using Game.Vehicles;

namespace Game.TankWars;

/// <summary>A tank has no doors: the hero leaps up and drops into the hatch, out of which he then looks.</summary>
public sealed class TankHatch : CarEnterExitHandler_Instant
{
    private const float SeatAboveFeet = 0.9f;

    private TankModel Model => field ??= Get<TankModel>()!;

    public override void HandleEnterCar(EnterExitPlayer player)
    {
        base.HandleEnterCar(player);
        player.Player.States.InCar.Hold(() => Model.HatchPose, () => Vehicle.Doors.OutPosPlayer(out _));
        Get<TankFeelingController>()!.EnterEffect();
        Mixer.Main.PlayOnceAt(Sounds.HitMetal.Next(), Transform.Position);
    }

    protected override void GetIn(EnterExitPlayer player)
    {
        var hero = player.Player;
        hero.EnterTank();
        hero.States.EnterTank.LeapTo(() => Model.HatchPose.Position - System.Numerics.Vector3.UnitY * SeatAboveFeet, () => player.GetIn(Vehicle));
    }
}
