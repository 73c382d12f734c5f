namespace Game.Vehicles;

/// <summary>The player's crash at full speed is seen in slow motion, for as long as it takes to say "oh".</summary>
public sealed class CrashDrama : Component
{
    private const float SlowestTime = 0.25f, Seconds = 0.9f, SecondsBetween = 10;

    private static readonly object Drama = new();

    private double _last = double.NegativeInfinity;

    public required HighSpeedCollisionDetection Crashes { get; init; }

    protected override void OnActivated() => Crashes.OnHighSpeedCollision += Show;
    protected override void OnDeactivated() => Crashes.OnHighSpeedCollision -= Show;

    private void Show()
    {
        if (!Crashes.Car.canControl || Clock.RealNow - _last < SecondsBetween) return;
        _last = Clock.RealNow;
        // Time goes on again whatever becomes of the car.
        Tween.To(SlowestTime, 1, Seconds, static scale => TimeControl.Slow(Drama, scale)).With(Eases.InQuad).InRealTime().Then(static () => TimeControl.EndSlow(Drama));
    }
}
