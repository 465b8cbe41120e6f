namespace Game.Features.Clans.Battle;

/// <summary>A fighter of a battle that waits or runs.</summary>
public sealed class ClanBattlePlayMemberViewModel(ClanMatchVersusMember member)
{
    public long clanIndex => member.ClanIdx;

    public long clanMemberIndex => member.MemberIdx;

    public string clanMemberName => member.name;

    public int clanBattleNumber => member.Battle_Number;

    public int clanMemberTier => member.Tier;

    public int clanMemberVehicleId => member.Vehicle_id;

    /// <summary>How many of his three boxers have fallen.</summary>
    public int clanBattleLoseCount => member.GetLoseCount();

    /// <summary>Attacks that he has left.</summary>
    public int clanBattleAttackChanceCount => member.GetAttackChanceCount();

    public bool isMe => ClanManager.instance.isMe(clanMemberIndex);

    public bool isMyClan => ClanManager.instance.isMyClan(clanIndex);

    /// <summary>Somebody is at one of his boxers right now.</summary>
    public bool isPlaying => Defenders.Any(defender => !CommonUtil.IsExpired(defender.PlaysUntil));

    /// <summary>What is left of each of his boxers, from 0 to 1.</summary>
    public IEnumerable<float> Health => Defenders.Select(defender => defender.LoseRound > 0 ? 0 : defender.Health / 100f);

    IEnumerable<ClanDefender> Defenders => Enumerable.Range(0, ClanMatchVersusMember.clan_match_max_count).Select(member.Defender);
}
