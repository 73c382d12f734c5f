using Engine.UI;
using Game.Content;

namespace Game.Boxing;

/// <summary>Strength and breath of both, the countdown, and the big words before and after the fight.</summary>
public sealed class BoxingHud : Component
{
    private const float HintSeconds = 14;

    private readonly Widget _root = new Widget { PassesInput = true, Name = "boxing" }.Filling();
    private readonly Label _big = new("", TextStyle.Huge with { Size = 96, OutlineWidth = 8, Drop = 6 }) { Align = TextAlign.Centre };
    private readonly Row _keys = new(22);
    private readonly FightingCharacterBar[] _bars = new FightingCharacterBar[2];

    /// <summary>Whom it is against, while he is looked at.</summary>
    private readonly Label _name = new("", TextStyle.Huge with { Size = 46, OutlineWidth = 5, Drop = 4 }) { Align = TextAlign.Centre };
    private readonly Row _stars = new(4);
    private readonly Column _card;

    private bool _showsKeys;

    public BoxingHud() => _card = new Column(4) { Across = Across.Centre }.With(_stars, _name);

    public static BoxingHud? Instance { get => field.Alive(); private set; }

    public void Introduce(FightingStyle boxer)
    {
        _name.Text = boxer.characterName;
        FightingCharacterBar.ShowStrength(_stars, boxer);
        _card.Visible = true;
        _card.Scale = 0.7f;
        _card.ScaleTo(1, 0.3f);
    }

    public void Count(int number) => Say($"{number}", 0.75f);

    public void Announce(FightingCharacter winner, bool playerWon)
    {
        // They have told all that they can, and the winner's name needs their room.
        foreach (var bar in _bars) bar.FadeOut();
        Say(playerWon ? BoxingTexts.YouWon : BoxingTexts.Won.With(winner.Style.characterName), 1.3f);
    }

    protected override void OnCreated()
    {
        Instance = this;
        // On the side of their boxers, however one reads.
        var bars = new Widget { PassesInput = true }.Filling().NeverMirrored();
        _root.Add(bars);
        bars.Add((_bars[0] = new FightingCharacterBar(facing: false)).At(Anchor.TopStart, 26, 96));
        bars.Add((_bars[1] = new FightingCharacterBar(facing: true)).At(Anchor.TopEnd, -26, 96));
        _keys.With(Hint(BoxingTexts.Punch, PlayerActions.Punch), Hint(BoxingTexts.Guard, PlayerActions.Guard));
        _root.Add(_keys.At(Anchor.Bottom, 0, -26));
        // Above the heads.
        _root.Add(_big.Sized(1000, 150).At(Anchor.Top, 0, 96));
        _root.Add(_card.At(Anchor.Bottom, 0, -70));
        (_big.Visible, _keys.Visible, _card.Visible) = (false, false, false);
        GameWindow.Canvas.Hud.Add(_root);
    }

    protected override void OnDestroyed() => _root.Destroy();

    // A finger has the buttons themselves before it.
    protected override void OnFrame() => _keys.Visible = _showsKeys && !GameWindow.Input.WantsScreenControls;

    protected override void OnActivated()
    {
        BoxingMinigameManager.OnMatchStart += ShowBoxers;
        BoxingMinigameManager.OnFightStart += Start;
        BoxingMinigameManager.OnMatchFinish += (_, _) => _showsKeys = false;
        FightingCharacter.OnCharacterHit += Praise;
    }

    private static Row Hint(StringLocalized text, Engine.Input.InputAction action) => new(8) { new KeyHint(action, 36), new Label(text, TextStyle.Hud with { Size = 20 }) };

    private void ShowBoxers()
    {
        if (BoxingMinigameManager.Instance is not { } match) return;
        _card.Visible = false;
        _bars[0].Setup(match.Player);
        _bars[1].Setup(match.Opponent);
        _showsKeys = true;
        _keys.FadeIn(0.5f);
    }

    private void Start()
    {
        Say(BoxingTexts.Fight, 1);
        After(HintSeconds, () => _keys.FadeOut(0.6f).Then(() => _showsKeys = false));
    }

    /// <summary>A player who has turned a punch round should know that this was no chance, and that he has a moment now.</summary>
    private void Praise(FightingCharacter attacker, FightingCharacter hit, AttackType kind)
    {
        if (kind == AttackType.Parry && attacker == BoxingMinigameManager.Instance?.Player) Say(BoxingTexts.Parried, 0.7f);
    }

    private void Say(UiText text, float seconds)
    {
        _big.Text = text;
        (_big.Visible, _big.Alpha, _big.Scale) = (true, 1, 1.8f);
        _big.ScaleTo(1, 0.3f);
        Tween.Call(seconds, () => _big.FadeOut(0.2f)).InRealTime().For(_big);
    }
}
