namespace Game.Features.Matches.Rival;

/// <summary>A season is over: first how it ended and what it brought, then the grade in which the next one begins.</summary>
public sealed class UIRivalLeagueClosedAndStartPopup : UIPopupActivity
{
    public static readonly IntentKey<int> CURRENT_SEASON_LEAGUE_GRADE = new();
    public static readonly IntentKey<int> LAST_SEASON_LEAGUE_GRADE = new();
    public static readonly IntentKey<List<RivalBoardInfo>> LAST_SEASON_RANKING_LIST = new();
    public static readonly IntentKey<int> LAST_SEASON_MY_RANKING = new();
    public static readonly IntentKey<int> LAST_SEASON_REWARD_ID = new();

    public const string NAME = "RivalLeagueClosedAndStartPopup";

    int _currentSeasonLeagueGrade, _lastSeasonLeagueGrade;
    List<RivalBoardInfo> _lastSeasonRankingBoardInfoList = [];

    public UISprite _leagueGradeIcon = null!;
    public UILabel _leagueGradeLabel = null!;

    /// <summary>Its text has a place for the rank.</summary>
    public UILabelHelper _rankingInfoLabel = null!;
    public UIRecyclingScrollView _scrollView = null!;

    /// <summary>What the season brought; as many as the best grade gets.</summary>
    public UICommonRewardIcon_RecyclingScrollListItem[] rewardIcons = [];
    public SceneObject _rewardInfoObject = null!, _noRewardObject = null!;

    /// <summary>The first step, and the second.</summary>
    public SceneObject _closedAndStartObject = null!;
    public UIRivalLeagueSeasonGradePopup _seasonGradePopup = null!;

    public override void OnCreate(Intent it)
    {
        _seasonGradePopup.sceneObject.active = false;
        (_currentSeasonLeagueGrade, _lastSeasonLeagueGrade) = (it.Get(CURRENT_SEASON_LEAGUE_GRADE), it.Get(LAST_SEASON_LEAGUE_GRADE));
        _lastSeasonRankingBoardInfoList = it.Get(LAST_SEASON_RANKING_LIST) ?? [];

        if (RivalLeagueTable.Instance.GetRivalGradeConstructionData(_lastSeasonLeagueGrade) is { } grade)
        {
            _leagueGradeIcon.SetSprite(grade.GradeImg);
            _leagueGradeLabel.SetTextWithId(grade.GradeName);
        }
        _rankingInfoLabel.DoRefresh([RivalLeagueManager.GetRankExpressWay(it.Get(LAST_SEASON_MY_RANKING))]);
        _scrollView.Initialization(_lastSeasonRankingBoardInfoList.Count, OnScrolling);
        ShowRewards(RivalLeagueTable.Instance.GetEndReward(it.Get(LAST_SEASON_REWARD_ID)));
    }

    /// <summary>The player sees his own place.</summary>
    public override void OnCreateCompleted() => _scrollView.AutoScroll(Math.Max(0, _lastSeasonRankingBoardInfoList.FindIndex(row => row.member_idx == GameService.memberIdx)));

    /// <summary>The new season is read before the player sees it.</summary>
    public void OnClickConfirmButton() => RivalLeagueManager.Instance.SendRivalMatchPlayerData(_ =>
    {
        if (isGone)
            return;

        _closedAndStartObject.active = false;
        _seasonGradePopup.sceneObject.active = true;
        _seasonGradePopup.SetUI(_currentSeasonLeagueGrade, _lastSeasonLeagueGrade);
    });

    void OnScrolling(UIRecyclingListItem item, int index)
    {
        if (_lastSeasonRankingBoardInfoList.ElementAtOrDefault(index) is { } row)
            item.GetComponent<UILeagueClosePopupListItem>()?.InitListItem(new()
            {
                Rank = index + 1, Score = row.score, MemberIdx = row.member_idx, DisplayName = row.USER_NAME, ThumbnailUrl = row.THUMBNAIL_URL, Country = row.COUNTRY,
                FrameID = row.profile_frame_id, NickID = row.profile_nick_id, Reply = row.REPLY,
            });
    }

    void ShowRewards(RivalLeagueEndRewardData? end)
    {
        var rewards = (end?.Set_RewardPackageIDs_Img ?? []).SelectMany(id => RewardTable.Instance.GetPackageItem(id) ?? []).ToList();
        (_rewardInfoObject.active, _noRewardObject.active) = (rewards.Count > 0, rewards.Count == 0);
        rewardIcons.Fill(rewards, static (item, reward) => item.Set(reward));
    }
}
