using System.Globalization;
using System.Text.RegularExpressions;
using Engine.UI;
using Game;
using Game.Ads;
using Game.Foundation;
using Game.Hud;
using Game.Navigation;
using Game.Progression;

namespace Playthroughs;

/// <summary>What the screen tells him he gets, as "+400" beside a coin, is what comes into his pocket: not more, and not less.</summary>
internal sealed partial class PayArrives : IRule
{
    private const float LookEvery = 0.3f;
    /// <summary>Seconds of play in which coins have flown home, and real ones in which he has been told of all that he got.</summary>
    private const float Flight = 4, Memory = 120;

    private readonly List<(string Kind, long Amount, double At)> _gains = [];
    private readonly List<(string Kind, long Amount, double Until)> _promises = [];
    private HashSet<(Label, string)> _read = [], _readBefore = [];
    private long? _gems, _experience;
    private float _untilLook;

    public PayArrives()
    {
        EconomySystem.OnCoinsValueAdded += coins => Note("coin", coins);
        EconomySystem.OnGemsValueChange += gems => NoteRise("gem", ref _gems, gems);
        PlayerExp.OnChanged += () => NoteRise("xp", ref _experience, ExpManager.playerXp.XpTotal);
        StoryLineManager.OnChapterRewardClaimed += ReadGoals;
    }

    public string? Look(float seconds)
    {
        if ((_untilLook -= seconds) > 0) return null;
        _untilLook = LookEvery;
        _gems ??= EconomySystem.Gems;
        _experience ??= ExpManager.playerXp.XpTotal;
        _gains.RemoveAll(static gain => gain.At < Clock.RealNow - Memory);
        (_read, _readBefore) = (_readBefore, _read);
        _read.Clear();
        // A stage that shows widgets alone pays nobody.
        if (ScenesDataAssets.Instance.Find(Scenes.Active.BuildIndex) is not null) Read(GameWindow.Canvas, isGift: false);
        _promises.RemoveAll(promise => _gains.Exists(gain => gain.Kind == promise.Kind && gain.Amount == promise.Amount));
        return _promises.Find(static promise => promise.Until < Clock.Now) is { Amount: > 0 } broken
            ? $"he was told of {broken.Amount} ({broken.Kind}), and got {string.Join(", ", _gains.Where(gain => gain.Kind == broken.Kind).Select(static gain => gain.Amount).Distinct().DefaultIfEmpty())}"
            : null;
    }

    private void Note(string kind, long gain) => _gains.Add((kind, gain, Clock.RealNow));

    private void NoteRise(string kind, ref long? before, long now)
    {
        if (now > before) Note(kind, now - before.Value);
        before = now;
    }

    /// <summary>The button that he has pressed says how much, and is worth double with a sponsor's card.</summary>
    private void ReadGoals()
    {
        if (GameHud.Instance?[HudPlace.Task].Find<Button>("collect") is not { VisibleInTree: true } collect) return;
        foreach (Match amount in Amount().Matches(collect.Text.Now)) Promise("coin", NumberIn(amount) * (GameWindow.Canvas.TopScreen is SponsorCard ? 2 : 1));
    }

    private void Promise(string kind, long amount)
    {
        if (amount > 0) _promises.Add((kind, amount, Clock.Now + Flight));
    }

    private static long NumberIn(Match amount) => long.Parse(amount.Groups["number"].Value, NumberStyles.AllowThousands, CultureInfo.InvariantCulture);

    /// <param name="isGift">It is handed over: whatever is written there is his.</param>
    private void Read(Widget widget, bool isGift)
    {
        var icon = "";
        foreach (var child in widget.Children)
        {
            if (child is not { Visible: true, Alpha: > 0 }) continue;
            if (child is Icon picture) icon = picture.Drawing;
            else if (child is Label label) Read(label, icon, isGift);
            else Read(child, isGift || child is RewardPanel);
        }
    }

    private void Read(Label label, string icon, bool isGift)
    {
        var text = label.Text.Now;
        if (!isGift && !text.StartsWith('+') || !_read.Add((label, text)) || _readBefore.Contains((label, text))) return;
        foreach (Match amount in Amount().Matches(text))
        {
            var kind = amount.Groups["kind"].Value switch { "" => isGift ? "" : icon, var word => word.ToLowerInvariant() };
            if (kind is "coin" or "gem" or "xp") Promise(kind, NumberIn(amount));
        }
    }

    [GeneratedRegex(@"(?<number>\d[\d,]*)(\s(?<kind>coin|gem|XP)s?)?(\s|$)")]
    private static partial Regex Amount();
}
