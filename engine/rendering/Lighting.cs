namespace Engine.Rendering;

/// <summary>Sun, sky and air. Light is linear; the colours of the air are what the eye sees on the screen.</summary>
public sealed class Lighting
{
    /// <summary>From any place towards the sun.</summary>
    public Vector3 ToSun { get; set; } = Vector3.Normalize(new Vector3(-0.62f, 0.56f, 0.52f));
    public Vector3 SunLight { get; set; } = new(1.80f, 1.32f, 0.95f);
    public Vector3 SkyLight { get; set; } = new(0.52f, 0.53f, 0.58f);
    /// <summary>What sunlit ground throws back up.</summary>
    public Vector3 GroundLight { get; set; } = new(0.44f, 0.33f, 0.27f);

    public Vector3 Haze { get; set; } = Colours.Srgb("#E7DCCF");
    public Vector3 HazeTowardsSun { get; set; } = Colours.Srgb("#FFDCA0");
    public Vector3 MidSky { get; set; } = Colours.Srgb("#9CCBDB");
    public Vector3 Zenith { get; set; } = Colours.Srgb("#4A93C4");

    /// <summary>The distance at which about two thirds of a thing are lost in the haze.</summary>
    public float ClearSight { get; set; } = 1050;
    public float Wind { get; set; } = 1;
    /// <summary>0 no shadows at all, 1 no sun in them.</summary>
    public float ShadowDepth { get; set; } = 1;
}
