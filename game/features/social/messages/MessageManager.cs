namespace Game.Features.Social.Messages;

/// <summary>News of the game to everybody. It asks for them again and again.</summary>
public sealed class MessageManager : MonoSingleton<MessageManager>
{
    const string SavedSystemMessageKey = "Message/SystemMessage";

    public List<SysMessage> systemMessage { get; private set; } = [];

    /// <summary>What others were lucky with, the latest last.</summary>
    public List<GameMessage> gameMessage { get; } = [];

    /// <summary>There are other news than before.</summary>
    public event Action? onSystemMessageReceived;

    /// <summary>What a player reads.</summary>
    public static string TextOf(SysMessage message) =>
        StringTable.Instance.IsExist(message.Message) ? StringTable.Instance.GetItem(message.Message) : message.Message;

    /// <summary>Who has got what. Empty for kinds that have no text.</summary>
    public static string BuildMessage(GameMessage message)
    {
        var text = StringTable.Instance;
        return SystemMessageTable.Instance.Get(message.Type) is { } row && GameItemTable.Instance.GetGear(message.GearItem?.id ?? 0) is { } gear
            ? text.Format(row.StringID, message.Name, text.Format("SystemMessage_Gear", text.GetItem(gear.nameID), text.GetItem($"Rarity_{(Rarity)gear.rarity}"))) ?? ""
            : "";
    }

    /// <summary>All that there is to read: the news, then who was lucky, the latest first.</summary>
    public IEnumerable<string> Lines(int mostLuck) =>
        systemMessage.Select(TextOf).Concat(gameMessage.AsEnumerable().Reverse().Select(BuildMessage).Where(text => text.Length > 0).Take(mostLuck));

    public override void Init(Intent it)
    {
        systemMessage = [];
        gameMessage.Clear();
        StopRoutines();
        StartRoutine(Poll());
    }

    public void UpdateSystemMessage() => MessageService.RequestSystemMessageList((result, system, game) =>
    {
        if (!result.isSuccess || isGone)
            return;
        OnEventGameMessage(game);
        OnEventSystemMessage(system);
    });

    public void SaveCurrentSystemMesssageAsRead()
    {
        CommonUtil.SetString(SavedSystemMessageKey, Texts(systemMessage));
        NotificationManager.Message.Reset();
    }

    static string Texts(IEnumerable<SysMessage> messages) => string.Join('\n', messages.Select(message => message.Message));

    void OnEventSystemMessage(SystemMessagePackage? pkg)
    {
        if (pkg == null)
            return;

        var read = CommonUtil.GetString(SavedSystemMessageKey).Split('\n');
        NotificationManager.Message.Set(pkg.MessageList.Exists(message => !read.Contains(message.Message)));

        if (Texts(pkg.MessageList) == Texts(systemMessage))
            return;
        systemMessage = pkg.MessageList;
        onSystemMessageReceived?.Invoke();
    }

    /// <summary>Only what came since the last look; the oldest go when there are too many.</summary>
    void OnEventGameMessage(GameMessagePackage? pkg)
    {
        var last = gameMessage.LastOrDefault()?.sendDate ?? DateTime.MinValue;
        gameMessage.AddRange((pkg?.MessageList ?? []).Where(message => message.sendDate > last).OrderBy(message => message.sendDate));
        gameMessage.RemoveRange(0, Math.Max(0, gameMessage.Count - (int)ConstantTable.Instance[ConstantsType.MessagePopupClientSaveCnt]));
    }

    IEnumerator Poll()
    {
        while (true)
        {
            UpdateSystemMessage();
            yield return new WaitFor.RealSeconds(Constants.instance.messageRefreshInterval);
        }
    }
}
