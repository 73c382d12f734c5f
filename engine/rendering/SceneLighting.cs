namespace Engine.Rendering;

/// <summary>Gives the world this light while active: a hall, an arena, an evening.</summary>
public sealed class SceneLighting(Lighting lighting) : Component
{
    private Lighting? _before;

    protected override void OnActivated() => (_before, RenderWorld.Main.Lighting) = (RenderWorld.Main.Lighting, lighting);

    protected override void OnDeactivated()
    {
        if (RenderWorld.Main.Lighting == lighting && _before is not null)
            RenderWorld.Main.Lighting = _before;
    }
}
