using Game.Saves;

namespace Game.Navigation;

public sealed class DialogsDataContainer
{
    public List<DialogSaveData> DialogSaveDatas = [];

    /// <summary>A tip that was never heard of begins with an empty memory.</summary>
    public DialogSaveData Of(string key)
    {
        if (DialogSaveDatas.Find(data => data.key == key) is { } known) return known;
        var added = new DialogSaveData { key = key };
        DialogSaveDatas.Add(added);
        return added;
    }
}

/// <summary>What one tip remembers.</summary>
public sealed class DialogSaveData
{
    public string key = "";
    public int savedState;
    public CustomDictionaryList<bool> Data_Bools = new();
    public CustomDictionaryList<int> Data_Integers = new();
}
