namespace Game.Features.Missions.Targets;

/// <summary>The missions of a target, a page for each group. A group that is still closed can be looked at.</summary>
public sealed class UITargetMissionPopup : UIPopupActivity
{
    public static readonly IntentKey<int> Mission_ID = new();

    public const string NAME = "TargetMissionPopup";

    TargetMissionList? _list;
    int _chosen;

    public UILabel state = null!;

    /// <summary>Its text has a place for the time.</summary>
    public UILabelHelper _remainMissionTime = null!;
    public UITargetMissionTabListItem[] tabs = [];
    public UITargetMissionListItem[] missions = [];

    public override void OnCreate(Intent it)
    {
        _list = it.Contains(Mission_ID) ? TargetMissionManager.instance.GetMission(it.Get(Mission_ID)) : TargetMissionManager.instance.Current;
        if (_list is not { } list)
            return;

        // Where a reward waits, else where something is left to do.
        _chosen = Math.Max(0, list.Groups.FindIndex(group => group.HasReward) is >= 0 and var waiting ? waiting : list.Groups.FindIndex(group => group.IsOpen && group.Done < group.Missions.Count));
        Show();
    }

    /// <summary>The target is over.</summary>
    public override void OnCreateCompleted()
    {
        if (_list == null)
            OnCancel();
    }

    public override void OnClose() => NotificationManager.instance.RefreshNotificationIconsAll();

    public void Choose(int place)
    {
        _chosen = place;
        Show();
    }

    /// <summary>Takes the reward, or leads to where the mission can be done.</summary>
    public void Act(TargetMission mission)
    {
        if (mission.CanNormalReward)
            TargetMissionManager.instance.SendPublicTargetMissionBenefit(mission, isTaken =>
            {
                if (isTaken)
                    Toast.Create(StringTable.Instance.GetItem("FeedbackToast_RewardGetToMail"), "mail", Toast.eBgColorType.Blue).Show();
                _list = TargetMissionManager.instance.GetMission(_list!.Row.TargetMission_ID);
                if (!isGone)
                    Show();
            });
        else if (!mission.IsFinished && mission.Row.Set_DestinationTractionID > 0)
        {
            OnCancel();
            DestinationTractionDataManager.instance.DoGuide(mission.Row.Set_DestinationTractionID);
        }
    }

    void Show()
    {
        if (_list is not { } list)
            return;

        for (var i = 0; i < tabs.Length; i++)
            tabs[i].Set(list.Groups.ElementAtOrDefault(i), i == _chosen);

        var group = list.Groups[_chosen];
        var isOver = list.MissionAchievableTime < CommonUtil.UTCNow;
        _remainMissionTime.SetTextWithId(isOver ? "TargetMission_Ends" : "Missions_TimeLeft", [((isOver ? list.OperatingTime : list.MissionAchievableTime) - CommonUtil.UTCNow).ToString(1)]);
        state.text = group.IsOpen ? StringTable.Instance.Format("Missions_Done", group.Missions.Count(mission => mission.State.benefit), group.Missions.Count) ?? ""
            : StringTable.Instance.GetItem(group.Row.GroupUnlockString);
        for (var i = 0; i < missions.Length; i++)
            missions[i].Set(group.Missions.ElementAtOrDefault(i), isOver);
    }
}

/// <summary>The way to a group of missions, and how much of it is done.</summary>
public sealed class UITargetMissionTabListItem : SceneComponent
{
    public UILabel on = null!, off = null!, share = null!;
    public SceneObject chosen = null!, others = null!, notice = null!, closed = null!;
    public int place;

    public void Set(TargetMissionGroup? group, bool isChosen)
    {
        sceneObject.active = group != null;
        if (group == null)
            return;

        on.SetTextWithId(group.Row.GroupNameString);
        off.SetTextWithId(group.Row.GroupNameString);
        (chosen.active, others.active, notice.active, closed.active) = (isChosen, !isChosen, group.HasReward, !group.IsOpen);
        share.text = group.IsOpen ? $"{group.Done}/{group.Missions.Count}" : "";
    }

    public void OnClick() => sceneObject.GetAbove<UITargetMissionPopup>()?.Choose(place);
}

/// <summary>One of the missions.</summary>
public sealed class UITargetMissionListItem : SceneComponent
{
    TargetMission? _mission;

    public UILabel _desc = null!, _progressLabel = null!;
    public UILabelHelper action = null!;
    public UISlider _progressSlider = null!;
    public UICommonRewardIcon reward = null!;
    public UICustomButton act = null!;
    public SceneObject taken = null!;

    public void Set(TargetMission? mission, bool isOver)
    {
        _mission = mission;
        sceneObject.active = mission != null;
        if (mission == null)
            return;

        _desc.text = StringTable.Instance.Format(mission.Row.MissionDescString, mission.Row.MissionTypeValue) ?? "";
        _progressLabel.text = $"{mission.Value}/{mission.Row.MissionTypeValue}";
        _progressSlider.value = mission.Value / (float)Math.Max(1, mission.Row.MissionTypeValue);
        reward.SetPackage(mission.Row.Set_PackageID_Benefit);
        taken.active = mission.State.benefit;
        act.sceneObject.active = !mission.State.benefit;
        act.isEnabled = mission.State.open && (mission.CanNormalReward || !isOver && !mission.IsFinished);
        action.SetTextWithId(mission.IsFinished ? "Missions_Take" : "Missions_GoThere");
    }

    public void Act()
    {
        if (_mission is { } mission)
            sceneObject.GetAbove<UITargetMissionPopup>()?.Act(mission);
    }
}
