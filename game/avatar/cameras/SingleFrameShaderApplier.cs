using Engine.Rendering;

namespace Game.Avatar;

/// <summary>
/// Keeps a single moment of the world as a picture, as large as the window. Whoever asked for it disposes of it. There is
/// none where the game runs unseen.
/// </summary>
public static class SingleFrameShaderApplier
{
    /// <summary>What a camera sees now; without one, what the player sees.</summary>
    public static WorldPhoto? CaptureGameView(VirtualCamera? camera = null)
    {
        if (GameWindow.Renderer is not { } renderer) return null;
        var photo = new WorldPhoto(GameWindow.Width, GameWindow.Height);
        renderer.Take(photo, RenderWorld.Main, camera?.View ?? Cameras.View, Clock.Now);
        return photo;
    }

    /// <summary>The same, drawn through a shader out of assets/shaders.</summary>
    public static WorldPhoto? CaptureScreenWithShader(string shader, VirtualCamera? camera = null)
    {
        var photo = CaptureGameView(camera);
        if (photo is not null) GameWindow.Renderer!.Redraw(photo, shader);
        return photo;
    }
}
