namespace Game.App;

/// <summary>The ways from a finished match to the screen that shows its result, once the server has judged it.</summary>
public partial class GameManager
{
    /// <summary>Leagues, revenge, friends and events. A replay goes back to where it was chosen.</summary>
    public static void PrepareGameResult(
        GameType prevGameType, int trophyDelta, MatchResult? matchResult, bool isFirstClear, bool isWeekChanged, int cur_trophy, long gold, long max_gold,
        List<GameItemReward>? rewards, int boxQuality, object? clanBossInfo = null)
    {
        if (prevGameType == GameType.ReplayFightMode)
        {
            ForceStopFight();
            ChangeGameMode(GameType.ReplayWaitMode);
            return;
        }

        SetNewSkill(matchResult?.LEVELUP_RESULT);
        ShowResult(GameType.GameResult, new()
        {
            ["changedLeaderScore"] = trophyDelta, ["trophy"] = cur_trophy, ["rewards"] = rewards, ["boxQuality"] = boxQuality,
            ["SetMatchResultData"] = matchResult, ["_prevGameMode"] = prevGameType, ["isWeekChanged"] = isWeekChanged, ["isFirstClear"] = isFirstClear,
            ["plunGold"] = gold, ["max_plunGold"] = max_gold, ["CLANBOSS_INFO"] = clanBossInfo,
        });
        RefreshContentsUnlock();
        TimeBoxService.RequestTimeBoxInfo(null);
    }

    public static void PrepareArcadeModeGameResult(GameType type, int trophyDelta, MatchResult? matchResult, bool isFirstClear, bool isWeekChanged)
    {
        SetNewSkill(matchResult?.LEVELUP_RESULT);
        ShowResult(GameSceneType.DetailRecordGameResult, new()
        {
            ["_prevGameMode"] = type, ["changedLeaderScore"] = trophyDelta, ["SetMatchResultData"] = matchResult, ["isWeekChanged"] = isWeekChanged,
            ["isFirstClear"] = isFirstClear,
        });
    }

    public static void PrepareMasterLeagueGameResult(int addMasterLeagueScore, List<GameItemReward>? rewardList, object? analytics) =>
        ShowResult(GameType.GameResult, new()
        {
            ["_prevGameMode"] = GameType.MasterLeagueIngameFightMode, ["changedLeaderScore"] = addMasterLeagueScore, ["rewards"] = rewardList,
            ["STR_ANALYTICS"] = analytics,
        });

    public static void RivalLeagueGameResult(bool isWin, int lastRank, object? scoreData) =>
        ShowResult(GameSceneType.RivalGameMatchResult, new()
        {
            ["INTENT_KEY_IS_WIN"] = isWin, ["INTENT_KEY_LAST_RANK"] = lastRank, ["INTENT_KEY_SCORE_DATA"] = scoreData,
        });

    /// <summary>Goes to the result of a match. The keys of <paramref name="context"/> are what the screen of its kind reads.</summary>
    public static void PrepareGameResult(Intent context) => ShowResult(GameType.GameResult, context);

    public static void PrepareClanBattleGameResult(int addClanCoin, int addClanBattlePoint) =>
        ShowResult(GameType.GameResult, new()
        {
            ["_prevGameMode"] = GameType.ClanBattleFightMode, ["changedLeaderScore"] = addClanCoin, ["trophy"] = addClanBattlePoint,
        });

    public static void PrepareKnockoutGameResult(List<RewardItem>? rewards, int knockoutScore, int bonusScore) =>
        ShowResult(GameType.GameResult, new()
        {
            ["_prevGameMode"] = GameType.KnockoutFightMode, ["rewards"] = rewards, ["changedLeaderScore"] = knockoutScore,
            ["challangeBonusScore"] = bonusScore,
        });

    public static void PrepareEventModeAGameResult(GameType type) => ShowResult(GameType.GameResult, new() { ["_prevGameMode"] = type });

    public static void PrepareEventModeBGameResult(GameType type) =>
        ShowResult(GameSceneType.DetailRecordGameResult, new() { ["_prevGameMode"] = type });

    public static void PrepareSubStoryModeGameResult() =>
        ShowResult(GameType.SubStoryModeBattleResultMode, new() { ["_prevGameMode"] = GameType.SubStoryModeFightMode });

    public static void FriendlyMatchGameResult() =>
        ShowResult(GameType.FriendlyMatchGameResult, new() { ["_prevGameMode"] = GameType.FriendlyMatchFightMode });

    /// <summary>What is not known is left out.</summary>
    public static void PrepareLeagueUpMatchResult(bool? isPlayAble = null, bool? isLeagueUp = null, int? earnPoint = null)
    {
        var it = new Intent();
        if (isPlayAble is { } playable)
            it["IS_PLAY_ABLE"] = playable;
        if (isLeagueUp is { } up)
            it["IS_LEAGUE_UP"] = up;
        if (earnPoint is { } points)
            it["EARN_POINT"] = points;
        ShowResult(GameSceneType.LeagueUpMatchEachResult, it);
    }

    /// <summary>Marks the skills that a new level of the player opens.</summary>
    static void SetNewSkill(LevelUpResult? levels)
    {
        if (levels == null || AccountDataManager.UserData is not { } player)
            return;

        foreach (var row in SkillTable.Instance.Skills.Where(row => SkillUtility.IsForPlayers(row) && row.isRoot && row.Unlock_LV > levels.PREV_LEVEL && row.Unlock_LV <= levels.CURRENT_LEVEL))
            NotificationManager.Skill.SetAcquisition(row.Skill_ID, player.MainCharacterID);
    }

    static void ShowResult(GameType mode, Intent it)
    {
        ForceStopFight();
        ChangeGameMode(mode, it);
    }

    static void ShowResult(GameSceneType scene, Intent it)
    {
        ForceStopFight();
        Goto(scene, it);
    }
}
