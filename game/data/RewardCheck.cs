namespace Game.Data;

/// <summary>Looks for rewards that don't exist. The server would put something unknown into the bag, or nothing at all.</summary>
public sealed class RewardCheck : IContentCheck
{
    /// <summary>Kinds that are a number and nothing else.</summary>
    static readonly HashSet<string> _amounts =
    [
        RewardTypes.REWARD_GOLD, RewardTypes.REWARD_CASH, RewardTypes.REWARD_AP, RewardTypes.REWARD_SCOIN, RewardTypes.REWARD_GYM_POINT, RewardTypes.REWARD_BOSS_BATTLE_TICKET,
        RewardTypes.REWARD_FRIEND_POINT, RewardTypes.REWARD_RANKER_MATCH_POINT, RewardTypes.REWARD_TP, RewardTypes.REWARD_NONE, RewardTypes.REWARD_SKILL, RewardTypes.REWARD_GACHA_TICKET,
        RewardTypes.REWARD_SURVIVAL_MATCH_AP, RewardTypes.REWARD_GLOVE_OPTION_CHANGE, RewardTypes.REWARD_STAT_LEVEL_UP, RewardTypes.REWARD_VIP, RewardTypes.SEASONEXP,
    ];

    public IEnumerable<string> Faults() => All().Where(one => !Exists(one.Reward)).Select(one => $"{one.Row}: there is no '{one.Reward.TYPE}' {one.Reward.ID}").Distinct();

    static IEnumerable<(string Row, RewardItem Reward)> All() =>
    [
        .. from package in RewardTable.Items from reward in package.Value select ($"RewardTable {package.Key}", reward),
        .. from box in BoxTable.Instance.BoxDataGroup from entry in box.Value select ($"BoxTable, group {box.Key}", new RewardItem(entry.ItemKind, entry.ItemID, entry.Value)),
        .. from row in ClanLeagueTable.Instance.Rewards from reward in row.REWARDS select ($"ClanLeagueTable, division {row.DivisionGrade}", reward),
        .. from level in ClanAttendRewardTable.Items from row in level.Value select ($"ClanAttendRewardTable, level {level.Key}", new RewardItem(row.RewardType, row.RewardID, row.RewardValue)),
    ];

    static bool Exists(RewardItem reward) => _amounts.Contains(reward.TYPE) || reward.TYPE switch
    {
        RewardTypes.REWARD_ITEM or RewardTypes.REWARD_PROFILE or RewardTypes.REWARD_PROFILE_FRAME => GameItemTable.Instance.GetItemData(reward.ID) != null || IsShown(reward.ID),
        RewardTypes.REWARD_BIO => BioGearTable.Instance.GetBioGear(reward.ID) != null,
        RewardTypes.REWARD_SUPERRICH or RewardTypes.REWARD_BEGINNER_SUPERRICH => SuperRichTable.Instance.GetSuperRichData(reward.ID) != null,
        RewardTypes.REWARD_COACH => CoachTable.Instance.GetCoach(reward.ID) != null,
        RewardTypes.REWARD_BOX => BoxTable.Instance.GetBoxData(reward.ID) != null,
        RewardTypes.REWARD_GEAR_SELECT => GearSelectTable.Instance.GetGearSelectData(reward.ID) != null,
        _ => false,
    };

    /// <summary>What a player shows of himself: it lies in the bag, too, but is in tables of its own.</summary>
    static bool IsShown(int id) => ProfileFrameItemTable.Items.ContainsKey(id) || ProfileNicknameItemTable.Items.ContainsKey(id) || ProfileItemTable.Items.ContainsKey(id)
        || RageEffectItemTable.Items.ContainsKey(id) || ProvokeMotionItemTable.Items.ContainsKey(id) || VictoryMotionItemTable.Items.ContainsKey(id) || GloveCostumeTable.Items.ContainsKey(id);
}
