namespace Game.Features.Houses.Regular;

/// <summary>A page of the regular missions.</summary>
public interface IRegularMissionViewer
{
    void Show();

    void Hide();
}

/// <summary>The missions of a day or of a week. Whatever the server tells of them shows at once.</summary>
public abstract class UISuperRichMissionViewer(ePeriodType period) : SceneComponent, IRegularMissionViewer
{
    const string MISSION_PROGRESS_FORMAT = "{0}/{1}";

    IReadOnlyList<MissionInfo> _missions = [];

    public UIRecyclingScrollView _scrollView = null!;

    public ePeriodType Period => period;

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
        _missions = [.. Group.Missions.OrderBy(mission => mission.CanReward ? 0 : mission.IsRewarded ? 2 : 1)];
        _scrollView.Initialization(_missions.Count, InitMissionListItem);
    }

    protected override void Enabled() => SuperrichMissionManager.instance.OnRefreshMissionInfo += RefreshMissionInfos;

    protected override void Disabled()
    {
        if (SuperrichMissionManager.available)
            SuperrichMissionManager.instance.OnRefreshMissionInfo -= RefreshMissionInfos;
    }

    /// <summary>How rare a mission is; empty where that means nothing.</summary>
    protected abstract string RarityOf(MissionInfo mission);

    void InitMissionListItem(UIRecyclingListItem item, int index)
    {
        if (_missions.ElementAtOrDefault(index) is not { } mission)
            return;

        var (value, goal) = (mission.Value, mission.Row.RegularMissionValue);
        item.GetComponent<UISuperRichRegularMissionListItem>()?.Init(mission.ID,
            mission.IsRewarded ? eMissionProgressState.Complete : mission.IsClearMission ? eMissionProgressState.CanReward : eMissionProgressState.Shortcut,
            RarityOf(mission), StringTable.Instance.Format(mission.MissionDesc, goal) ?? "", string.Format(CultureInfo.InvariantCulture, MISSION_PROGRESS_FORMAT, value, goal),
            Group.GetMissionReward(mission), mission.HasShortcutData, goal == 0 ? 1 : Math.Clamp(value / (float)goal, 0, 1), mission.Image, Group.IsEventProcessing,
            OnClickShorcut, OnClickRequestReward);
    }

    void OnClickShorcut(int missionId)
    {
        if (!DestinationTractionDataManager.instance.CheckDestinationVaildation(Group.GetMissionInfo(missionId)?.TractionId ?? 0, isShowToastMessage: true))
            return;

        sceneObject.GetAbove<UIRegularMissionPopup>()?.OnCancel();
        SuperrichMissionManager.instance.GoMissionShortcut(period, missionId);
    }

    void OnClickRequestReward(int missionId) => SuperrichMissionManager.instance.RequestReward(period, missionId, (result, rewards) =>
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

/// <summary>The missions of the day, of which some are rarer than others.</summary>
public sealed class UISuperRichDailyMissionViewer() : UISuperRichMissionViewer(ePeriodType.DailyRegularMission)
{
    const string RARITY_KEY = "Common_EquipGrade_{0}";

    protected override string RarityOf(MissionInfo mission) =>
        mission.Row is SuperRichDailyRegularMission daily ? StringTable.Instance.GetItem(string.Format(CultureInfo.InvariantCulture, RARITY_KEY, daily.Rarity)) : "";
}

/// <summary>The missions of the week.</summary>
public sealed class UISuperRichWeeklyMissionViewer() : UISuperRichMissionViewer(ePeriodType.WeeklyRegularMission)
{
    protected override string RarityOf(MissionInfo mission) => "";
}
