namespace Game.Features.Clans.Battle;

/// <summary>A side of a battle.</summary>
/// <param name="fighters">Of this side.</param>
/// <param name="isFirst">The record names it first.</param>
public sealed class ClanBattlePlayClanInfoViewModel(ClanMatchVersusInfo battle, IEnumerable<ClanBattlePlayMemberViewModel> fighters, bool isFirst)
{
    public long clanIndex => isFirst ? battle.clan_idx_1 : battle.clan_idx_2;

    public string clanName => isFirst ? battle.clan_Name_1 : battle.clan_Name_2;

    public string clanMarkPath => ClanManager.ClanMarkPath + (isFirst ? battle.clan_SymbolMarkId_1 : battle.clan_SymbolMarkId_2);

    public int clanMemberCount => battle.team_max_member_count;

    /// <summary>Attacks of all fighters, and those that they have left.</summary>
    public int attackCountMax => clanMemberCount * (int)ConstantTable.Instance[ConstantsType.ClanBattleAttackChance];

    public int currentAttackCount { get; } = fighters.Sum(fighter => fighter.clanBattleAttackChanceCount);

    public int battlePointTotal => isFirst ? battle.clan_star_1 : battle.clan_star_2;
}
