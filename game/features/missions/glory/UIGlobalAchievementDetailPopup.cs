namespace Game.Features.Missions.Glory;

/// <summary>All records of one kind of glory, who was first, and the gifts with which everybody celebrates.</summary>
public sealed class UIGlobalAchievementDetailPopup : UIPopupActivity
{
    public const string NAME = "GloryfigureListPopup";

    public static readonly IntentKey<GlobalAchievementData> GLOBAL_ACHIEVEMENT_DATA = new();

    /// <summary>The highest record that somebody holds: the list begins there.</summary>
    public static readonly IntentKey<int> GLOBAL_ACHIEVEMENT_ID = new();

    /// <summary>Gifts were taken.</summary>
    public static readonly IntentKey<Action> NOTIFICATION_ICON_REFRESH = new();

    List<GlobalAchievementDataRecord> _achievementDataRecordList = [];
    Action? _onUpdateAction;

    public UILabel groupName = null!;
    public UIRecyclingScrollView scrollView = null!;

    public override void OnCreate(Intent it)
    {
        if (it.Get(GLOBAL_ACHIEVEMENT_DATA) is not { } group)
        {
            OnCancel();
            return;
        }

        _onUpdateAction = it.Get(NOTIFICATION_ICON_REFRESH);
        _achievementDataRecordList = GlobalAchievementTable.Instance.GetBoxItems(group.GroupID) ?? [];
        groupName.SetTextWithId(group.Title);
        scrollView.Initialization(_achievementDataRecordList.Count, OnScroll);
        if (scrollView.IsNecessaryScrolling)
            scrollView.MoveTo(Math.Max(0, _achievementDataRecordList.FindIndex(row => row.ID == it.Get(GLOBAL_ACHIEVEMENT_ID))));
    }

    void OnScroll(UIRecyclingListItem item, int index)
    {
        if (_achievementDataRecordList.ElementAtOrDefault(index) is { } record)
            item.GetComponent<UIGlobalAchievementRecordListItem>()?.Init(record, OnMissionReward);
    }

    void OnMissionReward(GlobalAchievementDataRecord record) =>
        GlobalAchievementManager.instance.RequestGlobalAchievementRewardGet(record.GroupID, record.ID, isTaken =>
        {
            if (isTaken)
                "FeedbackToast_GlobalAchiReward".ShowToast();
            if (isGone)
                return;
            scrollView.RefreshAll();
            _onUpdateAction?.Invoke();
        });
}
