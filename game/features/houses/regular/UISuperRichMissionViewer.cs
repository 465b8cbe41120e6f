namespace Game.Features.Houses.Regular;

/// <summary>A page of the regular missions.</summary>
public interface IRegularMissionViewer
{
    void Show();

    void Hide();
}

/// <summary>The missions of a day or of a week. Whatever the server tells of them shows at once.</summary>
public sealed class UISuperRichMissionViewer : SceneComponent, IRegularMissionViewer
{
    IReadOnlyList<MissionInfo> _missions = [];

    public ePeriodType period;
    public UIRecyclingScrollView _scrollView = null!;

    /// <summary>A reward was taken.</summary>
    [Runtime] public Action? onReward { get; set; }

    public SuperRichMissionGroup Group => SuperrichMissionManager.instance.GroupOf(period);

    public void Show()
    {
        sceneObject.active = true;
        RefreshMissionInfos();
    }

    public void Hide() => sceneObject.active = false;

    /// <summary>What waits stands first, what was taken last.</summary>
    public void RefreshMissionInfos()
    {
        _missions = [.. Group.Missions.OrderBy(mission => mission.CanReward ? 0 : mission.Current.IsRewarded ? 2 : 1)];
        _scrollView.Initialization(_missions.Count, (item, index) =>
        {
            if (_missions.ElementAtOrDefault(index) is { } mission)
                item.GetComponent<UISuperRichRegularMissionListItem>()?.Init(mission, Group, OnClickShorcut, OnClickRequestReward);
        });
    }

    protected override void Enabled() => SuperrichMissionManager.instance.OnRefreshMissionInfo += RefreshMissionInfos;

    protected override void Disabled()
    {
        if (SuperrichMissionManager.available)
            SuperrichMissionManager.instance.OnRefreshMissionInfo -= RefreshMissionInfos;
    }

    void OnClickShorcut(MissionInfo mission)
    {
        if (!DestinationTractionDataManager.instance.CheckDestinationVaildation(mission.TractionId, isShowToastMessage: true))
            return;
        sceneObject.GetAbove<UIRegularMissionPopup>()?.OnCancel();
        DestinationTractionDataManager.instance.DoGuide(mission.TractionId);
    }

    void OnClickRequestReward(MissionInfo mission) => SuperrichMissionManager.RequestReward(period, mission, (result, rewards) =>
    {
        if (!result.isSuccess)
            return;
        if (rewards is { Count: > 0 })
            ToastCommonRewardIcon.Create(rewards).ShowCommonRewardIcon();
        NotificationManager.instance.RefreshNotificationIconsAll();
        onReward?.Invoke();
    });
}

/// <summary>One of them, with the servant who asks for it.</summary>
public sealed class UISuperRichRegularMissionListItem : SceneComponent
{
    MissionInfo? _mission;
    Action<MissionInfo>? _onClickShortcut, _onClickRequestReward;

    public UISprite _imageSprite = null!;
    public UILabel _missionDesc = null!, _missionProgress = null!, _rarityLabel = null!;
    public UISlider _missionRate = null!;
    public UICommonRewardIcon_RecyclingScrollListItem _rewardIcon = null!;
    public SceneObject _shorcutObj = null!, _canRewardObj = null!, _completeObj = null!, _eventObj = null!, _noImageObj = null!;

    public void Init(MissionInfo mission, SuperRichMissionGroup group, Action<MissionInfo> onClickShorCut, Action<MissionInfo> onClickRequestReward)
    {
        (_mission, _onClickShortcut, _onClickRequestReward) = (mission, onClickShorCut, onClickRequestReward);
        var row = mission.Row;
        var servant = SuperRichTable.Instance.GetSuperRichData(row.SuperRichID)?.Image ?? "";
        (_imageSprite.sceneObject.active, _noImageObj.active) = (servant.Length > 0, servant.Length == 0);
        _imageSprite.SetSprite(servant);
        _rarityLabel.text = row is SuperRichDailyRegularMission daily ? StringTable.Instance.GetItem($"Common_EquipGrade_{daily.Rarity}") : "";
        _missionDesc.text = StringTable.Instance.Format(row.Mission_Desc, row.RegularMissionValue) ?? "";
        _missionProgress.text = $"{mission.Current.Value}/{row.RegularMissionValue}";
        _missionRate.value = row.RegularMissionValue == 0 ? 1 : Math.Clamp(mission.Current.Value / (float)row.RegularMissionValue, 0, 1);
        _rewardIcon.SetPackage(group.GetMissionReward(mission));
        _eventObj.active = group.IsEventProcessing && !mission.Current.IsRewarded;
        (_shorcutObj.active, _canRewardObj.active, _completeObj.active) = (!mission.IsClearMission && mission.TractionId != 0, mission.CanReward, mission.Current.IsRewarded);
    }

    public void OnClickShortcut()
    {
        if (_mission != null)
            _onClickShortcut?.Invoke(_mission);
    }

    public void OnClickReward()
    {
        if (_mission != null)
            _onClickRequestReward?.Invoke(_mission);
    }
}
