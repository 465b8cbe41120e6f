namespace Game.Features.Social.Messages;

/// <summary>News of the game, and below them what others were lucky with. Whoever has opened it has read the news.</summary>
public sealed class UIMessagePopup : UIPopupActivity
{
    public UIRecyclingScrollView _systemMessageScrollView = null!, _gameMessageScrollView = null!;
    public SceneObject _labelEmpty = null!;

    /// <summary>The latest first.</summary>
    List<GameMessage> _cachedGameMessage = [];

    static MessageManager Messages => MessageManager.instance;

    public override void OnCreate(Intent it)
    {
        OnSystemMessageReceived();
        OnGameMessageReceived();
        Messages.onSystemMessageReceived += OnSystemMessageReceived;
        Messages.onGameMesageReceived += OnGameMessageReceived;
    }

    public override void OnClose()
    {
        Messages.onSystemMessageReceived -= OnSystemMessageReceived;
        Messages.onGameMesageReceived -= OnGameMessageReceived;
        NotificationManager.instance.RefreshNotificationIconsAll();
    }

    void OnSystemMessageReceived()
    {
        _systemMessageScrollView.Initialization(Messages.systemMessage.Count, OnScrollingSystemMessage);
        Messages.SaveCurrentSystemMesssageAsRead();
    }

    /// <summary>Whoever reads further down stays where he is.</summary>
    void OnGameMessageReceived()
    {
        _cachedGameMessage = [.. Messages.gameMessage.Where(message => MessageManager.BuildMessage(message).Length > 0).Reverse()];
        _gameMessageScrollView.Initialization(_cachedGameMessage.Count, OnScrollingGameMessage);
        _labelEmpty.active = _cachedGameMessage.Count == 0;
    }

    static void OnScrollingSystemMessage(UIRecyclingListItem item, int index) => item.GetComponent<SystemMessageListItem>()?.SetSystemMessage(Messages.systemMessage.ElementAtOrDefault(index));

    void OnScrollingGameMessage(UIRecyclingListItem item, int index) => item.GetComponent<GameMessageListItem>()?.SetGameMessage(_cachedGameMessage.ElementAtOrDefault(index));
}

/// <summary>A piece of news.</summary>
public sealed class SystemMessageListItem : SceneComponent
{
    public UILabel _label = null!;

    public void SetSystemMessage(SysMessage? message) => _label.text = message == null ? "" : MessageManager.TextOf(message);
}
