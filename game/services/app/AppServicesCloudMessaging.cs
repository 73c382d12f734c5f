using Engine.Storage;
using Game.Content;
using Game.Hud;
using Game.Menus;

namespace Game.Services;

/// <summary>
/// Shows messages that other programs left for the player: text files in the folder "messages" beside the saved game.
/// Each is shown once, when he looks at the game, and then removed.
/// </summary>
public sealed class AppServicesCloudMessaging : Component
{
    private const float CalmBefore = 1;
    private const int LongestMessage = 160, MostAtOnce = 3;

    protected override void OnActivated()
    {
        App.FocusChanged += LookForMessages;
        PausePanelHandler.OnFirstUnpause += ShowWhenCalm;
    }

    private void LookForMessages(bool focused)
    {
        if (focused) ShowWhenCalm();
    }

    private void ShowWhenCalm()
    {
        StopRoutines();
        Run(Deliver());
    }

    /// <summary>The player doesn't read two things at once: not while a panel is open or the picture still flies to the hero.</summary>
    private static IEnumerable<Wait> Deliver()
    {
        yield return Wait.Seconds(CalmBefore);
        yield return Wait.Until(static () => GameWindow.Canvas.TopScreen is null && !PausePanelHandler.IsArriving);
        ShowMessages();
    }

    private static void ShowMessages()
    {
        var folder = new DirectoryInfo(Path.Combine(Preferences.Folder, "messages"));
        if (!folder.Exists) return;
        try
        {
            foreach (var file in folder.EnumerateFiles("*.txt").OrderBy(static file => file.LastWriteTimeUtc).Take(MostAtOnce).ToArray())
            {
                using (var reader = file.OpenText())
                {
                    var letters = new char[LongestMessage];
                    var text = new string(letters, 0, reader.ReadBlock(letters)).Trim().ReplaceLineEndings(" ");
                    Log.Info($"Received a new message from: {file.Name}");
                    if (text.Length > 0) SnackBar.I?.Show(new(NoticeTexts.Message, text, "chat", 6));
                }
                file.Delete();
            }
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            Log.Warn($"A message can't be shown: {e.Message}");
        }
    }
}
