namespace Engine.Rendering;

/// <summary>Shows a model where its object is. For people, give the bones that the animation writes.</summary>
public sealed class ModelRenderer : Component
{
    private readonly ModelInstance _instance;

    public ModelRenderer(string model) : this(Models.Get(model)) { }
    public ModelRenderer(Model model) => _instance = new ModelInstance(model);

    /// <summary>Everything about its looks: paint, glow, moving nodes, bones, distances.</summary>
    public ModelInstance Look => _instance;
    public Model Model => _instance.Model;

    /// <summary>Against the object, for models whose origin is not where the object's is.</summary>
    public Matrix4x4? Offset { get; init; }

    protected override void OnActivated()
    {
        _instance.Carrier = Transform;
        _instance.CarrierOffset = Offset;
        _instance.FollowCarrier();
        RenderWorld.Main.Add(_instance);
    }

    protected override void OnDeactivated() => RenderWorld.Main.Remove(_instance);
}
