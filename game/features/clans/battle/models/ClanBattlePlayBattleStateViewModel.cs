namespace Game.Features.Clans.Battle;

/// <summary>How far a battle is, and what the player can still do in it.</summary>
public sealed class ClanBattlePlayBattleStateViewModel(ClanMatchVersusInfo battle)
{
    public ClanMatchState ClanBattleMatchState => ClanManager.instance.ClanBattleMatchState;

    /// <summary>When the first attack may begin, and when the last one must have ended.</summary>
    public DateTime WaitExpireTime => battle.waiting_end_date;

    public DateTime MatchingExpireTime => battle.matching_end_date;

    /// <summary>The player is in the clan, but not in this battle.</summary>
    public bool isObserver { get; } = ClanManager.instance.MyFighter == null;

    public int MyRemainAttackCount { get; } = ClanManager.instance.MyRemainAttackCount;
}
