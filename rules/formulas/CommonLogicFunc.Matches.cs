namespace Rules.Formulas;

/// <summary>Grades, gold and star points of a match, and who is no real player.</summary>
public static partial class CommonLogicFunc
{
    // The member numbers of made-up players. Those of the second range are copies of real ones.
    public const int MATCH_BOT_MIN = 10000;
    public const int MATCH_BOT_MAX = 20056;
    public const int MATCH_USER_BOT_MIN = 20057;
    public const int MATCH_USER_BOT_MAX = 100000;

    public static bool IsBotData(long memberIdx) => memberIdx is >= MATCH_BOT_MIN and <= MATCH_BOT_MAX;

    public static bool IsUserBotData(long memberIdx) => memberIdx is >= MATCH_USER_BOT_MIN and <= MATCH_USER_BOT_MAX;

    public static bool IsPromotoBotData(long memberIdx) => IsBotData(memberIdx) || IsUserBotData(memberIdx);

    // These two leave out the last number.
    public static bool IsChallengeBotData(long memberIdx) => memberIdx is >= MATCH_BOT_MIN and < MATCH_USER_BOT_MAX;

    public static bool IsClanBotData(long memberIdx) => IsChallengeBotData(memberIdx);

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
    public static long CalcPcStealableGold(int user_level, long target_gold, int target_level) =>
        StealableGold(user_level, target_gold, target_level, StealTable.Instance.GetStealableGoldMIN(target_level));

    public static long CalcNpcStealableGold(int user_level, long target_gold, int target_level) => StealableGold(user_level, target_gold, target_level, 0);

    /// <summary>The gold that a match took: as much of it, in whole percents, as its score is of the highest.</summary>
    public static long CalcLootedGold(bool isPlayerWin, double totalAcquireScore, double maxAcquisitionScore, long lootableGolds)
    {
        if (maxAcquisitionScore == 0)
            return 0;

        var gold = Math.Round(totalAcquireScore / maxAcquisitionScore * 100) / 100 * lootableGolds;
        return (long)Math.Round(isPlayerWin ? gold : gold * Lenient(ConstantsType.StealRateHandler_ForLoser));
    }

    /// <summary>Always 1: the server alone knows the star points of today.</summary>
    public static double CalcLeaderScore(
        bool isWin, bool isAttackMatch, int pcLeaderScore, int npcLeaderScore, double pcTotalStat, double npcTotalStat,
        int winningStreak, double matchResultScore, bool isRankerMatch) => 1;

    // The older star points, by which the tables of made-up players still go.
    public static double CalcWinLeaderScore_old(int pc_score, int npc_score, bool pc, bool groupmatch)
    {
        var ahead = pc ? pc_score - npc_score : npc_score - pc_score;
        var score = Trophy(ahead, -ahead, 0, out var abuse);
        return !groupmatch ? score : score * Strict((pc, abuse) switch
        {
            (true, true) => ConstantsType.PcGroupMatchWinCorrectionValue,
            (true, false) => ConstantsType.NpcGroupMatchWinCorrectionValue,
            (false, true) => ConstantsType.PcGroupMatchLoseCorrectionValue,
            (false, false) => ConstantsType.NpcGroupMatchLoseCorrectionValue,
        });
    }

    public static double CalcLoseLeaderScore_old(int pc_score, int npc_score, bool pc, bool groupmatch) =>
        IsProtected(pc ? pc_score : npc_score, out var loss) ? loss : CalcWinLeaderScore_old(pc_score, npc_score, !pc, groupmatch);

    public static double CalcPCWinLeaderScore_old(int pc_score, int npc_score, double WinStarPointHandler, eModeType modeType) =>
        ForBeginner(pc_score, Trophy(pc_score - npc_score, npc_score - pc_score, 20, out _));

    public static double CalcNPCWinLeaderScore_old(int pc_score, int npc_score, double WinStarPointHandler, eModeType modeType) =>
        ForBeginner(npc_score, Trophy(pc_score - npc_score, pc_score - npc_score, 20, out _));

    public static double CalcPCLoseLeaderScore_old(int pc_score, int npc_score, double LosdStarPointHandler, eModeType modeType) =>
        IsProtected(pc_score, out var loss) ? loss : ForBeginner(pc_score, Trophy(pc_score - npc_score, pc_score - npc_score, 20, out _));

    public static double CalcNPCLoseLeaderScore_old(int pc_score, int npc_score, double LosdStarPointHandler, eModeType modeType) =>
        IsProtected(npc_score, out var loss) ? loss : ForBeginner(npc_score, Trophy(pc_score - npc_score, npc_score - pc_score, 20, out _));

    static long StealableGold(int userLevel, long targetGold, int targetLevel, int minimum)
    {
        var share = MathExt.RoundUp((Strict(ConstantsType.StealRate_MinReviseValue) + AdditionalStealRate(targetGold)) * targetGold / 100);
        return (long)Math.Min(
            Math.Min(StealTable.Instance.GetStealableGoldPC(userLevel), StealTable.Instance.GetStealableGoldNPC(targetLevel)),
            share + minimum);
    }

    /// <summary>The percents that a rich player loses on top.</summary>
    static long AdditionalStealRate(long targetGold) =>
        MathExt.Integer(Math.Min(targetGold / Strict(ConstantsType.StealRateHandler), Strict(ConstantsType.StealRate_MaxValue)));

    /// <summary>
    /// A base, and a bonus that grows with the difference. Whoever is too far ahead gets the bonus that is meant against preying on
    /// the weak.
    /// </summary>
    static double Trophy(int gap, int difference, double floor, out bool abuse)
    {
        var start = Strict(ConstantsType.BaseTrophy);
        abuse = Strict(ConstantsType.StarpointAbuseCheckPoint) < gap;
        var bonus = Strict(abuse ? ConstantsType.StarpointAbuseRangeModificationValue : ConstantsType.BonusTrophy);
        var range = Strict(abuse ? ConstantsType.StarpointAbuseRange : ConstantsType.BonusTrophyRange);
        return Math.Max(start + MathExt.Integer(Math.Min(bonus, start) / Math.Max(range, 1) * Math.Min(Math.Max(difference, -range), range)), floor);
    }

    static double ForBeginner(int score, double trophy) => score < 800 ? trophy * 1.5 : trophy;

    static bool IsProtected(int score, out double loss)
    {
        loss = Strict(ConstantsType.TrophyProtectValue);
        return Strict(ConstantsType.TrophyProtectRange) > score;
    }
}
