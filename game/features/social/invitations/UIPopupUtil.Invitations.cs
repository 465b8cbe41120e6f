namespace Game.UI.Framework.Popups;

public static partial class UIPopupUtil
{
    /// <summary>What friends bring who came.</summary>
    public static void ShowRewardPopup(GameFriendInviteData? inviteData, bool showBackground = true)
    {
        if (inviteData?.Rewards is not { Count: > 0 } rewards)
            return;
        var reward = new CommonReward(rewards[0]);
        var name = reward.GetRewardText(null);
        ShowPopup(RewardPopup, new()
        {
            { CommonRewardPopup.REWARD, reward }, { UIPopupActivity.TITLE, Text("Popup_FriendInviteRewardGet_Title") }, { CommonRewardPopup.DESC, Format("Popup_FriendInviteRewardGet_Desc", name) },
            { CommonRewardPopup.NAME, name },
        }, showBackground);
    }
}
