using System.Reflection;

namespace Game.Foundation;

/// <summary>A piece of content that a designer edits: a mission, a car, a list of texts.</summary>
public abstract class DataAsset
{
    private string? _name;

    /// <summary>What it is called where it is defined.</summary>
    public string Name
    {
        get
        {
            if (_name is null) DataAssets.NameAll();
            return _name ?? "";
        }
        internal set => _name = value;
    }

    public override string ToString() => Name;
}

/// <summary>Gives the asset a name of its own instead of its property's.</summary>
[AttributeUsage(AttributeTargets.Property | AttributeTargets.Field)]
public sealed class AssetNameAttribute(string name) : Attribute
{
    public string Name { get; } = name;
}

/// <summary>
/// All content: every public static <see cref="DataAsset"/> in the classes of Game.Content. Who adds a file there has
/// nothing to register.
/// </summary>
public static class DataAssets
{
    private static readonly Lazy<List<DataAsset>> Collected = new(Collect);

    private static List<DataAsset> All => Collected.Value;

    /// <summary>It takes a while; best done before one of them is asked for.</summary>
    public static void NameAll() => _ = All;

    public static T? First<T>() where T : DataAsset => OfType<T>().FirstOrDefault();
    public static IEnumerable<T> OfType<T>() where T : DataAsset => All.OfType<T>();
    public static T? Find<T>(string name) where T : DataAsset => OfType<T>().FirstOrDefault(asset => asset.Name == name);

    private static List<DataAsset> Collect()
    {
        const BindingFlags shared = BindingFlags.Public | BindingFlags.Static;
        var found = new List<DataAsset>();
        foreach (var type in typeof(DataAssets).Assembly.GetTypes().Where(t => t.Namespace == "Game.Content").OrderBy(t => t.FullName, StringComparer.Ordinal))
        {
            foreach (var property in type.GetProperties(shared)) Add(property, property.PropertyType, () => property.GetValue(null));
            foreach (var field in type.GetFields(shared)) Add(field, field.FieldType, () => field.GetValue(null));
        }
        return found;

        void Add(MemberInfo member, Type type, Func<object?> read)
        {
            if (!type.IsAssignableTo(typeof(DataAsset)) || read() is not DataAsset asset || found.Contains(asset)) return;
            asset.Name = member.GetCustomAttribute<AssetNameAttribute>()?.Name ?? member.Name;
            found.Add(asset);
        }
    }
}
