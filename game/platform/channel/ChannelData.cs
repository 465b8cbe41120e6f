namespace QuorinsKit.Channel;

/// <summary>How a channel sees the player and their friends.</summary>
public class ChannelData
{
    public virtual string? meUid { get; set; }

    public virtual ChannelUserData? meData { get; set; }

    /// <summary>By the id on the channel.</summary>
    public virtual Dictionary<string, ChannelUserData> friendList { get; set; } = [];
}

/// <summary>Reads what the social network answers.</summary>
public sealed class FacebookData : ChannelData
{
    public void SetMe(IReadOnlyDictionary<string, object> ht)
    {
        meData = new FacebookUserData();
        if (ht.TryGetValue("id", out var id))
            meUid = meData.uid = (string)id;

        if (ht.TryGetValue("name", out var name))
            meData.name = (string)name;
    }
}
