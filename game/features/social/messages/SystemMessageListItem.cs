namespace Game.Features.Social.Messages;

/// <summary>A piece of news.</summary>
public sealed class SystemMessageListItem : MessageListItem<SysMessage>
{
    protected override void SetMessage(SysMessage message) => _label.text = MessageManager.TextOf(message);
}
