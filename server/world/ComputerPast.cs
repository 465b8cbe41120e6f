namespace Server;

/// <summary>What players whom nobody plays have won, bought and been given, for those who look at their profiles.</summary>
static class ComputerPast
{
    /// <summary>Days of matches that count: they all boxed before the player came.</summary>
    const int Days = 120;

    /// <summary>Of all their matches, those in the arcade, and those that they only defended.</summary>
    const double InArcade = 0.4, Defended = 0.5;

    /// <summary>Who has so many star points shows the finest things.</summary>
    const double PointsOfAll = 6500;

    /// <summary>Those who show no frame, and those whose name has no colours.</summary>
    const double Unframed = 0.35, Plain = 0.5;

    public static int FrameOf(int n, long starPoints) => Chosen([.. ProfileFrameItemTable.Items.Keys], n, 70, starPoints, Unframed);

    public static int NickOf(int n, long starPoints) => Chosen([.. ProfileNicknameItemTable.Items.Keys], n, 72, starPoints, Plain);

    public static void Remember(this Account account, Nature nature, Person person)
    {
        var matches = nature.MatchesBetween(account.Now.AddDays(-Days), account.Now) + person.Level;
        var skill = 0.35 + 0.3 * nature.Strength;
        var record = account.Change<PlayRecord>();
        Count(PlayLogType.ArcadeWinCount, PlayLogType.ArcadeLoseCount, InArcade * matches, skill + 0.2);
        Count(PlayLogType.ChallengerMatchWinCount, PlayLogType.ChallengerMatchLoseCount, (1 - InArcade) * matches, skill);
        Count(PlayLogType.ChallengerMatch_DefenseWinCount, PlayLogType.ChallengerMatch_DefenseLoseCount, Defended * matches, skill);
        Count(PlayLogType.PromoterMatchWinCount, PlayLogType.PromoterMatchLoseCount, person.Level, skill);
        RememberFeats(record, nature.Index, person.Level, person.StarPoints);
        record.TakeMoved();

        // He shows the dearest.
        var riches = account.Change<Riches>();
        foreach (var (type, rows) in SuperRichTable.Instance.CategoryTable)
            riches.Owned.AddRange(rows.Take(1 + rows.FindIndex(row => row.Id == riches.Shown.Get(type))).Select(row => new SuperRichInfo { id = row.Id }));
        foreach (var trophy in AchievementTable.Instance.GetTrophyDataList())
            if (AchievementTable.Instance.GetTrophyTabAchivList(trophy.Tab) is { } goals)
                account.Change<Achieved>().Rewarded.AddRange(goals.Take((int)(goals.Count * nature.Strength * Nature.Share(nature.Index, 80 + trophy.Tab))).Select(goal => goal.AchievementID));

        void Count(PlayLogType won, PlayLogType lost, double all, double share)
        {
            record.Logs.Add(new() { Type = won, Value = (long)(all * share) });
            record.Logs.Add(new() { Type = lost, Value = (long)(all * (1 - share)) });
        }
    }

    /// <summary>The gentle ones of the first days win in the arcade, and seldom in the league.</summary>
    public static void RememberFirstMatches(this Account account)
    {
        var (record, profile) = (account.Change<PlayRecord>(), account.Get<ProfileData>());
        var (inArcade, elsewhere) = profile.Level switch { <= 4 => ((10, 19), (1, 9)), <= 9 => ((20, 49), (20, 49)), _ => ((50, 99), (50, 149)) };
        var tenths = Nature.Share(profile.MemberIdx, 60) < 0.5 ? 2 : 3;
        Add(PlayLogType.ArcadeWinCount, PlayLogType.ArcadeLoseCount, Between(inArcade, 61));
        Add(PlayLogType.ChallengerMatchLoseCount, PlayLogType.ChallengerMatchWinCount, Between(elsewhere, 62));
        RememberFeats(record, profile.MemberIdx, profile.Level, profile.Score);

        void Add(PlayLogType more, PlayLogType less, long count) =>
            record.Logs.AddRange([new() { Type = more, Value = count }, new() { Type = less, Value = count * tenths / 10 }]);

        long Between((int Least, int Most) range, int kind) => range.Least + (long)((range.Most + 1 - range.Least) * Nature.Share(profile.MemberIdx, kind));
    }

    /// <summary>What stands in his record beside victories. It is the same for everybody who looks, and whenever.</summary>
    static void RememberFeats(PlayRecord record, long number, int level, long starPoints)
    {
        var won = record.GetValue(PlayLogType.ArcadeWinCount) + record.GetValue(PlayLogType.ChallengerMatchWinCount);
        var slipped = Between(45, 60, 90);
        var ducked = Between(45, 60, 91);
        Add(PlayLogType.JabHitCount, won * Between(4, 7, 92));
        Add(PlayLogType.HookHitCount, won * Between(2, 4, 93));
        Add(PlayLogType.UppercutHitCount, won * Between(1, 3, 94));
        Add(PlayLogType.WeavingSuccessfulCount, won * slipped / 10);
        Add(PlayLogType.WeavingAttackReceivedCount, won * (100 - slipped) / 10);
        Add(PlayLogType.MegaPunchEvadeCount, won * ducked / 100);
        Add(PlayLogType.MegaPunchShotCount, won * (100 - ducked) / 100);
        Add(PlayLogType.ChallengerRankS, record.GetValue(PlayLogType.ChallengerMatchWinCount) * Between(5, 8, 95) / 10);
        Add(PlayLogType.MaxLootedGold, level <= 4 ? Between(1000, 1500, 96) : level <= 9 ? Between(2000, 4500, 96) : Between(2000, 5000, 96));
        Add(PlayLogType.MaxDivision, TierTable.Instance.GetMyTier((int)starPoints));
        Add(PlayLogType.MaxOnlineRanking, Between(1, 9, 98));
        Add(PlayLogType.GloveMaxLevelupCount, Between(3, 10, 97));

        void Add(PlayLogType type, long value) => record.Logs.Add(new() { Type = type, Value = value });

        long Between(int least, int most, int kind) => least + (long)((most - least) * Nature.Share(number, kind));
    }

    /// <summary>The better he is, the finer; and not everybody cares.</summary>
    static int Chosen(List<int> items, int n, int kind, long starPoints, double without) => items.Count == 0 || Nature.Share(n, kind) < without
        ? 0
        : items[(int)Math.Min(items.Count - 1, items.Count * Math.Min(1, starPoints / PointsOfAll) * (0.4 + Nature.Share(n, kind + 1)))];
}
