using Game.Foundation;

namespace Game.Content;

/// <summary>What is said and read around the jobs of the city.</summary>
public static class JobTexts
{
    public static readonly StringLocalized
        JobDone = new("Job done!", "أُنجزت المهمة!");
}
