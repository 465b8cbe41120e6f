using Engine.Tests;

namespace Game.Tests.Telemetry;

public sealed class PlayLogTests
{
    [Test]
    public void CountersKeepTheirOrder()
    {
        using var loop = new TestLoop();
        var logs = PlayLogManager.instance;
        logs.Init(new() { { PlayLogManager.PLAY_RECORD, new List<PlayLog> { Count(1, 4), Count(5, 9) } } });
        Assert.That((logs.GetValue(PlayLogType.GloveGradeUpCount), logs.LogList.GetSumValue()), Is.EqualTo((4, 13)));

        logs.RefreshPlayLog([Count(1, 4), Count(5, 10)]);
        Assert.That((logs.GetValue(PlayLogType.GloveGradeUpCount), logs.LogList.GetSumValue(), logs.LogList.Count), Is.EqualTo((4, 14, 2)));
    }

    static PlayLog Count(short subtype, long value) => new() { Type = PlayLogType.GloveGradeUpCount, Subtype = subtype, Value = value };
}
