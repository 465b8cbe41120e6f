namespace Rules.Formulas;

/// <summary>Grades, gold and star points of a match, and who is no real player.</summary>
public static partial class CommonLogicFunc
{
    // The member numbers of made-up players. Those of the second range are copies of real ones.
    public const int MATCH_BOT_MIN = 10000;
    public const int MATCH_BOT_MAX = 20056;
    public const int MATCH_USER_BOT_MIN = 20057;
    public const int MATCH_USER_BOT_MAX = 100000;

    /// <summary>A victory brings no fewer star points, and more to whoever has few.</summary>
    const double LeastTrophy = 20, BeginnerShare = 1.5;
    const int BeginnerScore = 800;

    public static bool IsBotData(long memberIdx) => memberIdx is >= MATCH_BOT_MIN and <= MATCH_BOT_MAX;

    public static bool IsUserBotData(long memberIdx) => memberIdx is >= MATCH_USER_BOT_MIN and <= MATCH_USER_BOT_MAX;

    public static bool IsPromotoBotData(long memberIdx) => IsBotData(memberIdx) || IsUserBotData(memberIdx);

    /// <summary>The earlier the victory, the better.</summary>
    public static MatchResultGrade GetMatchResultGrade(int currentRound, bool isWin, bool isKo) => (isWin, isKo, currentRound) switch
    {
        (true, _, 1) => MatchResultGrade.S,
        (true, _, 2) => MatchResultGrade.A,
        (true, _, _) => MatchResultGrade.B,
        (_, true, _) => MatchResultGrade.D,
        _ => MatchResultGrade.C,
    };

    public static double GetMatchResultScore(MatchResultGrade grade) =>
        Math.Min(MatchResultGradeTable.Instance.GetScore(grade), Strict(ConstantsType.MaxGameResultScore));

    /// <summary>The gold that a victory over a player can take.</summary>
    public static long CalcPcStealableGold(int user_level, long target_gold, int target_level)
    {
        var share = MathExt.RoundUp((Strict(ConstantsType.StealRate_MinReviseValue) + AdditionalStealRate(target_gold)) * target_gold / 100);
        return (long)Math.Min(
            Math.Min(StealTable.Instance.GetStealableGoldPC(user_level), StealTable.Instance.GetStealableGoldNPC(target_level)),
            share + StealTable.Instance.GetStealableGoldMIN(target_level));
    }

    /// <summary>The gold that a match took: as much of it, in whole percents, as its score is of the highest.</summary>
    public static long CalcLootedGold(bool isPlayerWin, double totalAcquireScore, double maxAcquisitionScore, long lootableGolds)
    {
        if (maxAcquisitionScore == 0)
            return 0;

        var gold = Math.Round(totalAcquireScore / maxAcquisitionScore * 100) / 100 * lootableGolds;
        return (long)Math.Round(isPlayerWin ? gold : gold * Lenient(ConstantsType.StealRateHandler_ForLoser));
    }

    /// <summary>The star points of a victory. Only the two scores count in it.</summary>
    public static double CalcPCWinLeaderScore_old(int pc_score, int npc_score, double WinStarPointHandler, eModeType modeType) =>
        Trophy(npc_score - pc_score) * (pc_score < BeginnerScore ? BeginnerShare : 1);

    /// <summary>The star points of a victory in the league, before a special day changes them.</summary>
    public static int GetLeagueWin(int own, int other) =>
        Math.Max(1, (int)CalcPCWinLeaderScore_old(own, other, TierTable.Instance.GetTierWinBoost(own), eModeType.CHALLENGE_MODE));

    /// <summary>What a defeat there takes: little from beginners.</summary>
    public static int GetLeagueLoss(int own) => (int)(ConstantTable.Instance.Get(ConstantsType.BaseTrophy) * TierTable.Instance.GetTierLoseBoost(own));

    /// <summary>The percents that a rich player loses on top.</summary>
    static long AdditionalStealRate(long targetGold) =>
        MathExt.Integer(Math.Min(targetGold / Strict(ConstantsType.StealRateHandler), Strict(ConstantsType.StealRate_MaxValue)));

    /// <summary>
    /// A base, and a bonus that grows with the difference. Whoever is too far ahead gets the bonus that is meant against preying on
    /// the weak.
    /// </summary>
    /// <param name="difference">By how much the other stands higher.</param>
    static double Trophy(int difference)
    {
        var start = Strict(ConstantsType.BaseTrophy);
        var abuse = Strict(ConstantsType.StarpointAbuseCheckPoint) < -difference;
        var bonus = Strict(abuse ? ConstantsType.StarpointAbuseRangeModificationValue : ConstantsType.BonusTrophy);
        var range = Strict(abuse ? ConstantsType.StarpointAbuseRange : ConstantsType.BonusTrophyRange);
        return Math.Max(start + MathExt.Integer(Math.Min(bonus, start) / Math.Max(range, 1) * Math.Min(Math.Max(difference, -range), range)), LeastTrophy);
    }
}
