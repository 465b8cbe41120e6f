/*
 * Works out how far a player is with an achievement from the counters of PlayLogType. A caller
 * gets the function for an AchievementType from Get, wraps a counter source and the achievement
 * row in a Counters, and passes that in. The functions keep no state and reach the counters only
 * through Counters, so the same rules work over whatever source is given. That also lets Read be
 * filled at type initialisation, by running each function once against a source that only notes
 * what it is asked for.
 */
using static Rules.Missions.AchievementType;
using static Rules.Player.Records.PlayLogType;

namespace Rules.Missions;

/// <summary>The counters of a player's deeds, as an achievement reads them.</summary>
/// <param name="read">The value of a counter with its subtype.</param>
/// <param name="row">The achievement. Where there is a counter for each grade or group, it names the one.</param>
public sealed class Counters(Func<PlayLogType, int, long> read, AchievementData row)
{
    /// <summary>The grade, group or place of which the achievement speaks; out of reach when it can't be read.</summary>
    public int Part => int.TryParse(row.SubCondition, CultureInfo.InvariantCulture, out var part) ? part : int.MaxValue;

    /// <summary>
    /// Asks the source for subtype 0 alone; nothing is added up over other subtypes here. No value
    /// is kept, so each use calls read again.
    /// </summary>
    public long this[PlayLogType type] => read(type, 0);

    /// <summary>
    /// A SubCondition of "3" asks for subtype 3. An empty or unreadable one asks for int.MaxValue,
    /// so it does not fall back on subtype 0, which the indexer reads.
    /// </summary>
    public long OfPart(PlayLogType type) => read(type, Part);
}

/// <summary>How far an achievement is by the counters, a line for each kind that they tell. Client and server ask here.</summary>
public static class AchievementUpdaters
{
    /// <summary>
    /// Must stay above Read: static initialisers run in the order of the text, and Read walks this
    /// table. A kind without a line here, such as COSTUME_UNLOCK, gets null from Get, so callers
    /// have to check. A key entered twice would not throw; the later line would win. Results differ
    /// in unit, and goals have to match: UpdateTagModeWinTargetOrder gives only 1 or 0, and
    /// UpdateStaffHireperiodTotal turns 150 minutes into 2.
    /// </summary>
    static readonly Dictionary<AchievementType, Func<Counters, long>> updateFuncTable = new()
    {
        [CHALLENGER_MATCH_TOTAL] = UpdateChallengerMatchCount,
        [CHALLENGER_WINNING_TOTAL] = UpdateChallengerMatchWinCount,
        [CHALLENGER_WINNING_STREAK] = UpdateChallengerMatchWinningStreak,
        [CHALLENGER_GOLD] = UpdateChallengerMatchLooting,
        [CHALLENGER_SSS_WINNING_TOTAL] = UpdateChallengerMatchSSSWin,
        [CHALLENGER_GRADE] = UpdateChallengerMatchGrade,
        [TRAINING_TOTAL] = UpdateTrainingTotal,
        [GLOVE_MAX_LEVELUP_TOTAL] = UpdateGloveLevelupMaxTotal,
        [TOTAL_LOSING] = UpdateLoseGuide,
        [REVENGE_WIN] = UpdateRevengeWin,
        [REVENGE_PLAY] = UpdateRevengePlay,
        [ARCADE_PLAY] = UpdateArcadePlay,
        [RANKER_MATCH_PLAY] = UpdateRankerMatchPlay,
        [GLOVE_COMBINE_COUNT] = UpdateGloveCombineCount,
        [GLOVE_GACHA_COUNT] = UpdateGloveGachaCount,
        [TOTAL_LOOTED_GOLD] = UpdateTotalLootedGold,
        [FRIEND_POINT_SEND_COUNT] = UpdateFriendPointSendCount,
        [PART_TIME_COUNT] = UpdatePartTimeCount,
        [CONSUME_ITEM_COUNT] = UpdateConsumeItemCount,
        [CONSUME_CHOCO_BAR_COUNT] = UpdateConsumeChocoBarItemCount,
        [CONSUME_RAGE_COUNT] = UpdateConsumeRageItemCount,
        [CLAN_JOIN_COUNT] = UpdateClanJoinCount,
        [BLACK_GOLD_ROULETTE_COUNT] = UpdateBlackGoldRouletteCount,
        [SEND_SPIRIT_GOLD_COUNT] = UpdateSendSpiritGoldCount,
        [CLAN_MATCH_ATTACK_TOTAL_COUNT] = UpdateClanMatchAttackTotalCount,
        [CLAN_MATCH_ATTACK_WIN_COUNT] = UpdateClanMatchAttackWinCount,
        [CLAN_WAR_VS_5_TOTAL_COUNT] = UpdateClanWarVs5TotalCount,
        [CLAN_WAR_VS_10_TOTAL_COUNT] = UpdateClanWarVs10TotalCount,
        [CLAN_WAR_VS_30_TOTAL_COUNT] = UpdateClanWarVs30TotalCount,
        [SP_TRAINING] = UpdateSkillTraining,
        [SP_GET_SUM] = UpdateSkillGetSum,
        [SP_CONSUME_SUM] = UpdateSkillConsumeSum,
        [GLOVES_GRADEUP] = UpdateGloveGradeUpCount,
        [ARMOR_GRADEUP] = UpdateArmorGradeUpCount,
        [OPEN_WAITCHEST] = UpdateWaitBox,
        [OPEN_CROWNCHEST] = UpdateCrownBox,
        [CHALLENGER_TROPHY] = UpdateChallengerTrophyMax,
        [GLOVES_LEVELUP] = UpdateGloveLevelUpCount,
        [ARMOR_LEVELUP] = UpdateArmorLevelUpCount,
        [KNOCKOUT_COUNT] = UpdateKnockOutMatchCount,
        [KNOCKOUT_WIN] = UpdateKnockOutWinCount,
        [RIVALLEAGUE_SCORE] = UpdateRivalLeagueScore,
        [RIVALLEAGUE_PLAY_COUNT] = UpdateRivalLeaguePlayCount,
        [RIVALLEAGUE_PLAYWIN_COUNT] = UpdateRivalLeagueWinCount,
        [RIVAL_OR_MASTER_SCORE] = UpdateRivalOrMasterLeagueScore,
        [GEAR_SELL_GOT_COIN] = UpdateGearSellGotCoin,
        [GLOVE_LEVELUP_USE_COIN] = UpdatGloveLevelUpUseCoin,
        [ARMOR_LEVELUP_USE_COIN] = UpdatArmorLevelUpUseCoin,
        [BIO_LEVELUP_USE_COIN] = UpdateBioLevelUpUseCoin,
        [CLAN_CHAT_TOTAL] = UpdateClanChat,
        [CLAN_DONATION_TOTAL] = UpdateClanDonationTotal,
        [KNOCKOUT_SCORE] = UpdateKnockScore,
        [TAGMODE_SCORE] = UpdateTagModeScore,
        [TAGMODE_WIN_TARGET_ORDER] = UpdateTagModeWinTargetOrder,
        [HOMESLOTBOX_OPEN_SUM_OF_BOXGROUP] = UpdateHomeSlotBoxOpen,
        [BIO_LEVELUP_USE_SUM_OF_ITEMGROUP] = UpdateBioLevelUpGroup,
        [GEAR_LEVELUP_USE_SUM_OF_ITEMGROUP] = UpdateGearLevelUpUseItemGroup,
        [USE_ITEMID_10009] = UpdateMasterLeagueCoinConsume,
        [USE_ITEMID_10005] = UpdateKnockPointConsume,
        [USE_ITEMID_10006] = UpdateClanCoinConsume,
        [GEAR_OPTIONCHANGE_USE_ITEMID_10003] = UpdateOptionChangeUseItem,
        [STAFF_COMMPOINT_TOTAL] = UpdateStaffCommpointTotal,
        [STAFF_HIREPERIOD_TOTAL] = UpdateStaffHireperiodTotal,
    };

    /// <summary>None for a kind that no counter tells.</summary>
    public static Func<Counters, long>? Get(AchievementType type) => updateFuncTable.GetValueOrDefault(type);

    /// <summary>What each kind reads: seen by watching it read.</summary>
    public static IReadOnlyDictionary<AchievementType, HashSet<PlayLogType>> Read { get; } = updateFuncTable.ToDictionary(kind => kind.Key, kind => WhatIsRead(kind.Value));

    /// <summary>
    /// Matches played are derived from wins and losses: 7 won and 5 lost give 12. A match that ends
    /// in neither counter does not show.
    /// </summary>
    static long UpdateChallengerMatchCount(Counters log) => log[ChallengerMatchWinCount] + log[ChallengerMatchLoseCount];
    static long UpdateChallengerMatchWinCount(Counters log) => log[ChallengerMatchWinCount];
    /// <summary>
    /// Passes the stored value on and compares nothing, so the counter itself has to hold the
    /// record; if it fell, the progress would fall with it. The same goes for the other counters
    /// named Max that are read alone.
    /// </summary>
    static long UpdateChallengerMatchWinningStreak(Counters log) => log[MaxWinningStreakCount];
    static long UpdateChallengerMatchLooting(Counters log) => log[MaxLootedGold];
    static long UpdateChallengerMatchSSSWin(Counters log) => log[ChallengerRankS];
    static long UpdateChallengerMatchGrade(Counters log) => log[MaxDivision];
    static long UpdateTrainingTotal(Counters log) => log[TrainingCount];
    static long UpdateGloveLevelupMaxTotal(Counters log) => log[GloveMaxLevelupCount];
    /// <summary>
    /// Adds arcade and challenger losses only: 2 and 3 give 5. What RevengeMatchLoseCount and
    /// RankerMatchLoseCount hold is not part of it.
    /// </summary>
    static long UpdateLoseGuide(Counters log) => log[ArcadeLoseCount] + log[ChallengerMatchLoseCount];
    static long UpdateRevengeWin(Counters log) => log[RevengeMatchWinCount];
    /// <summary>
    /// A rise of RevengeMatchWinCount moves both this kind and REVENGE_WIN; a rise of
    /// RevengeMatchLoseCount moves this one alone.
    /// </summary>
    static long UpdateRevengePlay(Counters log) => log[RevengeMatchWinCount] + log[RevengeMatchLoseCount];
    static long UpdateArcadePlay(Counters log) => log[ArcadeWinCount] + log[ArcadeLoseCount];
    static long UpdateRankerMatchPlay(Counters log) => log[RankerMatchWinCount] + log[RankerMatchLoseCount];
    static long UpdateGloveCombineCount(Counters log) => log[GloveCombineCount];
    static long UpdateGloveGachaCount(Counters log) => log[GloveGachaCount];
    static long UpdateTotalLootedGold(Counters log) => log[TotalLootedGold];
    static long UpdateFriendPointSendCount(Counters log) => log[FriendPointSendCount];
    static long UpdatePartTimeCount(Counters log) => log[PartTimeCount];
    /// <summary>
    /// The sum of the two counters that the next two kinds read singly: 4 and 1 give 5. A further
    /// sort of consumable would count only once its counter is added here.
    /// </summary>
    static long UpdateConsumeItemCount(Counters log) => log[ConsumeChocoBarCount] + log[ConsumeRageCount];
    static long UpdateConsumeChocoBarItemCount(Counters log) => log[ConsumeChocoBarCount];
    static long UpdateConsumeRageItemCount(Counters log) => log[ConsumeRageCount];
    static long UpdateClanJoinCount(Counters log) => log[ClanJoinCount];
    static long UpdateBlackGoldRouletteCount(Counters log) => log[BlackGoldRouletteCount];
    static long UpdateSendSpiritGoldCount(Counters log) => log[SendSpiritGoldCount];
    /// <summary>
    /// Reads wins and losses but no draws, unlike the clan war kinds below: 4 and 2 give 6.
    /// </summary>
    static long UpdateClanMatchAttackTotalCount(Counters log) => log[ClanMatchAttackWinCount] + log[ClanMatchAttackLoseCount];
    static long UpdateClanMatchAttackWinCount(Counters log) => log[ClanMatchAttackWinCount];
    /// <summary>
    /// Draws count as played too: 2 won, 1 lost and 1 drawn give 4. Which mode number belongs to
    /// which kind is settled by these three methods, ClanMode1 to VS_5, ClanMode2 to VS_10 and
    /// ClanMode3 to VS_30, so a mix-up would raise no error.
    /// </summary>
    static long UpdateClanWarVs5TotalCount(Counters log) => log[ClanMode1WinCount] + log[ClanMode1LoseCount] + log[ClanMode1DrawCount];
    static long UpdateClanWarVs10TotalCount(Counters log) => log[ClanMode2WinCount] + log[ClanMode2LoseCount] + log[ClanMode2DrawCount];
    static long UpdateClanWarVs30TotalCount(Counters log) => log[ClanMode3WinCount] + log[ClanMode3LoseCount] + log[ClanMode3DrawCount];
    static long UpdateSkillTraining(Counters log) => log[SkillTrainingCount];
    static long UpdateSkillGetSum(Counters log) => log[SkillPointAccumCount];
    static long UpdateSkillConsumeSum(Counters log) => log[SkillPointSpendCount];
    /// <summary>
    /// Counts for the one subtype that SubCondition names. Nothing is added over higher or lower
    /// grades, so with "4" a count under 5 does not help.
    /// </summary>
    static long UpdateGloveGradeUpCount(Counters log) => log.OfPart(GloveGradeUpCount);
    static long UpdateArmorGradeUpCount(Counters log) => log.OfPart(ArmorGradeUpCount);
    static long UpdateWaitBox(Counters log) => log[TimeWaitRewardBoxOpenCount];
    static long UpdateCrownBox(Counters log) => log[CrownBoxOpenCount];
    static long UpdateChallengerTrophyMax(Counters log) => log[MaxThropyValue];
    /// <summary>
    /// Like the grade-ups, this takes its subtype from SubCondition; a row that leaves it empty
    /// does not get a total over all subtypes.
    /// </summary>
    static long UpdateGloveLevelUpCount(Counters log) => log.OfPart(GloveSuccessLevelUpCount);
    static long UpdateArmorLevelUpCount(Counters log) => log.OfPart(ArmorSuccessLevelUpCount);
    static long UpdateKnockOutMatchCount(Counters log) => log[KNOCKOUT_PLAY_CNT];
    static long UpdateKnockOutWinCount(Counters log) => log[KNOCKOUT_WIN_CNT];
    /// <summary>
    /// This counter also feeds RIVAL_OR_MASTER_SCORE, which takes the larger of it and
    /// MASTER_MAX_SCORE: 1200 and 900 give 1200, not 2100.
    /// </summary>
    static long UpdateRivalLeagueScore(Counters log) => log[RIVAL_MAX_SCORE];
    static long UpdateRivalLeaguePlayCount(Counters log) => log[RIVAL_PLAY_COUNT];
    static long UpdateRivalLeagueWinCount(Counters log) => log[RIVAL_WIN_COUNT];

    /// <summary>The better of both.</summary>
    static long UpdateRivalOrMasterLeagueScore(Counters log) => Math.Max(log[RIVAL_MAX_SCORE], log[MASTER_MAX_SCORE]);
    static long UpdateGearSellGotCoin(Counters log) => log[EQUIP_SELL_COIN];
    /// <summary>
    /// Gloves, armor and bio each have a coin counter of their own, and no kind here adds the three
    /// up.
    /// </summary>
    static long UpdatGloveLevelUpUseCoin(Counters log) => log[GLOVE_ENHANCE_CONSUME_COIN];
    static long UpdatArmorLevelUpUseCoin(Counters log) => log[ARMOR_ENHANCE_CONSUME_COIN];
    static long UpdateBioLevelUpUseCoin(Counters log) => log[BIO_ENHANCE_CONSUME_COIN];

    /// <summary>One word is enough.</summary>
    static long UpdateClanChat(Counters log) => Math.Min(1, log[CLAN_CHAT_COUNT]);
    static long UpdateClanDonationTotal(Counters log) => log[CLAN_DONATION];
    static long UpdateKnockScore(Counters log) => log[KNOCKOUT_MAX_SCORE];
    static long UpdateTagModeScore(Counters log) => log[TAG_MODE_MAX_SCORE];

    /// <summary>Whoever came so far has it.</summary>
    static long UpdateTagModeWinTargetOrder(Counters log) => log[TAG_MODE_MAX_NPCID] >= log.Part ? 1 : 0;
    /// <summary>
    /// The subtype here is a box group, not a box: the count is found only if it was stored under
    /// the same number that SubCondition holds.
    /// </summary>
    static long UpdateHomeSlotBoxOpen(Counters log) => log.OfPart(HOME_SLOT_BOX_GROUP_COUNT);
    static long UpdateBioLevelUpGroup(Counters log) => log.OfPart(BIO_MATERIAL_GROUP_USE_COUNT);
    /// <summary>
    /// Asks by the group in SubCondition as well, though the counter's name speaks only of an item.
    /// </summary>
    static long UpdateGearLevelUpUseItemGroup(Counters log) => log.OfPart(GEAR_LEVELUP_USE_SUM_OF_ITEM);
    /// <summary>
    /// The item number in the kind's name is never looked at; the tie between USE_ITEMID_10009 and
    /// MCOIN_USE_COUNT exists only through the table and this line. The next two kinds work alike.
    /// </summary>
    static long UpdateMasterLeagueCoinConsume(Counters log) => log[MCOIN_USE_COUNT];
    static long UpdateKnockPointConsume(Counters log) => log[KCOIN_USE_COUNT];
    static long UpdateClanCoinConsume(Counters log) => log[CLAN_COIN_USE_COUNT];
    static long UpdateOptionChangeUseItem(Counters log) => log[OPTION_CHANGE_TICKET_COUNT];
    /// <summary>
    /// Handed on as stored, without the division by 60 that the hire period below gets.
    /// </summary>
    static long UpdateStaffCommpointTotal(Counters log) => log[STAFF_COMMISION_COUNT];

    /// <summary>Whole hours.</summary>
    static long UpdateStaffHireperiodTotal(Counters log) => log[STAFF_PURCHASE_MIN] / 60;

    /// <summary>
    /// Finds the counters of an updater by running it, so Read follows a changed updater without a
    /// second list to maintain. UpdateRivalOrMasterLeagueScore yields two types, because Math.Max
    /// evaluates both arguments.
    /// </summary>
    static HashSet<PlayLogType> WhatIsRead(Func<Counters, long> updater)
    {
        var seen = new HashSet<PlayLogType>();
        // The blank row has an empty SubCondition, so Part is int.MaxValue, and updaters that use
        // OfPart still make their read. An updater has to bear this row and zeros throughout: one
        // that divided by a counter would throw here and make the initialisation of the whole
        // class fail.
        updater(new(Note, new()));
        return seen;

        long Note(PlayLogType type, int part)
        {
            // The part is dropped, so the set names types and not subtypes. As each read gives 0,
            // an updater that read a second counter only when the first was above 0 would have the
            // second missing from Read.
            seen.Add(type);
            return 0;
        }
    }
}
