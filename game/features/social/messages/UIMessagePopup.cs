namespace Game.Features.Social.Messages;

/// <summary>
/// News of the game, and below them what others were lucky with, the latest last. Whoever has opened it has read the news.
/// All cells of a list have one height, so a long message is followed by entries that are empty.
/// </summary>
public sealed class UIMessagePopup : UIPopupActivity
{
    /// <summary>Quick enough that nobody sees the way.</summary>
    const float Jump = 2000;

    List<SysMessage?>? _cachedSystemMessage;
    List<GameMessage?>? _cachedGameMessage;

    public UIRecyclingScrollView _systemMessageScrollView = null!, _gameMessageScrollView = null!;
    public SceneObject _labelEmpty = null!;

    static MessageManager Messages => MessageManager.instance;

    List<SysMessage?> systemMessage => _cachedSystemMessage ??= WithRoom<SysMessage, SystemMessageListItem>(_systemMessageScrollView, Messages.systemMessage);

    List<GameMessage?> gameMessage => _cachedGameMessage ??= WithRoom<GameMessage, GameMessageListItem>(_gameMessageScrollView, Messages.gameMessage.Where(MessageManager.IsTold));

    int systemMessageCount => systemMessage.Count;
    int gameMessageCount => gameMessage.Count;

    public override void OnCreate(Intent it)
    {
        OnSystemMessageReceived();
        InitGameMessage();
        ScrollGameMessageToEnd(Jump);
        Messages.onSystemMessageReceived += OnSystemMessageReceived;
        Messages.onGameMesageReceived += OnGameMessageReceived;
    }

    public override void OnClose()
    {
        Messages.onSystemMessageReceived -= OnSystemMessageReceived;
        Messages.onGameMesageReceived -= OnGameMessageReceived;
        NotificationManager.instance.RefreshNotificationIconsAll();
    }

    void InitGameMessage()
    {
        _cachedGameMessage = null;
        _gameMessageScrollView.Initialization(gameMessageCount, OnScrollingGameMessage);
        _labelEmpty.active = gameMessageCount == 0;
    }

    void OnSystemMessageReceived()
    {
        _cachedSystemMessage = null;
        _systemMessageScrollView.Initialization(systemMessageCount, OnScrollingSystemMessage);
        ScrollSystemMessageToTop(Jump);
        Messages.SaveCurrentSystemMesssageAsRead();
    }

    /// <summary>Whoever reads further up stays where he is.</summary>
    void OnGameMessageReceived()
    {
        var follows = _gameMessageScrollView.IsAtEnd();
        InitGameMessage();
        if (follows)
            ScrollGameMessageToEnd(Jump);
    }

    void ScrollSystemMessageToTop(float strength) => _systemMessageScrollView.AutoScroll(0, strength);

    /// <summary>A few stay at the top.</summary>
    void ScrollGameMessageToEnd(float strength)
    {
        if (gameMessageCount > _gameMessageScrollView.maxVertical)
            _gameMessageScrollView.AutoScroll(gameMessageCount - 1, strength);
    }

    void OnScrollingSystemMessage(UIRecyclingListItem item, int index) => Fill(item.GetComponent<SystemMessageListItem>(), systemMessage, index, _systemMessageScrollView);

    void OnScrollingGameMessage(UIRecyclingListItem item, int index) => Fill(item.GetComponent<GameMessageListItem>(), gameMessage, index, _gameMessageScrollView);

    static void Fill<T>(MessageListItem<T>? item, List<T?> messages, int index, UIRecyclingScrollView list) where T : class
    {
        if (messages.ElementAtOrDefault(index) is { } message)
            item?.Set(message, list.cellHeight);
        else
            item?.HideItem();
    }

    /// <summary>The cell that marks the beginning of the list, and that nobody sees, measures them.</summary>
    static List<T?> WithRoom<T, TItem>(UIRecyclingScrollView list, IEnumerable<T> messages) where T : class where TItem : MessageListItem<T>
    {
        if (list.FirstListItem == null)
            list.Initialization(0, static (_, _) => { });

        List<T?> entries = [];
        var ruler = list.FirstListItem!.sceneObject.Get<TItem>()!;
        list.overhang = 0;
        foreach (var message in messages)
        {
            ruler.Set(message, list.cellHeight);
            entries.Add(message);
            var below = Math.Max(0, (int)MathF.Ceiling(ruler.GetHeight() / list.cellHeight) - 1);
            entries.AddRange(Enumerable.Repeat<T?>(null, below));
            list.overhang = Math.Max(list.overhang, below);
        }
        return entries;
    }
}
