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
            { UIMatchResult.STAR_POINTS, trophyDelta }, { UIMatchResult.RESULT, matchResult }, { UIMatchResult.IS_FIRST_CLEAR, isFirstClear },
        });
        RefreshContentsUnlock();
        TimeBoxService.RequestTimeBoxInfo(null);
    }

    public static void PrepareArcadeModeGameResult(GameType type, int trophyDelta, MatchResult? matchResult, bool isFirstClear, bool isWeekChanged)
    {
        SetNewSkill(matchResult?.LEVELUP_RESULT);
        ShowResult(GameSceneType.DetailRecordGameResult, new()
        {
            { UIMatchResult.STAR_POINTS, trophyDelta }, { UIMatchResult.RESULT, matchResult }, { UIMatchResult.IS_FIRST_CLEAR, isFirstClear },
        });
    }

    public static void FriendlyMatchGameResult() => ShowResult(GameType.FriendlyMatchGameResult, new());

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
