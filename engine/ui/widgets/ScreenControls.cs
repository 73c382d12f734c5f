namespace Engine.UI;

/// <summary>Holds sticks and buttons that are there only for a finger or a free mouse, and fade for players with keys or a gamepad.</summary>
public sealed class ScreenControls : Widget
{
    public ScreenControls()
    {
        (Mirrors, Alpha) = (false, 0);
        this.Filling();
    }

    protected override void OnFrame(float seconds)
    {
        var wanted = Host?.Input.WantsScreenControls == true;
        PassesInput = !wanted;
        Alpha = Math.Clamp(Alpha + (wanted ? seconds : -seconds) * 6, 0, 1);
    }
}
