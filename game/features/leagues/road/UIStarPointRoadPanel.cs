namespace Game.Features.Leagues.Road;

/// <summary>The road along the star points: where tiers begin, what waits at each spot, and how far the player came.</summary>
public sealed class UIStarPointRoadPanel : UIPanelActivity
{
    /// <summary>So many spots show before the one that the player looks for.</summary>
    const int SpotsBefore = 2;

    /// <summary>The star points that the player has seen on the road.</summary>
    const string SeenKey = "StarpointroadSeen";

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
        _eventTime.Set(Road.StarPointRoadEvent?.end_date ?? default);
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
        NotificationManager.StarPointRoad.SetStarPointRoadOpen(false);
        NotificationManager.StarPointRoad.SetStarPointSpotArrival(false);
        foreach (var spot in Road.Spots)
            NotificationManager.StarPointRoad.SetFirstArrival(false, spot.SpotID);
        Road.CheckRemainedReward();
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

    public void OnClickRewardGuidLeftButton() => _road.AutoScroll(rewardAchievementActiveListItems.FirstOrDefault() - SpotsBefore);

    public void OnClickRewardGuidRightButton() => _road.AutoScroll(rewardAchievementActiveListItems.LastOrDefault() - SpotsBefore);

    protected override void Created()
    {
        base.Created();
        foreach (var time in new[] { _weekTime, _eventTime })
            time.Finished += () => time.labelTime?.SetTextWithId("Common_LeagueRestartReadyGuide");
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
        _guideLeft.sceneObject.active = rewardAchievementActiveListItems is [var first, ..] && _road.SideOf(first) < 0;
        _guideRight.sceneObject.active = rewardAchievementActiveListItems is [.., var last] && _road.SideOf(last) > 0;
    }
}

/// <summary>Points to a gift out of sight.</summary>
public sealed class UIRewardGuide : SceneComponent
{
    public UICommonRewardIcon_RecyclingScrollListItem reward = null!;

    public void Set(RewardInfoData? gift)
    {
        if (gift != null && UIStarPointRoadListItem.BestOf(gift) is { } best)
            reward.Set(best);
    }
}

/// <summary>A spot of the road, and the piece that leads to it.</summary>
public sealed class UIStarPointRoadSpot : SceneComponent
{
    public const float RunSeconds = 1.2f;

    public UILabel leagueUpperLimitPoints = null!;

    /// <summary>How far the player is, and how far he ever was.</summary>
    public UISpotProgressBar current = null!, best = null!;

    /// <summary>Where he stands on this piece, and where he once stood.</summary>
    public SceneObject myStarPointMark = null!, myBestStarPointMark = null!;

    /// <summary>The tier that begins here.</summary>
    public UIStarPointRoadListItem league = null!;

    /// <summary>What lies here, from the road upwards.</summary>
    public UIStarPointRoadListItem[] starPointRoadListItems = [];

    public void Set(StarpointSpotData spot, int before, long seen, Action onGetSpotReward)
    {
        sceneObject.name = $"{spot.SpotStarpoint}";
        leagueUpperLimitPoints.text = $"{spot.SpotStarpoint:N0}";
        var (now, top) = (StarPointRoadManager.CurrentStarPointScore, StarPointRoadManager.MyBestStarPointScore);
        var span = spot.SpotStarpoint - before;
        best.Init(Math.Clamp(top - before, 0, span), span, top >= spot.SpotStarpoint);
        current.Init(Math.Clamp(seen - before, 0, span), span, Math.Min(seen, now) >= spot.SpotStarpoint);
        if (Share(seen) != Share(now))
        {
            // The gauge runs through the pieces one after another.
            var (from, to) = (before + (Share(seen) * span), before + (Share(now) * span));
            var perPoint = RunSeconds / Math.Abs(now - seen);
            current.Play(Share(seen), Share(now), perPoint * Math.Abs(to - from), perPoint * Math.Abs(from - seen), now >= spot.SpotStarpoint, isNextGageFxExisted: to != now);
        }
        Place(myStarPointMark, now);
        Place(myBestStarPointMark, top);
        myBestStarPointMark.active &= top > now;

        var table = StarpointRoadTable.Instance;
        league.SetStarPointRoadListItem(table.LeagueInfoData.GetValueOrDefault(spot.leagueInfoID), spot);
        var gifts = StarPointRoadManager.instance.GetGifts(spot).OrderBy(gift => table.GetSpotItemOrder(gift.Rewardkind)).ToList();
        for (var i = 0; i < starPointRoadListItems.Length; i++)
        {
            if (i < gifts.Count)
                starPointRoadListItems[i].SetStarPointRoadListItem(gifts[i], spot, onGetSpotReward);
            else
                starPointRoadListItems[i].SetStarPointRoadListItem(i == gifts.Count ? table.ContentUnlockInfoData.GetValueOrDefault(spot.ContentUnlockInofID) : null, spot);
        }

        void Place(SceneObject mark, long points)
        {
            mark.active = points >= before && points < spot.SpotStarpoint;
            mark.transform.localPosition = mark.transform.localPosition with { X = current.transform.localPosition.X + (Share(points) - 0.5f) * current.sceneObject.Get<Widget>()!.width };
        }

        float Share(long points) => Math.Clamp((points - before) / (float)span, 0, 1);
    }
}
