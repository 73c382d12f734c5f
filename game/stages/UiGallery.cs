/*
 * Shows the game's widgets with made-up contents, one page at a time. AddTo makes one gallery and
 * registers an action for each page; Show removes the last page, builds the new one and puts it on
 * the canvas through Put, which remembers it for the next removal. All pages have the HUD behind
 * them, and all but "hud" open a screen on top. Texts go through Say, which picks the language
 * when its function runs and not when the widget is made, from the same RightToLeft switch that
 * mirrors the layout.
 */
using Engine.UI;

namespace Game.Stages;

/// <summary>Every widget the screens are made of, in both languages, on pages to look at and to poke.</summary>
public sealed class UiGallery(Canvas canvas)
{
    /// <summary>
    /// The widgets that this gallery has put on the canvas layers. Their children aren't listed, as
    /// they go with them.
    /// </summary>
    private readonly List<Widget> _shown = [];

    /// <summary>
    /// A name added here is registered by itself, but it also needs a case in Show, or opening the
    /// page throws.
    /// </summary>
    public static IReadOnlyList<string> Pages => ["hud", "options", "shop", "reward", "texts", "map"];

    /// <summary>Names each page "ui-PAGE", and "ui-arabic" turns all of them round.</summary>
    public static void AddTo(CallsByName<Action> scenes, Canvas canvas)
    {
        // All pages share this one gallery, since a page can only remove what its own gallery has
        // put up.
        var gallery = new UiGallery(canvas);
        foreach (var page in Pages) scenes[$"ui-{page}"] = () => gallery.Show(page);
        scenes["ui-arabic"] = () => canvas.RightToLeft = !canvas.RightToLeft;
    }

    public void Show(string page)
    {
        // The old page goes before the name is checked, so an unknown name leaves the gallery
        // empty when it throws.
        foreach (var widget in _shown) widget.Destroy();
        _shown.Clear();
        switch (page)
        {
            // The coins in the overlay fly to the HUD's counter, so the HUD is built first and
            // hands that counter on.
            case "hud": ShowMessages(ShowHud()); break;
            case "options": Open(Options()); break;
            case "shop": Open(Shop()); break;
            case "reward": Open(Reward()); break;
            case "texts": Open(Texts()); break;
            case "map": Open(Map()); break;
            default: throw new ArgumentException($"The gallery has no page \"{page}\".");
        }
    }

    /// <summary>The same thing in English and in Arabic.</summary>
    private UiText Say(string english, string arabic) => new(() => canvas.RightToLeft ? arabic : english);

    /// <summary>
    /// Widgets for a canvas layer must go through here; one added to the layer directly would stay
    /// when the page changes.
    /// </summary>
    private void Put(Widget layer, Widget widget)
    {
        _shown.Add(widget);
        layer.Add(widget);
    }

    /// <summary>
    /// Puts the HUD up first, so a screen is seen over it as in play, and adds the screen to its
    /// layer before opening it.
    /// </summary>
    private void Open(Widget content)
    {
        ShowHud();
        var screen = new Screen { content.At(Anchor.Centre) };
        Put(canvas.Screens, screen);
        screen.Open();
    }

    /// <summary>
    /// Builds the HUD with fixed values and returns the coin counter, the one part that another
    /// method needs.
    /// </summary>
    private Counter ShowHud()
    {
        var input = canvas.Input;
        var hud = new Widget().Filling();
        Put(canvas.Hud, hud);

        // Empty actions, because there is no shop behind the gallery to open.
        var coins = new Counter("coin", () => { });
        var gems = new Counter("gem", () => { });
        coins.Set(128_450, atOnce: true);
        gems.Set(75, atOnce: true);
        // Offsets count towards the end and downwards, so what hangs on an end or bottom anchor
        // needs negative numbers to move inwards.
        hud.Add(new Row(18)
        {
            gems, coins, new IconButton("pause") { Colour = Theme.Accent }.Sized(60, 65),
        }.At(Anchor.TopEnd, -24, 18));

        hud.Add(new Column(10)
        {
            new ProgressBar(0.62f, Theme.Xp, "xp") { Text = Say("Level 7", "المستوى 7") }.Sized(230, 34),
            new ProgressBar(0.85f, Theme.Gold, "energy") { Text = "85%" }.Sized(230, 34),
        }.At(Anchor.TopStart, 44, 26));

        var stars = new Row(2);
        // Three stars are lit and two are dimmed, to show both states side by side.
        for (var i = 0; i < 5; i++) stars.Add(new Icon("wanted_star", 44) { Alpha = i < 3 ? 1 : 0.35f });
        hud.Add(stars.At(Anchor.Top, -100, 18));

        hud.Add(new Column(12)
        {
            new IconButton("map") { Colour = Theme.Gem },
            new IconButton("bag") { Colour = Theme.Primary, Beckons = true }.With(new Badge("3")),
            new IconButton("phone") { Colour = Theme.Xp },
        }.At(Anchor.End, -24, -40));

        // The stick and the action buttons opt out of mirroring, so they stay under the same
        // thumbs when the canvas is turned round for Arabic.
        hud.Add(new Joystick().At(Anchor.BottomStart, 10, -10).NeverMirrored());
        // A box of its own for the three buttons: they are placed from its corner, so the group
        // moves as one by changing the last offset.
        hud.Add(new Widget
        {
            new HoldButton("jump", size: 104) { Colour = Theme.Accent }.At(Anchor.BottomEnd),
            new HoldButton("dash") { Ready = 0.4f }.At(Anchor.BottomEnd, -122, 0),
            new HoldButton("slingshot").At(Anchor.BottomEnd, -58, -116),
        }.Sized(240, 230).At(Anchor.BottomEnd, -30, -26).NeverMirrored());

        // The action is made so that the hint has keys to show; nothing here listens for it. The
        // global:: prefix starts the name at the root, so no nearer namespace called Engine can
        // get in its way.
        var enter = input.Action("enter car", global::Engine.Input.Control.F, global::Engine.Input.Control.PadNorth);
        hud.Add(new Row(12)
        {
            new KeyHint(enter), new Label(Say("Get in", "اركب السيارة"), TextStyle.Hud),
        }.At(Anchor.Bottom, 0, -40));

        hud.Add(new SpeechBubble(Say("Taxi! To the lighthouse, and step on it!", "تاكسي! إلى المنارة، وبسرعة!"), 300).At(Anchor.Centre, -230, -20));
        hud.Add(new ProgressRing(84, "car") { Value = 0.7f }.At(Anchor.Bottom, -180, -30));
        return coins;
    }

    /// <summary>
    /// Needs a counter that is already in the HUD, since the flying coins take its Target as their
    /// goal.
    /// </summary>
    private void ShowMessages(Counter coins)
    {
        var toasts = new Toasts();
        toasts.Show(Say("Car parked", "تم ركن السيارة"), Say("It waits for you at the harbour", "تنتظرك عند الميناء"), "car", 30);
        Put(canvas.Overlay, toasts);
        Put(canvas.Overlay, new Flight("coin", 14, new(640, 470), coins.Target));
    }

    /// <summary>
    /// Goes to whichever screen is on top, and does nothing if there is none. Frames that are given
    /// this method can be left; the reward and text pages don't pass it.
    /// </summary>
    private void Back() => canvas.TopScreen?.Back();

    private Widget Options()
    {
        // There are two languages, so a step in either direction is the same switch.
        var language = new Stepper(Say("English", "العربية"), Switch, Switch);
        return new Frame(Say("Options", "الإعدادات"), Back, "settings")
        {
            new Tabs((Say("Game", "اللعبة"), "gamepad"), (Say("Sound", "الصوت"), "sound"), (Say("Controls", "التحكم"), "keys")),
            Line("language", Say("Language", "اللغة"), language.Sized(300, 56)),
            Line("star", Say("Quality", "الجودة"), new Stepper(Say("High", "عالية"), () => { }, () => { }).Sized(300, 56)),
            Line("music", Say("Music", "الموسيقى"), new Slider(0.7f)),
            Line("radio", Say("Car radio", "راديو السيارة"), new Toggle(true)),
            Line("phone", Say("Vibration", "الاهتزاز"), new Toggle()),
            new Row(16)
            {
                new Button(Say("Quit", "خروج"), colour: Theme.Danger, icon: "exit").Growing(),
                new Button(Say("Continue", "متابعة"), icon: "play").Growing(),
            },
        }.Sized(680);

        void Switch() => canvas.RightToLeft = !canvas.RightToLeft;
    }

    /// <summary>
    /// The label grows and takes the spare width, which pushes the control to the far end and lines
    /// up the controls of all rows.
    /// </summary>
    private static Row Line(string icon, UiText text, Widget control) =>
        new(14) { new Icon(icon, 44), new Label(text, TextStyle.Heading with { Size = 24 }).Growing(), control };

    private Widget Shop()
    {
        var cards = new Grid(4);
        (string Icon, string English, string Arabic, int Price)[] goods =
        [
            ("coins", "Pile of coins", "كومة عملات", 20), ("chest", "Treasure chest", "صندوق كنز", 80),
            ("gem", "Gems", "جواهر", 45), ("car", "City car", "سيارة المدينة", 12500),
            ("tank", "Tank booster", "معزز الدبابة", 900), ("shirt", "Summer clothes", "ملابس صيفية", 350),
            ("nitro", "Nitrous", "نيتروس", 1200), ("gift", "Surprise", "مفاجأة", 5),
            ("taxi", "Taxi licence", "رخصة تاكسي", 7000), ("crown", "Season pass", "بطاقة الموسم", 60),
        ];
        foreach (var (icon, english, arabic, price) in goods)
        {
            cards.Add(new Panel(BoxStyle.Card)
            {
                new Column(6)
                {
                    // NaN leaves the width open, so only the height is fixed and the column
                    // decides how wide the icon gets.
                    new Icon(icon, 92).At(Anchor.Centre).Sized(float.NaN, 92),
                    new Label(Say(english, arabic), TextStyle.Heading with { Size = 20 }) { Align = TextAlign.Centre },
                    new Button(price.ToString("N0"), icon: price > 100 ? "coin" : "gem", colour: price > 100 ? Theme.Accent : Theme.Xp).Sized(float.NaN, 56),
                }.Filling(),
            }.Padded(new(14, 12, 14, 18)));
        }
        return new Frame(Say("Shop", "المتجر"), Back, "shop")
        {
            new Tabs((Say("Offers", "عروض"), "gift"), (Say("Cars", "سيارات"), "car"), (Say("Clothes", "ملابس"), "shirt"), (Say("Coins", "عملات"), "coin")),
            new ScrollView { cards }.Sized(float.NaN, 400),
        }.Sized(940);
    }

    private Widget Reward()
    {
        var rewards = new Row(18) { Gather = 0.5f };
        // The amounts are finished texts, sign and separators included, so they look the same in
        // both languages.
        foreach (var (icon, amount) in new[] { ("coin", "+1,500"), ("gem", "+10"), ("xp", "+250") })
        {
            rewards.Add(new Panel(BoxStyle.Well)
            {
                new Column(0) { new Icon(icon, 84).Sized(float.NaN, 84), new Label(amount, TextStyle.Hud) { Align = TextAlign.Centre } }.Filling(),
            }.Sized(140, 146));
        }
        return new Frame(Say("Job done!", "أُنجزت المهمة!"), icon: "trophy")
        {
            new Label(Say("The pizza was still hot. Your customer gave you a tip.", "وصلت البيتزا ساخنة، وأعطاك الزبون بقشيشًا."), TextStyle.Body)
                { Wraps = true, Align = TextAlign.Centre },
            rewards,
            new Row(16)
            {
                new Button(Say("Double", "مضاعفة"), colour: Theme.Xp, icon: "ad").Growing(),
                new Button(Say("Collect", "استلام"), icon: "check") { Beckons = true }.Growing(),
            },
        }.Sized(560);
    }

    private Widget Texts()
    {
        // Draws a wavy ring to show a closed line. Point 40 would fall on point 0, so the loop
        // stops at 39 and Closed joins the ends.
        var course = new Polyline { Closed = true };
        for (var i = 0; i < 40; i++)
        {
            var (sin, cos) = MathF.SinCos(i * MathF.Tau / 40);
            // An ellipse around (110, 70) with a ripple that goes round four times (40 / 10).
            // Point 0 is (200, 70) and point 10 is (110, 120). The height stays within 70 ± 64, so
            // the ring fits the 220 by 140 box below.
            course.Points.Add(new Vector2(110 + 90 * cos, 70 + 50 * sin + 14 * MathF.Sin(i * MathF.Tau / 10)));
        }
        // Gathers the hard cases for text: very large type, coloured words inside a wrapped
        // sentence, digits in a row and a disabled button. Both languages must carry the same
        // colour tags.
        return new Frame(Say("Texts", "نصوص"))
        {
            new Label(Say("3  2  1  GO!", "3  2  1  انطلق!"), TextStyle.Huge with { Size = 64 }) { Align = TextAlign.Centre },
            new Label(Say("Bring <ui_danger>6 chickens</> back to the farm and earn <ui_primary>500 coins</>. Press E near a chicken to catch it.",
                "أعد <ui_danger>6 دجاجات</> إلى المزرعة واربح <ui_primary>500 عملة</>. اضغط E قرب الدجاجة لتمسكها."))
                { Wraps = true },
            new Row(20)
            {
                new Label("0123456789  1:07.4  x12  85%", TextStyle.Hud),
                course.Sized(220, 140),
                new ProgressRing(90) { Value = 0.35f, Colour = Theme.Danger },
            },
            new Button(Say("Not for sale", "ليست للبيع"), icon: "lock") { Interactable = false },
        }.Sized(720);
    }

    private Widget Map()
    {
        // As large as the map itself, so the route's points and the marks use the same
        // coordinates.
        var route = new Polyline { Thickness = 9 }.Sized(1200, 900);
        route.Points.AddRange([new(250, 700), new(420, 690), new(470, 560), new(640, 540), new(690, 380), new(860, 330)]);
        var map = new ZoomView(1200, 900)
        {
            new Cover(Theme.Colour("sand_light")), new Cover(Theme.Colour("sea")).Filling(height: false).Sized(height: 150).At(Anchor.Bottom), route,
        }.Sized(820, 430);
        // The marks repeat points of the route by hand: the pin is its end, the compass its start,
        // and house and pizza lie between. Moving a point means moving its mark too.
        map.AddMark(new Icon("pin", 60).At(Anchor.Centre), new(860, 330));
        map.AddMark(new IconButton("house") { Colour = Theme.Gem }, new(420, 690));
        map.AddMark(new IconButton("pizza") { Colour = Theme.Danger }, new(640, 540));
        map.AddMark(new Icon("compass", 54) { Turn = 0.8f }, new(250, 700));
        // The view shows 820 by 430 of a 1200 by 900 map, so it is aimed near the middle of the
        // route, which is at (555, 515).
        map.LookAt(new(560, 520), 0.95f);
        return new Frame(Say("Map", "الخريطة"), Back, "map") { map };
    }
}
