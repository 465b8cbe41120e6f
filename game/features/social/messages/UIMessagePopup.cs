namespace Game.Features.Social;

/// <summary>All news. Whoever has opened it has read them.</summary>
public sealed class UIMessagePopup : UIPopupActivity
{
    public UILabel _contents = null!;

    public override void OnCreate(Intent it)
    {
        var messages = MessageManager.instance.systemMessage;
        _contents.text = messages.Count == 0 ? StringTable.Instance.GetItem("Lobby_NoNews") : string.Join("\n\n", messages.Select(MessageManager.TextOf));
        MessageManager.instance.SaveCurrentSystemMesssageAsRead();
    }

    public override void OnClose() => NotificationManager.instance.RefreshNotificationIconsAll();
}
