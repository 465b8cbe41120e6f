namespace Server.Features.Bosses;

/// <summary>What a fight against a boss is worth, part by part. No part is below 0.</summary>
sealed record BossScore(int Untouched, int Damage, int MegaPunches, int Dodges, int Prompts, int Time, int Boxers, double Factor, int ToGauge)
{
    /// <summary>Points of a boxer who took no damage, and of one who still stands.</summary>
    const int OfUntouched = 1000, OfBoxer = 300;

    const int OfDodge = 50, OfSecond = 5;

    public int Total => (int)((Untouched + Damage + MegaPunches + Dodges + Prompts + Time + Boxers) * Factor);

    /// <summary>Refuses what can't be.</summary>
    public static BossScore Of(Request request, BossBattleResultAnalytics record, int boss)
    {
        var stage = BossBattleTable.Instance.GetStageGroupData(boss, record.STAGE) ?? throw new Refusal(ExceptionCodes.IS_OVER, "There is no such stage");
        var (seconds, team) = (record.PLAY_TIME, request.Account.Get<BossRun>().Boxers.Count);
        Check(request, record, stage, team);
        var prompts = stage.PhaseChangeQTEIDList.Append(stage.IntroQTEID).Append(stage.VictoryQTEID).Distinct()
            .Sum(id => BossBattleTable.Instance.GetBossBattleQteData(id)?.InGameBonusScore ?? 0);
        request.Require(record.QTE_SCORE >= 0 && record.QTE_SCORE <= prompts, "No prompt pays that much");

        // A fight that was given up at once was none: who did not fight did not stay untouched either.
        if (seconds == 0)
            return new(0, 0, 0, 0, 0, 0, 0, BossBattleGifts.FactorOf(record.STAGE), 0);

        var isWon = record.isPlayerWin;
        return new(Math.Max(0, OfUntouched - (record.DP_RECEIVE_DAMAGE / 10)), record.DP_DAMAGE / 10, record.MEGA_DAMAGE / 5,
            OfDodge * (record.EVADE_HOOK + record.EVADE_UPPER + record.EVADE_CLINCH), record.QTE_SCORE, isWon ? OfSecond * Math.Max(0, stage.GameTime - seconds) : 0,
            isWon ? OfBoxer * (team - record.DOWN_CHARACTER_COUNT) : 0, BossBattleGifts.FactorOf(record.STAGE), BossBattleGifts.GaugePoints(record.STAGE, record.BOSS_DOWN_COUNT));
    }

    /// <summary>Refuses a record that contradicts itself.</summary>
    public static void Check(Request request, BossResultAnalytics record, BossBattleStageGroupData stage, int team)
    {
        request.Require(Enum.IsDefined(record.Winner) && record is { DP_DAMAGE: >= 0, DP_RECEIVE_DAMAGE: >= 0, MEGA_DAMAGE: >= 0, EVADE_HOOK: >= 0, EVADE_UPPER: >= 0, EVADE_CLINCH: >= 0 }
            && record.MEGA_DAMAGE <= record.DP_DAMAGE + 1, "That is no record");
        request.Require(record.DOWN_CHARACTER_COUNT >= 0 && record.DOWN_CHARACTER_COUNT <= team && record.BOSS_DOWN_COUNT >= 0
            && record.BOSS_DOWN_COUNT <= stage.bossCharacterIDList.Count, "So many did not fight");
        request.Require(!record.isPlayerWin || record.DOWN_CHARACTER_COUNT < team, "Whoever won still stands");
    }

    /// <summary>What the judge of all matches hears. What somebody strikes and dodges takes its time, whoever won.</summary>
    public static MatchClaim ClaimOf(BossResultAnalytics record, MatchType kind, int boss) => new(kind, boss, record.PLAY_TIME, record.isPlayerWin)
    {
        Fallen = record.BOSS_DOWN_COUNT, Yield = record.DP_DAMAGE, Deeds = (long)record.EVADE_HOOK + record.EVADE_UPPER + record.EVADE_CLINCH,
    };

    /// <summary>The client shows the factor only as a broken number.</summary>
    public void TellTo(Request request)
    {
        request.Tell("BOSS_BATTLE_PCGETDMG", Untouched);
        request.Tell("BOSS_BATTLE_DMG", Damage);
        request.Tell("BOSS_BATTLE_MEGAPUNCHDMG", MegaPunches);
        request.Tell("BOSS_BATTLE_EVADE", Dodges);
        request.Tell("BOSS_BATTLE_QTE_SCORE", Prompts);
        request.Tell("BOSS_BATTLE_TIME", Time);
        request.Tell("BOSS_BATTLE_REMAINCHARACTER", Boxers);
        request.Tell("BOSS_BATTLE_DIFFICULTY", Factor);
        request.Tell("BOSS_BATTLE_TOTAL_SCORE", Total);
        request.Tell("BOSS_BATTLE_REWARD_SCORE", ToGauge);
    }
}
