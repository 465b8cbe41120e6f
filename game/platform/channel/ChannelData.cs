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

/// <summary>A guest has no friends outside the game.</summary>
public sealed class GuestData : ChannelData
{
    public GuestData() => meUid = CommonUtil.GetGuestUserId();

    public void SetMyUid(JsonData json)
    {
        if (json.ContainsKey("NEW_GUEST_ID"))
            meUid = (string)json["NEW_GUEST_ID"];
    }

    public void SetMe() => meData = new ChannelUserData { uid = meUid, profileImageUrl = "" };

    public void SetFriends() => friendList = [];
}
