using Engine.Rendering;
using Game.World;

namespace Game.City;

/// <summary>What one of the crossing roads sees: its lamps, and the lanes that have to wait.</summary>
public sealed class TrafficLight
{
    public List<Waypoint> stopWaypoints { get; } = [];
    public List<ModelInstance> Lamps { get; } = [];
    public float greenDuration { get; init; } = 10;
    public bool isGreen { get; private set; }

    public void SetLightStatus(bool green)
    {
        isGreen = green;
        foreach (var waypoint in stopWaypoints) waypoint.isTrafficRed = !green;
        Show(green ? "green" : "red");
    }

    /// <summary>No driver may enter any more, but one who is too near to stop is on his way out.</summary>
    public void Warn()
    {
        SetLightStatus(false);
        Show("yellow");
    }

    public void Show(string colour)
    {
        foreach (var lamp in Lamps)
            foreach (var one in (ReadOnlySpan<string>)["red", "yellow", "green"])
                lamp.SetGlow(one, one == colour);
    }
}

/// <summary>The lights of one junction. One road has green at a time, and between two greens all wait.</summary>
public sealed class TrafficLightGroup : Component
{
    private const float YellowShare = 0.6f;

    private float _timer;
    private int _currentLightIndex;
    private bool _isTransitioning;

    public required TrafficLight[] Lights { get; init; }
    public float transitionDelay { get; init; } = 2.5f;

    public static TrafficLight[] LightsOf(Junction junction, IEnumerable<Waypoint> waypoints)
    {
        var lights = new TrafficLight[] { new(), new() };
        foreach (var waypoint in waypoints)
            if (waypoint.Lane.EntersBy is { } arm && junction.Arms.Contains(arm)) lights[arm.Phase].stopWaypoints.Add(waypoint);
        return lights;
    }

    protected override void OnFirstFrame()
    {
        for (var i = 0; i < Lights.Length; i++) Lights[i].SetLightStatus(i == _currentLightIndex);
    }

    protected override void OnStep()
    {
        _timer += Clock.StepTime;
        var light = Lights[_currentLightIndex];
        if (!_isTransitioning)
        {
            if (_timer < light.greenDuration) return;
            (_isTransitioning, _timer) = (true, 0);
            light.Warn();
            return;
        }
        if (_timer >= transitionDelay * YellowShare) light.Show("red");
        if (_timer < transitionDelay) return;
        (_isTransitioning, _timer) = (false, 0);
        _currentLightIndex = (_currentLightIndex + 1) % Lights.Length;
        Lights[_currentLightIndex].SetLightStatus(true);
    }
}
