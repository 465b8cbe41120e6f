namespace Game.Features.Social;

/// <summary>Friends whom the player invited, and what he gets for them. Another account begins with nothing.</summary>
public sealed class FriendInviteManager : NormalSingleton<FriendInviteManager>
{
    public FriendWebInviteInfo? info { get; private set; }

    public List<FriendWebInviteAchievInfo> achievements { get; private set; } = [];

    /// <summary>Who invited the player.</summary>
    public WelcomeInviteInfo? welcomeInfo { get; private set; }

    public void Init(Intent it)
    {
        info = it.GetValue<FriendWebInviteInfo>("FRIEND_WEB_INVITE_INFO");
        achievements = it.GetValue<List<FriendWebInviteAchievInfo>>("FRIEND_WEB_INVITE_ACHIEV_INFO") ?? [];
        welcomeInfo = it.GetValue<WelcomeInviteInfo>("WELCOME_INVITE_INFO");
    }
}
