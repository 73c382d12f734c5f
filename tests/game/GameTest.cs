using Engine.Audio;
using Engine.Storage;
using Game;
using Game.Foundation;
using Game.Saves;
using Game.Services;
using Tests.Engine;

namespace Tests.Game;

/// <summary>A fresh loop and a fresh saved game in a folder of its own.</summary>
public abstract class GameTest : EngineTest
{
    private readonly string _previousFolder = Preferences.Folder;

    protected GameTest() => Preferences.Folder = Directory.CreateTempSubdirectory().FullName;

    protected static SaveData Save => SaveDataManager.SaveData;

    public override void Dispose()
    {
        base.Dispose();
        // Else the next one would find everything tuned already, and no feature told.
        RemoteConfigs.Reset();
        // A question that nobody answered would pause the tests that follow.
        GameWindow.Canvas.Screens.Clear();
        // Words in the air would be counted among theirs.
        GameWindow.Canvas.Hud.Clear();
        // Whoever turned sounds off would have them silent too.
        foreach (var group in (ReadOnlySpan<SoundGroup>)[SoundsManager.Gameplay, SoundsManager.Music, SoundsManager.Machines, SoundsManager.Voice]) (group.Decibels, group.IsHeld) = (0, false);
        Directory.Delete(Preferences.Folder, recursive: true);
        Preferences.Folder = _previousFolder;
        GC.SuppressFinalize(this);
    }
}
