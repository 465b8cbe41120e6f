namespace Game.Features.Social.Invitations;

/// <summary>Who brought the player along, and what waits for him once he has found his feet.</summary>
public sealed class UIInviteFriendRewardPopup : UIPopupActivity
{
    public List<UICommonRewardIcon_RecyclingScrollListItem> _rewardItems = [];
    public List<SceneObject> _rewardCompleteds = [];
    public UIProfileIcon _profileIcon = null!;
    public UILabelGradient _nickname = null!;
    public UISprite _flag = null!;
    public UILabelHelper _btnText = null!, desc = null!;
    public UICustomButton _btnGetReward = null!;

    public static void Show() => UIPopupUtil.ShowPopup("InviteFriendRewardPopup");

    public override void OnCreate(Intent it)
    {
        desc.DoRefresh([AchievementTable.Instance.Get((int)ConstantTable.Instance[ConstantsType.FriendInvite_WelcomeMission_AchivID])?.AchievementValue]);
        SetRewards();
        FriendInviteManager.Instance.GetInviteFriendUserData(SetProfile);
        SetButtonState();
    }

    public void OnClick_GetReward() => FriendInviteManager.Instance.Send_GetWelcomeAchievReward(() =>
    {
        if (isGone)
            return;
        SetButtonState();
        SetRewards();
        "Popup_RewardConfrim_ToMail".ShowToast();
    });

    void SetRewards()
    {
        var packages = FriendInviteManager.WelcomeRewardList;
        for (var i = 0; i < _rewardItems.Count; i++)
        {
            _rewardItems[i].sceneObject.active = i < packages.Count;
            if (i < packages.Count)
                _rewardItems[i].SetPackage(packages[i]);
            _rewardCompleteds[i].active = i < packages.Count && FriendInviteManager.Instance.IsRecievedWelcomeReward;
        }
    }

    void SetProfile(MatchProfileData? friend)
    {
        if (isGone || friend == null)
            return;
        _profileIcon.Set(friend.thumbnailURL, friend.MemberIdx, friend.Frame_ID);
        _flag.SetFlagImage(friend.Country);
        _nickname.text = friend.userName;
        _nickname.ApplyNickNameStyle(friend.Nick_ID);
    }

    void SetButtonState()
    {
        var (isReached, isTaken) = (FriendInviteManager.IsCompletedWelcomeMission(), FriendInviteManager.Instance.IsRecievedWelcomeReward);
        _btnGetReward.isEnabled = isReached && !isTaken;
        _btnText.SetTextWithId(isReached && isTaken ? "Popup_WelcomeMissionReward_Button_Received" : "Popup_WelcomeMissionReward_Button_GetItNow");
        _btnGetReward.SetDisableToastStringID(isReached ? "FeedbackToast_WelcomeMissionRewardAlreadyGet" : "FeedbackToast_WelcomeMissionNotCompleted");
    }
}
