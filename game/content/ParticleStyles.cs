/*
 * Holds the recipes for particle effects, from tyre smoke to fireworks, as ParticleStyle values
 * that other code picks by name; nothing is emitted or moved here. Styles that stream set a Rate,
 * and there Rate times the longest Life stays below MostAtOnce; bursts leave Rate at its default.
 * Fields are filled from top to bottom, so a style must stand above those that copy it using with.
 * Such a copy keeps whatever it does not name, so an edit to Blast, Exhaust, PickUp, Firework or
 * Splinters reaches the styles built on it. PaintSplashes is filled differently: InColour builds
 * one style for each colour listed.
 */
using Engine.Rendering;

namespace Game.Content;

/// <summary>Every kind of particle in the game.</summary>
public static class ParticleStyles
{
    /// <summary>
    /// A puff swells from 0.5 to 2.8 times its Size while Opacity falls to 0, so the widest cloud
    /// is also the faintest and none vanishes with a jerk: one of 1.1 ends at about 3.1. At 45 with
    /// a longest Life of 1.7, one stream keeps about 77 alive, well under 200.
    /// </summary>
    public static readonly ParticleStyle TyreSmoke = new()
    {
        Sprite = Sprite.Cloud, Rate = 45, MostAtOnce = 200, Life = (0.9f, 1.7f), Size = (0.7f, 1.1f), SizeOverLife = [0.5f, 1.6f, 2.8f],
        Colours = ["#FFFBF2", "#E9E2DC"], Opacity = [0.25f, 0.6f, 0.32f, 0], Speed = (0.4f, 1.2f), Spread = 0.9f, Inherit = 0.35f,
        Gravity = -0.5f, Drag = 1.4f, Spin = (0.1f, 0.7f),
    };

    /// <summary>
    /// Opacity starts at 0 where TyreSmoke starts at 0.25, so dust gathers in the air instead of
    /// springing from the wheel. The slightly positive Gravity lets it settle, while smoke has a
    /// negative one and rises. The longest-lived puffs come to 36 × 2.2, about 79 of the 150
    /// allowed.
    /// </summary>
    public static readonly ParticleStyle SandDust = new()
    {
        Sprite = Sprite.Cloud, Rate = 36, MostAtOnce = 150, Life = (1.0f, 2.2f), Size = (0.7f, 1.3f), SizeOverLife = [0.5f, 1.7f, 3.2f],
        Colours = ["#E9CB98", "#E4C795"], Opacity = [0, 0.5f, 0.28f, 0], Speed = (0.6f, 1.8f), Spread = 0.8f, Inherit = 0.2f,
        Gravity = 0.1f, Drag = 1.3f, Spin = (0.1f, 0.6f),
    };

    /// <summary>A small puff at the feet for each step, landing and roll.</summary>
    public static readonly ParticleStyle StepDust = new()
    {
        Sprite = Sprite.Puff, MostAtOnce = 60, Life = (0.35f, 0.7f), Size = (0.18f, 0.34f), SizeOverLife = [0.5f, 1.4f, 1.8f],
        Colours = ["sand_light"], Opacity = [0.55f, 0.3f, 0], Speed = (0.4f, 1.1f), Spread = 1.3f, Drag = 3,
    };

    /// <summary>
    /// Speed is at most 0.15, so puffs hang close to where they were let out and together draw the
    /// path of the flight. That needs them dense: a Rate of 120 over a Life of 0.5 gives up to 60
    /// at once, half of MostAtOnce. Shrinking to 0.3 tapers the tail.
    /// </summary>
    public static readonly ParticleStyle RockTrail = new()
    {
        Sprite = Sprite.Puff, Rate = 120, MostAtOnce = 120, Life = (0.25f, 0.5f), Size = (0.10f, 0.16f), SizeOverLife = [1, 0.9f, 0.3f],
        Colours = ["limewash"], Opacity = [0.55f, 0.35f, 0], Speed = (0, 0.15f), Spread = 1,
    };

    /// <summary>From the spray guns around a car, in whatever colour it gets.</summary>
    public static readonly ParticleStyle PaintMist = new()
    {
        Sprite = Sprite.Cloud, Rate = 60, MostAtOnce = 160, Life = (0.7f, 1.4f), Size = (0.5f, 0.9f), SizeOverLife = [0.5f, 1.5f, 2.2f],
        Colours = ["white"], Opacity = [0, 0.55f, 0.3f, 0], Speed = (0.3f, 1.0f), Spread = 1.5f, Room = new(1.4f, 0.5f, 2.4f), Drag = 1.2f, Spin = (0.1f, 0.6f),
    };

    /// <summary>What the hero sees who has hit the ground with his head.</summary>
    public static readonly ParticleStyle SeeingStars = new()
    {
        Sprite = Sprite.Star, Rate = 7, MostAtOnce = 12, Life = (0.7f, 1.1f), Size = (0.16f, 0.26f), SizeOverLife = [0.4f, 1, 0.7f],
        Colours = ["ui_gold", "white"], Opacity = [0, 1, 0.9f, 0], LitByDay = false, Speed = (0.2f, 0.5f), Spread = 1.4f, Gravity = -0.4f, Spin = (1, 3), Room = new(0.5f, 0.05f, 0.5f),
    };

    /// <summary>
    /// TankExhaust copies this, so a change to Rate, Life, Speed, Spread, Inherit, Drag or
    /// SizeOverLife shows on tanks too. With 14 × 0.9 no more than about 13 puffs of one stream
    /// live at once.
    /// </summary>
    public static readonly ParticleStyle Exhaust = new()
    {
        Sprite = Sprite.Puff, Rate = 14, MostAtOnce = 40, Life = (0.5f, 0.9f), Size = (0.12f, 0.2f), SizeOverLife = [0.6f, 2.4f],
        Colours = ["#CFC8C4"], Opacity = [0.35f, 0], Speed = (0.6f, 1.1f), Spread = 0.2f, Inherit = 0.5f, Gravity = -0.4f, Drag = 1,
    };

    /// <summary>From a car that has had enough.</summary>
    public static readonly ParticleStyle EngineSmoke = new()
    {
        Sprite = Sprite.Cloud, Rate = 16, MostAtOnce = 90, Life = (1.6f, 3.0f), Size = (0.5f, 0.9f), SizeOverLife = [0.5f, 1.6f, 3.4f],
        Colours = ["#4A4550", "#8B8589"], Opacity = [0, 0.7f, 0.45f, 0], Speed = (1.0f, 1.8f), Spread = 0.3f, Gravity = -0.7f, Drag = 0.5f, Spin = (0.1f, 0.6f),
    };

    /// <summary>
    /// Colours are in order of age, from pale yellow through orange to red, as ColourByLot is not
    /// set; shuffling them would make the flame cool the wrong way. SizeOverLife ends at 0.3 so
    /// that tongues narrow as they rise on the negative Gravity. LitByDay is off because fire must
    /// stay bright at night.
    /// </summary>
    public static readonly ParticleStyle Fire = new()
    {
        Sprite = Sprite.Cloud, Rate = 40, MostAtOnce = 80, Life = (0.4f, 0.8f), Size = (0.5f, 0.9f), SizeOverLife = [0.7f, 1.2f, 0.3f],
        Colours = ["#FFE9A0", "#FF9A2E", "#D9431E"], Opacity = [0.2f, 0.95f, 0], Shine = 0.6f, LitByDay = false,
        Speed = (1.6f, 2.6f), Spread = 0.35f, Gravity = -1.5f, Spin = (0.5f, 2),
    };

    /// <summary>From the exhaust of a car on nitro.</summary>
    public static readonly ParticleStyle BoostFlame = new()
    {
        Sprite = Sprite.Puff, Rate = 160, MostAtOnce = 70, Life = (0.10f, 0.22f), Size = (0.26f, 0.36f), SizeOverLife = [0.8f, 1, 0.2f],
        Colours = ["#BFE8FF", "#5AA8FF", "#FF8A3A"], Opacity = [1, 0.8f, 0], Shine = 1, LitByDay = false, Speed = (2, 4.5f), Spread = 0.08f, Inherit = 1,
    };

    /// <summary>
    /// One cloud plays both flame and smoke: its colours go from pale yellow and orange to brown
    /// and grey as it ages. Opacity starts at full, since a blast must be there at once. The high
    /// Drag brakes the outward Speed of up to 8, so the ball bursts open and then hangs. ShellBlast
    /// takes over all but Life, Size and Speed.
    /// </summary>
    public static readonly ParticleStyle Blast = new()
    {
        Sprite = Sprite.Cloud, MostAtOnce = 80, Life = (0.5f, 1.5f), Size = (1.2f, 2.6f), SizeOverLife = [0.3f, 1.3f, 1.9f],
        Colours = ["#FFF1B8", "#FF9A2E", "#6B4A44", "#5B5356"], Opacity = [1, 0.95f, 0.6f, 0], Shine = 0.15f, LitByDay = false,
        Speed = (2, 8), Spread = 1.5f, Drag = 3.2f, Gravity = -1, Spin = (0.2f, 1.4f),
    };

    /// <summary>
    /// Inherit of 1 hands the smoke the whole motion of its source, where TyreSmoke takes 0.35. The
    /// largest puff grows to 3.6 × 2 = 7.2, so a few cover much of the view; mind that before
    /// raising MostAtOnce.
    /// </summary>
    public static readonly ParticleStyle CannonSmoke = new()
    {
        Sprite = Sprite.Cloud, MostAtOnce = 100, Life = (1.6f, 3.4f), Size = (1.6f, 3.6f), SizeOverLife = [0.4f, 1.3f, 2],
        Colours = ["#FFFFFF", "#E9E4DC"], Opacity = [0.85f, 0.6f, 0], Speed = (1, 6), Spread = 1.1f, Drag = 2.6f, Gravity = -0.5f, Spin = (0.2f, 0.9f), Inherit = 1,
    };

    /// <summary>Before the muzzle of a tank, for the blink of an eye.</summary>
    public static readonly ParticleStyle MuzzleFire = new()
    {
        Sprite = Sprite.Cloud, MostAtOnce = 40, Life = (0.09f, 0.24f), Size = (0.7f, 1.3f), SizeOverLife = [0.5f, 1.2f, 0.6f],
        Colours = ["#FFF7D0", "#FFC247", "#FF7A22"], Opacity = [1, 0.9f, 0], Shine = 0.7f, LitByDay = false, Speed = (1, 5), Spread = 1.2f, Inherit = 1, Spin = (1, 4),
    };

    /// <summary>
    /// Lives 0.5 to 1.2 against at most 0.24 for MuzzleFire, so smoke is still there when the flash
    /// has gone. Keep its shortest Life above the longest of the fire, or the two go out together.
    /// Unlike the fire it does not switch LitByDay off.
    /// </summary>
    public static readonly ParticleStyle MuzzleSmoke = new()
    {
        Sprite = Sprite.Cloud, MostAtOnce = 60, Life = (0.5f, 1.2f), Size = (0.6f, 1.2f), SizeOverLife = [0.5f, 1.5f, 2.2f],
        Colours = ["#FFFFFF", "#D9D2C8"], Opacity = [0.6f, 0.35f, 0], Speed = (0.5f, 2.5f), Spread = 1.4f, Drag = 3, Gravity = -0.4f, Inherit = 1, Spin = (0.2f, 1),
    };

    /// <summary>
    /// The colour goes from a warm glow to off-white with age, so the trail is hot near the shell
    /// and smoky behind it. Speed of at most 0.3 keeps it on the line of flight. Up to 90 × 0.55,
    /// about 50 puffs, live at once.
    /// </summary>
    public static readonly ParticleStyle ShellTrail = new()
    {
        Sprite = Sprite.Puff, Rate = 90, MostAtOnce = 90, Life = (0.25f, 0.55f), Size = (0.22f, 0.34f), SizeOverLife = [1, 1.4f, 0.4f],
        Colours = ["#FFD27A", "#F4EDE4"], Opacity = [0.8f, 0.45f, 0], Speed = (0, 0.3f), Spread = 1.5f,
    };

    /// <summary>Air that rushes past a tank at speed.</summary>
    public static readonly ParticleStyle SpeedStreaks = new()
    {
        Sprite = Sprite.Band, MostAtOnce = 40, Life = (0.35f, 0.55f), Size = (0.035f, 0.06f), Colours = ["white"], Opacity = [0, 1, 0.8f, 0],
        LitByDay = false, Speed = (5, 8), Spread = 0.02f, Room = new(0.7f, 2, 1), Stretch = 0.65f,
    };

    /// <summary>Smaller than a burning car, over sooner.</summary>
    public static readonly ParticleStyle ShellBlast = Blast with { Life = (0.35f, 1.0f), Size = (1.1f, 2.3f), Speed = (2, 9) };

    /// <summary>
    /// Starts in the same sand colour as SandDust, so the ground thrown up matches what wheels
    /// raise. Its longest Life of 2.2 outlasts Blast at 1.5 and ShellBlast at 1.0, which leaves
    /// dust standing after the fire.
    /// </summary>
    public static readonly ParticleStyle BlastDust = new()
    {
        Sprite = Sprite.Cloud, MostAtOnce = 60, Life = (1.0f, 2.2f), Size = (1.2f, 2.4f), SizeOverLife = [0.4f, 1.3f, 1.9f],
        Colours = ["#E9CB98", "#CDB28C"], Opacity = [0.65f, 0.4f, 0], Speed = (2, 6), Spread = 1.5f, Drag = 2.6f, Gravity = -0.1f, Spin = (0.2f, 0.9f),
    };

    /// <summary>
    /// Twice the Size of Exhaust, darker and denser, and with double the lift. Rate and Life are
    /// still those of Exhaust, so about 13 puffs of one stream live at once; the higher MostAtOnce
    /// alone does not make it thicker.
    /// </summary>
    public static readonly ParticleStyle TankExhaust = Exhaust with { Size = (0.24f, 0.4f), Colours = ["#6E6866", "#A49C98"], Opacity = [0.5f, 0], Gravity = -0.8f, MostAtOnce = 60 };

    /// <summary>
    /// Gravity of 9 pulls them down in an arc and Bounce lets them hop where they land. Full Shine
    /// with LitByDay off keeps them glowing in the dark, and Opacity drops only in its last step,
    /// so they stay sharp nearly to the end.
    /// </summary>
    public static readonly ParticleStyle Sparks = new()
    {
        Sprite = Sprite.Spark, MostAtOnce = 160, Life = (0.3f, 0.8f), Size = (0.07f, 0.13f), Colours = ["#FFF4C8", "#FFB43A", "#FF6A1E"],
        Opacity = [1, 1, 0], Shine = 1, LitByDay = false, Speed = (3, 9), Spread = 1.0f, Gravity = 9, Stretch = 0.045f, Inherit = 0.4f, Bounce = 0.4f,
    };

    /// <summary>Glass, trim and paint that a crash knocks off.</summary>
    public static readonly ParticleStyle CrashBits = new()
    {
        Sprite = Sprite.Square, MostAtOnce = 60, Life = (0.9f, 1.8f), Size = (0.07f, 0.2f), Colours = ["#DDF2F5", "chrome", "rubber", "brake_light"], ColourByLot = true,
        Opacity = [1, 1, 0], Speed = (3, 8), Spread = 1.1f, Gravity = 9.8f, Drag = 0.4f, Spin = (6, 16), Tumbles = true, Inherit = 0.3f, Bounce = 0.35f,
    };

    /// <summary>Sweat and light where a glove lands.</summary>
    public static readonly ParticleStyle Impact = new()
    {
        Sprite = Sprite.Star, MostAtOnce = 60, Life = (0.15f, 0.35f), Size = (0.1f, 0.24f), SizeOverLife = [0.6f, 1.2f, 0.2f],
        Colours = ["white", "ui_gold"], Opacity = [1, 0.9f, 0], LitByDay = false, Speed = (1.5f, 4), Spread = 1.6f, Drag = 4,
    };

    /// <summary>
    /// ColourByLot gives each piece one colour for life; without it each would run through all six.
    /// Strong Drag against a mild Gravity makes pieces shoot up and then flutter down, and the long
    /// Life of up to 4 gives them time for it.
    /// </summary>
    public static readonly ParticleStyle Confetti = new()
    {
        Sprite = Sprite.Square, MostAtOnce = 220, Life = (2.2f, 4), Size = (0.10f, 0.17f),
        Colours = ["ui_primary", "ui_accent", "ui_gold", "ui_danger", "ui_xp", "ui_gem"], ColourByLot = true, Opacity = [1, 1, 1, 0],
        LitByDay = false, Speed = (5, 10), Spread = 0.5f, Gravity = 4, Drag = 1.9f, Spin = (3, 10), Tumbles = true,
    };

    /// <summary>Where something was picked up.</summary>
    public static readonly ParticleStyle PickUp = new()
    {
        Sprite = Sprite.Star, MostAtOnce = 60, Life = (0.4f, 0.8f), Size = (0.18f, 0.32f), SizeOverLife = [0.3f, 1.1f, 0],
        Colours = ["#FFF3B0", "ui_gold"], Opacity = [1, 1, 0.6f], Shine = 0.5f, LitByDay = false, Speed = (1.5f, 3.2f), Spread = 1.5f, Drag = 2.5f, Spin = (1, 4),
    };

    /// <summary>Round the car that waits for a newcomer.</summary>
    public static readonly ParticleStyle CarGlitter = PickUp with
    {
        Rate = 16, Life = (1.1f, 2), Size = (0.07f, 0.17f), SizeOverLife = [0, 1, 0.8f, 0], Speed = (0.35f, 0.9f), Spread = 0.3f, Drag = 0.2f, Room = new(1.3f, 0.3f, 2.5f),
    };

    /// <summary>A rocket that bursts in the sky.</summary>
    public static readonly ParticleStyle Firework = new()
    {
        Sprite = Sprite.Star, MostAtOnce = 450, Life = (1.8f, 3), Size = (4.5f, 8), SizeOverLife = [1, 1, 0.4f], Colours = ["ui_gold", "ui_danger", "ui_gem", "bougainvillea", "alien"],
        ColourByLot = true, Opacity = [1, 1, 0], Shine = 0.1f, LitByDay = false, Speed = (38, 64), Spread = MathF.PI, Drag = 1.4f, Gravity = 4, Spin = (1, 3),
    };

    /// <summary>What a cracker spits on its way up.</summary>
    public static readonly ParticleStyle Crackle = Firework with { Life = (0.5f, 1.1f), Size = (1.6f, 3), Colours = ["ui_gold", "limewash", "ui_danger"], Speed = (9, 20) };

    /// <summary>
    /// PickUp sets no Rate and neither does this, so it stays at the default. MostAtOnce goes from
    /// 60 to 300. The last Opacity of 0.6 does not show as a sudden end, because the inherited
    /// SizeOverLife shrinks each star to 0.
    /// </summary>
    public static readonly ParticleStyle RocketTrail = PickUp with { MostAtOnce = 300, Life = (0.6f, 1.1f), Size = (1.2f, 2.2f) };

    /// <summary>What planes draw into the sky on a feast day; give it colours.</summary>
    public static readonly ParticleStyle ShowSmoke = new()
    {
        Sprite = Sprite.Cloud, Rate = 26, MostAtOnce = 220, Life = (5, 7), Size = (1.4f, 2.2f), SizeOverLife = [0.6f, 2, 3.4f], Opacity = [0.9f, 0.7f, 0], Speed = (0, 0.4f), Spread = 1, Spin = (0.1f, 0.4f),
    };

    /// <summary>Of crates, benches and stalls.</summary>
    public static readonly ParticleStyle Splinters = new()
    {
        Sprite = Sprite.Square, MostAtOnce = 160, Life = (0.9f, 1.8f), Size = (0.06f, 0.19f), Colours = ["wood", "wood_light", "wood_dark"], ColourByLot = true,
        Opacity = [1, 1, 1, 0], Speed = (2, 6), Spread = 1.1f, Inherit = 0.8f, Gravity = 9, Spin = (3, 12), Tumbles = true, Bounce = 0.3f,
    };

    /// <summary>Of pots and walls.</summary>
    public static readonly ParticleStyle Shards = Splinters with { Colours = ["terracotta", "plaster_shade", "brick"], Size = (0.06f, 0.15f) };

    /// <summary>
    /// Gravity drops from 9 to 2.5 and Drag is added, so leaves float where splinters fall, and the
    /// longer Life lets them arrive. Speed, Spread, tumbling, Bounce and the draw of one colour for
    /// each piece still come from Splinters.
    /// </summary>
    public static readonly ParticleStyle TornLeaves = Splinters with
    {
        Sprite = Sprite.Leaf, Colours = ["palm", "palm_dark", "bougainvillea"], Size = (0.1f, 0.2f), Life = (1.4f, 2.8f), Gravity = 2.5f, Drag = 1.6f,
    };

    /// <summary>
    /// Falls, tumbles and bounces as Splinters do. Opacity starts at 0.9 instead of 1 to let a
    /// little through, and Shine is added for the glint.
    /// </summary>
    public static readonly ParticleStyle GlassShards = Splinters with
    {
        Colours = ["#E8F8FA", "#BFE4E6", "#9CCBD6"], Size = (0.05f, 0.2f), Opacity = [0.9f, 0.9f, 0.8f, 0], Speed = (1, 5), Shine = 0.25f,
    };

    /// <summary>
    /// The narrow Spread throws drops up as a column and Gravity of 9 brings them back. No Bounce
    /// is set, unlike on Sparks and CrashBits.
    /// </summary>
    public static readonly ParticleStyle Splash = new()
    {
        Sprite = Sprite.Drop, MostAtOnce = 120, Life = (0.5f, 1), Size = (0.10f, 0.24f), Colours = ["#EAF7F6", "#BFE4E6"], Opacity = [0.9f, 0.7f, 0],
        Speed = (2, 5), Spread = 0.6f, Gravity = 9,
    };

    /// <summary>Of whatever bursts, by its colour.</summary>
    public static readonly IReadOnlyDictionary<string, ParticleStyle> PaintSplashes =
        new[] { "ui_danger", "ui_gold", "ui_gem", "bougainvillea", "ui_primary", "turquoise", "alien" }.ToDictionary(static colour => colour, InColour);

    /// <summary>
    /// Runs once for each name while PaintSplashes is being filled, and the name becomes both the
    /// key and the single colour. A name listed twice would make ToDictionary throw and the whole
    /// class fail to initialise. Do not read fields declared below PaintSplashes here: they are not
    /// set yet when this runs.
    /// </summary>
    private static ParticleStyle InColour(string colour) => new()
    {
        Sprite = Sprite.Drop, MostAtOnce = 160, Life = (0.35f, 0.75f), Size = (0.08f, 0.22f), Colours = [colour], Opacity = [1, 1, 0],
        LitByDay = false, Speed = (1.5f, 5), Spread = 1.2f, Gravity = 11, Stretch = 0.03f, Inherit = 1,
    };

    /// <summary>
    /// Inherit of 1 carries the crumbs along with whoever drops them; otherwise someone walking
    /// would leave them behind in the air. At 0.02 to 0.05 they are tiny, so the three colours
    /// drawn by lot show only as a mix.
    /// </summary>
    public static readonly ParticleStyle Crumbs = new()
    {
        Sprite = Sprite.Square, MostAtOnce = 40, Life = (0.5f, 0.9f), Size = (0.02f, 0.05f), Colours = ["ui_gold", "container_red", "wood_light"], ColourByLot = true, Opacity = [1, 1, 0],
        Speed = (0.4f, 1.3f), Spread = 1.4f, Gravity = 7, Spin = (3, 9), Tumbles = true, Inherit = 1,
    };

    /// <summary>
    /// Gone within 0.28, so shots in quick succession do not pile up into a fog before the gun.
    /// Inherit of 1 keeps the puff with a moving shooter, and Drag of 4 stops its own small Speed
    /// almost at once.
    /// </summary>
    public static readonly ParticleStyle GunPuff = new()
    {
        Sprite = Sprite.Puff, MostAtOnce = 40, Life = (0.12f, 0.28f), Size = (0.10f, 0.2f), SizeOverLife = [0.5f, 1.6f], Colours = ["white"], Opacity = [0.55f, 0],
        LitByDay = false, Speed = (0.2f, 0.8f), Spread = 1.5f, Inherit = 1, Drag = 4,
    };

    /// <summary>Of a chicken that has had a hard landing.</summary>
    public static readonly ParticleStyle Feathers = new()
    {
        Sprite = Sprite.Leaf, MostAtOnce = 120, Life = (1.2f, 2.6f), Size = (0.1f, 0.2f), Colours = ["limewash", "white", "terracotta"], ColourByLot = true, Opacity = [1, 1, 0],
        Speed = (2, 6), Spread = 1.5f, Gravity = 2, Drag = 2.6f, Spin = (2, 7), Tumbles = true,
    };

    /// <summary>Carried by the wind around the player's view.</summary>
    public static readonly ParticleStyle DriftingLeaves = new()
    {
        Sprite = Sprite.Leaf, Rate = 1.6f, MostAtOnce = 40, Life = (7, 11), Size = (0.08f, 0.15f), Colours = ["palm", "leaf_dry", "bougainvillea"], ColourByLot = true,
        Opacity = [0, 1, 1, 0], Room = new(5, 16, 18), Speed = (0.8f, 1.8f), Spread = 0.5f, Gravity = 0.05f, Spin = (0.8f, 2.5f), Tumbles = true,
    };

    /// <summary>
    /// Clouds reach 7 × 1.4 = 9.8 across, so Opacity peaks at only 0.11: overlapping ones add up,
    /// and higher values would soon hide the view. Starting and ending at 0 keeps such large shapes
    /// from popping in or out. At most 5 × 8 = 40 of one stream live at once.
    /// </summary>
    public static readonly ParticleStyle DesertDust = new()
    {
        Sprite = Sprite.Cloud, Rate = 5, MostAtOnce = 60, Life = (4, 8), Size = (3, 7), SizeOverLife = [0.6f, 1.4f], Colours = ["#EACB96", "#F0D8AC"],
        Opacity = [0, 0.11f, 0.08f, 0], Room = new(1.5f, 20, 22), Speed = (3, 6), Spread = 0.2f, Spin = (0.05f, 0.2f),
    };
}
