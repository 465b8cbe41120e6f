namespace Game.Features.Social.Messages;

/// <summary>One line in the lobby: the news take turns, and between them the latest luck of others. A tap shows all.</summary>
public sealed class UIMessagePreview : SceneComponent
{
    int currentSystemMessageIndex;

    /// <summary>The luck that was shown last. It begins with the latest.</summary>
    DateTime? _shown;

    public UILabel _label = null!;

    static MessageManager Messages => MessageManager.instance;

    public void OnClick() => UIPopupUtil.ShowPopup("MessagePopup");

    protected override void Enabled()
    {
        Messages.onSystemMessageReceived += UpdateMessage;
        UpdateMessage();
    }

    protected override void Disabled()
    {
        if (MessageManager.available)
            Messages.onSystemMessageReceived -= UpdateMessage;
    }

    void UpdateMessage()
    {
        StopRoutines();
        StartRoutine(WaitForNextUpdate());
    }

    IEnumerator WaitForNextUpdate()
    {
        while (true)
        {
            _label.text = NextLine();
            Tweens.RestartAll(_label.sceneObject);
            yield return new WaitFor.Seconds(Constants.instance.LastChatMessageMaintainTime);
        }
    }

    /// <summary>What is new comes first, each luck once.</summary>
    string NextLine()
    {
        _shown ??= Messages.gameMessage.SkipLast(1).LastOrDefault()?.sendDate;
        while (Messages.gameMessage.FirstOrDefault(luck => _shown == null || luck.sendDate > _shown) is { } luck)
        {
            _shown = luck.sendDate;
            if (MessageManager.BuildMessage(luck) is { Length: > 0 } text)
                return StringTable.Instance.Format("Common_AbbreviationColor_AccomplishmentSystemMessage", text) ?? text;
        }
        var news = Messages.systemMessage;
        return news.Count == 0 ? StringTable.Instance.GetItem("Lobby_NoNews")
            : StringTable.Instance.Format("Common_AbbreviationColor_WebNoticeMessag", MessageManager.TextOf(news[currentSystemMessageIndex++ % news.Count])) ?? "";
    }
}
