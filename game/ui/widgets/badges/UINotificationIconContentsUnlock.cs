namespace Velmora.UI;

/// <summary>A badge that stays dark while what it tells of is still locked.</summary>
public sealed class UINotificationIconContentsUnlock : UINotificationIcon
{
    /// <summary>A key, and the content that must be unlocked for it.</summary>
    public sealed class LockCondition
    {
        public string NotificationName = "", ContentsName = "";
    }

    Dictionary<string, string> conditionTable = [];

    public LockCondition[] conditions = [];

    public bool IsLocked(string notificationName) => conditionTable.TryGetValue(notificationName, out var content) && !ContentsUnlock.IsUnlock(content);

    protected override bool IsLit(NotificationIcon item) => base.IsLit(item) && !IsLocked(item.key);

    protected override void FieldsSet() => conditionTable = conditions.ToDictionary(c => c.NotificationName, c => c.ContentsName);
}
