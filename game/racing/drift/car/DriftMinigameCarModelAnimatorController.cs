/*
 * Follows the slides of the player's car and turns them into a lean, two ground trails and a
 * charge for the boost. OnFrame decides when a slide begins and ends, gathers its seconds and
 * feeds the ring; OnStep draws the trails from the same state. Enough seconds make the boost
 * ready, ActivateBoost spends them, and EndBoost drains the ring and clears the flags. RegisterCar
 * has to run first, as it brings the car and its trails; until then nothing is driven.
 */
using Engine.Audio;
using Engine.Rendering;
using Engine.UI;
using Game.Content;
using Game.Hud;
using Game.Vehicles;

namespace Game.Racing;

/// <summary>A body that leans into its slide, tail lights that draw lines through a slide, and a boost that is earned by sliding.</summary>
public sealed class DriftMinigameCarModelAnimatorController : Component
{
    /// <summary>Radians for each metre a second that it slides sideways.</summary>
    private const float LeanEachMetre = 0.032f, MostLean = 0.28f, LeanSharpness = 5;
    private static readonly Vector4 Warm = new(1, 0.36f, 0.08f, 0.75f), Intense = new(0.1f, 0.85f, 1, 0.9f);

    private readonly ProgressRing NitroFillImage = new(92, "nitro") { Colour = Theme.Gold };
    private readonly Row _button;
    private readonly Widget _ready;
    private GroundTrail? m_LeftTrail, m_RightTrail;
    private RaceCarPhysics? m_CarController;
    private bool m_IsDrifting;
    /// <summary>
    /// Kept from slide to slide, and set to zero by a boost or a new car.
    /// </summary>
    private float m_DriftingTime;

    public DriftMinigameCarModelAnimatorController()
    {
        _ready = new Row(6) { new KeyHint(PlayerActions.Boost, 40) { OnScreen = "nitro" }, new Label(DriftTexts.Boost, TextStyle.Hud with { Size = 26, Colour = Theme.Gem }) };
        _ready.Visible = false;
        _button = new Row(12) { NitroFillImage, _ready };
        _button.PassesInput = true;
    }

    public static Signal OnStartDrifting { get; set; } = new();
    /// <summary>Carries the seconds that count for the boost.</summary>
    public static Signal<float> OnEndDrifting { get; set; } = new();

    /// <summary>Seconds of sliding that earn one boost; several slides add up.</summary>
    public float minimumDriftTimeForBoost { get; init; } = 6.2f;
    /// <summary>
    /// Stays true through the boost itself, until EndBoost clears it; Boosting is what stops a
    /// second start.
    /// </summary>
    public bool BoostButtonActive { get; private set; }
    public bool Boosting { get; private set; }
    /// <summary>
    /// With the default of 6.2 seconds, 3.1 seconds of sliding give 0.5; longer sliding stays at 1.
    /// </summary>
    public float Charge => Math.Clamp(m_DriftingTime / minimumDriftTimeForBoost, 0, 1);

    public void ActivateBoost()
    {
        // A press does nothing before the charge is full, during a boost or without a living car.
        if (!BoostButtonActive || Boosting || m_CarController.Alive() is not { } car) return;
        car.Booster.StartBoost();
        (Boosting, m_DriftingTime, _ready.Visible) = (true, 0, false);
        Mixer.Main.PlayOnce(Sounds.BoostStart, group: SoundsManager.Machines);
        Run(EndBoost(car));
    }

    protected override void OnActivated() => DriftMinigameCarEnterExitHandler.OnCarEnter += RegisterCar;
    protected override void OnFirstFrame() => GameHud.Instance?[HudPlace.Prompt].Add(_button);
    protected override void OnDestroyed() => _button.Destroy();

    protected override void OnFrame()
    {
        var car = m_CarController.Alive();
        _button.Visible = car is { canControl: true };
        // Fingers have a button of their own, and little room beside the dial, which tells the same.
        NitroFillImage.Visible = !GameWindow.Input.WantsScreenControls;
        if (car is null) return;
        // A slide has to begin with the throttle down, but letting go does not end it; only the
        // car's own driftingNow does.
        if (car.driftingNow && car.throttleInput > 0 && !m_IsDrifting)
        {
            m_IsDrifting = true;
            OnStartDrifting.Invoke();
        }
        // Sliding during a boost earns nothing, so the next charge starts from zero when the boost
        // is over.
        if (m_IsDrifting && !Boosting)
        {
            m_DriftingTime += Clock.FrameTime;
            if (m_DriftingTime >= minimumDriftTimeForBoost && !BoostButtonActive) MakeReady();
        }
        if (m_IsDrifting && !car.driftingNow)
        {
            m_IsDrifting = false;
            // Sends the gathered total and not the length of this slide: after slides of 2 and 3
            // seconds it carries 5.
            OnEndDrifting.Invoke(m_DriftingTime);
        }
        // During a boost EndBoost writes the ring instead.
        if (!Boosting) NitroFillImage.Value = Charge;
        // The booster is fed from the ring, on a scale of 0 to 100, so the ring's value is more
        // than display: it also drains the booster during a boost.
        car.Booster.nitrous = NitroFillImage.Value * 100;
        if (PlayerActions.Boost.Pressed && car.canControl) ActivateBoost();
        Lean(car);
    }

    protected override void OnStep()
    {
        // RegisterCar sets both trails together with the car, so with a car here they are not
        // null.
        if (m_CarController.Alive() is not { } car) return;
        var shape = car.Get<CarModel>()!.Shape;
        DrawTrail(m_LeftTrail!, car, -shape.BodyMax.X * 0.8f, shape.BodyMax.Z);
        DrawTrail(m_RightTrail!, car, shape.BodyMax.X * 0.8f, shape.BodyMax.Z);
    }

    private void Lean(RaceCarPhysics car)
    {
        var model = car.Get<CarModel>()!;
        var aside = m_IsDrifting ? car.Transform.DirectionToLocal(car.Body.Velocity).X : 0;
        // Leans against the sideways speed: 5 metres a second give 0.16 radians, and the limit is
        // reached at 8.75. Outside a slide the goal is zero, so the body rights itself.
        var wanted = Math.Clamp(-aside * LeanEachMetre, -MostLean, MostLean);
        // Closes a share of the gap that depends on time and not on frame rate, about 63 percent
        // in 0.2 seconds.
        model.Lean += (wanted - model.Lean) * (1 - MathF.Exp(-LeanSharpness * Clock.FrameTime));
    }

    private void RegisterCar(RaceCarPhysics car)
    {
        // Ends a boost routine left from the last car, which would otherwise go on writing the
        // ring and clear the flags of the new one.
        StopRoutines();
        m_CarController = car;
        (m_IsDrifting, m_DriftingTime) = (false, 0);
        BoostButtonActive = Boosting = _ready.Visible = false;
        (m_LeftTrail, m_RightTrail) = (Trail(), Trail());

        // Made as a child of the car, so each new car needs its own pair.
        GroundTrail Trail() => new SceneObject("Drift trail", car.Object).Add(new GroundTrail { Width = 0.24f, FadeTime = 1.6f, Colour = Warm });
    }

    private void MakeReady()
    {
        (BoostButtonActive, _ready.Visible) = (true, true);
        _button.Punch(0.3f);
        Mixer.Main.PlayOnce(Sounds.Achievement, 0.4f);
    }

    private IEnumerable<Wait> EndBoost(RaceCarPhysics car)
    {
        // The ring falls from 1 to 0 over the boost time; the flags are cleared only after that,
        // and OnFrame then shows the charge again.
        for (var left = car.Booster.BoostTime; left > 0; left -= Clock.FrameTime)
        {
            NitroFillImage.Value = left / car.Booster.BoostTime;
            yield return Wait.Frame;
        }
        (BoostButtonActive, Boosting) = (false, false);
    }

    private void DrawTrail(GroundTrail trail, RaceCarPhysics car, float aside, float behind)
    {
        // Lifting breaks the line, so no stroke joins two slides or crosses a jump.
        if (!m_IsDrifting || !car.isGrounded)
        {
            trail.Lift();
            return;
        }
        trail.Colour = BoostButtonActive ? Intense : Warm;
        // Turns a spot at the car's tail, 5 centimetres above its origin, into a place in the
        // world.
        var point = Vector3.Transform(new Vector3(aside, 0.05f, behind), Matrix4x4.CreateFromQuaternion(car.Transform.Rotation)) + car.Transform.Position;
        trail.Draw(point, Vector3.UnitY, 1);
    }
}
