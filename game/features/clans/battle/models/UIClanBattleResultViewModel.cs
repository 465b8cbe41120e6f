namespace Game.Features.Clans.Battle;

public enum eResultState
{
    WIN,
    LOSE,
    DRAW,
}

/// <summary>How a battle ended for the player's clan, and what it brought him.</summary>
public sealed class UIClanBattleResultViewModel(ClanMatchResultSimple result, ClanInfo? clan)
{
    public string myClanName => clan?.Name ?? "";

    public string myMarkPath => ClanManager.ClanMarkPath + clan?.SymbolMarkId;

    public int myClanScore => result.clan_point;

    public string opponentClanName => result.enemy_name;

    public string opponentMarkPath => ClanManager.ClanMarkPath + result.enemy_symbol_mark_id;

    public int opponentClanScore => result.enemy_clan_point;

    public eResultState resultState => myClanScore > opponentClanScore ? eResultState.WIN : myClanScore < opponentClanScore ? eResultState.LOSE : eResultState.DRAW;

    /// <summary>Coins for the battle, and for what the player did in it.</summary>
    public int basicRewardCoin => result.reward_basic_coin;

    public int resultRewardCoin => result.reward_play_coin;

    public int resultRewardPoint => result.reward_throphy;
}
