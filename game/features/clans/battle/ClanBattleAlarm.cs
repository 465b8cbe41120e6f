namespace Game.Features.Clans.Battle;

/// <summary>The clan fights, and the player has attacks left.</summary>
public sealed class ClanBattleAlarm() : AlarmSource(AlarmSequenceManager.eStatusType.FightClubBattle)
{
    static ClanManager Clans => ClanManager.instance;

    public override bool IsActive(AlarmSequenceStatusNode state) => Clans.IsAlarmSequenceStatusDataActivated(state.Status);

    public override string? GetNotice(AlarmSequenceStatusNode state) => AlarmSequenceStatusNode.NOTICE_MARK;

    public override TimeSpan? GetRemainTime(AlarmSequenceStatusNode state) => Clans.GetClanBattleMatchRemainTime();

    public override object[] GetSpeech(AlarmSequenceStatusNode state) => [Clans.MyRemainAttackCount];
}
