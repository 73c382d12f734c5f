/*
 * Plays the game from script lines, one command after the other. Play reads the lines and hands
 * each to Do, where Prepare first takes those that settle something, and any other command opens
 * the game through Start if it is not yet open. Commands mostly queue keys and mouse on the
 * scripted input and then let frames pass. Frame moves the game on and afterwards looks for
 * failures and broken rules, takes notes and answers cards, so these go on while other commands
 * wait. Play closes the game and releases the folder at its end, so a Player is good for one
 * script.
 */
using System.Globalization;
using Engine.Input;
using Engine.Platform;
using Engine.Storage;
using Game;
using Game.City;
using Game.Foundation;
using Game.Hud;
using Game.Navigation;
using Game.Saves;
using Game.Services;
using Game.Testing;
using Game.World;

namespace Playthroughs;

/// <summary>
/// Plays the real game from a script, in simulated time: each frame lasts the same however slow the machine
/// is, so that the same script gives the same game.
/// </summary>
public sealed partial class Player
{
    /// <summary>
    /// Seconds over which the 'aim' command spreads its turn of the view.
    /// </summary>
    private const float AimTime = 0.15f;
    /// <summary>While no picture is wanted, most of them are left out.</summary>
    private const int FramesBetweenPictures = 60;

    private readonly string _output;
    private readonly string? _recording;
    private readonly bool _keepsSave;
    /// <summary>
    /// Taken in the constructor and let go at the end of Play, so that no second game works on the
    /// same saved game meanwhile.
    /// </summary>
    private readonly IDisposable _folderLock;
    private readonly ScriptedInput _input = new();
    private readonly Pace _pace;
    /// <summary>
    /// Filled by Guard.Failed and looked at after each frame. Thus a failure that the game itself
    /// survives still ends the script, at the command during which it happened.
    /// </summary>
    private readonly List<Exception> _failures = [];
    /// <summary>
    /// Values of facts by name, put there by 'remember' and compared with by 'until' with the word
    /// 'more'.
    /// </summary>
    private readonly Dictionary<string, object?> _remembered = [];
    private readonly IRule[] _rules = [new NothingCovered(), new PayArrives(), new RoomForAll()];
    private (int Width, int Height) _size = (1280, 720);
    private int _seed = 1;
    /// <summary>
    /// Made at first use and not in the constructor, since a 'seed' line may still change the seed
    /// before anything is drawn from it.
    /// </summary>
    private Random? _luck;
    private DateTime _clock = new(2027, 1, 15, 10, 0, 0, DateTimeKind.Utc);
    private bool _started;
    private long _frame;
    /// <summary>
    /// Null while nothing is filmed. Every is the time between two pictures, Left what remains
    /// until the next, and Taken numbers the files.
    /// </summary>
    private (string Name, float Every, float Left, int Taken)? _camera;
    private (string[] Facts, float Every, float Left)? _notes;
    private bool _answers;
    /// <summary>
    /// Seconds for which some screen has been on top since the last answer. It starts again at each
    /// answer, and when no screen is left.
    /// </summary>
    private float _open;
    private int _answersGiven;
    private Measurement? _measurement;

    /// <summary>What the player does by chance; the game has its own.</summary>
    private Random Luck => _luck ??= new Random(_seed);

    /// <summary>What the last frame covered.</summary>
    private float FrameTime { get; set; }

    /// <summary>For so long he keeps a key down before he looks again. A hitch holds neither his fingers nor his patience.</summary>
    private float Glance => MathF.Min(FrameTime, _pace.FrameTime);

    /// <param name="saveFolder">Where the saved game is and stays; without it each play is a newcomer's first.</param>
    /// <param name="recording">The .wav file for all that is heard.</param>
    internal Player(string output, Pace pace, string? saveFolder = null, string? recording = null, int seed = 1)
    {
        _seed = seed;
        _pace = pace;
        FrameTime = pace.FrameTime;
        _output = output;
        _recording = recording;
        _keepsSave = saveFolder is not null;
        // The folder must be set before the lock is taken on it and before the consent is written
        // into it.
        Preferences.Folder = saveFolder ?? Directory.CreateTempSubdirectory("playthrough").FullName;
        _folderLock = FolderLock.Take(Preferences.Folder) ?? throw new ScriptException($"the game is already running with the saved game in {saveFolder}");
        // A newcomer's folder is empty, so the consent is given beforehand and the game need not
        // ask. The command 'save first' takes it back for scripts that want the question.
        if (!_keepsSave) Preferences.SetInt(DGPRPanel.ConsentKey, 1);
        Guard.Failed += _failures.Add;
    }

    public void Play(string[] lines)
    {
        // Luck is passed as a function, because asking for it here would already fix the seed.
        var script = new Script(lines, () => Luck);
        try
        {
            while (script.Next() is { } words)
            {
                // These four kinds of exception are told as faults in a script line. Others pass
                // through unchanged, but the finally block below still closes the game.
                try
                {
                    Do(words);
                }
                catch (Exception e) when (e is ScriptException or FormatException or IndexOutOfRangeException or ArgumentException)
                {
                    // Shows how things stood when it went wrong; before the start there is no
                    // window to draw.
                    if (_started) Shoot("failure");
                    // Not a slip of the script's pen, but a fault of the game.
                    if (e is ArgumentOutOfRangeException) Console.Error.WriteLine(e.StackTrace);
                    if (script.RoundsLeft > 0) Console.Error.WriteLine($"with {script.RoundsLeft} rounds left");
                    // Commands read their words by index without counting them first, so an index
                    // out of range is told as a word too few.
                    throw new ScriptException(e is IndexOutOfRangeException ? $"'{words[0]}' needs more words" : e.Message, script.Line);
                }
                // Asked after each command: when the game has been quit from within, the remaining
                // lines are skipped and the play counts as a success.
                if (!App.IsQuitting) continue;
                Console.WriteLine($"He left the game in line {script.Line}.");
                return;
            }
        }
        finally
        {
            if (_started)
            {
                App.Quit();
                GameWindow.Close();
            }
            _folderLock.Dispose();
            // Only the temporary folder goes. One that was passed in belongs to the caller and
            // stays, with what the play has saved.
            if (!_keepsSave) Directory.Delete(Preferences.Folder, recursive: true);
        }
    }

    /// <summary>Settles what must be known when the game starts. False for all other commands.</summary>
    private bool Prepare(string[] words)
    {
        // Cases that break go on to the check below and are refused once the game runs, as size,
        // seed and clock are read only in Start. Those that return at once skip it: 'frames' and
        // 'hitches' may change in mid-play, and 'save' checks for itself.
        switch (words[0])
        {
            case "size": _size = ((int)Number(words[1]), (int)Number(words[2])); break;
            case "seed": _seed = (int)Number(words[1]); break;
            case "clock":
                _clock = DateTime.Parse(string.Join(' ', words[1..]), CultureInfo.InvariantCulture, DateTimeStyles.AssumeUniversal | DateTimeStyles.AdjustToUniversal);
                break;
            case "save": UseSave(words[1]); return true;
            case "frames": FrameTime = 1 / (_pace.FramesASecond = Number(words[1])); return true;
            case "hitches": _pace.BetweenHitches = Number(words[1]); return true;
            default: return false;
        }
        if (_started) throw new ScriptException($"'{words[0]}' comes before everything else");
        return true;
    }

    /// <summary>
    /// Also called from within, with words put together in code, as PressDebugButtons does to tap a
    /// key.
    /// </summary>
    private void Do(string[] words)
    {
        if (Prepare(words)) return;
        Start();
        switch (words[0])
        {
            case "scene": Cheats.GoToScene(words[1]); Frame(); break;
            case "goto": Cheats.GoToPlace(words[1]); Frame(); break;
            case "navigate": MiniMapNavArrow.Instance?.StartNavigationArrow(Cheats.FindPlace(words[1]).Entrance); Frame(); break;
            case "walk": Walk(words[1], Number(words[2]), words.Length > 3 ? Number(words[3]) : 1.5f); break;
            case "hitch": _pace.Hitch(Number(words[1])); Frame(); break;
            // Must stand before the plain 'wait', which would try to read '<3' as a number and
            // fail.
            case "wait" when words[1][0] == '<': WaitAtMost(Number(words[1][1..])); break;
            case "wait": Wait(Number(words[1])); break;
            case "hold": _input.Hold(Key(words[1]), Number(words[2])); Wait(Number(words[2])); break;
            // Unlike 'hold' it lets no time pass, so the key stays down while the next commands
            // run.
            case "press": _input.Hold(Key(words[1]), Number(words[2])); break;
            case "answer": _answers = words[1] == "cards"; break;
            case "tap": _input.Tap(Key(words[1])); UntilInputIsDone(); break;
            case "click": _input.Click(new Vector2(Number(words[1]), Number(words[2]))); UntilInputIsDone(); break;
            case "buttons": PressDebugButtons(words[1]); break;
            case "drag":
                _input.Drag(new Vector2(Number(words[1]), Number(words[2])), new Vector2(Number(words[3]), Number(words[4])), 0.4f);
                UntilInputIsDone();
                break;
            case "touch": _input.Touch(new(Number(words[1]), Number(words[2])), new(Number(words[3]), Number(words[4])), Number(words[5])); break;
            case "message": LeaveMessage(string.Join(' ', words[1..])); break;
            case "link": DeepLinks.Receive(words[1]); break;
            case "unplug": GameWindow.Input.LoseGamepad(); Frame(); break;
            case "look": _input.Look(new Vector2(Number(words[1]), Number(words[2]))); UntilInputIsDone(); break;
            case "aim":
                if (Facts.Get("aim") is float[] way) _input.Look(new Vector2(way[0], way[1]), AimTime);
                // Waits one ordinary frame longer than the turn takes: at 30 frames a second that
                // makes 6 frames instead of 5. It waits even when there is nothing to aim at.
                Wait(AimTime + _pace.FrameTime);
                break;
            case "car":
                _carWords = words;
                TakeCar();
                break;
            case "drop": TestDrive.Drop(new Vector3(Number(words[1]), Number(words[2]), Number(words[3])), Number(words[4])); Frame(); break;
            case "traffic": SwitchTraffic(words[1] == "on"); break;
            case "race": Race(words.Length > 1 ? Number(words[1]) : 999); break;
            case "drive": Drive(words[1], Number(words[2]), words.Length > 3 ? Number(words[3]) : 999); break;
            case "fumble": Fumble(Number(words[1])); break;
            case "walkon": WalkOn(); break;
            case "job": Job(words[1], words.Length > 2 ? Number(words[2]) : 60); break;
            case "drift": Drift(Number(words[1])); break;
            case "follow": Follow(Number(words[1]), words.Length > 2 ? Number(words[2]) : 70); break;
            case "give": Cheats.Give(words[1], (int)Number(words[2])); break;
            case "remember": _remembered[words[1]] = Facts.Get(words[1]); break;
            case "until": Until(words[1], words[2], Number(words[3])); break;
            case "report": Report(); break;
            case "measure": Measure(words[1]); break;
            // Must stand before the other 'window', which reads its words as a width and a height.
            case "window" when words[1] is "away" or "back": App.SetPaused(words[1] == "away"); Frame(); break;
            case "window": Window.Resize(int.Parse(words[1]), int.Parse(words[2])); Wait(0.2f); break;
            case "shot": Shoot(words[1]); break;
            // With nothing left to wait for, the first picture is due in the very next frame.
            case "filming": _camera = words[1] == "off" ? null : (words[1], Number(words[2]), 0, 0); break;
            case "note": _notes = words[1] == "off" ? null : (words[2..], Number(words[1]), 0); break;
            case "film": Film(words[1], (int)Number(words[2]), Number(words[3])); break;
            case "quality":
                (PerformanceManager.Instance ?? throw new ScriptException("'quality' comes after the player's consent"))
                    .SetQualityLevel((int)Enum.Parse<PerformanceManager.QualityLevel>(words[1], ignoreCase: true));
                break;
            case "hud": if (words[1] == "off") GameHud.Hidden.Take(this); else GameHud.Hidden.Release(this); break;
            case "chest": ChestFromHeavenSpawner.Instance?.SpawnSoon(); Frame(); break;
            case "areas": LevelLockController.Instance?.TestUnlock(); Frame(); break;
            case "view": ScriptedCamera.LookFrom(words[1..]); Frame(); break;
            default: throw new ScriptException($"there is no command '{words[0]}'");
        }
    }

    private void Start()
    {
        // Do calls this for each command, but only the first call gets past here.
        if (_started) return;
        // Seed and clock come before the window and the first step, so that nothing in the game
        // draws luck or reads the time before they are set.
        Chance.StartFrom(_seed);
        WallClock.StartAt(_clock);
        Background.AtOnce = true;
        CityScene.Prepare();
        GameWindow.Open(_size.Width, _size.Height, player: _input, recording: _recording);
        // Set only once the window is open, since Play closes what has been started, yet before
        // the game begins, so that a failure in its first frame still gets its picture and a
        // proper end.
        _started = true;
        GameStart.Begin();
        Frame(draw: true);
    }

    private void UseSave(string name)
    {
        // The saved game has to lie in the folder before the game starts.
        if (_started) throw new ScriptException("'save' comes before everything else");
        if (name == "first")
        {
            Preferences.Delete(DGPRPanel.ConsentKey);
            return;
        }
        // All others have been asked before.
        Preferences.SetInt(DGPRPanel.ConsentKey, 1);
        if (name is "played" or "returning")
        {
            var save = Cheats.PlayedBefore();
            if (name == "returning") (save.SessionLastMinigame, save.popUpNationalDayShown) = (new MiniGamesData(), false);
            // Any name but the known ones is the path of a file, which is copied so that the play
            // leaves it as it was. 'fresh' writes no saved game, only the consent.
            Preferences.SetString("SaveData", SaveFormat.Write(save));
        }
        else if (name != "fresh") File.Copy(name, Path.Combine(Preferences.Folder, "SaveData.txt"));
    }

    /// <summary>
    /// Draws frames 0, 60, 120 and so on, which is one picture in two seconds of the game at 30
    /// frames a second.
    /// </summary>
    private void Frame() => Frame(draw: _frame % FramesBetweenPictures == 0);

    private void Frame(bool draw)
    {
        // While measuring, a frame covers the real time since the last one, and the wish not to
        // draw is not passed on.
        if (_measurement is null) GameWindow.Frame(FrameTime = _pace.NextFrame(), draw);
        else FrameTime = _measurement.Frame();
        _frame++;
        // Only the first failure is told, as later ones may just follow from it. Being a
        // ScriptException, it gets its line number in Play.
        if (_failures.Count > 0) throw new ScriptException($"the game failed: {_failures[0].GetType().Name}: {_failures[0].Message}");
        // Rules are not looked at while measuring: their work falls between two frames and would
        // count into the thread time that Measurement takes from one frame to the next.
        if (_measurement is null)
            foreach (var rule in _rules)
                if (rule.Look(FrameTime) is { } complaint) throw new ScriptException(complaint);
        TakeNotes();
        if (_answers) AnswerCards();
    }

    /// <summary>A player who is surprised by one reads it, and wants to go on. Where Enter leads no further, or to the store, he closes it.</summary>
    private void AnswerCards()
    {
        const float ReadingTime = 4;
        const int patience = 4;
        if (GameWindow.Canvas.TopScreen is null) (_open, _answersGiven) = (0, 0);
        else if ((_open += FrameTime) > ReadingTime)
        {
            // Each further answer takes another reading time. With a patience of 4, a screen that
            // stays gets Enter three times and then Escape, after some 16 seconds; one named
            // 'offer' gets Escape each time.
            _open = 0;
            _input.Tap(++_answersGiven % patience == 0 || GameWindow.Canvas.TopScreen.Name == "offer" ? Control.Escape : Control.Enter);
        }
    }

    /// <summary>Pictures and facts that are wanted while other commands run.</summary>
    private void TakeNotes()
    {
        if (_camera is var (name, every, left, taken))
        {
            var isDue = left <= 0;
            // The frame that takes a picture counts towards the next interval too. With frames of
            // 0.25 s and a picture each 0.5 s, Left goes 0, 0.25, 0, so every second frame is
            // taken; without that it would be every third.
            _camera = (name, every, isDue ? every - FrameTime : left - FrameTime, isDue ? taken + 1 : taken);
            if (isDue) Shoot($"{name}-{taken:000}");
        }
        if (_notes is not var (facts, pause, until)) return;
        // Counts down as the camera does, in game time, so a long hitch brings one line of notes
        // and not several.
        _notes = (facts, pause, until <= 0 ? pause - FrameTime : until - FrameTime);
        if (until <= 0) Console.WriteLine(string.Join("  ", facts.Select(static fact => $"{fact} {System.Text.Json.JsonSerializer.Serialize(Facts.Get(fact))}")));
    }

    private void Wait(float seconds)
    {
        // Taken off so that rounding errors in the many subtractions do not add a frame: one
        // second at 30 frames a second is 30 frames, not 31. A wait of 0 lets no frame pass.
        const double rounding = 0.0001;
        for (var left = seconds - rounding; left > 0; left -= FrameTime) Frame();
    }

    private void WaitAtMost(float seconds)
    {
        // A random share of the time, drawn from the player's own luck, so the same seed waits
        // equally long. It is written out because the script does not show it.
        seconds *= Luck.NextSingle();
        Console.WriteLine(string.Create(CultureInfo.InvariantCulture, $"{seconds:0.00} s later"));
        Wait(seconds);
    }

    /// <summary>Turns the debug pages to the one with this title, and presses all that is on it.</summary>
    private void PressDebugButtons(string page)
    {
        const int mostPages = 12;
        // Found even while another page is showing, so a misspelt title fails here at once and not
        // after all the turning.
        var buttons = GameWindow.Canvas.Overlay.Find<Engine.UI.Grid>(page) ?? throw new ScriptException($"there is no debug page '{page}' with buttons");
        for (var turns = 0; !buttons.VisibleInTree; turns++)
        {
            if (turns == mostPages) throw new ScriptException($"the debug page '{page}' never comes");
            Do(["tap", "f3"]);
            Wait(0.2f);
        }
        foreach (var button in buttons.Children)
        {
            // Alt is held for longer than the wait that follows, so that it is already down when
            // the click begins.
            _input.Hold(Control.LeftAlt, 0.6f);
            Wait(0.2f);
            // Buttons know their place in canvas units, while the mouse is moved in pixels.
            _input.Click(button.CentreOnCanvas * GameWindow.Canvas.PixelsPerUnit);
            UntilInputIsDone();
            Wait(0.3f);
        }
    }

    private void UntilInputIsDone()
    {
        // At least one frame passes, since queued input reaches the game only when a frame runs.
        do Frame(draw: false);
        while (_input.Busy);
    }

    private void Until(string fact, string expected, float patience)
    {
        // Without this a misspelt fact would use up the whole patience before it failed.
        if (!Facts.Names.Contains(fact)) throw new ScriptException($"there is no fact '{fact}'; there are {string.Join(", ", Facts.Names)}");
        // Becomes an ordinary bound: if 120 was remembered, 'more' turns into '>120'. The same
        // fact must have been remembered before.
        if (expected == "more") expected = string.Create(CultureInfo.InvariantCulture, $">{_remembered[fact]}");
        // In a hitch the game hardly moves on.
        for (var left = patience; left > 0; left -= Scenes.IsBusy ? 0 : Glance)
        {
            // Looked at before the frame, so what is already true costs no time. While scenes are
            // busy the patience does not run down.
            if (Matches(Facts.Get(fact), expected)) return;
            Frame();
        }
        throw new ScriptException($"after {patience} s {fact} is {Text(Facts.Get(fact))}, not {expected}");
    }

    /// <summary>A value as written, a word of it such as ~road, or a bound such as &gt;40 or &lt;0.5.</summary>
    internal static bool Matches(object? value, string expected) => expected[0] switch
    {
        '>' => Convert.ToDouble(value, CultureInfo.InvariantCulture) > Number(expected[1..]),
        '<' => Convert.ToDouble(value, CultureInfo.InvariantCulture) < Number(expected[1..]),
        '!' => !Matches(value, expected[1..]),
        '~' => Text(value).Contains(expected[1..], StringComparison.OrdinalIgnoreCase),
        _ => string.Equals(Text(value), expected, StringComparison.OrdinalIgnoreCase),
    };

    private static void LeaveMessage(string text)
    {
        var folder = Directory.CreateDirectory(Path.Combine(Preferences.Folder, "messages"));
        // Writes to the same name each time, so a second message replaces the first.
        File.WriteAllText(Path.Combine(folder.FullName, "from-a-play.txt"), text);
    }

    private static void SwitchTraffic(bool on)
    {
        if (on) TrafficController.Instance?.OnTurnOnTraffic();
        else TrafficController.Instance?.OnStopTraffic();
    }

    /// <summary>For so many seconds, or while other commands run. Those then last as long on the wall as in the game.</summary>
    private void Measure(string what)
    {
        // Three uses: 'on' begins and returns, 'off' ends and prints, and a number does both, with
        // that many seconds of real time between them.
        if (what != "off")
        {
            (_measurement, Background.AtOnce) = (new Measurement(), false);
            if (what == "on") return;
            while (_measurement.Seconds < Number(what)) Frame(draw: true);
        }
        // Simulated time comes back afterwards. FrameTime is set anew because its last value was
        // measured on the wall.
        Console.WriteLine($"measured {_measurement}");
        (_measurement, Background.AtOnce, FrameTime) = (null, true, _pace.FrameTime);
    }

    private static void Report()
    {
        var report = new System.Text.Json.Nodes.JsonObject();
        foreach (var name in Facts.Names) report[name] = System.Text.Json.JsonSerializer.SerializeToNode(Facts.Get(name));
        Console.WriteLine(report.ToJsonString());
    }

    /// <summary>
    /// Draws but moves nothing on, so taking a picture does not change how the game goes.
    /// </summary>
    private void Shoot(string name)
    {
        Directory.CreateDirectory(_output);
        // Twice, since the first picture may still lack what only drawing brings about.
        GameWindow.Draw();
        GameWindow.Draw(() => Window.SavePicture(Path.Combine(_output, name + ".png")));
    }

    private void Film(string name, int pictures, float every)
    {
        // Waits after the last picture as well: 3 pictures at 0.5 s take 1.5 s of the game.
        for (var i = 0; i < pictures; i++)
        {
            Shoot($"{name}-{i:00}");
            Wait(every);
        }
    }

    /// <summary>
    /// The form in which scripts compare values and messages show them: a missing value can be
    /// expected as 'none', and numbers have a point in whatever language the machine runs.
    /// </summary>
    private static string Text(object? value) => value switch
    {
        null => "none",
        bool flag => flag ? "true" : "false",
        IFormattable number => number.ToString(null, CultureInfo.InvariantCulture),
        IEnumerable<string> words => string.Join(", ", words),
        _ => value.ToString() ?? "",
    };

    /// <summary>
    /// Reads '0.5' alike on each machine. What is no number throws a FormatException, which Play
    /// reports with its line.
    /// </summary>
    private static float Number(string word) => float.Parse(word, CultureInfo.InvariantCulture);

    private static Control Key(string word) =>
        Controls.TryParse(word, out var control) ? control : throw new ScriptException($"there is no key '{word}'");
}
