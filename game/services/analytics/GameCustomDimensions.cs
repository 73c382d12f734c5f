namespace Game.Services;

/// <summary>A band of whole numbers with the text that stands for it. Both ends belong to it.</summary>
public sealed record DimensionData(string ID, int value0, int vlaue1)
{
    /// <summary>Reads "Level-6-10" or, for a single number, "Level-11".</summary>
    public static DimensionData Parse(string text)
    {
        var pieces = text.Split('-');
        var low = int.Parse(pieces[1]);
        return new(text, low, pieces.Length > 2 ? int.Parse(pieces[2]) : low);
    }

    /// <summary>The first band that holds the number; a number above all bands belongs to the last one.</summary>
    public static string Find(IReadOnlyList<DimensionData> bands, int number)
    {
        foreach (var band in bands)
            if (band.value0 <= number && number <= band.vlaue1) return band.ID;
        return bands.Count > 0 ? bands[^1].ID : "";
    }
}

/// <summary>By what the event log sorts the players: level, time played, and where they are.</summary>
public sealed class GameCustomDimensions : SingletonAsset<GameCustomDimensions>
{
    public string[] CutomDimensions01 { get; init => (field, CutomDimensions011) = (value, Bands(value)); } = [];
    public string[] CutomDimensions02 { get; init => (field, CutomDimensions022) = (value, Bands(value)); } = [];
    /// <summary>Regions of the map.</summary>
    public string[] CutomDimensions03 { get; init; } = [];

    /// <summary>Bands of minutes for the time spent with one thing.</summary>
    public IReadOnlyList<DimensionData> TimeAsStrings { get; init; } = [];

    public IReadOnlyList<DimensionData> CutomDimensions011 { get; private set; } = [];
    /// <summary>In minutes.</summary>
    public IReadOnlyList<DimensionData> CutomDimensions022 { get; private set; } = [];

    /// <summary>A service takes only values that it was told before.</summary>
    public void Declare()
    {
        EventLog.Allow(1, CutomDimensions01);
        EventLog.Allow(2, CutomDimensions02);
        EventLog.Allow(3, CutomDimensions03);
    }

    private static DimensionData[] Bands(string[] texts) => Array.ConvertAll(texts, DimensionData.Parse);
}
