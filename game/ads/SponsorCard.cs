/*
 * Runs one card from opening to closing and reports its moments through the callback given to the
 * constructor. OnFrame counts the time shown and, once the length is reached, has OfferToClose
 * turn the leave button into the way on. The button, the back action and the end of patience all
 * lead to Leave, which calls End and closes the screen. OnDestroyed calls End as well, so a card
 * removed from outside still reports that it is hidden.
 */
using Engine.UI;
using Game.Content;

namespace Game.Ads;

/// <summary>
/// A sponsor's card over the whole screen. It may be closed when its time is up, and closes by itself when nobody
/// does. One that the player has asked for may be left early, without the gift if one is promised.
/// </summary>
public sealed class SponsorCard : Screen
{
    /// <summary>
    /// In seconds. Patience counts from the end of the length, so an interstitial closes by itself
    /// after 24 and a rewarded card after 27.
    /// </summary>
    private const float BriefTime = 4, GiftTime = 7, Patience = 20;
    private const float CardWidth = 960, CardHeight = 500;
    private const float RaysTurn = 0.15f;

    private readonly AdFormat _format;
    private readonly Action<AdMoment> _tell;
    private readonly ProgressRing _ring = new(76) { Colour = Theme.Gold };
    private readonly Label _seconds = new("", TextStyle.Hud) { Align = TextAlign.Centre };
    private readonly Icon _rays = new("rays", 400) { Plain = true, Tint = Color.White.Fade(0.35f) };
    private readonly Label _hint;
    private readonly Button _leave;
    private readonly float _length;
    private float _time;
    private bool _hasEnded;

    /// <param name="promisesGift">Else he has it already, or there is none.</param>
    public SponsorCard(Sponsor sponsor, AdFormat format, bool promisesGift, Action<AdMoment> tell)
    {
        Name = "sponsor";
        Dim = 0.94f;
        (_format, _tell, _length) = (format, tell, format == AdFormat.Rewarded ? GiftTime : BriefTime);
        _ring.Add(_seconds.Filling());
        _hint = new Label(promisesGift ? AdTexts.NearlyThere : AdTexts.PaidBy, TextStyle.Body with { Size = 20, Colour = Theme.Paper, Weight = 700 });
        // IsAskedFor reads _format, which therefore has to be set before this line.
        _leave = new Button(promisesGift ? AdTexts.LeaveEmptyHanded : AdTexts.GoOn, Leave, colour: Theme.Quiet) { Visible = IsAskedFor };
        Add(BuildCard(sponsor).At(Anchor.Centre, 0, -16));
        Add(new Row(16) { _ring, _hint }.At(Anchor.BottomStart, 60, -24));
        Add(_leave.At(Anchor.BottomEnd, -60, -28));
        OnBack = Leave;
        Opened += () => _tell(AdMoment.Displayed);
    }

    private bool IsAskedFor => _format == AdFormat.Rewarded;
    private bool IsOver => _time >= _length;

    protected override void OnFrame(float seconds)
    {
        base.OnFrame(seconds);
        _rays.Turn += seconds * RaysTurn;
        if (_hasEnded) return;
        // Compared with the state after the time is added, so that OfferToClose runs only in the
        // frame that crosses the length and doesn't take the focus again later.
        var wasOver = IsOver;
        _time += seconds;
        _ring.Value = 1 - _time / _length;
        // Rounded up: with 6.2 seconds left it reads 7, and the last second reads 1, not 0.
        _seconds.Text = IsOver ? "" : MathF.Ceiling(_length - _time).ToString("0");
        if (IsOver && !wasOver) OfferToClose();
        if (_time > _length + Patience) Leave();
    }

    protected override void OnDestroyed() => End();

    private Widget BuildCard(Sponsor sponsor)
    {
        var colour = Theme.Colour(sponsor.Colour);
        var reply = new SpeechBubble(sponsor.Reply, 300) { Visible = false };
        var ask = new Button(AdTexts.TellMeMore, colour: colour.Darker(0.25f), icon: "chat");
        ask.Clicked = () =>
        {
            ask.Visible = false;
            reply.Visible = true;
            _tell(AdMoment.Clicked);
        };
        return new Panel(BoxStyle.Panel with { Face = colour, Edge = colour.Darker(0.3f), Radius = 40 })
        {
            new Panel(BoxStyle.Well with { Face = colour.Lighter(0.35f), Radius = 200 }).Sized(400, 400).At(Anchor.Start, 14),
            _rays.At(Anchor.Start, 14),
            new ModelStage(sponsor.Stage).Sized(440, 440).At(Anchor.Start, -6),
            new Column(16)
            {
                new Label(AdTexts.Sponsor, TextStyle.Small with { Colour = colour.Lighter(0.75f) }),
                new Label(sponsor.Brand, TextStyle.Title) { Wraps = true },
                new Label(sponsor.Slogan, TextStyle.Heading with { Colour = Color.White, OutlineWidth = 2.4f }) { Wraps = true },
                ask, reply,
            }.Sized(430).At(Anchor.End, -20),
        }.Sized(CardWidth, CardHeight);
    }

    private void OfferToClose()
    {
        _ring.Visible = _hint.Visible = false;
        _leave.Visible = true;
        _leave.Text = AdTexts.GoOn;
        _leave.Colour = Theme.Primary;
        _leave.Beckons = true;
        Host?.Focus(_leave);
    }

    private void Leave()
    {
        // The back action gets here even while the button is hidden, so an interstitial has to
        // refuse it until its time is up.
        if (!IsOver && !IsAskedFor) return;
        End();
        CloseForGood();
    }

    private void End()
    {
        if (_hasEnded) return;
        // Set before the callbacks, so that closing or destroying the card afterwards reports
        // nothing twice.
        _hasEnded = true;
        // Leaving a rewarded card after 6 of its 7 seconds tells Hidden alone; after 7 the reward
        // comes first, then Hidden.
        if (IsAskedFor && IsOver) _tell(AdMoment.RewardReceived);
        _tell(AdMoment.Hidden);
    }
}
