namespace Game.Features.Leagues.Promotion;

/// <summary>
/// The series that leads into a higher tier: some matches against people of that tier, each with another boxer. The server opens it, and
/// says after each match whether it goes on.
/// </summary>
public sealed class LeagueUpManager : NormalSingleton<LeagueUpManager>
{
    public const int NotChosen = -1;

    /// <summary>Of all series.</summary>
    const int MostMatches = 3;

    const string SAVE_KEY_SKIP_LEAGUE_UP = "SAVE_KEY_SKIP_LEAGUE_UP";

    public static readonly IntentKey<LeagueUpInfo> INTENT_KEY_LEAGUEUP_INFO = new("LEAGUEUP_INFO");

    /// <summary>Star points that a series won brings.</summary>
    public static readonly IntentKey<int> INTENT_KEY_GET_SCORE = new("GET_SCORE");

    /// <summary>Between the start of a match and its result.</summary>
    bool _fights;

    /// <summary>The day on which the player was last told of a series unasked.</summary>
    string _announcedOn = "";

    /// <summary>The series that runs, or was the last; none when the server tells of none.</summary>
    public LeagueUpInfo? PROGRESSINFO { get; private set; }

    /// <summary>The opponents of the series, in the order of its matches.</summary>
    public List<BasePlayerData> EnemyProfileList { get; private set; } = [];

    /// <summary>The player's boxer for each match.</summary>
    public int[] PlayerCharIdList { get; private set; } = [];

    public int MY_DIVISION { get; private set; }

    /// <summary>Where a victory leads.</summary>
    public int TARGET_DIVISION { get; private set; }

    /// <summary>The match that runs or was the last, from 1; 0 before the first.</summary>
    public int CUR_ROUND { get; private set; }

    /// <summary>The match that runs or comes.</summary>
    public int Round => _fights ? CUR_ROUND : CUR_ROUND + 1;

    public int PLAYER_WIN_COUNT { get; private set; }

    public int ENEMY_WIN_COUNT => Math.Max(0, Round - 1 - PLAYER_WIN_COUNT);

    /// <summary>The highest tier for which the player was rewarded already.</summary>
    public int TOP_TIER { get; private set; }

    /// <summary>The player's star points, as the server told them last.</summary>
    public long CUR_STAR_POINT { get; private set; }

    /// <summary>The series that is over led him into the next tier.</summary>
    public bool IS_TIER_UP { get; set; }

    /// <summary>As the series began: by them the opponents think.</summary>
    public long STAR_POINT_BACKUP { get; private set; }

    public GamePlayData? EnemyGamePlayData { get; private set; }

    public DateTime RemainTime => PROGRESSINFO?.expire_date ?? DateTime.MinValue;

    public bool IS_PLAYING => !CommonUtil.IsExpired(RemainTime);

    /// <summary>The series that leads out of the player's tier.</summary>
    public LeagueUpMatchInfoData? series => GetLeagueUpTableData(MY_DIVISION);

    static string Today => CommonUtil.UTCNow.ToString("yyyyMMdd", CultureInfo.InvariantCulture);

    /// <summary>The player let a series pass at the end of his tier: matches bring no star points there, but with the next victory he gets another one.</summary>
    public bool CanReopen => !IS_PLAYING && IsAtEnd;

    /// <summary>The player stands at the end of his tier, and only a series leads on.</summary>
    public static bool IsAtEnd => AccountDataManager.UserData is { LeaderScore: var points }
        && GetLeagueUpTableData(TierTable.Instance.GetMyTier((int)points))?.EventScore <= points;

    /// <summary>What the first victory brings.</summary>
    public IEnumerable<RewardItem> SuccessRewardList => series is { } row
        ? new[] { row.Success_Reward_1, row.Success_Reward_2, row.Success_Reward_3 }.SelectMany(id => RewardTable.Instance.GetPackageItem(id) ?? [])
        : [];

    /// <summary>The player had it before: each tier pays once.</summary>
    public bool IsRewarded => TOP_TIER >= TARGET_DIVISION;

    public IEnumerable<RewardItem> Rewards => IsRewarded ? [] : SuccessRewardList;

    /// <summary>None for tiers that nobody leaves by a series.</summary>
    static LeagueUpMatchInfoData? GetLeagueUpTableData(int tier) => TierTable.Instance.GetLeagueUpData(tier);

    public BasePlayerData? OpponentOf(int round) => EnemyProfileList.ElementAtOrDefault(round - 1);

    public int BoxerOf(int round) => PlayerCharIdList.ElementAtOrDefault(round - 1);

    public void Init(Intent it)
    {
        ReleaseValues();
        Reset_LeagueUpInfo(it.Get(INTENT_KEY_LEAGUEUP_INFO));
    }

    void ReleaseValues() => (EnemyProfileList, PlayerCharIdList, CUR_ROUND, PLAYER_WIN_COUNT, _fights, _announcedOn) = ([], [], 0, 0, false, "");

    /// <summary>Opponents and matches are asked for anew before the next one.</summary>
    public void Forget() => (EnemyProfileList, _fights) = ([], false);

    public void Reset_LeagueUpInfo(LeagueUpInfo? info)
    {
        PROGRESSINFO = info;
        if (info == null)
        {
            // The next one is news, also on a day on which the player wanted to hear no more of the last.
            _announcedOn = "";
            CommonUtil.DeleteKey(SAVE_KEY_SKIP_LEAGUE_UP);
            return;
        }

        (MY_DIVISION, TOP_TIER, PLAYER_WIN_COUNT) = (info.tier, info.reward_top_tier, info.win_count);
        if (series is { } row)
            TARGET_DIVISION = TierTable.Instance.GetMyTier(row.Success_ChangeScore);
    }

    /// <summary>Whoever comes to the league is told of a series that runs, once a day, and not on a day on which he wants to hear no more of it.</summary>
    public void CanPlayLeagueUpMatch() => QuorinsKitController.Instance.AskUnpressed(() => Ask(() =>
    {
        if (!IS_PLAYING || _announcedOn == Today || IsSkipDay())
            return;

        _announcedOn = Today;
        UILeagueUpMatchGuidePopup.Show();
    }));

    /// <summary>Whoever asks for the series gets to it as long as it runs: no league match brings him star points before it is over.</summary>
    public void Open() => Ask(() =>
    {
        if (IS_PLAYING)
            UILeagueUpMatchGuidePopup.Show();
        else
            "FeedbackToast_LeagueUp_Over".ShowToast(Toast.eBgColorType.Gray);
    });

    void Ask(Action onKnown) => LeagueUpService.RequestLeagueUpInfo((isSuccess, info, league) =>
    {
        if (!isSuccess)
            return;

        Reset_LeagueUpInfo(info);
        Reset_Division(league);
        onKnown();
    });

    /// <summary>Gets the opponents, and how far the series is. For its other matches the boxers stand there whom the player has chosen before.</summary>
    public void Send_LeagueUpMatchUserData(Action<int> onResult) => LeagueUpService.RequestLeagueUpMatchUserData((isSuccess, score, opponents, fought, wins) =>
    {
        if (!isSuccess)
            return;

        (CUR_ROUND, PLAYER_WIN_COUNT, _fights) = (fought.Count, wins, false);
        STAR_POINT_BACKUP = CUR_STAR_POINT;
        EnemyProfileList = [.. opponents.Select(profile => new BasePlayerDataBuilder(profile).Build()).OfType<BasePlayerData>()];
        PlayerCharIdList = [.. fought, .. Enumerable.Repeat(NotChosen, Math.Max(MostMatches, opponents.Count) - fought.Count)];
        foreach (var (match, boxer) in Kept.Boxers.Index())
            if (AccountDataManager.UserData?.GetCharacterData(boxer) != null)
                Choose(match + 1, boxer);
        onResult(score);
    });

    /// <summary>The player has chosen himself: he finds his boxers again.</summary>
    public void Keep() => Kept.Boxers = [.. PlayerCharIdList];

    /// <summary>Of this series: no other one begins with the same opponent.</summary>
    LineUp Kept => PlayerMemory.Of<LineUp>(OpponentOf(1)?.MemberIDX ?? 0);

    /// <summary>A boxer fights once in a series: whoever is chosen for another match leaves it.</summary>
    public void Choose(int round, int boxerId)
    {
        if (round <= CUR_ROUND || HasFought(boxerId))
            return;

        if (Array.IndexOf(PlayerCharIdList, boxerId) is >= 0 and var other)
            PlayerCharIdList[other] = NotChosen;
        PlayerCharIdList[round - 1] = boxerId;
    }

    /// <summary>Each boxer has one match of the series.</summary>
    public bool HasFought(int boxerId) => Array.IndexOf(PlayerCharIdList, boxerId) is >= 0 and var match && match < CUR_ROUND;

    /// <summary>The first match without a boxer of the player; 0 when all have one.</summary>
    public int FindOpenRound() => Enumerable.Range(1, series?.MatchCnt ?? 0).FirstOrDefault(round => BoxerOf(round) < 1);

    /// <summary>Begins the next match. A refused one can begin again.</summary>
    public void Send_LeagueUpMatchStart(Action<QuorinsResult> onResult)
    {
        var (round, opponents, boxers) = (Round, EnemyProfileList, PlayerCharIdList);
        LeagueUpService.RequestLeagueUpMatchStart(round, BoxerOf(round), OpponentOf(round)?.MemberIDX ?? 0, (result, playData) =>
        {
            // A day that begins meanwhile forgets who fights.
            if (result.isSuccess)
                (CUR_ROUND, _fights, EnemyGamePlayData, EnemyProfileList, PlayerCharIdList) = (round, true, playData, opponents, boxers);
            onResult(result);
        });
    }

    /// <param name="onResult">What the match paid, and how the series goes on.</param>
    public void Send_LeagueUpMatchResult(Action<QuorinsResult, MatchResult?, Intent> onResult)
    {
        var isWin = GameManager.isPlayerWin;
        LeagueUpService.RequestLeagueUpMatchResult(CUR_ROUND, BoxerOf(CUR_ROUND), OpponentOf(CUR_ROUND), isWin, (result, worth, info, league, end) =>
        {
            if (result.isSuccess)
            {
                (_fights, PLAYER_WIN_COUNT) = (false, PLAYER_WIN_COUNT + (isWin ? 1 : 0));
                Reset_LeagueUpInfo(info);
                TakeScore(league);
            }
            onResult(result, worth, end);
        });
    }

    public void Send_LeagueUpMatchGiveUp(Action onResult) => LeagueUpService.RequestLeagueUpGiveUp((isSuccess, info, league) =>
    {
        if (!isSuccess)
            return;

        Reset_LeagueUpInfo(info);
        TakeScore(league);
        onResult();
    });

    /// <summary>The player wants to hear no more of it today.</summary>
    public void SetSkipDate() => CommonUtil.SetString(SAVE_KEY_SKIP_LEAGUE_UP, Today);

    public bool IsSkipDay() => CommonUtil.GetString(SAVE_KEY_SKIP_LEAGUE_UP) == Today;

    void Reset_Division(DivisionRankingItem? item) => CUR_STAR_POINT = item?.SCORE ?? CUR_STAR_POINT;

    /// <summary>The ranking tells of a new tier, so that the lobby can greet the player in it.</summary>
    void TakeScore(DivisionRankingItem? league)
    {
        if (league == null)
            return;

        Reset_Division(league);
        AccountDataManager.UserData?.LeaderScore = CUR_STAR_POINT;
        DivisionLeagueManager.instance.SetMyScore(CUR_STAR_POINT);
    }

    /// <summary>The player's boxers in a series, match by match.</summary>
    sealed class LineUp
    {
        public int[] Boxers = [];
    }
}
