namespace Engine.Rendering;

/// <summary>Shows triangles that stay where they are, for as long as its object is active.</summary>
public sealed class StaticMeshRenderer(StaticMesh mesh) : Component
{
    protected override void OnActivated() => RenderWorld.Main.Add(mesh);
    protected override void OnDeactivated() => RenderWorld.Main.Remove(mesh);
}
