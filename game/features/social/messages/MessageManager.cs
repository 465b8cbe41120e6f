namespace Game.Features.Social;

/// <summary>News of the game to everybody. It asks for them again and again.</summary>
public sealed class MessageManager : MonoSingleton<MessageManager>
{
    const string Badge = "Notification/Message/SystemMessage", SavedSystemMessageKey = "Message/SystemMessage";

    public List<SysMessage> systemMessage { get; private set; } = [];

    /// <summary>There are other news than before.</summary>
    public event Action? onSystemMessageReceived;

    /// <summary>What a player reads.</summary>
    public static string TextOf(SysMessage message) =>
        StringTable.Instance.IsExist(message.Message) ? StringTable.Instance.GetItem(message.Message) : message.Message;

    public override void Init(Intent it)
    {
        systemMessage = [];
        StopRoutines();
        StartRoutine(Poll());
    }

    public override void OnReset()
    {
    }

    public void UpdateSystemMessage() =>
        QuorinsKitController.Instance.SendPacket("SystemMessage/RequestSystemMessageList", ServiceBase.GetInputJsonData(), (result, _, answer) =>
        {
            if (result.isSuccess && !isGone)
                OnEventSystemMessage(answer.ToObject<SystemMessagePackage>("SYSTEM_MSG_LIST"));
        });

    public void SaveCurrentSystemMesssageAsRead()
    {
        CommonUtil.SetString(SavedSystemMessageKey, Texts(systemMessage));
        NotificationUtils.ResetNotification(Badge);
    }

    static string Texts(IEnumerable<SysMessage> messages) => string.Join('\n', messages.Select(message => message.Message));

    void OnEventSystemMessage(SystemMessagePackage? pkg)
    {
        if (pkg == null)
            return;

        var read = CommonUtil.GetString(SavedSystemMessageKey).Split('\n');
        if (pkg.MessageList.Exists(message => !read.Contains(message.Message)))
            NotificationUtils.SetNotification(Badge);
        else
            NotificationUtils.ResetNotification(Badge);

        if (Texts(pkg.MessageList) == Texts(systemMessage))
            return;
        systemMessage = pkg.MessageList;
        onSystemMessageReceived?.Invoke();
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
