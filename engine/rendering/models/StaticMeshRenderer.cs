namespace Engine.Rendering;

/// <summary>Shows triangles that stay where they are, for as long as its object is active.</summary>
public sealed class StaticMeshRenderer(StaticMesh mesh) : Component
{
    // The world forgets the triangles of what is taken out of it.
    protected override void OnCreated() => RenderWorld.Main.Add(mesh).Visible = false;
    protected override void OnActivated() => mesh.Visible = true;
    protected override void OnDeactivated() => mesh.Visible = false;
    protected override void OnDestroyed() => RenderWorld.Main.Remove(mesh);
}
