namespace Game.Features.Leagues.Road;

/// <summary>The road along the star points: where tiers begin, what waits at each spot, and how far the player came.</summary>
public sealed class UIStarPointRoadPanel : UIPanelActivity
{
    enum eRewardGuideDirection { Left, Right }

    /// <summary>So many spots show before the one that the player looks for.</summary>
    const int SpotsBefore = 2;

    /// <summary>The star points that the player has seen on the road.</summary>
    const string SeenKey = "StarpointroadSeen";

    const string LEAGUE_RESTART_READY_GUIDE = "Common_LeagueRestartReadyGuide";

    /// <summary>The star points that should be in sight, for whoever leads here.</summary>
    public static readonly IntentKey<long> FOCUSING_TARGET_STARPOINT = new("FOCUSING_TARGET_POINT");

    long focusingStarPoint;

    /// <summary>From so many star points the gauge runs to those of now.</summary>
    long _seen;
    bool _isTaking;
    List<StarpointSpotData> curStarpointSpotDatas = [];

    /// <summary>Spots with something to take, by their places on the road.</summary>
    List<int> rewardAchievementActiveListItems = [];

    public UIRecyclingScrollView _road = null!;
    public UISprite _tierIcon = null!;
    public UILabel _tierName = null!;

    /// <summary>Their texts have a place for the number.</summary>
    public UILabelHelper _current = null!, _best = null!, _protect = null!, _reset = null!, _waiting = null!;
    public UIRemainTime _weekTime = null!, _eventTime = null!;
    public SceneObject _event = null!, _resetRow = null!;
    public UICustomButton _takeAll = null!;

    /// <summary>They point to the first and the last gift that waits out of sight, and show it.</summary>
    public UIRewardGuide _guideLeft = null!, _guideRight = null!;

    /// <summary>While there is nothing to take.</summary>
    public SceneObject _fight = null!;

    static StarPointRoadManager Road => StarPointRoadManager.instance;

    public override void HandleContext(Intent it) => focusingStarPoint = it.Get(FOCUSING_TARGET_STARPOINT);

    public override void OnEnter()
    {
        base.OnEnter();
        _isTaking = false;
        _weekTime.Set(CommonUtil.UTCNow + DivisionLeagueManager.instance.NextDivisionRankingRemainTime);
        _event.active = Road.IsEventInProgress;
        _eventTime.Set(CommonUtil.UTCNow + Road.EventExpiredTime);
        _seen = CommonUtil.GetInt(SeenKey);
        OnInit();
        MoveTo(focusingStarPoint > 0 ? focusingStarPoint : StarPointRoadManager.CurrentStarPointScore);
        CommonUtil.SetInt(SeenKey, (int)StarPointRoadManager.CurrentStarPointScore);
        CallLater(nameof(EndRun), UIStarPointRoadSpot.RunSeconds);
    }

    /// <summary>What is new on the road has been seen.</summary>
    public override void OnExit()
    {
        base.OnExit();
        ReleaseNotificationAll();
        Road.CheckRemainedReward();
    }

    static void ReleaseNotificationAll()
    {
        NotificationManager.StarPointRoad.SetStarPointRoadOpen(false);
        NotificationManager.StarPointRoad.SetStarPointSpotArrival(false);
        foreach (var spot in Road.Spots)
            NotificationManager.StarPointRoad.SetFirstArrival(false, spot.SpotID);
    }

    /// <summary>One after another, from the beginning.</summary>
    public void OnClickTakeAll()
    {
        if (_isTaking)
            return;

        _isTaking = true;
        TakeNext();
    }

    public void OnClickFight() => GameManager.Goto(GameSceneType.LeaguePlayerSearch);

    public void OnClickTiers() => UIPopupUtil.ShowPopup("RewardScrollPopup");

    public void OnClickRewardGuidLeftButton() => OnMoveScrollAutomatically(0);

    public void OnClickRewardGuidRightButton() => OnMoveScrollAutomatically(rewardAchievementActiveListItems.Count - 1);

    protected override void Created()
    {
        base.Created();
        foreach (var time in new[] { _weekTime, _eventTime })
            time.Finished += () => time.labelTime?.SetTextWithId(LEAGUE_RESTART_READY_GUIDE);
    }

    protected override void EachFrame() => OnSetGuideObjectActive();

    void TakeNext()
    {
        if (isGone)
            return;
        if (Road.GetRewardConditionList().FirstOrDefault() is not { Spot: { } spot, Gift: { } gift })
        {
            _isTaking = false;
            MoveTo(StarPointRoadManager.CurrentStarPointScore);
            return;
        }

        Road.RequestStarPointRoadGetReward(spot.SpotID, gift.RewardInfoID, isTaken =>
        {
            OnGetSpotReward();
            if (isTaken)
                TakeNext();
            else
                _isTaking = false;
        });
    }

    void OnGetSpotReward()
    {
        if (!isGone)
            OnInit();
    }

    /// <summary>To one of the gifts that wait, counted from the beginning.</summary>
    void OnMoveScrollAutomatically(int index) => _road.AutoScroll(rewardAchievementActiveListItems.ElementAtOrDefault(index) - SpotsBefore);

    void MoveTo(long starPoints) => _road.MoveTo(Math.Max(0, curStarpointSpotDatas.FindLastIndex(spot => spot.SpotStarpoint <= starPoints) - SpotsBefore));

    void EndRun() => _seen = StarPointRoadManager.CurrentStarPointScore;

    void OnInit()
    {
        var (current, best) = (StarPointRoadManager.CurrentStarPointScore, StarPointRoadManager.MyBestStarPointScore);
        var tier = TierTable.Instance.GetMyTierData((int)current);
        _tierIcon.SetSprite(tier?.TierImage);
        _tierName.SetTextWithId(tier?.TierGuide_Name ?? "");
        _current.DoRefresh([current]);
        _best.DoRefresh([best]);
        _protect.DoRefresh([StarpointDropProtectTable.Instance.GetDropProtectValue(best)]);
        var left = DivisionLeagueTable.Instance.GetResetScore((int)current);
        _resetRow.active = left > 0 && left < current;
        _reset.DoRefresh([DivisionLeagueTable.Instance.GetProtectScore(best, left)]);

        curStarpointSpotDatas = [.. Road.Spots];
        var waiting = Road.GetRewardConditionList().ToList();
        OnRefreshRewardGuideInfo(waiting);
        var (ready, goal) = (waiting.Count, Road.GetGoalSpotData(isPrevSpot: false));
        _waiting.sceneObject.active = ready > 0 || goal != null;
        _waiting.SetTextWithId(ready > 0 ? "Scene_StarPointRoad_Waiting" : "Scene_StarPointRoad_Next", [ready > 0 ? ready : goal?.SpotStarpoint - current ?? 0]);
        (_takeAll.sceneObject.active, _fight.active) = (ready > 0, ready == 0);

        _road.Initialization(curStarpointSpotDatas.Count, (item, index) =>
            item.GetComponent<UIStarPointRoadSpot>()?.Set(curStarpointSpotDatas[index], index == 0 ? 0 : curStarpointSpotDatas[index - 1].SpotStarpoint, _seen, OnGetSpotReward));
    }

    void OnRefreshRewardGuideInfo(List<(StarpointSpotData Spot, RewardInfoData Gift)> waiting)
    {
        rewardAchievementActiveListItems = [.. waiting.Select(one => curStarpointSpotDatas.IndexOf(one.Spot))];
        _guideLeft.Set(waiting.FirstOrDefault().Gift);
        _guideRight.Set(waiting.LastOrDefault().Gift);
    }

    /// <summary>The guides show while what they point to is out of sight.</summary>
    void OnSetGuideObjectActive()
    {
        _guideLeft.sceneObject.active = IsRewardGuideExisted(eRewardGuideDirection.Left);
        _guideRight.sceneObject.active = IsRewardGuideExisted(eRewardGuideDirection.Right);
    }

    bool IsRewardGuideExisted(eRewardGuideDirection direction) => rewardAchievementActiveListItems is [var first, ..] and [.., var last]
        && (direction == eRewardGuideDirection.Left ? _road.SideOf(first) < 0 : _road.SideOf(last) > 0);
}
