namespace Game.Features.Social;

/// <summary>Answers what a friend's profile tells: whether he rests, and when he can be given something again.</summary>
public static class FriendService
{
    static GameCustomTable Terms => GameCustomTable.Instance;

    /// <summary>He has not come for so long that a gift may bring him back.</summary>
    public static bool IsRestStateFriend(FriendProfileData? profile) =>
        profile is { IsGamePlaying: true } && GetLastLoginTime(profile) > Terms.GetResetUserTermStandard();

    /// <summary>Negative once it is over; who rests gets something more rarely.</summary>
    public static TimeSpan GetRemainTimeToSendGift(FriendProfileData? profile) => profile == null
        ? TimeSpan.Zero
        : profile.lastGameFriendGiftAPTime + (IsRestStateFriend(profile) ? Terms.GetGameRestFriendGiftApTerm() : Terms.GetGameFriendGiftApTerm()) - CommonUtil.UTCNow;

    public static bool CanSendGift(FriendProfileData? profile) => GetRemainTimeToSendGift(profile) <= TimeSpan.Zero;

    /// <summary>How long ago he was there.</summary>
    public static TimeSpan GetLastLoginTime(FriendProfileData? profile) => profile == null ? TimeSpan.Zero : CommonUtil.UTCNow - profile.LastLoginTime;
}
