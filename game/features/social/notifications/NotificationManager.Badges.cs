namespace Game.Features.Social.Notifications;

public sealed partial class NotificationManager
{
    /// <summary>The badge at the mailbox.</summary>
    public static class Mail
    {
        public static void Set(int count) => Light("Notification/Mail", count > 0);
    }

    /// <summary>The badge at the shop: something is free today.</summary>
    public static class Shop
    {
        public static void Set(bool on) => Light("Notification/Shop", on);
    }

    /// <summary>The badge at gear that the player has not looked at since he got it.</summary>
    public static class Equipments
    {
        public static bool IsNotificationSet(GameItem item) => NotificationUtils.ExistSavedData(GetGearItemKey(item));

        public static void Set(GameItem item) => Light(GetGearItemKey(item), true);

        public static void Reset(GameItem item) => Light(GetGearItemKey(item), false);

        static string GetGearItemKey(GameItem item) =>
            GameItemTable.Instance.GetGear(item.id) is { } row ? $"Notification/Equipments/{row.gearItemType}/{row.mainOptionType}/{item.sn}" : "";
    }

    /// <summary>The badge at a costume that the player has not looked at since he got it.</summary>
    public static class Costume
    {
        public static bool IsNotificationSet(int itemId) => NotificationUtils.ExistSavedData(KeyOf(itemId));

        public static void Set(int itemId) => Light(KeyOf(itemId), true);

        public static void Reset(int itemId) => Light(KeyOf(itemId), false);

        static string KeyOf(int itemId) =>
            GameItemTable.Instance.GetItemData(itemId) is CostumeItemData row ? $"Notification/Costume/{row.costumeType}/{itemId}" : "";
    }

    /// <summary>The badge at the friends: somebody new asks.</summary>
    public static class SocialInvite
    {
        public static void Set(bool on) => Light("Notification/SocialInvite", on);
    }

    /// <summary>The badge at the defence record: somebody has challenged the player.</summary>
    public static class DefenseRecord
    {
        public static void Set(int count) => Light("Notification/DefenseRecord", count > 0);
    }

    /// <summary>The badge at a show item that the player has for the first time.</summary>
    public static class PerformanceCoordination
    {
        public static void Set(UIPerformanceCoordinationListItem.ViewModel item) => Light($"Notification/PerformanceCoordination/{item.ItemMotionType}/{item.ItemID}", true);
    }

    /// <summary>The badge at a skill that a boxer may learn now.</summary>
    public static class Skill
    {
        public static bool IsExist(int id, int charID) => NotificationUtils.ExistSavedData(KeyOf(id, charID));

        public static void SetAcquisition(int id, int charID) => Light(KeyOf(id, charID), true);

        public static void Reset(int id, int charID) => Light(KeyOf(id, charID), false);

        static string KeyOf(int id, int charID) => $"Notification/Skill/Tree/{SkillTable.Instance.Get(id)?.Category}/{charID}/{id}";
    }

    static void Light(string key, bool on)
    {
        if (on)
            NotificationUtils.SetNotification(key);
        else
            NotificationUtils.ResetNotification(key);
        instance.RefreshNotificationIconsAll();
    }
}
