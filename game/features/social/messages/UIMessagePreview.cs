namespace Game.Features.Social.Messages;

/// <summary>One line in the lobby: what others were lucky with, each once, and until somebody is lucky again the news in turn. A tap shows all.</summary>
public sealed class UIMessagePreview : SceneComponent
{
    /// <summary>Seconds for which each stays.</summary>
    float waitTime = 10;

    /// <summary>The news that have their turn next. Remembered: the player doesn't meet the same line at each entry.</summary>
    static int currentSystemMessageIndex { get => CommonUtil.GetInt("Message/NextNews"); set => CommonUtil.SetInt("Message/NextNews", value); }

    /// <summary>The luck that was shown last. Its place changes when older ones go.</summary>
    GameMessage? _shown;

    public UILabel _label = null!;
    public UINotificationIcon? _newIcon;

    /// <summary>Seen while there is nothing to tell.</summary>
    public SceneObject _noTextLabel = null!;

    static MessageManager Messages => MessageManager.instance;

    int currentIndex => Messages.IndexOf(_shown);

    public void OnClick() => UIPopupUtil.ShowPopup("MessagePopup");

    protected override void Created()
    {
        waitTime = Constants.instance.LastChatMessageMaintainTime;
        _label.text = "";
    }

    protected override void Enabled()
    {
        UpdateMessage();
        RefreshNewMark();
        Messages.onSystemMessageReceived += RefreshNewMark;
    }

    protected override void Disabled()
    {
        CancelCalls(nameof(UpdateMessage));
        if (!MessageManager.available)
            return;
        Messages.onGameMesageReceived -= UpdateMessage;
        Messages.onSystemMessageReceived -= RefreshNewMark;
    }

    void UpdateMessage()
    {
        _noTextLabel.active = Messages.systemMessage.Count == 0 && Messages.gameMessage.Count == 0;
        Messages.onGameMesageReceived -= UpdateMessage;

        // The first to be shown is the latest.
        _shown ??= Messages.gameMessage.ElementAtOrDefault(Messages.GetLastMessageIndex() - 1);
        if (Messages.GetNextMessageIndex(currentIndex) is >= 0 and var next)
        {
            _shown = Messages.gameMessage[next];
            Show("Common_AbbreviationColor_AccomplishmentSystemMessage", MessageManager.BuildMessage(_shown));
        }
        else
        {
            Messages.onGameMesageReceived += UpdateMessage;
            SetSystemMessage();
        }
        WaitForNextUpdate();
    }

    void SetSystemMessage()
    {
        var news = Messages.systemMessage;
        if (news.Count == 0)
            return;
        if (currentSystemMessageIndex >= news.Count)
            currentSystemMessageIndex = 0;
        Show("Common_AbbreviationColor_WebNoticeMessag", MessageManager.TextOf(news[currentSystemMessageIndex++]));
    }

    void WaitForNextUpdate()
    {
        CancelCalls(nameof(UpdateMessage));
        CallLater(nameof(UpdateMessage), waitTime);
    }

    /// <summary>The first news come a moment after the player.</summary>
    void RefreshNewMark()
    {
        _newIcon?.Refresh();
        if (_noTextLabel.active)
            UpdateMessage();
    }

    void Show(string format, string text)
    {
        _label.text = StringTable.Instance.Format(format, text) ?? text;
        Tweens.RestartAll(_label.sceneObject);
    }
}
