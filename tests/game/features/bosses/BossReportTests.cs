using Game.Features.Bosses.Fight;
using Game.Features.Bosses.Fight.Prompts;
using Game.Tests.Fight;

namespace Game.Tests.Features.Bosses;

/// <summary>What the server hears of a fight against a boss: points, gifts and the rank come of it.</summary>
public sealed class BossReportTests
{
    [Test]
    public void AllBoxersOfTheTeamCountTogether()
    {
        using var ring = new TestRing();
        var fight = new SceneObject("Boss").Add<Bout>();
        Box(fight.ownRecord, 100);
        Box(ring.Player.gameResultAttribute, 1);
        ring.Run(3);
        QuickTimeEventManager.instance.Settle(new() { InGameBonusScore = 42 }, isSuccess: true);

        var report = fight.Report();
        Assert.That((report.DP_DAMAGE, report.DP_RECEIVE_DAMAGE, report.MEGA_DAMAGE, report.EVADE_HOOK, report.EVADE_UPPER, report.EVADE_CLINCH), Is.EqualTo((202, 303, 404, 606, 707, 808)));
        Assert.That((report.QTE_SCORE, report.PLAY_TIME, report.DOWN_CHARACTER_COUNT, report.BOSS_DOWN_COUNT, report.Winner), Is.EqualTo((42, 3, 1, 2, eWinnerType.ENEMY)));
    }

    static void Box(GameResultAttribute record, int times)
    {
        (record.totalAttackDamageDP, record.totalDamageReceivedDP, record.megapunchAttackDamage) = (times * 2, times * 3, times * 4);
        record.evadeSuccess = new() { values = [times * 5, times * 6, times * 7] };
        record.clinchEvade = new() { evade_success = times * 8 };
    }

    sealed class Bout : BossBattleFightMode
    {
        public BossBattleResultAnalytics Report()
        {
            (_playerDownCount, _bossDownCount) = (1, 2);
            return MakeRecord(new BossBattleResultAnalytics());
        }
    }
}
