namespace Game.UI.Badges;

/// <summary>Badges of letters, friends and the player himself.</summary>
public sealed partial class NotificationManager
{
    /// <summary>Letters that nobody has read.</summary>
    public static class Mail
    {
        static readonly Badge badge = new(NotificationKeyName.Mail);

        public static void Set(int count) => badge.Set(count > 0);
    }

    /// <summary>Somebody wants to be the player's friend.</summary>
    public static class SocialInvite
    {
        static readonly Badge badge = new(NotificationKeyName.SocialInvite);

        public static void Set(bool isNew) => badge.Set(isNew);
    }

    /// <summary>Somebody came whom the player had invited.</summary>
    public static class InviteFriend
    {
        static readonly Badge badge = new(NotificationKeyName.Key_InviteFriend_FriendCount);

        public static void Set(bool hasCome) => badge.Set(hasCome);
    }

    /// <summary>Friends have fought against the player.</summary>
    public static class FriendlyMatch
    {
        static readonly Badge badge = new(NotificationKeyName.FriendlyMatch);

        public static void Set(bool isNew) => badge.Set(isNew);
    }

    /// <summary>News from the makers.</summary>
    public static class Message
    {
        static readonly Badge badge = new(NotificationKeyName.SystemMessage);

        public static void Set(bool isUnread) => badge.Set(isUnread);
    }

    /// <summary>Pictures, frames and names that the player has not looked at since he got them.</summary>
    public static class ProfileManagement
    {
        static readonly Badge<GameItemCategory, int> badge = new(NotificationKeyName.KeyProfileManagement_New);

        public static void Set(GameItemCategory category, int itemID) => badge.Set(category, itemID);
    }
}
