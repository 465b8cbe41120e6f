using static Rules.Story.NpcMissionType;

namespace Rules.Tests.Match;

/// <summary>What opponents of the arcade ask for besides a victory: they pay for that and for nothing less.</summary>
[NonParallelizable]
public sealed class MissionAnalyticsTests
{
    /// <summary>How it is just done, and what then spoils it.</summary>
    static readonly Dictionary<NpcMissionType, (int Value, Action<Deeds> Done, Action<Deeds>[] Spoilt)> _missions = new()
    {
        [Win] = (0, _ => { }, []),
        [NoneJab] = (0, he => (he.Own.jabHitCount, he.Own.jabFailuresCount) = (0, 0), [he => he.Own.jabFailuresCount = 1, he => he.Own.jabHitCount = 1, he => he.Own.jabCounterCount = 1]),
        [NoneHook] = (0, he => (he.Own.hookHitCount, he.Own.hookFailuresCount) = (0, 0), [he => he.Own.hookFailuresCount = 1, he => he.Own.hookHitCount = 1]),
        [NoneUppercut] = (0, he => (he.Own.uppercutHitCount, he.Own.uppercutFailuresCount) = (0, 0), [he => he.Own.uppercutFailuresCount = 1, he => he.Own.uppercutHitCount = 1]),
        [NoneEvade] = (0, he => he.Own.actionList.RemoveAll(action => action.type == ActionType.WEAVING), [he => he.Own.AddAction(ActionType.WEAVING)]),
        [NoneBlock] = (0, he => he.Own.BlockCount = 0, [he => he.Own.BlockCount = 1]),
        [NotBeClinch] = (0, he => he.Own.ClinchCount = 0, [he => he.Own.ClinchCount = 1]),
        [NotBeDown] = (0, he => he.Own.Round1DownCount = 0, [he => he.Own.Round1DownCount = 1, he => he.Own.Round2DownCount = 1, he => he.Own.Round3DownCount = 1]),
        [CleanKO] = (0, he => he.Match.isCleanKo = true, [he => he.Match.isCleanKo = false]),
        [PerfectKO] = (0, he => he.Match.PlayerCurrentHP = 100, [he => he.Match.PlayerCurrentHP = 99]),
        [AppointRoundWin] = (2, _ => { }, [he => he.Match.CurrentRoundCount = 3]),
        [AppointGradeWin] = (2, _ => { }, [he => he.Match.CurrentRoundCount = 3]),
        [NpcTotalStatsIncrease] = (0, he => he.Other.Stat = he.Npc.stat, [he => he.Other.Stat = [], he => he.Other.Stat = null]),
        [NpcGlovesLevel] = (4, he => he.Other.equippedGlove = new() { level = 4 }, [he => he.Other.equippedGlove = new() { level = 3 }]),
        [FirstRound_S_GradeWin] = (0, he => (he.Match.CurrentRoundCount, he.Own.is1RoundKoWin) = (1, true),
            [he => he.Own.is1RoundKoWin = false, he => he.Other.isKoDown = false, he => he.Match.CurrentRoundCount = 2]),
        [JabHit] = (5, he => (he.Own.jabHitCount, he.Own.jabCounterCount) = (3, 2), [he => he.Own.jabCounterCount = 1]),
        [HookHit] = (5, he => (he.Own.hookHitCount, he.Own.hookCounterCount) = (3, 2), [he => he.Own.hookHitCount = 2]),
        [UppercutHit] = (5, he => (he.Own.uppercutHitCount, he.Own.uppercutCounterCount) = (3, 2), [he => he.Own.uppercutHitCount = 2]),
        [LastJab] = (0, he => he.Own.AddAction(ActionType.JAB), [he => he.Own.AddAction(ActionType.HOOK), he => he.Other.isKoDown = false]),
        [LastHook] = (0, he => he.Own.AddAction(ActionType.HOOK), [he => he.Own.AddAction(ActionType.UPPERCUT), he => he.Other.isKoDown = false]),
        [LastUppercut] = (0, he => he.Own.AddAction(ActionType.UPPERCUT), [he => he.Own.AddAction(ActionType.JAB), he => he.Other.isKoDown = false]),
        [HealthMaintainWin] = (70, _ => { }, [he => he.Match.PlayerCurrentHP = 69]),
    };

    [Test]
    public void AnOpponentPaysForWhatHeAsksFor([Values] NpcMissionType type)
    {
        using var tables = new TestTables((ConstantsType.MaxGameResultScore, 100));
        var (value, done, spoilt) = _missions[type];
        NpcMissionTable.Items[7] = new() { MissionType = type, MissionValue = value };
        ArcadeNpcTable.Items[Deeds.Opponent] = new() { NpcMissionID = 7, PowerHook = 3 };
        foreach (var grade in Enum.GetValues<MatchResultGrade>())
            MatchResultGradeTable.Items[(int)grade] = new() { Grade = grade, Score = 20 * ((int)grade + 1) };

        Assert.That(IsPaid(), Is.True);
        Assert.That(IsPaid(he => he.Match.Winner = eWinnerType.ENEMY), Is.False, "a defeat is never paid");
        Assert.That(spoilt.Select(deed => IsPaid(deed)), Is.All.False);

        bool IsPaid(Action<Deeds>? more = null)
        {
            var he = new Deeds();
            done(he);
            more?.Invoke(he);
            return MissionAnalytics.Analysis(he.Match);
        }
    }

    /// <summary>A victory in which a bit of everything happened.</summary>
    sealed class Deeds
    {
        public const short Opponent = 9;

        public ArcadeMatchAnalytics Match { get; } = new()
        {
            NpcID = Opponent, Winner = eWinnerType.PLAYER, CurrentRoundCount = 2, PlayerLevel = 9, PlayerCurrentHP = 70, PlayerMaxHP = 100, EnemyMaxHP = 80,
            PlayerAnalytics = new()
            {
                jabHitCount = 1, hookHitCount = 1, uppercutHitCount = 1, jabFailuresCount = 1, hookFailuresCount = 1, uppercutFailuresCount = 1, successfulAttacksCount = 3,
                BlockCount = 1, FakeCount = 1, ClinchCount = 1, Round1DownCount = 1, actionList = [new() { type = ActionType.WEAVING }, new() { type = ActionType.BLOCK }],
            },
            EnemyAnalytics = new() { isKoDown = true },
        };

        public ArcadeNpcData Npc => ArcadeNpcTable.Items[Opponent];

        public GameResultAttribute Own => Match.PlayerAnalytics!;

        public GameResultAttribute Other => Match.EnemyAnalytics!;
    }
}
