using Engine.Rendering;
using Game.Avatar;

namespace Game.Minigames;

/// <summary>A camera that goes slowly round something, for the moments in which the player doesn't drive.</summary>
public sealed class OrbitShot : Component
{
    private VirtualCamera _camera = null!;
    private Func<Vector3> _subject = static () => default;
    private float _angle, _speed, _distance, _height;

    public static OrbitShot Build() => new SceneObject("Orbit camera") { Active = false }.Add(new OrbitShot());

    /// <param name="from">Radians round the subject at which it begins; 0 is south of it.</param>
    /// <param name="blend">Seconds in which the picture glides there; 0 is a cut.</param>
    public void Show(Func<Vector3> subject, float from, float speed, float distance, float height, float blend = 0)
    {
        (_subject, _speed, _distance, _height, _camera.BlendTime) = (subject, speed, distance, height, blend);
        _angle = FreeAngle(from);
        Object.Active = false;
        Move();
        Object.Active = true;
        if (blend == 0) Tween.Call(0, Cameras.Cut);
    }

    public void End() => Object.Active = false;

    protected override void OnCreated() => _camera = Object.Add(new VirtualCamera { Priority = 60, FieldOfView = 0.95f });

    protected override void OnLateFrame()
    {
        _angle += _speed * Clock.RealFrameTime;
        Move();
    }

    private float FreeAngle(float wanted)
    {
        var free = ClearView.FreeSide(_subject(), Eye(wanted) - _subject(), around: 0.8f, sweep: _speed * 4);
        return MathF.Atan2(free.X, free.Z);
    }

    private Vector3 Eye(float angle)
    {
        var (sin, cos) = MathF.SinCos(angle);
        return _subject() + new Vector3(sin * _distance, _height, cos * _distance);
    }

    private void Move()
    {
        Transform.Place(Eye(_angle), Quaternion.Identity);
        Transform.LookAt(_subject());
        _camera.Subject = _subject();
    }
}
