namespace Desktop;

/// <summary>What tells of the clan's boss.</summary>
public sealed class BossSamples : IScreenSamples
{
    public IEnumerable<(string Name, Intent Data)> Samples
    {
        get
        {
            var boss = BossBattleTable.Instance.ClanBossBattleDataList[0];
            var (breaks, plays) = (BossBattleTable.Instance.GetClanBossBreakRewardList(boss.ID), BossBattleTable.Instance.GetClanBossPlayRewardDataList(boss.ID));
            yield return ("ClanBossBattleRewardPopup", new() { { UIClanBossBattleRewardPopup.BREAK_REWARD_LIST, breaks }, { UIClanBossBattleRewardPopup.PLAY_REWARD_LIST, plays } });
            yield return ("ClanBossBattleEndRewardPopup", new()
            {
                { BossBattleManager.PACKAGE_ID, breaks![2].RewardPackageID }, { BossBattleManager.BREAK_PERCENT, 62 }, { BossBattleManager.CLANBOSS_INFO, new() { BossIdx = boss.ID } },
                { BossBattleManager.CLANBOSS_RANKLIST, [new() { Rank = 1, MemberName = "Brisk", CountryCode = "KR", ClanBossTotalScore = 8400 }] },
            });
        }
    }
}
