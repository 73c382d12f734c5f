/*
 * Checks how SDKsInitializer works through a queue of services, going on to the next when one has
 * finished, thrown or kept silent too long. Start puts the services and then the initializer on
 * one object and calls InitSdks; the tests script each service with a lambda. The constructor
 * hooks Count to a static event, so Dispose must unhook it, or later tests would still count into
 * this object.
 */
using Game.Services;

namespace Tests.Game.Services;

public sealed class StartUpTests : GameTest
{
    /// <summary>A service that does as its name says.</summary>
    private sealed class Service(Action<Service> init) : QueueElement
    {
        public override void Init() => init(this);
        public void Finish() => QeueableExite();
    }

    private int _finished;

    public StartUpTests() => SDKsInitializer.OnAllSDksInitiFinished += Count;

    [Fact]
    public void Services_start_one_after_another_and_none_can_keep_the_player_out()
    {
        var order = new List<string>();
        // Finishing twice must not start two successors, and an exception must not stop the queue;
        // only the silent service holds up the last.
        Start(
            new Service(s => { order.Add("quick"); s.Finish(); s.Finish(); }),
            new Service(_ => { order.Add("broken"); throw new InvalidOperationException("on purpose"); }),
            new Service(_ => order.Add("silent")),
            new Service(s => { order.Add("last"); s.Finish(); }));
        Assert.Equal(["quick", "broken", "silent"], order);
        // The wait for the silent service has to run out even while the game is paused.
        TimeControl.Pause.Take(this);
        Frames(100, 0.1f);
        Assert.Equal(["quick", "broken", "silent", "last"], order);
        Assert.Equal(1, _finished);
    }

    [Fact]
    public void A_late_answer_moves_nothing()
    {
        Service? late = null;
        var waiting = false;
        Start(new Service(s => late = s), new Service(_ => waiting = true));
        Frames(100, 0.1f);
        Assert.True(waiting);
        // The queue has given up on this service and waits for the second, which a late answer
        // must not finish in its place.
        late!.Finish();
        Assert.Equal(0, _finished);
    }

    [Fact]
    public void Without_services_the_game_begins_at_once()
    {
        Start();
        Assert.Equal(1, _finished);
    }

    public override void Dispose()
    {
        SDKsInitializer.OnAllSDksInitiFinished -= Count;
        base.Dispose();
    }

    private void Count() => _finished++;

    private static void Start(params Service[] services)
    {
        Scenes.Build(() =>
        {
            var host = new SceneObject("services");
            foreach (var service in services) host.Add(service);
            host.Add<SDKsInitializer>();
        });
        SDKsInitializer.Instance.InitSdks();
    }
}
