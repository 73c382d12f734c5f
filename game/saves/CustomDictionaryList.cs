
namespace Game.Saves;

/// <summary>A small dictionary that is saved as a list.</summary>
public sealed class CustomDictionaryList<T>
{
    public List<CustomDictionaryElement<T>> CustomData = [];

    /// <summary>A name that is not there yet is added with the default.</summary>
    public T GetValue(string key, T defaultValue)
    {
        if (Find(key) is { } found) return found.value;
        CustomData.Add(new CustomDictionaryElement<T> { key = key, value = defaultValue });
        return defaultValue;
    }

    public void SetValue(string key, T value)
    {
        if (Find(key) is { } found) found.value = value;
        else CustomData.Add(new CustomDictionaryElement<T> { key = key, value = value });
    }

    private CustomDictionaryElement<T>? Find(string key) => CustomData.Find(element => element.key == key);
}

public sealed class CustomDictionaryElement<T>
{
    public string key = "";
    public T value = default!;
}
