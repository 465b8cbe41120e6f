using static Rules.Shop.Offers.CRMConditionCategory;

namespace Server;

/// <summary>A moment in which a player may get an offer.</summary>
/// <param name="Value">What its conditions look at: a level, a count, a number in the tables.</param>
/// <param name="Part">A second value, for those that want one: the grade of the gear, say.</param>
readonly record struct OfferMoment(CRMConditionCategory What, long Value, int Part = 0);

/// <summary>Finds the moments in what a player does. Of several at once the rarer comes first, since one offer a day is enough.</summary>
static class OfferMoments
{
    public static IEnumerable<OfferMoment> In(Account account, Deed deed, long amount, int detail) => deed switch
    {
        Deed.WinMatch => Victory(account, (MatchType)detail),
        Deed.LoseMatch when DefeatIn((MatchType)detail) is { } defeat => Counted(account, defeat),
        Deed.PlayMatch when detail == (int)MatchType.CLANBATTLE => Counted(account, ClanWarPlay),
        Deed.BeatBoss => [new(BossBattleClear, amount, detail)],
        Deed.WinStoryFight => [new(SubStoryStageClear, detail)],
        Deed.ReachScore when detail == (int)MatchType.KNOCKOUT => KnockoutScore(account, amount),
        Deed.ReachStarPoints => [new(Trophy, amount)],
        Deed.ReachDivision => Tier(account, amount),
        Deed.WinLeagueUp => [new(LeagueUpMatchSuccess, amount)],
        Deed.RiseAmongRivals => [new(RivalGradeUp, amount)],
        Deed.EndRivalWeek => [new(RivalRank, amount)],

        Deed.LevelUpGlove => Counted(account, GloveUpgrade),
        Deed.LevelUpArmor => Counted(account, ArmorUpgrade),
        Deed.ReachGearLevel => [new(TargetGearLevelAchievement, amount, detail)],
        Deed.ReachBioLevel => [new(TargetBioGearLevelAchievement, amount)],
        Deed.OpenPotential => [new(GearPotentialCollect, amount)],
        Deed.DrawTopValue => [new(OptionChangeMaxValue, detail)],
        Deed.ChangeGearOption => Counted(account, OptionChange),

        Deed.TrainInGym => Counted(account, detail == 0 ? IntensiveTraining : PartnerTraining),
        Deed.EndLesson => [new(TutorialEnd, detail), new(ResetTutorialEnd, detail)],
        Deed.Achieve => [new(AchievementComplete, detail)],
        Deed.BuyProduct => [new(CRMProductTable.Instance.Exists(detail) ? PurchaseSpecificCRM : BuyProduct, detail)],
        _ => [],
    };

    /// <summary>Defeats count until the next victory, victories in the league until its week ends, everything else for good.</summary>
    static IEnumerable<OfferMoment> Victory(Account account, MatchType kind)
    {
        if (DefeatIn(kind) is { } defeat && account.Get<PlayerOffers>().Counts.GetValueOrDefault(defeat) > 0)
            account.Change<PlayerOffers>().Counts[defeat] = 0;
        if (kind == MatchType.CHALLENGER)
            yield return new(DivisionSeasonWin, account.Count(nameof(DivisionSeasonWin), Period.Week));
    }

    static CRMConditionCategory? DefeatIn(MatchType kind) => kind switch
    {
        MatchType.CHALLENGER => Defeat,
        MatchType.ARCADE => ArcadeDefeat,
        _ => null,
    };

    static IEnumerable<OfferMoment> Counted(Account account, CRMConditionCategory what)
    {
        var counts = account.Change<PlayerOffers>().Counts;
        yield return new(what, counts[what] = counts.GetValueOrDefault(what) + 1);
    }

    /// <summary>Whoever falls back and rises again has seen the tier.</summary>
    static IEnumerable<OfferMoment> Tier(Account account, long tier)
    {
        if (tier <= account.Get<PlayerOffers>().BestTier)
            yield break;

        account.Change<PlayerOffers>().BestTier = (int)tier;
        yield return new(Division_MaxRairty, tier);
    }

    static IEnumerable<OfferMoment> KnockoutScore(Account account, long score)
    {
        if (score > account.Get<PlayerOffers>().BestKnockout)
        {
            account.Change<PlayerOffers>().BestKnockout = score;
            yield return new(KnockOutHighScore, score);
        }
        yield return new(KnockOutWeeklyScore, score);
    }
}
