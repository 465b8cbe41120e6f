namespace Game.Features.Clans.Battle;

/// <summary>What a running battle has done to a fighter's three boxers. Slots count from 0.</summary>
public sealed class ClanBattleDefenceInfoOverlayValues
{
    readonly ClanDefender[] _defenders = new ClanDefender[ClanMatchVersusMember.clan_match_max_count];

    public long memberIndex { get; private set; } = -1;

    public void SetValue(ClanMatchVersusMember member)
    {
        memberIndex = member.MemberIdx;
        for (var slot = 0; slot < _defenders.Length; slot++)
            _defenders[slot] = member.Defender(slot);
    }

    public int DefenceCount(int slot) => _defenders[slot].Attacks;

    public int DefenceWinCount(int slot) => _defenders[slot].Held;

    /// <summary>Whoever met him first while he was hidden; empty for none.</summary>
    public string UnveiledPlayerName(int slot) => _defenders[slot].SeenBy;

    /// <summary>0 while he stands.</summary>
    public int KoRound(int slot) => _defenders[slot].LoseRound;

    public string DefeatedPlayerName(int slot) => _defenders[slot].BeatenBy;

    /// <summary>He has more than nothing while he stands.</summary>
    public int HPPercent(int slot) => KoRound(slot) > 0 ? 0 : _defenders[slot].Health < 1 ? 100 : _defenders[slot].Health;

    /// <summary>Somebody is at him.</summary>
    public bool IsPlaying(int slot) => !CommonUtil.IsExpired(_defenders[slot].PlaysUntil);

    /// <summary>The other clan does not know yet who he is.</summary>
    public bool NeedHideCharacter(int slot) => _defenders[slot].IsHidden(slot);
}
