using Engine.Audio;
using Engine.Physics;
using Engine.Rendering;
using Game.Ads;
using Game.Avatar;
using Game.Content;

namespace Game.City;

/// <summary>A chest, and the short film in which it opens for the hero.</summary>
public sealed class TreasureChest : Component
{
    private const float LidAngle = 1.75f, LidTime = 0.7f, VanishTime = 0.6f;
    private const float FlightTime = 2, ShakesAt = 1, OpensAt = 3, PaysAt = 5, GoneAt = 13;

    /// <summary>From where it is watched, seen from its own front, unless something is in the way.</summary>
    private static readonly Vector3 Seat = new(-1.6f, 0.8f, -3);

    private VirtualCamera? _camera;
    private ModelInstance _look = null!;
    private Action? _owed;
    private ParticleEmitter _sparkle = null!;
    private SceneObject _wood = null!;
    private Matrix4x4 _hinge;
    private int _lid, _box, _gold, _clothes;
    private float _lidAngle, _shake, _size = 1;

    public bool IsOpening { get; private set; }

    /// <summary>Something to wear lies in it instead of gold.</summary>
    public bool HoldsClothes
    {
        get;
        set
        {
            field = value;
            Pose();
        }
    }

    /// <summary>Glitters now and then, for a player who is near.</summary>
    public void Glitter() => _sparkle.Emit(3, Transform.Position + Vector3.UnitY * 0.7f, Vector3.Zero);

    /// <summary>
    /// Shows how it opens, pays, and gives the player his hands back. False, and nothing happens, while another film runs.
    /// </summary>
    /// <param name="film">One that runs already and is to go on; else a new one begins.</param>
    public bool OpenFor(string adPlacement, Action pay, Cutscene? film = null)
    {
        if (IsOpening || (film ?? Cutscene.Begin(this)) is not { } scene) return false;
        IsOpening = true;
        _owed = pay;
        Run(Film(scene, adPlacement));
        return true;
    }

    protected override void OnCreated()
    {
        _look = Object.Add(new ModelRenderer("goods/treasure_chest")).Look;
        (_lid, _box) = (_look.Model.File.FindNode("lid"), _look.Model.File.FindNode("chest"));
        (_gold, _clothes) = (_look.Model.File.FindNode("gold"), _look.Model.File.FindNode("clothes"));
        _hinge = _look.Model.RestPose(_lid);
        Pose();
        _wood = new SceneObject("Wood", Object) { Layer = GameLayers.Prop };
        _wood.Add(new BoxCollider { Size = new(1.15f, 0.75f, 0.7f), Center = new(0, 0.37f, 0), Surface = Surface.Wood });
        _sparkle = new SceneObject("Sparkle", Object).Add(new ParticleEmitter(ParticleStyles.PickUp));
    }

    /// <summary>Who leaves the game while it opens has found it all the same.</summary>
    protected override void OnActivated() => App.Quitting += Pay;
    protected override void OnDestroyed() => _camera?.Object.Destroy();

    private void Pay()
    {
        _owed?.Invoke();
        _owed = null;
    }

    private IEnumerable<Wait> Film(Cutscene scene, string adPlacement)
    {
        _camera = new SceneObject("Chest camera") { Active = false }.Add(new VirtualCamera { Priority = 60, FieldOfView = 0.8f });
        var middle = Transform.Position + Vector3.UnitY * 0.9f;
        _camera.Transform.Position = middle + ClearView.FreeSide(middle, Vector3.Transform(Seat, Transform.Rotation), around: 0.8f);
        _camera.Transform.LookAt(Transform.Position + Vector3.UnitY * 0.55f);
        _camera.Subject = middle;
        scene.FlyTo(_camera, FlightTime);
        yield return Wait.Seconds(ShakesAt);
        Tween.Progress(OpensAt - ShakesAt, Rattle).With(Eases.Linear).For(this);
        Mixer.Main.PlayOnceAt(Sounds.HitWood.Next(), Transform.Position);
        yield return Wait.Seconds(OpensAt - ShakesAt);
        if (AdsTimerSystem.GetTimeUntilNextAd() <= 0) AdsManager.ShowInterstitial(null, adPlacement);
        Tween.To(0, LidAngle, LidTime, TurnLid).With(Eases.OutBack).For(this);
        Mixer.Main.PlayOnce(Sounds.ChestOpen);
        if (!HoldsClothes) Mixer.Main.PlayOnce(Sounds.CoinsPour);
        _sparkle.Emit(40, Transform.Position + Vector3.UnitY * 0.6f, Vector3.UnitY * 2);
        yield return Wait.Seconds(PaysAt - OpensAt);
        Pay();
        scene.End(FlightTime);
        yield return Wait.Seconds(FlightTime);
        _wood.Active = false;
        Tween.To(1, 0, VanishTime, Shrink).With(Eases.InBack).For(this);
        yield return Wait.Seconds(GoneAt - PaysAt - FlightTime);
        Object.Destroy();
    }

    private void Rattle(float time)
    {
        _shake = time >= 1 ? 0 : 0.06f * time * MathF.Sin(time * 60);
        Pose();
    }

    private void TurnLid(float angle)
    {
        _lidAngle = angle;
        Pose();
    }

    private void Shrink(float size)
    {
        _size = MathF.Max(0, size);
        Pose();
    }

    private void Pose()
    {
        var whole = Matrix4x4.CreateScale(_size) * Matrix4x4.CreateRotationZ(_shake) * Matrix4x4.CreateTranslation(0, MathF.Abs(_shake) * 0.6f, 0);
        _look.SetNodePose(_box, whole);
        _look.SetNodePose(HoldsClothes ? _clothes : _gold, whole);
        _look.HideNode(HoldsClothes ? _gold : _clothes);
        _look.SetNodePose(_lid, Matrix4x4.CreateRotationX(_lidAngle + MathF.Abs(_shake) * 2) * _hinge * whole);
    }
}
