namespace Game.Features.Mail;

/// <summary>A letter that the player must have read: once he says so, its reward is his, and the letter goes.</summary>
public sealed class UIMailAgreedPopup : UIPopupActivity
{
    public static readonly IntentKey<UIMailListItem> uiItem = new();

    public UILabel titleLabel = null!, bodyLabel = null!;
    public UICommonRewardIcon rewardIcon = null!;
    public UICustomButton btnConfirm = null!;
    public UIToggle agree = null!;

    public override void OnCreate(Intent it)
    {
        agree.value = false;
        Togle();
        if (it.Get(uiItem) is not { } row)
            return;

        var mail = row.Mail;
        var hasReward = mail.RewardItemType != RewardTypes.REWARD_NONE;
        _onOK = hasReward ? row.OnReceivePresent : row.OnDeleteClick;

        var parts = mail.MailContent.Split('|', 2);
        (titleLabel.text, bodyLabel.text) = parts.Length == 2 ? (parts[0], parts[1]) : ("", mail.MailContent);
        rewardIcon.sceneObject.active = hasReward;
        if (hasReward)
            rewardIcon.Set(mail.MailReward, isBackgroundOn: true, isDependancyIconVisible: true, boxCount: mail.MailReward.VALUE);
    }

    public void Togle() => btnConfirm.isEnabled = agree.value;
}
