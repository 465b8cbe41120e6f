namespace Game.UI.Badges;

/// <summary>Badges of the shop, its offers, its club and its cards.</summary>
public sealed partial class NotificationManager
{
    /// <summary>Something on a shelf is free.</summary>
    public static class Shop
    {
        static readonly Badge<int> badge = new(NotificationKeyName.ShopTab);

        public static bool IsExist(int id) => badge.IsExist(id);

        public static void Set(int id, bool isFree) => badge.Set(id, isFree);
    }

    /// <summary>Offers that the player has seen; one that ends at another time is another offer.</summary>
    public static class CRM
    {
        static readonly Badge<int, string> badge = new(NotificationKeyName.CRM);

        public static bool IsExist(int id, DateTime expiry) => badge.IsExist(id, EndOf(expiry));

        public static void Set(int id, DateTime expiry) => badge.Set(id, EndOf(expiry));

        static string EndOf(DateTime expiry) => expiry.ToString("yyyyMMddHHmmss", CultureInfo.InvariantCulture);
    }

    /// <summary>The club has opened, its gift waits, or the player is no member any more.</summary>
    public static class QVRASubscription
    {
        public enum eQVRASubscriptionType { NEW_SUBSCRIPTION, RECEPTIBLE_SUBSCRIPTION_REWARD, SUBSCRIPTION_EXPIRED }

        static readonly Badge[] badges =
        [
            new(NotificationKeyName.QVRASubscription_NewSubscription), new(NotificationKeyName.QVRASubscription_ReceptibleSubscriptionReward),
            new(NotificationKeyName.QVRASubscription_SubscriptionExpired),
        ];

        public static bool IsExist() => Array.Exists(badges, badge => badge.IsExist());

        public static void SetNewSubscription() => Set(eQVRASubscriptionType.NEW_SUBSCRIPTION, true);

        public static void Set(eQVRASubscriptionType type, bool isSet) => badges[(int)type].Set(isSet);

        public static void Reset(eQVRASubscriptionType type) => Set(type, false);
    }

    /// <summary>A gift of a card waits.</summary>
    public static class Attendance
    {
        static readonly Badge<int> RECEPTIBLE_ATTENDANCE_REWARD = new(NotificationKeyName.Attendance_ExistReward);

        public static void Set(int productId, bool isSet) => RECEPTIBLE_ATTENDANCE_REWARD.Set(productId, isSet);
    }
}
