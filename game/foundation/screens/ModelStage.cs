using Engine.Rendering;
using Engine.UI;

namespace Game.Foundation;

/// <summary>A thing on a stage: a model, and where it stands in metres.</summary>
public sealed record StageProp(string Model, float X = 0, float Y = 0, float Z = 0, float TurnDegrees = 0, float Scale = 1, string Paint = "container_red");

/// <summary>Things of the game's world on a small stage that turns slowly, as the picture of a screen.</summary>
public sealed class ModelStage : Widget
{
    private const int Pixels = 640;
    private const float FieldOfView = 0.62f, TurnSpeed = 0.45f;

    private readonly RenderWorld _world = new();
    private readonly List<(ModelInstance Instance, Matrix4x4 Pose)> _things = [];
    private readonly WorldPhoto? _photo;
    private readonly CameraView _view;
    private readonly Vector3 _middle;
    private float _turn = 0.5f;

    public ModelStage(IEnumerable<StageProp> props) : this(props.Select(static prop => (
        new ModelInstance(Models.Get(prop.Model)) { Paint = Colours.Linear(prop.Paint), Gloss = 0.5f },
        Matrix4x4.CreateScale(prop.Scale) * Matrix4x4.CreateRotationY(Rotations.Radians(prop.TurnDegrees)) * Matrix4x4.CreateTranslation(prop.X, prop.Y, prop.Z)))) { }

    public ModelStage(ModelInstance thing) : this([(thing, Matrix4x4.Identity)]) { }

    private ModelStage(IEnumerable<(ModelInstance Instance, Matrix4x4 Pose)> things)
    {
        Bounds? all = null;
        foreach (var (instance, pose) in things)
        {
            _things.Add((_world.Add(instance), pose));
            var box = instance.Model.Bounds.Transformed(pose);
            all = all?.And(box) ?? box;
        }
        var size = all ?? default;
        var distance = MathF.Max(0.3f, size.Radius) / MathF.Sin(FieldOfView / 2) * 0.92f;
        // Flat things are seen from higher up.
        var looksDown = Math.Clamp(1.1f - 1.3f * size.Size.Y / MathF.Max(size.Size.X, size.Size.Z), 0.2f, 0.8f);
        _middle = size.Centre;
        _view = CameraView.Looking(new Vector3(0, MathF.Sin(looksDown), -MathF.Cos(looksDown)) * distance, Vector3.Zero, FieldOfView) with
        {
            Near = distance * 0.05f, Far = distance * 4,
        };
        _world.Lighting = new Lighting { ToSun = Vector3.Normalize(new(0.7f, 0.9f, -0.8f)), ClearSight = 100_000, Wind = 0 };
        if (GameWindow.Renderer is null) return;
        _photo = new WorldPhoto(Pixels, Pixels) { ClearBackground = true };
        Add(new Picture(() => _photo.Texture).Filling());
        GameLoop.FrameEnds += TakePhoto;
    }

    protected override void OnFrame(float seconds) => _turn += seconds * TurnSpeed;

    protected override void OnDestroyed() => _photo?.Dispose();

    private void TakePhoto()
    {
        var turn = Matrix4x4.CreateTranslation(-_middle) * Matrix4x4.CreateRotationY(_turn);
        foreach (var (instance, pose) in _things) instance.Pose = pose * turn;
        GameWindow.Renderer!.Take(_photo!, _world, _view, Clock.RealNow);
    }
}
