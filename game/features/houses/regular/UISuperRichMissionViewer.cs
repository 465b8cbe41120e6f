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
        _scrollView.Initialization(_missions.Count, InitMissionListItem);
    }

    void InitMissionListItem(UIRecyclingListItem item, int index)
    {
        if (_missions.ElementAtOrDefault(index) is { } mission)
            item.GetComponent<UISuperRichRegularMissionListItem>()?.Init(mission, Group, OnClickShorcut, OnClickRequestReward);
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
        {
            RefreshMissionInfos();
            return;
        }

        if (rewards is { Count: > 0 })
            ToastCommonRewardIcon.Create(rewards).ShowCommonRewardIcon();
        NotificationManager.instance.RefreshNotificationIconsAll();
        onReward?.Invoke();
    });
}

/// <summary>One of them, with the servant who asks for it.</summary>
public sealed class UISuperRichRegularMissionListItem : SceneComponent
{
    const string RARITY_KEY = "Common_EquipGrade_{0}";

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
        _rarityLabel.text = row is SuperRichDailyRegularMission daily ? StringTable.Instance.GetItem(string.Format(CultureInfo.InvariantCulture, RARITY_KEY, daily.Rarity)) : "";
        _missionDesc.text = StringTable.Instance.Format(row.Mission_Desc, row.RegularMissionValue) ?? "";
        _missionProgress.text = $"{mission.Current.Value}/{row.RegularMissionValue}";
        _missionRate.value = row.RegularMissionValue == 0 ? 1 : Math.Clamp(mission.Current.Value / (float)row.RegularMissionValue, 0, 1);
        _rewardIcon.SetPackage(group.GetMissionReward(mission));
        _eventObj.active = group.IsEventProcessing && !mission.Current.IsRewarded;
        SetStatusObject(mission.Current.IsRewarded ? eMissionProgressState.Complete : mission.IsClearMission ? eMissionProgressState.CanReward : eMissionProgressState.Shortcut);
    }

    /// <summary>Not all of them have a place where they can be done.</summary>
    void SetStatusObject(eMissionProgressState state) => (_shorcutObj.active, _canRewardObj.active, _completeObj.active) =
        (state == eMissionProgressState.Shortcut && _mission!.TractionId != 0, state == eMissionProgressState.CanReward, state == eMissionProgressState.Complete);

    public void OnClickShortcut()
    {
        if (_mission != null)
            _onClickShortcut?.Invoke(_mission);
    }

    /// <summary>Nobody takes it twice while the server thinks.</summary>
    public void OnClickReward()
    {
        if (_mission == null)
            return;

        SetStatusObject(eMissionProgressState.Complete);
        _onClickRequestReward?.Invoke(_mission);
    }
}

/// <summary>What its button offers.</summary>
public enum eMissionProgressState
{
    Shortcut,
    CanReward,
    Complete,
}
