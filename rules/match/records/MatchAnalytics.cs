using static Rules.Constants.ConstantsType;

namespace Rules.Match.Records;

/// <summary>A finished match in numbers. The client sends it; what it is worth is computed by the server, with the same formulas.</summary>
public class MatchAnalytics
{
    MatchResult? _result;

    [JsonAttrib(Name = "PLAYER_LEVEL")] public int PlayerLevel { get; set; }
    [JsonAttrib(Name = "ENEMY_LEVEL")] public int EnemyLevel { get; set; }
    [JsonAttrib(Name = "PLAYER_CURRENT_HP")] public int PlayerCurrentHP { get; set; }
    [JsonAttrib(Name = "ENEMY_CURRENT_HP")] public int EnemyCurrentHP { get; set; }
    [JsonAttrib(Name = "PLAYER_MAX_HP")] public int PlayerMaxHP { get; set; }
    [JsonAttrib(Name = "ENEMY_MAX_HP")] public int EnemyMaxHP { get; set; }
    [JsonAttrib(Name = "WINNER")] public eWinnerType Winner { get; set; }

    /// <summary>Seconds of rounds, over the whole match.</summary>
    [JsonAttrib(Name = "PLAYED_ROUND_TIME")] public int PlayedRoundTime { get; set; }

    /// <summary>The round in which it ended, from 1 on.</summary>
    [JsonAttrib(Name = "CURRENT_ROUND_COUNT")] public int CurrentRoundCount { get; set; }
    [JsonAttrib(Name = "PLAYER_ANALYTICS")] public GameResultAttribute? PlayerAnalytics { get; set; }
    [JsonAttrib(Name = "ENEMY_ANALYTICS")] public GameResultAttribute? EnemyAnalytics { get; set; }
    [JsonAttrib(Name = "ATTACK_DATA")] public AttackData? GameAttackData { get; set; }
    [JsonAttrib(Name = "IS_AUTO_PLAYING")] public bool isAutoPlaying { get; set; }

    /// <summary>The winner has all his health.</summary>
    [JsonAttrib(Name = "IS_PERFECT_KO")] public bool isPerfectKo { get; set; }

    /// <summary>The loser has none.</summary>
    [JsonAttrib(Name = "IS_CLEAN_KO")] public bool isCleanKo { get; set; }

    /// <summary>What the match went by. It does not travel: each side knows it by the kind.</summary>
    public MatchRules Rules { get; set; } = MatchRules.Of(MatchType.ANY);

    public bool isPlayerWin => Winner == eWinnerType.PLAYER;

    GameResultAttribute Player => PlayerAnalytics ??= new();

    GameResultAttribute Enemy => EnemyAnalytics ??= new();

    /// <summary>Levels by which the opponent is ahead.</summary>
    int Ahead => EnemyLevel - PlayerLevel;

    /// <summary>The scores and the pay of this match; computed once.</summary>
    public MatchResult Analysis() => _result ??= new()
    {
        DAMAGE_TO_ENEMY = CalcDamageToOtherCharacter(), COUNTER_DAMAGE_TO_ENEMY = CalcCountDamageToOtherCharacter(),
        COMBO_DAMAGE_TO_ENEMY = CalcComboDamageToOtherCharacter(), WIN_TIME_SCORE = CalcWinTimeScore(), GAME_RESULT_SCORE = CalcGameResultScore(),
        REMAIN_PLAYER_HP = CalcRemainPlayerHP(), COUNTER_DAMAGE_MANAGEMENT_LEVEL = CalcCounterDamageManagementLevel(),
        COMBO_DAMAGE_MANAGEMENT_LEVEL = CalcComboDamageManagementLevel(),
        MEGA_PUNCH_SCORE = CalcMegaPunchScore(), GAIN_INITIATIVE_SCORE = CalcGainInitiativeScore(), GROGGY_SCORE = CalcGroggyScore(),
        CRITICAL_SUCCESS_RATE_SCORE = CalcCriticalSuccessRateScore(),
        MAX_OFFENSE_SCORE = Of(OffenseScoreHandler), MAX_DEFENSE_SCORE = Of(DefenseScoreHandler), MAX_ENTERTAINER_SCORE = Of(EntertainerScoreHandler),
        MAX_ACQUISITION_SCORE = Of(MaxGameResultScore), ACQUIRE_SCORE = CalcAcquisitionScore(),
        ACQUIRE_EXP = CalcAcquisitionExp(), MAX_ACQUISITION_EXP = CalcMaxAcquisitionExp(),
        ACQUIRE_GOLD = CalcAcquisitionGold(), MAX_ACQUISITION_GOLD = CalcMaxAcquisitionGold(),
    };

    // ---- offence ----

    public double CalcDamageToOtherCharacter() => Math.Floor((1 - Share(EnemyCurrentHP, EnemyMaxHP)) * Of(DamageToOtherCharacterHandler));

    public double CalcCountDamageToOtherCharacter() => OfDamage(Player.counterAttackDamage, CounterScoreHandler, CounterAttackDamageHandler);

    public double CalcComboDamageToOtherCharacter() => OfDamage(Player.comboAttackDamage, ComboScoreHandler, ComboAttackDamageHandler);

    /// <summary>All of it for a victory within the time of the first round.</summary>
    public double CalcWinTimeScore()
    {
        if (!isPlayerWin)
            return 0;

        var total = Rules.length;
        var left = Math.Max(0, total - PlayedRoundTime);
        return left > total - total / Math.Max(Rules.rounds, Of(RoundCount))
            ? Of(WinTimeHandler)
            : Math.Floor(Math.Pow(left / total + Of(WinTimeMinScoreGuaranteeHandler), Of(WinTimeDecelerationHandler)) * Of(WinTimeHandler));
    }

    public double CalcGameResultScore() => Of(GameResultScoreHandler) * Of(isPlayerWin
        ? Enemy.isKoDown ? GameResultScoreAdjustmentHandler03 : GameResultScoreAdjustmentHandler02
        : CurrentRoundCount == Rules.rounds ? GameResultScoreAdjustmentHandler04 : GameResultScoreAdjustmentHandler01);

    // ---- defence ----

    public double CalcRemainPlayerHP() =>
        Math.Min(Math.Floor(Share(PlayerCurrentHP, PlayerMaxHP) * Of(RemainHPAdjustmentHandler)), Of(PlayerRemainHPHandler));

    public double CalcCounterDamageManagementLevel() =>
        Math.Max(0, Math.Truncate(Of(CounterDamageManagementLevelHandler) * (1 - Share(Enemy.counterAttackDamage, PlayerMaxHP))));

    public double CalcComboDamageManagementLevel() => Math.Clamp(
        Math.Truncate(Of(ComboDamageManagementLevelAdjustmentHandler) * (1 - Share(Enemy.comboAttackDamage, PlayerMaxHP))), 0, Of(ComboDamageManagementLevelHandler));

    // ---- what the crowd came for ----

    public double CalcMegaPunchScore() => RoundUp(Of(MegaPunchHandler) * Of(MegaPunchAdjustmentHandler_Case1 + (int)Player.megaPunchScore));

    public double CalcGainInitiativeScore() => RoundUp(Of(GainInitiativeHandler) * Player.gainInitiative switch
    {
        GainInitiative.FirstAttackAttempt => Of(GainInitiativeAdjustmentHandler_Case1),
        GainInitiative.FirstAttackSuccess => Of(GainInitiativeAdjustmentHandler_Case2),
        GainInitiative.BothSuccess => Of(GainInitiativeAdjustmentHandler_Case3),
        _ => 0,
    });

    public double CalcGroggyScore() => RoundUp(Of(GroggyScoreHandler) * Player.groggyScore switch
    {
        GroggyScore.DefenseGroggy => Of(GroggyScoreAdjustmentHandler_Case1),
        GroggyScore.SuccessGroggy => Of(GroggyScoreAdjustmentHandler_Case2),
        GroggyScore.BothSuccess => Of(GroggyScoreAdjustmentHandler_Case3),
        _ => 0,
    });

    public double CalcCriticalSuccessRateScore()
    {
        var hits = Player.successfulCriticalCount + Player.failureCriticalCount;
        return hits < 1 ? 0 : Math.Min(
            Math.Floor((double)Player.successfulCriticalCount / hits * Of(CriticalSuccessRateAdjustmentHandler)), Of(CriticalSuccessRateHandler));
    }

    // ---- what it pays ----

    /// <summary>The score of the grade, which says how early the victory came.</summary>
    public double CalcAcquisitionScore() => Math.Max(0, CommonLogicFunc.GetMatchResultScore(
        CommonLogicFunc.GetMatchResultGrade(CurrentRoundCount, isPlayerWin, Player.isKoDown)));

    public double CalcMatchResultScoreRate() => CalcAcquisitionScore() / Of(MaxGameResultScore);

    public double CalcAcquisitionGold() => GoldRate(Math.Min(CalcMatchResultScoreRate(), 1), additionGoldRatePerLevelUp) * GoldOfLevel();

    public double CalcMaxAcquisitionGold() => GoldRate(1, additionGoldRatePerOverLevel) * GoldOfLevel();

    /// <summary>Whoever loses learns nothing.</summary>
    public double CalcAcquisitionExp() => !isPlayerWin ? 0 : RoundUp(
        Math.Min(CalcMatchResultScoreRate(), 1) * ExpOfLevel()
        * Math.Max(Math.Min(Of(Ahead > 0 ? additionExpRatePerOverLevel : deductionExpRatePerUnderLevel) * Ahead, Of(limitExpRatePerLevelDiff)) + 1, Of(minGuaranteeExpRate)));

    public double CalcMaxAcquisitionExp() => Math.Max(
        Of(deductionExpRatePerUnderLevel) * Math.Min(Ahead, 0) + 1 + Math.Min(Of(additionExpRatePerOverLevel) * Math.Max(Ahead, 0), Of(limitExpRatePerLevelDiff)),
        Of(minGuaranteeExpRate)) * Math.Truncate(ExpOfLevel());

    double GoldRate(double score, ConstantsType perLevelAhead) => Math.Max(
        score + Of(deductionGoldRatePerUnderLevel) * Math.Min(Ahead, 0) + Math.Min(Of(perLevelAhead) * Math.Max(Ahead, 0), Of(limitGoldRatePerLevelDiff)),
        Of(minGuaranteeGoldRate));

    double GoldOfLevel() => Math.Truncate(Of(goldPerOneGame) * (Of(additionGoldRatePerLevelUp) * (PlayerLevel - 1) + 1));

    double ExpOfLevel() => Of(expPerOneGame) * (Of(additionExpRatePerLevelUp) * (PlayerLevel - 1) + 1);

    double OfDamage(float damage, ConstantsType factor, ConstantsType most) =>
        Player.totalAttackDamage == 0 ? 0 : Math.Min(Math.Floor(Of(factor) * (damage / Player.totalAttackDamage)), Of(most));

    static double Share(double part, double whole) => whole > 0 ? part / whole : 0;

    /// <summary>Away from zero, whatever the fraction.</summary>
    static double RoundUp(double value) => value >= 0 ? Math.Ceiling(value) : Math.Floor(value);

    static double Of(ConstantsType type) => ConstantTable.Instance.Get(type);
}

/// <summary>A match against an opponent of the arcade.</summary>
public sealed class ArcadeMatchAnalytics : MatchAnalytics
{
    [JsonAttrib(Name = "NPC_ID")] public short NpcID { get; set; }

    /// <summary>The level of his mission.</summary>
    [JsonAttrib(Name = "PLAYED_MISSION_LEVEL")] public int PlayedMissionLevel { get; set; }
}

/// <summary>A match against another player's boxer, for star points.</summary>
public class ChallengerMatchAnalytics : MatchAnalytics
{
    [JsonAttrib(Name = "ENEMY_MEMBER_IDX")] public long EnemyMemberIdx { get; set; }

    /// <summary>What the search said could be taken.</summary>
    [JsonAttrib(Name = "LOOTABLE_GOLDS")] public long LootableGolds { get; set; }
    [JsonAttrib(Name = "MY_CHARACTER_ID")] public int my_character_id { get; set; }
    [JsonAttrib(Name = "NPC_AI_ID")] public short EnemyAiID { get; set; }
    [JsonAttrib(Name = "NEW_REPLAY_DATA")] public NewReplayData? Replay { get; set; }
}

/// <summary>A match against somebody who challenged the player.</summary>
public sealed class RevengeMatchAnalytics : ChallengerMatchAnalytics
{
    /// <summary>The challenge that it pays back.</summary>
    [JsonAttrib(Name = "MATCH_SN")] public long MatchSN { get; set; }
}

/// <summary>A match against another player's boxer whose record is a tape.</summary>
public abstract class TapedMatchAnalytics : MatchAnalytics
{
    [JsonAttrib(Name = "ENEMY_MEMBER_IDX")] public long EnemyMemberIdx { get; set; }
    [JsonAttrib(Name = "NPC_AI_ID")] public short EnemyAiID { get; set; }
    [JsonAttrib(Name = "REPLAY_VIDEO_TAPE")] public ReplayVideo? ReplayVideoTape { get; set; }
}

/// <summary>A match against somebody whom the player chose from the ranking.</summary>
public sealed class RankerMatchAnalytics : TapedMatchAnalytics;

/// <summary>A match against a friend that pays.</summary>
public sealed class SocialMatchAnalytics : TapedMatchAnalytics;

/// <summary>A match that the promoter arranged.</summary>
public sealed class PromotoMatchAnalytics : TapedMatchAnalytics;

/// <summary>A match of an event's ladder.</summary>
public sealed class EventMatchAnalytics : MatchAnalytics
{
    [JsonAttrib] public int EventID { get; set; }
    [JsonAttrib] public byte EventDifficulty { get; set; }
    [JsonAttrib] public int EventNpcID { get; set; }
}
