namespace Engine.Rendering;

/// <summary>Chooses the camera on the air, glides between cameras, and shakes the picture. Runs in real time.</summary>
public static class Cameras
{
    /// <summary>Metres that a glide may lead: further away it would race through houses.</summary>
    private const float FarthestGlide = 60;

    private static readonly CameraView BeforeAnyCamera = CameraView.Looking(new Vector3(0, 3, 8), Vector3.UnitY);
    private static readonly List<VirtualCamera> Active = [];
    private static CameraView _from;
    private static float _blendTime, _blended;
    private static bool _cuts;
    private static float _shake, _shakeTime, _shakeLeft;

    static Cameras() => GameLoop.FrameEnds += () => Advance(Clock.RealFrameTime);

    /// <summary>What the player sees.</summary>
    public static CameraView View { get; private set; } = BeforeAnyCamera;
    public static VirtualCamera? OnAir { get; private set; }
    public static bool IsBlending => _blended < _blendTime;

    /// <summary>Shakes the picture by so many metres at first, fading out.</summary>
    public static void Shake(float strength, float seconds)
    {
        // A small knock never calms down a big one.
        if (strength < _shake * _shakeLeft / MathF.Max(_shakeTime, 0.01f))
            return;
        (_shake, _shakeTime, _shakeLeft) = (strength, seconds, seconds);
    }

    /// <summary>Shows the camera on the air at once, without the rest of the glide; also one that gets there in this frame.</summary>
    public static void Cut() => (_blended, _cuts) = (_blendTime, true);

    internal static void Reset() => (View, OnAir) = (BeforeAnyCamera, null);

    internal static void Add(VirtualCamera camera) => Active.Add(camera);

    internal static void Remove(VirtualCamera camera) => Active.Remove(camera);

    private static void Advance(float seconds)
    {
        // A game that begins anew does not feel the last one's knocks.
        if (Clock.Frame <= 1)
            _shakeLeft = 0;
        var best = Best();
        if (best != OnAir)
        {
            // The first camera after the start has nothing to glide from.
            var glides = OnAir is not null && Clock.Frame > 1 && !_cuts && best is not null && Vector3.Distance(View.Position, best.View.Position) < FarthestGlide;
            (_from, _blended, _blendTime) = (View, 0, glides ? best!.BlendTime : 0);
            OnAir = best;
        }
        _cuts = false;
        if (best is null)
            return;
        _blended += seconds;
        var view = best.View;
        if (IsBlending)
        {
            var t = _blended / _blendTime;
            view = CameraView.Blend(_from, view, t * t * (3 - 2 * t));
        }
        View = Shaken(view, seconds);
        InTheWay.Thin(RenderWorld.Main, View.Position, best.Subject, seconds);
    }

    private static VirtualCamera? Best()
    {
        VirtualCamera? best = null;
        foreach (var camera in Active)
            if (best is null || camera.Priority >= best.Priority)
                best = camera;
        return best;
    }

    private static CameraView Shaken(in CameraView view, float seconds)
    {
        if (_shakeLeft <= 0)
            return view;
        _shakeLeft -= seconds;
        // A jolt is quick and dies away at once; slow swings would feel like a boat.
        var left = MathF.Max(0, _shakeLeft / _shakeTime);
        var strength = _shake * left * left;
        var time = Clock.RealPhase * 50;
        var push = new Vector3(MathF.Sin(time) + MathF.Sin(time * 1.7f), MathF.Sin(time * 1.3f + 1) + MathF.Sin(time * 2.1f), 0) * (strength * 0.5f);
        var roll = Quaternion.CreateFromAxisAngle(Vector3.UnitZ, MathF.Sin(time * 0.9f) * strength * 0.06f);
        return view with { Position = view.Position + Vector3.Transform(push, view.Rotation), Rotation = view.Rotation * roll };
    }
}
