namespace Engine.UI;

/// <summary>Dragging here turns the view, as moving a captured mouse does.</summary>
public sealed class LookArea : Widget, IPressable
{
    public LookArea()
    {
        BlocksInput = true;
        this.Filling();
    }

    bool IPressable.YieldsToScrolling => false;
    public void OnPressed(Press press) { }
    public void OnDragged(Press press) => Host?.Input.AddLook(press.Moved * Host.PixelsPerUnit);
    public void OnReleased(Press press, bool inside) { }
}
