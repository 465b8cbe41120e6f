namespace QuorinsKit.Channel;

/// <summary>Somebody on a channel: the player or one of their friends.</summary>
public class ChannelUserData
{
    public virtual string? name { get; set; }

    public virtual bool messageBlocked { get; set; }

    public virtual bool isGamePlaying { get; set; }

    public virtual string? profileImageUrl { get; set; }

    public virtual string? uid { get; set; }

    public virtual long memberIdx { get; set; }

    public virtual DateTime lastInviteTime { get; set; }
}

public sealed class FacebookUserData : ChannelUserData;
