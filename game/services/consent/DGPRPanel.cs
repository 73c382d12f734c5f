/*
 * Shows the consent panel over a backdrop and keeps the player there until he agrees. The
 * constructor builds the panel, OnCreated puts it on the canvas and OnDestroyed takes it down.
 * Agreeing stores the answer, unloads this scene and loads the boot scene; DidConsent reads the
 * same stored answer.
 */
using Engine.Storage;
using Engine.UI;
using Game.Content;

namespace Game.Services;

/// <summary>Asks a newcomer for his consent before anything else happens. No event of his is stored until he agrees.</summary>
public sealed class DGPRPanel : Component
{
    public const string ConsentKey = "GDPR_Consent";
    private const string DoShareKey = "DoShare";

    private readonly Widget _backdrop = new Widget
    {
        new SeasideBackdrop(),
        new Label(MenuTexts.Title, TextStyle.Huge with { Size = 76 }).At(Anchor.Top, 0, 40),
    }.Filling();
    private readonly Screen _panel;
    /// <summary>
    /// Kept as a field because the policy button replaces its text while the panel is open.
    /// </summary>
    private readonly Label _text = new(NoticeTexts.PrivacyPromise) { Wraps = true };

    public DGPRPanel()
    {
        var agree = new Button(NoticeTexts.Agree, Agree, icon: "check") { Beckons = true };
        var policy = new Button(NoticeTexts.Policy, colour: Theme.Accent, icon: "info");
        // Set after the button is made, because the handler itself hides that button once the
        // policy is shown.
        policy.Clicked = () =>
        {
            _text.Text = NoticeTexts.PolicyText;
            policy.Visible = false;
            // Whoever has read on by keys agrees with the next press, and doesn't change the language.
            GameWindow.Canvas.Focus(agree);
        };
        // The caption is a function of the current language: index 0 shows العربية, any other
        // index English.
        var language = new Button(new UiText(static () => LocalizationResource.CurrentLanguageIndex == 0 ? "العربية" : "English"),
            LocalizationResource.NextLanguage, icon: "language", colour: Theme.Accent);
        _panel = new Screen
        {
            new Frame(NoticeTexts.Welcome, icon: "palm")
            {
                _text, new Row(22) { policy.Growing(), language.Growing(), agree.Growing(1.3f) },
            }.Sized(840).At(Anchor.Centre, 0, 60),
        };
        (_panel.Name, _panel.Dim, _panel.FirstFocus, _panel.OnBack) = ("consent", 0, agree, static () => { });
    }

    public static SceneRecipe SceneRecipe { get; } = new("Consent", -1, static _ =>
    {
        new SceneObject("Consent").Add(new DGPRPanel());
        return [];
    });

    /// <summary>
    /// Only a stored 1 counts as consent.
    /// </summary>
    public static bool DidConsent() => Preferences.GetInt(ConsentKey) == 1;

    protected override void OnCreated()
    {
        // The backdrop goes in before the panel is opened.
        GameWindow.Canvas.Screens.Add(_backdrop);
        GameWindow.Canvas.Open(_panel);
    }

    /// <summary>
    /// Both were handed to the canvas, so they are removed from it here along with the component.
    /// </summary>
    protected override void OnDestroyed()
    {
        _backdrop.Destroy();
        _panel.Destroy();
    }

    private void Agree()
    {
        var mayBeSold = Preferences.GetInt(DoShareKey) != 0;
        EventLog.UserProperty("do_not_sell", mayBeSold.ToString());
        EventLog.UserProperty("has_user_consent", (!mayBeSold).ToString());
        // Stored before the boot scene is loaded, so DidConsent already answers true there.
        Preferences.SetInt(ConsentKey, 1);
        Scenes.Unload(Scene);
        Scenes.Load(BootScene.Recipe);
    }
}
