using Engine.Rendering;
using Engine.UI;

namespace Game.Foundation;

/// <summary>A thing on a stage: a model, and where it stands in metres.</summary>
public sealed record StageProp(string Model, float X = 0, float Y = 0, float Z = 0, float TurnDegrees = 0, float Scale = 1, string Paint = "container_red");

/// <summary>Things of the game's world on a small stage that turns slowly, as the picture of a screen.</summary>
public sealed class ModelStage : Widget
{
    private const float FieldOfView = 0.62f, TurnSpeed = 0.45f, FromTheSide = 1.1f, LeastPixelsPerUnit = 1.5f;

    /// <summary>The frame in which a photo was last taken of one that stands still.</summary>
    private static long _lastStill;

    private readonly RenderWorld _world = new();
    private readonly List<(ModelInstance Instance, Matrix4x4 Pose)> _things = [];
    private readonly Bounds _room;
    private readonly bool _isStill;
    private WorldPhoto? _photo;
    private Vector2 _pixels;
    private CameraView _view;
    private float _turn = 0.5f;

    public ModelStage(IEnumerable<StageProp> props) : this(props.Select(static prop => (
        new ModelInstance(Models.Get(prop.Model)) { Paint = Colours.Linear(prop.Paint), Gloss = 0.5f },
        Matrix4x4.CreateScale(prop.Scale) * Matrix4x4.CreateRotationY(Rotations.Radians(prop.TurnDegrees)) * Matrix4x4.CreateTranslation(prop.X, prop.Y, prop.Z)))) { }

    /// <param name="isStill">A single photo is taken of it, so that a long list can show many.</param>
    public ModelStage(ModelInstance thing, bool isStill = false) : this([(thing, Matrix4x4.Identity)], isStill) { }

    private ModelStage(IEnumerable<(ModelInstance Instance, Matrix4x4 Pose)> things, bool isStill = false)
    {
        _isStill = isStill;
        foreach (var (instance, pose) in things)
        {
            var box = instance.Model.Bounds.Transformed(pose);
            _room = _things.Count > 0 ? _room.And(box) : box;
            _things.Add((_world.Add(instance), pose));
        }
        _world.Lighting = new Lighting { ToSun = Vector3.Normalize(new(0.7f, 0.9f, -0.8f)), ClearSight = 100_000, Wind = 0 };
        if (GameWindow.Renderer is null) return;
        Add(new Picture(() => _photo?.Texture ?? 0).Filling());
        GameLoop.FrameEnds += TakePhoto;
    }

    protected override void OnFrame(float seconds) => _turn += seconds * TurnSpeed;

    protected override void OnDestroyed() => _photo?.Dispose();

    private void TakePhoto()
    {
        if (Host is not { } canvas || Size.X * Size.Y == 0) return;
        var pixels = Size * MathF.Max(LeastPixelsPerUnit, canvas.PixelsPerUnit);
        if (_isStill)
        {
            // A whole garage in one frame would make a slow computer stumble.
            if (pixels == _pixels || _lastStill == Clock.Frame) return;
            _lastStill = Clock.Frame;
            _turn = FromTheSide;
        }
        if (pixels != _pixels)
        {
            _photo?.Dispose();
            _photo = new WorldPhoto((int)pixels.X, (int)pixels.Y) { ClearBackground = true };
            (_pixels, _view) = (pixels, ViewFor(Size.X / Size.Y));
        }
        var turn = Matrix4x4.CreateTranslation(-_room.Centre) * Matrix4x4.CreateRotationY(_turn);
        foreach (var (instance, pose) in _things) instance.Pose = pose * turn;
        GameWindow.Renderer!.Take(_photo!, _world, _view, Clock.RealNow);
    }

    /// <summary>Shows all of it, however it turns and however wide the picture is.</summary>
    private CameraView ViewFor(float aspect)
    {
        var (wide, high) = (new Vector2(_room.Size.X, _room.Size.Z).Length() / 2, _room.Size.Y / 2);
        // Flat things are seen from higher up, but less so in a wide picture.
        var looksDown = Math.Clamp(1.1f - 1.3f * _room.Size.Y / MathF.Max(_room.Size.X, _room.Size.Z), 0.2f, 0.8f) / MathF.Max(1, aspect);
        var (sin, cos) = MathF.SinCos(looksDown);
        // A wide picture would first cut off its foot, which comes nearest.
        var forFoot = (high * cos + wide * sin) * aspect / MathF.Tan(FieldOfView / 2) + wide * cos - high * sin;
        var distance = MathF.Max(MathF.Max(0.3f, _room.Radius) / MathF.Sin(FieldOfView / 2), forFoot) * 0.95f;
        return CameraView.Looking(new Vector3(0, sin, -cos) * distance, Vector3.Zero, 2 * MathF.Atan(MathF.Tan(FieldOfView / 2) / aspect)) with
        {
            Near = distance * 0.05f, Far = distance * 4,
        };
    }
}
