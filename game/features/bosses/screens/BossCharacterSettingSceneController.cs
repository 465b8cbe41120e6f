namespace Game.Features.Bosses.Screens;

/// <summary>Where a boss is looked at.</summary>
public enum eBossBattleModeType
{
    MainMode,
    CharacterSelectMode,
}

/// <summary>The chosen boss in his own hall, for the screens before a fight. Their cameras know where he stands.</summary>
public static class BossCharacterSettingSceneController
{
    public static void SetBossCharacterData(eBossBattleModeType modeType)
    {
        if (GameManager.enemy.OrNull() is not { } boxer || BossBattleManager.instance.CurrentBossAIPlayerData is not { Row: var row } boss)
            return;

        new CharacterApplyDataBuilder().SetPlayerData(boss).Build(boxer);
        boxer.Idle(modeType == eBossBattleModeType.MainMode ? row.MainPanelAnimName : row.SelectPanelAnimName);
    }

    /// <summary>Where he fights. Each boss has one, of events or of the clan.</summary>
    public static string? RingOf(BossBattleStageGroupData? stage) => stage == null ? null
        : BossBattleTable.Instance.GetBossBattleListDataDict().GetValueOrDefault(stage.ID)?.BackGroundName ?? BossBattleTable.Instance.GetClanBoss(stage.ID)?.BackGroundName;

    /// <summary>Where he waits until then.</summary>
    public static string? HallOf(BossBattleStageGroupData? stage) => stage == null ? null
        : BossBattleTable.Instance.GetBossBattleListDataDict().GetValueOrDefault(stage.ID)?.SelctBossPanelBackGround ?? BossBattleTable.Instance.GetClanBoss(stage.ID)?.SelctBossPanelBackGround;
}
