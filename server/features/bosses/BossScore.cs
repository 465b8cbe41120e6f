namespace Server.Features.Bosses;

/// <summary>What a fight against a boss is worth, part by part. No part is below 0.</summary>
sealed record BossScore(int Untouched, int Damage, int MegaPunches, int Dodges, int Prompts, int Time, int Boxers, double Factor, int ToGauge)
{
    /// <summary>Nobody deals more in a second, and nobody dodges more often.</summary>
    const int MostDamage = 2500, MostDodges = 5;

    /// <summary>Points of a boxer who took no damage, and of one who still stands.</summary>
    const int OfUntouched = 1000, OfBoxer = 300;

    const int OfDodge = 50, OfSecond = 5;

    public int Total => (int)((Untouched + Damage + MegaPunches + Dodges + Prompts + Time + Boxers) * Factor);

    /// <summary>Refuses what can't be.</summary>
    public static BossScore Of(Request request, BossBattleResultAnalytics record, int boss)
    {
        var stage = BossBattleTable.Instance.GetStageGroupData(boss, record.STAGE) ?? throw new Refusal(ExceptionCodes.IS_OVER, "There is no such stage");
        var (seconds, team) = (record.PLAY_TIME, request.Account.Get<BossRun>().Boxers.Count);
        Check(request, record, stage.GameTime, stage.bossCharacterIDList.Count, team);
        request.Require(!record.isPlayerWin || record.BOSS_DOWN_COUNT == stage.bossCharacterIDList.Count, "Whoever won beat them all");
        var prompts = stage.PhaseChangeQTEIDList.Append(stage.IntroQTEID).Append(stage.VictoryQTEID).Distinct()
            .Sum(id => BossBattleTable.Instance.GetBossBattleQteData(id)?.InGameBonusScore ?? 0);
        request.Require(record.QTE_SCORE >= 0 && record.QTE_SCORE <= prompts, "No prompt pays that much");
        var isWon = record.isPlayerWin;
        return new(Math.Max(0, OfUntouched - (record.DP_RECEIVE_DAMAGE / 10)), record.DP_DAMAGE / 10, record.MEGA_DAMAGE / 5,
            OfDodge * (record.EVADE_HOOK + record.EVADE_UPPER + record.EVADE_CLINCH), record.QTE_SCORE, isWon ? OfSecond * Math.Max(0, stage.GameTime - seconds) : 0,
            isWon ? OfBoxer * (team - record.DOWN_CHARACTER_COUNT) : 0, BossBattleGifts.FactorOf(record.STAGE), BossBattleGifts.GaugePoints(record.STAGE, record.BOSS_DOWN_COUNT));
    }

    /// <summary>The client's word is taken within the bounds of what somebody can do in that time.</summary>
    public static void Check(Request request, BossResultAnalytics record, int mostSeconds, int bosses, int team)
    {
        var seconds = record.PLAY_TIME;
        request.Require(Enum.IsDefined(record.Winner) && seconds >= 0 && seconds <= mostSeconds + 1, "No such fight is that long");
        request.Require(record is { DP_DAMAGE: >= 0, DP_RECEIVE_DAMAGE: >= 0, MEGA_DAMAGE: >= 0 }
            && Math.Max(record.DP_DAMAGE, record.MEGA_DAMAGE) <= MostDamage * (seconds + 1), "Nobody strikes that hard");
        request.Require(record is { EVADE_HOOK: >= 0, EVADE_UPPER: >= 0, EVADE_CLINCH: >= 0 }
            && (long)record.EVADE_HOOK + record.EVADE_UPPER + record.EVADE_CLINCH <= MostDodges * (seconds + 1), "Nobody is that quick");
        request.Require(record.DOWN_CHARACTER_COUNT >= 0 && record.DOWN_CHARACTER_COUNT <= team && record.BOSS_DOWN_COUNT >= 0 && record.BOSS_DOWN_COUNT <= bosses, "So many did not fight");
        request.Require(!record.isPlayerWin || record.DOWN_CHARACTER_COUNT < team, "Whoever won still stands");
    }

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
