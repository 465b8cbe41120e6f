namespace Game.Features.Social.Messages;

/// <summary>Somebody's luck, and behind the last word how long ago it was. A click on the gear or its name tells more of it.</summary>
public sealed class GameMessageListItem : MessageListItem<GameMessage>
{
    /// <summary>Units between the last word and the age.</summary>
    const float Gap = 10;

    GameMessage? gameMessage;

    /// <summary>The text, with the lines that it was broken into.</summary>
    string originalBuiltMessage = "";

    /// <summary>The name that can be clicked.</summary>
    string buttonTargetString = "";

    public UISubstringCollider _substringCollider = null!;
    public UILabel _timeLabel = null!;
    public UICommonRewardIcon _gear = null!;

    public override void HideItem()
    {
        base.HideItem();
        (gameMessage, originalBuiltMessage) = (null, "");
    }

    public void OnClickItem()
    {
        if (gameMessage != null)
            OpenDetailPopup(gameMessage);
    }

    protected override void SetMessage(GameMessage message) => SetGameMessage(message);

    protected override void Enabled() => CallEvery(nameof(UpdateTime), 60, 60);

    protected override void Disabled() => CancelCalls(nameof(UpdateTime));

    static void OpenDetailPopup(GameMessage message)
    {
        if (MessageManager.GearOf(message) is { } gear)
            UIPopupShortcut.ShowGearDetailPopup(gear.itemID, UIGearDetailPopup.eFlowType.GameMessage);
    }

    void SetGameMessage(GameMessage message)
    {
        (gameMessage, originalBuiltMessage) = (message, MessageManager.BuildMessage(message));
        SetTargetString(message);
        _label.text = originalBuiltMessage;
        UpdateTime();
    }

    void SetTargetString(GameMessage message)
    {
        var gear = MessageManager.GearOf(message);
        buttonTargetString = gear == null ? "" : MessageManager.LinkTo(gear);
        if (gear != null)
            _gear.Set(new RewardItem(RewardTypes.REWARD_ITEM, gear.itemID, 1), isBackgroundOn: true, isDependancyIconVisible: false, boxCount: 1);
    }

    /// <summary>A name that is broken over two lines could not be clicked, so it begins the second one. The age takes the last word along to a new line when there is no room for both.</summary>
    void LabelReposition(int trial, float lastVectorX)
    {
        var link = buttonTargetString.Length > 0 ? originalBuiltMessage.IndexOf(buttonTargetString, StringComparison.Ordinal) : -1;
        if (!_substringCollider.SetCollider(buttonTargetString) && trial == 0 && link > 0)
        {
            BreakAt(link);
            LabelReposition(1, lastVectorX);
            return;
        }

        if (_label.PrintedBoxes() is not [var first, .., var last])
            return;
        var end = last.bottomRight.X;
        var space = originalBuiltMessage.TrimEnd().LastIndexOf(' ');
        if (end != lastVectorX && _label.width < end - first.topLeft.X + Gap + _timeLabel.printedSize.X && space > 0)
        {
            BreakAt(link >= 0 && space > link && space < link + buttonTargetString.Length ? link : space + 1);
            LabelReposition(trial + 1, end);
            return;
        }
        _timeLabel.transform.localPosition = new(end + Gap, (last.topLeft.Y + last.bottomRight.Y) / 2, 0);
    }

    void BreakAt(int place) => _label.text = originalBuiltMessage = originalBuiltMessage.Insert(place, "\n");

    /// <summary>What has just happened was a minute ago.</summary>
    void UpdateTime()
    {
        if (gameMessage is not { } message)
            return;
        var age = CommonUtil.GetElapsTime(message.sendDate);
        _timeLabel.text = StringTable.Instance.Format("Popup_ChatMessage_MessageRegisterTiming", (age < TimeSpan.FromMinutes(1) ? TimeSpan.FromMinutes(1) : age).ToString(1)) ?? "";
        LabelReposition(0, -1);
    }
}
