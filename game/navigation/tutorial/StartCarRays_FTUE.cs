/*
 * Draws a ring of light bands and glitter round the first of the fake cars until the player enters
 * a vehicle. Furnish makes the object only while the save says that no first car was entered. Each
 * late frame moves it to the car, and Draw builds the bands from that place and the car's size.
 * Entering any vehicle calls End, after which _shown runs down to 0 and the object is destroyed.
 */
using Engine.Rendering;
using Game.Content;
using Game.Saves;
using Game.Services;
using Game.Vehicles;

namespace Game.Navigation;

/// <summary>Light that rises round the car in which a newcomer begins, until he has sat in one.</summary>
public sealed class StartCarRays_FTUE : Component, IEffect
{
    private const int Rays = 22, RingPieces = 64;
    private const float Around = 0.34f, RingWidth = 0.1f, Height = 3.1f, Leaning = 0.7f, WidthBelow = 0.16f, WidthAbove = 0.62f, Turning = 0.12f;
    /// <summary>
    /// SeenFrom and WholeFrom are distances from the eye to a ray's foot: unseen up to 1.5, half
    /// strength at 2.75, whole from 4.
    /// </summary>
    private const float FadeTime = 0.6f, SeenFrom = 1.5f, WholeFrom = 4;
    private static readonly Vector3 Gold = Colours.Srgb("ui_gold"), Light = Vector3.Lerp(Gold, Vector3.One, 0.25f);

    private ParticleEmitter _glitter = null!;
    private float _shown = 1;
    private bool _isFound;

    /// <summary>
    /// Looked up anew at each use, and null while the list is empty, so callers must manage without
    /// it.
    /// </summary>
    private static EnterExitVehicle? Car => FakeCarsHandler.Instance.AllFakeCar is [var first, ..] ? first.orignalVehicle : null;

    /// <summary>Only for who has never sat in a car.</summary>
    public static void Furnish()
    {
        if (!SaveDataManager.SaveData.firstDefaultCarEntered) new SceneObject("Rays at the first car").Add(new StartCarRays_FTUE());
    }

    protected override void OnCreated() => _glitter = Object.Add(new ParticleEmitter(ParticleStyles.CarGlitter)).Play();

    protected override void OnActivated()
    {
        RenderWorld.Main.Add(this);
        EnterExitPlayer.OnPlayerEnteredAVehicle += End;
    }

    protected override void OnDeactivated() => RenderWorld.Main.Remove(this);

    protected override void OnLateFrame()
    {
        if (Car is { } car) Transform.Place(car.Transform.DrawnPosition, Rotations.Yaw(car.Transform.Yaw));
        // The clamp makes the fade end at exactly 0, which Draw tests for.
        if (_isFound) _shown = MathF.Max(0, _shown - Clock.FrameTime / FadeTime);
    }

    private void End(EnterExitPlayer player, EnterExitVehicle vehicle)
    {
        // A further entry before the object is gone must not report the event or plan the
        // destruction again.
        if (_isFound) return;
        _isFound = true;
        _glitter.Stop();
        Events.Design.FTUE.FirsDefaultCarEntered();
        // What still glitters in the air goes out by itself.
        After(ParticleStyles.CarGlitter.Life.High, Object.Destroy);
    }

    void IEffect.Draw(EffectCanvas canvas)
    {
        if (_shown == 0 || Car is not { Model.Shape.Size: var size }) return;
        var (across, along) = (Transform.Right * (size.X / 2 + Around), Transform.Forward * (size.Z / 2 + Around));
        var time = Clock.Phase;
        for (var i = 0; i < Rays; i++)
        {
            // Rays stand 1/22 of the ring apart; dividing by Tau turns radians into the part of a
            // circle that OnRing takes.
            var from = Transform.Position + OnRing(across, along, (float)i / Rays + time * Turning / MathF.Tau);
            // Each breathes in its own time.
            var breath = 0.5f + 0.5f * MathF.Sin(time * (1.1f + i % 3 * 0.3f) + i * 2.4f);
            // The height swings between 0.45 and 1 times 3.1, so from about 1.4 to 3.1, while the
            // top leans 0.7 outwards.
            var to = from + Vector3.UnitY * (Height * (0.45f + 0.55f * breath)) + Vector3.Normalize(from - Transform.Position) * Leaning;
            var toEye = canvas.View.Position - from;
            // Perpendicular to both the ray and the line of sight, so the band shows the camera
            // its flat side. Seen straight along the ray there is no such direction, and
            // normalizing would give NaN.
            var side = Vector3.Cross(to - from, toEye);
            if (side.LengthSquared() < 1e-6f) continue;
            // Halved, so that WidthBelow and WidthAbove are whole widths from edge to edge.
            side = Vector3.Normalize(side) / 2;
            // From within it would be a sheet before the eyes.
            var near = Math.Clamp((toEye.Length() - SeenFrom) / (WholeFrom - SeenFrom), 0, 1);
            canvas.Band(from - side * WidthBelow, from + side * WidthBelow, to - side * WidthAbove, to + side * WidthAbove,
                new(Light, (0.3f + 0.5f * breath) * near * _shown), new(Light, 0));
        }
        // Over the rays' feet.
        DrawRing(canvas, across, along);
    }

    private void DrawRing(EffectCanvas canvas, Vector3 across, Vector3 along)
    {
        var middle = Transform.Position + Vector3.UnitY * 0.05f;
        canvas.Quad(Sprite.Puff, middle, across * 1.8f, along * 1.4f, new(Light, 0.5f * _shown));
        for (var i = 0; i < RingPieces; i++)
        {
            // The last piece ends at part 1, the same point as part 0, which closes the ring.
            var (from, to) = (OnRing(across, along, (float)i / RingPieces), OnRing(across, along, (i + 1f) / RingPieces));
            var (outwards, next) = (Vector3.Normalize(from) * RingWidth, Vector3.Normalize(to) * RingWidth);
            canvas.Band(middle + from - outwards, middle + from + outwards, middle + to - next, middle + to + next, new(Gold, 0.9f * _shown), new(Gold, 0.9f * _shown));
        }
    }

    /// <summary>Round, but with room for a car's corners.</summary>
    /// <param name="part">0 to 1 is once round the car.</param>
    private static Vector3 OnRing(Vector3 across, Vector3 along, float part)
    {
        var (sin, cos) = MathF.SinCos(part * MathF.Tau);
        // Puts the point on a rounded square stretched to the car. At 45 degrees 0.707 is divided
        // by 0.841, so the ring reaches 0.84 of both half-sizes where an ellipse reaches 0.71; at
        // 0 degrees nothing changes.
        return (across * sin + along * cos) / MathF.Sqrt(MathF.Sqrt(MathF.Pow(sin, 4) + MathF.Pow(cos, 4)));
    }
}
