using static Rules.Houses.eSuperRichMissionKind;

namespace Rules.Houses;

/// <summary>How a bet on a match stands. The round counts along with it, and the server pays after it.</summary>
public static class BetRules
{
    /// <summary>What the bet counts.</summary>
    public static int ValueOf(eSuperRichMissionKind kind, MatchAnalytics match)
    {
        var (player, enemy) = (match.PlayerAnalytics ?? new(), match.EnemyAnalytics ?? new());
        return kind switch
        {
            WIN_CHOCOBAR_WITHIN => player.BreakTimeHpRecoverCount,
            WIN_BEDOWN_WITHIN => player.GetTotalDownCount(),
            KOWIN_ROUND_WITHIN or KOWIN_ROUND => match.CurrentRoundCount,
            WIN_USE_MEGA => player.megaPunchSuccessfulCount,
            WIN_HP_RATE => 100 * match.PlayerCurrentHP / Math.Max(1, match.PlayerMaxHP),
            KOWIN_ATTACKTYPE => player.megaPunchScore == MegaPunchScore.MegaPunchKo ? 1 : 0,
            WIN_BEATEN_WITHIN => enemy.successfulAttacksCount,
            _ => player.GetTotalEvadeCount(),
        };
    }

    /// <summary>Nothing can save it any more.</summary>
    public static bool IsLost(SuperRichMission bet, MatchAnalytics match) =>
        (IsLimit(bet.MissionKind) || bet.MissionKind == KOWIN_ROUND) && ValueOf(bet.MissionKind, match) > bet.MissionValue;

    /// <summary>Only the victory is missing.</summary>
    public static bool IsMet(SuperRichMission bet, MatchAnalytics match) =>
        !IsLimit(bet.MissionKind) && bet.MissionKind is not (KOWIN_ROUND or WIN_HP_RATE) && ValueOf(bet.MissionKind, match) >= bet.MissionValue;

    /// <summary>The match is over.</summary>
    public static bool IsWon(SuperRichMission bet, MatchAnalytics match) => match.isPlayerWin && !IsLost(bet, match)
        && (IsLimit(bet.MissionKind) || ValueOf(bet.MissionKind, match) >= bet.MissionValue)
        && (bet.MissionKind is not (KOWIN_ROUND_WITHIN or KOWIN_ROUND or KOWIN_ATTACKTYPE) || match.EnemyAnalytics is { isKoDown: true });

    static bool IsLimit(eSuperRichMissionKind kind) => kind is WIN_CHOCOBAR_WITHIN or WIN_BEDOWN_WITHIN or KOWIN_ROUND_WITHIN or WIN_BEATEN_WITHIN;
}
