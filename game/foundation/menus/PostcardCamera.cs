/*
 * Drives a virtual camera through the postcards in a loop until FlyHome is called. Each late frame
 * moves the camera along the current card, or, once _sky is set, down from the sky to the hero's
 * view. Changes of card and the start of the landing happen inside Blink, while the cover hides
 * the picture. After landing the object destroys itself.
 */
using System.Numerics;
using Engine;
using Engine.Rendering;
using Engine.UI;
using Game.Avatar;
using Game.Content;

namespace Game.Foundation;

/// <summary>One slow ride of the camera.</summary>
public sealed record Postcard(Vector3 From, Vector3 To, Vector3 LookAt);

/// <summary>Shows the town in slow rides, and at the end falls out of the sky to where the hero stands.</summary>
public sealed class PostcardCamera : Component
{
    private const float RideTime = 11, BlinkTime = 0.45f, LandingTime = 1.9f;
    private const float SkyHeight = 42, SkyDistance = 34;

    private readonly Cover _blink = new(Theme.Colour("haze")) { Alpha = 0, Visible = false, PassesInput = true };
    private VirtualCamera _camera = null!;
    private int _card;
    private float _time;
    private CameraView? _sky;

    /// <summary>Brings the picture to the hero, and then goes.</summary>
    public void FlyHome() => Blink(() =>
    {
        (_sky, _time) = (AboveHero(), 0);
        MoveTo(_sky.Value);
    });

    protected override void OnCreated()
    {
        _camera = Object.Add(new VirtualCamera { Priority = 500, BlendTime = 0 });
        GameWindow.Canvas.Hud.Add(_blink);
        Ride();
    }

    protected override void OnLateFrame()
    {
        _time += Clock.RealFrameTime;
        if (_sky is { } sky) Land(sky);
        else Ride();
    }

    /// <summary>
    /// The cover hangs in the canvas and not on this object, so it has to be removed separately.
    /// </summary>
    protected override void OnDestroyed() => _blink.Destroy();

    private void Ride()
    {
        var card = Postcards.All[_card];
        var at = Vector3.Lerp(card.From, card.To, _time / RideTime);
        MoveTo(CameraView.Looking(at, card.LookAt));
        // The blink starts at 11 - 0.45 = 10.55 seconds, to cover the picture as the ride ends.
        // The Visible check keeps the following frames from starting another.
        if (_time < RideTime - BlinkTime || _blink.Visible) return;
        Blink(() => (_card, _time) = ((_card + 1) % Postcards.All.Length, 0));
    }

    private void Land(in CameraView sky)
    {
        var t = Eases.InOutQuad(MathF.Min(1, _time / LandingTime));
        // The hero's view is read each frame, so the landing ends at the right place even if he
        // moves.
        if (HeroView is { } home) MoveTo(CameraView.Blend(sky, home, t));
        if (t < 1) return;
        Object.Destroy();
        Cameras.Cut();
    }

    private static CameraView? HeroView => CameraControllerBase.Instance?.Camera.View;

    private static CameraView AboveHero()
    {
        if (HeroView is not { } home) return Cameras.View;
        // Dropping the height before normalizing keeps the full distance behind the hero, however
        // steeply his camera looks.
        var back = -home.Forward with { Y = 0 };
        var from = home.Position + Vector3.Normalize(back) * SkyDistance + Vector3.UnitY * SkyHeight;
        return CameraView.Looking(from, home.Position + home.Forward * 6);
    }

    private void MoveTo(in CameraView view)
    {
        Transform.Place(view.Position, view.Rotation);
        _camera.FieldOfView = view.FieldOfView;
    }

    /// <summary>Nobody sees the cut, nor the houses that come near at once.</summary>
    private void Blink(Action cut)
    {
        _blink.FadeIn(BlinkTime).Then(() =>
        {
            cut();
            Tween.Call(0.15f, () => _blink.FadeOut(BlinkTime)).InRealTime().For(_blink);
        });
    }
}
