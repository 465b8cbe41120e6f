namespace Game.Features.Leagues.Road;

/// <summary>The road along the star points: where tiers begin, what waits at each station, and how far the player came.</summary>
public sealed class UIStarPointRoadPanel : UIPanelActivity
{
    /// <summary>So many stations show before the one that the player looks for.</summary>
    const int StationsBefore = 2;

    /// <summary>The star points that should be in sight, for whoever leads here.</summary>
    public static readonly IntentKey<long> FOCUSING_TARGET_POINT = new();

    long focusingStarPoint;
    bool _isTaking;

    public UIRecyclingScrollView _road = null!;
    public UISprite _tierIcon = null!;
    public UILabel _tierName = null!;

    /// <summary>Their texts have a place for the number.</summary>
    public UILabelHelper _current = null!, _best = null!, _protect = null!, _reset = null!, _waiting = null!;
    public UIRemainTime _weekTime = null!, _eventTime = null!;
    public SceneObject _event = null!, _resetRow = null!;
    public UICustomButton _takeAll = null!;

    /// <summary>While there is nothing to take.</summary>
    public SceneObject _fight = null!;

    static StarPointRoadManager Road => StarPointRoadManager.instance;

    static List<StarpointSpotData> Spots => [.. StarpointRoadTable.Instance.StarPointRoadSpotData.Values];

    public override void HandleContext(Intent it) => focusingStarPoint = it.Get(FOCUSING_TARGET_POINT);

    public override void OnEnter()
    {
        base.OnEnter();
        _isTaking = false;
        _weekTime.Set(CommonUtil.UTCNow + DivisionLeagueManager.instance.NextDivisionRankingRemainTime);
        _event.active = Road.IsEventInProgress;
        _eventTime.Set(Road.StarPointRoadEvent?.end_date ?? default);
        Fill();
        MoveTo(focusingStarPoint > 0 ? focusingStarPoint : Road.GetRewardConditionList().FirstOrDefault().Spot?.SpotStarpoint ?? StarPointRoadManager.CurrentStarPointScore);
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
            if (!isGone)
                Fill();
            if (isTaken)
                TakeNext();
            else
                _isTaking = false;
        });
    }

    void MoveTo(long starPoints) => _road.MoveTo(Math.Max(0, Spots.FindLastIndex(spot => spot.SpotStarpoint <= starPoints) - StationsBefore));

    void Take(StarpointSpotData spot, RewardInfoData gift) => Road.RequestStarPointRoadGetReward(spot.SpotID, gift.RewardInfoID, _ =>
    {
        if (!isGone)
            Fill();
    });

    void Fill()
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

        var ready = Road.GetRewardConditionList().Count();
        _waiting.SetTextWithId(ready > 0 ? "Scene_StarPointRoad_Waiting" : "Scene_StarPointRoad_Next", [ready > 0 ? ready : StarPointRoadManager.GetGoalSpotData()?.SpotStarpoint - best ?? 0]);
        (_takeAll.sceneObject.active, _fight.active) = (ready > 0, ready == 0);

        var spots = Spots;
        _road.Initialization(spots.Count, (item, index) => item.GetComponent<UIStarPointRoadListItem>()?.Set(spots[index], index == 0 ? 0 : spots[index - 1].SpotStarpoint, Take));
    }
}

/// <summary>A station of the road.</summary>
public sealed class UIStarPointRoadListItem : SceneComponent
{
    public UILabel points = null!;

    /// <summary>From the station before.</summary>
    public ProgressBar gauge = null!;

    /// <summary>The tier that begins here.</summary>
    public UISprite tier = null!;
    public UIStarPointRoadGift[] gifts = [];

    int _tier;

    public void OnClickTier() => UIStarPointRoadBoxInfoPopup.Show(_tier);

    public void Set(StarpointSpotData spot, int before, Action<StarpointSpotData, RewardInfoData> onTake)
    {
        sceneObject.name = $"{spot.SpotStarpoint}";
        points.text = $"{spot.SpotStarpoint:N0}";
        gauge.value = Math.Clamp((float)(StarPointRoadManager.CurrentStarPointScore - before) / (spot.SpotStarpoint - before), 0, 1);
        var league = StarpointRoadTable.Instance.LeagueInfoData.GetValueOrDefault(spot.leagueInfoID);
        tier.sceneObject.active = league != null;
        tier.SetSprite(league?.SpotItemImage);
        _tier = spot.leagueInfoID;

        List<RewardInfoData> held = [.. StarPointRoadManager.instance.GetGifts(spot)];
        for (var i = 0; i < gifts.Length; i++)
            gifts[i].Set(spot, held.ElementAtOrDefault(i), onTake);
    }
}

/// <summary>The boxes that a tier of the league pays out, and how long they take. Arrows lead to the other tiers.</summary>
public sealed class UIStarPointRoadBoxInfoPopup : UIPopupActivity
{
    const string NAME = "StarpointRoadBoxInfoPopup";

    static readonly IntentKey<int> LEAGUE = new();

    int currentLeagueValue = 1;

    public UISprite _tierIcon = null!;
    public UILabel _name = null!;
    public UILabelHelper _points = null!;
    public UIStarPointRoadBoxInfoListItem[] boxInfoListItems = [];

    public static void Show(int tier) => UIPopupUtil.ShowPopup(NAME, new() { { LEAGUE, tier } });

    public override void OnCreate(Intent it) => Show(it.Contains(LEAGUE) ? it.Get(LEAGUE) : 1, 0);

    public override void OnClose()
    {
    }

    public void OnClickNext() => Show(currentLeagueValue, 1);

    public void OnClickPrevious() => Show(currentLeagueValue, -1);

    /// <summary>After the last tier comes the first.</summary>
    void Show(int from, int step)
    {
        var tiers = TierTable.Instance.TierList.OrderBy(row => row.TierKey).ToList();
        var row = tiers[(tiers.FindIndex(one => one.TierKey == from) + step + tiers.Count) % tiers.Count];
        currentLeagueValue = row.TierKey;
        _tierIcon.SetSprite(row.TierImage);
        _name.SetTextWithId(row.TierGuide_Name);
        _points.DoRefresh([row.TierTrophy]);
        for (var i = 0; i < boxInfoListItems.Length; i++)
            boxInfoListItems[i].SetLeagueBoxInfo(row.GuideBoxLsit.ElementAtOrDefault(i));
    }
}

/// <summary>One of the boxes. A click tells what may be in it.</summary>
public sealed class UIStarPointRoadBoxInfoListItem : SceneComponent
{
    int _box;

    public UISprite icon = null!;
    public UILabel boxName = null!, time = null!;

    /// <param name="boxID">0 for none.</param>
    public void SetLeagueBoxInfo(int boxID)
    {
        var row = BoxTable.Instance.GetBoxData(boxID);
        (_box, sceneObject.active) = (boxID, row != null);
        if (row == null)
            return;

        icon.SetSprite(row.BoxImage);
        boxName.SetTextWithId(row.BoxName);
        time.SetTextWithId(row.OpenTime < 1 ? "Popup_LeagueBoxInfo_BoxInfoDeliveryTimeZero" : "Popup_LeagueBoxInfo_BoxInfoDeliveryTime", [TimeSpan.FromSeconds(row.OpenTime).ToString(2)]);
    }

    public void OnClick() => UIPopupShortcut.ShowBoxDetailViewPopup(_box);
}

/// <summary>A gift at a station: still far, ready, or taken.</summary>
public sealed class UIStarPointRoadGift : SceneComponent
{
    /// <summary>So many diamonds are worth showing before the gold beside them.</summary>
    const int ManyDiamonds = 10;

    /// <summary>What a package is called, by the kind of the gift.</summary>
    static readonly string[] SPOT_ITEM_TYPE_TITLES =
        ["", "Popup_SpotItemRewardInfo_SpotItemType1_Title", "Popup_SpotItemRewardInfo_SpotItemType2_Title", "Popup_SpotItemRewardInfo_SpotItemType3_Title"];

    Action? _onTake;

    public UICommonRewardIcon_RecyclingScrollListItem reward = null!;
    public SceneObject ready = null!, taken = null!;

    /// <summary>Of gifts that come again.</summary>
    public UILabel kind = null!;

    public void Set(StarpointSpotData spot, RewardInfoData? gift, Action<StarpointSpotData, RewardInfoData> onTake)
    {
        sceneObject.active = gift != null;
        if (gift == null)
            return;

        var road = StarPointRoadManager.instance;
        var all = RewardTable.Instance.GetPackageItem(gift.RewardPackageID) ?? [];
        if ((all.Find(one => one is { TYPE: RewardTypes.REWARD_CASH, VALUE: >= ManyDiamonds }) ?? all.FirstOrDefault()) is { } best)
            reward.Set(best);
        reward.OnClickItem = () => UIPopupShortcut.ShowPackageDetailViewPopup(all, SPOT_ITEM_TYPE_TITLES[gift.Rewardkind]);
        kind.sceneObject.active = gift.Rewardkind != (int)SpotGroupItemType.FirstReward;
        kind.SetTextWithId(gift.Rewardkind == (int)SpotGroupItemType.EventReward ? "Scene_StarPointRoad_Event_Gift" : "Scene_StarPointRoad_Week_Gift");
        taken.active = road.CheckSpotRewardCondition(spot.SpotID, gift);
        ready.active = road.CanTake(spot, gift);
        _onTake = () => onTake(spot, gift);
    }

    /// <summary>Only while it is ready.</summary>
    public void OnClickTake() => _onTake?.Invoke();
}
