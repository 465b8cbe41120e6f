namespace Game.Features.Social.Invitations;

/// <summary>Whoever brings a friend along gets something, for some days.</summary>
public sealed class FriendInviteAlarm() : AlarmSource(AlarmSequenceManager.eStatusType.FriendInvite)
{
    public override bool IsActive(AlarmSequenceStatusNode state) =>
        !Newcomer.isHere && FriendInviteManager.Instance.IsAlarmSequenceStatusDataActivated() && !CommonUtil.IsExpired(InviteLinkTool.Instance.expireTime);

    public override string? GetNotice(AlarmSequenceStatusNode state) => state.IsSeen ? null : AlarmSequenceStatusNode.NOTICE_NEW;

    public override TimeSpan? GetRemainTime(AlarmSequenceStatusNode state) => Until(InviteLinkTool.Instance.expireTime);
}
