namespace Game.Features.Lobby.Alarms;

/// <summary>A button of the rows at the top right: whatever is new or waits there has the same mark.</summary>
public sealed class UIAlarmSequenceTopRightButton : UIAlarmSequenceButton
{
    protected override void SetNotice(AlarmSequenceStatusNode statusNode)
    {
        base.SetNotice(statusNode);
        _notificationIcon.spriteName = AlarmSequenceStatusNode.NOTICE_MARK_NEW;
    }
}
