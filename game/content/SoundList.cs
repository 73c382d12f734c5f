// Written by art/sounds/make.py from the files in assets/sounds.
// How loud a sound is says whoever plays it: search the game for its name. Its file has the loudness with which art/sounds saves it.
using Engine.Audio;

namespace Game.Content;

public static partial class Sounds
{
    // body
    public static Takes Cloth { get; } = Several("body/cloth", 3);
    /// <summary>
    /// One puts the name between "sounds/" and ".ogg", so this clip is sounds/body/dash.ogg. The
    /// initialisers of the class run once, and later reads get the stored value; written with =&gt;
    /// the property would make a new Clip at each read. If one initialiser throws, no sound of the
    /// class can be used.
    /// </summary>
    public static Clip Dash { get; } = One("body/dash");
    /// <summary>
    /// Several counts from 1, not 0: a count of 3 gives sounds/body/eat.1.ogg, eat.2.ogg and
    /// eat.3.ogg. It doesn't look into the folder, so the number here has to go up or down with the
    /// files.
    /// </summary>
    public static Takes Eat { get; } = Several("body/eat", 3);
    public static Takes Fall { get; } = Several("body/fall", 2);
    /// <summary>
    /// The ".loop" is part of the file name, sounds/body/flying.loop.ogg, and One does nothing else
    /// with it. The property name leaves it out, so a file that gains or loses the ending changes
    /// only the string here, not the callers.
    /// </summary>
    public static Clip Flying { get; } = One("body/flying.loop");
    public static Clip Grab { get; } = One("body/grab");
    public static Clip Handcuffs { get; } = One("body/handcuffs");
    public static Clip Jump { get; } = One("body/jump");
    public static Takes Land { get; } = Several("body/land", 3);
    public static Clip Roll { get; } = One("body/roll");
    /// <summary>
    /// The four grounds are four sets of six, not one set of 24: whoever plays a step has to choose
    /// the set by the ground first.
    /// </summary>
    public static Takes StepAsphalt { get; } = Several("body/step-asphalt", 6);
    public static Takes StepSand { get; } = Several("body/step-sand", 6);
    public static Takes StepStone { get; } = Several("body/step-stone", 6);
    public static Takes StepWood { get; } = Several("body/step-wood", 6);
    public static Clip Throw { get; } = One("body/throw");
    public static Takes Whoosh { get; } = Several("body/whoosh", 3);

    // cars
    public static Clip AirBrake { get; } = One("cars/air-brake");
    public static Takes BlowOff { get; } = Several("cars/blow-off", 3);
    public static Clip BoostStart { get; } = One("cars/boost-start");
    /// <summary>
    /// The steady part, a file apart from cars/boost-start. Nothing here joins the two, so the
    /// change from one to the other is up to whoever plays them.
    /// </summary>
    public static Clip Boost { get; } = One("cars/boost.loop");
    public static Clip Brakes { get; } = One("cars/brakes.loop");
    public static Clip CarDoorClose { get; } = One("cars/car-door-close");
    public static Clip CarDoorOpen { get; } = One("cars/car-door-open");
    public static Takes Crackle { get; } = Several("cars/crackle", 4);
    /// <summary>
    /// Three strengths with three takes each, nine files in all. They stand here by file name, not
    /// by force: heavy, light, medium.
    /// </summary>
    public static Takes CrashHeavy { get; } = Several("cars/crash-heavy", 3);
    public static Takes CrashLight { get; } = Several("cars/crash-light", 3);
    public static Takes CrashMedium { get; } = Several("cars/crash-medium", 3);
    /// <summary>
    /// An EngineSound gets the bare name. It doesn't go through One, so neither "sounds/" nor
    /// ".ogg" is added here; don't write them into the string as a full path. The words also change
    /// places: engine-classic becomes ClassicEngine.
    /// </summary>
    public static EngineSound ClassicEngine { get; } = new("cars/engine-classic");
    public static EngineSound DieselEngine { get; } = new("cars/engine-diesel");
    public static EngineSound SaloonEngine { get; } = new("cars/engine-saloon");
    public static EngineSound SmallEngine { get; } = new("cars/engine-small");
    public static EngineSound SportEngine { get; } = new("cars/engine-sport");
    /// <summary>
    /// A plain Clip among the EngineSounds. It stands here only because start sorts between sport
    /// and tank, and can't be given where an EngineSound is wanted.
    /// </summary>
    public static Clip EngineStart { get; } = One("cars/engine-start");
    public static EngineSound TankEngine { get; } = new("cars/engine-tank");
    public static Takes Gear { get; } = Several("cars/gear", 3);
    /// <summary>
    /// Four takes, up to horn-small.4.ogg, where the other three horns end at 3. Code that picks a
    /// take by number can't use one count for all the horns.
    /// </summary>
    public static Takes HornSmall { get; } = Several("cars/horn-small", 4);
    public static Takes HornTruck { get; } = Several("cars/horn-truck", 3);
    public static Takes HornTune { get; } = Several("cars/horn-tune", 3);
    /// <summary>
    /// The dot before the number keeps cars/horn.1 apart from cars/horn-small.1, so one name may be
    /// the beginning of another without the two sharing files.
    /// </summary>
    public static Takes Horn { get; } = Several("cars/horn", 3);
    public static Clip Indicator { get; } = One("cars/indicator.loop");
    public static Clip ReverseBeep { get; } = One("cars/reverse-beep.loop");
    public static Clip Reverse { get; } = One("cars/reverse.loop");
    /// <summary>
    /// Wheels have a rolling sound for asphalt and sand only, while feet also have stone and wood.
    /// A car on one of those two grounds has to borrow one of these.
    /// </summary>
    public static Clip RollAsphalt { get; } = One("cars/roll-asphalt.loop");
    public static Clip RollSand { get; } = One("cars/roll-sand.loop");
    public static Clip Scrape { get; } = One("cars/scrape.loop");
    public static Clip SirenYelp { get; } = One("cars/siren-yelp.loop");
    public static Clip Siren { get; } = One("cars/siren.loop");
    public static Clip SkidSand { get; } = One("cars/skid-sand.loop");
    public static Clip TyreSqueal { get; } = One("cars/tyre-squeal.loop");
    public static Clip Wind { get; } = One("cars/wind.loop");

    // fights
    public static Clip BellOnce { get; } = One("fights/bell-once");
    /// <summary>
    /// A file of its own, not BellOnce played several times: fights/bell.ogg beside
    /// fights/bell-once.ogg.
    /// </summary>
    public static Clip Bell { get; } = One("fights/bell");
    public static Takes Block { get; } = Several("fights/block", 2);
    public static Clip Cannon { get; } = One("fights/cannon");
    public static Clip Charge { get; } = One("fights/charge.loop");
    public static Takes ExplosionSmall { get; } = Several("fights/explosion-small", 3);
    public static Takes Explosion { get; } = Several("fights/explosion", 3);
    public static Takes HitGlass { get; } = Several("fights/hit-glass", 2);
    /// <summary>
    /// Not a material like its neighbours HitGlass and HitMetal, and a single Clip instead of
    /// Takes. Code that goes from a material to its Hit sound must leave this one out.
    /// </summary>
    public static Clip HitMark { get; } = One("fights/hit-mark");
    public static Takes HitMetal { get; } = Several("fights/hit-metal", 2);
    public static Takes HitSand { get; } = Several("fights/hit-sand", 2);
    public static Takes HitStone { get; } = Several("fights/hit-stone", 2);
    public static Takes HitWood { get; } = Several("fights/hit-wood", 2);
    public static Clip KnockOut { get; } = One("fights/knock-out");
    public static Clip PaintReload { get; } = One("fights/paint-reload");
    public static Takes PaintShot { get; } = Several("fights/paint-shot", 3);
    public static Takes PaintSplat { get; } = Several("fights/paint-splat", 3);
    public static Clip Parry { get; } = One("fights/parry");
    public static Takes PunchHeavy { get; } = Several("fights/punch-heavy", 4);
    public static Takes PunchLight { get; } = Several("fights/punch-light", 4);
    public static Clip ShellFlight { get; } = One("fights/shell-flight");
    public static Clip SlingshotPull { get; } = One("fights/slingshot-pull");
    public static Clip SlingshotRelease { get; } = One("fights/slingshot-release");
    public static Clip TankReload { get; } = One("fights/tank-reload");
    public static Takes TankShot { get; } = Several("fights/tank-shot", 2);
    /// <summary>
    /// Tracks and turret are separate loops, so that a tank can turn its turret while standing
    /// still, or drive without turning it, and sound right in each case.
    /// </summary>
    public static Clip TankTracks { get; } = One("fights/tank-tracks.loop");
    public static Clip Turret { get; } = One("fights/turret.loop");

    // music
    public static Clip Boxing { get; } = One("music/boxing.loop");
    /// <summary>
    /// The six pieces of music carry ".loop" in their file names; the six of the radio below don't.
    /// </summary>
    public static Clip Chase { get; } = One("music/chase.loop");
    public static Clip Drift { get; } = One("music/drift.loop");
    public static Clip Menu { get; } = One("music/menu.loop");
    public static Clip Paintball { get; } = One("music/paintball.loop");
    public static Clip TankWars { get; } = One("music/tank-wars.loop");

    // radio
    public static Clip CornicheWave { get; } = One("radio/corniche-wave");
    /// <summary>
    /// Being listed here doesn't put a piece on the air. Only what the Radio list at the end of the
    /// class names is played by the car, so a new piece needs both a property and an entry there.
    /// </summary>
    public static Clip RingRoad { get; } = One("radio/ring-road");
    public static Clip RooftopParty { get; } = One("radio/rooftop-party");
    public static Clip SaltLights { get; } = One("radio/salt-lights");
    public static Clip SlowBoats { get; } = One("radio/slow-boats");
    public static Clip SoukAtNoon { get; } = One("radio/souk-at-noon");

    // screens
    public static Clip Achievement { get; } = One("screens/achievement");
    public static Clip Claim { get; } = One("screens/claim");
    public static Clip Click { get; } = One("screens/click");
    public static Takes Coin { get; } = Several("screens/coin", 3);
    public static Clip CoinsPour { get; } = One("screens/coins-pour");
    /// <summary>
    /// The largest set of the list. Several keeps the order of the numbers, so Takes is handed
    /// combo.1 first and combo.8 last; renumbering the files changes that order.
    /// </summary>
    public static Takes Combo { get; } = Several("screens/combo", 8);
    public static Clip Countdown { get; } = One("screens/countdown");
    public static Clip Gem { get; } = One("screens/gem");
    public static Clip Go { get; } = One("screens/go");
    public static Clip Hover { get; } = One("screens/hover");
    public static Clip LevelUp { get; } = One("screens/level-up");
    public static Clip LowFuel { get; } = One("screens/low-fuel");
    public static Clip MapPin { get; } = One("screens/map-pin");
    public static Clip PanelClose { get; } = One("screens/panel-close");
    public static Clip PanelOpen { get; } = One("screens/panel-open");
    public static Clip Purchase { get; } = One("screens/purchase");
    public static Clip Refused { get; } = One("screens/refused");
    public static Clip Slider { get; } = One("screens/slider");
    public static Clip Star { get; } = One("screens/star");
    /// <summary>
    /// In and out are two sets of three, with no link between them: take 2 of the one needn't go
    /// with take 2 of the other.
    /// </summary>
    public static Takes StuntIn { get; } = Several("screens/stunt-in", 3);
    public static Takes StuntOut { get; } = Several("screens/stunt-out", 3);
    public static Clip Tick { get; } = One("screens/tick");
    public static Clip Toast { get; } = One("screens/toast");
    public static Clip Toggle { get; } = One("screens/toggle");
    public static Clip Xp { get; } = One("screens/xp");

    // voices
    public static Takes AlienChatter { get; } = Several("voices/alien-chatter", 4);
    public static Clip AlienHurt { get; } = One("voices/alien-hurt");
    public static Clip AlienLaugh { get; } = One("voices/alien-laugh");
    /// <summary>
    /// Like an EngineSound, a Voice gets the bare name, without the folder "sounds/" and the ending
    /// that One would add. Voice is added to the property name, so that the person isn't taken for
    /// a single sound.
    /// </summary>
    public static Voice AuntVoice { get; } = new("voices/aunt");
    public static Voice BakerVoice { get; } = new("voices/baker");
    public static Voice BoyVoice { get; } = new("voices/boy");
    public static Voice CaptainVoice { get; } = new("voices/captain");
    public static Takes ChickenCluck { get; } = Several("voices/chicken-cluck", 4);
    public static Takes ChickenPanic { get; } = Several("voices/chicken-panic", 4);
    public static Voice GrandfatherVoice { get; } = new("voices/grandfather");
    public static Voice GuardVoice { get; } = new("voices/guard");
    public static Takes Gull { get; } = Several("voices/gull", 3);
    /// <summary>
    /// The hero has both: this Voice, and the sets below such as HeroEffort, which are ordinary
    /// Takes with files like voices/hero-effort.1.ogg. They are different types, and one can't
    /// stand in for the other.
    /// </summary>
    public static Voice HeroVoice { get; } = new("voices/hero");
    public static Takes HeroEffort { get; } = Several("voices/hero-effort", 3);
    public static Takes HeroGroan { get; } = Several("voices/hero-groan", 3);
    public static Takes HeroHungry { get; } = Several("voices/hero-hungry", 3);
    public static Takes HeroHurt { get; } = Several("voices/hero-hurt", 3);
    public static Takes HeroPant { get; } = Several("voices/hero-pant", 3);
    /// <summary>
    /// Six takes, against three in each of the other Hero sets.
    /// </summary>
    public static Takes HeroTired { get; } = Several("voices/hero-tired", 6);
    public static Takes HeroYawn { get; } = Several("voices/hero-yawn", 3);
    public static Clip Rooster { get; } = One("voices/rooster");
    public static Voice StudentVoice { get; } = new("voices/student");

    // world
    public static Clip Applause { get; } = One("world/applause");
    public static Clip Barrier { get; } = One("world/barrier");
    /// <summary>
    /// Metal, stone and wood have three takes each and begin with Break. Glass is named the other
    /// way round, and stands further down as GlassBreak.
    /// </summary>
    public static Takes BreakMetal { get; } = Several("world/break-metal", 3);
    public static Takes BreakStone { get; } = Several("world/break-stone", 3);
    public static Takes BreakWood { get; } = Several("world/break-wood", 3);
    public static Clip ChestFall { get; } = One("world/chest-fall");
    public static Clip ChestOpen { get; } = One("world/chest-open");
    public static Clip Confetti { get; } = One("world/confetti");
    public static Clip CrowdBoo { get; } = One("world/crowd-boo");
    public static Clip CrowdCheer { get; } = One("world/crowd-cheer");
    public static Clip CrowdOoh { get; } = One("world/crowd-ooh");
    public static Clip Crowd { get; } = One("world/crowd.loop");
    public static Clip Desert { get; } = One("world/desert.loop");
    public static Takes FireworkBurst { get; } = Several("world/firework-burst", 3);
    public static Clip FireworkRise { get; } = One("world/firework-rise");
    public static Clip Flag { get; } = One("world/flag");
    public static Clip FuelNozzle { get; } = One("world/fuel-nozzle");
    public static Clip FuelPump { get; } = One("world/fuel-pump.loop");
    /// <summary>
    /// The end of the movement, as a file of its own. The loop in GarageDoor doesn't contain it, so
    /// both are needed for a door that runs and then stops.
    /// </summary>
    public static Clip GarageDoorStop { get; } = One("world/garage-door-stop");
    public static Clip GarageDoor { get; } = One("world/garage-door.loop");
    /// <summary>
    /// Follows its file name, world/glass-break, hence not BreakGlass. It has two takes where the
    /// Break sets have three.
    /// </summary>
    public static Takes GlassBreak { get; } = Several("world/glass-break", 2);
    public static Clip Harbour { get; } = One("world/harbour.loop");
    public static Clip RadioTuning { get; } = One("world/radio-tuning");
    public static Clip Sea { get; } = One("world/sea.loop");
    public static Clip ShopBell { get; } = One("world/shop-bell");
    public static Takes Splash { get; } = Several("world/splash", 2);
    public static Clip SprayShake { get; } = One("world/spray-shake");
    public static Clip Spray { get; } = One("world/spray.loop");
    public static Clip Town { get; } = One("world/town.loop");
    public static Clip Traffic { get; } = One("world/traffic.loop");
    /// <summary>
    /// Static initialisers run from top to bottom, and the Radio list below reads six of the
    /// properties above. Whatever it names has to be declared before it: a clip moved below the
    /// list would still be unset when the list is built.
    /// </summary>
    public static Clip Wrench { get; } = One("world/wrench");

    /// <summary>What the car radio plays, in order.</summary>
    public static IReadOnlyList<Clip> Radio { get; } = [CornicheWave, RingRoad, RooftopParty, SaltLights, SlowBoats, SoukAtNoon];
}
