namespace Game.Features.Social.Messages;

/// <summary>Somebody's luck, and how long ago it was. A click on the gear or its name tells more of it.</summary>
public sealed class GameMessageListItem : SceneComponent
{
    GameMessage? _message;

    public UILabel _label = null!;
    public UISubstringCollider _substringCollider = null!;

    /// <summary>Its text has a place for the time.</summary>
    public UILabelHelper _timeLabel = null!;
    public UICommonRewardIcon _gear = null!;

    public void SetGameMessage(GameMessage? message)
    {
        _message = message;
        if (message == null || MessageManager.GearOf(message) is not { } gear)
            return;
        _label.text = MessageManager.BuildMessage(message);
        SetTargetString(MessageManager.LinkTo(gear));
        _gear.Set(new RewardItem(RewardTypes.REWARD_ITEM, gear.itemID, 1), isBackgroundOn: true, isDependancyIconVisible: false, boxCount: 1);
        UpdateTime();
    }

    public void OnClickItem()
    {
        if (_message != null)
            OpenDetailPopup(_message);
    }

    /// <summary>A name that is broken over two lines could not be clicked, so it begins the second one.</summary>
    void SetTargetString(string link)
    {
        if (_substringCollider.SetCollider(link))
            return;
        _label.text = _label.text!.Replace(link, $"\n{link}", StringComparison.Ordinal);
        _substringCollider.SetCollider(link);
    }

    static void OpenDetailPopup(GameMessage message)
    {
        if (MessageManager.GearOf(message) is { } gear)
            UIPopupShortcut.ShowGearDetailPopup(gear.itemID, UIGearDetailPopup.eFlowType.GameMessage);
    }

    protected override void Enabled() => CallEvery(nameof(UpdateTime), 60, 60);

    protected override void Disabled() => CancelCalls(nameof(UpdateTime));

    /// <summary>What has just happened was a minute ago.</summary>
    void UpdateTime()
    {
        if (_message is not { } message)
            return;
        var age = CommonUtil.GetElapsTime(message.sendDate);
        _timeLabel.DoRefresh([(age < TimeSpan.FromMinutes(1) ? TimeSpan.FromMinutes(1) : age).ToString(1)]);
    }
}
