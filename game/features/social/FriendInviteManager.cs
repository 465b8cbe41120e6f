namespace Game.Features.Social;

/// <summary>Friends whom the player invited, and what he gets for them. Another account begins with nothing.</summary>
public sealed class FriendInviteManager : NormalSingleton<FriendInviteManager>
{
    public static readonly IntentKey<FriendWebInviteInfo> FRIEND_WEB_INVITE_INFO = new();
    public static readonly IntentKey<List<FriendWebInviteAchievInfo>> FRIEND_WEB_INVITE_ACHIEV_INFO = new();
    public static readonly IntentKey<WelcomeInviteInfo> WELCOME_INVITE_INFO = new();

    public FriendWebInviteInfo? info { get; private set; }

    public List<FriendWebInviteAchievInfo> achievements { get; private set; } = [];

    /// <summary>Who invited the player.</summary>
    public WelcomeInviteInfo? welcomeInfo { get; private set; }

    public void Init(Intent it)
    {
        info = it.Get(FRIEND_WEB_INVITE_INFO);
        achievements = it.Get(FRIEND_WEB_INVITE_ACHIEV_INFO) ?? [];
        welcomeInfo = it.Get(WELCOME_INVITE_INFO);
    }
}
