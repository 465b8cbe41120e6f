namespace Rules.Bosses;

/// <summary>What a fight against a boss of an event is worth, and what an event pays besides its missions.</summary>
public static class BossBattleGifts
{
    /// <summary>The gifts of an event's gauge and of its ranks stand behind each other.</summary>
    const int FirstPackage = 22000, OfBoss = 100, OfRank = 50;

    /// <summary>By how much all points count, by stage.</summary>
    public static double FactorOf(int stage) => 0.5 + (0.5 * stage);

    /// <summary>What a fight adds to the gauge.</summary>
    public static int GaugePoints(int stage, int bossesDown) =>
        Setting($"BossBattleRewardPoint_{stage}") + (bossesDown * Setting($"BossBattleRewardPoint_BossDownBonus_{stage}"));

    /// <summary>The steps of the gauge.</summary>
    public static List<BossBattleTotalScoreRewardData> StepsOf(int boss) =>
    [
        .. Settings("BossBattleRewardSteps").Select((score, place) => new BossBattleTotalScoreRewardData
        {
            EventModeID = boss, TotalScoreRewardLevel = place + 1, RequiredTotalScore = score, RewardPackageID = FirstPackage + (OfBoss * boss) + place + 1,
        }),
    ];

    /// <summary>What the best get when an event ends: each row up to its rank, the best first.</summary>
    public static List<BossBattleRankRewardData> RanksOf(int boss) =>
    [
        .. Settings("BossBattleRewardRanks").Select((rank, place) => new BossBattleRankRewardData
        {
            EventModeID = boss, RankType = rank == 1 ? eBossBattleRankType.TOP3 : eBossBattleRankType.Range, RankValue = rank,
            RewardPackageID = FirstPackage + (OfBoss * boss) + OfRank + place + 1,
        }),
    ];

    /// <summary>The gift of a place; nothing for whoever has none, or too low a one.</summary>
    public static BossBattleRankRewardData? Of(List<BossBattleRankRewardData> ranks, int place) => place < 1 ? null : ranks.Find(row => place <= row.RankValue);

    /// <summary>The next better gift, which for whoever has no place is the last; nothing for the best.</summary>
    public static BossBattleRankRewardData? Above(List<BossBattleRankRewardData> ranks, int place) => ranks.FindLast(row => place < 1 || row.RankValue < place);

    static int Setting(string key) => GameCustomTable.Instance.FindOne(key)?.GetInt() ?? 0;

    static List<int> Settings(string key) => XmlUtil.Numbers(GameCustomTable.Instance.GetStringValue(key));
}
