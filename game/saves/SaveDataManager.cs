using System.Globalization;
using Engine.Storage;
using Game.Content;
using Game.Hud;

namespace Game.Saves;

/// <summary>
/// Owns the one saved record. Everything reads and changes it directly; it reaches the disk whenever the
/// player looks away or leaves, now and then while he plays, and after a purchase.
/// </summary>
public sealed class SaveDataManager : Component
{
    private const string Key = "SaveData";
    private const float SecondsBetweenSaves = 60, SecondsUntilPayIsSaved = 3, SecondsBetweenLooks = 1;

    /// <summary>No clock that is right says less.</summary>
    private static readonly DateTime Released = new(2025, 12, 1, 0, 0, 0, DateTimeKind.Utc);

    private static SaveDataManager? _instance;

    private SaveData? _saveData;
    private bool _dataLoaded;
    private bool _hasToldOfRefusal, _hasToldOfLoss;
    private double _nextSave, _nextLook;

    /// <summary>The record is about to be written: the last chance to bring it up to date.</summary>
    public static Signal Saving { get; set; } = new();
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
        _saveData = Preferences.Read(Key, SaveFormat.Read<SaveData>) ?? new SaveData { showFTUE = true };
        // An empty battery sets clocks back by years. Then the time goes on where the player left off, or all that runs for days would end.
        if (WallClock.UtcNow < Released && DateTime.TryParse(_saveData.lastTimeClosed, CultureInfo.InvariantCulture, DateTimeStyles.AdjustToUniversal, out var closed))
            WallClock.StartAt(closed);
        OnLoad.Invoke();
    }

    /// <summary>The disk gets it a little later, without a pause in the game.</summary>
    public void Save()
    {
        Saving.Invoke();
        var record = SaveData;
        if (record.IsAwake) record.lastTimeClosed = WallClock.UtcNow.ToString("O", CultureInfo.InvariantCulture);
        _nextSave = Clock.RealNow + SecondsBetweenSaves;
        Preferences.SetString(Key, SaveFormat.Write(record));
        OnSave.Invoke(record);
    }

    /// <summary>For what was earned: whatever else comes with it is saved in one go.</summary>
    public void SaveSoon() => _nextSave = Math.Min(_nextSave, Clock.RealNow + SecondsUntilPayIsSaved);

    /// <summary>For what must not be lost whatever happens next: goods that are paid for, and the way out.</summary>
    /// <returns>False when the disk refuses.</returns>
    public bool SaveNow()
    {
        Save();
        Preferences.Flush();
        return !Preferences.WasRefused(Key);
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
        App.Leaving += () => SaveNow();
    }

    protected override void OnFrame()
    {
        if (Clock.RealNow >= _nextSave) Save();
        if (Clock.RealNow < _nextLook) return;
        _nextLook = Clock.RealNow + SecondsBetweenLooks;
        TellOfTrouble();
    }

    private void SaveOnChange(bool _) => Save();

    /// <summary>Once is enough, until it has worked again.</summary>
    private void TellOfTrouble()
    {
        if (SnackBar.I is not { } bar) return;
        var isRefused = Preferences.WasRefused(Key);
        if (isRefused && !_hasToldOfRefusal) bar.Show(new(MenuTexts.CannotSave, MenuTexts.CannotSaveHint, "warning", 8));
        _hasToldOfRefusal = isRefused;
        if (_hasToldOfLoss || Preferences.SetAsideAs(Key) is not { } file) return;
        bar.Show(new(MenuTexts.SaveUnreadable, MenuTexts.SaveUnreadableHint.With(file), "warning", 15));
        _hasToldOfLoss = true;
    }
}
