namespace Game.Features.Matches.Rival;

/// <summary>
/// The rival league: a week in a group of ten. The player saves his boxers, fights a few rivals with them, and the best such cycle counts. The
/// first three of a group rise by a grade; whoever reaches the last one plays in the master league.
/// </summary>
/// <remarks>
/// RivalLeagueManager.cs         season, grade, and what the player can do now
/// RivalLeagueManager.Cycle.cs   the cycle that runs: boxers, rivals, matches
/// RivalLeagueManager.Board.cs   the group
/// RivalLeagueManager.Popups.cs  what the lobby tells of it
/// </remarks>
public sealed partial class RivalLeagueManager : NormalSingleton<RivalLeagueManager>
{
    /// <summary>Where a place leads at the end of the season.</summary>
    public enum eGradeStatus { None = -1, GradeUp, GradeDown }

    /// <summary>What the player can do now.</summary>
    public enum ePlayState
    {
        None = -1,

        /// <summary>He has to save his boxers.</summary>
        STATE_1,

        /// <summary>He can fight.</summary>
        STATE_2,

        /// <summary>His boxers are used up; in the second one a new cycle costs nothing.</summary>
        STATE_3, STATE_4,

        /// <summary>The season has not opened yet.</summary>
        STATE_5,

        /// <summary>The matches are used up; in the second one a new cycle costs nothing.</summary>
        STATE_6, STATE_7,
    }

    public static readonly IntentKey<RivalLeaguePlayerInfo> RIVAL_PLAYER_DATA = new();
    public static readonly IntentKey<LeagueSchedule> RIVAL_SCHEDULE = new();

    public const string CONTENTS_KEY = "RivalLeague", CURRENT_SEASON_RIVAL_RANK = "CURRENT_SEASON_RIVAL_RANK";
    const string SAVE_KEY_SHOW_GUIDE_POPUP = "RIVAL_LEAGUE_SHOW_GUIDE_POPUP", RIVAL_GAME_CHARGING_COMPLETED = "RivalGameChargingCompleted";

    public RivalLeagueInfoClass INFO { get; private set; } = new();

    public bool IsUnlockContents => ContentsUnlock.IsUnlock(CONTENTS_KEY);

    /// <summary>The server has closed it.</summary>
    public static bool IsBlocked => !DisableObjectManager.instance.CheckActivateState(CONTENTS_KEY);

    public RivalGradeConstructionData? MyGradeData => RivalLeagueTable.Instance.Get(INFO.MyRivalLeagueGrade);

    /// <summary>How the player's grade fights; none in the master league.</summary>
    public RivalGameSettingData? Settings => RivalLeagueTable.Instance.GetRivalGameSettingData(INFO.MyRivalLeagueGrade);

    /// <summary>The best grade plays in the master league.</summary>
    public bool IsMasterGameUser => MyGradeData is { RivalLeagueGameType: eRivalLeagueGameType.MasterGame };

    /// <summary>A match waits, at no price.</summary>
    public bool CanFight => GetPlayState() is ePlayState.STATE_1 or ePlayState.STATE_2 or ePlayState.STATE_4 or ePlayState.STATE_7;

    /// <summary>Nothing in the season's week tells the player of it before his first cycle is over.</summary>
    public bool IsContentsShortCutAvailable => IsUnlockContents && !IsMasterGameUser && !CommonUtil.HasKey(SAVE_KEY_SHOW_GUIDE_POPUP);

    public int InOneCyclePlayableCountMax => Settings?.ChanceToPlayMatchInOneCycle ?? 0;

    public int RemainPlayCountInOneCycle => Math.Max(0, InOneCyclePlayableCountMax + INFO.AddChargeCount - INFO.MyRivalLeaguePlayCount);

    public int WinCount => INFO.WinCount;

    /// <summary>What so many wins of a cycle bring.</summary>
    public IReadOnlyDictionary<int, int> PlayRewardPackageInfoDictionary => MyGradeData?.PlayRewardPackageInfo ?? new Dictionary<int, int>();

    /// <summary>Wins of the next reward, or of the last one when all are won; -1 without any.</summary>
    public int NextWinForReward => PlayRewardPackageInfoDictionary.Keys.FirstOrDefault(wins => wins > WinCount, PlayRewardPackageInfoDictionary.Keys.LastOrDefault(-1));

    /// <summary>The next reward can still be won in this cycle.</summary>
    public bool IsRemainWinReward => NextWinForReward > WinCount && WinCount + RemainPlayCountInOneCycle >= NextWinForReward;

    /// <summary>The next free cycle.</summary>
    public static DateTime ChargingRemainTime => CommonUtil.GetDailyResetTime(CommonUtil.UTCNow);

    public void Init(Intent it)
    {
        OnReset();
        INFO = new();
        if (it.Get(RIVAL_SCHEDULE) is { } season)
            INFO.SetRivalLeagueTimeInfo(season);
        INFO.SetMyRivalLeagueInfo(it.Get(RIVAL_PLAYER_DATA));
        if (IsUnlockContents)
            SendRivalPrevReward();
    }

    void OnReset()
    {
        (_isClosedAndStartPopupShow, _lastRankingInfo) = (false, null);
        ResetCycle();
        ResetBoard();
    }

    /// <summary>Somebody is left to fight with and against. What was bought must stay playable.</summary>
    public bool CheckCurrentOneCyclePlayable() => Settings is { } settings && INFO.MyRivalLeaguePlayCount < settings.ChanceToPlayMatchInOneCycle + settings.AddChanceToPlayMatchInOneCycle
        && (_boxers.Count == 0 || RemainCurrentPlayableChance() > 0);

    /// <summary>Matches that the saved boxers can still fight.</summary>
    public int RemainCurrentPlayableChance() => Math.Max(0, _boxers.Count * (Settings?.ChanceToPlaySameUnitInOneCycle ?? 0) - INFO.MyRivalLeaguePlayCount);

    public ePlayState GetPlayState()
    {
        if (!CommonUtil.IsExpired(INFO.RivalLeaguePlayAbleTime))
            return ePlayState.STATE_5;
        if (_boxers.Count == 0 && INFO.MyRivalLeaguePlayCount == 0)
            return ePlayState.STATE_1;

        var isFree = INFO.FreeChargeCount > 0;
        return !CheckCurrentOneCyclePlayable() || _boxers.Count == 0 ? isFree ? ePlayState.STATE_4 : ePlayState.STATE_3
            : RemainPlayCountInOneCycle > 0 ? ePlayState.STATE_2
            : isFree ? ePlayState.STATE_7 : ePlayState.STATE_6;
    }

    public static eGradeStatus CheckGradeStatus(long score, int rank, int grade) => RivalLeagueTable.Instance.GetNextGrade(grade, score, rank).CompareTo(grade) switch
    {
        > 0 => eGradeStatus.GradeUp,
        < 0 => eGradeStatus.GradeDown,
        _ => eGradeStatus.None,
    };

    public static string GetRankExpressWay(int rank) => StringTable.Instance.GetRankingString($"{rank}") ?? "";
}
