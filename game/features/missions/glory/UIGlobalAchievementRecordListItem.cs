namespace Game.Features.Missions.Glory;

/// <summary>A record: what it takes, who was the first, and the gift.</summary>
public sealed class UIGlobalAchievementRecordListItem : SceneComponent
{
    GlobalAchievementDataRecord? _achievementDataRecord;
    Action<GlobalAchievementDataRecord>? _onReward;

    public UILabel desc = null!;
    public UICommonRewardIcon_RecyclingScrollListItem reward = null!;

    /// <summary>Whoever was first, or that nobody was.</summary>
    public SceneObject achiever = null!, noAchiever = null!;
    public UIProfileIcon picture = null!;
    public UILabelGradient userName = null!;
    public UISprite flag = null!;

    /// <summary>One of them shows while somebody holds it.</summary>
    public SceneObject rewardButton = null!, claimed = null!;

    static GlobalAchievementManager Manager => GlobalAchievementManager.instance;

    public void Init(GlobalAchievementDataRecord record, Action<GlobalAchievementDataRecord> onReward)
    {
        (_achievementDataRecord, _onReward) = (record, onReward);
        desc.text = StringTable.Instance.Format(record.Desc, record.Value) ?? "";
        reward.SetPackage(record.PackageID);

        var holder = Manager.GetTopRankerGlobalAchievementInfo(record.ID);
        (achiever.active, noAchiever.active) = (holder != null, holder == null);
        (rewardButton.active, claimed.active) = (Manager.CanCelebrate(record), Manager.IsRewarded(record.ID));
        if (holder == null)
            return;

        picture.Set(holder.THUMBNAIL_URL, holder.member_idx, holder.Frame_ID);
        userName.text = holder.NAME;
        userName.ApplyNickNameStyle(holder.Nick_ID);
        flag.SetFlagImage(holder.NATION_ID);
    }

    public void OnRewardClick()
    {
        if (_achievementDataRecord is { } record)
            _onReward?.Invoke(record);
    }
}
