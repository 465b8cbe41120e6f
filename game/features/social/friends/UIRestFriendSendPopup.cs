namespace Game.Features.Social.Friends;

/// <summary>A friend has not come for long: whoever thinks of him gets something more.</summary>
public sealed class UIRestFriendSendPopup : UIPopupActivity
{
    public const string NAME = "RestFriendSendPopup";

    public static readonly IntentKey<FriendProfileData> FriendData = new();

    FriendProfileData? _friend;

    public UILabel _name = null!, _desc = null!;
    public UICommonRewardIcon _reward = null!;

    public override void OnCreate(Intent it)
    {
        _friend = it.Get(FriendData);
        if (_friend == null)
        {
            OnCancel();
            return;
        }

        var custom = GameCustomTable.Instance;
        _name.text = StringTable.Instance.Format("Popup_Globalfriendmenu_Giftrestfriend_Title", _friend.UserName) ?? "";
        _desc.text = StringTable.Instance.Format("Popup_Globalfriendmenu_Giftrestfriend_Description", FriendService.GetLastLoginTime(_friend).ToString(1)) ?? "";
        _reward.Set(new(custom.GetResetFriendPointRewardType(), custom.GetResetFriendPointRewardId(), custom.GetResetFriendPointRewardValue()),
            isBackgroundOn: true, isDependancyIconVisible: false, boxCount: 1);
        SetOnOK(it);
    }
}
