namespace Rules.Match.Records;

/// <summary>Decides whether the player did what an opponent asks for besides a victory.</summary>
public static class MissionAnalytics
{
    public static bool Analysis(ArcadeMatchAnalytics record) =>
        ArcadeNpcTable.Instance.GetNpcData(record.NpcID) is { } npc && NpcMissionTable.Instance.GetMissionData(npc.NpcMissionID) is { } mission
        && IsDone(record, mission, npc.stat);

    /// <summary>The player did what the opponent wants him not to do. Nothing makes up for that in this match.</summary>
    public static bool IsMissed(NpcMissionData mission, GameResultAttribute player) => mission.MissionType switch
    {
        NpcMissionType.NoneEvade => player.actionList.Exists(static action => action is { type: ActionType.WEAVING, ActionValue: not ActionData.Unasked }),
        NpcMissionType.NoneJab => player.jabSuccessCount + player.jabFailuresCount > 0,
        NpcMissionType.NoneHook => player.hookSuccessCount + player.hookFailuresCount > 0,
        NpcMissionType.NoneUppercut => player.uppercutSuccessCount + player.uppercutFailuresCount > 0,
        NpcMissionType.NoneBlock => player.BlockCount > 0,
        NpcMissionType.NotBeClinch => player.ClinchCount > 0,
        NpcMissionType.NotBeDown => player.GetTotalDownCount() > 0,
        _ => false,
    };

    /// <summary>A lost match does nothing.</summary>
    static bool IsDone(MatchAnalytics record, NpcMissionData mission, StatData npcStat)
    {
        if (!record.isPlayerWin || record is not { PlayerAnalytics: { } player, EnemyAnalytics: { } enemy })
            return false;

        var value = mission.MissionValue;
        var last = player.actionList.LastOrDefault()?.type;
        return mission.MissionType switch
        {
            NpcMissionType.Win => true,
            NpcMissionType.NoneEvade or NpcMissionType.NoneJab or NpcMissionType.NoneHook or NpcMissionType.NoneUppercut or NpcMissionType.NoneBlock
                or NpcMissionType.NotBeClinch or NpcMissionType.NotBeDown => !IsMissed(mission, player),
            NpcMissionType.CleanKO => record.isCleanKo,
            NpcMissionType.PerfectKO => record.PlayerCurrentHP == record.PlayerMaxHP,
            NpcMissionType.AppointRoundWin or NpcMissionType.AppointGradeWin => value >= record.CurrentRoundCount,
            NpcMissionType.NpcTotalStatsIncrease => enemy.Stat is { } shown && npcStat.All(stat => shown.GetStatLevel(stat.Key) == stat.Value.STAT_LEVEL),
            NpcMissionType.NpcGlovesLevel => enemy.equippedGlove?.level == value,
            NpcMissionType.FirstRound_S_GradeWin =>
                player.is1RoundKoWin && enemy.isKoDown && record.Analysis().TOTAL_RANK_INDEX == (int)MatchResultGrade.S,
            NpcMissionType.JabHit => player.jabSuccessCount >= value,
            NpcMissionType.HookHit => player.hookSuccessCount >= value,
            NpcMissionType.UppercutHit => player.uppercutSuccessCount >= value,
            NpcMissionType.LastJab => enemy.isKoDown && last == ActionType.JAB,
            NpcMissionType.LastHook => enemy.isKoDown && last == ActionType.HOOK,
            NpcMissionType.LastUppercut => enemy.isKoDown && last == ActionType.UPPERCUT,
            NpcMissionType.HealthMaintainWin => record.PlayerMaxHP > 0 && record.PlayerCurrentHP * 100.0 / record.PlayerMaxHP >= value,
            _ => false,
        };
    }
}
