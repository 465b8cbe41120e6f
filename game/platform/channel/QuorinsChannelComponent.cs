namespace QuorinsKit.Channel;

/// <summary>The account with which the player signed in, and their friends there.</summary>
public interface IQuorinsChannel
{
    ChannelData channelData { get; }

    /// <summary>What a login says of the channel.</summary>
    JsonData LoginParcel { get; }

    bool guest { get; }

    void ApGiftChannelFriend(long toMemberIdx, QuorinsChannelComponent.OnActionResult result);

    void GiftRestChannelFriend(long toMemberIdx, QuorinsChannelComponent.OnActionResult result);

    void RequestSendMessage(
        string toUid, string templateId, string message, Dictionary<string, string>? metaInfo, QuorinsChannelComponent.OnActionResult result);
}

/// <summary>Base of the channels. Most of them have nobody to ask, so their steps succeed at once.</summary>
public abstract class QuorinsChannelComponent : IQuorinsChannel
{
    public delegate void OnActionResult(QuorinsResult result);

    public abstract ChannelData channelData { get; }

    public abstract JsonData LoginParcel { get; }

    public virtual bool guest => false;

    public virtual void ChannelingInit(OnActionResult result) => result(QuorinsResult.CreateSuccess());

    public virtual void ChannelingLogin(OnActionResult result) => result(QuorinsResult.CreateSuccess());

    public virtual void RequestFriendData(OnActionResult result) => result(QuorinsResult.CreateSuccess());

    public abstract void RequestMyData(OnActionResult result);

    public virtual void ChannelingLogout(OnActionResult result) => result(QuorinsResult.CreateSuccess());

    public virtual void ChannelingWithdraw(OnActionResult result) => result(QuorinsResult.CreateSuccess());

    public void ApGiftChannelFriend(long toMemberIdx, OnActionResult result) => Tell(toMemberIdx, result);

    public void GiftRestChannelFriend(long toMemberIdx, OnActionResult result) => Tell(toMemberIdx, result);

    /// <summary>No messenger runs beside the game: the friend gets a letter.</summary>
    public void SocialMatchResultWin(long toMemberIdx, OnActionResult result) => SocialMatchService.SendMessage(toMemberIdx, isWin: true, done => result(done));

    public void SocialMatchResultLose(long toMemberIdx, OnActionResult result) => SocialMatchService.SendMessage(toMemberIdx, isWin: false, done => result(done));

    public virtual void RequestSendMessage(
        string toUid, string templateId, string message, Dictionary<string, string>? metaInfo, OnActionResult result) =>
        result(QuorinsResult.CreateSuccess());

    /// <summary>A member who is no friend gets nothing, and nobody is told: the sender's time runs out.</summary>
    void Tell(long toMemberIdx, OnActionResult result)
    {
        if (QuorinsFriend.Find(toMemberIdx) is { } friend)
            RequestSendMessage(friend.FriendUID, "", "", null, result);
    }
}
