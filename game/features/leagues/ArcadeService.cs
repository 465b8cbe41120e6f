namespace Game.Features.Leagues;

/// <summary>Matches on the ladder of the arcade.</summary>
public sealed class ArcadeService : ServiceBase
{
    public delegate void OnGameResult(QuorinsResult result, List<PlayLog>? playLogs, MatchResult? matchResult, ArcadeClearProgress? clearProgress);

    /// <summary>Asks for the match, and pays for it.</summary>
    public static void StartGame(int npc_id, int mission_level, Action<QuorinsResult>? onStart)
    {
        var body = GetInputJsonData();
        body["NPC_ID"] = npc_id;
        body["MISSION_LEVEL"] = mission_level;
        QuorinsKitController.Instance.SendPacket(ZRServiceAddress.url_ArcadeMatchStart, body, (result, _, answer) =>
        {
            if (result.isSuccess)
                AccountDataManager.instance.ResetData(answer);
            onStart?.Invoke(result);
        });
    }

    /// <summary>Tells how the match went. The answer says what it was worth.</summary>
    public static void GameResult(int npc_id, OnGameResult? onResult)
    {
        var record = new ArcadeMatchAnalytics { NpcID = (short)npc_id, PlayedMissionLevel = Npc.selectedMission?.MissionLevel ?? 0 };
        Fill(record, Npc.selected?.Level ?? 0);

        var body = GetInputJsonData();
        body["MATCH_ANALYTICS"] = ToNode(record);
        QuorinsKitController.Instance.SendPacket(ZRServiceAddress.url_ArcadeMatchResult, body, (result, _, answer) =>
        {
            if (!result.isSuccess || answer == null)
            {
                onResult?.Invoke(result, null, null, null);
                return;
            }

            var match = Read<MatchResult>(answer, "MATCH_RESULT");
            AccountDataManager.instance.ResetData(answer);
            AccountDataManager.WealthData?.RefreshShop(answer);
            TimeBoxService.ApplyMatchResult(answer);
            if (Read<StatData>(answer, "PLAYER_STAT") is { } stats)
                AccountDataManager.UserData?.LevelStatTable.UpdateStat(stats);
            RewardService.ApplyReward(match?.levelupReward);
            RewardService.ApplyReward(match?.winningBonusReward);
            RewardService.ApplyReward(match?.MISSION_CLEAR_REWARD);
            onResult?.Invoke(result, [.. (answer.ParseArray<PlayLog>("PLAY_LOG_LIST") ?? []).OfType<PlayLog>()], match, Read<ArcadeClearProgress>(answer, "CLEAR_NPC"));
        });
    }

    /// <summary>What all kinds of matches tell.</summary>
    static void Fill(MatchAnalytics record, int enemyLevel)
    {
        if (GameManager.player is not { } player || GameManager.enemy is not { } enemy)
            return;

        (record.PlayerLevel, record.EnemyLevel) = (AccountDataManager.UserData?.Level ?? 0, enemyLevel);
        (record.PlayerCurrentHP, record.PlayerMaxHP) = ((int)player.curHP, (int)player.maxHP);
        (record.EnemyCurrentHP, record.EnemyMaxHP) = ((int)enemy.curHP, (int)enemy.maxHP);
        record.Winner = GameManager.isPlayerWin ? eWinnerType.PLAYER : eWinnerType.ENEMY;
        record.PlayedRoundTime = (int)Math.Ceiling(GameTime.totalRoundTime);
        record.CurrentRoundCount = GameManager.currentRoundCount;
        (record.PlayerAnalytics, record.EnemyAnalytics) = (player.gameResultAttribute, enemy.gameResultAttribute);
        (record.isAutoPlaying, record.isPerfectKo, record.isCleanKo) = (GameManager.autoMode, GameManager.isPerfect, GameManager.isCleanKO);
    }

    static T? Read<T>(JsonData answer, string key) where T : class =>
        answer[key] is { } node ? JsonMapper.ToObject<T>(node.ToJson()) : null;
}
