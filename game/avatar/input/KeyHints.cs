using Engine.Input;
using Engine.UI;
using Game.Content;
using Game.Hud;
using Game.Saves;
using Game.Vehicles;
using Game.World;

namespace Game.Avatar;

/// <summary>A quiet line with the keys, for a player who has never played: each goes once he has used it.</summary>
public sealed class KeyHints : Component
{
    private const float ForgottenAfter = 45, UsedEnough = 1.2f;
    private const float BesideRadio = 70;

    private readonly List<Hint> _hints;
    private readonly Row _line;

    public KeyHints()
    {
        _hints =
        [
            new(HintTexts.Walk, false, PlayerActions.Move.Up.Positive, PlayerActions.Move.Across.Negative, PlayerActions.Move.Up.Negative, PlayerActions.Move.Across.Positive),
            new(HintTexts.Jump, false, PlayerActions.Jump),
            new(HintTexts.Dash, false, PlayerActions.Dash),
            new(HintTexts.Slingshot, false, PlayerActions.Slingshot),
            new(HintTexts.Drive, true, PlayerActions.Throttle, PlayerActions.Steering.Negative, PlayerActions.Brake, PlayerActions.Steering.Positive),
            new(HintTexts.Handbrake, true, PlayerActions.Handbrake),
            new(HintTexts.Boost, true, PlayerActions.Boost),
        ];
        _line = new Row(26) { PassesInput = true };
        foreach (var hint in _hints) _line.Add(hint.Widget);
        _line.At(Anchor.Bottom, 0, -24);
    }

    public static void Furnish(CityPlan plan, Scene scene)
    {
        if (!SaveDataManager.SaveData.FTUEFinished) new SceneObject("Key hints").Add(new KeyHints());
    }

    protected override void OnActivated() => GameWindow.Canvas.Hud.Add(_line);
    protected override void OnDeactivated() => _line.Remove();

    protected override void OnFrame()
    {
        // Where buttons for fingers stand, they say what there is to do.
        _line.Visible = !GameWindow.Input.WantsScreenControls && GameHud.IsInFront;
        // The player learns nothing behind a menu.
        if (!GameHud.IsInFront) return;
        var drives = EnterExitPlayer.instance?.inVehicle is not null;
        // On foot there is room for the whole line, unless a speech bubble is beside it; between radio and speedometer only for one after the other.
        // What he is asked or offered now stands in the same place.
        var isTold = GameHud.Instance is { } hud && (hud[HudPlace.Prompt].Size.Y > 1 || !drives && hud[HudPlace.Remark].Size.Y > 1);
        foreach (var hint in _hints)
        {
            hint.Update(drives, mayShow: !isTold);
            isTold |= drives && hint.Widget.Visible;
        }
        _line.Shift = new(drives ? BesideRadio : 0, 0);
        if (!_hints.TrueForAll(static hint => hint.IsOver)) return;
        Object.Destroy();
    }

    private sealed class Hint
    {
        private readonly bool _whileDriving;
        private readonly InputAction[] _actions;
        private readonly Row _keys = new(4);
        private float _shown;
        private float _used;

        public Hint(StringLocalized text, bool whileDriving, params InputAction[] actions)
        {
            (_whileDriving, _actions) = (whileDriving, actions);
            foreach (var action in actions) _keys.Add(new KeyHint(action, 34));
            _keys.NeverMirrored();
            Widget = new Row(8) { _keys, new Label(text, TextStyle.Hud with { Size = 20 }) };
        }

        public Row Widget { get; }
        /// <summary>He has tried it, or has seen it long enough.</summary>
        private bool IsKnown => _used >= UsedEnough || _shown >= ForgottenAfter;
        public bool IsOver => IsKnown && Widget.Alpha <= 0;

        public void Update(bool drives, bool mayShow)
        {
            var wanted = mayShow && drives == _whileDriving && !IsKnown;
            if (drives == _whileDriving && mayShow)
            {
                _shown += Clock.RealFrameTime;
                if (Array.Exists(_actions, static action => action.Held)) _used += Clock.RealFrameTime + (_actions.Length == 1 ? 0.4f : 0);
            }
            Widget.Alpha = Math.Clamp(Widget.Alpha + (wanted ? 4 : -4) * Clock.RealFrameTime, 0, 1);
            Widget.Visible = Widget.Alpha > 0 && drives == _whileDriving;
        }
    }
}
