namespace Game.Features.Social.Messages;

/// <summary>All news. Whoever has opened it has read them.</summary>
public sealed class UIMessagePopup : UIPopupActivity
{
    const int MostLuck = 20;

    public UILabel _contents = null!;

    public override void OnCreate(Intent it)
    {
        var lines = MessageManager.instance.Lines(MostLuck).ToList();
        _contents.text = lines.Count == 0 ? StringTable.Instance.GetItem("Lobby_NoNews") : string.Join("\n\n", lines);
        MessageManager.instance.SaveCurrentSystemMesssageAsRead();
    }

    public override void OnClose() => NotificationManager.instance.RefreshNotificationIconsAll();
}
