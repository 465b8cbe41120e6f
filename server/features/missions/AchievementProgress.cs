using System.Globalization;
using static Rules.Missions.AchievementType;

namespace Server;

/// <summary>How far a player is with an achievement, by what the server knows itself. One line for each kind that no counter tells.</summary>
public static class AchievementProgress
{
    static readonly Dictionary<AchievementType, Func<Account, AchievementData, long>> measures = new()
    {
        [PLAYER_LEVEL] = (account, _) => account.Get<ProfileData>().Level,
        [ARCADE_WINNING] = (account, row) => account.Get<ArcadeLadder>().Find(Part(row)) != null ? 1 : 0,
        [ARCADE_S_WINNING] = (account, row) => HasGrade(account, row, MatchResultGrade.S),
        [ARCADE_A_WINNING] = (account, row) => HasGrade(account, row, MatchResultGrade.A),
        [ARCADE_B_WINNING] = (account, row) => HasGrade(account, row, MatchResultGrade.B),
        [COLLECT_ITEMS] = (account, row) => Owned(account, row),
        [GET_ITEMS] = (account, row) => Math.Min(1, Owned(account, row)),
        [TOTAL_CHARACTER_TARGET_LEVEL_CHARACTERMASTERY_EQUIP] = (account, row) => account.Get<Mastered>().Masteries
            .Where(mastery => mastery.equip && CharacterMasteryTable.Instance.Get(mastery.mastery_id)?.MasteryLevel == Part(row)).DistinctBy(mastery => mastery.character_id).Count(),
        [TARGET_SKILL_LEVEL] = (account, row) =>
            account.Get<Boxers>().Skills.Where(skill => skill.Skill_ID == Part(row)).Select(skill => skill.GetSkillTotalLevel()).DefaultIfEmpty().Max(),
        [SKILL_MAXLEVEL_ONE_OF_SKILLGROUP] = (account, row) => AchievementGroupTable.Instance.GetSkillListByGroupID(Part(row))
            .Exists(member => account.Get<Boxers>().Skills.Exists(skill => skill.Skill_ID == member.ID && skill.GetSkillTotalLevel() == SkillTable.Instance.Get(member.ID)?.MaxLevel)) ? 1 : 0,
        [STAFF_UNLOCK] = (account, row) => account.Get<HiredStaff>().Staff.Exists(member => member.id == Part(row) && member.unlock) ? 1 : 0,
        [EMPLOY_COACH] = (account, row) => account.Get<CoachList>().Coaches.Find(coach => $"{coach.Coach_ID}" == row.AchievementValue)?.Coach_ID ?? -1,
        [GLOVE_EQUIP_COST] = (account, _) => account.Get<ProfileData>().GloveCost,
        [EMAIL_CONNECT] = (account, _) => account.Get<MailAddress>().Address.Length > 0 ? 1 : 0,
        [INVITE_FRIEND_TOTAL] = (account, _) => account.Get<Invited>().Friends.Count,
        [ALL_STATS_SUM_TOTAL] = (account, _) => account.Get<StatData>().GetTotalStatLevel(),
        [TOTAL_SPONSOR_TARGET_LEVEL] = (account, row) => VipTable.Items.Keys.Count(sponsor => account.Get<PlayerVip>().GetLevel(sponsor) >= Part(row)),
        [SUPERRICH_HOUSE_TOTAL_COUNT] = (account, _) => account.Get<Riches>().CountOf(eSuperRichType.HOUSE),
        [SUPERRICH_VEHICLE_TOTAL_COUNT] = (account, _) => account.Get<Riches>().CountOf(eSuperRichType.VEHICLE),
        [SUPERRICH_STAFF_TOTAL_COUNT] = (account, _) => account.Get<Riches>().CountOf(eSuperRichType.STAFF),
        [TOTAL_COSTUMECOLLECTION_TARGET_GRADE] = (account, row) => account.Get<CostumeLevels>().Lists.Values.Count(level => level >= Part(row)),
        [SUBSTORY_CAHPTER_TOTAL_MISSION] = (account, row) => account.Get<StoryStars>().CountOf(Part(row)),
        [SUBSTORY_STAGEMISSION_CLEAR] = (account, row) => account.Get<StoryStars>().Has((int)TargetOf(row)) ? TargetOf(row) : 0,
        [SUBSTORY_TARGET_STAGE_CLEAR] = (account, row) => account.Get<StoryStars>().Earned.Exists(star => star.Stage_id == Part(row)) ? 1 : 0,
        // Nobody is beaten in a lesson and no result is sent: the client's word counts, once for each.
        [TRAININGSTAGE_COMPLETE_STATE] = (_, _) => 1,
        [TUTORIAL_COMPLETE_STATE] = (account, row) => account.Get<ArcadeLadder>().Find(Part(row)) != null ? 1 : 0,
        [ACHEVEMENT_ALARM] = (account, _) => AchievementTable.Instance.GetTrophyTabAchivList(1)?.Count(row => row.AchievementType != ACHEVEMENT_ALARM && IsReached(account, row)) ?? 0,
    };

    public static bool IsReached(Account account, AchievementData row) => account.Get<Achieved>().Rewarded.Contains(row.AchievementID) || Measure(account, row) >= TargetOf(row);

    internal static long Measure(Account account, AchievementData row) => AchievementUpdaters.Get(row.AchievementType) is { } count
        ? count(new(account.Get<PlayRecord>().GetValue, row))
        : Goals.TrainedStats.TryGetValue(row.AchievementType, out var stats) ? account.Get<Boxers>().Stats.Values.Count(boxer => boxer.Values.Count(stat => stat.STAT_LEVEL >= Part(row)) >= stats)
        : Goals.StatOf(row.AchievementType) is { } stat ? account.Get<StatData>().GetStatLevel(stat)
        : measures.GetValueOrDefault(row.AchievementType)?.Invoke(account, row) ?? -1;

    /// <summary>A row that can't be read is never reached.</summary>
    static long TargetOf(AchievementData row) => row.AchievementType switch
    {
        COLLECT_ITEMS => CollectionOf(row).Count,
        GET_ITEMS => 1,
        _ => long.TryParse(row.AchievementValue, CultureInfo.InvariantCulture, out var target) ? target : long.MaxValue,
    };

    static long HasGrade(Account account, AchievementData row, MatchResultGrade least) => account.Get<PlayRecord>().GetValue(PlayLogType.ArcadeRank, Part(row)) >= (long)least ? 1 : 0;

    static int Owned(Account account, AchievementData row) => CollectionOf(row).Count(item => account.Get<Bag>().EverOwned.Contains(item));

    static List<int> CollectionOf(AchievementData row) =>
        AchievementTable.Instance.GetItemCollection(int.Parse(row.AchievementValue, CultureInfo.InvariantCulture))?.CollectList ?? [];

    static int Part(AchievementData row) => int.Parse(row.SubCondition, CultureInfo.InvariantCulture);
}
