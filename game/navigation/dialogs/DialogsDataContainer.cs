using Game.Foundation;

namespace Game.Navigation;

public sealed class DialogsDataContainer
{
    public List<DialogSaveData> DialogSaveDatas = [];
}

/// <summary>What one tip remembers.</summary>
public sealed class DialogSaveData
{
    public string key = "";
    public int savedState;
    public CustomDictionaryList<bool> Data_Bools = new();
    public CustomDictionaryList<int> Data_Integers = new();
}
