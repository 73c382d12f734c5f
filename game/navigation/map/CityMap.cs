using Engine.Platform;
using Engine.Rendering;
using Game.World;

namespace Game.Navigation;

/// <summary>The drawing of the city that both maps show. It is made in the background; until then there is none.</summary>
public static class CityMap
{
    private const float Sharpness = 2.5f;

    private static readonly Lazy<Task<MapPicture>> Drawing = new(() => Background.Run(() => MapPicture.Draw(CityScene.Plan, Sharpness, kept: true)));
    private static PixelPicture? _shown;

    public static void Prepare() => _ = Drawing.Value;

    public static bool IsReady => Drawing.Value.IsCompletedSuccessfully;

    public static MapPicture Picture => Drawing.Value.Result;

    public static uint Texture
    {
        get
        {
            if (!IsReady) return 0;
            _shown ??= new PixelPicture(Picture.Width, Picture.Height, Picture.TakePixels());
            return _shown.Texture;
        }
    }

    /// <summary>Leads from metres (east, south) to the texture's own measure.</summary>
    public static Matrix3x2 ToUv => Matrix3x2.CreateTranslation(-Picture.NorthWest)
        * Matrix3x2.CreateScale(Picture.Scale / Picture.Width, Picture.Scale / Picture.Height);
}
