namespace Game.UI.Framework.Popups.Common;

/// <summary>Sends friend points to a friend, or an invitation to somebody who is none yet.</summary>
public sealed class CommonSendPopup : UIPopupActivity
{
    public static readonly IntentKey<string> SENDTYPELABEL = new();
    public static readonly IntentKey<string> NAME = new();
    public static readonly IntentKey<string> DESC = new();
    public static readonly IntentKey<FriendProfileData> FriendData = new();

    public UILabel _title = null!, _name = null!, _sendTypeLabel = null!, _desc = null!;

    /// <summary>What the friend gets.</summary>
    public UISprite? _rewardTexture, _okRewardTexture, _cancelRewardTexture;
    public string FriendPointTextureName = "friends";

    /// <summary>One of the two sends.</summary>
    public SceneObject? _inviteButton, _friendPointButton;

    /// <summary>A friend whom the network knows can be sent points without a message too.</summary>
    public SceneObject? _cancelReward;
    public UILabelHelper? _okRewardValue, _cancelRewardValue;

    public override void OnCreate(Intent it)
    {
        _title.text = it.Get(TITLE) ?? "";
        _sendTypeLabel.text = it.Get(SENDTYPELABEL) ?? "";
        _name.text = it.Get(NAME) ?? "";
        _desc.text = it.Get(DESC) ?? "";
        RefreshSocial(it.Get(FriendData));
        SetOnOK(it);
        SetOnCancel(it);
    }

    /// <summary>The cross sends nothing.</summary>
    public void ClosePopup() => UIPopupManager.instance.ClosePopup();

    public override void OnBackButton() => ClosePopup();

    void RefreshSocial(FriendProfileData? friend)
    {
        _inviteButton?.active = friend == null;
        _friendPointButton?.active = friend != null;

        var custom = GameCustomTable.Instance;
        var canChoose = friend?.IsFacebookLink() ?? false;
        _cancelReward?.active = canChoose;
        if (friend == null)
            return;

        foreach (var picture in new[] { _rewardTexture, _okRewardTexture, _cancelRewardTexture })
            picture.SetSprite(FriendPointTextureName);
        _okRewardValue?.DoRefresh([canChoose ? custom.GetFriendPointRewardWithMail() : custom.GetFriendPointReward()]);
        _cancelRewardValue?.DoRefresh([custom.GetFriendPointReward()]);
    }
}
