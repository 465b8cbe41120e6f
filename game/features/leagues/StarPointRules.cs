namespace Game.Features.Leagues;

/// <summary>What a match of the league does to the player's star points, and why.</summary>
public static class StarPointRules
{
    /// <summary>The day on which matches count otherwise; none on all others.</summary>
    public static StarPointBuffEventScalePairData? Event =>
        EventManager.instance is { StartPointBuffEventScale: { } scale } events && events.StartPointBuffEventData?.IsEventStart(CommonUtil.UTCNow) == true ? scale : null;

    /// <summary>Nobody falls below it.</summary>
    static long Floor => StarpointDropProtectTable.Instance.GetDropProtectValue(StarPointRoadManager.MyBestStarPointScore);

    /// <summary>What a defeat costs whoever has so many.</summary>
    public static long LossAt(long score) => Math.Clamp(FullLossAt(score), 0, Math.Max(0, score - Floor));

    /// <summary>What a win brings against somebody who has so many, no further than the player's tier goes.</summary>
    public static long GainAgainst(long other)
    {
        var own = (int)(AccountDataManager.UserData?.LeaderScore ?? 0);
        var points = CommonLogicFunc.GetLeagueWin(own, (int)other);
        points = Event?.Scale(points) ?? points;
        return TierTable.Instance.GetLeagueUpData(TierTable.Instance.GetMyTier(own)) is { } series ? Math.Clamp(series.EventScore - own, 0, points) : points;
    }

    /// <param name="before">Points that the player had.</param>
    /// <param name="change">What the match brought, or took.</param>
    public static string Explain(long before, int change, BasePlayerData? opponent)
    {
        // Whoever put his title fight off wins nothing any more.
        if (change >= 0 && TierTable.Instance.GetLeagueUpData(TierTable.Instance.GetMyTier((int)before)) is { } series && before + change >= series.EventScore)
            return Text("Series", TierName(before));
        if (change <= 0)
            return FullLossAt(before) <= -change ? Text("Loss", -change, TierName(before)) : Floor > 0 ? Text("Floor", Floor) : Text("Bottom");

        var ahead = (opponent?.LeaderScore ?? before) - before;
        return Text(ahead switch { > 0 => "Better", < 0 => "Weaker", _ => "Equal" }, opponent?.Name, Math.Abs(ahead));
    }

    static long FullLossAt(long score)
    {
        var loss = CommonLogicFunc.GetLeagueLoss((int)score);
        return -(Event?.Scale(-loss) ?? -loss);
    }

    static string TierName(long score) => StringTable.Instance.GetItem(TierTable.Instance.GetMyTierData((int)score)?.TierGuide_Name ?? "");

    static string Text(string reason, params object?[] values) => StringTable.Instance.Format($"Scene_MatchResult_Why_{reason}", values) ?? "";
}
