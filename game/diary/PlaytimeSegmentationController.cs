/*
 * Collects real frame time in a local counter, moves it into the saved total at each check, and
 * submits every mark that the total has reached and whose saved flag is still unset.
 */
using Game.Saves;
using Game.Services;

namespace Game.Diary;

/// <summary>Adds up the whole time of play, paused or not, and reports once when it passes a mark.</summary>
public sealed class PlaytimeSegmentationController : Component
{
    private const float SecondsBetweenChecks = 5;

    /// <summary>
    /// Returns a reference, so that Submit can write to the flag in the save itself and not to a
    /// copy.
    /// </summary>
    private delegate ref bool Submitted(SaveData save);

    private static readonly (int Seconds, Submitted Flag)[] Marks =
    [
        (30, static (save) => ref save.Playtime_30_Submitted),
        (60, static (save) => ref save.Playtime_60_Submitted),
        (90, static (save) => ref save.Playtime_90_Submitted),
        (140, static (save) => ref save.Playtime_140_Submitted),
        (210, static (save) => ref save.Playtime_210_Submitted),
        (300, static (save) => ref save.Playtime_300_Submitted),
        (410, static (save) => ref save.Playtime_410_Submitted),
        (540, static (save) => ref save.Playtime_540_Submitted),
        (690, static (save) => ref save.Playtime_690_Submitted),
        (3600, static (save) => ref save.Playtime_3600_Submitted),
        (7200, static (save) => ref save.Playtime_7200_Submitted),
        (18000, static (save) => ref save.Playtime_18000_Submitted),
        (36000, static (save) => ref save.Playtime_36000_Submitted),
    ];

    private float _localTimer;

    protected override void OnFirstFrame() => Run(Check());

    protected override void OnFrame() => _localTimer += Clock.RealFrameTime;

    private IEnumerable<Wait> Check()
    {
        while (true)
        {
            yield return Wait.Seconds(SecondsBetweenChecks);
            TimerCheck();
        }
    }

    private void TimerCheck()
    {
        var save = SaveDataManager.SaveData;
        // The counter is emptied right after it is added, or the same seconds would count again at
        // the next check.
        save.TotalPlayTime += _localTimer;
        _localTimer = 0;
        // One check can submit several marks: with a total of 95 and no flag set, 30, 60 and 90 go
        // out together.
        foreach (var (seconds, flag) in Marks)
        {
            ref var submitted = ref flag(save);
            if (save.TotalPlayTime >= seconds && !submitted) Events.Design.PlaytimeSegmentation.Submit(ref submitted, seconds);
        }
    }
}
