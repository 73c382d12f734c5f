/*
 * Waits for the first unpause, loads a JSON document of news, turns its items into pages and hands
 * Tell to Moments, which opens a NewsPanel. Read keeps the document within bounds, whoever wrote
 * it. The version is recorded in the save data when Tell begins, or at once for a player without
 * FTUEFinished; a load that fails records nothing, so the news can still come another time.
 */
using System.Text.Json;
using Engine.Platform;
using Engine.UI;
using Game.Content;
using Game.Hud;
using Game.Menus;
using Game.Saves;

namespace Game.Services;

/// <summary>
/// Shows returning players the news of an update, once a version. They come with the game, or from the address in the
/// setting CITY_NEWS.
/// </summary>
public sealed class UpdateNoticeController : Component
{
    public const string AddressSetting = "CITY_NEWS";
    private const string ModelPicture = "model:";
    private const int MostItems = 10, LongestTitle = 80, LongestText = 400;

    public float DelayForDisplay { get; init; } = 5;
    public string currentVersion { get; init; } = BuildDataAsset.Instance.GameVersion;

    /// <summary>
    /// A save without the list gets one on first access, and Add on the result writes into the save
    /// data itself.
    /// </summary>
    private static List<string> ShownVersions => SaveDataManager.SaveData.UpdateNoticeDisplayedVersions ??= [];

    public static bool IsNoticeFirstTime(string version) => !ShownVersions.Contains(version);

    protected override void OnActivated() => PausePanelHandler.OnFirstUnpause += Begin;
    private void Begin()
    {
        if (!IsNoticeFirstTime(currentVersion)) return;
        // All is new to a newcomer; he wants to play.
        if (SaveDataManager.SaveData.FTUEFinished) Run(Show());
        else ShownVersions.Add(currentVersion);
    }

    private IEnumerable<Wait> Show()
    {
        var address = Environment.GetEnvironmentVariable(AddressSetting);
        // Kept beyond the loading, because it also decides how thumbnails are read: as a model's
        // name in the game's own news, as an address in the others.
        var comesWithGame = string.IsNullOrEmpty(address);
        var loading = !comesWithGame ? Web.GetText(address!) : ReadOwn();
        yield return Wait.Until(() => loading.IsCompleted);
        // Success is asked first, since Result would throw for a failed task. A null text gets
        // through to Read, whose empty list ends here as well.
        if (!loading.IsCompletedSuccessfully || Read(loading.Result) is not { Count: > 0 } items)
        {
            Log.Info("UpdateNotice is not available.");
            yield break;
        }
        var pages = new List<NewsPage>();
        foreach (var item in items)
        {
            Func<Widget>? picture = null;
            if (comesWithGame) picture = PictureOf(item.thumbnail_url);
            else if (item.thumbnail_url is { } url)
            {
                var file = Web.GetImage(url);
                yield return Wait.Until(() => file.IsCompleted);
                // The page keeps only the bytes and makes a new widget at each showing. Missing or
                // unreadable bytes leave it with its text alone.
                if (file.Result is { } bytes && Photograph.CanRead(bytes)) picture = () => new Photograph(bytes).Sized(480, 270);
            }
            pages.Add(new NewsPage(InLanguage(item.title_EN, item.title_AR), InLanguage(item.content_EN, item.content_AR), picture));
        }
        yield return Wait.Seconds(DelayForDisplay);
        // If there is no Moments, nothing is shown and the version stays unrecorded, since Tell
        // never runs.
        Moments.I?.Add(Moment.News, this, Tell(pages));
    }

    private IEnumerable<Wait> Tell(List<NewsPage> pages)
    {
        // Recorded before the panel opens, so closing it on the first page counts as seen. The
        // routine then lasts as long as the panel is open.
        ShownVersions.Add(currentVersion);
        var panel = new NewsPanel(NoticeTexts.News, pages);
        GameWindow.Canvas.Open(panel);
        yield return Wait.Until(() => !panel.IsOpen);
    }

    private static async Task<string?> ReadOwn() => await File.ReadAllTextAsync(AssetFolder.PathOf("news/update.json"));

    public static List<SingleUpdateData> Read(string? document)
    {
        try
        {
            // OfType drops null entries, and an item needs a title in at least one language. The
            // limit comes after both: of 13 entries with one null and two untitled, the other ten
            // stay.
            if (document is not null && RemoteDocuments.Read<UpdateNoticeVersion>(document).data is { } data)
                return [.. data.OfType<SingleUpdateData>().Where(static item => item.title_EN is not null || item.title_AR is not null).Take(MostItems).Select(Shorten)];
        }
        catch (JsonException e)
        {
            Log.Warn($"The news can't be read: {e.Message}");
        }
        return [];
    }

    /// <summary>To lay out a text without end would stop the game.</summary>
    private static SingleUpdateData Shorten(SingleUpdateData item) => item with
    {
        title_EN = Cut(item.title_EN, LongestTitle), title_AR = Cut(item.title_AR, LongestTitle),
        content_EN = Cut(item.content_EN, LongestText), content_AR = Cut(item.content_AR, LongestText),
    };

    private static string? Cut(string? text, int letters)
    {
        // Of line breaks, too, there may be any number.
        var line = text?.ReplaceLineEndings(" ");
        // The ellipsis counts as a letter: a title of 81 is cut to 79 and ends up with at most 80.
        // For null the comparison is false, and null is returned.
        return line?.Length > letters ? line[..(letters - 1)].TrimEnd() + "…" : line;
    }

    /// <summary>
    /// Each language falls back on the other, so a title given only in English appears in both.
    /// With neither, the text is empty.
    /// </summary>
    private static StringLocalized InLanguage(string? english, string? arabic) => new(english ?? arabic ?? "", arabic ?? english ?? "");

    /// <summary>One of the game's own models, as "model:NAME#COLOUR".</summary>
    private static Func<Widget>? PictureOf(string? thumbnail)
    {
        // Comparing with true also turns away a missing thumbnail, for which the call gives null.
        if (thumbnail?.StartsWith(ModelPicture) != true) return null;
        var words = thumbnail[ModelPicture.Length..].Split('#');
        var prop = new StageProp(words[0]);
        // Without a "#" Paint stays as StageProp sets it; anything after a second "#" is ignored.
        if (words.Length > 1) prop = prop with { Paint = words[1] };
        return () => new ModelStage([prop]).Sized(300, 300);
    }
}
