using System.Globalization;

namespace Game.Services;

/// <summary>A value as text that is read as what the caller needs. Text that is none of that kind throws.</summary>
public readonly record struct ConfigValue(string StringValue)
{

    public double DoubleValue => double.Parse(StringValue, CultureInfo.InvariantCulture) is var number && double.IsFinite(number)
        ? number
        : throw new FormatException($"'{StringValue}' is no usable number.");

    public bool BooleanValue => StringValue.Trim().ToLowerInvariant() switch
    {
        "1" or "true" or "t" or "yes" or "y" or "on" => true,
        "0" or "false" or "f" or "no" or "n" or "off" or "" => false,
        _ => throw new FormatException($"'{StringValue}' is neither yes nor no."),
    };
}
