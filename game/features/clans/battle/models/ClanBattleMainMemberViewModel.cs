namespace Game.Features.Clans.Battle;

/// <summary>A member while his clan gets ready for a battle.</summary>
public sealed class ClanBattleMainMemberViewModel
{
    public ClanBattleMainMemberViewModel(ClanMatchQueueMember member) =>
        (clanMemberIndex, clanMemberName, clanBattleNumber, clanMemberTier, clanMemberVehicleId, nickID) =
        (member.MemberIdx, member.name, member.Battle_Number, member.Tier, member.Vehicle_id, member.nick_id);

    public ClanBattleMainMemberViewModel(ClanMemberInfo member) => (clanMemberIndex, clanMemberName, clanMemberTier, clanMemberVehicleId, nickID) =
        (member.MemberIdx, member.Name, member.TIER_DATA, member.vehicle_id, member.Nick_ID);

    public long clanMemberIndex { get; }

    public string clanMemberName { get; }

    /// <summary>His place in the line-up; 0 for somebody who has not been entered.</summary>
    public int clanBattleNumber { get; }

    public int clanMemberTier { get; }

    /// <summary>0 while he is not ready.</summary>
    public int clanMemberVehicleId { get; }

    public int nickID { get; }

    public bool isMe => ClanManager.instance.isMe(clanMemberIndex);
}
