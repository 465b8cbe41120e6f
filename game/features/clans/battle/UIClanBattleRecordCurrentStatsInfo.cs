namespace Game.Features.Clans.Battle;

/// <summary>A battle in numbers: what both clans did, and each of their fighters.</summary>
public sealed class UIClanBattleRecordCurrentStatsInfo : SceneComponent
{
    /// <summary>Line by line.</summary>
    public UILabel own = null!, enemy = null!;
    public UIRecyclingScrollView ownFighters = null!, enemyFighters = null!;

    public void CalculateCurrentTotalMemberStats(List<ClanMatchVersusMember> members)
    {
        var sides = members.OrderBy(member => member.Battle_Number).ToLookup(member => ClanManager.instance.isMyClan(member.ClanIdx));
        (own.text, enemy.text) = (SumOf(sides[true]), SumOf(sides[false]));
        Fill(ownFighters, [.. sides[true]], (item, member) => item.Set(member));
        Fill(enemyFighters, [.. sides[false]], (item, member) => item.Set(member));

        static string SumOf(IEnumerable<ClanMatchVersusMember> side) => Lines(side.Sum(one => one.attack_count), side.Sum(one => one.GetAttackChanceCount()),
            side.Sum(one => one.won_1r__count), side.Sum(one => one.won_2r__count), side.Sum(one => one.won_3r__count), side.Sum(one => one.def_count), side.Sum(one => one.allkill_count));
    }

    public void CalculateRecentTotalMemberStats(ClanMatchDetailInfo battle)
    {
        if (battle.clanmatch_history is { } sum)
        {
            own.text = Lines(sum.atks_used, sum.atks_remaining, sum.r_won1, sum.r_won2, sum.r_won3, sum.def_won, sum.all_kill);
            enemy.text = Lines(sum.enemy_atks_used, sum.enemy_atks_remaining, sum.enemy_r_won1, sum.enemy_r_won2, sum.enemy_r_won3, sum.enemy_def_won, sum.enemy_all_kill);
        }

        var sides = battle.member_list_simple.OrderBy(member => member.number).ToLookup(member => member.enemy);
        Fill(ownFighters, [.. sides[false]], (item, member) => item.Set(member));
        Fill(enemyFighters, [.. sides[true]], (item, member) => item.Set(member));
    }

    static void Fill<T>(UIRecyclingScrollView list, List<T> members, Action<UIClanBattleMemberStatsListItem, T> set) => list.Initialization(members.Count, (entry, index) =>
    {
        if (index < members.Count && entry.GetComponent<UIClanBattleMemberStatsListItem>() is { } item)
            set(item, members[index]);
    });

    static string Lines(params ReadOnlySpan<int> numbers) => string.Join('\n', numbers.ToArray());
}

/// <summary>What a fighter did.</summary>
public sealed class UIClanBattleMemberStatsListItem : SceneComponent
{
    const string UserNickName = "Popup_ClanBattleRecord_Stats_NumberAndUserNickName", MyNickName = "Popup_ClanBattleRecord_Stats_NumberAndMyNickName";

    public UILabelHelper nameLabel = null!, attackCount = null!, winPoint = null!;

    public void Set(ClanMatchVersusMember member) => Set(ClanManager.instance.isMe(member.MemberIdx), member.Battle_Number, member.name, member.attack_count, member.get_point);

    public void Set(ClanMatchVersusMemberSimple member) => Set(ClanManager.instance.isMe(member.mamber_name), member.number, member.mamber_name, member.attack_count, member.clan_point);

    void Set(bool isMe, int number, string who, int attacks, int points)
    {
        nameLabel.SetTextWithId(isMe ? MyNickName : UserNickName, [number, who]);
        attackCount.DoRefresh([attacks]);
        winPoint.DoRefresh([points]);
    }
}
