using static Game.Features.Lobby.Alarms.AlarmSequenceManager;

namespace Game.Features.Bosses;

/// <summary>The boss of the clan is there, or soon leaves.</summary>
public sealed class ClanBossAppearAlarm() : AlarmSource(eStatusType.ClanBossAppear)
{
    public override bool IsActive(AlarmSequenceStatusNode state) => BossBattleManager.instance.IsAlarmSequenceStatusDataActivated(state.Status, state.Parameter1List);

    public override TimeSpan? GetRemainTime(AlarmSequenceStatusNode state) => BossBattleManager.instance.GetClanBossRemainTime();

    public override object[] GetSpeech(AlarmSequenceStatusNode state) => [Text(BossBattleTable.Instance.GetClanBossName(BossBattleManager.instance.CurrentClanBossInfo?.BossIdx ?? 0))];
}

/// <summary>He has left, and the next one is on his way.</summary>
public sealed class ClanBossAppearEndAlarm() : AlarmSource(eStatusType.ClanBossAppearEnd)
{
    public override bool IsActive(AlarmSequenceStatusNode state) => BossBattleManager.instance.IsAlarmSequenceStatusDataActivated(state.Parameter1List);

    public override TimeSpan? GetRemainTime(AlarmSequenceStatusNode state) => Until(BossBattleManager.instance.CurrentClanBossInfo?.BossAppearWaitTime);
}
