namespace Game.Features.Bosses.Screens;

/// <summary>The best against a boss, and what their ranks bring when his time is over.</summary>
public sealed class UIBossBattleRankPanel : UIPanelActivity
{
    /// <summary>The first tab; the second one tells the rewards.</summary>
    const int Ranking = 0;

    List<BossBattleTopRankingInfo> _topRankingInfoList = [];
    List<BossBattleRankRewardData> _rewards = [];

    public UILabel _title = null!;
    public UIRemainTime _remainTime = null!;
    public SceneObject _noRecordDataInfoObject = null!, _rankingObject = null!, _rewardObject = null!;
    public UIBossBattleRankListItem _myRankListItem = null!;
    public UIRecyclingScrollView _scrollView_Ranking = null!, _scrollView_Reward = null!;
    public UITabButton[] _tabButtons = [];

    public override void OnEnter()
    {
        base.OnEnter();
        var bosses = BossBattleManager.instance;
        _title.SetTextWithId(bosses.CurrentBossAIPlayerData?.Row.Name ?? "");
        _remainTime.sceneObject.active = bosses.IsSeasonOn;
        if (bosses.IsSeasonOn)
            _remainTime.Set(bosses.Season!.end_date);
        _remainTime.Finished += BossBattleManager.ProcessBossBattleRemainTimeOver;
        _rewards = BossBattleGifts.RanksOf(bosses.CurrentEventModeListIndex);
        _scrollView_Reward.Initialization(_rewards.Count, OnScrollingReward);
        ShowRanking(null, []);
        foreach (var tab in _tabButtons)
            tab.onTrigger = pressed => ShowTab(pressed.tabID);
        ShowTab(Ranking);
        BossBattleService.RequestBossBattleRankingInfo((result, own, best) =>
        {
            if (result.isSuccess && !isGone)
                ShowRanking(own?.FirstOrDefault(), best ?? []);
        });
    }

    public override void OnExit()
    {
        _remainTime.Finished -= BossBattleManager.ProcessBossBattleRemainTimeOver;
        base.OnExit();
    }

    public void OnScrollingRanking(UIRecyclingListItem item, int index) =>
        item.GetComponent<UIBossBattleRankListItem>()?.SetRankListItem(_topRankingInfoList[index], _topRankingInfoList.Count, _topRankingInfoList[index].total);

    public void OnScrollingReward(UIRecyclingListItem item, int index) => item.GetComponent<UIBossBattleRankRewardListItem>()?.SetRewardListItem(_rewards[index]);

    void ShowRanking(BossBattleRankingInfo? own, List<BossBattleTopRankingInfo> best)
    {
        _topRankingInfoList = best;
        _noRecordDataInfoObject.active = best.Count == 0;
        _myRankListItem.SetRankListItem(own ?? Unranked(), best.Count, best.FirstOrDefault()?.total ?? 0);
        _scrollView_Ranking.Initialization(best.Count, OnScrollingRanking);
    }

    void ShowTab(int id)
    {
        (_rankingObject.active, _rewardObject.active) = (id == Ranking, id != Ranking);
        foreach (var tab in _tabButtons)
            tab.isChecked = tab.tabID == id;
    }

    static BossBattleRankingInfo Unranked() => AccountDataManager.UserData is { } player
        ? new()
        {
            member_idx = player.MemberIDX, member_name = player.Name, profile_img_url = player.Thumnail_URL, nation_id = player.Country,
            profile_frame_id = player.ProfileFrameIDX, profile_nick_id = player.ProfileNickNameIDX,
        }
        : new();
}

/// <summary>Somebody in the ranking of a boss.</summary>
public sealed class UIBossBattleRankListItem : SceneComponent
{
    /// <summary>Up to this part of all, a rank is told as a number.</summary>
    const float Best = 0.1f;

    const string Key = "Scene_BossBattleRank_RankTap_MyRank_";

    long _memberIndex;

    public UILabel _userRanking = null!, _userName = null!, _userScore = null!;
    public UIProfileIcon _userProfile = null!;
    public UISprite _userNationFlag = null!;
    public SceneObject _mySelfObject = null!;

    public void SetRankListItem(BossBattleRankingInfo who, int listCount, int totalCount)
    {
        _memberIndex = who.member_idx;
        _userName.text = who.member_name;
        _userProfile.Set(who.profile_img_url, who.member_idx, who.profile_frame_id);
        _userNationFlag.SetFlagImage(who.nation_id);
        _mySelfObject.active = who.member_idx == AccountDataManager.UserData?.MemberIDX;
        SetRankData(who.rank, listCount, totalCount);
        _userScore.SetTextWithId(Key + (who.rank < 1 ? "NoScoreData" : "ScoreData"), who.boss_battle_score);
    }

    /// <summary>Far down the list, the part of all players says more than the number.</summary>
    public void SetRankData(int rank, int listCount, int totalParticipants)
    {
        var share = totalParticipants > 0 ? (float)rank / totalParticipants : 0;
        if (rank < 1 || rank > listCount && totalParticipants < 1)
            _userRanking.SetTextWithId(Key + "NoRankData");
        else if (rank <= listCount || share < Best)
            _userRanking.SetTextWithId(Key + "RankData", rank);
        else
            _userRanking.SetTextWithId(Key + "PercentData", MathF.Floor(share * 10000) / 100);
    }

    public void OnClickUserProfile()
    {
        if (_memberIndex > 0)
            UIPanelManager.ShowProfilePanel(_memberIndex);
    }
}

/// <summary>What a rank brings.</summary>
public sealed class UIBossBattleRankRewardListItem : SceneComponent
{
    public UILabel _rankValue = null!;
    public UIArcadeRewardContainer _rewards = null!;

    public void SetRewardListItem(BossBattleRankRewardData row)
    {
        _rankValue.SetTextWithId($"Scene_BossBattleRank_RewardTap_ListItem_RankValue_{row.RankType}", row.RankValue);
        _rewards.Set(RewardTable.Instance.GetPackageItem(row.RewardPackageID));
    }
}

/// <summary>The time of a boss is over: how good the player was, and what it brought.</summary>
public sealed class UIBossBattleRankRewardAlarmPopup : UIPopupActivity
{
    public const string NAME = "BossBattleRankRewardAlarmPopup";

    public static readonly IntentKey<int> RANK = new("RANK"), TOTAL = new("TOTAL");
    public static readonly IntentKey<List<RewardItem>> REWARD_ITEMS = new("REWARD_ITEMS");

    public UILabel _rankInfo = null!;
    public UIArcadeRewardContainer _rewards = null!;

    public override void OnCreate(Intent it)
    {
        var (rank, total) = (it.Get(RANK), Math.Max(1, it.Get(TOTAL)));
        if (rank < 4)
            _rankInfo.SetTextWithId("Popup_BossBattleRankRewardAlarm_Top3RankValue", rank);
        else
            _rankInfo.SetTextWithId("Popup_BossBattleRankRewardAlarm_PercentRankValue", rank, MathF.Ceiling(100f * rank / total));
        _rewards.Set(it.Get(REWARD_ITEMS));
    }

    public override void OnClose()
    {
    }
}
