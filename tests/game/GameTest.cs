using Engine.Storage;
using Game.Foundation;
using Game.Saves;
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
        Directory.Delete(Preferences.Folder, recursive: true);
        Preferences.Folder = _previousFolder;
        GC.SuppressFinalize(this);
    }
}
