namespace Game.Features.Lobby;

/// <summary>One thing that a new level brings, in words.</summary>
public sealed class RewardListItem : SceneComponent
{
    public UILabelHelper title = null!;

    /// <param name="parent">The list to which the row is added.</param>
    /// <param name="templateName">Among the rows of lists.</param>
    /// <param name="item">What the level brings.</param>
    public static RewardListItem? Create(Transform parent, string templateName, RewardItem item)
    {
        var row = parent.AttatchObject<RewardListItem>($"prefabs/ui/listitems/{templateName}");
        row?.Init(item);
        return row;
    }

    /// <summary>Hidden without a text.</summary>
    static void SetLabelText(UILabelHelper label, string text)
    {
        label.Show(text.Length > 0);
        label.Text = text;
    }

    void Init(RewardItem reward) => SetLabelText(title, (reward.TYPE, reward.ID) switch
    {
        (RewardTypes.REWARD_STAT_LEVEL_UP, (int)StatType.ALL) => StringTable.Instance.Format("Event_CharacterLvUp_RewardGuide_TotalStat", reward.VALUE) ?? "",
        (RewardTypes.REWARD_STAT_LEVEL_UP, var stat) => StringTable.Instance.Format("Event_CharacterLvUp_RewardGuide_SingleStat", StringTable.Instance.GetStatName((StatType)stat), reward.VALUE) ?? "",
        _ => StringTable.Instance.Format("Event_CharacterLvUp_RewardGuide_RewardType", new CommonReward(reward).GetRewardText(null), reward.VALUE) ?? "",
    });
}
