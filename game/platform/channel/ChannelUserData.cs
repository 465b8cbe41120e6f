namespace QuorinsKit.Channel;

/// <summary>Somebody on a channel: the player or one of their friends.</summary>
public class ChannelUserData
{
    public virtual string? name { get; set; }

    public virtual bool messageBlocked { get; set; }

    public virtual bool isGamePlaying { get; set; }

    public virtual string? profileImageUrl { get; set; }

    public virtual string? uid { get; set; }

    /// <summary>Whether enough time has passed since the last invitation.</summary>
    public virtual bool CanInvite => CommonUtil.GetElapsTime(lastInviteTime) > GameCustomTable.Instance.GetFriendInviteTerm();

    public virtual long memberIdx { get; set; }

    public virtual DateTime lastInviteTime { get; set; }

    /// <summary>Takes what the server says after an invitation.</summary>
    public virtual void RefreshInviteData(JsonData? json)
    {
        lastInviteTime = CommonUtil.UTCNow;
        if (json.ContainsKey("IS_GAME_PLAYING"))
            isGamePlaying = (bool)json!["IS_GAME_PLAYING"];

        if (json.ContainsKey("LAST_INVITE_TIME"))
            lastInviteTime = new DateTime((long)json!["LAST_INVITE_TIME"], DateTimeKind.Utc);

        if (json.ContainsKey("USER_MEMBERIDX"))
            memberIdx = (long)json!["USER_MEMBERIDX"];
    }
}

public sealed class FacebookUserData : ChannelUserData
{
    /// <summary>Every second day.</summary>
    public override bool CanInvite => CommonUtil.GetElapsTime(lastInviteTime).Days > 1;
}

public sealed class GuestUserData : ChannelUserData
{
    public override string? name
    {
        get => "GUEST";
        set => base.name = value;
    }

    public override bool isGamePlaying => true;

    public override bool messageBlocked => true;

    public override DateTime lastInviteTime => CommonUtil.UTCNow;

    public override bool CanInvite => false;
}
