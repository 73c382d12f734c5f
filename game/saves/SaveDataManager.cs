using Engine.Storage;
using Engine;
using Game.Content;
using Game.Foundation;
using Game.Hud;

namespace Game.Saves;

/// <summary>
/// Owns the one saved record. Everything reads and changes it directly; it reaches the disk whenever the
/// player looks away or leaves, now and then while he plays, and after a purchase.
/// </summary>
public sealed class SaveDataManager : Component
{
    private const string Key = "SaveData";
    private const float SecondsBetweenSaves = 60;

    private static SaveDataManager? _instance;

    private SaveData? _saveData;
    private bool _dataLoaded;
    private bool _hasFailed;
    private double _nextSave;

    public static Signal<SaveData> OnSave { get; set; } = new();
    public static Signal OnLoad { get; set; } = new();

    public static SaveDataManager Instance
    {
        get
        {
            if (_instance.Alive() is { } found) return found;
            var host = new SceneObject(nameof(SaveDataManager), scene: Scenes.Persistent);
            _instance = new SaveDataManager();
            return host.Add(_instance);
        }
    }

    public static SaveData SaveData
    {
        get
        {
            var manager = Instance;
            if (manager._saveData is null) manager.Load();
            return manager._saveData!;
        }
        set => Instance._saveData = value;
    }

    public void Load()
    {
        if (_dataLoaded) return;
        _dataLoaded = true;
        _saveData = Preferences.Read(Key, static text => Complete(SaveFormat.Read<SaveData>(text))) ?? new SaveData { showFTUE = true };
        OnLoad.Invoke();
    }

    public void Save()
    {
        var record = SaveData;
        _nextSave = Clock.RealNow + SecondsBetweenSaves;
        var isSaved = Preferences.SetString(Key, SaveFormat.Write(record));
        if (isSaved) OnSave.Invoke(record);
        // Once is enough, until it has worked again.
        else if (!_hasFailed) SnackBar.I?.Show(new(MenuTexts.CannotSave, MenuTexts.CannotSaveHint, "warning", 8));
        _hasFailed = !isSaved;
    }

    protected override void OnCreated()
    {
        if (_instance != this)
        {
            Object.Destroy();
            return;
        }
        _nextSave = Clock.RealNow + SecondsBetweenSaves;
        App.FocusChanged += SaveOnChange;
        App.PauseChanged += SaveOnChange;
        App.Leaving += Save;
    }

    protected override void OnFrame()
    {
        if (Clock.RealNow >= _nextSave) Save();
    }

    private void SaveOnChange(bool _) => Save();

    /// <summary>Nobody looks whether a part of the record is there, so what was lost from it begins anew.</summary>
    private static SaveData Complete(SaveData record)
    {
        var fresh = new SaveData();
        foreach (var field in typeof(SaveData).GetFields())
            if (field.GetValue(record) is null) field.SetValue(record, field.GetValue(fresh));
        return record;
    }
}
