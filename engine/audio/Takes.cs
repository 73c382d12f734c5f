namespace Engine.Audio;

/// <summary>Several recordings of the same event, so that ten steps don't sound like one step ten times.</summary>
public sealed class Takes(params Clip[] clips)
{
    private int _last = -1;

    public IReadOnlyList<Clip> All => clips;

    /// <summary>Any of them, but not the one that was just heard.</summary>
    public Clip Next()
    {
        var next = Chance.Looks.Next(_last < 0 || clips.Length == 1 ? clips.Length : clips.Length - 1);
        if (next >= _last && _last >= 0 && clips.Length > 1)
            next++;
        _last = next;
        return clips[next];
    }
}
